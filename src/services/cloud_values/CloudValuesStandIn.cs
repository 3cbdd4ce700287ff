/*
 * Passes reads straight to the device's preferences with the caller's fallback, and turns writes
 * and deletes into journal notes. A value set here is therefore not what a later read returns.
 * Calls finish at once without the delayed answers of the base class, so mode, delay and network
 * state don't affect them.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>This platform shares no values: reading gives the device's own preferences, writing does nothing.</summary>
public sealed class CloudValuesStandIn(ServiceEnvironment environment) : StandIn(environment), ICloudValues
{
    private static Preferences Preferences => GameEngine.Preferences;

    public bool Has(string key) => Preferences.Has(key);

    public int GetInt(string key, int missing = 0) => Preferences.GetInt(key, missing);

    public float GetFloat(string key, float missing = 0) => Preferences.GetFloat(key, missing);

    public string GetText(string key, string missing = "") => Preferences.GetText(key, missing);

    public void SetInt(string key, int value) => Note($"set {key}");

    public void SetFloat(string key, float value) => Note($"set {key}");

    public void SetText(string key, string value) => Note($"set {key}");

    public void Delete(string key) => Note($"delete {key}");

    public void DeleteAll() => Note("delete all");
}
