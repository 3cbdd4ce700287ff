/*
 * Plays one versus race from the login to the return to the opponents' list. Play first sets car,
 * upgrades, stake money and tiers directly, then loads the menu so that it shows them.
 * CareerPlayer opens the card and drives, while the bargaining in between is done here.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>A first race against another player's drive: the login, the opponents, the bargaining, the race, and back to the list.</summary>
internal static class VersusScenario
{
    private static VersusPane Pane => MenuControl.instance!.versusPane!;

    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar("8");
        CarManager.Instance.CurrentPlayerCarId = "8";
        CarManager.Instance.CurrentPlayerCar!.SetAllUpgrades(5);
        PlayerData.SetCurrencyAmount(CurrencyType.Versus, 50_000);
        RaceManager.Instance.UnlockedTier = 3;
        // Group indexes start at 0, so these are the bosses of tiers 1 and 2, below the unlocked
        // tier 3. Step 8 is the last race of a group, and 9 means that all are beaten.
        foreach (var tier in new[] { 0, 1 })
        {
            RaceManager.Instance.GetBossGroup(tier).CurrentTotalStep = 9;
        }
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(1.5f);
        var player = new CareerPlayer(robot, takesPictures: true);
        player.OpenBeside("Versus");
        robot.Picture("connect");
        robot.Press("Connect");
        robot.Wait(0.3f);
        robot.Picture("login");
        robot.Press("Log in");
        robot.WaitUntil("there are opponents", () => !Pane.loadingWindow.IsActive() && VersusManager.Instance.foundReplays.Count > 4);
        robot.Wait(1.5f);
        robot.Picture("opponents");

        robot.Press(SceneObject.FindFirst<VersusReplayItem>()!);
        robot.Wait(0.5f);
        robot.Picture("their-turn");
        // The opponent bargains first; Race is pressed once the turn has passed to the player.
        robot.WaitUntil("the opponent has proposed a stake", () => Pane.betChooseGroup.isPlayerBetting);
        robot.Picture("proposal");
        robot.Press("Race");
        var hasWon = player.Race();
        var race = Race.current!;
        // The recorded time serves as the race's target time, so the two must agree to the
        // millisecond.
        robot.Expect("the opponent drives as recorded", race.opponentResult!.timeMillis == race.raceData.targetTime);
        robot.Expect("the better car wins", hasWon);
        robot.Wait(8);
        robot.Picture("results");
        new MenuWalk(robot).GoTo(PaneType.Versus);
        robot.Wait(1);
        robot.Picture("streak");
        robot.Wait(3);
        robot.Picture("back");
    }
}
