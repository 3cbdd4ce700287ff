using System.Text;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>A paused race without fuel: the question for the age, a whole video for one fuel, and the advertisement after the race.</summary>
internal static class AdScenario
{
    /// <summary>
    /// Names game_exit as a trigger; the last part of the scenario waits for an advertisement after
    /// the race is quit.
    /// </summary>
    private const string Rules = """{"mediationSwitch":"admob","countryGroups":[{"defaultConfig":{"showTriggers":["game_exit"]}}]}""";

    public static void Play(Robot robot)
    {
        Hosted.StandIns.RemoteConfiguration.Published["age_tagging_controller"] = "2";
        Hosted.StandIns.StaticFiles.Serve("/ads_config.json", _ => WebReply.Ok(Encoding.UTF8.GetBytes(Rules)));
        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == SceneNames.Menu && !Loader.instance.IsAlive());
        robot.Wait(1);
        robot.Press("That's me");
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        var race = RaceManager.Instance.GetTierData(1).zoneRaceGroup.GetRaceForRank(ZoneRaceData.Rank.Rookie);
        Race.SetNew(race, new CarParams { id = "13", colorId = 2, neonColorId = CarCatalogue.NoNeonColorId });
        RaceLoader.LoadMap();
        robot.WaitUntil("the race is uncovered", () => GameEngine.Scenes.ActiveName == MapScenes.GetName(1) && RaceLoader.instance == null);
        // The race control is looked up once, before the waiting begins, so the scene must already
        // be loaded here.
        robot.WaitUntil("the cars stand on the line", SceneObject.FindFirst<RaceControl>()!.CanPause);
        robot.Wait(1.5f);
        // Spends whatever is in the tank, so that Restart finds none and the count after the video
        // must be exactly 1.
        FuelTank.TrySpendingFuel(FuelTank.Fuel, refresh: false);

        robot.Press("pause");
        robot.Wait(0.5f);
        robot.Press("Restart");
        robot.Wait(0.5f);
        robot.Picture("no-fuel");
        robot.Press("Free fuel");
        robot.Wait(0.5f);
        robot.Picture("age");
        robot.Press("OK");
        robot.WaitUntil("the video has begun", () => SceneObject.FindFirst<AdDialog>() != null);
        robot.Wait(1);
        robot.Picture("video");
        robot.Wait(5);
        robot.Picture("video-later");
        robot.WaitUntil("the reward is earned", () => robot.Sees("Collect"));
        robot.Wait(0.5f);
        robot.Picture("video-end");
        robot.Press("Collect");
        robot.WaitUntil("the fuel is there", () => FuelTank.Fuel == 1);
        robot.Picture("fuel");
        robot.Hold(Key.Escape);
        // The next advertisements are loaded one by one.
        robot.Wait(10);

        robot.Press("Quit");
        robot.Wait(0.5f);
        // Are you sure?
        robot.Press("Quit");
        // Both conditions are needed: the manager reports an advertisement under way, and its
        // dialog is really in the scene.
        robot.WaitUntil("an advertisement comes after the race", () => AdManager.Instance.IsAdUnderWay && SceneObject.FindFirst<AdDialog>() != null);
        // Lets the advertisement run for a minute before Escape is tried on it.
        robot.Wait(60);
        robot.Picture("advertisement");
        robot.Hold(Key.Escape);
        robot.Wait(1);
        robot.Expect("the game goes on", !AdManager.Instance.IsAdUnderWay && GameEngine.Scenes.ActiveName == SceneNames.Menu);
        robot.Picture("menu");
    }
}
