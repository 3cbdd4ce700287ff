/*
 * Reads a car's state straight from its engine, input and driver, with nothing cached, so values
 * change with each step. The shift counts come from gearShifts, which is filled as gears are left.
 * The Enlarge and Force methods write to the engine instead. CarAI calls two of the latter at
 * launch and takes GetPerfectShiftRPMs once, when it is created, so perfect zones must be enlarged
 * before that for the driver to follow them.
 */
namespace VortaRun.Simulation;

// What the screens, the drivers and the statistics read of a car, and how they prepare its launch.
public sealed partial class Car
{
    /// <summary>Speed in miles per hour.</summary>
    public FInt Speed => engine.curr.speed;

    public int DisplaySpeed => Speed.IntValue;
    public int RPM => engine.curr.rpm.ToInt();
    public int MaxRPM => CurrentGear.maxRPM.ToInt();
    public CarGear CurrentGear => engine.CurrentGear;

    /// <summary>0 before the launch.</summary>
    public int GearNum => engine.curr.gearIndex;

    /// <summary>
    /// The launch gear takes index 0, so seven entries mean a highest gear of 6.
    /// </summary>
    public int MaxGear => engine.gears.Length - 1;

    /// <summary>The grade that a shift would get now.</summary>
    public ShiftType CurrentPotentialShiftType => engine.curr.shiftType;

    public bool HasWheelspin => engine.curr.wheelspinTime > 0;
    public bool HasNitroInstalled => engine.BaseNitroTime > 0;
    public float NitroMaxTime => engine.BaseNitroTime.ToFloat();
    public bool HasNitroRemaining => engine.curr.nitroRemainingTime > 0;
    public bool NitroOn => engine.curr.nitroOn;
    public float NitroCurrentTime => engine.curr.nitroRemainingTime.ToFloat();
    public bool IsShifting => engine.curr.shiftTime > 0;
    public bool IsRaceStarted => state == State.Started;
    public bool IsRevvingUp => input.throttle;
    public bool IsReplaying => ai is { IsReplaying: true };

    /// <summary>
    /// Entry 0 is the grade of the launch; it is null until the car has left gear 0, which gives
    /// false.
    /// </summary>
    public bool HadPerfectStart() => gearShifts[0] == ShiftType.Perfect;

    /// <summary>
    /// Skips the launch and counts each grade other than Perfect and Late, so Good and Bad are
    /// included. Null marks a gear not yet left.
    /// </summary>
    public int GetEarlyShiftCount() =>
        gearShifts.Skip(1).Count(shift => shift is not (null or ShiftType.Perfect or ShiftType.Late));

    public int GetPerfectShiftCount() => gearShifts.Skip(1).Count(shift => shift == ShiftType.Perfect);

    public int GetLateShiftCount() => gearShifts.Skip(1).Count(shift => shift == ShiftType.Late);

    /// <summary>
    /// Includes the launch, and gears not yet left do not spoil the run: Perfect, Perfect, null
    /// passes, and so does a car that has not launched.
    /// </summary>
    public bool HadPerfectRun() => gearShifts.All(shift => shift is null or ShiftType.Perfect);

    /// <summary>For each gear an rpm late in its perfect window, where a good driver shifts.</summary>
    public int[] GetPerfectShiftRPMs() =>
        Array.ConvertAll(engine.gears, gear => MathFInt.Lerp(gear.perfectRPM, gear.perfectMaxRPM, (FInt)9 / 10).ToInt());

    public void EnlargePerfectShiftZone(float multiplier)
    {
        for (var gear = 0; gear < engine.gears.Length; gear++)
        {
            EnlargePerfectShiftZone(gear, multiplier);
        }
    }

    public void EnlargePerfectShiftZone(int gear, float multiplier)
    {
        // A gear out of range is logged and ignored, so a wrong number changes nothing and does
        // not stop the race.
        if (gear < 0 || gear >= engine.gears.Length)
        {
            log?.Error($"{GetTag()}No gear: {gear}");
            return;
        }

        engine.gears[gear].EnlargePerfectArea(FInt.Create(multiplier));
    }

    public void ForceStartRPM(int rpm)
    {
        log?.Info($"{GetTag()}Forcing start rpm: {rpm}");
        engine.ForceRPM(rpm);
    }

    /// <summary>
    /// Takes the launch gear's value, nine tenths of the way through its perfect window: a window
    /// from 4000 to 5000 gives 4900.
    /// </summary>
    public void ForcePerfectStartRPM() => ForceStartRPM(GetPerfectShiftRPMs()[0]);

    public void ForceMaxStartRPM() => ForceStartRPM(engine.gears[0].maxRPM.IntValue);

    /// <summary>
    /// Sets the speed alone; rpm and gear are not adjusted here.
    /// </summary>
    public void ForceSpeed(float speed) => engine.curr.speed = FInt.Create(speed);

    public void DebugSetGearToMax() => engine.ForceMaxGear();
}
