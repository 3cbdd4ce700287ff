using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

/// <summary>Drives the race in its scene.</summary>
public sealed class RaceControl : Component
{
    /// <summary>Raised for each gear change of the player's car with the gear, 0 for the launch, and its quality.</summary>
    public static readonly GameEvent<int, Car.ShiftType> PlayerGearShiftedEvent = new();
}
