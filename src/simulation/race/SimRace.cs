namespace VortaRun.Simulation;

/// <summary>Advances a drag race in fixed steps, from the revving phase to the finish line.</summary>
/// <remarks>
/// The outcome depends only on the cars, their inputs and the step length. Whoever has a clock calls <see cref="Tick"/>
/// once for every whole step that has passed.
/// </remarks>
public sealed class SimRace(ShiftRule shiftRule, ISimulationLog? log = null)
{
    /// <summary>What a race is doing; a car that has crossed the line keeps going.</summary>
    public enum Phase
    {
        NotStarted = 0,
        Revving = 1,
        Racing = 2,
    }

    public Car[] cars = [];
    public FInt timeStep = GameUtils.SimRaceTimestep;

    /// <summary>Seconds before the start signal, which is the zero of every race time.</summary>
    public FInt revvingTime = 3;

    public FInt totalTime;
    public Phase phase;

    /// <summary>The finish line in metres.</summary>
    public FInt targetDistance = (FInt)GameUtils.QuarterMileInCentimeters / 100;

    public bool IsTimestepValid => timeStep > 0 && timeStep < 1;

    public void SetTargetDistanceInCentimeters(int centimeters) => targetDistance = (FInt)centimeters / 100;

    public void SetupCar(int index, CarEngineParams engineParams)
    {
        if (index >= cars.Length)
        {
            Array.Resize(ref cars, index + 1);
        }

        cars[index] = new Car(index, engineParams, shiftRule, log);
    }

    public void SetupCars(CarEngineParams[] engineParams)
    {
        cars = [];
        for (var index = 0; index < engineParams.Length; index++)
        {
            SetupCar(index, engineParams[index]);
        }
    }

    /// <summary>Puts a driver with default options into every car.</summary>
    public void SetAllAI()
    {
        foreach (var car in cars)
        {
            car.SetupForAI();
        }
    }

    public void StartRace()
    {
        if (revvingTime > 0)
        {
            StartRevvingPhase();
        }
        else
        {
            StartRacePhase();
        }
    }

    public void StartRevvingPhase()
    {
        phase = Phase.Revving;
        foreach (var car in cars)
        {
            car.RevvingStarted();
        }
    }

    public void StartRacePhase()
    {
        phase = Phase.Racing;
        foreach (var car in cars)
        {
            car.RaceStarted(totalTime);
        }
    }

    /// <summary>Rewinds the time and the cars; the phase stays.</summary>
    public void ResetRace()
    {
        foreach (var car in cars)
        {
            car.Reset();
        }

        totalTime = FInt.ZeroF;
    }

    public void Tick()
    {
        if (phase == Phase.NotStarted)
        {
            return;
        }

        if (phase == Phase.Revving && totalTime >= revvingTime)
        {
            StartRacePhase();
        }

        foreach (var car in cars)
        {
            car.Tick(timeStep, totalTime);
        }

        totalTime += timeStep;
    }

    public bool IsRacerFinished(int racer) => cars[racer].position >= targetDistance;

    public bool IsRaceFinished()
    {
        for (var racer = 0; racer < cars.Length; racer++)
        {
            if (!IsRacerFinished(racer))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Milliseconds since the start signal; the additional time is what has passed since the last step.</summary>
    public int GetRaceTime(FInt additionalTime = default) => Math.Max(0, MillisSinceStart(totalTime + additionalTime));

    /// <summary>Milliseconds from the start signal to the finish line, 0 before the car is there.</summary>
    public int GetFinishTime(int racer) =>
        TryFindCrossing(racer, out var before, out var after, out var progress)
            ? MillisSinceStart(MathFInt.Lerp(before.TotalTime, after.TotalTime, progress))
            : 0;

    /// <summary>Speed in mph at the finish line, 0 before the car is there.</summary>
    public float GetFinishSpeed(int racer) =>
        TryFindCrossing(racer, out var before, out var after, out var progress)
            ? MathFInt.Lerp(before.Speed, after.Speed, progress).ToFloat()
            : 0;

    /// <summary>Milliseconds from the start signal to the first step that ended at the speed, 0 when there is none.</summary>
    public int GetTimeToSpeed(int racer, FInt speed)
    {
        var frames = cars[racer].carFrames;
        var index = frames.FindIndex(frame => frame.Speed >= speed);
        return index < 1 ? 0 : MillisSinceStart(frames[index].TotalTime);
    }

    /// <summary>Skips to a time without simulating what lies before it.</summary>
    public void ForceTimeAndFrame(FInt time, int frame)
    {
        totalTime = time;
        foreach (var car in cars)
        {
            car.framesPlayed = frame;
        }
    }

    /// <summary>A copy that goes on by itself: stepping it neither changes this race nor raises its cars' events.</summary>
    public SimRace Clone()
    {
        var copy = (SimRace)MemberwiseClone();
        copy.cars = Array.ConvertAll(cars, car => car.Clone());
        return copy;
    }

    /// <summary>A number that differs as soon as anything differs that the further race depends on.</summary>
    public ulong GetStateHash()
    {
        var hash = new StateHash();
        hash.Add(totalTime);
        hash.Add((int)phase);
        foreach (var car in cars)
        {
            car.AddTo(ref hash);
        }

        return hash.Value;
    }

    private int MillisSinceStart(FInt time) => ((time - revvingTime) * 1000).ToInt();

    private bool TryFindCrossing(int racer, out CarFrame before, out CarFrame after, out FInt progress)
    {
        var frames = cars[racer].carFrames;
        var crossing = frames.FindIndex(frame => frame.Position >= targetDistance);
        if (crossing < 1)
        {
            before = after = default;
            progress = default;
            return false;
        }

        before = frames[crossing - 1];
        after = frames[crossing];
        progress = MathFInt.ClampedILerp(targetDistance, before.Position, after.Position);
        return true;
    }
}
