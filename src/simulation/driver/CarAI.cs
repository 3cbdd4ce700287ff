/*
 * Gives a car its input at each step, before the engine runs. The car calls StartedRevving, then
 * RaceStarted, and Tick throughout; a replay takes precedence, otherwise Tick revs before the
 * start and shifts after it. The driver acts through the car's input, except at launch, where it
 * may force the rpm. Its dice are seeded from the options and the car's index, so the same set-up
 * draws the same numbers again.
 */
namespace VortaRun.Simulation;

/// <summary>Drives a car that no player drives: by rule, or by playing back a recorded race.</summary>
public sealed class CarAI
{
    /// <summary>
    /// A quarter of a second, both the shortest wait between throttle decisions and the most that
    /// chance adds to it.
    /// </summary>
    private static readonly FInt shortestRevDecision = FInt.OneF / 4;

    private readonly CarAIOptions options;
    private readonly int[] changeRPMs;

    private Car car;
    private bool revving;
    private bool started;
    private bool isThrottling;
    private FInt revRefreshTime;
    private uint dice;

    public CarAI(Car car, CarAIOptions? options = null)
    {
        this.car = car;
        this.options = options ?? new CarAIOptions();
        changeRPMs = car.GetPerfectShiftRPMs();
        // The index gives two cars with the same options different dice. The 1 added keeps a seed
        // of 0 from giving 0, a state that Roll could not leave.
        dice = (uint)(this.options.revvingSeed + car.index) * 2654435761 + 1;
    }

    public IReadOnlyList<CarInputFrame>? ReplayFrames { get; private set; }

    public bool IsReplaying => ReplayFrames != null;

    public void SetReplay(IReadOnlyList<CarInputFrame> frames) => ReplayFrames = frames;

    public void ClearReplay() => ReplayFrames = null;

    public void StartedRevving()
    {
        revving = true;
        CheckForThrottle();
    }

    /// <summary>A played-back launch keeps the rpm that its inputs gave it.</summary>
    public void RaceStarted()
    {
        revving = false;
        started = true;
        if (IsReplaying)
        {
            return;
        }

        // A perfect start wins when both options are set. With neither, the car launches at the
        // rpm its revving has reached.
        if (options.perfectStart)
        {
            car.ForcePerfectStartRPM();
        }
        else if (options.maxRPMStart)
        {
            car.ForceMaxStartRPM();
        }
    }

    public void Tick(FInt dt, FInt time)
    {
        if (ReplayFrames != null)
        {
            PlayBack(ReplayFrames);
        }
        else if (revving)
        {
            Rev(dt);
        }
        else if (started)
        {
            Race(dt, time);
        }
    }

    /// <summary>
    /// The options, shift rpms and replay list are shared with the copy. The dice are a plain
    /// value, so both go on from the same number without disturbing each other.
    /// </summary>
    public CarAI Clone(Car otherCar)
    {
        var copy = (CarAI)MemberwiseClone();
        copy.car = otherCar;
        return copy;
    }

    private void PlayBack(IReadOnlyList<CarInputFrame> frames)
    {
        // Frames are recorded only when the input changes, so a step without one keeps the input
        // as it is: with frames at 0 and 40, steps 1 to 39 set nothing.
        for (var index = 0; index < frames.Count; index++)
        {
            if (frames[index].frame == car.framesPlayed)
            {
                car.SetCurrentInput(frames[index]);
                return;
            }
        }
    }

    private void Rev(FInt dt)
    {
        // Applies the earlier decision first; one made below takes effect at the next step.
        car.SetThrottle(isThrottling);
        revRefreshTime -= dt;
        if (revRefreshTime <= 0)
        {
            CheckForThrottle();
        }
    }

    private void Race(FInt dt, FInt time)
    {
        var engine = car.engine;
        // The second test asks the engine for its rpm with regard to wheelspin ending in this
        // step, so that a jump past the perfect window also brings a shift.
        if (car.RPM >= changeRPMs[car.GearNum]
            || engine.GetCurrentRPM(time, engine.WillWheelspinEndThisTick(dt)) > car.CurrentGear.perfectMaxRPM)
        {
            car.ShiftUp();
        }

        // ShiftUp only leaves a request in the input, so GearNum is still the gear before the
        // shift. Nitro starts in the first gear after the launch.
        if (car.GearNum == 1 && !car.NitroOn && car.HasNitroRemaining)
        {
            car.StartNitro();
        }
    }

    private void CheckForThrottle()
    {
        isThrottling = car.RPM < changeRPMs[0];
        // The remainder runs from 0 up to and including the raw quarter second, so the next
        // decision comes after 0.25 to 0.5 seconds.
        revRefreshTime = shortestRevDecision + new FInt(Roll() % (shortestRevDecision.RawValue + 1));
    }

    /// <summary>
    /// A xorshift generator: each line works on the result of the one before, so changing the order
    /// or the shifts changes every driver's revving.
    /// </summary>
    private uint Roll()
    {
        dice ^= dice << 13;
        dice ^= dice >> 17;
        dice ^= dice << 5;
        return dice;
    }
}
