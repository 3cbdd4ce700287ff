namespace VortaRun.Game;

/// <summary>Puts the windows and screens of all offers into the menu scene.</summary>
internal static class OfferScreens
{
    public static void AddTo(MenuControl menu)
    {
        menu.promoPackWindow = PromoPackScreen.Build();
        menu.noFundsIapWindow = NoFundsIapWindow.Build();
        menu.specialStartingOffer = SpecialStartingOfferScreen.Build();
        menu.monsterOfferWindow = MonsterTruckOfferScreen.Build();
        menu.specialOfferPopup = SuperPackScreens.BuildPopup();
        menu.Object.AddComponent(new PurchaseNews(menu));
        menu.bossCarPane = BossCarScreen.Build(menu.specialShowcase!);
    }
}
