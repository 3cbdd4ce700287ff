using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>Finds the way from race to race through the menu, as somebody does who wants to drive.</summary>
internal sealed class CareerPlayer(Robot robot, bool takesPictures)
{
    private static readonly string[] RaceAnyway = ["popup_race_impossible_race_anyway", "popup_modified_auto"];

    private readonly Driver driver = new(robot, takesPictures);
    private readonly MenuWalk walk = new(robot);

    private static MenuControl Menu => MenuControl.instance!;

    private static MapPane Map => (MapPane)Menu.mapPane!;

    /// <summary>Races driven so far, by their kind.</summary>
    public Dictionary<RaceVariant, int> Races { get; } = [];

    /// <summary>Selects a race on the map and drives it; tells whether it was won.</summary>
    public bool RaceOnMap(int tier, MapItem.Type kind)
    {
        ChooseOnMap(tier, kind);
        return Race();
    }

    /// <summary>Drives one of the first tier's special races, by the words on its card.</summary>
    public bool RaceBeside(string name)
    {
        OpenBeside(name);
        if ((Menu.GetCurrentPaneType() switch
        {
            PaneType.SpecialRacesPane => Menu.specialRacesWindow!.sponsoredRace.button,
            PaneType.Daily => ((DailyPane)Menu.dailyPane!).raceButton,
            PaneType.Minigame => ((MinigamePane)Menu.minigamePane!).raceButton,
            _ => null,
        }) is { } button)
        {
            robot.Press(button);
        }
        if (Menu.GetCurrentPaneType() == PaneType.Minigame)
        {
            WatchVideo();
        }
        return Race();
    }

    /// <summary>Opens one of the first tier's special races, by the words on its card.</summary>
    public void OpenBeside(string name)
    {
        WaitForFuel();
        walk.GoToMap(tier: 1);
        robot.Press("Special races");
        robot.Wait(0.5f);
        robot.Press(name);
        robot.Wait(0.5f);
    }

    /// <summary>Selects a race on the map and starts it.</summary>
    public void ChooseOnMap(int tier, MapItem.Type kind)
    {
        WaitForFuel();
        walk.SelectRace(tier, kind);
        Picture("map", after: 0);
        robot.Press(Map.raceInfoBar.raceButton);
    }

    private void WaitForFuel()
    {
        if (PlayerData.Fuel == 0)
        {
            robot.StayAway(FreeFuelTimer.Instance.GetFullRefillTime());
        }
    }

    /// <summary>Drives the race that has been chosen, up to its results.</summary>
    public bool Race()
    {
        robot.WaitUntil("the race starts, or somebody asks", () => Menu.IsPreparingForSceneChange || MenuWalk.Question != null);
        for (var warnings = 0; !Menu.IsPreparingForSceneChange; warnings++)
        {
            robot.Expect("the race starts", warnings < 4 && MenuWalk.Question != null);
            // Warnings offer a way into the race all the same.
            walk.Answer(MenuWalk.Question!, RaceAnyway);
        }
        var control = driver.Enter();
        var race = control.race;
        robot.WaitUntil("the cameras go round the cars", () => control.ui.skipIntroCollider.IsActive);
        robot.Press(control.ui.SkipIntroAction);
        driver.Launch(control);
        driver.Drive(control);
        WatchFinish();
        robot.WaitUntil("the race is left", () => GameEngine.Scenes.ActiveName is SceneNames.Menu or SceneNames.AfterBoss);
        HearBoss();
        robot.WaitUntil("the menu tells the result", () => race.isPresented);
        Races[race.RaceVariant] = Races.GetValueOrDefault(race.RaceVariant) + 1;
        return race.HasPlayerWon();
    }

    private void WatchVideo()
    {
        robot.WaitUntil("the video begins", () => SceneObject.FindFirst<AdDialog>() != null);
        var collect = SceneObject.FindFirst<AdDialog>()!.CollectButton;
        robot.WaitUntil("the video is over", () => collect.Object.IsActiveInHierarchy, atMost: 60);
        robot.Press(collect);
    }

    private void HearBoss()
    {
        while (GameEngine.Scenes.ActiveName == SceneNames.AfterBoss)
        {
            if (SceneObject.FindFirst<BossMenuLoader>()?.continueButton is { Object.IsActiveInHierarchy: true } button)
            {
                Picture("after-boss");
                robot.Press(button);
            }
            robot.Step();
        }
    }

    private void WatchFinish()
    {
        Picture("finish", after: 0.4f);
        Picture("finish", after: 0.8f);
        Picture("finish", after: 0.4f);
    }

    private void Picture(string name, float after = 0)
    {
        if (takesPictures)
        {
            robot.Wait(after);
            robot.Picture(name);
        }
    }
}
