/*
 * Buys a starter pack and then a boss's car through the menu, checking the cash after the one and
 * the car in use after the other. The pack is marked as pending before the menu is loaded, and the
 * player's car is upgraded before the boss race that leads to the second offer. Both purchases go
 * through Buy, and a failed check throws.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>Takes what the game offers by itself: the pack after the first boss race, then the beaten boss's car.</summary>
public static class OfferScenario
{
    private const string FirstCar = "8";
    private const string BossCar = "66";

    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        CarManager.Instance.AwardCar(FirstCar);
        CarManager.Instance.CurrentPlayerCarId = FirstCar;
        PromotionManager.Instance.StarterPacks.MarkStarterPackPending(1);
        OpenMenu(robot);
        robot.Picture("pack");

        var cash = PlayerData.Cash;
        Buy(robot, MenuControl.instance!.promoPackWindow!.starterPackGroup.priceDisplay.Text);
        robot.Expect("the pack is paid out", PlayerData.Cash > cash);
        robot.Picture("box");
        robot.Press("Skip");
        robot.Wait(2);
        robot.Picture("box-open");
        robot.Press("Take all");
        robot.Wait(1);
        robot.Picture("after-pack");

        CarManager.Instance.CurrentPlayerCar!.SetAllUpgrades(5);
        var bosses = RaceManager.Instance.GetBossGroup(0);
        // Steps count from zero: with five races, step 4 is the last, so one win is enough.
        bosses.CurrentTotalStep = bosses.races.Length - 1;
        robot.Expect("the last boss is beaten", new CareerPlayer(robot, takesPictures: false).RaceOnMap(tier: 1, MapItem.Type.RaceBoss));
        robot.Wait(8);
        robot.Picture("results");
        while (robot.Sees("Collect"))
        {
            robot.Press("Collect");
            robot.Wait(1);
        }
        robot.Press("Next");
        // The new town comes before its seller.
        for (var speakers = 0; !robot.Sees("Sure"); speakers++)
        {
            // Up to four popups are answered on the way to the offer; needing a fifth fails.
            robot.Expect("his car is offered", speakers < 4);
            robot.WaitUntil("somebody speaks", () => MenuWalk.Question != null);
            // The popup that has come may be the offer itself, and Answer without words would
            // press its first button, which refuses.
            if (!robot.Sees("Sure"))
            {
                new MenuWalk(robot).Answer(MenuWalk.Question!);
                robot.Wait(0.5f);
            }
        }
        robot.Press("Sure");
        robot.Wait(1.5f);
        robot.Picture("boss-car");
        Buy(robot, MenuControl.instance!.bossCarPane!.priceDisplay.Text);
        robot.Picture("garage");
        robot.Expect("the boss's car is in use", CarManager.Instance.CurrentPlayerCarId == BossCar);
    }

    private static void OpenMenu(Robot robot)
    {
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(2);
    }

    /// <summary>
    /// The price shown serves as the name of the button to press, and Buy then confirms the
    /// purchase.
    /// </summary>
    private static void Buy(Robot robot, string price)
    {
        robot.Press(price);
        robot.Wait(0.5f);
        robot.Press("Buy");
        robot.Wait(2);
    }
}
