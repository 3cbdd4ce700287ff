using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Puts everything about cars into the menu scene: two stages, the screens and their windows.</summary>
public static class GarageScreens
{
    public static void AddTo(MenuControl menu, MenuTutorialItems pointers)
    {
        menu.mainShowcase = ShowcaseStage.Build("MainShowcase");
        menu.specialShowcase = ShowcaseStage.Build("SpecialShowcase");
        menu.dealerPane = DealerScreen.Build(menu.mainShowcase);
        menu.garagePane = GarageScreen.Build(menu.mainShowcase);
        menu.carPane = CustomizeScreen.Build(menu.mainShowcase);
        menu.upgradePane = UpgradeScreen.Build();
        menu.mechanicPane = MechanicScreen.Build();
        menu.deliveryWindow = DeliveryWindowBuilder.Build();
        menu.newCarWindow = NewCarWindow.Build();
        menu.quickUpgradesWindow = UpgradeWindows.BuildQuick();
        menu.iAPUpgradeWindow = UpgradeWindows.BuildMax();
        menu.combiningLootboxWindow = CombiningScreen.Build();
        menu.blueprintsWindow = BlueprintsScreen.Build(menu.mainShowcase);
        menu.subPartMarketWindow = SubPartMarketScreen.Build();
        PointAtButtons(menu, pointers);
    }

    private static void PointAtButtons(MenuControl menu, MenuTutorialItems pointers)
    {
        var dealer = menu.dealerPane!;
        pointers.dealerCarSwitch = AroundNext(dealer.carCycler);
        pointers.dealerColorSwitch = AroundNext(dealer.colorPicker);
        pointers.dealerBuy = TutorialRings.Around(dealer.priceButtonGroup.cashButton.look);
        pointers.dealerGoBack = AroundWayBack(dealer);

        menu.garagePane!.upgradesHint = TutorialRings.Around(menu.garagePane.upgradesButton.Object.GetComponent<Pile>()!);

        var upgrades = menu.upgradePane!;
        pointers.upgradeEngine = AroundKind(UpgradeType.Engine);
        pointers.upgradeChange = AroundKind(UpgradeType.Gearbox);
        pointers.upgradeBuy = TutorialRings.Around(upgrades.priceButtonGroup.cashButton.look);
        pointers.upgradeLeave = AroundWayBack(upgrades);

        var looks = menu.carPane!;
        pointers.customizeColor = AroundNext(looks.paintAndDecalsWindow.colorPicker);
        looks.paintAndDecalsWindow.nextDecalHints =
            [AroundNext(looks.paintAndDecalsWindow.decalCycler), AroundNext(looks.paintAndDecalsWindow.partGroupCycler)];
        pointers.customizeDecal = TutorialRings.Around(looks.lowerBar.decalsBlend);
        pointers.customizeBuy = TutorialRings.Around(looks.paintAndDecalsWindow.priceButtons.cashButton.look);
        pointers.customizeLeave = AroundWayBack(looks);

        pointers.mechanicBuy = TutorialRings.Around(menu.mechanicPane!.buttons[0].GetComponent<Pressable>()!);
        pointers.mechanicLeave = AroundWayBack(menu.mechanicPane);

        SceneObject AroundKind(UpgradeType type) =>
            TutorialRings.Around(upgrades.buttonGroup.buttons.Single(button => button.upgradeType == type).row);
    }

    private static SceneObject AroundNext(OptionCycler cycler) =>
        TutorialRings.Around(cycler.nextArrow.Object.GetComponentInParent<IconButton>()!);

    private static SceneObject AroundWayBack(Pane pane) => TutorialRings.AroundWayBack(pane.Object.GetComponent<Pile>()!);
}
