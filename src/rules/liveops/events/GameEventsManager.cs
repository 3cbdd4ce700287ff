using System.Collections;
using Extensions.Printables;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The live events: races and prizes that come and go by the operators' calendar. All dates are universal time.</summary>
public sealed class GameEventsManager : MonoSingleton<GameEventsManager>
{
    public const string PrefsKey = "Events";
    private const int maxEvents = 3;

    /// <summary>Some months of events.</summary>
    private const int maxPastEvents = 30;

    /// <summary>Raised when an event may have begun, ended or gone.</summary>
    public static readonly GameEvent StatusChangedEvent = new();

    /// <summary>Operators publish events for days, and a game may stay open for as long.</summary>
    private static readonly TimeSpan readingLifetime = TimeSpan.FromHours(3);

    private readonly List<ActiveGameEvent> activeEvents = [];

    /// <summary>Events in which the player has won something and which have gone, the latest last: a wrong date may have ended them.</summary>
    private readonly List<GameEventSave> pastEvents = [];

    private readonly GameEventBundleFetcher bundleFetcher = new();

    private GameEventConfig? config;
    private string mainUrl = "";
    private DateTime lastReading;
    private List<GameEventHolder> eventRaceHolders = [];

    public bool eventsEnabled = true;

    /// <summary>What the player reads while there are no events, in the operators' own words.</summary>
    public string eventsDisabledMessage = "";

    public bool IsRefreshingData { get; private set; }

    /// <summary>Whether the races have been downloaded since the program started.</summary>
    public bool IsDataValid { get; private set; }

    /// <summary>Whether calendar and races were read so long ago that there may be others.</summary>
    public bool IsDataOld => (Now - lastReading).Duration() > readingLifetime;

    private static DateTime Now => GameEngine.Clock.UtcNow;

    /// <summary>Whether the player can race in an event now: in one in hand, or in one that comes with the next look.</summary>
    public bool IsAnyEventOngoing =>
        activeEvents.Exists(held => held.IsOngoing) || (eventsEnabled && anyEventsSupposedToBeActive);

    /// <summary>Whether a prize that was won waits in an event.</summary>
    public bool HasAnyRewardsToClaim => activeEvents.Exists(held => held.HasAnyRewardsToClaim);

    /// <summary>Whether the calendar has an event for now; known before any race has been downloaded.</summary>
    public bool anyEventsSupposedToBeActive => config?.currentEvents.Any(offer =>
        offer.Value is { IsDurationAllowed: true } run
        && run.Start <= Now
        && run.End >= Now
        && (!IsDataValid || FindHolder(offer.Key) != null)) == true;

    /// <summary>Whether the operators keep live events closed to the player; who has an event keeps it until its end.</summary>
    public bool IsSwitchedOff => !eventsEnabled && !HasBegunEvent;

    /// <summary>Whether the main screen leads the player to live events.</summary>
    public bool IsOpen => IsModeAvailable || HasBegunEvent;

    /// <summary>Whether the player gets new events, having come far enough; the operators choose how far that is.</summary>
    public bool IsModeAvailable => eventsEnabled && RemoteConfig.Instance.GameEventAvailabilityVariant switch
    {
        0 => TutorialManager.Instance.IsDone,
        1 => RaceManager.Instance.GetBossGroup(tierIndex: 0).CurrentTotalStep > 1,
        2 => RaceManager.Instance.UnlockedTier > 1,
        _ => true,
    };

    /// <summary>The one event that counts perfect shifts, if the player has it.</summary>
    private ActiveGameEvent? CountingEvent => activeEvents.Find(held => held.Goal != null);

    private bool HasBegunEvent => activeEvents.Exists(held => HasBegun(held) && !held.IsScheduled);

    /// <summary>The events that the player has, in the order in which they came.</summary>
    public IReadOnlyList<ActiveGameEvent> GetActiveEvents() => [.. activeEvents];

    public ActiveGameEvent? GetActiveEvent(string eventId, string subId) =>
        activeEvents.Find(held => held.eventId == eventId && held.subId == subId);

    public ActiveGameEvent? GetNextScheduledEvent() =>
        activeEvents.Where(held => held.IsScheduled).MinBy(held => held.startDate);

