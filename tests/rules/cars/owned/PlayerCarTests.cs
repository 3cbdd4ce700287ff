/*
 * Checks what an owned car does with upgrades, deliveries, sockets, best times, decals and neons.
 * Each test starts with car 11 bought, in use and without upgrades, then changes it and moves the
 * simulated clock or restarts the game. Owned and fitted levels are separate: a level counts as
 * owned when bought, but rating and speed follow the fitted one, which lags behind while a
 * delivery runs. Tests that let time pass in a running game first refresh Garage.Deliveries.
 */
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

public class PlayerCarTests : CareerFixture
{
    /// <summary>
    /// Belongs to the game started for this test. After a restart the tests take the car from
    /// Garage again, because the restarted game loads its own.
    /// </summary>
    private readonly PlayerCar car;

    /// <summary>
    /// xUnit creates a new instance for each test case, so this purchase is repeated and no test
    /// sees the upgrades of another.
    /// </summary>
    public PlayerCarTests()
    {
        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        car = Garage.CurrentPlayerCar!;
    }

    [Fact]
    public void A_bought_level_is_owned_at_once_and_fitted_a_second_after_it_arrives()
    {
        // The first level needs no delivery and is fitted at once, even though forceNoDelivery is
        // false. The second takes 100 seconds.
        car.SetOwnedUpgradeStage(UpgradeType.Turbo, 1, forceNoDelivery: false);
        Assert.Equal((1, 1), (car.GetUpgradeLevel(UpgradeType.Turbo), car.GetUsedUpgradeStage(UpgradeType.Turbo)));

        car.SetOwnedUpgradeStage(UpgradeType.Turbo, 2, forceNoDelivery: false);
        // Called after the purchase and before time passes, so that Garage.Deliveries can take up
        // the new delivery.
        Garage.Deliveries.RefreshPendingUpgradeDeliveries();
        Assert.Equal((2, 1), (car.GetUpgradeLevel(UpgradeType.Turbo), car.GetUsedUpgradeStage(UpgradeType.Turbo)));
        // Level 3 is not on offer until level 2 is fitted, so the highest available level stays 2
        // for now. Without counting what is on its way, the car owns level 1.
        Assert.Equal((2, 1), (car.GetMaxAvailableUpgradeStage(UpgradeType.Turbo), car.GetMaxOwnedStage(UpgradeType.Turbo, withDelivered: false)));
        // Only fitted levels count for the rating: it is 105 with level 1 and becomes 110 once
        // level 2 is fitted.
        Assert.Equal(105, car.GetRating());

        // Between second 100 and second 101 the delivery is over but the level is not yet fitted.
        // The next step goes on to second 101.5, past that gap.
        Seconds(100.5f);
        Assert.False(car.IsUpgradeBeingDelivered(UpgradeType.Turbo));
        Assert.Equal(1, car.GetUsedUpgradeStage(UpgradeType.Turbo));
        Seconds(1);
        Assert.Equal((2, 3), (car.GetUsedUpgradeStage(UpgradeType.Turbo), car.GetMaxAvailableUpgradeStage(UpgradeType.Turbo)));
        Assert.Equal(110, car.GetRating());
    }

    [Fact]
    public void A_level_that_arrived_while_the_game_was_closed_is_fitted_at_the_start()
    {
        car.SetOwnedUpgradeStage(UpgradeType.Body, 2, forceNoDelivery: false);
        RestartGame(secondsClosed: 50);
        Assert.Equal(0, Garage.CurrentPlayerCar!.GetUsedUpgradeStage(UpgradeType.Body));
        // The closed times add up to 110 seconds, which is past both the delivery of 100 seconds
        // and the extra second. After the first 50 the level had to stay unfitted.
        RestartGame(secondsClosed: 60);
        Assert.Equal(2, Garage.CurrentPlayerCar!.GetUsedUpgradeStage(UpgradeType.Body));
    }

    [Fact]
    public void A_delivery_still_running_at_the_start_ends_by_itself()
    {
        car.SetOwnedUpgradeStage(UpgradeType.Body, 2, forceNoDelivery: false);
        // Ten seconds are left at the start, and 12 cover them and the extra second. The test
        // makes no refresh call, so the start itself must take up the running delivery.
        RestartGame(secondsClosed: 90);
        Seconds(12);
        Assert.Equal(2, Garage.CurrentPlayerCar!.GetUsedUpgradeStage(UpgradeType.Body));
    }

