/*
 * Checks the arithmetic of car stats: levels, fitted parts, gear tables, power percentages and the
 * conversion of a car to a descriptor and back. Expected values follow from the round numbers of
 * TestCatalogue, which the constructor loads anew for each test case, so a test may alter the car
 * freely.
 */
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

public class CarNumbersTests : GameFixture
{
    private readonly CarData car;

    public CarNumbersTests() => car = TestCatalogue.Load();

    /// <summary>
    /// In the third row, parts 26 means rarity 6 in socket 0 and rarity 2 in socket 1. Power is 300
    /// + 4 levels × 10 + 600 = 940, grip is 3174 + 200 = 3374, and rating is 100 + 15 + 5 + 6 + 2 =
    /// 128. Digits for a socket or a rarity that doesn't exist add nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 300, 3174, 100)] // stock
    [InlineData(3, 0, 0, 330, 3174, 115)] // three steps of power, but the rating of level 3 alone
    [InlineData(3, 1, 26, 940, 3374, 128)] // elite power part and uncommon grip part
    [InlineData(0, 0, 700, 300, 3174, 100)] // no such socket
    [InlineData(0, 0, 7, 300, 3174, 100)] // no such part
    public void Upgrades_and_parts_add_up(int engine, int tires, int tiresParts, int power, int grip, int rating)
    {
        var levels = new UpgradeVals { engine = engine, tires = tires };
        var parts = new SubPartGroup { tires = tiresParts };

        var stats = car.GetUpgradedStats(levels, parts);

        Assert.Equal((power, grip, rating), (stats.power, stats.grip, car.GetUpgradedRating(levels, parts)));
    }

    [Theory]
    [InlineData(0, 3, 30)]
    [InlineData(3, 0, -30)]
    [InlineData(2, 2, 0)]
    public void Going_down_takes_off_what_going_up_added(int from, int to, int power) =>
        Assert.Equal(power, car.GetDifferenceBetweenUpgrades(UpgradeType.Turbo, from, to).power);

    /// <summary>
    /// List order decides, not the highest level reached: at engine level 5 both tables are open
    /// and index 0 wins either way round. At level 2 neither 3 nor 4 is open, so the result is in
    /// neither place and the index is -1.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 5, 0)]
    [InlineData(4, 0, 5, 0)]
    [InlineData(4, 0, 2, 1)]
    [InlineData(3, 4, 2, -1)]
    public void The_first_open_gear_table_is_used(int first, int second, int engineLevel, int chosen)
    {
        car.engineProfiles = [new EngineProfile { upgradeLevel = first }, new EngineProfile { upgradeLevel = second }];
        Assert.Equal(chosen, Array.IndexOf(car.engineProfiles, car.GetEngineProfile(engineLevel)));
    }

    [Fact]
    public void Sockets_are_digits()
    {
        var parts = new SubPartGroup();
        parts.SetPartRarity(UpgradeType.Tires, 1, 2);
        parts.SetPartRarity(UpgradeType.Tires, 0, 5);
        // Slot 0 is the ones digit and slot 1 the tens digit: 2 × 10 + 5 = 25. Writing rarity 0
        // clears only its own digit.
        Assert.Equal(25, parts.tires);
        parts.SetPartRarity(UpgradeType.Tires, 1, 0);
        Assert.Equal(5, parts.tires);

        parts.SetPartRarity(UpgradeType.Tires, 5, 1);
        Assert.Equal(5, parts.tires);
        Assert.True(HasLogged(LogLevel.Error, "[SubPartGroup] Unsupported slot: 5"));
    }

    /// <summary>
    /// An empty socket counts as 0, so 302 with three sockets gives 0. The cap of 4 is also the
    /// answer when there are no sockets at all.
    /// </summary>
    [Theory]
    [InlineData(666, 3, 4)]
    [InlineData(302, 3, 0)]
    [InlineData(0, 0, 4)]
    public void The_lowest_rarity_is_epic_at_most(int fitted, int sockets, int lowest) =>
        Assert.Equal(lowest, new SubPartGroup { body = fitted }.GetMinRarity(UpgradeType.Body, sockets));

