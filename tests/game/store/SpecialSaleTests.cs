using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>Boss cars, monster trucks and the first pack of a new player.</summary>
public sealed class SpecialSaleTests : OfferScreensFixture
{
    /// <summary>
    /// The car sold for the first tier's boss: buying the product of GetBossCar(1) makes this id an
    /// owned one.
    /// </summary>
    private const string BossCar = "66";
    private const string FastCar = "30";

    private static BossCarPane BossPane => Menu.bossCarPane!;

    /// <summary>
    /// The first Escape is answered with no, which keeps the pane open. The second is answered with
    /// yes, which closes it and also clears PendingBossCarTier, so nothing is left to offer at the
    /// next visit.
    /// </summary>
    [Fact]
    public void Whoever_leaves_a_bosss_car_is_asked_once()
    {
        BeatBoss();
        Assert.Equal((BossCar, "2.99 USD"), (BossPane.carId, BossPane.priceDisplay.Text));
        Hand.Hold(Key.Escape);
        Answer("popup_no");
        Assert.Equal("Main BossCar", Stack);
        Hand.Hold(Key.Escape);
        Answer("popup_yes");
        Seconds(1);
        Assert.Equal(("Main", null), (Stack, Offers.PendingBossCarTier));
    }

    /// <summary>
    /// Three rounds share one pending offer. Won offline, it stays silent; left offline, it closes
    /// without a question; left for the shop, it survives a restart. Each round relies on the one
    /// before not having used the offer up.
    /// </summary>
    [Fact]
    public void A_bosss_car_waits_until_it_can_be_bought_and_the_player_has_decided()
    {
        GameEngine.Network.IsConnected = false;
        WinBossRace(step: 8);
        ComeHome();
        Assert.Null(TopPopup);

        GameEngine.Network.IsConnected = true;
        Win();
        Answer("popup_sure");
        Seconds(1);
        // The connection goes while the pane is open. Escape then leads straight to the main
        // screen, and the next win still brings the question, so this exit doesn't count as a
        // decision.
        GameEngine.Network.IsConnected = false;
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal(("Main", null), (Stack, TopPopup));

        GameEngine.Network.IsConnected = true;
        Win();
        Answer("popup_sure");
        Seconds(1);
        // Going to the shop isn't a decision either, so after the restart the pending tier must
        // still be 1.
        Hand.Press(InfoBar.instance!.ShopAction);
        Seconds(1);
        StartAgain(isKilled: false);
        Assert.Equal(1, Offers.PendingBossCarTier);

        // An ordinary race is enough here: the boss was beaten in the first round, and only the
        // return to the main screen has to be repeated.
        static void Win()
        {
            Go(RaceVariant.Influence);
            FinishRace();
            Hand.Press(((ResultsPane)Menu.resultsPane!).SkipAction);
            ComeHome();
        }

        static void ComeHome()
        {
            Seconds(3);
            Walk.GoTo(PaneType.Main);
            Seconds(1);
        }
    }

    [Fact]
    public void A_bosss_car_is_not_offered_to_whoever_has_got_it_meanwhile()
    {
        WinBossRace(step: 8);
        Seconds(3);
        // Bought directly by product id, before the player comes back to the main screen. The
        // popups that follow are cleared, so that Escape acts on the screen below and any question
        // seen afterwards would come from the boss's offer.
        StoreManager.PurchaseItem(Shop.GetBossCar(1)!.id);
        Seconds(1);
        PopupManager.ClearAll();
        Assert.True(Garage.IsCarOwned(BossCar));
        Hand.Hold(Key.Escape);
        Seconds(2);
        Assert.Equal(("Main", null), (Stack, TopPopup));
    }

    /// <summary>
    /// With PaysLater the purchase stays open, and so does the pane. After ConfirmPending and three
    /// minutes away, the garage must have taken the pane's place and the new car must be in use.
    /// </summary>
    [Fact]
    public void A_bosss_car_whose_payment_arrives_while_it_is_shown_is_no_longer_for_sale()
    {
        BeatBoss();
        Hosted.StandIns.Store.PaysLater = true;
        Buy(BossPane, nameof(BossCarPane.PurchaseAction));
        Assert.Equal("Main BossCar", Stack);
        Hosted.StandIns.Store.ConfirmPending();
        StayAway(TimeSpan.FromMinutes(3));
        Seconds(3);
        Assert.Equal((BossCar, "Main Garage"), (Garage.CurrentPlayerCarId, Stack));
    }

