using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Simulation;

namespace VortaRun.Scenarios;

/// <summary>Drives a race by its display, without a mistake.</summary>
/// <param name="takesPictures">Keeps pictures of what is worth seeing on the way.</param>
public sealed class Driver(Robot robot, bool takesPictures = true)
{
    /// <summary>What the driver loses to the time that a car can reach, at most.</summary>
    public const int LostMillis = 300;

    /// <summary>Gives the race once its loader has uncovered it.</summary>
    public RaceControl Enter()
    {
        robot.WaitUntil("the race is being loaded", () => RaceLoader.instance != null);
        robot.WaitUntil("the cars stand on the line", () => SceneObject.FindFirst<RaceControl>() != null);
        robot.Wait(0.7f);
        Picture("way-in");
        robot.WaitUntil("the race stands ready", () => RaceLoader.instance is null or BossRaceLoader { isLoaded: true });
        if (RaceLoader.instance is BossRaceLoader boss)
        {
            Picture("boss-speaks");
            robot.Press(boss.raceButton);
        }
        return SceneObject.FindFirst<RaceControl>()!;
    }

    /// <summary>Keeps the needle in the green until the lights change.</summary>
    public void Launch(RaceControl control)
    {
        for (var frame = 0; control.state != RaceControl.State.Started; frame++)
        {
            var car = control.player.car.simCar!;
            robot.Keep(car.RPM < car.CurrentGear.perfectRPM + 150 ? [Key.W] : []);
            robot.Step();
            if (frame is 60 or 150)
            {
                Picture("revving");
            }
        }
        robot.Keep();
        robot.Expect("the start is perfect", control.player.car.HadPerfectStart());
    }

    /// <summary>Shifts in the green, up to the finish.</summary>
    public void Drive(RaceControl control)
    {
        var car = control.player.car;
        var (pictures, lastGear) = (0, 0);
        while (control.state == RaceControl.State.Started)
        {
            var isGreen = car.GearNum < car.MaxGear && car.CurrentPotentialShiftType == Car.ShiftType.Perfect && !car.IsShifting;
            if (isGreen && pictures++ % 2 == 0)
            {
                Picture($"green-{car.GearNum}");
            }
            if (isGreen)
            {
                robot.Hold(Key.Space);
            }
            if (car is { GearNum: 2, NitroOn: false, NitroCurrentTime: > 0 })
            {
                robot.Hold(Key.N);
            }
            robot.Step();
            if (car.GearNum != lastGear)
            {
                lastGear = car.GearNum;
                if (takesPictures)
                {
                    robot.Wait(0.4f);
                    Picture($"shifted-{lastGear}");
                }
            }
        }
    }

    private void Picture(string name)
    {
        if (takesPictures)
        {
            robot.Picture(name);
        }
    }
}
