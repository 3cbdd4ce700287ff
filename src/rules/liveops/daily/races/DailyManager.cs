using System.Globalization;
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>The daily races: one a day in a chain that starts again when a day is missed or all are driven.</summary>
public sealed class DailyManager : MonoSingleton<DailyManager>
{
    /// <summary>The block of the saved game, and the preference in which the device keeps a copy of it.</summary>
    public const string PrefsKey = "Daily";

    private const char ChainSeparator = '|';
    private const char SaveSeparator = ';';
    private const int SecondsPerDay = 86400;
    private const int SecondsOfQuietNight = 23400;
    private const int SecondsForLateRace = 21600;

    /// <summary>Raised when a day may have opened.</summary>
    public static readonly GameEvent StatusChangedEvent = new();

    private DateTime cooldownEndDate;
    private DateTime dailyChainStartDate;
    private DailyState[] states = [];

    /// <summary>The chain as it was saved last, and the one before it: a wrong date may have ended that.</summary>
    private (string Present, string Earlier) saved = ("", "");

    /// <summary>The day whose race is under way; null for none.</summary>
    private int? racedDay;

    public DailyRaceData[] races { get; private set; } = [];

    /// <summary>The last day of the chain that was raced; -1 for none.</summary>
    public int ClearedDay { get; private set; } = -1;

    /// <summary>Whole days since the chain began, by the player's clock.</summary>
    public int DaysFromStart => Math.Max((Now - dailyChainStartDate).Days, 0);

    public int CooldownSeconds => DateTimeUtils.GetSecondsBetweenDates(Now, cooldownEndDate, 0);

    public int SecondsUntilDayEnd => DateTimeUtils.GetSecondsUntilMidnight(Now);

    /// <summary>Seconds until the chain starts again if nobody races.</summary>
    public int SecondsUntilReset => ((DaysFromStart - ClearedDay) * SecondsPerDay) + SecondsUntilDayEnd;

    public bool CanRace => RaceManager.Instance.GetDailyRaceGroup().isUnlocked && CooldownSeconds <= 0;

    /// <summary>Whether today's race was lost and waits to be tried again.</summary>
    public bool IsCurrentRaceRepeated => states.ElementAtOrDefault(DaysFromStart) == DailyState.ActiveFailed;

    /// <summary>Whether there is nothing left to race before tomorrow.</summary>
    public bool IsTodayWon => states.ElementAtOrDefault(DaysFromStart) == DailyState.Completed;

    public bool AreAllWon => states.All(state => state is DailyState.Completed or DailyState.Failed);

    private static DateTime Now => GameEngine.Clock.LocalNow;

    private bool IsChainOver => DaysFromStart >= races.Length;

    public void Setup(DailyRaceData[] races)
    {
        this.races = races;
        Load();
    }

    /// <summary>Reads the chain of the saved game; one from before it held any goes on with the device's.</summary>
    public void Load()
    {
        var game = SaveManager.Instance;
        var text = game.HasValue(PrefsKey) ? game.GetString(PrefsKey)! : GameEngine.Preferences.GetText(PrefsKey);
        Log.Info($"Load: {text}");
        GameEngine.Preferences.SetText(PrefsKey, text);
        saved = text.Split(ChainSeparator, 2) is [var present, var earlier] ? (present, earlier) : (text, "");
        racedDay = null;
        if (!TryRead(saved.Present))
        {
            if (text != "")
            {
                GameEngine.Preferences.SetText(PrefsKey + "_bad", text);
            }

            Reset();
        }

        Refresh();
    }

    public DailyRaceData GetCurrentRace() => GetRace(DaysFromStart);

    public DailyRaceData GetNextRace() => GetRace(DaysFromStart + 1);

    /// <summary>The state of a day; a race lost on an earlier day can't be repeated any more.</summary>
    public DailyState GetStateForDay(int day)
    {
        if (day != DaysFromStart && states[day] == DailyState.ActiveFailed)
        {
            states[day] = DailyState.Failed;
            Save();
        }

        return states[day];
    }

    /// <summary>Whoever leaves the race half-way has lost it, so it counts as lost from its start.</summary>
    public void RaceStarted()
    {
        if (DaysFromStart == 0 || IsChainOver)
        {
            ResetChain();
        }

        racedDay = DaysFromStart;
        SetResult(DaysFromStart, won: false);
    }

    /// <summary>Takes the result of a race for the day on which it started, and closes the daily races for a while.</summary>
    public void RaceFinished(bool won)
    {
        if (racedDay == null)
        {
            RaceStarted();
        }

        SetResult(racedDay!.Value, won);
        racedDay = null;
        Reinvoke(Refresh, 0);
    }

    /// <summary>Opens the day's race, or the chain anew, and looks again after midnight.</summary>
    public void Refresh()
    {
        if (racedDay != null)
        {
            // However late the race ends, it belongs to its own chain. Its end looks again.
            return;
        }

        if (dailyChainStartDate > Now)
        {
            BringChainToToday();
        }

        var today = DaysFromStart;
        if (ClearedDay + 1 < today || ((IsChainOver || AreAllWon) && CooldownSeconds <= 0))
        {
            saved.Earlier = saved.Present;
            Reset();
        }
        else if (!IsChainOver && states[today] == DailyState.Inactive)
        {
            states[today] = DailyState.Active;
            Save();
        }

        Reinvoke(Refresh, (IsChainOver ? CooldownSeconds : SecondsUntilDayEnd) + 1);
        StatusChangedEvent.Fire();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        AppStateEventDispatcher.WillRegainFocus.Add(Refresh);
    }

