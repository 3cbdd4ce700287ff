using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Minutes played on one day; the device counts them, not the saved game.</summary>
internal static class MinutesToday
{
    private const string MinutesPrefsKey = "MinutesPlayedToday";
    private const string DayPrefsKey = "SavedDay";
    private const string MonthPrefsKey = "SavedMonth";

    public const int Enough = 30;

    public static int Count => IsToday ? GameEngine.Preferences.GetInt(MinutesPrefsKey) : 0;

    private static bool IsToday
    {
        get
        {
            var (preferences, today) = (GameEngine.Preferences, GameEngine.Clock.LocalNow);
            return preferences.GetInt(DayPrefsKey, today.Day) == today.Day && preferences.GetInt(MonthPrefsKey, today.Month) == today.Month;
        }
    }

    /// <summary>Counts one more; true when the day has had enough, and the next minute is the first again.</summary>
    public static bool Add()
    {
        var preferences = GameEngine.Preferences;
        var today = GameEngine.Clock.LocalNow;
        var minutes = preferences.GetInt(MinutesPrefsKey) + 1;
        if (!IsToday)
        {
            Log.Info("The day has changed ! reseting timer.");
            minutes = 0;
        }

        var isEnough = minutes >= Enough;
        preferences.SetInt(DayPrefsKey, today.Day);
        preferences.SetInt(MonthPrefsKey, today.Month);
        preferences.SetInt(MinutesPrefsKey, isEnough ? 0 : minutes);
        return isEnough;
    }
}
