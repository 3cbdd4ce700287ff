/*
 * Drives three rival races of the first tier in a row and checks what lies between them. The car
 * is awarded before the menu is loaded again, so nothing has to be bought. CareerPlayer chooses
 * and drives, while Play compares presses, cash and the race count around it.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>The game's loop: choose a race on the map, drive it, see what it has paid, and be in the next one a moment later.</summary>
internal static class CareerScenario
{
    private const int MostPressesBetweenRaces = 3;

    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar("1");
        CarManager.Instance.CurrentPlayerCarId = "1";
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(2.5f);
        robot.Picture("main");
        var player = new CareerPlayer(robot, takesPictures: true);
        for (var race = 1; race <= 3; race++)
        {
            var presses = robot.PressCount;
            player.ChooseOnMap(tier: 1, MapItem.Type.RaceInfluence);
            // The first race is exempt, since it begins at the main screen and not at the results
            // of another.
            robot.Expect(
                $"at most {MostPressesBetweenRaces} presses lead into the next race", race == 1 || robot.PressCount - presses <= MostPressesBetweenRaces);
            // Taken after the race was chosen, so the later check covers fuel only from here to
            // the results.
            var (fuel, cash) = (PlayerData.Fuel, PlayerData.Cash);
            robot.Expect("the race is won", player.Race());
            robot.Expect("the race has paid", PlayerData.Cash > cash && PlayerData.Fuel == fuel);
            robot.Expect("the race counts", RaceManager.Instance.TotalRacesCompleted == race);
            if (race == 1)
            {
                WatchResults(robot);
            }
        }
    }

    private static void WatchResults(Robot robot)
    {
        foreach (var seconds in new[] { 1f, 1.6f, 1, 1.6f, 2.5f })
        {
            robot.Wait(seconds);
            robot.Picture("results");
        }
    }
}