    /// <summary>
    /// Compares the lights of the car three times: when first offered, after a trip to the shop,
    /// and on the main showcase once it is bought.
    /// </summary>
    [Fact]
    public void A_bosss_car_keeps_its_neons_through_the_shop_and_a_late_answer()
    {
        BeatBoss();
        var lights = Lights(Menu.specialShowcase!);
        GoShopping();
        Assert.Equal(lights, Lights(Menu.specialShowcase!));

        // The wait of 315 outlasts the store's delay of 310, leaving 5 for the answer to be
        // handled and the garage to open.
        Hosted.StandIns.Store.Control.Delay = 310;
        Buy(BossPane, nameof(BossCarPane.PurchaseAction));
        Seconds(315);
        Assert.Equal((BossCar, "Main Garage"), (Garage.CurrentPlayerCarId, Stack));
        Assert.Equal(lights, Lights(Menu.mainShowcase!));

        // Assert.Equal compares arrays element by element, so a missing light or a changed order
        // fails as surely as a wrong colour. The stage must already hold a model.
        static Color[] Lights(CarShowcase stage) => [.. stage.model!.Object.GetComponentsInChildren<SpriteRenderer>().Select(light => light.Color)];
    }

    [Fact]
    public void Buying_a_bosss_car_puts_it_into_use_and_any_other_purchase_does_not()
    {
        BeatBoss();
        // Money bought while the boss's pane is open must change neither the car in use nor the
        // stack. Only the purchase made with the pane's own button leads to the garage.
        StoreManager.PurchaseItem("cash_1");
        Frames(10);
        Assert.Equal((FirstCar, "Main BossCar"), (Garage.CurrentPlayerCarId, Stack));
        PopupManager.ClearAll();

        Buy(BossPane, nameof(BossCarPane.PurchaseAction));
        Seconds(1);
        Assert.Equal((BossCar, "Main Garage"), (Garage.CurrentPlayerCarId, Stack));
    }

    /// <summary>
    /// One case sells a single truck after a refused change of car, the other all five after the
    /// last boss race but one.
    /// </summary>
    [Theory]
    [InlineData(false, "monster_pack_1", "92")]
    [InlineData(true, "monster_pack_all", "92 93 94 95 96")]
    public void An_offered_truck_is_owned_once_bought(bool isAll, string product, string cars)
    {
        if (isAll)
        {
            WinLastRaceButOne();
        }
        else
        {
            KeepWrongCar();
        }
        var window = Menu.monsterOfferWindow!;
        Assert.Equal(StoreManager.GetPriceStringFor(product), window.windowOfferGroup.priceLabel.Text);
        // In the offer of all five trucks, four carry the note about races that must come first;
        // the offer of one truck has no such note.
        Assert.Equal(isAll ? 4 : 0, window.Object.GetComponentsInChildren<Label>().Count(label => label.Text.StartsWith("Races only after", StringComparison.Ordinal)));
        Frames(2);
        Buy(window, nameof(MonsterTruckOfferWindow.BuyAction));
        // Filtering the whole list of trucks also proves that no others were granted: the first
        // case must give "92" alone.
        Assert.Equal(cars, string.Join(' ', MonsterOffersManager.monsterCarIds.Where(Garage.IsCarOwned)));
        Assert.False(window.IsActive());

        // The same situation that brought the offer must not bring it again after the purchase.
        KeepWrongCar();
        Assert.False(Menu.monsterOfferWindow!.IsActive());
    }

    /// <summary>
    /// The window is first opened by hand, then expected to stay away on entering the menu, and
    /// finally brought back by points. Buying it there must close it, set IsStarterIapBought and
    /// reach the analytics journal.
    /// </summary>
    [Fact]
    public void The_starting_pack_comes_once_unless_it_is_forced()
    {
        Offers.StarterPacks.MarkStarterPackStarted("starterpack_4", 1000);
        OpenStartingPack();
        var window = Menu.specialStartingOffer!;
        Assert.True(window.IsActive());
        Assert.Equal(("starting_offer_subparts", "30 000"), (window.bonus1Text.localizationId, window.bonus3Text.display.Text));
        Hand.Hold(Key.Escape);

        OpenMenu();
        Assert.False(Menu.specialStartingOffer!.IsActive());
        RepeatStartingPack();
        Buy(Menu.specialStartingOffer, nameof(SpecialStartingOfferWindow.ButtonAccept));
        Assert.False(Menu.specialStartingOffer.IsActive());
        Assert.True(PlayerOffers.IsStarterIapBought);
        Assert.Contains(Hosted.StandIns.PlatformAnalytics.Journal, line => line.Contains("starter_pack_buy") && line.Contains("milestone=7"));
    }

