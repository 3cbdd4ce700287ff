namespace VortaRun.Simulation;

/// <summary>The state of an engine and its gearbox after a step; times in seconds, speed in mph.</summary>
public struct CarEngineFrame
{
    /// <summary>0 until the launch.</summary>
    public int gearIndex;

    public FInt speed;
    public FInt acceleration;
    public FInt rpm;
    public FInt wheelspinFactor;
    public FInt wheelspinTime;
    public bool nitroOn;
    public FInt nitroRemainingTime;

    /// <summary>What is left of the dead time of the running shift.</summary>
    public FInt shiftTime;

    /// <summary>What the last graded shift makes of the acceleration; it fades back to 1.</summary>
    public FInt shiftFactor;

    public FInt shiftFactorBase;
    public FInt shiftFactorTime;
    public FInt shiftFactorCurrentTime;
    public FInt totalTime;

    /// <summary>The grade that a shift in the next step will get.</summary>
    public Car.ShiftType shiftType;

    internal readonly void AddTo(ref StateHash hash)
    {
        hash.Add(gearIndex);
        hash.Add(speed);
        hash.Add(acceleration);
        hash.Add(rpm);
        hash.Add(wheelspinTime);
        hash.Add(nitroOn);
        hash.Add(nitroRemainingTime);
        hash.Add(shiftTime);
        hash.Add(shiftFactor);
        hash.Add(shiftFactorBase);
        hash.Add(shiftFactorTime);
        hash.Add(shiftFactorCurrentTime);
        hash.Add((int)shiftType);
    }
}
