namespace VortaRun.Simulation;

/// <summary>One gear as the engine works with it: speeds in mph and the rpm that part good shifts from bad ones.</summary>
public sealed class CarGear
{
    public FInt minRPM;
    public FInt earlyRPM;
    public FInt goodRPM;
    public FInt perfectRPM;
    public FInt perfectMaxRPM;
    public FInt maxRPM;
    public FInt minSpeed;
    public FInt maxSpeed;

    public CarGear(EngineProfile.GearData data)
    {
        minRPM = data.minRPM;
        earlyRPM = data.EarlyRPM;
        goodRPM = data.GoodRPM;
        perfectRPM = data.PerfectRPM;
        perfectMaxRPM = data.OverRPM;
        maxRPM = data.maxRPM;
        minSpeed = (FInt)data.minSpeed / 100;
        maxSpeed = (FInt)data.maxSpeed / 100;
    }

    /// <summary>Widens the perfect window around its middle and moves the lower thresholds down with it.</summary>
    public void EnlargePerfectArea(FInt multiplier)
    {
        var half = (perfectMaxRPM - perfectRPM) * (multiplier - 1) / 2;

        // The rising lower bounds keep the thresholds apart.
        minRPM = MathFInt.Clamp(minRPM - half, 0, maxRPM);
        earlyRPM = MathFInt.Clamp(earlyRPM - half, 1, maxRPM);
        goodRPM = MathFInt.Clamp(goodRPM - half, 2, maxRPM);
        perfectRPM = MathFInt.Clamp(perfectRPM - half, 3, maxRPM);
        perfectMaxRPM = MathFInt.Clamp(perfectMaxRPM + half, 4, maxRPM);
    }
}
