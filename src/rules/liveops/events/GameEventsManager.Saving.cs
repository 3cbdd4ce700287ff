/*
 * Turns the events in hand into one JSON block of the saved game and back. Load empties the state,
 * has SaveManager pass the stored text to Read, and ends with Refresh. Save writes the whole list
 * anew each time. The perfect-shift progress belongs to the manager, not to one event, so it
 * travels as a copy inside the event saves.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using ZLT.Json;

namespace VortaRun.Game.LiveOps;

// The live events' blocks of the saved game.
public sealed partial class GameEventsManager
{
    private const string PrefsKey = "Events";

    /// <summary>Reads the saved game, at the start and after it was replaced.</summary>
    public void Load()
    {
        // Read only appends, so without this a second Load would double the events.
        activeEvents.Clear();
        ResetPerfectShifts();
        SaveManager.Instance.TryLoadBlock(PrefsKey, Read);
        Refresh();
    }

    private void Read(string saved)
    {
        if (saved == "")
        {
            return;
        }
        // One unsound save refuses the whole block; the check comes before the loop, so no event
        // is added by halves.
        if (JsonMapper.ToObject<SaveContainer>(saved) is not { events: { Count: > 0 } saves } || !saves.TrueForAll(save => save is { IsSound: true }))
        {
            throw new FormatException("No such events");
        }
        foreach (var save in saves)
        {
            var held = new ActiveGameEvent
            {
                eventId = save.eventId,
                subId = save.subId,
                startDate = save.startDate,
                endDate = save.endDate,
                scores = save.scores,
                rewardEarned = save.rewardEarned,
                rewardClaimed = save.rewardClaimed,
                rewardRecompenseClaimed = save.rewardRecompenseClaimed,
            };
            // Without a definition the event is still kept, only without its data.
            if (FindHolder(save.eventId) is { } holder)
            {
                held.SetData(holder);
            }
            activeEvents.Add(held);
        }
        // Save puts the same progress into each entry, so one is enough to read.
        LoadPerfectShifts(saves[^1]);
    }

    private void Save()
    {
        var saves = activeEvents.ConvertAll(held => new GameEventSave
        {
            eventId = held.eventId,
            subId = held.subId,
            startDate = held.startDate,
            endDate = held.endDate,
            scores = held.scores,
            rewardEarned = held.rewardEarned,
            rewardClaimed = held.rewardClaimed,
            rewardRecompenseClaimed = held.rewardRecompenseClaimed,
            alreadyClaimedRewardSteps = alreadyClaimedRewardsSteps,
            perfectShiftsLeftToWin = perfectShiftsLeft,
            perfectShiftsRewardsClaimed = isPerfectShiftsEventRewardClaimed,
        });
        // An empty list is stored as empty text, since Read refuses a container without events.
        SaveManager.Instance.SetString(PrefsKey, saves.Count == 0 ? "" : JsonMapper.ToJson(new SaveContainer { events = saves }));
        SavePerfectShifts();
    }

    private sealed class SaveContainer
    {
        public List<GameEventSave>? events;
    }
}
