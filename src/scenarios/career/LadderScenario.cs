using System.Text;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Scenarios;

/// <summary>A race of the rivals' ladder against another player, once the operators have switched that on.</summary>
internal static class LadderScenario
{
    public static void Play(Robot robot)
    {
        var answer = Encoding.UTF8.GetBytes("""{"multiplayer_enabled":"true"}""");
        Hosted.StandIns.StaticFiles.Serve("/balance/and/config/", _ => WebReply.Ok(answer));
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar("1");
        CarManager.Instance.CurrentPlayerCarId = "1";
        CarManager.Instance.CurrentPlayerCar!.SetAllUpgrades(2);
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.WaitUntil("other players have arrived", () => MultiplayerController.HasLadder(1));
        var player = new CareerPlayer(robot, takesPictures: true);
        player.ChooseOnMap(tier: 1, MapItem.Type.RaceInfluence);
        robot.Expect("the race is won", player.Race());
        robot.Expect("a player was raced", MultiplayerController.IsInMultiplayerRace);
        robot.Wait(2.5f);
        robot.Picture("results");
        robot.WaitUntil("the ranking is shown", () => MenuControl.instance!.rankingWindowMultiplayer!.IsActive());
        robot.Wait(0.5f);
        robot.Picture("ranking");
        new MenuWalk(robot).GoTo(PaneType.RaceMap);
        robot.Expect("the race has been left", !MultiplayerController.IsInMultiplayerRace);
    }
}
