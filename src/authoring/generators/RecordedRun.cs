using VortaRun.Authoring.Checks;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Generators;

/// <summary>One quarter mile driven by keys alone, by a driver with small habits of his own.</summary>
internal sealed class RecordedRun
{
    /// <summary>Several minutes.</summary>
    private const int MostSteps = 20_000;

    private readonly int driver;
    private readonly SimRace race = new(ShiftRule.Race);

    public RecordedRun(CarParams car, int driver)
    {
        this.driver = driver;
        race.SetupCar(0, car.GetEngineParams());
        var throttleStep = FindThrottleStep(car);
        race.StartRace();
        for (var step = 0; !race.IsRacerFinished(0); step++)
        {
            if (step == MostSteps)
            {
                throw new ContentException(new ContentProblem("inputs/cars", 0, "gear_speeds", $"car {car.id} never gets to the end of a quarter mile"));
            }
            Drive(throttleStep);
            race.Tick();
        }
    }

    public IReadOnlyList<CarInputFrame> Inputs => Car.inputFrames;

    public int Time => race.GetFinishTime(0);

    private Car Car => race.cars[0];

    /// <summary>Holds the throttle from a step on, shifts near the driver's own mark and burns the nitro as soon as the first gear bites.</summary>
    private void Drive(int throttleStep)
    {
        if (race.phase == SimRace.Phase.Revving)
        {
            Car.SetThrottle(HoldsThrottle(Car.framesPlayed, throttleStep));
        }
        else if (Car.GearNum > 0 && !Car.IsShifting)
        {
            if (Car.RPM >= GetMark(Car.CurrentGear, Car.GearNum))
            {
                Car.ShiftUp();
            }
            else if (Car.HasNitroRemaining && !Car.NitroOn)
            {
                Car.StartNitro();
            }
        }
    }

    /// <summary>The rpm at which this driver leaves a gear: mostly in the perfect window, now and then beside it.</summary>
    private int GetMark(CarGear gear, int number)
    {
        var mood = (driver * 7) + (number * 3);
        var share = mood % 10 == 0 ? 1.3 : mood % 10 == 5 ? -0.6 : 0.3 + (mood % 4 * 0.15);
        return (int)(gear.perfectRPM.ToFloat() + ((gear.perfectMaxRPM - gear.perfectRPM).ToFloat() * share));
    }

    /// <summary>The step from which the held throttle brings the revs to the driver's mark at the start signal.</summary>
    private int FindThrottleStep(CarParams car)
    {
        var launch = (race.revvingTime / race.timeStep).IntValue;
        var step = launch;
        int rpm;
        do
        {
            step--;
            rpm = GetLaunchRpm(car, step, launch);
        }
        while (step > 0 && rpm < GetMark(Car.CurrentGear, 0));

        return step;
    }

    /// <summary>A tap at the very start, because a row of times begins with a pressed throttle.</summary>
    private static bool HoldsThrottle(int step, int throttleStep) => step == 0 || step >= throttleStep;

    private static int GetLaunchRpm(CarParams car, int throttleStep, int launch)
    {
        var trial = new SimRace(ShiftRule.Race);
        trial.SetupCar(0, car.GetEngineParams());
        trial.StartRace();
        for (var step = 0; step < launch; step++)
        {
            trial.cars[0].SetThrottle(HoldsThrottle(step, throttleStep));
            trial.Tick();
        }

        return trial.cars[0].RPM;
    }
}
