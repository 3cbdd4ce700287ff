using VortaRun.Engine;
using ZLT.Json;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>One reward for each day on which the player comes back; each month has rewards of its own. All dates are universal time.</summary>
public sealed class DailyRewardsManager : MonoSingleton<DailyRewardsManager>
{
    public const string PrefsKey = "DailyR";
    private const int StartYear = 2018;
    private const int StartMonth = 2;
    private const int maxOtherMonths = 6;

    private static readonly TimeSpan reminderDelay = TimeSpan.FromMinutes(5);

    private DailySave state = new();

    /// <summary>The end of the day on which the menu has last led the player to the rewards since the program started.</summary>
    private DateTime redirectedDayEnd;

    public bool hasRedirectedToday => redirectedDayEnd == DateTimeUtils.GetDayEnd(Now);

    /// <summary>The rewards of the month, the first day's first.</summary>
    public DailyReward[] currentRewards { get; private set; } = [];

    /// <summary>The place of the next reward, which is also how many were claimed this month.</summary>
    public int currentDay => state.currentDay;

    public bool IsEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    /// <summary>Whether today's reward waits.</summary>
    public bool CanClaimForToday => AnyRewardLeft && Now > GetNextDailyResetDate();

    public bool AnyRewardLeft => currentDay < currentRewards.Length;

    public bool IsMonthlyResetPending => !IsOfThisMonth(state);

    /// <summary>Seconds until there is something to claim; -1 while there is.</summary>
    public int SecondsUntilNextClaim
    {
        get
        {
            if (CanClaimForToday)
            {
                return -1;
            }
            var untilNextMonth = SecondsUntil(GetNextMonthlyResetDate());
            return AnyRewardLeft ? Math.Min(untilNextMonth, SecondsUntil(GetNextDailyResetDate())) : untilNextMonth;
        }
    }

    /// <summary>The things that the last claim put into the inventory, one by one.</summary>
    public string[] lastAwardedItemIds { get; private set; } = [];

    private static DateTime Now => GameEngine.Clock.UtcNow;

    private static DailyRewardSet[] ContentSets => GameData.instance.dailyRewardSets;

    /// <summary>The reward that is claimed next; none when the month's rewards are used up.</summary>
    public DailyReward? GetCurrentReward() => AnyRewardLeft ? currentRewards[currentDay] : null;

    public DateTime GetNextDailyResetDate() => DateTimeUtils.GetDayEnd(state.lastRedeemedDate);

    public DateTime GetNextMonthlyResetDate() => GetMonthEnd(state);

    public bool ShouldRedirectToPane() =>
        IsEnabled
        && CanClaimForToday
        && !hasRedirectedToday
        && TutorialManager.Instance.UpgradeStep == UpgradeTutorialStep.Finished;

    /// <summary>The menu leads the player to the rewards, or the player has gone there.</summary>
    public void MarkRedirected() => redirectedDayEnd = DateTimeUtils.GetDayEnd(Now);

    /// <summary>Reads the saved game, at the start and after it was replaced.</summary>
    public void Load()
    {
        state = new DailySave();
        if (!SaveManager.Instance.TryLoadBlock(PrefsKey, Read))
        {
            LoadNextRewardSet();
        }
        Refresh();
    }

    /// <summary>Begins the month's rewards when they are due.</summary>
    public void Refresh()
    {
        BringLastClaimBack();
        if (IsMonthlyResetPending)
        {
            Log.Info("Resetting monthly");
            LoadNextRewardSet();
        }
        // A waiting reward needs nothing until it lapses with its month.
        Reinvoke(Refresh, (CanClaimForToday ? SecondsUntil(GetNextMonthlyResetDate()) : SecondsUntilNextClaim) + 1);
        DailyNews.ChangedEvent.Fire();
    }