    /// <summary>
    /// Table value 0 is the first real rarity, as None has no number in the tables. Values out of
    /// range are clamped to Common or Epic, and text that isn't a number becomes Common.
    /// </summary>
    [Theory]
    [InlineData("0", SubPartRarity.Common)]
    [InlineData("2", SubPartRarity.Rare)]
    [InlineData("7", SubPartRarity.Epic)]
    [InlineData("-5", SubPartRarity.Common)]
    [InlineData("x", SubPartRarity.Common)]
    public void Tables_count_rarities_from_zero(string text, SubPartRarity rarity) =>
        Assert.Equal(rarity, SubPartHelper.ParseRarity(text));

    /// <summary>
    /// The percentage applies to the stock 300 only, never to the 40 from upgrades. At 33 percent
    /// the car loses 67 percent of 300, which is 201, and keeps 340 - 201 = 139.
    /// </summary>
    [Theory]
    [InlineData(70, 340 - 90)]
    [InlineData(100, 340)]
    [InlineData(130, 340 + 90)]
    [InlineData(33, 340 - 201)]
    public void An_opponent_loses_a_share_of_its_stock_power(int percent, int power)
    {
        var engine = TestCatalogue.Params(new UpgradeVals { engine = 4 }).GetEngineParams(100, percent);
        Assert.Equal((power, FInt.OneF, 450), (engine.stats.power, engine.powerMultiplier, engine.revPower));
    }

    [Fact]
    public void The_mechanics_boost_multiplies_and_drops_the_rest()
    {
        var boosted = TestCatalogue.Params();
        boosted.isBoosted = true;
        boosted.powerMultPercent = 95;
        // With the fraction dropped, 95 turning into 99 puts the boost factor between 99/95 and
        // 100/95, about 1.04 to 1.05.
        Assert.Equal(99, boosted.TotalPowerMultPercent);
    }

    [Fact]
    public void New_levels_are_seen_at_once()
    {
        var carParams = TestCatalogue.Params();
        // Reading the rating first matters: a value remembered here would show up as stale after
        // SetUpgrades. Seven kinds at level 5 give 100 + 7 × 25 = 275 and 300 + 7 × 50 = 650.
        Assert.Equal(100, carParams.Rating);
        carParams.SetUpgrades(UpgradeVals.GetMaxPossible());
        Assert.Equal((275, 650), (carParams.Rating, carParams.Stats.power));
    }

    [Fact]
    public void A_random_paint_is_drawn_once()
    {
        var carParams = TestCatalogue.Params();
        carParams.colorId = CarParams.RandomColorId;
        var paint = carParams.GetColor();
        // The catalogue has two paints, so a fresh draw on each call would almost surely differ
        // within twenty calls.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Same(paint, carParams.GetColor()));
    }

    [Fact]
    public void A_described_car_is_the_same_car_but_for_its_neon()
    {
        var carParams = TestCatalogue.Params(new UpgradeVals(1, 2, 3, 4, 5, 0, 1));
        carParams.subPartGroup.gearbox = 12;
        carParams.neonColorId = 3;

        var rebuilt = CarParams.FromDescriptor(carParams.GetDescriptor());

        Assert.Equal((carParams.Rating, carParams.Stats, 0), (rebuilt.Rating, rebuilt.Stats, rebuilt.neonColorId));
        // Even an empty descriptor must yield a part group, so that callers can read parts without
        // a null check.
        Assert.NotNull(CarParams.FromDescriptor(new CarDescriptor()).subPartGroup);
    }

    [Fact]
    public void A_foreign_catalogue_entry_is_refused()
    {
        var carParams = TestCatalogue.Params();
        carParams.SetCarData(new CarData { id = "8" });
        Assert.Null(carParams.carData);
        Assert.True(HasLogged(LogLevel.Error, "Cant set cardata with a diff id: 7 vs 8"));
    }
}
