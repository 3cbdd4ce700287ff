/*
 * Steps one car through a race in fixed-point numbers, from its stats, its gears and the driver's
 * input. Until the launch, Tick moves the revs with the throttle. RaceStarted must come before the
 * first Tick that has isRaceStarted set, since it gives the car its first speed, its wheelspin and
 * the request that takes it out of the launch gear. From then on speed yields rpm, rpm yields
 * acceleration, and acceleration changes the speed. Each Tick ends by grading the rpm, and a shift
 * in the next Tick is judged by that grade, read through prev.
 */
namespace VortaRun.Simulation;

/// <summary>Turns a car's stats, gears and input into revs, speed and shifts, one step at a time.</summary>
public sealed class CarEngine
{
    private static readonly FInt BaseRPM = 1000;
    private static readonly FInt MaxRPM = 8000;
    private static readonly FInt initialSpeed = 2;
    /// <summary>
    /// Multiplies dt in RevUp and RevDown, so their rates count rpm per sixtieth of a second.
    /// </summary>
    private static readonly FInt secondsInMinute = 60;
    private static readonly FInt accelerationMagicFactor = 130;
    private static readonly FInt revMagicFactor = (FInt)13 / 10;
    private static readonly FInt wheelspinBaseFactor = (FInt)8 / 10;
    private static readonly FInt perfectWheelspinMult = (FInt)5 / 10;
    private static readonly FInt accFactorBelowMinSpeed = (FInt)5 / 10;
    private static readonly FInt minEarlyAccFactor = (FInt)7 / 10;
    private static readonly FInt minOverAccFactor = (FInt)1 / 10;
    private static readonly FInt maxOverAccFactor = (FInt)61 / 100;

    /// <summary>
    /// Indexed by gearIndex, launch gear first. A larger factor means more pull in GetAcceleration
    /// but slower revving in RevUp, which divides by it.
    /// </summary>
    private static readonly FInt[] gearFactors =
    [
        (FInt)13 / 10, (FInt)13 / 10, (FInt)11 / 10, 1, (FInt)7 / 10, (FInt)5 / 10, (FInt)3 / 10,
    ];

    /// <summary>The state before the latest step.</summary>
    public CarEngineFrame prev;

    /// <summary>The state after the latest step.</summary>
    public CarEngineFrame curr;

    public readonly CarGear[] gears;

    private readonly ShiftRule shiftRule;
    private readonly FInt power;
    private readonly FInt weight;
    private readonly FInt grip;
    private readonly FInt nitroPower;
    private readonly FInt baseShiftTime;
    private readonly FInt powerMultiplier;
    private readonly int revPower;

    private CarInputFrame input;
    private FInt startTime;

    /// <summary>The engine reads the car's own input object and clears its shift request.</summary>
    public CarEngine(CarEngineParams engineParams, ShiftRule shiftRule, CarInputFrame input)
    {
        this.shiftRule = shiftRule;
        this.input = input;
        power = engineParams.stats.power;
        weight = engineParams.stats.weight;
        grip = engineParams.stats.grip;
        nitroPower = engineParams.stats.nitroPower;
        // The stat counts thousandths of a second. The cast comes before the division to keep the
        // fraction: 250 gives 0.25, where whole numbers would give 0.
        baseShiftTime = (FInt)engineParams.stats.gearbox / 1000;
        BaseNitroTime = engineParams.stats.nitroTime;
        powerMultiplier = engineParams.powerMultiplier;
        revPower = engineParams.revPower;
        gears = Array.ConvertAll(engineParams.engineProfile.gearData, data => new CarGear(data));
        // Must follow BaseNitroTime, from which it fills the nitro.
        Reset();
    }

    public FInt BaseNitroTime { get; }

    public CarGear CurrentGear => gears[curr.gearIndex];

    public bool CanShiftUp => curr.gearIndex < gears.Length - 1;

    public void Reset()
    {
        // Fields not named here become 0, wheelspinFactor too; SpinWheels sets that one before
        // GetAcceleration multiplies by it.
        curr = new CarEngineFrame
        {
            rpm = BaseRPM,
            nitroRemainingTime = BaseNitroTime,
            shiftFactor = FInt.OneF,
        };
        prev = curr;
    }

    /// <summary>Leaves the line: the launch is a shift, and its rpm decides how long the wheels spin.</summary>
    public void RaceStarted(FInt time)
    {
        // The rpm still comes from the driver's revving and the gear is still the launch gear; the
        // first Drive replaces both, so the launch has to be judged here.
        var spin = power * 1000 / (grip / 100) / weight;
        curr.wheelspinTime = spin * GetInitialWheelspinTimeMultiplier();
        curr.speed = initialSpeed;
        input.shift = true;
        startTime = time;
    }

