using Menu.PlayerInfo;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>Spends money in the shop: a pack from the store's sheet, then a box for the gold in it.</summary>
public static class ShopScenario
{
    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        var menu = MenuControl.instance!;
        robot.Press(InfoBar.instance!.ShopAction);
        robot.Wait(1);
        robot.Picture("shop");
        var gold = PlayerData.PremiumCurrency;
        robot.Press(menu.shopPane!.currentWindow!.GetComponentsInChildren<ShopItem>().ElementAt(1).card);
        robot.Wait(0.5f);
        robot.Picture("store");
        robot.Press("Buy");
        robot.WaitUntil("the gold has arrived", () => PlayerData.PremiumCurrency > gold);
        robot.Wait(1);
        robot.Picture("thanks");
        robot.Press("OK");
        robot.Wait(0.5f);
        robot.Press(menu.shopPane.ShowLootboxAction);
        robot.Wait(1);
        robot.Picture("boxes");
    }
}
