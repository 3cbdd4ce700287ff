/*
 * Holds the settings read from a build's JSON, in which ParameterManager looks up its keys.
 */
using VortaRun.Engine;
using ZLT.Json;

namespace ZLT.ProjectPluginParameters;

/// <summary>The settings of one build, each a text under its key.</summary>
public sealed class ParameterConfig
{
    public Dictionary<string, string> parameters = [];

    public static ParameterConfig? FromJson(string json) => JsonMapper.ToObject<ParameterConfig>(json);

    public bool Has(string key) => parameters.ContainsKey(key);

    /// <summary>
    /// A missing key logs an error, so ask Has first for an optional setting, as
    /// ParameterManager.Find does.
    /// </summary>
    public string? Get(string key)
    {
        if (parameters.TryGetValue(key, out var value))
        {
            return value;
        }

        Log.Error($"No key configured: {key}");
        return null;
    }

    /// <summary>
    /// Without a predicate no key matches and the new dictionary is empty.
    /// </summary>
    public Dictionary<string, string> GetAll(Func<string, bool>? predicate) =>
        parameters.Where(parameter => predicate?.Invoke(parameter.Key) == true).ToDictionary();
}
