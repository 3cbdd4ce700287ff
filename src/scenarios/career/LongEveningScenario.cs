/*
 * Drives ten races unless told otherwise, going round the tiers, and looks into another screen
 * after each of the first seven. Wins and losses are not checked.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>Race after race, with a look at every tier's map and at the screens on the way.</summary>
public static class LongEveningScenario
{
    private static readonly PaneType[] Screens =
        [PaneType.Garage, PaneType.CarShop, PaneType.Upgrades, PaneType.Customize, PaneType.Shop, PaneType.DailyRewards, PaneType.GameEvents];

    public static void Play(Robot robot, int races = 10)
    {
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar("1");
        CarManager.Instance.CurrentPlayerCarId = "1";
        // The tiers above the first are unlocked beforehand, so that the map lets the robot race
        // in them.
        for (var tier = 2; tier <= RaceManager.Instance.tiers.Length; tier++)
        {
            RaceManager.Instance.UnlockTier(tier);
        }
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(2.5f);
        var (player, walk) = (new CareerPlayer(robot, takesPictures: false), new MenuWalk(robot));
        for (var race = 0; race < races; race++)
        {
            // Counts round from 1: with five tiers, races 0 to 4 go to tiers 1 to 5, and race 5 is
            // back at tier 1.
            var tier = (race % RaceManager.Instance.tiers.Length) + 1;
            player.ChooseOnMap(tier, MapItem.Type.RaceZone);
            player.Race();
            robot.Wait(1);
            walk.GoTo(PaneType.Main);
            // With fewer than seven races the later screens are not visited; with more, the
            // remaining races go without one.
            if (race < Screens.Length)
            {
                walk.Enter(Screens[race]);
                robot.Wait(1.5f);
                walk.GoTo(PaneType.Main);
            }
            robot.Picture($"race {race + 1}");
        }
    }
}
