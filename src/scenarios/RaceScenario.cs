using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Scenarios;

/// <summary>A whole street race: the launch, every shift by the dial, the nitro, and the way back to the menu.</summary>
internal static class RaceScenario
{
    public static void Play(Robot robot)
    {
        Scenarios.Start(robot);
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        var race = RaceManager.Instance.GetTierData(1).zoneRaceGroup.GetRace(ZoneRaceData.Rank.Rookie);
        Race.SetNew(race, new CarParams { id = "13", colorId = 2, upgradeLevels = new UpgradeVals { nitro = 1 } });
        RaceLoader.LoadMap();
        robot.Wait(0.3f);
        robot.Picture("loading");

        robot.WaitUntil("the race is uncovered", () => GameEngine.Scenes.ActiveName == MapScenes.GetName(1) && RaceLoader.instance == null);
        robot.Wait(1);
        robot.Picture("intro");
        var control = SceneObject.FindFirst<RaceControl>()!;
        robot.WaitUntil("the cars stand on the line", control.CanPause);
        robot.Wait(1.5f);
        robot.Picture("line");
        robot.Press("pause");
        robot.Wait(0.5f);
        robot.Picture("pause");
        robot.Press("Resume");
        Launch(robot, control);
        Drive(robot, control);

        robot.WaitUntil("the result is shown", () => control.race.playerResult != null);
        robot.Wait(1.5f);
        robot.Picture("finished");
        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == "Menu");
        robot.Expect("the race counts as driven", control.race is { forfeited: false, playerResult.replay: not null });
        robot.Wait(1);
        robot.Picture("menu");
    }

    /// <summary>Keeps the needle in the green until the lights change.</summary>
    public static void Launch(Robot robot, RaceControl control)
    {
        for (var frame = 0; control.state != RaceControl.State.Started; frame++)
        {
            var car = control.player.car.simCar!;
            robot.Keep(car.RPM < car.CurrentGear.perfectRPM + 150 ? [Key.W] : []);
            robot.Step();
            if (frame is 60 or 150)
            {
                robot.Picture("revving");
            }
        }
        robot.Keep();
        robot.Expect("the start is perfect", control.player.car.HadPerfectStart());
    }

    public static void Drive(Robot robot, RaceControl control)
    {
        var car = control.player.car;
        var (pictures, lastGear) = (0, 0);
        while (control.state == RaceControl.State.Started)
        {
            var isGreen = car.GearNum < car.MaxGear && car.CurrentPotentialShiftType == Car.ShiftType.Perfect && !car.IsShifting;
            if (isGreen && pictures++ % 2 == 0)
            {
                robot.Picture($"green-{car.GearNum}");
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
                robot.Wait(0.4f);
                robot.Picture($"shifted-{lastGear}");
            }
        }
    }
}
