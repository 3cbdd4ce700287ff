/*
 * Keeps one day's tasks from their start to their payout and decides when the next day begins.
 * Init builds the task list once, subscribes to game events and loads the save; the events reach
 * IncrementTask, which counts and saves, and CollectReward pays. Refresh runs after loading, on
 * regained focus and by its own timer, and keeps the day, brings back the one in otherDay or
 * starts afresh. The task objects are reused across days, so LeaveDay has to run before they are
 * reset or reloaded.
 */
using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.Simulation;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The small tasks of each day, what they have counted so far, and what they pay. Days turn at one o'clock universal time.</summary>
public sealed class DailyTasksManager : MonoSingleton<DailyTasksManager>
{
    public const string PrefsKey = "DailyT";

    /// <summary>Raised with each task that the player completes.</summary>
    public static readonly GameEvent<DailyTaskType> TaskCompletedEvent = new();

    /// <summary>Raised with each task that has been paid.</summary>
    public static readonly GameEvent<DailyTaskType> TaskRewardCollectedEvent = new();

    private readonly List<DailyTask> tasks = [];
    private DateTime timeStarted;

    /// <summary>The tasks of the day that was left last: a wrong date may have ended it.</summary>
    private SaveContainer? otherDay;

    /// <summary>
    /// Saved and kept across days, unlike HasSeenToday, which a new day or a load clears.
    /// </summary>
    private bool hasPlayerSeenPane;

    /// <summary>Today's tasks in the order of the content.</summary>
    public IReadOnlyList<DailyTask> Tasks => tasks;

    /// <summary>Whether the player has looked at today's tasks.</summary>
    public bool HasSeenToday { get; private set; }

    public bool AnyRewardsToCollect => tasks.Exists(task => task.status == DailyTaskStatus.Completed);