    public void ClaimCurrentReward()
    {
        Log.Info($"Claiming reward: {currentDay}");
        if (!CanClaimForToday)
        {
            Log.Warning("Cant claim");
            return;
        }
        var reward = currentRewards[currentDay];
        Log.Info($"Current reward = {reward}");
        var prize = reward.ToPrize();
        if (!Prize.Exists(prize, reward))
        {
            return;
        }
        state.currentDay++;
        (state.claimBefore, state.lastRedeemedDate) = (state.lastRedeemedDate, Now);
        GiveRewardToPlayer(prize);
        Save();
        Refresh();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        AppStateEventDispatcher.WillRegainFocus.Add(Refresh);
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused && !Global.PauseEventSuppressed)
        {
            SetNotifications();
        }
    }

    protected override void OnQuit() => SetNotifications();

    private static int SecondsUntil(DateTime date) => DateTimeUtils.GetSecondsBetweenDates(Now, date);

    private static DateTime GetMonth(DateTime date) => new(date.Year, date.Month, 1);

    private static DateTime GetMonthEnd(DailySave rewards) =>
        DateTimeUtils.GetDayEnd(GetMonth(rewards.monthlySetStartedDate).AddMonths(1));

    private static bool IsOfThisMonth(DailySave rewards) =>
        Now >= GetMonth(rewards.monthlySetStartedDate) && Now <= GetMonthEnd(rewards);

    // Years count like months here, so January has the rewards of February.
    private static string GetSetIdForCurrentMonth() => ContentSets.Length == 0
        ? ""
        : ContentSets[(Math.Max(Now.Year - StartYear, 0) + Math.Max(Now.Month - StartMonth, 0)) % ContentSets.Length].id;

    private void Read(string saved)
    {
        var read = JsonMapper.ToObject<DailySave>(saved);
        if (read is not { currentDay: >= 0, lastRedeemedDate.Year: < 9999, monthlySetStartedDate.Year: < 9999 })
        {
            throw new FormatException("No such day");
        }
        state = read;
        state.otherMonths = [.. (state.otherMonths ?? []).Where(month => month is { currentDay: >= 0, monthlySetStartedDate.Year: < 9999 })];
        LoadCurrentRewards();
        Log.Info($"Loaded dates: {state.lastRedeemedDate} | {state.monthlySetStartedDate} | Set id: {state.currentSet}");
    }

    /// <summary>What was claimed under a date ahead stands for today's reward, or for tomorrow's where today's had been claimed before.</summary>
    private void BringLastClaimBack()
    {
        var today = DateTimeUtils.GetDayEnd(Now);
        var latest = DateTimeUtils.GetDayEnd(state.claimBefore) >= today ? today.AddDays(1) : today;
        if (DateTimeUtils.GetDayEnd(state.lastRedeemedDate) > latest)
        {
            state.lastRedeemedDate = latest;
            Save();
        }
    }

    /// <summary>
    /// Begins the rewards of the present month, or goes on with them when wrong dates have begun other months in between.
    /// The last claim stays, so that one day doesn't pay twice.
    /// </summary>
    private void LoadNextRewardSet()
    {
        var (left, others) = (state, state.otherMonths ?? []);
        state = others.Find(IsOfThisMonth) ?? new DailySave { currentSet = GetSetIdForCurrentMonth(), monthlySetStartedDate = Now };
        (state.lastRedeemedDate, state.claimBefore) = (left.lastRedeemedDate, left.claimBefore);
        left.otherMonths = null;
        others.Remove(state);
        if (left.currentDay > 0)
        {
            others.Add(left);
        }
        state.otherMonths = [.. others.TakeLast(maxOtherMonths)];
        Log.Info($"Loading next reward set: {state.currentSet}");
        LoadCurrentRewards();
        Save();
    }

    private void LoadCurrentRewards()
    {
        if (!string.IsNullOrEmpty(state.currentSet) && !Array.Exists(ContentSets, set => set.id == state.currentSet))
        {
            Log.Warning($"The content has no rewards {state.currentSet} any more; the day stays");
            state.currentSet = GetSetIdForCurrentMonth();
        }

        currentRewards = Array.Find(ContentSets, set => set.id == state.currentSet)?.dailyRewards ?? [];
    }

    private void Save() => SaveManager.Instance.SetString(PrefsKey, JsonMapper.ToJson(state));

    /// <summary>Calls the player back to a reward that waits, or to the next one.</summary>
    private void SetNotifications()
    {
        if (!IsEnabled)
        {
            return;
        }
        var wait = CanClaimForToday
            ? reminderDelay
            : (AnyRewardLeft ? GetNextDailyResetDate() : GetNextMonthlyResetDate()) - Now;
        Notifications.Instance.CreateNotification(
            "daily_r",
            GameEngine.Clock.LocalNow + wait,
            LocalizationManager.GetText("notif_dailylogin_title"),
            LocalizationManager.GetText("notif_dailylogin_message"));
    }

    private void GiveRewardToPlayer(Prize prize)
    {
        List<string?> given = [];
        foreach (var thing in prize.Draw())
        {
            given.Add(GetItemId(thing));
            thing.Give();
        }
        lastAwardedItemIds = [.. given.OfType<string>()];
    }

    private static string? GetItemId(Prize prize) => prize switch
    {
        PartPrize { Part.invId: var id } => id,
        BlueprintPrize { GivenId: var id } => id,
        _ => null,
    };

    /// <summary>What the saved game keeps of the rewards.</summary>
    private sealed class DailySave
    {
        [JsonAlias("mss")]
        public DateTime monthlySetStartedDate;

        [JsonAlias("lrd")]
        public DateTime lastRedeemedDate;

        /// <summary>The claim before the last one.</summary>
        [JsonAlias("lrb")]
        public DateTime claimBefore;

        [JsonAlias("cd")]
        public int currentDay;

        [JsonAlias("cs")]
        public string? currentSet = "";

        /// <summary>The months that were left, the latest last.</summary>
        [JsonAlias("oms")]
        public List<DailySave>? otherMonths;
    }
}
