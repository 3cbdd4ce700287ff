/*
 * Plays the ladder with and without a network, then opens the friends' times, the achievements and
 * a leaderboard. Play awards and tunes a car, waits for the ladder and wins a race against another
 * player. The parts after it depend on their order: CompareTimes and LoseConnection start on the
 * map that Play has gone back to, and ReadLists finds its own way to the main screen.
 * MultiplayerController.IsInMultiplayerRace tells throughout whether the rival was a player.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>A race of the rivals' ladder against another player, the friends' times, a lost connection, and what the games service shows.</summary>
internal static class LadderScenario
{
    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar("1");
        CarManager.Instance.CurrentPlayerCarId = "1";
        CarManager.Instance.CurrentPlayerCar!.SetAllUpgrades(2);
        GameEngine.Scenes.Load(SceneNames.Menu);
        // The race is chosen only when the first tier has its ladder, because the check after it
        // wants another player as the rival.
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
        // The flag outlasts the race and its results, and must be cleared by the return to the
        // map. Otherwise the offline check later on would see the old value.
        robot.Expect("the race has been left", !MultiplayerController.IsInMultiplayerRace);
        CompareTimes(robot);
        LoseConnection(robot, player);
        ReadLists(robot);
    }

    private static void CompareTimes(Robot robot)
    {
        var friends = ((MapPane)MenuControl.instance!.mapPane!).leaderboards;
        robot.Press(friends.ButtonAction);
        robot.Wait(2);
        robot.Picture("friends");
        robot.Hold(Key.Escape);
        robot.Wait(1.2f);
        // One press of Escape must close the list and go no further: the pane beneath has to be
        // the map still.
        robot.Expect("the back key closes the list alone", !friends.isOpen && MenuControl.instance.GetCurrentPaneType() == PaneType.RaceMap);
    }

    /// <summary>Without a network the rivals are the game's own; with it, people are back.</summary>
    private static void LoseConnection(Robot robot, CareerPlayer player)
    {
        // Switches the game's own view of the network, then answers the message about it before
        // the map can be used.
        GameEngine.Network.IsConnected = false;
        robot.Wait(1);
        robot.Picture("offline");
        robot.Press("OK");
        player.RaceOnMap(tier: 1, MapItem.Type.RaceInfluence);
        robot.Expect("nobody else was raced", !MultiplayerController.IsInMultiplayerRace);
        new MenuWalk(robot).GoTo(PaneType.RaceMap);
        // The connection returns on the map, after the offline race has been left, and the
        // question that follows is accepted with Yes.
        GameEngine.Network.IsConnected = true;
        robot.Wait(1);
        robot.Picture("online");
        robot.Press("Yes");
        player.RaceOnMap(tier: 1, MapItem.Type.RaceZone);
        // The flag was false after the offline race, so it is this race that has set it.
        robot.Expect("a player was raced again", MultiplayerController.IsInMultiplayerRace);
    }

    private static void ReadLists(Robot robot)
    {
        var main = (MainPane)MenuControl.instance!.mainPane!;
        new MenuWalk(robot).GoTo(PaneType.Main);
        robot.Press(main.ToggleButtonBarAction);
        robot.Wait(0.3f);
        robot.Picture("bar");
        robot.Press(main.AchievementsAction);
        robot.Wait(0.5f);
        robot.Picture("achievements");
        robot.Press("Close");
        robot.Press(main.LeaderboardsAction);
        robot.Wait(0.5f);
        robot.Press("Perfect starts");
        robot.Press("Open");
        robot.Wait(0.5f);
        robot.Picture("leaderboard");
        robot.Press("Close");
    }
}
