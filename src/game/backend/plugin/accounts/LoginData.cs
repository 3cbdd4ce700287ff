using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>What proves to the backend who the player is.</summary>
public interface LoginData
{
    AccountType Type { get; }
}

/// <summary>Logs in by the device's id.</summary>
public readonly record struct AndroidDeviceLoginData(string deviceID) : LoginData
{
    public AccountType Type => AccountType.AndroidDeviceID;
}

/// <summary>Logs in by the id that the game made up for the player.</summary>
public readonly record struct CustomIDLoginData(string customID) : LoginData
{
    public AccountType Type => AccountType.CustomID;
}

/// <summary>Logs in by e-mail address and password.</summary>
public readonly record struct EmailAddressLoginData(string email, string password) : LoginData
{
    public AccountType Type => AccountType.EmailAddress;
}

/// <summary>Logs in through the social network.</summary>
public readonly record struct FacebookLoginData(string accessToken) : LoginData
{
    public AccountType Type => AccountType.Facebook;
}

/// <summary>Logs in through the device's game centre.</summary>
public readonly record struct GameCenterLoginData(string playerID) : LoginData
{
    public AccountType Type => AccountType.GameCenter;
}

/// <summary>Logs in through the games service's account.</summary>
public readonly record struct GoogleAccountLoginData(string accessToken) : LoginData
{
    public AccountType Type => AccountType.GoogleAccount;
}

/// <summary>Logs in by the device's id.</summary>
public readonly record struct IOSDeviceLoginData(string deviceID) : LoginData
{
    public AccountType Type => AccountType.IOSDeviceID;
}

/// <summary>Logs in through a web portal for games.</summary>
public readonly record struct KongregateLoginData(string kongregateID, string authTicket) : LoginData
{
    public AccountType Type => AccountType.Kongregate;
}

/// <summary>Logs in by user name and password.</summary>
public readonly record struct PlayFabLoginData(string userName, string password) : LoginData
{
    public AccountType Type => AccountType.PlayFab;
}

/// <summary>Logs in through the desktop store.</summary>
public readonly record struct SteamLoginData(string steamTicket) : LoginData
{
    public AccountType Type => AccountType.Steam;
}

/// <summary>Logs in through a streaming service, which the backend does not offer yet.</summary>
public readonly record struct TwitchLoginData(string accessToken) : LoginData
{
    public AccountType Type => AccountType.Twitch;
}

/// <summary>Hands login records to the backend.</summary>
internal static class LoginDataExtensions
{
    /// <summary>The proof as the backend takes it; none for a way that it does not offer.</summary>
    public static BackendIdentity? ToIdentity(this LoginData data) => data switch
    {
        AndroidDeviceLoginData login => new(BackendIdentityKind.AndroidDevice, login.deviceID),
        CustomIDLoginData login => new(BackendIdentityKind.CustomId, login.customID),
        EmailAddressLoginData login => new(BackendIdentityKind.EmailAddress, login.email, login.password ?? ""),
        FacebookLoginData login => new(BackendIdentityKind.SocialNetwork, login.accessToken),
        GameCenterLoginData login => new(BackendIdentityKind.GameCenter, login.playerID),
        GoogleAccountLoginData login => new(BackendIdentityKind.GoogleAccount, login.accessToken),
        IOSDeviceLoginData login => new(BackendIdentityKind.IosDevice, login.deviceID),
        KongregateLoginData login => new(BackendIdentityKind.Kongregate, login.kongregateID, login.authTicket ?? ""),
        PlayFabLoginData login => new(BackendIdentityKind.UserName, login.userName, login.password ?? ""),
        SteamLoginData login => new(BackendIdentityKind.Steam, login.steamTicket),
        _ => null,
    };
}
