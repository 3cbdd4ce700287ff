/*
 * Covers the garage from purchase to restart: deliveries, the saved list of cars, the choice of
 * the current car, blueprints and the return of parts. Tests act through Garage and Blueprints,
 * then look at the saved game, the log or the events that Listen records. Time moves only through
 * the fixture's Seconds, Frames and RestartGame. Saved data may name cars that the content lacks,
 * and several tests check that such entries survive.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class CarManagerTests : CareerFixture
{
    /// <summary>
    /// Filled only after Listen is called, so a test can do its preparations first without
    /// recording them.
    /// </summary>
    private readonly List<string> events = [];

    /// <summary>A car that the game's content lacks from the next start on.</summary>
    private string? missingCar;

    [Fact]
    public void Cars_arrive_one_after_the_other()
    {
        Listen();
        Garage.BuyCar("12", skipDelivery: false, colorId: 0, setAsUsedIfSkipped: true);
        Seconds(30);
        Garage.BuyCar("22", skipDelivery: false, colorId: 0, setAsUsedIfSkipped: true);
        // Cars still on their way don't count: the player has no cars yet and there is no best car
        // for any tier.
        Assert.Equal(["bought 12", "bought 22"], events);
        Assert.False(Garage.PlayerHasAnyCars);
        Assert.Null(Garage.GetBestPlayerCarForTiers([1, 2]));

        // Each delivery runs on its own clock. Car 12 was bought at 0 and arrives after 60
        // seconds, so it is there at 61; car 22, bought at 30, is there at 91. Waiting in a queue
        // would bring it only at about 120.
        Seconds(31);
        Assert.Equal("delivered 12", events[^1]);
        Assert.True(Garage.AnyNewCars);
        Assert.Equal("12", Garage.GetBestPlayerCarForTiers([1, 2]));
        Seconds(30);
        Assert.Equal("delivered 22", events[^1]);
        Assert.False(Garage.Deliveries.AnyDeliveriesActive());
    }

    [Fact]
    public void A_car_that_arrived_while_the_game_was_closed_is_announced_at_the_start()
    {
        Garage.BuyCar("12", skipDelivery: false, colorId: 0, setAsUsedIfSkipped: false);
        // One second longer than the delivery, so the car is due when the game starts again.
        RestartGame(secondsClosed: 61);
        Assert.False(Garage.GetPlayerCar("12")!.WasDeliveryStarted);
        Assert.True(Garage.GetPlayerCar("12")!.isNew);
        Assert.True(HasLogged(LogLevel.Information, "Car delivered: 12 skip used: False"));
    }

    [Fact]
    public void A_replaced_game_opens_where_its_own_car_races()
    {
        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        // The chosen tier is static and would outlive the reload, sending the player to a tier
        // picked in the replaced game.
        GameSessionInfo.lastChosenTier = 4;
        Global.ForceReload(loadFromManager: false);
        Assert.Null(GameSessionInfo.lastChosenTier);
    }

    [Fact]
    public void A_skipped_delivery_ends_at_once()
    {
        Listen();
        Garage.BuyCar("12", skipDelivery: false, colorId: 0, setAsUsedIfSkipped: false);
        Garage.GetPlayerCar("12")!.SubstractCarDeliveryTime(20);
        Assert.Equal(40, Garage.GetPlayerCar("12")!.DeliverySeconds);
        Garage.Deliveries.SkipCarDelivery("12");
        // The second skip finds no delivery running. It must only log a warning, not announce the
        // car twice.
        Garage.Deliveries.SkipCarDelivery("12");
        Assert.Equal(["bought 12", "delivered 12"], events);
        // Skipping a running delivery leaves the car not new, even though setAsUsedIfSkipped was
        // false at the purchase.
        Assert.False(Garage.AnyNewCars);
        Assert.True(HasLogged(LogLevel.Warning, "isnt being delivered: 12"));
    }

    [Fact]
    public void A_car_that_cannot_be_upgraded_comes_complete()
    {
        GameData.instance.cars[0].upgradable = false;
        Garage.BuyCar("11", skipDelivery: true, colorId: 1, setAsUsedIfSkipped: true);
        Assert.True(Garage.CurrentPlayerCar!.IsUpgradedToMax);
        // Experience is paid for every level the car comes with: seven kinds × 150 = 1050.
        Assert.Equal(7 * (10 + 20 + 30 + 40 + 50), PlayerData.Xp);

        Listen();
        // None of these three raises an event: car 11 is already owned, 99 is unknown, and an
        // awarded car is not a bought one. The repeated purchase must not repaint car 11 either,
        // so its colour stays 1.
        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        Garage.BuyCar("99", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        Garage.AwardCar("21");
        Assert.Empty(events);
        Assert.Equal(("11", 1), (Garage.CurrentPlayerCarId, Garage.CurrentPlayerCar!.currentColorId));
        Assert.Equal("11.21", Save.GetString("PlayerCars"));
    }

    [Fact]
    public void The_garage_keeps_its_order_and_the_cars_that_this_content_lacks()
    {
        Garage.AwardCar("21");
        Garage.AwardCar("11");
        // The entry holds a duplicate, an empty item and an unknown id. Loading drops the first
        // two, keeps the order of the rest, and saving puts the unknown 999 at the end so that it
        // isn't lost.
        RestartWith("PlayerCars", "21..21.999.11");
        Assert.Equal(["21", "11"], Garage.GetPlayerCars().Select(car => car.carId));
        Garage.SavePlayerCars();
        Assert.Equal("21.11.999", Save.GetString("PlayerCars"));

        RestartWith("CurrentPlayerCar", "");
        Assert.Equal("21", Garage.CurrentPlayerCarId);
    }

    [Fact]
    public void A_car_that_the_content_lacked_for_a_while_comes_back_as_it_was()
    {
        Garage.AwardCar("12");
        Garage.GetPlayerCar("12")!.SetAllUpgrades(4);
        // Takes effect in CreateContent at the next restart, not at once.
        missingCar = "12";
        RestartGame();
        Assert.False(Garage.IsCarOwned("12"));
        // Buying while car 12 is missing writes the garage anew, which must not erase that car's
        // entry or its levels. Car 21 also becomes current and stays so after 12 returns.
        Garage.BuyCar("21", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);

        missingCar = null;
        RestartGame();
        Assert.Equal(4, Garage.GetPlayerCar("12")!.GetUpgradeLevel(UpgradeType.Turbo));
        Assert.Equal("21", Garage.CurrentPlayerCarId);
    }

    /// <summary>Of two equal cars the one that came first is the best.</summary>
    [Fact]
    public void A_current_car_that_is_not_owned_gives_way_to_the_best()
    {
        RestartWith("CurrentPlayerCar", "51");
        Assert.False(Garage.PlayerHasAnyCars);

        Garage.AwardCar("11");
        Garage.AwardCar("21");
        Garage.AwardCar("22");
        RestartWith("CurrentPlayerCar", "51");
        Assert.Equal("21", Garage.CurrentPlayerCarId);
        // The choice is limited to tier 1 here, so 11 is taken over the better 21, and it is saved
        // straight away.
        Garage.SelectBestPlayerCarForTiers([1]);
        Assert.Equal("11", Save.GetString("CurrentPlayerCar"));
    }

    [Fact]
    public void Boss_cars_are_listed_only_after_the_last_tier()
    {
        // Index 0 is car 11, now a boss car, and index 3 is car 22, now not for sale. Tiers 1 and
        // 2 leave them out. Tier "6", one past the last, lists the boss car even though it is
        // owned and owned cars are excluded.
        GameData.instance.cars[0].bossNumber = 1;
        GameData.instance.cars[3].buyable = false;
        Garage.AwardCar("11");
        Assert.Equal(["12"], Ids("1", excludeOwned: false));
        Assert.Equal(["21"], Ids("2", excludeOwned: false));
        Assert.Equal(["11"], Ids("6", excludeOwned: true));
        Assert.Equal(["12"], Garage.GetUnownedCarsInTier(1));

        static IEnumerable<string> Ids(string tier, bool excludeOwned) =>
            Garage.GetCars(CarFilterType.Tier, tier, excludeOwned).Select(car => car.id);
    }

    [Fact]
    public void Blueprints_become_blank_once_the_car_is_complete()
    {
        Blueprints.AddBlueprint("bp_1", 8);
        // The inventory id and the number lead to the same line, so 8 + 5 = 13 completes car 52.
        // The next 2 have no place left there and become blank.
        Blueprints.AddBlueprint(1, 5);
        Assert.Equal((13, 0), (Blueprints.GetOwnedBlueprintCount("52"), Blueprints.GetBlankBlueprintCount()));
        Blueprints.AddBlueprint(1, 2);
        Assert.Equal((13, 2), (Blueprints.GetOwnedBlueprintCount("52"), Blueprints.GetBlankBlueprintCount()));
        // Spending is all or nothing: asking for 3 with 2 in hand fails and takes nothing, so the
        // 2 can still be spent.
        Assert.False(Blueprints.TrySpendingBlankBlueprints(3));
        Assert.True(Blueprints.TrySpendingBlankBlueprints(2));

        Listen();
        Blueprints.AddBlueprint(new BlueprintData { id = 2, invId = "bp_2", carId = "999" }, 1);
        Blueprints.AddBlueprint("bp_3", 1);
        Assert.Empty(events);
        Assert.Equal(0, Blueprints.GetBlankBlueprintCount());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Blueprints_whose_car_is_built_from_them_no_more_count_as_blank_until_it_is_again(bool isLineGone)
    {
        var (blueprints, car) = (GameData.instance.blueprints, Garage.GetCar("52")!);
        PlayerData.AddItem("bp_1", 6);
        PlayerData.AddItem(Blueprints.BlankBlueprintId, 2);
        (GameData.instance.blueprints, car.buyable) = isLineGone ? ([], true) : (blueprints, false);
        Assert.Equal(8, Blueprints.GetBlankBlueprintCount());
        Assert.False(Blueprints.TrySpendingBlankBlueprints(9));
        Assert.True(Blueprints.TrySpendingBlankBlueprints(5));
        (GameData.instance.blueprints, car.buyable) = (blueprints, true);
        // Real blanks are spent first: the 5 took both of them and 3 of the 6, leaving 3 for the
        // car once its line is valid again.
        Assert.Equal((3, 0), (Blueprints.GetOwnedBlueprintCount("52"), Blueprints.GetBlankBlueprintCount()));
    }

    [Fact]
    public void Parts_return_from_sockets_that_are_no_longer_shown()
    {
        Garage.AwardCar("11");
        Garage.AwardCar("21");
        Garage.GetPlayerCar("11")!.SetSubPartRarity(UpgradeType.Turbo, 0, SubPartRarity.Epic);
        Garage.GetPlayerCar("21")!.SetSubPartRarity(UpgradeType.Turbo, 0, SubPartRarity.Epic);
        // Gives the player some cash, so that the comparison at the end would notice if returning
        // a part cost or paid anything.
        PlayerData.AddCurrency(CurrencyType.Cash, 777, refresh: false);
        var cash = PlayerData.Cash;

        // Only car 11 hides its sockets. Its part goes back to the inventory after loading and a
        // few frames, while car 21 keeps the same part fitted.
        GameData.instance.cars[0].subparts_socket_visibility = false;
        Garage.Load();
        Frames(12);
        Assert.Equal(SubPartRarity.None, Garage.GetPlayerCar("11")!.GetSubPartRarity(UpgradeType.Turbo, 0));
        Assert.Equal(SubPartRarity.Epic, Garage.GetPlayerCar("21")!.GetSubPartRarity(UpgradeType.Turbo, 0));
        Assert.Equal((1, cash), (PlayerData.GetItemQuantity("sp_1_4"), PlayerData.Cash));
    }

    protected override GameData CreateContent()
    {
        var content = base.CreateContent();
        // With missingCar null, no id matches and the content stays whole.
        content.cars = Array.FindAll(content.cars, car => car.id != missingCar);
        return content;
    }

    private void Listen()
    {
        CarManager.CarBoughtEvent.Add(car => events.Add("bought " + car.id));
        CarManager.CarDeliveredEvent.Add(car => events.Add("delivered " + car.id));
        Blueprints.BlueprintReceivedEvent.Add(() => events.Add("blueprint"));
    }
}
