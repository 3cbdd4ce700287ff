using VortaRun.Engine;

namespace ZLT.ProjectPluginParameters;

/// <summary>Finds the settings that the build gives to the game's services: addresses, identifiers and offline values.</summary>
public sealed class ParameterManager
{
    private const string CurrentPlatformPath = "project-plugin-params-current";
    private const string ConfigPath = "project-plugin-params-config-";

    private static readonly PerRun<ParameterManager> Live = new(() => new ParameterManager());

    private readonly ParameterConfig currentConfig = LoadConfig() ?? new ParameterConfig();

    public static ParameterManager Instance => Live.Value;

    public static string GetCurrentPlatformString()
    {
        if (GameEngine.Resources.Load<string>(CurrentPlatformPath) is { } platform)
        {
            return platform.Trim();
        }

        Log.Error($"No platform config at path: {CurrentPlatformPath}");
        return "";
    }

    public static ParameterConfig? LoadConfig()
    {
        var path = ConfigPath + GetCurrentPlatformString();
        if (GameEngine.Resources.Load<string>(path) is { } json)
        {
            return ParameterConfig.FromJson(json);
        }

        Log.Error($"No config at path: {path}");
        return null;
    }

    public bool Has(string key) => currentConfig.Has(key);

    /// <summary>The text of a setting that every build must have.</summary>
    public string? Get(string key) => currentConfig.Get(key);

    /// <summary>The text of a setting that a build may leave out.</summary>
    public string? Find(string key) => Has(key) ? Get(key) : null;

    public bool GetBool(string key) => Get(key) is "YES" or "true";

    public Dictionary<string, string> GetAll(Func<string, bool>? predicate) => currentConfig.GetAll(predicate);
}
