using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.Store;
using VortaRun.Game.UI;
using VortaRun.Services;

namespace VortaRun.Game.Tests.Offers;

/// <summary>Boss cars, monster trucks and the first pack of a new player.</summary>
public sealed class SpecialSaleTests : OfferScreensFixture
{
    private const string BossCar = "66";

    private static BossCarPane BossPane => Menu.bossCarPane!;

    [Fact]
    public void Whoever_leaves_a_bosss_car_is_asked_once()
    {
        Offers.MarkTierUnlocked(2);
        Menu.ShowPendingBossCar();
        Seconds(1);
        Assert.Equal((BossCar, "2.99 USD"), (BossPane.carId, BossPane.priceDisplay.Text));
        Hand.Hold(Key.Escape);
        Answer("popup_no");
        Assert.Equal("Main BossCar", Stack);
        Hand.Hold(Key.Escape);
        Answer("popup_yes");
        Seconds(1);
        Assert.Equal(("Main", null), (Stack, Offers.pendingBossCarTier));
    }

    [Fact]
    public void Buying_a_bosss_car_puts_it_into_use_and_any_other_purchase_does_not()
    {
        Offers.MarkTierUnlocked(2);
        Menu.ShowPendingBossCar();
        Seconds(1);
        StoreManager.PurchaseItem("cash_1");
        Frames(10);
        Assert.Equal((FirstCar, "Main BossCar"), (Garage.CurrentPlayerCarId, Stack));
        PopupManager.ClearAll();

        Buy(BossPane, nameof(BossCarPane.PurchaseAction));
        Seconds(1);
        Assert.Equal((BossCar, "Main Garage"), (Garage.CurrentPlayerCarId, Stack));
    }

    [Theory]
    [InlineData(MonsterOfferType.Single, "monster_pack_3", "94")]
    [InlineData(MonsterOfferType.Multi, "monster_pack_all", "92 93 94 95 96")]
    public void An_offered_truck_is_owned_once_bought(MonsterOfferType offer, string product, string cars)
    {
        MapPane.lastChosenTier = 3;
        MonsterOffersManager.Instance.SetOfferToShow(offer);
        Menu.ShowMonsterOffer("test");
        var window = Menu.monsterOfferWindow!;
        Assert.Equal(StoreManager.GetPriceStringFor(product), window.windowOfferGroup.priceLabel.Text);
        Frames(2);
        Buy(window, nameof(MonsterTruckOfferWindow.BuyAction));
        Assert.Equal(cars, string.Join(' ', MonsterOffersManager.monsterCarIds.Where(Garage.IsCarOwned)));
        Assert.False(window.IsActive());

        MonsterOffersManager.Instance.SetOfferToShow(offer);
        Menu.ShowMonsterOffer("test");
        Assert.False(window.IsActive());
    }

    [Fact]
    public void The_starting_pack_comes_once_unless_it_is_forced()
    {
        var window = Menu.specialStartingOffer!;
        Menu.ShowStartingOffer();
        Assert.True(window.IsActive());
        Assert.Equal(("starting_offer_subparts", "30 000"), (window.bonus1Text.localizationId, window.bonus3Text.display.Text));
        Hand.Hold(Key.Escape);

        OpenMenu();
        Menu.ShowStartingOffer();
        Assert.False(Menu.specialStartingOffer!.IsActive());
        Menu.specialStartingOffer.Show(0, StartOfferShowCases.REPEAT_MODE, forceShow: true);
        Frames(2);
        Buy(Menu.specialStartingOffer, nameof(SpecialStartingOfferWindow.ButtonAccept));
        Assert.False(Menu.specialStartingOffer.IsActive());
        Assert.True(PlayerOffers.IsStarterIapBought);
        Assert.Contains(Hosted.StandIns.PlatformAnalytics.Journal, line => line.Contains("starter_pack_buy") && line.Contains("milestone=7"));
    }

    [Fact]
    public void Without_a_network_no_offer_takes_money()
    {
        GameEngine.Network.IsConnected = false;
        Offers.StarterPacks.MarkStarterPackStarted("starterpack_4", 1000);
        Packs.ShowAny();
        MapPane.lastChosenTier = 1;
        MonsterOffersManager.Instance.SetOfferToShow(MonsterOfferType.Single);
        Menu.ShowMonsterOffer("test");
        Menu.specialStartingOffer!.Show(0, StartOfferShowCases.REPEAT_MODE, forceShow: true);
        foreach (var buy in new Action[]
        {
            Packs.starterPackGroup.BuyAction, Menu.monsterOfferWindow!.BuyAction, Menu.specialStartingOffer.ButtonAccept, BossPane.PurchaseAction,
        })
        {
            buy();
            Assert.Equal("please_try_again_later_vs", TopPopup!.bodyDisplay!.localizationId);
            PopupManager.ClearAll();
            Frames(5);
        }
        Assert.Equal(0, StoreManager.totalPurchasedCost);
        Assert.DoesNotContain(Hosted.StandIns.Store.Journal, line => line.Contains("purchase"));
    }
}
