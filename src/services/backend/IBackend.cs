namespace VortaRun.Services;

/// <summary>The hosted backend: accounts, currencies and the scripts behind versus races.</summary>
/// <remarks>The error codes that callers tell apart are listed in <see cref="BackendErrors"/>.</remarks>
public interface IBackend
{
    /// <summary>Names the game at the backend.</summary>
    string TitleId { get; set; }

    /// <summary>Signs the version token of every script call; never logged or shown.</summary>
    string SigningSecret { get; }

    /// <summary>Logs in and makes that account the one for which all further calls act.</summary>
    ServiceCall<BackendLogin> LogIn(BackendIdentity identity, bool createAccount = false);

    ServiceCall<BackendAccountInfo> GetAccountInfo();

    ServiceCall<BackendAccountInfo> Link(BackendIdentity identity);

    ServiceCall<BackendAccountInfo> Unlink(BackendIdentityKind kind);

    ServiceCall<string> UpdateUserTitleDisplayName(string name);

    ServiceCall<bool> SendAccountRecoveryEmail(string email);

    ServiceCall<GetUserInventoryResult> GetUserInventory();

    /// <summary>Adds to a currency, or takes from it; the result is the new balance.</summary>
    ServiceCall<int> ChangeCurrency(string currency, int amount);

    ServiceCall<IReadOnlyDictionary<string, string>> GetTitleData(IReadOnlyList<string> keys);

    ServiceCall<DateTime> GetTime();

    /// <summary>Runs a script with values that can be written as JSON.</summary>
    ServiceCall<ExecuteCloudScriptResult> ExecuteCloudScript(string name, IReadOnlyDictionary<string, object?> parameters, int? revision = null);
}

/// <summary>The error codes of the backend that its callers tell apart.</summary>
public static class BackendErrors
{
    public const int InvalidParams = 1000;
    public const int AccountNotFound = 1001;
    public const int UsernameNotAvailable = 1009;
    public const int AccountAlreadyLinked = 1011;
    public const int LinkedAccountAlreadyClaimed = 1012;
    public const int InsufficientFunds = 1059;
    public const int NotAuthenticated = 1074;
    public const int StatisticNotFound = 1195;
    public const int APIClientRequestRateLimitExceeded = 1199;
    public const int DataUpdateRateExceeded = 1287;
}
