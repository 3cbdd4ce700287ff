using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>One identity that leads to the player's account.</summary>
public abstract record AccountInfo(AccountType Type);

/// <summary>A linked device.</summary>
public sealed record AndroidDeviceInfo(string deviceID) : AccountInfo(AccountType.AndroidDeviceID);

/// <summary>The id that the game made up for the player.</summary>
public sealed record CustomIdInfo(string customID) : AccountInfo(AccountType.CustomID);

/// <summary>The linked account of the social network; without id and name until the next login brings them.</summary>
public sealed record FacebookInfo(string? facebookID, string? facebookFullName) : AccountInfo(AccountType.Facebook);

/// <summary>The linked account of a device's game centre.</summary>
public sealed record GameCenterInfo(string gameCenterID) : AccountInfo(AccountType.GameCenter);

/// <summary>The linked account of the games service.</summary>
public sealed record GoogleInfo(string googleID, string? mail) : AccountInfo(AccountType.GoogleAccount);

/// <summary>A linked device.</summary>
public sealed record IosDeviceInfo(string iosDeviceInfoID) : AccountInfo(AccountType.IOSDeviceID);

/// <summary>The linked account of a web portal for games.</summary>
public sealed record KongregateInfo(string iosDeviceInfoID, string? name) : AccountInfo(AccountType.Kongregate);

/// <summary>The name by which the player can log in.</summary>
public sealed record PlayfabInfo(string username) : AccountInfo(AccountType.PlayFab);

/// <summary>The address by which the player can log in.</summary>
public sealed record EmailInfo(string email) : AccountInfo(AccountType.EmailAddress);

/// <summary>The linked account of the desktop store.</summary>
public sealed record SteamInfo(string steamId) : AccountInfo(AccountType.Steam);

/// <summary>The player's name at the backend and all identities that lead to the account.</summary>
public sealed record UserData(string? displayName, IReadOnlyList<AccountInfo> accountInfoList)
{
    internal static UserData From(BackendAccountInfo account)
    {
        (BackendIdentityKind Kind, Func<string, AccountInfo> Describe)[] kinds =
        [
            (BackendIdentityKind.AndroidDevice, id => new AndroidDeviceInfo(id)),
            (BackendIdentityKind.CustomId, id => new CustomIdInfo(id)),
            (BackendIdentityKind.SocialNetwork, _ => new FacebookInfo(account.Social?.FacebookId, account.Social?.FullName)),
            (BackendIdentityKind.GameCenter, id => new GameCenterInfo(id)),
            (BackendIdentityKind.GoogleAccount, id => new GoogleInfo(id, account.Names.GetValueOrDefault(BackendIdentityKind.GoogleAccount))),
            (BackendIdentityKind.IosDevice, id => new IosDeviceInfo(id)),
            (BackendIdentityKind.Kongregate, id => new KongregateInfo(id, account.Names.GetValueOrDefault(BackendIdentityKind.Kongregate))),
            (BackendIdentityKind.UserName, id => new PlayfabInfo(id)),
            (BackendIdentityKind.EmailAddress, id => new EmailInfo(id)),
            (BackendIdentityKind.Steam, id => new SteamInfo(id)),
        ];
        return new UserData(
            account.DisplayName,
            [.. kinds.Where(entry => account.Links.ContainsKey(entry.Kind)).Select(entry => entry.Describe(account.Links[entry.Kind]))]);
    }
}
