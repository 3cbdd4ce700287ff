/*
 * Checks how a car is tuned down to a rating cap for a race and gets its levels back afterwards.
 * Garage.Tuning records the fitted levels, lowers them to meet the cap, and restores them after
 * the race or at the next start. Recording must come before adjusting, or the lowered levels would
 * be taken for the car's own. Deliveries go on meanwhile, so restoring also has to reckon with
 * levels that arrived.
 */
namespace VortaRun.Rules.Tests;

public class PreRaceTests : CareerFixture
{
    private readonly PlayerCar car;

    public PreRaceTests()
    {
        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        Garage.AwardCar("21");
        car = Garage.CurrentPlayerCar!;
        car.SetAllUpgrades(2);
    }

    /// <summary>
    /// Each step down takes 5 off the rating, from the engine to the gearbox in turn. From 170 to
    /// 130 takes eight steps: seven bring all parts to 1, and the eighth takes the engine to 0. A
    /// cap of 99 ends at all zeros, since the bare car has 100.
    /// </summary>
    [Theory]
    [InlineData(170, 2222222)] // 100 and 7 times 10
    [InlineData(169, 1222222)] // the engine goes first
    [InlineData(160, 1122222)]
    [InlineData(130, 111111)] // after a full round the engine again
    [InlineData(99, 0)] // can't be reached
    public void A_cap_is_met_with_the_fewest_steps(int cap, int levels)
    {
        Garage.Tuning.AutoAdjustCurrentPlayerCar(cap);
        Assert.Equal(levels.ToString("D7"), car.GetUsedUpgrades().ToShortString());
        // Adjusting changes only what is fitted; the owned level stays 2.
        Assert.Equal(2, car.GetUpgradeLevel(UpgradeType.Engine));
    }

    [Fact]
    public void The_car_gets_its_own_levels_back_whatever_is_driven_then()
    {
        Garage.Tuning.RecordPreRaceUpgrades();
        Garage.Tuning.AutoAdjustCurrentPlayerCar(120);
        // A second recording before restoring must not replace the first, or the levels lowered
        // for the cap would be kept for good.
        Garage.Tuning.RecordPreRaceUpgrades();
        // Restoring goes to the car that was recorded, not to the one in use, so car 21 stays at
        // zero.
        Garage.CurrentPlayerCarId = "21";
        Garage.Tuning.RestorePreRaceUpgrades();

        Assert.Equal("2222222", car.GetUsedUpgrades().ToShortString());
        Assert.Equal(0, Garage.CurrentPlayerCar!.GetUsedUpgrades().GetTotal());
        Assert.Null(Garage.Tuning.preRacePlayerUpgrades);
    }

    [Fact]
    public void A_level_that_arrives_during_the_race_stays_and_one_on_its_way_is_not_fitted()
    {
        car.SetOwnedUpgradeStage(UpgradeType.Engine, 3, forceNoDelivery: false);
        Garage.Deliveries.RefreshPendingUpgradeDeliveries();
        Garage.Tuning.RecordPreRaceUpgrades();
        Garage.Tuning.AutoAdjustCurrentPlayerCar(100);
        Seconds(60);
        car.SetOwnedUpgradeStage(UpgradeType.Body, 3, forceNoDelivery: false);
        // The body's level 3 is still on its way, so fitting it must have no effect. After another
        // 42 seconds the engine's delivery is done, at second 102, but the body's is not, hence 3
        // and 2 below.
        car.SetUsedUpgradeStage(UpgradeType.Body, 3);
        Seconds(42);
        Garage.Tuning.RestorePreRaceUpgrades();
        Assert.Equal("3222222", car.GetUsedUpgrades().ToShortString());
    }

    [Fact]
    public void A_level_that_has_arrived_is_fitted_though_the_game_is_killed_right_after_the_race()
    {
        car.SetOwnedUpgradeStage(UpgradeType.Engine, 3, forceNoDelivery: false);
        Garage.Tuning.RecordPreRaceUpgrades();
        Garage.Tuning.AutoAdjustCurrentPlayerCar(100);
        // The race is paused all the while.
        Clock.Advance(TimeSpan.FromHours(8));
        Garage.Tuning.RestorePreRaceUpgrades();
        // Puts the restored levels into storage before the kill, which leaves the game no chance
        // to save on its way out.
        Save.ForceSave();
        RestartGameAfterKill();
        Assert.Equal("3222222", Garage.CurrentPlayerCar!.GetUsedUpgrades().ToShortString());
    }

    [Fact]
    public void The_levels_return_when_the_game_ended_during_the_race()
    {
        car.SetOwnedUpgradeStage(UpgradeType.Engine, 3, forceNoDelivery: false);
        Garage.Tuning.RecordPreRaceUpgrades();
        Garage.Tuning.AutoAdjustCurrentPlayerCar(100);
        // Nothing was restored before the end, so the start has to do it from the saved record.
        // The 200 seconds also complete the engine's delivery, which makes its level 3 and not 2.
        RestartGame(secondsClosed: 200);
        Assert.Equal("3222222", Garage.CurrentPlayerCar!.GetUsedUpgrades().ToShortString());
        Assert.Null(Garage.Tuning.preRacePlayerUpgrades);
    }
}
