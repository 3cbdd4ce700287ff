using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Versus;

// The reward for sending to three friends a day, and the hour at which everybody can be sent to again.
public static partial class SocialMedia
{
    private const string SendersKey = "DAILY_SENDERS";
    private const string StateKey = "DAILY_STATE";
    private const string DayKey = "LAST_DAILY_EPOCH";
    public const int SendsForReward = 3;

    /// <summary>What the day's task pays, by the highest tier.</summary>
    private static readonly int[] DailyCash = [4750, 7500, 10000, 14500, 27750];

    public static bool IsDailyCompleted => GameEngine.Preferences.GetInt(StateKey) == 1;

    /// <summary>How many sends count towards the day's task.</summary>
    public static int DailySends => GameEngine.Preferences.GetInt(SendersKey);

    public static int SecondsUntilDayEnd => DateTimeUtils.GetSecondsUntilMidnight(GameEngine.Clock.LocalNow);

    public static int GetDailyCashAmount() => DailyCash[RaceManager.Instance.ClampedUnlockedTier - 1];

    /// <summary>The day's reward as texts name it.</summary>
    internal static string DailyCashText =>
        $"{MenuSprites.GetCurrencyTextTag(CurrencyType.Cash, 0)}\u00A0{FormatHelper.FormatAmount(GetDailyCashAmount())}";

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
            SentToday.Clear();
            AskedToday.Clear();
        }
        preferences.SetText(DayKey, GetUnixTime(now).ToString(CultureInfo.InvariantCulture));
        preferences.Flush();
    }

    private static void DailySenderAdd()
    {
        var sends = DailySends + 1;
        if (sends == SendsForReward)
        {
            if (!IsDailyCompleted)
            {
                PlayerData.AddCurrency(CurrencyType.Cash, GetDailyCashAmount(), refresh: true);
            }
            sends = 0;
            GameEngine.Preferences.SetInt(StateKey, 1);
        }
        GameEngine.Preferences.SetInt(SendersKey, sends);
        GameEngine.Preferences.Flush();
    }

    /// <summary>The seconds that the wall clock shows since 1970.</summary>
    private static long GetUnixTime(DateTime local) => (long)(local - DateTime.UnixEpoch).TotalSeconds;
}
