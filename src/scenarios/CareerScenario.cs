/*
 * Plays one full round as a player who has finished the tutorial and owns a single car: from the
 * map into a street race and back to the menu. Fuel and cash are noted before the race and
 * compared afterwards, while RaceScenario does the driving.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Scenarios;

/// <summary>The game's loop: choose a race on the map, drive it, and come back richer.</summary>
internal static class CareerScenario
{
    public static void Play(Robot robot)
    {
        Scenarios.Start(robot);
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        CarManager.Instance.AwardCar("1");
        // The car is awarded first and then chosen; the menu is loaded only after both.
        CarManager.Instance.CurrentPlayerCarId = "1";
        // The menu greets a player who is new no longer.
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(1.5f);
        robot.Picture("main");
        robot.Press("Race");
        robot.WaitUntil("the map is open", () => MenuControl.instance!.GetCurrentPaneType() == PaneType.RaceMap && MenuControl.InputEnabled);
        robot.Press("Street race");
        robot.Wait(0.6f);
        robot.Picture("map");

        // Read before the press, because the race takes its fuel at once and the next check
        // expects exactly one less.
        var (fuel, cash) = (PlayerData.Fuel, PlayerData.Cash);
        robot.Press("Race");
        robot.Expect("the race costs fuel", PlayerData.Fuel == fuel - 1);
        robot.WaitUntil("the cars stand on the line", () => SceneObject.FindFirst<RaceControl>() is { race: not null } race && race.CanPause());
        robot.Wait(1.2f);
        var control = SceneObject.FindFirst<RaceControl>()!;
        RaceScenario.Launch(robot, control);
        RaceScenario.Drive(robot, control);

        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == SceneNames.Menu && MenuControl.instance != null);
        robot.Wait(2);
        robot.Picture("back");
        // Exact equality: the cash must have grown by the race's total reward and by nothing else.
        robot.Expect("the race has paid", PlayerData.Cash == cash + control.race.GetTotalReward().Cash);
        // Holds only for a player who had completed no race before.
        robot.Expect("the race counts", RaceManager.Instance.TotalRacesCompleted == 1);
    }
}
