/*
 * Buys weekend packs at fixed dates and compares what the cards promise with what reaches the
 * wallet, the garage and the unpacking window. StartAt moves the clock and starts the game again,
 * so that the date picks the set: the first Friday sells set 1, whose high card holds a car, and
 * the second Friday sells set 2. From there a test either opens the packs page or wins a race,
 * which can bring the high pack as a popup. Changes made to garage, tier or set come before the
 * page is opened again, since the cards are read after that.
 */
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>What cards promise and purchases give.</summary>
public sealed class SuperPackSaleTests : SuperPackFixture
{
    /// <summary>
    /// Id of the car that is the main reward of the high card on the first Friday.
    /// </summary>
    private const string OfferedCar = "26";

    [Fact]
    public void A_pack_gives_all_at_once_and_is_sold_out_after_its_last_use()
    {
        StartAt(SecondFriday);
        OpenPacks();
        Assert.Equal(("1/1", "×3", "2.99 USD"), (Sale.high.offerUsage.Text, Sale.high.valueText.Text, Sale.high.priceText.Text));
        Buy(Sale.high);
        // The unpacking is still running here, yet fuel and money have already arrived: the pack
        // is paid out at once and not when its boxes are closed.
        Assert.True(LootboxManager.isAnimationPlaying);
        Assert.False(Store.tabCanvas.IsActive);
        Assert.Equal((20, 20), (PlayerData.MaxFuel, PlayerData.Fuel));
        Assert.True(PlayerData.Cash >= 55000 && PlayerData.PremiumCurrency >= 144);
        var wallet = (PlayerData.Cash, PlayerData.PremiumCurrency);

        // The game is killed during the unpacking. The same wallet and fuel limit a minute later
        // show that the rewards had already been saved.
        StartAt(SecondFriday.AddMinutes(1), isKilled: true);
        Assert.Equal((wallet, 20), ((PlayerData.Cash, PlayerData.PremiumCurrency), PlayerData.MaxFuel));
        OpenPacks();
        Assert.Equal(("0/1", true), (Sale.high.offerUsage.Text, Sale.high.soldOut.Object.IsActive));
        // The card now reads 0/1, and a tap on it must not reach the store.
        Buy(Sale.high);
        Assert.DoesNotContain(Hosted.StandIns.Store.Journal, line => line.StartsWith("purchase", StringComparison.Ordinal));
    }

    [Fact]
    public void Boxes_are_shown_one_after_the_other_then_the_player_is_thanked()
    {
        StartAt(SecondFriday);
        OpenPacks();
        Buy(Sale.mid);
        // The order matters: leaving box 1 brings up box 9 in the same window. The thanks wait
        // until the last box is closed.
        foreach (var lootbox in new[] { "1", "9" })
        {
            var window = Menu.lootboxUnpackWindow!;
            Assert.Equal(lootbox, window.currentLootbox!.lootboxId);
            Hand.Press(window.SkipAction);
            Hand.Press(window.ExitAction);
        }
        Frames(5);
        Assert.Equal("popup_iap_label", TopPopup!.labelDisplay!.localizationId);
        Answer("popup_ok");
        Assert.True(Store.tabCanvas.IsActive);
        // One of two uses is left, so the card stays on sale.
        Assert.Equal("1/2", Sale.mid.offerUsage.Text);
    }

    [Fact]
    public void Who_owns_the_car_gets_another_of_its_tier()
    {
        StartAt(FirstFriday);
        var tier = Garage.GetCar(OfferedCar)!.tier;
        OpenPacks();
        Assert.Equal(Garage.GetCar(OfferedCar)!.displayName, Sale.high.mainRewardName.Text);
        // The middle card has nothing in its way, while the car on the high card can't race until
        // the boss of the tier below is beaten.
        Assert.Equal(("", $"Races only after the boss of tier {tier - 1}"), (Sale.mid.hindrance.Text, Sale.high.hindrance.Text));
        // Unlocking the tier clears the hindrance, and owning the car makes the card promise
        // another one of the same tier. The page is opened again to show both.
        Races.UnlockedTier = tier;
        Garage.AwardCar(OfferedCar);
        OpenPacks();
        Assert.Equal(($"A car of tier {tier}", ""), (Sale.high.mainRewardName.Text, Sale.high.hindrance.Text));
        var others = Garage.GetUnownedCarsInTier(tier);
        Buy(Sale.high);
        Assert.Equal(others.Count - 1, Garage.GetUnownedCarsInTier(tier).Count);
        // A car given in place of the offered one does not count as the main reward.
        Assert.False(Weekend.ReceivedMainReward);
    }

    [Fact]
    public void Who_owns_all_cars_of_the_tier_gets_gold()
    {
        StartAt(FirstFriday);
        // With no car of the tier left to give, the pack adds its substitute amount to its own
        // gold. A pack of 100 gold with a substitute of 50 would show 150.
        Garage.GetUnownedCarsInTier(Garage.GetCar(OfferedCar)!.tier).ForEach(Garage.AwardCar);
        OpenPacks();
        var gold = Sale.high.myData!.currencyReward.PremiumCurrency + Sale.high.myData.alternativeMainRewardAmount;
        Assert.Equal($"{gold}", Sale.high.premium.currencyValue.Text);
        var before = PlayerData.PremiumCurrency;
        Buy(Sale.high);
        Assert.True(PlayerData.PremiumCurrency >= before + gold);
    }

