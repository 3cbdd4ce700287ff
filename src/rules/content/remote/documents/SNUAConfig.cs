namespace VortaRun.Rules;

/// <summary>Tells which versions of the game may still run, and where a newer one is to be had.</summary>
public sealed class SNUAConfig
{
    /// <summary>The name under which the operators' documents list this game.</summary>
    public const string currentPlatformName = "android";

    public Dictionary<string, Platform>? platforms = [];

    /// <summary>Whether a version may run; without a list or a place to get another one, every version may.</summary>
    public bool CanVersionContinue(string version) =>
        GetCurrentPlatform() is not { validApplicationVersions: { Length: > 0 } valid, url: { Length: > 0 } }
        || valid.Contains(version);

    public string? GetStoreUrl() => GetCurrentPlatform()?.url;

    public Platform? GetCurrentPlatform() => platforms?.GetValueOrDefault(currentPlatformName);

    /// <summary>The rules for one platform.</summary>
    public sealed class Platform
    {
        public string[]? validApplicationVersions = [];
        public string? url;
    }
}
