namespace VortaRun.Simulation;

/// <summary>Everything that the simulation knows of one car.</summary>
public sealed class CarEngineParams
{
    public StatGroup stats;
    public FInt powerMultiplier;
    public EngineProfile engineProfile = new();
    public int revPower;

    public override string ToString() =>
        $"[CarEngineParams: stats={stats}, powerMultiplier={powerMultiplier}, maxOverAccFactor=]";
}
