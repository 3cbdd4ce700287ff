using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Reads preferences that must lie in a range.</summary>
public static class PlayerPrefsHelper
{
    public static int GetIntClamped(string key, int missing, int min, int max) =>
        Math.Clamp(GameEngine.Preferences.GetInt(key, missing), min, max);
}
