using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>Puts everything about cars into the menu scene: two stages, the screens and their windows.</summary>
public static class GarageScreens
{
    public static void AddTo(MenuControl menu)
    {
        menu.mainShowcase = ShowcaseStage.Build("MainShowcase");
        menu.specialShowcase = ShowcaseStage.Build("SpecialShowcase");
        menu.dealerPane = DealerScreen.Build(menu.mainShowcase);
        menu.garagePane = GarageScreen.Build(menu.mainShowcase);
        menu.carPane = CustomizeScreen.Build(menu.mainShowcase);
        menu.upgradePane = UpgradeScreen.Build();
        menu.deliveryWindow = DeliveryWindowBuilder.Build();
        menu.quickUpgradesWindow = UpgradeWindows.BuildQuick();
        menu.iAPUpgradeWindow = UpgradeWindows.BuildMax();
    }
}