    [Fact]
    public void Deliveries_add_up_and_can_be_shortened()
    {
        // A second order for the same part is added to the first, giving 2 times 100 seconds.
        // Shortening by 150 leaves 50, and shortening by 150 again stops at 0 rather than going
        // below.
        car.SetOwnedUpgradeStage(UpgradeType.Tires, 2, forceNoDelivery: false);
        car.SetOwnedUpgradeStage(UpgradeType.Tires, 3, forceNoDelivery: false);
        Assert.Equal(200, car.UpgradeDeliverySeconds(UpgradeType.Tires));
        car.SubstractDeliveryTime(UpgradeType.Tires, 150);
        Assert.Equal(50, car.UpgradeDeliverySeconds(UpgradeType.Tires));
        car.SubstractDeliveryTime(UpgradeType.Tires, 150);
        Assert.Equal(0, car.UpgradeDeliverySeconds(UpgradeType.Tires));

        Garage.Deliveries.RefreshPendingUpgradeDeliveries();
        // Even a delivery shortened to nothing is fitted only after the extra second, hence
        // slightly more than one.
        Seconds(1.1f);
        Assert.Equal(3, car.GetUsedUpgradeStage(UpgradeType.Tires));
    }

    /// <summary>
    /// Both cases move local time back five hours, but a flight changes only the zone while the
    /// other changes UTC. Remaining times must come out the same: 60 seconds for the car, 200 for
    /// the tires and 100 for the body.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_flight_to_the_west_makes_no_delivery_longer_and_a_clock_set_back_none_shorter(bool isFlight)
    {
        const string Imported = "12";
        Garage.BuyCar(Imported, skipDelivery: false, colorId: 0, setAsUsedIfSkipped: false);
        car.SetOwnedUpgradeStage(UpgradeType.Tires, 2, forceNoDelivery: false);
        car.SetOwnedUpgradeStage(UpgradeType.Tires, 3, forceNoDelivery: false);

        GoWest(-5);
        RestartGame();
        // Ordered while local time is five hours back, so this delivery starts under the changed
        // clock, unlike the tires and the car.
        Garage.CurrentPlayerCar!.SetOwnedUpgradeStage(UpgradeType.Body, 2, forceNoDelivery: false);
        if (!isFlight)
        {
            // Puts the clock right again. The body must then still need its full 100 seconds, so
            // setting the clock back and forth gains nothing.
            GoWest(5);
            RestartGame();
        }

        // The tolerance of one second leaves room for the little time that passes between ordering
        // and reading.
        Assert.Equal(60, Garage.GetPlayerCar(Imported)!.DeliverySeconds, tolerance: 1);
        Assert.Equal(200, Garage.CurrentPlayerCar!.UpgradeDeliverySeconds(UpgradeType.Tires), tolerance: 1);
        Assert.Equal(100, Garage.CurrentPlayerCar!.UpgradeDeliverySeconds(UpgradeType.Body), tolerance: 1);

        // Moves local time by the given hours, through the zone offset for a flight and through
        // UTC for a changed clock. Negative hours go back.
        void GoWest(int hours)
        {
            if (isFlight)
            {
                Clock.ZoneOffset += TimeSpan.FromHours(hours);
            }
            else
            {
                Clock.SetUtc(Clock.UtcNow.AddHours(hours));
            }
        }
    }

    /// <summary>Ends are set by the clock that never runs back, so a clock set back makes them later; paying must still help.</summary>
    [Fact]
    public void A_skip_ends_the_delivery_although_the_clock_was_set_back()
    {
        car.SetOwnedUpgradeStage(UpgradeType.Nitro, 2, forceNoDelivery: false);
        Clock.SetUtc(Clock.UtcNow.AddDays(-1));
        // The end stays where it was while the clock went back a day: 86400 seconds and the 100 of
        // the delivery. Shortening takes 500 off this longer rest, and skipping brings it to 0
        // however long it is.
        Assert.Equal(86500, car.UpgradeDeliverySeconds(UpgradeType.Nitro));
        car.SubstractDeliveryTime(UpgradeType.Nitro, 500);
        Assert.Equal(86000, car.UpgradeDeliverySeconds(UpgradeType.Nitro));
        car.SkipUpgradeDelivery(UpgradeType.Nitro);
        Assert.Equal(0, car.UpgradeDeliverySeconds(UpgradeType.Nitro));
    }

