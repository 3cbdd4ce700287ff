/*
 * Counts minutes of play with a repeating timer and unlocks an achievement when 30 of them fall on
 * one calendar day. The count and its day and month lie in the device's preferences, so it goes on
 * after a restart on the same day.
 */
using VortaRun.Engine;

namespace VortaRun.Game.Career;

/// <summary>Minutes played on one day; the device counts them, not the saved game.</summary>
public sealed partial class AchievementManager
{
    private const string MinutesPrefsKey = "MinutesPlayedToday";
    private const string DayPrefsKey = "SavedDay";
    private const string MonthPrefsKey = "SavedMonth";
    private const int MinutesForAchievement = 30;
    private const float SecondsPerMinute = 60;

    /// <summary>
    /// Looks into achievements, so they must have been loaded before.
    /// </summary>
    private void StartCountingTime()
    {
        if (!achievements[AchievID.JustOneMoreRace.ToString("D")].unlocked)
        {
            InvokeRepeating(CountTime, SecondsPerMinute, SecondsPerMinute);
        }
    }

    private void CountTime()
    {
        var preferences = GameEngine.Preferences;
        var today = GameEngine.Clock.LocalNow;
        var minutes = preferences.GetInt(MinutesPrefsKey);
        // Today serves as the default, so the first run of all counts as the same day.
        if (preferences.GetInt(DayPrefsKey, today.Day) != today.Day || preferences.GetInt(MonthPrefsKey, today.Month) != today.Month)
        {
            Log.Info("The day has changed ! reseting timer.");
            // The minute that notices the change isn't counted; the new day starts from 0.
            minutes = 0;
        }
        else if (++minutes >= MinutesForAchievement)
        {
            Unlock(AchievID.JustOneMoreRace);
            CancelInvoke(CountTime);
            minutes = 0;
        }

        preferences.SetInt(DayPrefsKey, today.Day);
        preferences.SetInt(MonthPrefsKey, today.Month);
        preferences.SetInt(MinutesPrefsKey, minutes);
    }
}
