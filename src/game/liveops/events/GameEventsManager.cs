using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

/// <summary>The live events: races and prizes that come and go by the calendar.</summary>
public sealed class GameEventsManager : MonoSingleton<GameEventsManager>
{
    public bool eventsEnabled = true;

    /// <summary>Whether the calendar has an event for now.</summary>
    public bool anyEventsSupposedToBeActive;

    /// <summary>What the player reads while there are no events, in the operators' own words.</summary>
    public string eventsDisabledMessage = "";

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