    /// <summary>Whether a win would count: the event runs, or it ended under this race, which may be started over.</summary>
    public bool IsRaceOpen(EventRaceData race) =>
        activeEvents.Exists(held => held.eventId == race.parent?.id && (held.IsOngoing || IsBeingRaced(held)));

    /// <summary>Lets go of events that are over, and comes back when the next one begins, ends or goes.</summary>
    public void Refresh()
    {
        ClearOutdatedEvents();
        TakeUpUnfinished();
        CancelInvoke(Refresh);
        if (activeEvents.Count > 0)
        {
            var seconds = DateTimeUtils.GetSecondsBetweenDates(Now, activeEvents.Min(held => held.NextChange), minValue: 1);
            Invoke(Refresh, seconds + 1f);
            Log.Info($"Refreshed, next refresh in : {seconds}");
        }
        StatusChangedEvent.Fire();
    }

    /// <summary>Takes the calendar that was fetched last.</summary>
    public void RefreshConfig()
    {
        config = GameEventConfig.Read(RemoteConfig.Instance.GameEventsMainConfig);
        mainUrl = RemoteConfig.Instance.GameEventsMainUrl.TrimEnd('/') + "/";
    }

    /// <summary>Reads the calendar anew and downloads the races of all events that it or the player has.</summary>
    public void RefreshData()
    {
        if (!IsRefreshingData)
        {
            IsRefreshingData = true;
            StartCoroutine(RefreshHolders());
        }
    }

    /// <summary>Gives the player the events of the calendar, as far as there is room.</summary>
    public void StartAllCurrentEvents()
    {
        foreach (var (eventId, run) in config?.currentEvents ?? [])
        {
            if (!run.IsDurationAllowed || Now > run.End)
            {
                Log.Info($"Ignoring event: {eventId}|{run.subId}, from {run.Start} for {run.durationDays} days");
            }
            else if (GetActiveEvent(eventId, run.subId) is { } held)
            {
                (held.Saved.startDate, held.Saved.endDate) = (run.Start, run.End);
            }
            else if (!IsModeAvailable)
            {
                Log.Info($"Not for this player: {eventId}|{run.subId}");
            }
            else if (FindHolder(eventId) is not { } holder)
            {
                Log.Warning($"No event definition by id: {eventId}");
            }
            else if (TryEndOtherRun(eventId, run) && TryMakeRoom())
            {
                StartEvent(holder, run);
            }
            else
            {
                Log.Info($"No room for event: {eventId}|{run.subId}");
            }
        }
        foreach (var held in activeEvents.Where(held => !held.IsScheduled && IsModeAvailable))
        {
            held.Saved.hasBegun = true;
        }
        Save();
        Refresh();
    }

    /// <summary>Counts a race that was won; a lost one can be tried again.</summary>
    public void RaceFinished(EventRaceData raceData, bool hasWon, int perfectShifts)
    {
        if (!hasWon
            || raceData.parent is not { } raced
            || activeEvents.Find(held => held.eventId == raced.id) is not { } held
            || held.GetRaceGroup(raced.raceSetId) is not { } group
            || held.GetScore(raced.raceSetId) is not { } score
            || !held.Kind.Counts(raceData, score.main))
        {
            return;
        }
        held.Saved.lastWinDate = Now;
        if (held.Goal != null)
        {
            score.shifts = perfectShifts;
            held.Goal.SetShiftsInStep(raceData.step, perfectShifts);
        }
        if (raceData.HasClaimableReward && !held.WasClaimed(raceData.step) && !score.additionalData.Contains(raceData.step))
        {
            score.additionalData.Add(raceData.step);
            score.rewards.Add(new() { step = raceData.step, reward = raceData.eventReward });
        }
        if (raceData.step == score.main && group.Advance())
        {
            score.main = group.CurrentStep;
            held.CheckCompletion();
        }
        Save();
    }