    public void Tick(FInt dt, FInt time, bool isRaceStarted)
    {
        // The frame is a struct, so this keeps a full copy of the old state while the step changes
        // curr.
        prev = curr;
        if (isRaceStarted)
        {
            Drive(dt, time);
        }
        else if (input.throttle)
        {
            RevUp(dt);
        }
        else
        {
            RevDown(dt);
        }

        RateShift();
        curr.totalTime = time;
    }

    /// <summary>The rpm that the driver sees: while the wheels spin the needle swings around the true value.</summary>
    public FInt GetCurrentRPM(FInt time, bool forceNoWheelspin = false)
    {
        // The swing runs at 20 radians a second, about three times a second, and starts from 0 at
        // startTime. Drive stores the swinging value in curr.rpm, so it also reaches the
        // acceleration and the shift grade.
        var rpm = GetRPMFromSpeed();
        return forceNoWheelspin || curr.wheelspinTime <= 0
            ? rpm
            : rpm + MathFInt.Sin((time - startTime) * 20 * MathFInt.Rad2Deg) * 300;
    }

    /// <summary>
    /// Compares before SpinWheels subtracts dt, so it has to be asked ahead of the Tick; it also
    /// holds when no wheelspin is left.
    /// </summary>
    public bool WillWheelspinEndThisTick(FInt dt) => curr.wheelspinTime <= dt;

    public void ForceRPM(int rpm)
    {
        curr.rpm = rpm;
        RateShift();
    }

    public void ForceMaxGear() => curr.gearIndex = gears.Length - 1;

    /// <summary>A copy that reads another car's input; the gears stay shared, since driving never changes them.</summary>
    public CarEngine Clone(CarInputFrame otherInput)
    {
        // The frames are copied by value, so the two engines then run on separately from the same
        // state.
        var copy = (CarEngine)MemberwiseClone();
        copy.input = otherInput;
        return copy;
    }

    private void Drive(FInt dt, FInt time)
    {
        BurnNitro(dt);
        SpinWheels(dt);
        // During the dead time rpm, acceleration and the shift fade stand still, and a new shift
        // request waits in the input until it is over.
        if (curr.shiftTime > 0)
        {
            curr.shiftTime -= dt;
        }
        else
        {
            if (input.shift)
            {
                input.shift = false;
                // The grade comes from the rpm at the end of the step before, the last one that
                // the driver could react to. The new gear already drives the rest of this step;
                // its dead time begins with the next.
                ShiftUp(prev.shiftType);
            }

            FadeShiftFactor(dt);
            curr.rpm = GetCurrentRPM(time);
            curr.acceleration = GetAcceleration();
            curr.speed += curr.acceleration * dt;
        }

        var maxSpeed = CurrentGear.maxSpeed;
        if (curr.speed > maxSpeed)
        {
            // Speed above the gear's limit is eased off rather than cut: with a dt of 0.1 about
            // half of the excess goes in one step. This also runs during the dead time.
            curr.speed = MathFInt.Lerp(curr.speed, maxSpeed, dt * 5);
        }
    }

    private void BurnNitro(FInt dt)
    {
        // Once lit, nitro burns until it is empty, whatever the input says. The step that lights
        // it costs no nitro time.
        if (curr.nitroOn)
        {
            curr.nitroRemainingTime -= dt;
            curr.nitroOn = curr.nitroRemainingTime > 0;
        }
        else
        {
            curr.nitroOn = input.nitro && curr.nitroRemainingTime > 0;
        }
    }

    private void SpinWheels(FInt dt)
    {
        if (curr.wheelspinTime > 0)
        {
            // The factor is set before the time runs down, so the step that uses up the wheelspin
            // still has the reduced pull.
            curr.wheelspinFactor = wheelspinBaseFactor;
            curr.wheelspinTime -= dt;
        }
        else
        {
            curr.wheelspinFactor = FInt.OneF;
        }
    }

    private void ShiftUp(Car.ShiftType type)
    {
        // In the top gear the request is already cleared and costs no dead time.
        if (!CanShiftUp)
        {
            return;
        }

        // Read before the index rises: leaving the launch gear gets no grade, as the launch is
        // judged through the wheelspin.
        var isLaunch = curr.gearIndex == 0;
        if (!isLaunch)
        {
            SetShiftFactor(type);
        }

        curr.gearIndex++;
        curr.shiftTime = baseShiftTime;
    }

    private void SetShiftFactor(Car.ShiftType type)
    {
        if (ShiftFactor.Of(type) is { } factor)
        {
            curr.shiftFactor = curr.shiftFactorBase = factor.Value;
            curr.shiftFactorCurrentTime = curr.shiftFactorTime = factor.Duration;
        }
    }

