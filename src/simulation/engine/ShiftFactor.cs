namespace VortaRun.Simulation;

/// <summary>What a shift makes of the acceleration, and the seconds over which that fades.</summary>
internal sealed record ShiftFactor(FInt Value, FInt Duration)
{
    private static readonly ShiftFactor veryEarly = new((FInt)6 / 10, 3);
    private static readonly ShiftFactor early = new((FInt)8 / 10, 2);
    private static readonly ShiftFactor perfect = new((FInt)12 / 10, 2);
    private static readonly ShiftFactor late = new((FInt)7 / 10, (FInt)25 / 10);

    /// <summary>None for the grades that leave the multiplier of the shift before as it is.</summary>
    public static ShiftFactor? Of(Car.ShiftType type) => type switch
    {
        Car.ShiftType.VeryEarly => veryEarly,
        Car.ShiftType.Early => early,
        Car.ShiftType.Perfect => perfect,
        Car.ShiftType.Late => late,
        _ => null,
    };
}
