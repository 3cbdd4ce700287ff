namespace ZLT.GoogleDriveAccess;

/// <summary>What the operator of the authoring tool sets in the environment; nothing of it is kept in files of the project.</summary>
public sealed record SpreadsheetSettings
{
    private const string Prefix = "VORTA_SHEETS_";

    /// <summary>Address of the service that exports documents.</summary>
    public string Service { get; init; } = "https://standin.invalid";

    /// <summary>Address of the service that gives out access tokens.</summary>
    public string TokenService { get; init; } = "https://standin.invalid";

    /// <summary>Who the tool is to the service; none without a service account.</summary>
    public Internal.JWTParams? Account { get; init; }

    public string KeyPassword { get; init; } = "";

    public static SpreadsheetSettings FromEnvironment()
    {
        var defaults = new SpreadsheetSettings();
        return new SpreadsheetSettings
        {
            Service = Read("SERVICE", defaults.Service),
            TokenService = Read("TOKEN_SERVICE", defaults.TokenService),
            KeyPassword = Read("KEY_PASSWORD", ""),
            Account = Read("ACCOUNT", "") is { Length: > 0 } account
                ? new Internal.JWTParams
                {
                    user = account,
                    scope = Read("SCOPE", ""),
                    aud = Read("AUDIENCE", ""),
                    keyPath = Read("KEY_FILE", ""),
                }
                : null,
        };
    }

    private static string Read(string name, string missing) => Environment.GetEnvironmentVariable(Prefix + name) ?? missing;
}