    protected override void OnPause(bool isPaused)
    {
        if (Global.PauseEventSuppressed)
        {
            return;
        }

        if (isPaused)
        {
            SetNotifications();
        }
        else
        {
            Refresh();
        }
    }

    protected override void OnQuit() => SetNotifications();

    private static void Notify(string kind, int seconds, string message, DateTime? trueUntil = null) =>
        Notifications.Instance.CreateNotification(
            kind, Now.AddSeconds(seconds), LocalizationManager.GetText("notif_most_wanted_1"), message, trueUntil);

    /// <summary>Calls the player back when the next race opens, or before today's is missed.</summary>
    private void SetNotifications()
    {
        if (!RaceManager.Instance.GetDailyRaceGroup().isUnlocked)
        {
            return;
        }

        switch (states.ElementAtOrDefault(DaysFromStart))
        {
            case DailyState.ActiveFailed:
                Notify("dailyfailed", CooldownSeconds, "");
                break;
            case DailyState.Completed:
                Notify("dailycompleted", CooldownSeconds + SecondsOfQuietNight, "");
                break;
            case DailyState.Active when SecondsUntilDayEnd > SecondsForLateRace:
                Notify(
                    "dailyreminder",
                    SecondsUntilDayEnd - SecondsForLateRace,
                    LocalizationManager.GetText("notif_most_wanted_2"),
                    trueUntil: Now.AddSeconds(SecondsUntilDayEnd));
                break;
        }
    }

    private void SetResult(int day, bool won)
    {
        ClearedDay = day;
        states[day] = won ? DailyState.Completed : DailyState.ActiveFailed;
        // A race that ended after midnight doesn't keep the new day's race waiting.
        var cooldown = day != DaysFromStart ? 0 : won ? SecondsUntilDayEnd : races[day].cooldownSeconds;
        cooldownEndDate = DateTimeStore.Now.AddSeconds(cooldown);
        Log.Info($"Starting cooldown: {CooldownSeconds}");
        Save();
    }

    private DailyRaceData GetRace(int day) => races[day < races.Length ? day : 0];

    private bool TryRead(string chain)
    {
        if (chain.Split(SaveSeparator) is not [var start, var days, var cooldownEnd]
            || !TryParseDate(start, out dailyChainStartDate)
            || !TryParseDate(cooldownEnd, out cooldownEndDate)
            || days.Any(digit => digit is < '0' or > '4'))
        {
            return false;
        }

        states = new DailyState[races.Length];
        for (var day = 0; day < Math.Min(days.Length, states.Length); day++)
        {
            states[day] = (DailyState)(days[day] - '0');
        }

        RefreshClearedDay();
        return true;
    }

    private void RefreshClearedDay()
    {
        ClearedDay = Array.FindIndex(states, state => state is DailyState.Inactive or DailyState.Active) is var open and >= 0
            ? open - 1
            : -1;
        if (ClearedDay == -1 && CooldownSeconds > 0)
        {
            ClearedDay = races.Length - 1;
        }
    }

    private void Reset()
    {
        cooldownEndDate = DateTimeStore.Now;
        ResetChain();
        Save();
    }

    /// <summary>
    /// Leaves a chain that begins under a date ahead: for the one before if that can go on, or else for a new one. A chain that has
    /// been raced in goes on tomorrow, unless the one before has been raced in too.
    /// </summary>
    private void BringChainToToday()
    {
        var present = saved.Present;
        var standsForToday = ClearedDay >= 0 && DateTimeStore.IsTooFar(dailyChainStartDate, Now);
        if (TryRead(saved.Earlier)
            && dailyChainStartDate <= Now
            && ClearedDay + 1 >= DaysFromStart
            && (ClearedDay >= 0 || !standsForToday))
        {
            Save();
            return;
        }

        TryRead(present);
        if (!DateTimeStore.IsTooFar(dailyChainStartDate, Now))
        {
            return;
        }

        if (ClearedDay < 0)
        {
            Reset();
            return;
        }

        dailyChainStartDate = Now.Date.AddDays(-ClearedDay);
        cooldownEndDate = Now.AddSeconds(SecondsUntilDayEnd);
        Save();
    }

    private void ResetChain()
    {
        dailyChainStartDate = DateTimeStore.Now.Date;
        Log.Info($"Resetting chain, start date: {dailyChainStartDate}");
        states = new DailyState[races.Length];
        states[0] = DailyState.Active;
        ClearedDay = -1;
    }

    private void Save()
    {
        var days = string.Concat(states.Select(state => (int)state));
        var cooldownEnd = cooldownEndDate < Now ? 0 : cooldownEndDate.Ticks;
        saved.Present = string.Create(CultureInfo.InvariantCulture, $"{dailyChainStartDate.Ticks};{days};{cooldownEnd}");
        var text = saved.Present + ChainSeparator + saved.Earlier;
        SaveManager.Instance.SetString(PrefsKey, text);
        GameEngine.Preferences.SetText(PrefsKey, text);
    }

    /// <summary>Reads the ticks of a date; 0 stands for now.</summary>
    private static bool TryParseDate(string text, out DateTime date)
    {
        date = Now;
        if (!long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var ticks) || ticks > DateTime.MaxValue.Ticks)
        {
            return false;
        }

        date = ticks == 0 ? date : new DateTime(ticks);
        return true;
    }
}
