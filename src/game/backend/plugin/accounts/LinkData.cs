using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>An identity that shall lead to the player's account as well.</summary>
public interface LinkData
{
    AccountType Type { get; }
}

/// <summary>Links the device's id.</summary>
public readonly record struct AndroidDeviceLinkData(string deviceId) : LinkData
{
    public AccountType Type => AccountType.AndroidDeviceID;
}

/// <summary>Links the social network.</summary>
public readonly record struct FacebookLinkData(string accessToken) : LinkData
{
    public AccountType Type => AccountType.Facebook;
}

/// <summary>Links the device's game centre.</summary>
public readonly record struct GameCenterLinkData(string gameCenterId) : LinkData
{
    public AccountType Type => AccountType.GameCenter;
}

/// <summary>Links the games service's account.</summary>
public readonly record struct GoogleAccountLinkData(string accessToken) : LinkData
{
    public AccountType Type => AccountType.GoogleAccount;
}

/// <summary>Links the device's id.</summary>
public readonly record struct IOSDeviceLinkData(string deviceId) : LinkData
{
    public AccountType Type => AccountType.IOSDeviceID;
}

/// <summary>Links a web portal for games.</summary>
public readonly record struct KongregateLinkData(string kongregateID, string authTicket) : LinkData
{
    public AccountType Type => AccountType.Kongregate;
}

/// <summary>Gives the account a user name and a password.</summary>
public readonly record struct PlayFabLinkData(string userName, string email, string password) : LinkData
{
    public AccountType Type => AccountType.PlayFab;
}

/// <summary>Links the desktop store's account.</summary>
public readonly record struct SteamLinkData(string steamTicket) : LinkData
{
    public AccountType Type => AccountType.Steam;
}

/// <summary>Links a streaming service, which the backend does not offer yet.</summary>
public readonly record struct TwitchLinkData(string accessToken) : LinkData
{
    public AccountType Type => AccountType.Twitch;
}

/// <summary>Hands link records to the backend.</summary>
internal static class LinkDataExtensions
{
    /// <summary>The identity as the backend takes it; none for a kind that it does not link.</summary>
    public static BackendIdentity? ToIdentity(this LinkData data) => data switch
    {
        AndroidDeviceLinkData link => new(BackendIdentityKind.AndroidDevice, link.deviceId),
        FacebookLinkData link => new(BackendIdentityKind.SocialNetwork, link.accessToken),
        GameCenterLinkData link => new(BackendIdentityKind.GameCenter, link.gameCenterId),
        GoogleAccountLinkData link => new(BackendIdentityKind.GoogleAccount, link.accessToken),
        IOSDeviceLinkData link => new(BackendIdentityKind.IosDevice, link.deviceId),
        KongregateLinkData link => new(BackendIdentityKind.Kongregate, link.kongregateID, link.authTicket),
        PlayFabLinkData link => new(BackendIdentityKind.UserName, link.userName, link.password) { Email = link.email },
        SteamLinkData link => new(BackendIdentityKind.Steam, link.steamTicket),
        _ => null,
    };
}
