using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Generators;

/// <summary>One race driven by somebody's hands, which miss a little differently each time.</summary>
internal sealed class TestDrive
{
    /// <summary>How far the needle moves on the line, where the throttle alone drives it.</summary>
    private const int LaunchRpmPerMillisecond = 7;

    private readonly Hands hands;
    private readonly Random chance;
    private readonly SimRace race = new(ShiftRule.Race) { revvingTime = 0 };

    public TestDrive(CarParams car, RaceDistance distance, Hands hands, int number)
    {
        this.hands = hands;
        chance = new Random(number);
        race.SetTargetDistanceInCentimeters(
            distance == RaceDistance.Quarter ? GameUtils.QuarterMileInCentimeters : GameUtils.HalfMileInCentimeters);
        race.SetupCar(0, car.GetEngineParams());
        Car.logInputFrames = false;
        Launch();
        Drive();
        Time = race.GetFinishTime(0);
    }

    public int Time { get; }

    public bool HadPerfectStart => Car.HadPerfectStart();

    public int PerfectShifts => Car.GetPerfectShiftCount();

    private Car Car => race.cars[0];

    private void Launch()
    {
        var gear = Car.CurrentGear;
        var rpm = ((gear.perfectRPM + gear.perfectMaxRPM) / 2).ToInt() + (Miss() * LaunchRpmPerMillisecond);
        Car.ForceStartRPM((int)Math.Clamp(rpm, gear.minRPM.ToInt(), gear.maxRPM.ToInt()));
        race.StartRace();
    }

    private void Drive()
    {
        var (gear, delay) = (0, 0d);
        while (!race.IsRacerFinished(0))
        {
            if (Car.GearNum != gear)
            {
                (gear, delay) = (Car.GearNum, hands.Delay + Miss());
            }

            if (gear > 0 && !Car.IsShifting)
            {
                if (GetMillisecondsInGreen() >= delay)
                {
                    Car.ShiftUp();
                }
                else if (Car.HasNitroRemaining && !Car.NitroOn)
                {
                    Car.StartNitro();
                }
            }

            race.Tick();
        }
    }

    /// <summary>How long ago the needle entered the green by its present speed; negative before that.</summary>
    private double GetMillisecondsInGreen()
    {
        var gear = Car.CurrentGear;
        var share = (gear.perfectRPM - gear.minRPM) / (gear.maxRPM - gear.minRPM);
        var green = MathFInt.Lerp(gear.minSpeed, gear.maxSpeed, share);
        return (Car.Speed - green).ToFloat() * 1000 / Math.Max(1, Car.engine.curr.acceleration.ToFloat());
    }

    /// <summary>Milliseconds beside the usual moment: three throws together spread like human errors.</summary>
    private double Miss() => hands.Spread * ((2 * (chance.NextDouble() + chance.NextDouble() + chance.NextDouble())) - 3);
}
