using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>An identity that shall lead to the player's account as well.</summary>
public abstract record LinkData(AccountType Type);

/// <summary>Links the device's id.</summary>
public sealed record AndroidDeviceLinkData(string deviceId) : LinkData(AccountType.AndroidDeviceID);

/// <summary>Links the social network.</summary>
public sealed record FacebookLinkData(string accessToken) : LinkData(AccountType.Facebook);

/// <summary>Links the device's game centre.</summary>
public sealed record GameCenterLinkData(string gameCenterId) : LinkData(AccountType.GameCenter);

/// <summary>Links the games service's account.</summary>
public sealed record GoogleAccountLinkData(string accessToken) : LinkData(AccountType.GoogleAccount);

/// <summary>Links the device's id.</summary>
public sealed record IOSDeviceLinkData(string deviceId) : LinkData(AccountType.IOSDeviceID);

/// <summary>Links a web portal for games.</summary>
public sealed record KongregateLinkData(string kongregateID, string authTicket) : LinkData(AccountType.Kongregate);

/// <summary>Gives the account a user name and a password.</summary>
public sealed record PlayFabLinkData(string userName, string email, string password) : LinkData(AccountType.PlayFab);

/// <summary>Links the desktop store's account.</summary>
public sealed record SteamLinkData(string steamTicket) : LinkData(AccountType.Steam);

/// <summary>Links a streaming service, which the backend does not offer yet.</summary>
public sealed record TwitchLinkData(string accessToken) : LinkData(AccountType.Twitch);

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