    /// <summary>Pays the reward of a race that was won.</summary>
    public void ClaimRaceReward(string eventId, string subId, int raceSetId, int raceStep)
    {
        if (GetActiveEvent(eventId, subId) is not { } held
            || held.GetScore(raceSetId) is not { } score
            || Array.Find(held.GetRewardedRaces(raceSetId), race => race.step == raceStep) is not { } race
            || !score.additionalData.Contains(raceStep))
        {
            return;
        }
        var prize = race.eventReward.ToPrize();
        if (!Prize.Exists(prize, $"{eventId}, race {raceStep}"))
        {
            return;
        }
        score.additionalData.Remove(raceStep);
        score.rewards.RemoveAll(kept => kept.step == raceStep);
        held.Goal?.AddAlreadyRewardClaimedStep(raceStep);
        prize.Give();
        Save();
    }

    /// <summary>Pays the reward for winning all races: a car, or premium currency where there is none or the player has it.</summary>
    public void ClaimCompletionReward(string eventId, string subId)
    {
        if (GetActiveEvent(eventId, subId) is not { CanClaimCompletionReward: true } held)
        {
            return;
        }
        var (carId, gold) = held.CompletionReward;
        var car = carId.Length == 0 || CarManager.Instance.IsCarOwned(carId) ? null : CarPrize.Of(carId, isPutIntoUse: true);
        held.Saved.rewardClaimed = true;
        held.Saved.rewardRecompenseClaimed = car == null;
        Prize prize = car ?? (Prize)new MoneyPrize(CurrencyType.Premium, gold);
        prize.Give();
        Save();
    }

    public void Save()
    {
        var saves = new SaveContainer { events = activeEvents.ConvertAll(held => held.GetSave()), pastEvents = pastEvents };
        var counting = CountingEvent?.Saved;
        if (counting != null)
        {
            // Earlier programs look for the goal of perfect shifts in whichever event is last.
            var last = saves.events[^1];
            last.alreadyClaimedRewardSteps = counting.alreadyClaimedRewardSteps;
            last.perfectShiftsLeftToWin = counting.perfectShiftsLeftToWin;
            last.perfectShiftsRewardsClaimed = counting.perfectShiftsRewardsClaimed;
        }
        SaveManager.Instance.SetString(PrefsKey, activeEvents.Count + pastEvents.Count == 0 ? "" : JsonMapper.ToJson(saves));
        SaveManager.Instance.SetString(PerfectShiftsGoal.TotalPerfectShiftRacesPrefsKey, counting?.perfectShiftsInRaces ?? "");
    }

    /// <summary>Reads the saved game, at the start and after it was replaced.</summary>
    public void Load()
    {
        activeEvents.Clear();
        pastEvents.Clear();
        SaveManager.Instance.TryLoadBlock(PrefsKey, Read);
        Refresh();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        // The start itself reads the calendar.
        lastReading = Now;
        Load();
        AppStateEventDispatcher.WillResume.Add(Refresh);
        AppStateEventDispatcher.WillRegainFocus.Add(Refresh);
        AppStateEventDispatcher.WillPause.Add(SetNotifications);
        AppStateEventDispatcher.WillQuit.Add(SetNotifications);
        Connectivity.WillAskAgain.Add(RefreshOldData);
    }

    /// <summary>A game that is never quit tells of new events, too, before the player looks for them.</summary>
    private void RefreshOldData()
    {
        if (IsDataOld)
        {
            RefreshData();
        }
    }

    /// <summary>No notice outlives a start or a return, so they are planned each time that the player goes.</summary>
    private void SetNotifications()
    {
        if (RemoteConfig.Instance.LiveopsNotification)
        {
            GameEventsNotificationManager.CreateNotifications(activeEvents);
        }
    }

    /// <summary>Whether the event is over, or was to come when the operators closed live events to the player.</summary>
    private bool IsEventOutdated(ActiveGameEvent held) =>
        (Now > held.clearDate && !held.HasUnclaimedReward) || (Now > held.endDate && held.IsFullyCompleted) || (!IsModeAvailable && !HasBegun(held));

    /// <summary>An event stays as long as one of its races is under way or can be started over: the win counts, however late.</summary>
    private static bool IsBeingRaced(ActiveGameEvent held) =>
        (Race.current?.raceData as EventRaceData)?.parent?.id == held.eventId;

    private void ClearOutdatedEvents()
    {
        foreach (var held in activeEvents.FindAll(held => IsEventOutdated(held) && !IsBeingRaced(held)))
        {
            Log.Info($"Clearing outdated event: {held.eventId}");
            ClearEvent(held);
        }
    }

