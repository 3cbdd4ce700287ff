using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The reward for sending to three friends a day, and the hour at which everybody can be sent to again.</summary>
public static class DailySends
{
    public const int ForReward = 3;

    private const string SendersKey = "DAILY_SENDERS";
    private const string StateKey = "DAILY_STATE";
    private const string DayKey = "LAST_DAILY_EPOCH";

    /// <summary>What the day's task pays, by the highest tier.</summary>
    private static readonly int[] DailyCash = [4750, 7500, 10000, 14500, 27750];

    public static bool IsCompleted => GameEngine.Preferences.GetInt(StateKey) == 1;

    /// <summary>How many sends count towards the day's task.</summary>
    public static int Count => GameEngine.Preferences.GetInt(SendersKey);

    public static int SecondsUntilDayEnd => DateTimeUtils.GetSecondsUntilMidnight(GameEngine.Clock.LocalNow);

    public static int GetDailyCashAmount() => DailyCash[RaceManager.Instance.ClampedUnlockedTier - 1];

    /// <summary>Opens the task again, and all friends, when the date has changed.</summary>
    public static void InitDaily()
    {
        var preferences = GameEngine.Preferences;
        var now = GameEngine.Clock.LocalNow;
        var stored = preferences.GetText(DayKey);
        if (stored != "")
        {
            _ = long.TryParse(stored, CultureInfo.InvariantCulture, out var seconds);
            if (seconds / 86400 == GetUnixTime(now) / 86400)
            {
                return;
            }
            Log.Info("New day has come");
            preferences.SetInt(SendersKey, 0);
            preferences.SetInt(StateKey, 0);
            FriendRequests.ForgetDay();
        }
        preferences.SetText(DayKey, GetUnixTime(now).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Counts a friend who was sent to; the third one pays.</summary>
    internal static void DailySenderAdd()
    {
        var sends = Count + 1;
        if (sends == ForReward)
        {
            if (!IsCompleted)
            {
                PlayerData.AddCurrency(CurrencyType.Cash, GetDailyCashAmount(), refresh: true);
            }
            sends = 0;
            GameEngine.Preferences.SetInt(StateKey, 1);
        }
        GameEngine.Preferences.SetInt(SendersKey, sends);
    }

    /// <summary>The seconds that the wall clock shows since 1970.</summary>
    private static long GetUnixTime(DateTime local) => (long)(local - DateTime.UnixEpoch).TotalSeconds;
}