    [Fact]
    public void After_the_kind_of_race_that_has_brought_the_starting_pack_it_comes_again()
    {
        // The mode is set before the first race. Points are added at the end of each round, so the
        // first showing needs only the race, and the second comes after a race with 5 points
        // added.
        SetRemote("starter_pack_mode", "1;5;1");
        for (var offer = 0; offer < 2; offer++)
        {
            Go(RaceVariant.Influence);
            FinishRace();
            Hand.Press(((ResultsPane)Menu.resultsPane!).SkipAction);
            Walk.Enter(PaneType.RaceMap);
            Seconds(1);
            Assert.True(Menu.specialStartingOffer!.IsActive());
            Hand.Hold(Key.Escape);
            PlayerOffers.AddPointsToStarterIap(5);
        }
    }

    [Fact]
    public void The_starting_pack_does_not_sell_a_car_that_is_owned()
    {
        SetRemote("starter_pack_mode", "2;3;1");
        // The car has to be owned before the menu opens, since that is where the pack would
        // appear. The points are added as usual, which leaves ownership as the reason for its
        // absence.
        Garage.AwardCar("71");
        RepeatStartingPack();
        Assert.False(Menu.specialStartingOffer!.IsActive());
    }

    [Theory]
    [InlineData("boss's car")]
    [InlineData("truck")]
    [InlineData("pack")]
    [InlineData("starting pack")]
    public void Without_a_network_no_offer_takes_money(string offer)
    {
        Action buy;
        switch (offer)
        {
            case "boss's car":
                BeatBoss();
                buy = BossPane.PurchaseAction;
                break;
            case "truck":
                KeepWrongCar();
                buy = Menu.monsterOfferWindow!.BuyAction;
                break;
            case "pack":
                Offers.StarterPacks.MarkStarterPackStarted("starterpack_4", 1000);
                OpenPacks();
                buy = Packs.starterPackGroup.BuyAction;
                break;
            default:
                RepeatStartingPack();
                buy = Menu.specialStartingOffer!.ButtonAccept;
                break;
        }
        // Cut only now, because the offer has to be on screen first; a boss's car, for one, isn't
        // offered offline. The press must then end in a message, with nothing spent and no
        // purchase in the store's journal.
        GameEngine.Network.IsConnected = false;
        Hand.Press(buy);
        Assert.Equal("please_try_again_later_vs", TopPopup!.bodyDisplay!.localizationId);
        Assert.Equal(0, StoreManager.totalPurchasedCost);
        Assert.DoesNotContain(Hosted.StandIns.Store.Journal, line => line.Contains("purchase"));
    }

    /// <summary>Wins the last race against the first tier's boss, whose car is then for sale.</summary>
    private static void BeatBoss()
    {
        // Step 8 is the race that puts the boss's car up for sale. No popup may show over the
        // results; Escape leaves them, and the question then met is answered with "popup_sure",
        // which opens the pane.
        WinBossRace(step: 8);
        Seconds(3);
        Assert.Null(TopPopup);
        Hand.Hold(Key.Escape);
        Seconds(2);
        Answer("popup_sure");
        Seconds(1);
    }

    /// <summary>Comes to the map from the race after which all trucks are offered to those who know the shop's packs.</summary>
    private static void WinLastRaceButOne()
    {
        // Set before the race, so that it already holds when the map is reached.
        SpecialOfferController.specialOffersSeen = true;
        WinBossRace(step: 7);
        Hand.Press(((ResultsPane)Menu.resultsPane!).NextAction);
        Seconds(2);
    }

    private static void WinBossRace(int step)
    {
        PlayerOffers.IsStarterIapBought = true; // It would be offered first.
        Car.decalPromptCounter = 100;
        // Setting the step directly spares driving the earlier races; GetCurrentRace then returns
        // the race of that step, so the order of these two lines matters.
        Tier(1).bossRaceGroup.CurrentTotalStep = step;
        Go(Tier(1).bossRaceGroup.GetCurrentRace());
        FinishRace();
        Hand.Press(((ResultsPane)Menu.resultsPane!).SkipAction);
    }

    /// <summary>Tries a race of the first tier with a better car, and wants to change it for no other.</summary>
    private static void KeepWrongCar()
    {
        // The car is awarded before it is put into use. Refusing the suggested change is what
        // brings the truck's offer, which gets a second to open.
        Garage.AwardCar(FastCar);
        Garage.CurrentPlayerCarId = FastCar;
        TryRace(RaceVariant.Zone);
        Answer("popup_no_thanks");
        Seconds(1);
    }

    private static void OpenStartingPack()
    {
        Hand.Press(Main.VipAction);
        // The window between needs this time to open before its button can be pressed.
        Seconds(0.5f);
        Hand.Press(((BetweenVipPane)Menu.betweenVipWindow!).StarterPackAction);
    }

    /// <summary>Comes into the menu after the races that bring the starting pack again.</summary>
    private static void RepeatStartingPack()
    {
        // The points must be there before the menu is entered, as that is when the pack is
        // considered.
        PlayerOffers.AddPointsToStarterIap(5);
        OpenMenu();
        Seconds(1);
    }
}
