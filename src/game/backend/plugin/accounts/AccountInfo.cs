using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>One identity that is linked to the player's account.</summary>
public interface AccountInfo
{
    AccountType Type { get; }
}

/// <summary>A linked identity that is known by its id alone.</summary>
public readonly record struct LinkedAccountInfo(AccountType Type, string id) : AccountInfo;

/// <summary>The linked account of the social network; without id and name until the next login brings them.</summary>
public sealed record FacebookInfo(string? facebookID, string? facebookFullName) : AccountInfo
{
    public AccountType Type => AccountType.Facebook;
}

/// <summary>The player's name at the backend and all identities that lead to the account.</summary>
public readonly record struct UserData(string? displayName, IReadOnlyList<AccountInfo> accountInfoList)
{
    private static readonly (AccountType Type, BackendIdentityKind Kind)[] Order =
    [
        (AccountType.AndroidDeviceID, BackendIdentityKind.AndroidDevice),
        (AccountType.CustomID, BackendIdentityKind.CustomId),
        (AccountType.Facebook, BackendIdentityKind.SocialNetwork),
        (AccountType.GameCenter, BackendIdentityKind.GameCenter),
        (AccountType.GoogleAccount, BackendIdentityKind.GoogleAccount),
        (AccountType.IOSDeviceID, BackendIdentityKind.IosDevice),
        (AccountType.Kongregate, BackendIdentityKind.Kongregate),
        (AccountType.PlayFab, BackendIdentityKind.UserName),
        (AccountType.EmailAddress, BackendIdentityKind.EmailAddress),
        (AccountType.Steam, BackendIdentityKind.Steam),
    ];

    internal static UserData From(BackendAccountInfo account) => new(account.DisplayName,
    [
        .. Order.Where(entry => account.Links.ContainsKey(entry.Kind)).Select(entry => entry.Type == AccountType.Facebook
            ? new FacebookInfo(account.Social?.FacebookId, account.Social?.FullName)
            : (AccountInfo)new LinkedAccountInfo(entry.Type, account.Links[entry.Kind])),
    ]);
}
