using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

/// <summary>Drives the race in its scene.</summary>
public sealed class RaceControl : Component
{
    /// <summary>Raised with true when the race pauses and with false when it goes on.</summary>
    public static readonly GameEvent<bool> PausedEvent = new();

    /// <summary>Raised once, when the end camera takes over.</summary>
    public static readonly GameEvent WillEndEvent = new();

    /// <summary>Raised for each gear change of the player's car with the gear, 0 for the launch, and its quality.</summary>
    public static readonly GameEvent<int, Car.ShiftType> PlayerGearShiftedEvent = new();
}
