using System.Text.Json;

namespace VortaRun.Services;

/// <summary>The ways in which the backend can recognise a player.</summary>
public enum BackendIdentityKind
{
    CustomId,
    AndroidDevice,
    IosDevice,
    EmailAddress,
    UserName,
    SocialNetwork,
    GameCenter,
    GoogleAccount,
    Kongregate,
    Steam,
}

/// <summary>One proof of who the player is: an id, a token or a name, with a password or ticket where the kind needs one.</summary>
public sealed record BackendIdentity(BackendIdentityKind Kind, string Id, string? Secret = null)
{
    /// <summary>The address that a user name brings along, by which the player can log in as well.</summary>
    public string? Email { get; init; }
}

/// <summary>The player's account on the social network as the backend knows it.</summary>
public sealed record BackendSocialInfo(string FacebookId, string FullName);

/// <summary>What the backend knows of an account.</summary>
public sealed record BackendAccountInfo(string PlayerId)
{
    public string? UserName { get; init; }

    public string? DisplayName { get; init; }

    public string? Email { get; init; }

    public BackendSocialInfo? Social { get; init; }

    /// <summary>The linked identities by kind; tokens and passwords are never given out.</summary>
    public IReadOnlyDictionary<BackendIdentityKind, string> Links { get; init; } = new Dictionary<BackendIdentityKind, string>();

    /// <summary>The name or the address that a linked identity goes by elsewhere, where it is known.</summary>
    public IReadOnlyDictionary<BackendIdentityKind, string> Names { get; init; } = new Dictionary<BackendIdentityKind, string>();
}

/// <summary>What comes along with a login: the account, and the values published for the game when there are any.</summary>
public sealed record BackendLoginInfo(BackendAccountInfo Account, IReadOnlyDictionary<string, string>? TitleData);

/// <summary>A login that succeeded.</summary>
public sealed record BackendLogin(string SessionTicket, bool IsNewlyCreated, BackendLoginInfo? Info);

/// <summary>What the player owns at the backend.</summary>
public sealed record GetUserInventoryResult(IReadOnlyList<string> Items, IReadOnlyDictionary<string, int> Currencies);

/// <summary>One line that a script has logged.</summary>
public sealed record BackendScriptLog(string Level, string Message, JsonElement? Data);

/// <summary>Why a script has stopped.</summary>
public sealed record BackendScriptError(string Error, string Message, string StackTrace);

/// <summary>The outcome of a script: what it returned, or the error that stopped it.</summary>
public sealed record ExecuteCloudScriptResult(string FunctionName, JsonElement? FunctionResult)
{
    public int ApiRequestsIssued { get; init; }

    public IReadOnlyList<BackendScriptLog> Logs { get; init; } = [];

    public BackendScriptError? Error { get; init; }
}
