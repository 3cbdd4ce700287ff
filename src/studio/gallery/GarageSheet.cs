/*
 * Shows the garage, dealer, upgrade and paint panes, and windows above them, for a sample player
 * with one upgraded car. Each exhibit gives Show up to three functions: choose names the pane,
 * prepare sets up the state before the pane opens, and act does what needs it open. Show builds
 * player, car and menu at once, and a Visitor calls the three a few frames later. The sheet of
 * part pictures needs neither player nor menu and goes its own way.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>The screens of cars in the states that players meet.</summary>
internal static class GarageSheet
{
    /// <summary>
    /// Show buys this car for each exhibit and makes it the current one; the upgrade and paint
    /// panes work on it unless prepare changes the current car.
    /// </summary>
    private const string OwnCar = "35";
    private const string CarOnItsWay = "33";
    private const string CarForSale = "37";
    private const string CarWithKits = "31";
    private const string CarWithLogo = "76";

    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("garage-own", () => Show(menu => menu.garagePane!)),
        ("garage-delivery", () => Show(menu => menu.garagePane!, menu =>
        {
            // With skipDelivery false the car is bought but still on its way, which is the state
            // to be shown; ForceCar then brings it into view in place of the current car.
            CarManager.Instance.BuyCar(CarOnItsWay, skipDelivery: false, colorId: 5, setAsUsedIfSkipped: false);
            menu.garagePane!.ForceCar(CarOnItsWay);
        })),
        ("garage-empty-tier", () => Show(menu => menu.garagePane!, menu => menu.garagePane!.ForceTier(4))),
        ("garage-dealer-tiers", () => Show(menu => menu.dealerPane!, menu => menu.dealerPane!.EnteredFromMain())),
        ("garage-dealer-offer", () => Show(menu => menu.dealerPane!, menu =>
        {
            menu.dealerPane!.SetForSpecificCar(PromotionManager.Instance.PromotedCars.GetNormalPromoCar(1)!);
        })),
        ("garage-dealer-choice", () => Show(menu => menu.dealerPane!, menu =>
        {
            // Set before the dealer is entered, as EnteredFromMain decides what to show first.
            PromotionManager.Instance.PromotedCars.NotifiedAboutNormalPromotions = true;
            menu.dealerPane!.EnteredFromMain();
        })),
        ("garage-dealer-car", () => Show(menu => menu.dealerPane!, menu => menu.dealerPane!.SetForSpecificCar(CarForSale))),
        ("garage-dealer-logo", () => Show(menu => menu.dealerPane!, menu =>
        {
            // Delivered at once but not set as used, so the dealer shows a car that the player
            // owns while car 35 stays the current one.
            CarManager.Instance.BuyCar(CarWithLogo, skipDelivery: true, colorId: 1, setAsUsedIfSkipped: false);
            menu.dealerPane!.SetForSpecificCar(CarWithLogo);
        })),
        ("garage-dealer-no-money", () => Show(
            menu => menu.dealerPane!,
            menu =>
            {
                // Leaves 10 cash before the tier opens. The purchase waits for act, so that the
                // pane is standing when it is refused.
                PlayerData.SetCurrencyAmount(CurrencyType.Cash, 10);
                menu.dealerPane!.SetForSpecificTier(3);
            },
            menu => menu.dealerPane!.BuyWithCashAction())),
        ("garage-dealer-closed", () => Show(menu => menu.dealerPane!, menu =>
        {
            PlayerData.AddItem(Blueprints.BlankBlueprintId, 7);
            menu.dealerPane!.SetForSpecificCar(PromotionManager.Instance.PromotedCars.GetNormalPromoCar(4)!);
        })),
        ("garage-dealer-special", () => Show(menu => menu.dealerPane!, menu =>
        {
            // Tier and blank blueprints are set before the promotions are chosen, so that the
            // choice is made for this player, and the pane opens only after it.
            RaceManager.Instance.UnlockedTier = 1;
            PlayerData.AddItem(Blueprints.BlankBlueprintId, 25);
            PromotionManager.Instance.PromotedCars.ChooseSpecialPromotions();
            menu.dealerPane!.SetForSpecialPromo();
        })),
        ("garage-dealer-delivery", () => Show(menu => menu.dealerPane!, menu =>
        {
            // The same purchase as in garage-delivery, seen from the dealer's side.
            CarManager.Instance.BuyCar(CarOnItsWay, skipDelivery: false, colorId: 5, setAsUsedIfSkipped: false);
            menu.dealerPane!.SetForSpecificCar(CarOnItsWay);
        })),
        ("garage-upgrades", () => Show(menu => menu.upgradePane!)),
        ("garage-upgrade-delivery", () => Show(
            menu => menu.upgradePane!,
            _ => CarManager.Instance.CurrentPlayerCar!.SetOwnedUpgradeStage(UpgradeType.Engine, 4, forceNoDelivery: false),
            menu => menu.upgradePane!.SetUpgrade(UpgradeType.Engine))),
        ("garage-upgrade-parts", () => Show(
            menu => menu.upgradePane!,
            _ => Array.ForEach(GameData.instance.subParts, part => PlayerData.AddItem(part.invId, 1)),
            menu => menu.upgradePane!.SubPartSocketSelected(0))),
        ("garage-colours", () => Show(menu => menu.carPane!)),
        ("garage-decals", () => Show(menu => menu.carPane!, null, menu =>
        {
            // Switches the bar to decals first, as the window below belongs to that part of the
            // pane.
            menu.carPane!.lowerBar.DecalsAction();
            menu.carPane.paintAndDecalsWindow.ChangeDecal(2);
        })),
        ("garage-neons", () => Show(menu => menu.carPane!, null, menu => menu.carPane!.lowerBar.NeonsAction())),
        ("garage-kits", () => Show(
            menu => menu.carPane!,
            _ => CarManager.Instance.BuyCar(CarWithKits, skipDelivery: true, colorId: 1, setAsUsedIfSkipped: true),
            menu =>
            {
                // Prepare has bought car 31 and set it as used, so the pane works on a car that
                // has kits and not on car 35.
                menu.carPane!.lowerBar.DecalsAction();
                menu.carPane.paintAndDecalsWindow.ChangePartGroup(-1);
            })),
        ("garage-delivery-window", () => Show(menu => menu.upgradePane!, null, menu =>
        {
            var window = menu.deliveryWindow!;
            // Fixed functions stand in for a real delivery: they return 900 and 1, and the last
            // does nothing with its argument, so no upgrade has to be under way.
            window.SetDeliveryConfirmation(static () => 900, static () => 1, static _ => { });
            window.SetSprite(MenuSprites.GetUpgradeSprite(UpgradeType.Turbo, 3));
            window.Show();
        })),
        ("garage-new-car", () => Show(
            menu => menu.dealerPane!,
            menu => menu.dealerPane!.SetForSpecificCar(CarForSale),
            menu => menu.newCarWindow!.ShowFor(CarManager.Instance.GetCar(CarForSale)!, static () => { }))),
        ("garage-quick-upgrades", () => Show(menu => menu.garagePane!, null, menu => menu.ShowQuickUpgrades(300, 14000, 2))),
        ("garage-max-upgrade", () => Show(menu => menu.garagePane!, null, menu => menu.garagePane!.ShowMaxUpgrade())),
        ("garage-part-pictures", ShowPictures),
    ];

    private static void ShowPictures()
    {
        MenuCamera.Create(Palette.Asphalt);
        // One column for each upgrade type in the order of the upgrade pane, with the sprites of
        // stages 0 to 5 from top to bottom.
        var rows = UpgradePane.upgradeOrder.Select(type => Ui.Column(
            4, [.. Enumerable.Range(0, 6).Select(stage => Ui.Picture(MenuSprites.GetUpgradeSprite(type, stage), 118, 118))]));
        Ui.Screen("pictures", Ui.Row(24, [.. rows]));
    }

    private static void Show(Func<MenuControl, Pane> choose, Action<MenuControl>? prepare = null, Action<MenuControl>? act = null)
    {
        SamplePlayer.Create();
        var cars = CarManager.Instance;
        // Comes before SetAllUpgrades, which acts on the current car and would otherwise miss this
        // one.
        cars.BuyCar(OwnCar, skipDelivery: true, colorId: 2, setAsUsedIfSkipped: true);
        // All upgrades start at stage 3, so the engine stage 4 in garage-upgrade-delivery is the
        // next one up and can be on its way.
        cars.CurrentPlayerCar!.SetAllUpgrades(3);
        var menu = MenuScene.Build();
        // Prepare is passed on and not called here, as many of these functions need the panes of a
        // menu that already stands.
        new SceneObject("visitor").AddComponent(new Visitor { menu = menu, choose = choose, prepare = prepare, act = act });
    }

    /// <summary>Opens a screen once the menu stands.</summary>
    private sealed class Visitor : Component
    {
        public required MenuControl menu;
        public required Func<MenuControl, Pane> choose;
        public Action<MenuControl>? prepare;
        public Action<MenuControl>? act;

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Frames(3);
            // Runs before the pane is shown, so a car or tier chosen here is what the pane opens
            // with.
            prepare?.Invoke(menu);
            menu.ShowPane(choose(menu).type, canBackToPrevious: true);
            // Gives the pane time to open before act clicks in it or puts a window above it.
            yield return Wait.Seconds(0.6f);
            act?.Invoke(menu);
        }
    }
}