    /// <summary>Nothing counts before the first street race.</summary>
    public bool IsCountingEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.ZoneRaceStarted);

    public bool IsShowingEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    public int SecondsUntilReset => DateTimeUtils.GetSecondsBetweenDates(Now, GetNextDailyResetDate());

    public bool IsResetPending => Now > GetNextDailyResetDate();

    private static DateTime Now => GameEngine.Clock.UtcNow;

    public DateTime GetNextDailyResetDate() => DateTimeUtils.GetDayEnd(timeStarted);

    /// <summary>Whether the tasks should introduce themselves: something waits, and the player has never seen them.</summary>
    public bool ShouldRedirectToPane() => IsShowingEnabled && !hasPlayerSeenPane && AnyRewardsToCollect;

    public DailyTask? GetTask(DailyTaskType type) => tasks.Find(task => task.type == type);

    /// <summary>Reads the saved game, at the start and after it was replaced.</summary>
    public void Load()
    {
        tasks.ForEach(task => task.Reset());
        hasPlayerSeenPane = HasSeenToday = false;
        // ResetTasks writes otherDay into the save, so a day from the game loaded before must be
        // gone by then.
        otherDay = null;
        if (!SaveManager.Instance.TryLoadBlock(PrefsKey, Read))
        {
            ResetTasks();
        }
        Refresh();
    }

    /// <summary>Begins a new day's tasks when they are due.</summary>
    public void Refresh()
    {
        // Handles a clock that went ahead and came back. Begin on day 5 and jump to day 9, and day
        // 5 moves to otherDay; back on day 5, timeStarted lies ahead of now, so day 5 returns with
        // its counters and paid marks. The local is needed because LeaveDay overwrites otherDay.
        if (!IsToday(timeStarted) && otherDay is { } other && IsToday(other.timeStarted))
        {
            LeaveDay();
            Take(other);
            Save();
        }
        else if (IsResetPending || DateTimeStore.IsTooFar(timeStarted, Now))
        {
            LeaveDay();
            ResetTasks();
        }
        // One second past the end, because IsResetPending is still false at the very moment the
        // day ends.
        Reinvoke(Refresh, SecondsUntilReset + 1);
        DailyNews.ChangedEvent.Fire();
    }

    public void MarkPaneSeen()
    {
        HasSeenToday = true;
        if (!hasPlayerSeenPane)
        {
            hasPlayerSeenPane = true;
            Save();
        }
        DailyNews.ChangedEvent.Fire();
    }

    /// <summary>A task's rewards as this player gets them.</summary>
    public DailyTaskData.Reward[] GetAdjustedRewards(DailyTask task)
    {
        var hasUnlimitedFuel = PlayerData.UnlimitedFuel || PlayerData.isSubscriptionActive;
        return Array.ConvertAll(task.Data.rewards, reward => task.Data.GetAdjustedReward(reward, PlayerData.Level, hasUnlimitedFuel));
    }

    /// <summary>Pays a completed task, once.</summary>
    public void CollectReward(DailyTaskType type)
    {
        if (GetTask(type) is not { } task)
        {
            return;
        }
        if (task.status != DailyTaskStatus.Completed)
        {
            Log.Warning($"Trying to collect an already collected reward: {type}");
            return;
        }
        var prizes = Array.ConvertAll(GetAdjustedRewards(task), reward => reward.ToPrize());
        // All prizes are checked before the first is given, so a task with one missing prize gives
        // none and stays Completed, open to a later try.
        if (!Array.TrueForAll(prizes, prize => Prize.Exists(prize, type)))
        {
            return;
        }
        foreach (var prize in prizes)
        {
            prize!.Give();
        }
        task.MarkRewardCollected();
        Save();
        TaskRewardCollectedEvent.Fire(type);
        DailyNews.ChangedEvent.Fire();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        // The tasks must exist before Load, since Take matches saved entries to them by type and
        // skips those without a task.
        CreateTasks();
        ListenForTaskEvents();
        Load();
    }

    private void CreateTasks()
    {
        // Tasks with facebookRequired are left out only while the config flag is on and nobody is
        // logged in. This is decided once, in Init, so a later login doesn't add them.
        var isFriendless = RemoteConfig.Instance.DailyFbEnabled && !Hosted.SocialNetwork.IsLoggedIn;
        tasks.AddRange(
            from data in GameData.instance.dailyTasks
            where !(data.facebookRequired && isFriendless)
            select new DailyTask(data));
    }

    private void Read(string saved)
    {
        var read = JsonMapper.ToObject<SaveContainer>(saved);
        // Everything is checked before the first field is set, so a refused save leaves the
        // cleared state from Load. The year limit leaves GetDayEnd room below the largest
        // DateTime, and the status must be a known one because DailyTask.Load takes it over as it
        // is.
        if (read is not { timeStarted.Year: < 9999, taskSaves: { } saves } || !saves.TrueForAll(task => Enum.IsDefined(task.status)))
        {
            throw new FormatException("No such day");
        }
        hasPlayerSeenPane = read.hasPlayerSeenPane;
        // A damaged other day is dropped by itself and doesn't cost the player the present one.
        otherDay = read.otherDay is { timeStarted.Year: < 9999, taskSaves: not null } other ? other : null;
        Take(read);
        Log.Info($"Loaded date: {timeStarted}");
    }

    private void Take(SaveContainer day)
    {
        timeStarted = day.timeStarted;
        // A task without an entry in the save must start at zero rather than keep the counts of
        // the day before.
        tasks.ForEach(task => task.Reset());
        foreach (var save in day.taskSaves!)
        {
            if (GetTask(save.type) is { } task)
            {
                task.Load(save);
            }
            else
            {
                Log.Info($"No task to load for {save.type}");
            }
        }
    }

    /// <summary>Pays what was finished: the day changes in the middle of many players' evening.</summary>
    private void LeaveDay()
    {
        SaveManager.Instance.ChangeUnplayed(() =>
        {
            foreach (var task in tasks.Where(task => task.status == DailyTaskStatus.Completed))
            {
                CollectReward(task.type);
            }
        });
        // Taken after the payout, so the stored day shows the paid tasks as collected. GetSave
        // leaves its own otherDay empty, so the days don't pile up inside each other.
        otherDay = GetSave();
    }

    private void ResetTasks()
    {
        tasks.ForEach(task => task.Reset());
        timeStarted = Now;
        HasSeenToday = false;
        Save();
    }

    /// <summary>
    /// Both ends count, and a start that lies ahead of now is not today, which is how Refresh
    /// notices a clock set back.
    /// </summary>
    private static bool IsToday(DateTime started) => started <= Now && Now <= DateTimeUtils.GetDayEnd(started);

    private void Save()
    {
        var save = GetSave();
        save.otherDay = otherDay;
        SaveManager.Instance.SetString(PrefsKey, JsonMapper.ToJson(save));
    }

    private SaveContainer GetSave() => new()
    {
        hasPlayerSeenPane = hasPlayerSeenPane,
        timeStarted = timeStarted,
        taskSaves = tasks.ConvertAll(task => task.GetSave()),
    };

    private void ListenForTaskEvents()
    {
        RaceManager.RaceCompletedEvent.Add(RaceCompleted);
        FuelTank.FuelUsedEvent.Add(count => IncrementTask(DailyTaskType.SpendFuel, count));
        CarManager.PlayerCarCustomizedEvent.Add(() => IncrementTask(DailyTaskType.Customize, 1));
        CarManager.PlayerCarUpgradePurchasedEvent.Add(() => IncrementTask(DailyTaskType.Upgrade, 1));
        Race.PlayerGearShiftedEvent.Add(PlayerShifted);
        AppStateEventDispatcher.WillRegainFocus.Add(Refresh);
    }

    private void RaceCompleted(RaceData race, bool hasWon)
    {
        IncrementTask(DailyTaskType.AnyRace, 1);
        if (race.Variant == RaceVariant.Zone && hasWon)
        {
            IncrementTask(DailyTaskType.QuickRace, 1);
        }
        else if (race.Variant == RaceVariant.Versus)
        {
            IncrementTask(DailyTaskType.VersusRace, 1);
        }
    }

    private void PlayerShifted(int gear, Car.ShiftType quality)
    {
        if (quality == Car.ShiftType.Perfect)
        {
            // Gear 0 stands for the launch, so a perfect start doesn't count as a perfect shift.
            IncrementTask(gear == 0 ? DailyTaskType.PerfectStart : DailyTaskType.PerfectShift, 1);
        }
    }

    private void IncrementTask(DailyTaskType type, int count)
    {
        if (!IsCountingEnabled)
        {
            return;
        }
        if (GetTask(type) is not { } task)
        {
            Log.Warning($"Task {type} doesnt exist");
            return;
        }
        var isCompleted = task.IncrementCounter(count);
        // At 4 of 5, one more completes the task and adds one to TasksCompleted; a further event
        // gets false and adds nothing. TasksCompleted doesn't count towards itself, so the nesting
        // ends after one call.
        if (isCompleted && type != DailyTaskType.TasksCompleted)
        {
            IncrementTask(DailyTaskType.TasksCompleted, 1);
        }
        Save();
        if (isCompleted)
        {
            TaskCompletedEvent.Fire(type);
            DailyNews.ChangedEvent.Fire();
        }
    }

    /// <summary>What the saved game keeps of the tasks.</summary>
    private sealed class SaveContainer
    {
        [JsonAlias("seen")]
        public bool hasPlayerSeenPane;

        [JsonAlias("ts")]
        public DateTime timeStarted;

        [JsonAlias("t")]
        public List<DailyTask.SaveContainer>? taskSaves;

        [JsonAlias("o")]
        public SaveContainer? otherDay;
    }
}
