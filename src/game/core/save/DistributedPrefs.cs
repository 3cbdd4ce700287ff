using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Game.Core;

/// <summary>Where the save store reads and writes the text of the saved game.</summary>
public static class DistributedPrefs
{
    /// <summary>The preference that holds when the saved game was last written.</summary>
    public const string DateKey = "PREFS_DATE";

    public static string GetString(string key, string missing = "") => GameEngine.Preferences.GetText(key, missing);

    /// <summary>Writes the text on this device only.</summary>
    public static void SetLocalString(string key, string value)
    {
        GameEngine.Preferences.SetText(key, value);
        long now = GetUnixTime(GameEngine.Clock.LocalNow);
        GameEngine.Preferences.SetText(DateKey, now.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Makes all changes durable; false when the disk refused them.</summary>
    public static bool Save() => GameEngine.Preferences.Flush();

    /// <summary>Whole seconds since 1970 as the clock shows them, without regard to its zone.</summary>
    public static long GetUnixTime(DateTime date) => (date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;
}
