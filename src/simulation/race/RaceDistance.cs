namespace VortaRun.Simulation;

/// <summary>The two lengths of a drag race.</summary>
public enum RaceDistance
{
    Quarter = 0,
    Half = 1,
}
