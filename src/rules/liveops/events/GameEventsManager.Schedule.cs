/*
 * Reads the operators' calendar and turns its runs into events in hand. RefreshConfig has to come
 * first, as StartAllCurrentEvents walks the calendar it leaves in config. For each run that is not
 * over, the loop updates the dates of the same run in hand, or starts a new one once another run
 * of that event has given way and there is room. Saving and refreshing follow once, after the
 * loop.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using ZLT.Json;

namespace VortaRun.Game.LiveOps;

// The calendar, and which of its events the player gets.
public sealed partial class GameEventsManager
{
    /// <summary>
    /// Null when the last reading gave no usable calendar, even if an earlier one did; it then
    /// counts as having no events.
    /// </summary>
    private GameEventConfig? config;
    private string mainUrl = "";

    /// <summary>Whether the calendar has an event for now; known before any race has been downloaded.</summary>
    public bool anyEventsSupposedToBeActive =>
        config?.currentEvents.Values.Any(run => run.IsDurationAllowed && run.Start <= Now && run.End >= Now) == true;

    /// <summary>Reads the calendar anew.</summary>
    public void RefreshConfig()
    {
        config = ReadConfig(RemoteConfig.Instance.GameEventsMainConfig);
        // Ends in exactly one slash, whether or not the configured address has one.
        mainUrl = RemoteConfig.Instance.GameEventsMainUrl.TrimEnd('/') + "/";
    }

    /// <summary>Gives the player the events of the calendar, as far as there is room.</summary>
    public void StartAllCurrentEvents()
    {
        // A null calendar skips the loop, but Save and Refresh still run.
        foreach (var (eventId, run) in config?.currentEvents ?? [])
        {
            if (!run.IsDurationAllowed || Now > run.End)
            {
                Log.Info($"Ignoring event: {eventId}|{run.subId}, from {run.Start} for {run.durationDays} days");
            }
            else if (GetActiveEvent(eventId, run.subId) is { } held)
            {
                (held.startDate, held.endDate) = (run.Start, run.End);
            }
            else if (FindHolder(eventId) is not { } holder)
            {
                Log.Warning($"No event definition by id: {eventId}");
            }
            else if (TryEndOtherRun(eventId, run) && TryMakeRoom())
            {
                // The other run is tested first, so no finished event is let go for a run that
                // can't start.
                StartEvent(holder, run);
            }
            else
            {
                Log.Info($"No room for event: {eventId}|{run.subId}");
            }
        }
        Save();
        Refresh();
    }

    private static GameEventConfig? ReadConfig(string json)
    {
        try
        {
            if (json.Length > 0 && JsonMapper.ToObject<GameEventConfig>(json) is { currentEvents: { } runs } read)
            {
                // Unsound entries are dropped singly, so one bad run doesn't cost the rest of the
                // calendar.
                read.currentEvents = runs.Where(run => IsSound(run.Key, run.Value)).ToDictionary();
                return read;
            }
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
        {
            Log.Warning($"Exception while setting config: {error.Message}\n{json}");
        }
        return null;
    }

    private static bool IsSound(string eventId, GameEventConfig.EventDefinition? run)
    {
        // A missing run fails the pattern as well. Year 9999 is refused because it is the last
        // that DateTime can hold.
        var isSound = GameEventIds.IsValid(eventId) && run is { subId.Length: > 0, startDate.Year: < 9999 };
        if (!isSound)
        {
            Log.Warning($"Ignoring event: {eventId}|{run?.subId}, invalid ids");
        }
        return isSound;
    }

    /// <summary>Of two runs of an event the player keeps the one in hand, unless it is over, won, or starts later.</summary>
    private bool TryEndOtherRun(string eventId, GameEventConfig.EventDefinition run)
    {
        // The caller has already handled a run with the same subId, so one found here has a
        // different one.
        var other = activeEvents.Find(held => held.eventId == eventId);
        if (other == null)
        {
            return true;
        }
        // With a run in hand from the 10th, one from the 5th replaces it, while one from the 10th
        // or 12th is turned away.
        if (!IsEventOutdated(other) && !other.IsFullyCompleted && other.startDate <= run.Start)
        {
            return false;
        }
        Log.Info($"Clearing duplicate event: {eventId}|{other.subId}");
        ClearEvent(other);
        return true;
    }

    /// <summary>Lets the event go that ended first, if there are too many.</summary>
    private bool TryMakeRoom()
    {
        // Outdated events go first, as that alone may free a place.
        ClearOutdatedEvents();
        if (activeEvents.Count < MaxEvents)
        {
            return true;
        }
        // Completed events go before others, then the earliest end decides: one completed that
        // ended on the 8th goes before one not completed that ended on the 5th.
        var finished = activeEvents.Where(held => held.IsFinished).OrderByDescending(held => held.IsFullyCompleted).ThenBy(held => held.endDate);
        if (finished.FirstOrDefault() is not { } oldest)
        {
            return false;
        }
        Log.Info($"Clearing finished event: {oldest.eventId}");
        ClearEvent(oldest);
        return true;
    }

    private void StartEvent(GameEventHolder holder, GameEventConfig.EventDefinition run)
    {
        Log.Info($"StartEvent! {holder.eventId}, subId: {run.subId}, start: {run.Start}, end: {run.End}");
        if (holder.eventId == GameEventIds.PerfectShifts)
        {
            // The manager holds a single perfect-shift count, so a new run must clear the old
            // progress before setting its own target.
            ResetPerfectShifts();
            perfectShiftsLeft = holder.perfectShiftsNeeded;
        }
        var started = new ActiveGameEvent { eventId = holder.eventId, subId = run.subId, startDate = run.Start, endDate = run.End };
        started.SetData(holder);
        activeEvents.Add(started);
        if (RemoteConfig.Instance.LiveopsNotification)
        {
            GameEventsNotificationManager.CreateNotificationsForEvent(started);
        }
    }
}
