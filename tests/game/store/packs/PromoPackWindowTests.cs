/*
 * Checks the window of packs from listing to purchase: the order of its buttons, what it shows and
 * grants, and what remains open afterwards. Packs are started with a chosen number of seconds
 * left, the window is opened from the main screen, and then the clock, the store's delay or a
 * press moves things on. Clock.Advance shifts the time by which packs end, whereas Seconds and
 * Frames let the game run and react, so tests that cross a deadline use both. Starter packs and
 * one-time offers are started separately but share the one list.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The window of packs: what it lists and shows, and how packs leave it.</summary>
public sealed class PromoPackWindowTests : OfferScreensFixture
{
    /// <summary>
    /// In seconds, the unit in which packs are given their time.
    /// </summary>
    private const int Hour = 60 * 60;
    /// <summary>
    /// Buying this pack grants car 72 and leads to the garage, whereas the next one has no car and
    /// opens a box instead.
    /// </summary>
    private const string CarPack = "starterpack_10";
    private const string BoxPack = "starterpack_11";
    private const string Comeback = "comeback_pack_1_1";

    private static string Listed => string.Join(' ', Packs.Buttons.Select(button => button.packId));

    [Fact]
    public void A_pack_whose_payment_arrives_during_a_race_is_opened_after_the_results()
    {
        Hosted.StandIns.Store.PaysLater = true;
        StoreManager.PurchaseItem("starterpack_1");
        Frames(10);
        Go(RaceVariant.Influence);
        // Paid in the middle of the race. The box must stay closed through the results, even after
        // five seconds, and open only on the map.
        Hosted.StandIns.Store.ConfirmPending();
        FinishRace();
        Seconds(5);
        Assert.False(Menu.lootboxUnpackWindow!.IsActive());
        Hand.Press(((ResultsPane)Menu.resultsPane!).SkipAction);
        Walk.Enter(PaneType.RaceMap);
        Seconds(2);
        Assert.True(Menu.lootboxUnpackWindow.IsActive());
    }

    /// <summary>
    /// The pack with most time left comes first: 5 hours before 2. The first is also the one
    /// selected, and the positions on screen must follow the same order.
    /// </summary>
    [Fact]
    public void Packs_are_listed_by_the_time_that_they_have_left()
    {
        Offers.StarterPacks.MarkStarterPackStarted(CarPack, 2 * Hour);
        Offers.OneTimeOffers.DebugStartOneTimeOffer(Comeback, 5 * Hour);
        OpenPacks();
        Assert.Equal($"{Comeback} {CarPack}", Listed);
        Assert.Equal(Comeback, Packs.currentPackId);
        Assert.True(Packs.Buttons[0].Transform.LocalPosition.X < Packs.Buttons[1].Transform.LocalPosition.X);

        Tap(Packs.Buttons[1].row);
        Assert.Equal(CarPack, Packs.currentPackId);
        Assert.False(Packs.oneTimeGroup.Object.IsActive);

        Tap(Packs, nameof(PromoPackWindow.HideAction));
        Assert.False(Packs.IsActive());
    }

    [Fact]
    public void The_main_screen_names_the_pack_on_offer()
    {
        Offers.OneTimeOffers.DebugStartOneTimeOffer(Comeback, Hour);
        OpenPacks();
        Hand.Press(Packs.HideAction);
        Assert.Equal("Comeback pack", Main.texts.pack.Text);

        // Both packs get an hour, yet the label must change to the starter pack once that one is
        // running too.
        Offers.StarterPacks.MarkStarterPackStarted(CarPack, Hour);
        OpenPacks();
        Assert.Equal("Starter pack", Main.texts.pack.Text);
    }

    [Fact]
    public void Leaving_with_an_ended_pack_asks_first()
    {
        Offers.StarterPacks.MarkStarterPackStarted(CarPack, 6 * Hour);
        Offers.OneTimeOffers.DebugStartOneTimeOffer(Comeback, 7 * Hour);
        OpenPacks();
        Tap(Packs.Buttons[1].row);
        // Six hours end the car pack exactly and leave the comeback offer one hour. The car pack
        // was the second button because it had less time.
        Clock.Advance(TimeSpan.FromHours(6));
        Hand.Hold(Key.Escape);
        Answer("popup_no");
        Assert.Equal((true, CarPack), (Packs.IsActive(), Offers.StarterPacks.currentStarterPackId));

        Hand.Hold(Key.Escape);
        Answer("popup_yes");
        // Confirming closes the window and empties the id of the ended pack only; the other offer
        // must still be active.
        Assert.Equal((false, ""), (Packs.IsActive(), Offers.StarterPacks.currentStarterPackId));
        Assert.Single(Offers.OneTimeOffers.GetActivatedOneTimeOffers());
    }

    [Fact]
    public void Who_buys_a_car_for_want_of_money_is_led_to_it()
    {
        Offers.StarterPacks.MarkStarterPackStarted(CarPack, Hour * 2);
        // Nothing in the game opens this window yet.
        Menu.noFundsIapWindow!.Show(NoFundsIapTypes.HARD, "4.99 USD");
        // Bought through the store and not by a button of the open window, which must nevertheless
        // close and give way to the garage.
        StoreManager.PurchaseItem(CarPack);
        Seconds(1);
        Assert.Equal(("72", false, "Main Garage"), (Garage.CurrentPlayerCarId, Menu.noFundsIapWindow.IsActive(), Stack));
    }

    /// <summary>
    /// The same outcome as from the other window, this time with the pack's own button; the pack
    /// must also stop being active.
    /// </summary>
    [Fact]
    public void A_bought_car_waits_in_the_garage()
    {
        Offers.StarterPacks.MarkStarterPackStarted(CarPack, Hour * 2);
        OpenPacks();
        Buy(Packs.starterPackGroup, nameof(StarterPackGroup.BuyAction));
        Seconds(1);
        Assert.Equal(("72", false, "Main Garage"), (Garage.CurrentPlayerCarId, Packs.IsActive(), Stack));
        Assert.False(Offers.StarterPacks.HasStarterPackActive);
    }

    [Fact]
    public void After_a_pack_without_a_car_its_box_opens_before_the_next_one()
    {
        // Whoever has seen the starting pack isn't led to packs any more, but stays with those that are open.
        PlayerOffers.SetStarterIapVar(RemoteConfig.Instance.StarterPackMode);
        RemoteConfig.Instance.CheckStartingOffer();
        // Nine hours against one put the box pack first, so it is the one bought. The window then
        // stays open on the comeback offer, now the only one listed.
        Offers.StarterPacks.MarkStarterPackStarted(BoxPack, Hour * 9);
        Offers.OneTimeOffers.DebugStartOneTimeOffer(Comeback, Hour);
        OpenPacks();
        Assert.Equal(BoxPack, Packs.currentPackId);
        Buy(Packs.starterPackGroup, nameof(StarterPackGroup.BuyAction));
        Assert.Equal((true, Comeback), (Packs.IsActive(), Packs.currentPackId));
        Assert.Equal(Comeback, Listed);
        // The box lies over the window, so the packs can't be closed until it has been skipped and
        // left.
        Assert.False(Hand.CanPress(Packs.HideAction));

        Hand.Press(Menu.lootboxUnpackWindow!.SkipAction);
        Hand.Press(Menu.lootboxUnpackWindow.ExitAction);
        Seconds(0.2f);
        Hand.Press(Packs.HideAction);
        Assert.False(Packs.IsActive());
    }

    [Fact]
    public void A_pack_that_is_paid_late_leaves_the_one_that_has_taken_its_place()
    {
        Offers.StarterPacks.MarkStarterPackStarted(BoxPack, 9 * Hour);
        OpenPacks();
        // The delay of 20 leaves time to start another pack before the payment is answered; 25
        // seconds then see it through. The late answer must charge for the old pack without
        // removing the new one.
        Hosted.StandIns.Store.Control.Delay = 20;
        Buy(Packs.starterPackGroup, nameof(StarterPackGroup.BuyAction));
        Offers.StarterPacks.MarkStarterPackStarted(CarPack, 9 * Hour);
        Seconds(25);
        Assert.True(StoreManager.totalPurchasedCost > 0);
        Assert.Equal((true, CarPack), (Packs.IsActive(), Packs.currentPackId));
    }

    /// <summary>
    /// The better offer starts in the last hour. With 10 seconds more than that the pack shows 60
    /// 000, with one second less 75 000.
    /// </summary>
    [Theory]
    [InlineData(Hour + 10, 60_000)]
    [InlineData(Hour - 1, 75_000)]
    public void What_is_granted_equals_what_was_shown(int secondsLeft, int cash)
    {
        OpenPackWith(secondsLeft);
        var isBetter = cash > 60_000;
        Assert.Equal(isBetter, Packs.starterPackGroup.betterOfferGroup.IsActive);
        Assert.Equal(FormatHelper.FormatAmount(cash), Packs.starterPackGroup.currencyGroups[0].display.Text);

        var before = PlayerData.Cash;
        // After this press 12 seconds pass before the store's answer is handled, so the first case
        // drops from an hour and 10 seconds to 2 seconds below the hour. The player must still get
        // the 60 000 that was shown.
        Hand.Press(Packs.starterPackGroup.BuyAction);
        // The better offer begins while the player pays.
        Clock.Advance(TimeSpan.FromSeconds(12));
        Frames(10);
        Assert.Equal(cash, PlayerData.Cash - before);
    }

    [Fact]
    public void In_its_last_minutes_a_pack_grows_before_the_players_eyes()
    {
        OpenPackWith(Hour + 3);
        Assert.False(Offers.StarterPacks.IsPackBetterOfferActive);
        // Four seconds take the pack from 3 above the hour to 1 below it. The run of 1.1 seconds
        // after it gives the open window time to notice.
        Clock.Advance(TimeSpan.FromSeconds(4));
        Seconds(1.1f);
        Assert.True(Offers.StarterPacks.IsPackBetterOfferActive);

        // The same pack with new time is an ordinary one again.
        Hand.Press(Packs.HideAction);
        OpenPackWith(2 * Hour);
        Assert.False(Offers.StarterPacks.IsPackBetterOfferActive);
    }

    /// <summary>Opens a pack that has this time left at the moment of the press.</summary>
    private static void OpenPackWith(int seconds)
    {
        // Started with plenty of time first, then set to the wanted rest just before the press.
        // Coming to the main screen thus doesn't eat into margins of only a few seconds.
        Offers.StarterPacks.MarkStarterPackStarted(BoxPack, 9 * Hour);
        OpenPacks(() => Offers.StarterPacks.MarkStarterPackStarted(BoxPack, seconds));
    }
}
