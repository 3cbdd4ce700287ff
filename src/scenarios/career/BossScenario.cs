using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>The last races of a tier: each boss speaks before and after, the next one comes, and at last the town beyond opens.</summary>
internal static class BossScenario
{
    /// <summary>Of the nine races, those that beat the second boss and the last one.</summary>
    private static readonly int[] DecisiveSteps = [3, 8];

    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar("8");
        CarManager.Instance.CurrentPlayerCarId = "8";
        CarManager.Instance.CurrentPlayerCar!.SetAllUpgrades(5);
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(1.5f);
        var player = new CareerPlayer(robot, takesPictures: true);
        foreach (var step in DecisiveSteps)
        {
            RaceManager.Instance.GetBossGroup(0).CurrentTotalStep = step;
            robot.Expect("the boss is beaten", player.RaceOnMap(tier: 1, MapItem.Type.RaceBoss));
            robot.Wait(8);
            robot.Picture("results");
        }
        new MenuWalk(robot).GoTo(PaneType.RaceMap);
        robot.Wait(1);
        robot.Picture("next-town");
        robot.Expect("the next tier is open", RaceManager.Instance.UnlockedTier == 2);
    }
}
