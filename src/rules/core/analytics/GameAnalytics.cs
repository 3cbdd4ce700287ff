using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Career;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceScene;
using ZLT.Json;

namespace VortaRun.Game.Core;

/// <summary>Turns what happens in the game into analytics events.</summary>
public static partial class GameAnalytics
{
    private const string PrefsKey = "GAnl";
    private const string SESSION_PROPERTY_KEY = "number_session";
    private const string DAYS_IN_GAME_PROPERTY_KEY = "day_number";
    private const int MinutesBetweenSessions = 30;

    private static readonly PerRun<Session> Current = new(() => new Session());

    public static AnalyticsCounts Counts => Current.Value.Counts;

    /// <summary>Whether the player is looking at an opened lootbox.</summary>
    public static ref bool isOnLootboxWindow => ref Current.Value.IsOnLootboxWindow;

    public static ref int timesLostFirstRankingRace => ref Current.Value.TimesLostFirstRankingRace;

    public static ref int timesLostFirstStreetRace => ref Current.Value.TimesLostFirstStreetRace;

    public static ref int timesRestartedInitialOpponentRace => ref Current.Value.TimesRestartedInitialOpponentRace;

    public static ref int timesRestartedSoloRace => ref Current.Value.TimesRestartedSoloRace;

    public static void Init()
    {
        Race.PlayerGearShiftedEvent.Add(PlayerGearShifted);
        RaceManager.RaceWillCompleteEvent.Add(WillCompleteRace);
        RaceManager.RaceWillStartEvent.Add(WillStartRace);
        FuelTank.FuelUsedEvent.Add(FuelUsed);
        AdManager.InterstitialDismissedEvent.Add(InterstitialClosed);
        DailyTasksManager.TaskCompletedEvent.Add(DailyTaskCompleted);
        DailyTasksManager.TaskRewardCollectedEvent.Add(DailyTaskRewardCollected);
        AppStateEventDispatcher.WillResume.Add(TrySetSessionNumberProperty);
        AppStateEventDispatcher.WillResume.Add(TrySetDayNumberProperty);
        AppStateEventDispatcher.WillPause.Add(() => Current.Value.PausedTime = GameEngine.Clock.LocalNow);
    }

    /// <summary>Counts this start of the program, once the counters can be read.</summary>
    public static void StartSession()
    {
        Load();
        SetSessionNumberProperty();
        TrySetDayNumberProperty();
    }

    /// <summary>Reads the counters out of the saved game.</summary>
    public static void Load()
    {
        Current.Value.Counts = new AnalyticsCounts();
        SaveManager.Instance.TryLoadBlock(
            PrefsKey, text => Current.Value.Counts = JsonMapper.ToObject<AnalyticsCounts>(text) ?? new AnalyticsCounts());
    }

    public static void Save() => SaveManager.Instance.SetString(PrefsKey, JsonMapper.ToJson(Counts));

    private static void SetSessionNumberProperty()
    {
        Counts.sessionCount++;
        Analytics.SetUserProperty(SESSION_PROPERTY_KEY, Counts.sessionCount.ToString(CultureInfo.InvariantCulture));
        Save();
    }

    /// <summary>Tells on which day of play the player is, once a day.</summary>
    private static void TrySetDayNumberProperty()
    {
        var day = (GameEngine.Clock.LocalNow - PlayerData.FirstSession).Days + 1;
        if (Counts.daysInGameCount < day)
        {
            Counts.daysInGameCount = day;
            Analytics.SetUserProperty(DAYS_IN_GAME_PROPERTY_KEY, day.ToString(CultureInfo.InvariantCulture));
            Save();
        }
    }

    // Only the minutes count: after an hour and ten minutes the player is still in the same session.
    private static void TrySetSessionNumberProperty()
    {
        if ((GameEngine.Clock.LocalNow - Current.Value.PausedTime).Minutes >= MinutesBetweenSessions)
        {
            SetSessionNumberProperty();
        }
    }

    private sealed class Session
    {
        public readonly DateTime StartTime = GameEngine.Clock.LocalNow;
        public DateTime PausedTime = GameEngine.Clock.LocalNow;
        public AnalyticsCounts Counts = new();
        public int FuelUsed;

        /// <summary>100, more for each race won and less for each one lost.</summary>
        public int GameBalance = 100;

        public int VidsWatched;
        public bool IsOnLootboxWindow;
        public int TimesLostFirstRankingRace;
        public int TimesLostFirstStreetRace;
        public int TimesRestartedInitialOpponentRace;
        public int TimesRestartedSoloRace;
    }
}