    private void ClearEvent(ActiveGameEvent held)
    {
        activeEvents.Remove(held);
        if (HasWin(held))
        {
            pastEvents.Add(held.GetSave());
            pastEvents.RemoveRange(0, Math.Max(pastEvents.Count - maxPastEvents, 0));
        }
        Save();
    }

    /// <summary>Of two runs of an event the player keeps the one in hand, unless it is over, won, or starts later. Its prizes are taken first.</summary>
    private bool TryEndOtherRun(string eventId, GameEventConfig.EventDefinition run)
    {
        var other = activeEvents.Find(held => held.eventId == eventId);
        if (other == null)
        {
            return true;
        }
        var isLeft = other.IsFullyCompleted || (other.startDate > run.Start && !other.HasAnyRewardsToClaim);
        if (IsBeingRaced(other) || (!IsEventOutdated(other) && !isLeft))
        {
            return false;
        }
        Log.Info($"Clearing duplicate event: {eventId}|{other.subId}");
        ClearEvent(other);
        return true;
    }

    /// <summary>
    /// Lets the event go that ended first, or that a wrong clock has brought, if there are too many. One with prizes stays until
    /// they are taken.
    /// </summary>
    private bool TryMakeRoom()
    {
        ClearOutdatedEvents();
        if (activeEvents.Count < maxEvents)
        {
            return true;
        }
        var finished = activeEvents.Where(held => !IsBeingRaced(held))
            .Where(held => (held.IsFinished && !held.HasAnyRewardsToClaim) || (held.IsScheduled && !IsInCalendar(held)))
            .OrderByDescending(held => held.IsFullyCompleted).ThenBy(held => held.endDate);
        if (finished.FirstOrDefault() is not { } oldest)
        {
            return false;
        }
        Log.Info($"Clearing finished event: {oldest.eventId}");
        ClearEvent(oldest);
        return true;
    }

    private bool IsInCalendar(ActiveGameEvent held) =>
        config?.currentEvents.GetValueOrDefault(held.eventId) is { } run && run.subId == held.subId;

    private void StartEvent(GameEventHolder holder, GameEventConfig.EventDefinition run)
    {
        if (pastEvents.Find(past => past.eventId == holder.eventId && past.subId == run.subId) is { } known)
        {
            (known.startDate, known.endDate) = (run.Start, run.End);
            TakeUp(known);
            return;
        }
        Log.Info($"StartEvent! {holder.eventId}, subId: {run.subId}, start: {run.Start}, end: {run.End}");
        activeEvents.Add(Create(new GameEventSave
        {
            eventId = holder.eventId,
            subId = run.subId,
            startDate = run.Start,
            endDate = run.End,
            perfectShiftsLeftToWin = holder.perfectShiftsNeeded,
        }));
    }

    /// <summary>Goes on with an event where the player has left it.</summary>
    private void TakeUp(GameEventSave past)
    {
        Log.Info($"Taking up event: {past.eventId}, subId: {past.subId}");
        pastEvents.Remove(past);
        activeEvents.Add(Create(past));
        Save();
    }

    /// <summary>Brings back what still runs or can be claimed, once the date is right again.</summary>
    private void TakeUpUnfinished()
    {
        foreach (var past in pastEvents.FindAll(past => !past.isFullyCompleted && Now >= past.startDate && Now < GetEnd(past)))
        {
            if (TryMakeRoomFor(past))
            {
                TakeUp(past);
            }
        }

        static DateTime GetEnd(GameEventSave past) =>
            past.IsRewardWaiting ? past.endDate + ActiveGameEvent.eventClearDelay : past.endDate;
    }

    /// <summary>
    /// An event that has not begun stands back, and for one that still runs also another without a win: the calendar brings both
    /// again. Another run of the same event has taken its place for good.
    /// </summary>
    private bool TryMakeRoomFor(GameEventSave past)
    {
        var otherRun = activeEvents.Find(held => held.eventId == past.eventId);
        if (otherRun == null && activeEvents.Count < maxEvents)
        {
            return true;
        }
        var yielding = activeEvents
            .Where(held => !IsBeingRaced(held) && (otherRun == null || held == otherRun))
            .Where(held => held.IsScheduled || (otherRun == null && Now < past.endDate && !HasWin(held)))
            .MaxBy(held => held.startDate);
        if (yielding == null)
        {
            return false;
        }
        ClearEvent(yielding);
        return true;
    }