    [Fact]
    public void A_bought_car_is_shown_in_the_garage()
    {
        StartAt(FirstFriday);
        OpenPacks();
        Buy(Sale.high);
        // The car is owned before its unpacking is skipped. Only after that window is left does
        // the garage open on top of the shop, with this car in view.
        Assert.True(Garage.IsCarOwned(OfferedCar) && Weekend.ReceivedMainReward);
        Hand.Press(Menu.lootboxUnpackWindow!.SkipAction);
        Hand.Press(Menu.lootboxUnpackWindow.ExitAction);
        Seconds(1);
        Assert.Equal(("Main Shop Garage", OfferedCar), (Stack, Menu.garagePane!.currentCar!.carId));
    }

    [Fact]
    public void Whoever_has_yet_to_buy_the_first_car_stays_in_the_shop()
    {
        StartAt(FirstFriday);
        OpenPacks();
        // At this step of the tutorial the purchase must not lead to the garage. The player is
        // thanked and stays in the shop.
        TutorialManager.Instance.ChangeStep(TutorialStep.BuyCarReceivedMoney);
        Buy(Sale.high);
        Hand.Press(Menu.lootboxUnpackWindow!.SkipAction);
        Hand.Press(Menu.lootboxUnpackWindow.ExitAction);
        Seconds(1);
        Answer("popup_ok");
        Assert.Equal(("Main Shop", true), (Stack, Store.tabCanvas.IsActive));
    }

    [Fact]
    public void A_won_race_brings_the_largest_pack_once()
    {
        StartAt(FirstFriday);
        Win();
        var popup = Menu.specialOfferPopup!;
        Assert.True(popup.IsActive());
        Assert.Equal((1, true), (Reports("super_offer_show"), SpecialOfferController.specialOffersSeen));
        Tap(popup, nameof(SpecialOfferPopup.BuyAction));
        Frames(10);
        Assert.Equal((false, true), (popup.IsActive(), Garage.IsCarOwned(OfferedCar)));
        Assert.Contains(
            Hosted.StandIns.PlatformAnalytics.Journal, line => line.Contains("super_offer_buy") && line.Contains("place=popup"));
        // Clears what the purchase left on screen, so that it can't stand in the way of the next
        // race.
        PopupManager.ClearAll();

        Win();
        Assert.False(Menu.specialOfferPopup!.IsActive());
        OpenPacks();
        // Neither the second win nor the visit to the packs page adds another report of the offer
        // being shown.
        Assert.Equal(1, Reports("super_offer_show"));
    }

    [Fact]
    public void A_pack_whose_weekend_is_over_by_its_turn_is_not_offered()
    {
        StartAt(FirstFriday);
        // A message put first in the queue during the race keeps the pack waiting. Two days after
        // Friday 10:00 the sale has ended, so the pack must be dropped when its turn comes.
        Win(meanwhile: static () => Game.Offers.Sell(
            static _ => PopupManager.Say("seller", new Question("popup_boss_hello_label", "popup_one_time", PopupButtonParams.Green("popup_ok"))),
            isFirst: true));
        Assert.False(SpecialOfferController.specialOffersSeen);
        Clock.Advance(TimeSpan.FromDays(2));
        Win();
        Assert.Equal((false, false), (SpecialOfferController.specialOffersEnabled, Menu.specialOfferPopup!.IsActive()));
    }

    [Fact]
    public void An_open_offer_goes_with_its_weekend()
    {
        StartAt(FirstFriday);
        Win();
        Assert.True(Menu.specialOfferPopup!.IsActive());
        // The sale ends while the popup is open, and the popup must close by itself within a
        // second.
        Clock.Advance(TimeSpan.FromDays(2));
        Seconds(1);
        Assert.False(Menu.specialOfferPopup.IsActive());
    }

    [Fact]
    public void A_set_of_two_has_no_low_card_and_a_missing_one_ends_the_sale()
    {
        StartAt(SecondFriday);
        var set = SpecialOfferController.GetOfferedSet()!;
        // Changes the very set that the sale reads. Two packs fill the middle and the high card in
        // that order, and the low card is hidden.
        set.datas = set.datas[..2];
        OpenPacks();
        Assert.Equal((false, set.datas[0], set.datas[1]), (Sale.low.Object.IsActive, Sale.mid.myData, Sale.high.myData));

        // The packs page is left first, so that it is opened anew and finds the empty set. That
        // ends the sale and leads to the gold window.
        Hand.Press(Store.ShowCashAction);
        set.datas = [];
        Hand.Press(Store.ShowSpecialOffersAction);
        Assert.Equal((false, Store.premiumWindow), (SpecialOfferController.specialOffersEnabled, Store.currentWindow));
    }

    [Fact]
    public void A_higher_group_gets_its_packs_with_the_purchase_after_the_one_that_led_there()
    {
        StartAt(SecondFriday);
        Hosted.StandIns.RemoteConfiguration.Published["super_offer_controller_pricepoint_refresh"] = "1";
        Hosted.StandIns.RemoteConfiguration.FetchAndActivate();
        Frames(5);
        // The first purchase is counted under group 0, giving (0, 1), though its price already
        // leads to group 1. The change comes with the second purchase, after which the counts
        // stand at zero, giving (1, 0).
        foreach (var (group, bought) in new[] { (0, 1), (1, 0) })
        {
            StoreManager.PurchaseItem("super_offer_14");
            Frames(10);
            Assert.Equal((group, bought), (Weekend.OfferPricepoint, Weekend.OfferBought[1]));
        }
    }

    /// <summary>
    /// Starts the current race of tier 1, runs the given action before the finish, and then returns
    /// to the main screen, where a second is left for an offer to appear.
    /// </summary>
    private static void Win(Action? meanwhile = null)
    {
        Go(Races.GetTierData(1).influenceRaceGroup.GetCurrentRace());
        meanwhile?.Invoke();
        FinishRace();
        Walk.GoTo(PaneType.Main);
        Seconds(1);
    }
}
