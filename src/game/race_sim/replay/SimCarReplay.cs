using VortaRun.Simulation;

namespace VortaRun.Game.RaceSim;

/// <summary>One car's recorded race: the car, its input changes and its finish time.</summary>
public sealed class SimCarReplay
{
    public int version;
    public CarDescriptor? carDescriptor;
    public CarInputFrame[]? inputs;

    /// <summary>Milliseconds from the start signal to the finish line.</summary>
    public int time;

    public int rating;
    public RaceDistance raceDistance;
    public string? playerName;
}