    [Fact]
    public void A_fully_upgraded_car_credits_the_levels_passed_over()
    {
        car.SetAllUpgrades(3);
        // The engine reaches level 5 ahead of the others, and the experience is read only
        // afterwards, so that nothing earned here counts below.
        car.SetOwnedUpgradeStage(UpgradeType.Engine, 5, forceNoDelivery: true);
        var before = PlayerData.Xp;
        car.SetAllUpgrades(5);
        // Six groups rise from 3 to 5 and pass levels 4 and 5, worth 40 and 50, which makes 540.
        // The engine is already at 5 and adds nothing.
        Assert.Equal(before + (6 * (40 + 50)), PlayerData.Xp);
        Assert.True(car.IsUpgradedToMax);
        Assert.Equal(UpgradeVals.GetMaxPossible(), car.GetUsedUpgrades());
    }

    /// <summary>
    /// A group keeps its parts as decimal digits, one per slot from the right. Rare is 3, so slot 3
    /// of the tires gives 3000. Elite is 6, so slot 0 of the engine gives 6.
    /// </summary>
    [Fact]
    public void Sockets_fill_in_any_order()
    {
        var time = car.GetSimdQuarterTime();
        car.SetSubPartRarity(UpgradeType.Tires, 3, SubPartRarity.Rare);
        car.SetSubPartRarity(UpgradeType.Engine, 0, SubPartRarity.Elite);
        // Slot 5 lies outside the sockets: it is refused with a logged error, and the engine keeps
        // the value 6.
        car.SetSubPartRarity(UpgradeType.Engine, 5, SubPartRarity.Elite);
        Assert.True(HasLogged(LogLevel.Error, "Invalid slot: 5"));
        Assert.Equal((3000, 6), (car.GetUsedSubParts().tires, car.GetUsedSubParts().engine));
        Assert.Equal(2, car.GetSubPartsCountForRarities(SubPartRarity.Rare, SubPartRarity.Elite));
        Assert.True(car.GetSimdQuarterTime() < time);
    }

    [Fact]
    public void The_mechanics_boost_makes_a_car_faster_while_it_lasts_but_never_against_a_boss()
    {
        var time = car.GetSimdQuarterTime();
        AdRewards.SetMechanicRaces(1);
        Assert.True(car.GetSimdQuarterTime() < time);
        // The boost is still active here, and yet the time against a boss equals the one measured
        // before it. Code that simulates a boss race must therefore pass isBoss.
        Assert.Equal(time, car.GetSimdQuarterTime(isBoss: true));
        AdRewards.SetMechanicRaces(0);
        Assert.Equal(time, car.GetSimdQuarterTime());
    }

    /// <summary>
    /// Each distance keeps its own best, and lower is better. The first time for the half mile is
    /// taken although it is higher than the quarter's, and 12500 is refused because 12000 stands.
    /// </summary>
    [Fact]
    public void Only_a_better_time_is_taken()
    {
        Assert.True(car.TrySettingBestTime(RaceDistance.Quarter, 12000));
        Assert.False(car.TrySettingBestTime(RaceDistance.Quarter, 12500));
        Assert.True(car.TrySettingBestTime(RaceDistance.Half, 20000));
        Assert.True(car.TrySettingBestTime(RaceDistance.Quarter, 11900));
        Assert.Equal("11900:20000", car.BestTime.ToSaveString());
    }

    [Fact]
    public void A_decal_must_be_owned_to_be_worn()
    {
        // An unowned decal is ignored without an exception: the car keeps decal 1 and still counts
        // as not customized.
        car.SetCurrentDecal("2");
        Assert.Equal("1", car.currentDecalId);
        Assert.True(car.NeedsCustomization);
        car.UnlockDecal("2");
        // Unlocking twice must not add a second entry. The list then has one entry, so the default
        // decal 1, though worn before, is not counted among the owned ones.
        car.UnlockDecal("2");
        car.SetCurrentDecal("2");
        Assert.Equal(("2", 1), (car.currentDecalId, car.GetOwnedDecals().Length));
    }

    [Fact]
    public void A_bosss_car_comes_with_its_neons()
    {
        Assert.Equal((false, CarCatalogue.NoNeonColorId), (car.areNeonsBought, car.GetDescriptor().neonColorId));
        // A boss number in the car's data is enough to count the neons as bought. The descriptor
        // then gives color 0 in place of NoNeonColorId, without any purchase.
        car.Data.bossNumber = 1;
        Assert.Equal((true, 0), (car.areNeonsBought, car.GetDescriptor().neonColorId));
    }
}
