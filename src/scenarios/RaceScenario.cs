/*
 * Drives one street race on the first map and takes pictures along the way. The tutorial is marked
 * as finished and the race is set before the map loads. The pause menu is tried on the line, then
 * a Driver takes over the launch and the drive. At the end the race must not be forfeited and must
 * have a replay.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>A whole street race: the launch, every shift by the dial, the nitro, and the way back to the menu.</summary>
internal static class RaceScenario
{
    public static void Play(Robot robot)
    {
        Scenarios.Start(robot);
        // Until then all keys type into the name.
        robot.Press("That's me");
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        var race = RaceManager.Instance.GetTierData(1).zoneRaceGroup.GetRaceForRank(ZoneRaceData.Rank.Rookie);
        Race.SetNew(race, new CarParams { id = "13", colorId = 2, neonColorId = CarCatalogue.NoNeonColorId, upgradeLevels = new UpgradeVals { nitro = 1 } });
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
        foreach (var choice in new[] { "Quit", "Restart" })
        {
            // Each choice is called off with Cancel, which leads back to the pause menu, so the
            // race is still there to resume.
            robot.Press(choice);
            robot.Wait(0.5f);
            robot.Picture($"pause-{choice.ToLowerInvariant()}");
            robot.Press("Cancel");
            robot.Wait(0.5f);
        }
        robot.Press("Resume");
        var driver = new Driver(robot);
        driver.Launch(control);
        driver.Drive(control);

        robot.WaitUntil("the result is shown", () => control.race.playerResult != null);
        robot.Wait(1.5f);
        robot.Picture("finished");
        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == "Menu");
        // The control was found in the race's scene, but its race is still read here after the
        // menu has opened.
        robot.Expect("the race counts as driven", control.race is { forfeited: false, playerResult.replay: not null });
        robot.Wait(1);
        robot.Picture("menu");
    }
}
