using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

/// <summary>The live events: races and prizes that come and go by the operators' calendar. All dates are universal time.</summary>
public sealed partial class GameEventsManager : MonoSingleton<GameEventsManager>
{
    private const int MaxEvents = 3;

    /// <summary>Raised when an event may have begun, ended or gone.</summary>
    public static readonly GameEvent StatusChangedEvent = new();

    private readonly List<ActiveGameEvent> activeEvents = [];

    public bool eventsEnabled = true;

    /// <summary>What the player reads while there are no events, in the operators' own words.</summary>
    public string eventsDisabledMessage = "";

    private static DateTime Now => GameEngine.Clock.UtcNow;

    /// <summary>Whether the player can race in an event now; before the races are downloaded, only the calendar knows.</summary>
    public bool IsAnyEventOngoing =>
        eventsEnabled && (IsDataValid ? activeEvents.Exists(held => held.IsOngoing) : anyEventsSupposedToBeActive);

    /// <summary>Whether the player has come far enough for live events; the operators choose how far that is.</summary>
    public bool IsModeAvailable => RemoteConfig.Instance.GameEventAvailabilityVariant switch
    {
        0 => TutorialManager.Instance.IsDone,
        1 => RaceManager.Instance.GetBossGroup(tierIndex: 0).CurrentTotalStep > 1,
        2 => RaceManager.Instance.UnlockedTier > 1,
        _ => true,
    };

    /// <summary>The events that the player has, in the order in which they came.</summary>
    public IReadOnlyList<ActiveGameEvent> GetActiveEvents() => [.. activeEvents];

    public ActiveGameEvent? GetActiveEvent(string eventId, string subId) =>
        activeEvents.Find(held => held.eventId == eventId && held.subId == subId);

    public ActiveGameEvent? GetNextScheduledEvent() =>
        activeEvents.Where(held => held.IsScheduled).MinBy(held => held.startDate);

    /// <summary>Lets go of events that are over, and comes back when the next one begins, ends or goes.</summary>
    public void Refresh()
    {
        ClearOutdatedEvents();
        CancelInvoke(Refresh);
        if (activeEvents.Count > 0)
        {
            var seconds = DateTimeUtils.GetSecondsBetweenDates(Now, activeEvents.Min(held => held.NextChange), minValue: 1);
            Invoke(Refresh, seconds + 1f);
            Log.Info($"Refreshed, next refresh in : {seconds}");
        }
        StatusChangedEvent.Fire();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        AppStateEventDispatcher.WillResume.Add(Refresh);
        RaceManager.RaceWillStartEvent.Add(PayForRestart);
    }

    private static bool IsEventOutdated(ActiveGameEvent held) =>
        Now > held.clearDate || (Now > held.endDate && held.IsFullyCompleted);

    private void ClearOutdatedEvents()
    {
        foreach (var held in activeEvents.FindAll(IsEventOutdated))
        {
            Log.Info($"Clearing outdated event: {held.eventId}");
            ClearEvent(held);
        }
    }

    private void ClearEvent(ActiveGameEvent held)
    {
        activeEvents.Remove(held);
        if (held.eventId == GameEventIds.PerfectShifts)
        {
            ResetPerfectShifts();
        }
        Save();
    }
}
