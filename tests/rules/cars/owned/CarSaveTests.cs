/*
 * Checks how an owned car is turned into text in the saved game and read back. The tests change a
 * car through Garage, or plant a text under its key and restart, then compare the car and the
 * stored text. A block is a version digit followed by JSON, while the first version was one line
 * parted by semicolons. Since the texts are compared literally, a change to the order or names of
 * the written fields shows here.
 */
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

public class CarSaveTests : CareerFixture
{
    /// <summary>
    /// Arrival ticks are worked out here from a separate look at the clock and compared exactly, so
    /// no time may pass between the two looks.
    /// </summary>
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    [Fact]
    public void A_car_is_saved_in_the_form_that_every_version_reads()
    {
        Garage.BuyCar("11", skipDelivery: true, colorId: 1, setAsUsedIfSkipped: true);
        Assert.Equal(
            """2{"v":2,"id":"11","cc":1,"dc":0,"nc":0,"nb":false,"cd":"1","od":[],"cpg":null,"opg":[],"dt":null,"bt":"0:0","u":[""" +
            string.Join(',', Enumerable.Range(0, 7).Select(type => $$"""{"t":{{type}},"us":0,"unl":0,"dt":0,"sp":[]}""")) + "]}",
            Save.GetString("PC_11"));

        var car = Garage.CurrentPlayerCar!;
        car.UnlockDecal("2");
        car.SetCurrentDecal("2");
        car.UnlockNeons();
        car.SetNeonColorId(3);
        car.SetDecalColorId(4);
        car.UnlockPartGroup("p");
        car.SetCurrentPartGroup("p");
        car.TrySettingBestTime(RaceDistance.Quarter, 12345);
        // The bought level 2 is still on its way: "unl" becomes 2 at once, "us" stays 0, and "dt"
        // takes the arrival 100 seconds ahead.
        car.SetOwnedUpgradeStage(UpgradeType.Engine, 2, forceNoDelivery: false);
        // Slot 1 is filled while slot 0 stays empty, so the list needs a leading zero: "sp"
        // becomes [0,3], with 3 for Rare.
        car.SetSubPartRarity(UpgradeType.Engine, 1, SubPartRarity.Rare);
        var saved = Save.GetString("PC_11")!;
        var arrival = Clock.LocalNow.AddSeconds(100).Ticks;
        Assert.StartsWith(
            """2{"v":2,"id":"11","cc":1,"dc":4,"nc":3,"nb":true,"cd":"2","od":["2"],"cpg":"p","opg":["p"],"dt":null,"bt":"12345:0","u":[""" +
            $$"""{"t":0,"us":0,"unl":2,"dt":{{arrival}},"sp":[0,3]},""",
            saved);

        // Writing the loaded car again must give the same text, which shows that reading lost none
        // of the values set above.
        RestartGame();
        Assert.Equal(saved, Garage.GetPlayerCar("11")!.GetSaveString());
    }

    [Fact]
    public void A_line_of_the_first_version_still_gives_the_car()
    {
        var arrival = Clock.LocalNow.AddSeconds(50).Ticks;
        // The upgrades alternate between a type and its level, fitted stage and arrival: type 0
        // has level 3, stage 2 and an arrival in 50 seconds, and type 6 has level 1, fitted, with
        // no arrival.
        RestartWith("PC_11", $"1;11;unused;1;0,3.2.{arrival},6,1.1.0;0;2;2,3;4;a,b;a;12000:20000");
        // No car was bought here, so the list of owned ids must be planted too.
        RestartWith("PlayerCars", "11");

        var car = Garage.GetPlayerCar("11")!;
        Assert.Equal((1, "2", 4, "a"), (car.currentColorId, car.currentDecalId, car.currentDecalColorId, car.currentPartGroupId));
        Assert.Equal(["2", "3"], car.GetOwnedDecals());
        Assert.True(car.IsPartGroupOwned("b"));
        Assert.Equal((12000, 20000), (car.BestTime.BestQuarterTime, car.BestTime.BestHalfTime));
        Assert.Equal((3, 2, true), (car.GetUpgradeLevel(UpgradeType.Engine), car.GetUsedUpgradeStage(UpgradeType.Engine), car.IsUpgradeBeingDelivered(UpgradeType.Engine)));
        Assert.Equal(1, car.GetUsedUpgradeStage(UpgradeType.Gearbox));
        Assert.False(car.WasDeliveryStarted);
        Assert.StartsWith("""2{"v":2,"id":"11",""", car.GetSaveString());
    }

    /// <summary>
    /// These blocks fail in different ways: no JSON, cut off, null where a list belongs, a negative
    /// time, another car's id, or too few or empty fields in the old form.
    /// </summary>
    [Theory]
    [InlineData("x")]
    [InlineData("2")]
    [InlineData("2null")]
    [InlineData("""2{"id":"11","cc":""")]
    [InlineData("""2{"id":"11","od":null}""")]
    [InlineData("""2{"id":"11","dt":-5}""")]
    [InlineData("""2{"id":"999"}""")]
    [InlineData("1;11;;1")]
    [InlineData("1;11;;1;0;0;1;;0;;;")]
    public void A_damaged_block_costs_only_its_car(string damaged)
    {
        Garage.BuyCar("11", skipDelivery: true, colorId: 1, setAsUsedIfSkipped: true);
        Garage.BuyCar("21", skipDelivery: true, colorId: 1, setAsUsedIfSkipped: false);
        RestartWith("PC_11", damaged);

        // The car stays owned but starts as new, with color 0 instead of the bought 1. Car 21
        // keeps its color, and the unreadable text is kept under a key ending in _bad.
        var car = Garage.GetPlayerCar("11")!;
        Assert.Equal(("11", "1", 0), (car.carId, car.currentDecalId, car.currentColorId));
        Assert.Equal(1, Garage.GetPlayerCar("21")!.currentColorId);
        Assert.Equal(damaged, Save.GetString("PC_11_bad"));
        Assert.True(HasLogged(LogLevel.Error, "[PlayerCar (11)] Trying to load but no data"));
    }

    /// <summary>
    /// Missing fields take their defaults, a higher version digit and unknown fields are accepted,
    /// an empty id gives way to the one in the key, and upgrade type 9 is passed over.
    /// </summary>
    [Theory]
    [InlineData("2{}", 0)]
    [InlineData("""3{"cc":1,"unknown":[1]}""", 1)]
    [InlineData("""2{"id":"","cc":1,"u":[{"t":9,"unl":3}]}""", 1)]
    public void What_a_readable_block_lacks_is_as_new(string block, int color)
    {
        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        RestartWith("PC_11", block);

        var car = Garage.CurrentPlayerCar!;
        Assert.Equal(("11", color, 0), (car.carId, car.currentColorId, car.GetUsedUpgrades().GetTotal()));
        Assert.False(Save.HasValue("PC_11_bad"));
    }
}