    /// <summary>Older saved games don't tell, except by what was won.</summary>
    private static bool HasBegun(ActiveGameEvent held) => held.Saved.hasBegun || HasWin(held);

    private static bool HasWin(ActiveGameEvent held) => held.scores.Exists(score => score.main > 0);

    private IEnumerator RefreshHolders()
    {
        var fetch = Hosted.RemoteConfiguration.FetchAndActivate();
        yield return LimitedWait.Until(() => fetch.IsDone);
        RefreshConfig();
        if (config == null)
        {
            Log.Error("Cant refresh holders without a valid config");
        }
        else
        {
            string[] events = [.. config.currentEvents.Keys.Union(activeEvents.Select(held => held.eventId))];
            yield return bundleFetcher.Fetch(mainUrl, events);
            if (!bundleFetcher.HasError)
            {
                SetData(bundleFetcher.eventHolders);
                IsDataValid = true;
                lastReading = Now;
            }
        }
        IsRefreshingData = false;
        StatusChangedEvent.Fire();
    }

    private void SetData(List<GameEventHolder> holders)
    {
        Log.Info($"Setting holders: {holders.Select(holder => holder.eventId).ToPrintableString()}");
        eventRaceHolders = holders.FindAll(CanBeRun);
        eventRaceHolders.ForEach(holder => holder.InitRaceGroup());
        foreach (var held in activeEvents)
        {
            if (FindHolder(held.eventId) is { } holder)
            {
                held.SetData(holder);
            }
            else if (held.IsFinished && !holders.Exists(fetched => fetched.eventId == held.eventId))
            {
                // Operators have deleted the event. What was won in it is known without them, but for prizes in older saved games.
                held.scores.ForEach(score => score.additionalData.RemoveAll(step => !score.rewards.Exists(kept => kept.step == step)));
                held.SetData(new GameEventHolder { eventId = held.eventId });
            }
        }
    }

    /// <summary>Events are fetched at any time, cars only at the start: one whose cars are newer waits for the next start.</summary>
    private static bool CanBeRun(GameEventHolder holder)
    {
        var missing = holder.GetCarIds().Where(id => CarCatalogue.GetCar(id) == null).Distinct().ToArray();
        if (missing.Length > 0)
        {
            Log.Warning($"The event {holder.eventId} waits for the next start: the content has no car {string.Join(", ", missing)}");
        }
        return missing.Length == 0;
    }

    private GameEventHolder? FindHolder(string eventId) => eventRaceHolders.Find(holder => holder.eventId == eventId);

    private void Read(string saved)
    {
        if (saved == "")
        {
            return;
        }
        var container = JsonMapper.ToObject<SaveContainer>(saved);
        var saves = container?.events?.FindAll(save => save is { IsSound: true }) ?? [];
        pastEvents.AddRange(container?.pastEvents?.FindAll(save => save is { IsSound: true }) ?? []);
        if (saves.Count + pastEvents.Count == 0)
        {
            throw new FormatException("No such events");
        }
        activeEvents.AddRange(saves.Select(Create));
        if (CountingEvent is { } counting)
        {
            counting.Saved.perfectShiftsInRaces = SaveManager.Instance.GetString(PerfectShiftsGoal.TotalPerfectShiftRacesPrefsKey) ?? "";
        }
        // Older saved games list the rewards of repeated races anew.
        activeEvents.ForEach(held => held.scores.ForEach(score => score.additionalData.RemoveAll(held.WasClaimed)));
    }

    private ActiveGameEvent Create(GameEventSave save)
    {
        var held = new ActiveGameEvent(save);
        if (FindHolder(save.eventId) is { } holder)
        {
            held.SetData(holder);
        }
        return held;
    }

    private sealed class SaveContainer
    {
        public List<GameEventSave>? events;
        public List<GameEventSave>? pastEvents;
    }
}
