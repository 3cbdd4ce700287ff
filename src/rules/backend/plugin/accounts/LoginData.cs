using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>What proves to the backend who the player is.</summary>
public abstract record LoginData(AccountType Type);

/// <summary>Logs in by the device's id.</summary>
public sealed record AndroidDeviceLoginData(string deviceID) : LoginData(AccountType.AndroidDeviceID);

/// <summary>Logs in by the id that the game made up for the player.</summary>
public sealed record CustomIDLoginData(string customID) : LoginData(AccountType.CustomID);

/// <summary>Logs in by e-mail address and password.</summary>
public sealed record EmailAddressLoginData(string email, string password) : LoginData(AccountType.EmailAddress);

/// <summary>Logs in through the social network.</summary>
public sealed record FacebookLoginData(string accessToken) : LoginData(AccountType.Facebook);

/// <summary>Logs in through the device's game centre.</summary>
public sealed record GameCenterLoginData(string playerID) : LoginData(AccountType.GameCenter);

/// <summary>Logs in through the games service's account.</summary>
public sealed record GoogleAccountLoginData(string accessToken) : LoginData(AccountType.GoogleAccount);

/// <summary>Logs in by the device's id.</summary>
public sealed record IOSDeviceLoginData(string deviceID) : LoginData(AccountType.IOSDeviceID);

/// <summary>Logs in through a web portal for games.</summary>
public sealed record KongregateLoginData(string kongregateID, string authTicket) : LoginData(AccountType.Kongregate);

/// <summary>Logs in by user name and password.</summary>
public sealed record PlayFabLoginData(string userName, string password) : LoginData(AccountType.PlayFab);

/// <summary>Logs in through the desktop store.</summary>
public sealed record SteamLoginData(string steamTicket) : LoginData(AccountType.Steam);

/// <summary>Logs in through a streaming service, which the backend does not offer yet.</summary>
public sealed record TwitchLoginData(string accessToken) : LoginData(AccountType.Twitch);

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
