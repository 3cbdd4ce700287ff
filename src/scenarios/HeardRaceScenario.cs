using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>A street race to be listened to: the menu before it, all of its own moments, and what it has brought. Its pictures name what is heard.</summary>
internal static class HeardRaceScenario
{
    private const string Car = "1";

    public static void Play(Robot robot, bool isWon)
    {
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar(Car);
        CarManager.Instance.CurrentPlayerCarId = Car;
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(1);
        // The rival must be the same each time, so it is nobody from the leaderboards.
        GameServices.LogOut();
        robot.Picture("menu");
        robot.Wait(8);
        new MenuWalk(robot).SelectRace(tier: 1, MapItem.Type.RaceInfluence);
        robot.Press(((MapPane)MenuControl.instance!.mapPane!).raceInfoBar.raceButton);
        var driver = new Driver(robot, takesPictures: false);
        robot.Picture("loading");
        var control = driver.Enter();
        robot.Picture("presentation");
        robot.WaitUntil("the cars stand on the line", control.CanPause);
        robot.Picture("line");
        robot.Wait(3);
        robot.Picture("revving");
        driver.Launch(control);
        robot.Picture("race");
        if (!isWon)
        {
            // Whoever sleeps through the first shift is not seen again.
            robot.Wait(10);
            robot.Hold(Key.Space);
        }
        driver.Drive(control);
        robot.Picture("finish");
        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == SceneNames.Menu);
        robot.Expect(isWon ? "the race is won" : "the race is lost", control.race.HasPlayerWon() == isWon);
        robot.Picture("results");
        robot.Wait(10);
    }
}
