/*
 * Checks the dealer from the row of tiers to the finished purchase, with deliveries, bosses' cars,
 * promotions and closed tiers. OpenTiers shows the row, TapTier centres or opens a tier, and
 * OpenCar uses both and then leafs to a car. Remote switches come from a temporary folder that
 * each test publishes for itself; tests about bosses fetch them explicitly and open the menu anew
 * before they count. Purchases go through the price buttons, and the results are read from Garage,
 * PlayerData and the current pane. Time is let pass with Seconds in the running game or with
 * StayAway outside it.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>Choosing and buying cars at the dealer's.</summary>
public sealed class DealerTests : GarageFixture
{
    /// <summary>
    /// A purchase of this car for cash starts a delivery, while one for gold hands it over at once.
    /// </summary>
    private const string CarWithDelivery = "5";
    /// <summary>
    /// Its delivery is long enough that hurrying it costs more than one gold at the start.
    /// </summary>
    private const string SlowCar = "35";
    /// <summary>
    /// The bosses' entry follows the five ordinary tiers in the row and is addressed like one of
    /// them.
    /// </summary>
    private const int BossTier = 6;

    /// <summary>
    /// A field initializer runs before the constructor of the base class, so the folder is there
    /// even if the base class starts the game and asks for PublishedFolder. Set in a constructor
    /// body, it would come too late for that.
    /// </summary>
    private readonly string published = Publish("""{"boss_dealer_enabled":"1","missing_currency_IAP":"1"}""");

    protected override string PublishedFolder => published;

    /// <summary>
    /// The base class ends first, so that the folder is deleted when the game no longer has use for
    /// it.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(published, recursive: true);
    }

    [Fact]
    public void The_first_tap_centres_a_tier_and_the_second_opens_it()
    {
        OpenTiers();
        TapTier(2);
        Assert.Equal(("T2", DealerPane.State.ChooseFilter), (Dealer.filters.currentItemId, Dealer.currentState));

        TapTier(2);
        Assert.Equal(DealerPane.State.ShowCar, Dealer.currentState);
        Assert.All(Dealer.currentCars, car => Assert.Equal(2, car.tier));
    }

    /// <summary>
    /// Tier 2 opens by beating the boss of tier 1, so 1 means that no boss has been beaten and the
    /// second tap must not open the entry.
    /// </summary>
    [Theory]
    [InlineData(1, DealerPane.State.ChooseFilter)]
    [InlineData(2, DealerPane.State.ShowCar)]
    public void The_bosses_sell_only_to_whoever_has_beaten_one(int unlockedTier, DealerPane.State expected)
    {
        // The switch for the bosses' entry arrives with this fetch; the three seconds give it time
        // before the menu is opened again.
        RemoteConfig.Instance.StartFetch(-1);
        Seconds(3);
        OpenMenu();
        Races.UnlockedTier = unlockedTier;
        OpenTiers();
        TapTier(BossTier);
        TapTier(BossTier);
        Assert.Equal(expected, Dealer.currentState);
    }

    [Fact]
    public void A_bosss_car_leads_to_the_garage_though_gold_was_bought_before()
    {
        RemoteConfig.Instance.StartFetch(-1);
        Seconds(3);
        OpenMenu();
        Races.UnlockedTier = 2;
        OpenCar(CarWithDelivery);
        // Without any money a tap on the gold price leads to an offer of gold, which is bought
        // here. That earlier purchase must not influence where the next one leads.
        SetMoney(0, 0);
        Tap(Dealer.priceButtonGroup.premiumButton);
        Answer("achievements_claim");
        Seconds(1);
        Answer("popup_ok");

        Hand.Hold(Key.Escape);
        TapTier(BossTier);
        TapTier(BossTier);
        // Remembered before the purchase, because afterwards the dealer is no longer the current
        // pane.
        var car = Dealer.currentCar!.id;
        Tap(Dealer.priceButtonGroup.realButton);
        Seconds(2);

        Assert.Equal((PaneType.Garage, car), (Menu.GetCurrentPaneType(), Garage.CurrentPlayerCarId));
        Assert.Contains("boss_car_shop_buy tier_id=1", Hosted.StandIns.EngineAnalytics.Journal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bosss_car_that_comes_late_has_the_paint_that_was_ordered(bool hasLeft)
    {
        RemoteConfig.Instance.StartFetch(-1);
        Seconds(3);
        Races.UnlockedTier = 2;
        OpenMenu();
        OpenTiers();
        TapTier(1);
        TapTier(BossTier);
        TapTier(BossTier);
        TapArrow(Dealer.colorPicker.nextArrow);
        // One step of the picker leads from the first colour to the one at index 1, which is the
        // paint the late car must have.
        var (car, paint) = (Dealer.currentCar!, Dealer.currentCar!.colorIds[1]);
        // The store answers after 320 seconds. At 305 the player has a popup to close and the
        // purchase is still open; the 20 seconds below reach 325, so the car comes in during them.
        Hosted.StandIns.Store.Control.Delay = 320;
        Tap(Dealer.priceButtonGroup.realButton);
        Seconds(305);
        Answer("popup_ok");
        // In one case the player has moved on to the shop by then: the car must still arrive and
        // become current, but the pane must not change.
        if (hasLeft)
        {
            Hand.Press(InfoBar.instance!.ShopAction);
        }
        Seconds(20);

        Assert.Equal(paint, Garage.GetPlayerCar(car.id)!.currentColorId);
        Assert.Equal(hasLeft ? PaneType.Shop : PaneType.Garage, Menu.GetCurrentPaneType());
        Assert.Equal((car.id, car.id), (Garage.CurrentPlayerCarId, InfoBar.instance!.carDisplay.currentCar!.id));
    }

    [Fact]
    public void The_players_own_car_is_shown_as_it_is()
    {
        // Upgrades lift the rating above that of the car as sold, so showing the dealer's own data
        // would be noticed.
        Car.SetAllUpgrades(3);
        OpenCar(FirstCar);
        var rating = $"{Car.GetRating()}";
        Assert.Equal((rating, rating), (Dealer.carTitle.rating.display.Text, InfoBar.instance!.carDisplay.rankDisplay.Text));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(5)]
    public void The_row_of_tiers_opens_with_the_players_in_the_middle_and_two_on_each_side(int tier)
    {
        Races.UnlockedTier = tier;
        OpenMenu();
        OpenTiers();
        var list = Dealer.filters.filterList;
        // Dividing by the width of an entry and its gap turns positions into steps from the
        // middle. For tier 1 the entry of tier 1 is at 0, and two of the other four have to go
        // round to -1 and -2.
        var places = list.items.Select(item => MathF.Round(item.Position.X / (list.elementLength + list.offset), 2)).ToArray();
        Assert.Equal(0, places[tier - 1]);
        Assert.Equal([-2, -1, 0, 1, 2], places.Order());
    }

    [Fact]
    public void A_car_that_arrives_behind_the_shop_leaves_the_top_bar_alone()
    {
        Garage.BuyCar(CarWithDelivery, skipDelivery: false, colorId: null, setAsUsedIfSkipped: false);
        var car = Garage.GetPlayerCar(CarWithDelivery)!;
        // Takes off everything but 30 seconds, so the car arrives during the 35 seconds spent in
        // the shop, with the dealer still behind it.
        Garage.Deliveries.ShortenCarDelivery(car, car.DeliverySeconds - 30);
        OpenCar(CarWithDelivery);
        Hand.Press(InfoBar.instance!.ShopAction);
        Seconds(35);
        Assert.Equal(FirstCar, InfoBar.instance.carDisplay.currentCar!.id);
    }

    [Fact]
    public void The_game_asks_before_a_car_is_hurried_for_gold_and_no_longer_once_it_is_there()
    {
        Garage.BuyCar(CarWithDelivery, skipDelivery: false, colorId: null, setAsUsedIfSkipped: false);
        var car = Garage.GetPlayerCar(CarWithDelivery)!;
        SetMoney(0, 100);
        OpenCar(CarWithDelivery);
        Hand.Press(SceneObject.FindFirst<DeliveryButtonGroup>()!.SkipDeliveryAction);
        // Pressing has asked and not yet paid: the 100 gold are untouched while the question is
        // open.
        Assert.Equal((100, true), (PlayerData.PremiumCurrency, TopPopup != null));
        // Stops just short of the arrival, so that it happens in the running game with the
        // question still open; the question must then close by itself.
        StayAway(car.DeliverySeconds - 1);
        Seconds(2);
        Assert.Null(TopPopup);

        Garage.BuyCar(SlowCar, skipDelivery: false, colorId: null, setAsUsedIfSkipped: false);
        OpenCar(SlowCar);
        Hand.Press(SceneObject.FindFirst<DeliveryButtonGroup>()!.SkipDeliveryAction);
        Answer("popup_buy");
        // The exact price depends on the time left, so it is enough that something was paid and
        // the gold did not fall below zero.
        Assert.InRange(PlayerData.PremiumCurrency, 0, 99);
        Assert.False(Garage.GetPlayerCar(SlowCar)!.IsBeingDelivered);
    }

    [Fact]
    public void The_arrows_of_cars_and_colours_lead_round()
    {
        OpenCar(FirstCar);
        var firstCar = Dealer.currentCar;
        // Makes one step more than the index: from index 2 three steps pass 1 and 0 and go round
        // to the last colour.
        for (var left = Dealer.currentColorIndex; left >= 0; left--)
        {
            TapArrow(Dealer.colorPicker.previousArrow);
        }
        Assert.Equal(Dealer.colorIds.Length - 1, Dealer.currentColorIndex);
        TapArrow(Dealer.carCycler.previousArrow);
        Assert.Same(Dealer.currentCars[^1], Dealer.currentCar);
        // The right arrow key must do the same as the arrow on the screen: from the last car it
        // goes round to the first.
        Input.Feed(new InputSnapshot { PressedKeys = new KeySet(Key.Right) });
        Frames(2);
        Assert.Same(firstCar, Dealer.currentCar);
    }

    [Fact]
    public void A_car_for_cash_arrives_later()
    {
        var car = OpenCar(CarWithDelivery);
        TapArrow(Dealer.colorPicker.nextArrow);
        var color = Dealer.colorIds[1];
        // Exactly the price and no gold, so the purchase must succeed at the limit and leave zero.
        SetMoney(car.price.Cash, 0);

        Buy(Dealer.priceButtonGroup.cashButton);

        var owned = Garage.GetPlayerCar(car.id)!;
        Assert.Equal((0, color, true), (PlayerData.Cash, owned.currentColorId, owned.IsBeingDelivered));
        // A car on its way can't be driven yet, so the old one stays current.
        Assert.Equal(FirstCar, Garage.CurrentPlayerCarId);
        Assert.True(DeliveryWindow.instance!.IsActive());

        StayAway(car.deliveryTime);
        Assert.False(owned.IsBeingDelivered);
    }

    /// <summary>
    /// With 30 seconds left hurrying costs one gold; with none left the car has arrived, the window
    /// has closed itself and nothing is paid.
    /// </summary>
    [Theory]
    [InlineData(30, 1)]
    [InlineData(0, 0)]
    public void An_offer_to_hurry_the_car_costs_what_is_left_when_the_player_comes_back(int secondsLeft, int price)
    {
        OpenCar(SlowCar);
        Buy(Dealer.priceButtonGroup.cashButton);
        var (car, window, gold) = (Garage.GetPlayerCar(SlowCar)!, DeliveryWindow.instance!, PlayerData.PremiumCurrency);
        // The price must start above one, otherwise the one gold paid later would not show that
        // the offer was reckoned anew.
        Assert.True(window.skipPrice > 1);
        // Rewards for levels gained by the purchase are collected first, so that they don't lie
        // over the delivery window.
        while (Menu.levelPopup!.Object.IsActive)
        {
            Hand.Press(Menu.levelPopup.CollectRewardAction);
        }

        StayAway(car.DeliverySeconds - secondsLeft);
        Seconds(1);
        if (secondsLeft > 0)
        {
            Hand.Press(window.SkipAction);
        }
        Assert.Equal((gold - price, false, false), (PlayerData.PremiumCurrency, car.IsBeingDelivered, window.IsActive()));
    }

    [Fact]
    public void A_car_for_gold_and_the_very_first_one_are_there_at_once()
    {
        OpenCar(CarWithDelivery);
        Buy(Dealer.priceButtonGroup.premiumButton);
        Assert.Equal((CarWithDelivery, false), (Garage.CurrentPlayerCarId, Car.IsBeingDelivered));

        // In this step of the tutorial the player buys the very first car, and even a purchase for
        // cash must then skip the delivery.
        TutorialManager.Instance.ChangeStep(TutorialStep.BuyCarReceivedMoney);
        LeafTo("6");
        Buy(Dealer.priceButtonGroup.cashButton);
        Assert.Equal(("6", false), (Garage.CurrentPlayerCarId, Car.IsBeingDelivered));
    }

    [Fact]
    public void Without_the_money_nothing_is_bought()
    {
        var car = OpenCar(CarWithDelivery);
        // One short in both currencies, the closest case that must still be refused.
        SetMoney(car.price.Cash - 1, car.price.PremiumCurrency - 1);

        foreach (var price in new[] { Dealer.priceButtonGroup.cashButton, Dealer.priceButtonGroup.premiumButton })
        {
            Tap(price);
            Answer("popup_no_thanks");
        }
        Assert.False(Garage.IsCarOwned(car.id));
        Assert.Equal((car.price.Cash - 1, car.price.PremiumCurrency - 1), (PlayerData.Cash, PlayerData.PremiumCurrency));
    }

    [Fact]
    public void A_car_of_a_closed_tier_says_what_opens_it()
    {
        Races.UnlockedTier = 1;
        // A car of the closed tier with a gold price is chosen, so the notice has to appear even
        // where gold is asked.
        var car = Garage.GetCars(car => car.tier == 2 && car.price.HasPremiumPrice(), excludeOwned: true, tier: 0)[0];
        OpenCar(car.id);
        Assert.True(Dealer.offer.buyText.Object.IsActiveInHierarchy);
        Assert.Contains("boss of tier 1", Dealer.offer.buyText.Text);
        Races.UnlockedTier = 2;
        OpenCar(car.id);
        Assert.False(Dealer.offer.buyText.Object.IsActiveInHierarchy);
    }

    /// <summary>
    /// The first car has neither emblem and shows that both stay hidden for the others.
    /// </summary>
    [Theory]
    [InlineData("37", false, false)]
    [InlineData("38", true, false)]
    [InlineData("76", false, true)]
    public void Two_cars_have_emblems_of_their_own(string carId, bool hasNewWarsaw, bool hasMeluzyna)
    {
        DriveCar(carId, levels: 0);
        Open(PaneType.Garage);
        // Coming from the garage, the dealer opens at the player's current car, so no leafing is
        // needed.
        Hand.Press(Menu.garagePane!.DealerAction);
        Assert.Equal(carId, Dealer.currentCar!.id);
        Assert.Equal((hasNewWarsaw, hasMeluzyna), (Dealer.newWarsawLogo.IsActive, Dealer.meluzynaLogo.IsActive));
    }

    [Fact]
    public void A_promoted_car_costs_what_its_discount_says()
    {
        Races.UnlockedTier = 3;
        var car = OpenCar(PromotionManager.Instance.PromotedCars.GetNormalPromoCar(1)!);
        // A discount of 33 percent leaves 67: a price of 10000 becomes 6700. The label, the button
        // and the money taken must agree on it.
        var discounted = (int)Math.Round(car.price.Cash * 0.67);
        Assert.Contains("33", Dealer.offer.discountDisplay.Text);
        Assert.Equal(FormatHelper.FormatAmount(discounted), Dealer.priceButtonGroup.cashButton.display.Text);

        Buy(Dealer.priceButtonGroup.cashButton);
        Assert.Equal(Plenty - discounted, PlayerData.Cash);
    }

    [Fact]
    public void The_dealer_tells_of_a_cheaper_car_and_leads_to_it()
    {
        Races.UnlockedTier = 3;
        // Takes back what the base class has set, so that the notice comes when the dealer opens.
        PromotionManager.Instance.PromotedCars.NotifiedAboutNormalPromotions = false;
        OpenTiers();
        Answer("popup_ok");
        Assert.Equal(PromotionManager.Instance.PromotedCars.GetNormalPromoCar(2), Dealer.currentCar!.id);
        Assert.True(Dealer.offer.discountGroup.IsActive);
    }

    /// <summary>
    /// Makes a new folder for each call, so tests can't read or delete the switches of one another.
    /// </summary>
    private static string Publish(string remoteConfiguration)
    {
        var folder = Directory.CreateTempSubdirectory("vorta-published-").FullName;
        File.WriteAllText(Path.Combine(folder, "remote_configuration.json"), remoteConfiguration);
        return folder;
    }

    private static void OpenTiers() => Open(PaneType.CarShop);

    private static CarData OpenCar(string id)
    {
        OpenTiers();
        // A tier in the middle opens with one tap and another needs two, so tapping goes on until
        // the choice is over. The tier must be open to the player, or the state would not change.
        while (Dealer.currentState == DealerPane.State.ChooseFilter)
        {
            TapTier(Garage.GetCar(id)!.tier);
        }
        LeafTo(id);
        return Dealer.currentCar!;
    }

    private static void LeafTo(string id)
    {
        for (var i = 0; Dealer.currentCar!.id != id; i++)
        {
            // After as many steps as there are cars the cycler has gone round, so a car that isn't
            // on offer fails the test with its id instead of leafing on without end.
            Assert.True(i < Dealer.currentCars.Length, $"Car {id} is not for sale");
            TapArrow(Dealer.carCycler.nextArrow);
        }
    }

    private static void TapTier(int tier)
    {
        Tap(Dealer.filters.filterList.items.Select(item => item.Object.GetComponent<ButtonListItem>()!).Single(item => item.itemId == $"T{tier}"));
        // The row slides after a tap; the next tap or check has to wait until it has come to rest.
        Seconds(1);
    }
}
