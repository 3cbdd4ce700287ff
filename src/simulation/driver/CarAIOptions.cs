namespace VortaRun.Simulation;

/// <summary>How a driver leaves the line.</summary>
public sealed class CarAIOptions
{
    public bool perfectStart = true;

    /// <summary>Launches at the limit of the revs; only without a perfect start.</summary>
    public bool maxRPMStart;

    /// <summary>Varies the play of the throttle before the start, which a forced launch does not depend on.</summary>
    public int revvingSeed;
}