    private void FadeShiftFactor(FInt dt)
    {
        if (curr.shiftFactorCurrentTime > 0)
        {
            // Value and time are set together, so the divisor is above 0 here. A perfect shift
            // starts at 1.2 for 2 seconds; with 1 second left the factor is 1.1.
            var left = curr.shiftFactorCurrentTime / curr.shiftFactorTime;
            curr.shiftFactor = MathFInt.Lerp(FInt.OneF, curr.shiftFactorBase, left);
            curr.shiftFactorCurrentTime -= dt;
        }
        else
        {
            curr.shiftFactor = FInt.OneF;
        }
    }

    private FInt GetRPMFromSpeed()
    {
        // For a gear of 0 to 60 mph and 1000 to 8000 rpm, 30 mph gives 4500. Speeds outside the
        // gear give the rpm of its nearer end.
        var gear = CurrentGear;
        return MathFInt.ClampedILerp(curr.speed, gear.minSpeed, gear.maxSpeed) * (gear.maxRPM - gear.minRPM) + gear.minRPM;
    }

    // Every product truncates, so the order of the factors is part of the result.
    private FInt GetAcceleration()
    {
        var drive = curr.nitroOn ? power + nitroPower : power;
        var force = drive * GetAccelerationFactor() * curr.shiftFactor * curr.wheelspinFactor
            * GetGearFactor() * powerMultiplier * accelerationMagicFactor;
        return force / weight;
    }

    /// <summary>
    /// Gears beyond the table take its last factor.
    /// </summary>
    private FInt GetGearFactor() => gearFactors[Math.Min(curr.gearIndex, gearFactors.Length - 1)];

    private FInt GetAccelerationFactor()
    {
        var gear = CurrentGear;
        if (curr.rpm < gear.goodRPM)
        {
            // The pull climbs from this value at minRPM to 1 at goodRPM; a car too slow for its
            // gear starts from 0.5 instead of 0.7.
            var lowest = curr.speed < gear.minSpeed ? accFactorBelowMinSpeed : minEarlyAccFactor;
            return MathFInt.ClampedILerp(curr.rpm, gear.minRPM, gear.goodRPM) * (1 - lowest) + lowest;
        }

        if (curr.rpm < gear.perfectMaxRPM)
        {
            return FInt.OneF;
        }

        // Past the perfect window the pull falls to 0.1 at maxRPM. In the top gear it drops to
        // 0.61 at once, so halfway it is 0.355 there and 0.55 in other gears.
        var highest = CanShiftUp ? FInt.OneF : maxOverAccFactor;
        var over = MathFInt.ClampedILerp(curr.rpm, gear.perfectMaxRPM, gear.maxRPM);
        return (1 - over) * (highest - minOverAccFactor) + minOverAccFactor;
    }

    // 1 for a launch in the perfect window, up to 2 for the worst.
    private FInt GetInitialWheelspinTimeMultiplier()
    {
        var gear = CurrentGear;
        var rpm = curr.rpm;
        var multiplier = perfectWheelspinMult;
        if (rpm < gear.perfectRPM)
        {
            // Halfway between minRPM and perfectRPM this is 1 - 0.5 * 0.5 = 0.75, which the
            // doubling below makes 1.5.
            multiplier = 1 - MathFInt.ClampedILerp(rpm, gear.minRPM, gear.perfectRPM) * (1 - perfectWheelspinMult);
        }
        else if (rpm >= gear.perfectMaxRPM)
        {
            multiplier += MathFInt.ClampedILerp(rpm, gear.perfectMaxRPM, gear.maxRPM) * (1 - perfectWheelspinMult);
        }

        return multiplier * 2;
    }

    private void RevUp(FInt dt)
    {
        // Revs climb more slowly the nearer they are to 8000. With revPower 100 in the launch
        // gear, 4000 rpm gains about 50 per sixtieth of a second.
        var rate = revPower / GetGearFactor() * ((MaxRPM - curr.rpm) / MaxRPM) * revMagicFactor;
        curr.rpm = MathFInt.Clamp(curr.rpm + rate * (dt * secondsInMinute), 0, CurrentGear.maxRPM);
    }

    private void RevDown(FInt dt)
    {
        // With revPower 100 this is 70 rpm per sixtieth of a second, at any rpm.
        var rate = (FInt)revPower / 5 + 50;
        curr.rpm -= rate * (dt * secondsInMinute);
        if (curr.rpm < 0)
        {
            curr.rpm = FInt.ZeroF;
        }
    }

    /// <summary>
    /// Has to run after each change of rpm or gear, or the next shift would be judged by an
    /// outdated grade.
    /// </summary>
    private void RateShift() => curr.shiftType = shiftRule.Rate(CurrentGear, curr.rpm);
}
