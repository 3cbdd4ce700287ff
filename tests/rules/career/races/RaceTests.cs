/*
 * Pins how the race classes judge a car, build their opponents and grade difficulty. Most tests
 * build a race object in place and ask it directly; the later ones go through RaceRequirementGroup
 * and RaceRequirementRules, which turn a refusal into the next thing the player should do, or
 * through Races for grading by time. CareerFixture supplies the garage, the content and the cars
 * named by id.
 */
namespace VortaRun.Rules.Tests;

public class RaceTests : CareerFixture
{
    /// <summary>
    /// Answer for an empty tier list, which restricts nothing: car 31 is accepted and the highest
    /// tier is 5.
    /// </summary>
    private const int Highest = 5;

    /// <summary>
    /// The list is a set joined by semicolons and its order has no effect here: "4;2" still has 4
    /// as its highest tier and still accepts car 21, while "2;4" refuses car 31.
    /// </summary>
    [Theory]
    [InlineData("", "31", true, Highest)]
    [InlineData("2;4", "31", false, 4)]
    [InlineData("2;4", "41", true, 4)]
    [InlineData("4;2", "21", true, 4)]
    public void A_race_takes_cars_of_its_tiers(string tiers, string car, bool isValid, int highest)
    {
        var race = new InfluenceRaceData { allowedTiers = tiers };
        Assert.Equal(isValid, race.IsCarValid(new CarParams { id = car }));
        Assert.Equal(highest, race.GetHighestAllowedCarTier());
    }

    [Fact]
    public void A_race_takes_cars_by_the_rules_of_its_kind()
    {
        // With one engine level this car rates 305. The limit is inclusive, so maxRating 305
        // accepts it and 304 refuses it.
        var tuned = new CarParams { id = "31", upgradeLevels = new UpgradeVals { engine = 1 } };
        Assert.True(new ModifiedRaceData { maxRating = 305 }.IsCarValid(tuned));
        Assert.False(new ModifiedRaceData { maxRating = 304 }.IsCarValid(tuned));
        // A modified race checks tiers as well as rating. The limited, daily and minigame races
        // below accept the same car in spite of allowedTiers "2"; for the limited race only the
        // required id decides.
        Assert.False(new ModifiedRaceData { maxRating = 305, allowedTiers = "2" }.IsCarValid(tuned));
        Assert.True(new LimitedRaceData { requiredCarId = "31", allowedTiers = "2" }.IsCarValid(tuned));
        Assert.False(new LimitedRaceData { requiredCarId = "32" }.IsCarValid(tuned));
        Assert.True(new DailyRaceData { allowedTiers = "2" }.IsCarValid(tuned));
        Assert.True(new MinigameRaceData { allowedTiers = "2" }.IsCarValid(tuned));
    }

    [Fact]
    public void A_street_race_draws_its_opponent_from_a_pool()
    {
        // The pool's rating is a whole number: the mean, 304 / 3 = 101.33, cut down gives 101,
        // which is also the middle value.
        var race = new ZoneRaceData { opponents = [.. new[] { 100, 101, 103 }.Select(rating => new Opponent { rating = rating })] };
        Assert.Equal(101, race.DifficultyRating);
        // Fifty draws make a missing opponent very unlikely: with even, independent draws the
        // chance is about 3 × (2/3)^50, below one in a hundred million.
        Assert.Equal(3, Enumerable.Range(0, 50).Select(_ => race.GetOpponent()).Distinct().Count());
        race.opponents = [];
        // An empty pool must answer 0 and null instead of dividing by zero or indexing into
        // nothing.
        Assert.Equal((0, null), (race.DifficultyRating, race.GetOpponent()));
    }

    [Fact]
    public void An_opponent_is_tuned_to_its_rating_without_touching_the_content()
    {
        var opponent = new Opponent { rating = 200, baseEngineMultPercent = 80, carParams = new CarParams { id = "11", decalId = CarParams.RandomDecalId, colorId = 0 } };
        // The refresh calls settle the random choices before the car is built, so the decal in the
        // result can be compared with CurrentDecal.
        opponent.RefreshColor();
        opponent.RefreshDecal();
        opponent.RefreshName();

        var car = opponent.GetCarParams();
        Assert.Equal((90, 80, opponent.CurrentDecal), (car.powerMultPercent, car.baseEngineMultPercent, car.decalId));
        // GetCarParams works on a copy. The opponent's own carParams keep 100 percent power and
        // the random decal marker, so the content can be used again for another race.
        Assert.Equal((100, CarParams.RandomDecalId), (opponent.carParams.powerMultPercent, opponent.carParams.decalId));
        Assert.Equal("Ash", opponent.Name);

        // A replayed opponent runs at 100 percent whatever its rating says. Without a replay,
        // rating 200 brought the power down to 90.
        opponent.UseReplay = true;
        opponent.name = "Switch";
        Assert.Equal((100, "Switch"), (opponent.GetPowerMultiplierPercent(), opponent.Name));
    }

    [Fact]
    public void A_copy_of_a_race_has_an_opponent_of_its_own()
    {
        // The copy has to reach down to the opponent's carParams. A shallow copy would share them,
        // and changing the id to 21 would show up in the first race too.
        var race = new InfluenceRaceData { step = 3, opponent = new Opponent { carParams = new CarParams { id = "11" } } };
        var copy = race.Clone<InfluenceRaceData>();
        copy.opponent!.carParams!.id = "21";
        copy.opponent.name = "Rival";
        Assert.Equal(("11", "", 3), (race.opponent.carParams.id, race.opponent.name, copy.step));
    }

    /// <summary>
    /// Each row pairs a race with the answer for car 11 while car 21 is owned. The order of checks
    /// shows in rows that break two rules: a wrong tier is answered before a high rating, and a
    /// required car before a part level. Limit 101 can be met by lowering levels, limit 100 cannot,
    /// so that one needs another car.
    /// </summary>
    public static TheoryData<RaceData, string, RaceRequirementAnswer> Refusals => new()
    {
        { new LimitedRaceData { requiredCarId = "21" }, "11", RaceRequirementAnswer.SelectRequiredCar },
        { new LimitedRaceData { requiredCarId = "22" }, "11", RaceRequirementAnswer.BuyRequiredCar }, // still on its way
        { new LimitedRaceData { requiredCarId = "31" }, "11", RaceRequirementAnswer.BuyRequiredCar },
        { new ModifiedRaceData { maxRating = 101 }, "11", RaceRequirementAnswer.LowerLevels },
        { new ModifiedRaceData { maxRating = 100 }, "11", RaceRequirementAnswer.BuyTierCar },
        { new ModifiedRaceData { maxRating = 101, allowedTiers = "2" }, "11", RaceRequirementAnswer.SelectTierCar },
        { new InfluenceRaceData { allowedTiers = "2;3" }, "11", RaceRequirementAnswer.SelectTierCar },
        { new InfluenceRaceData { allowedTiers = "4;3" }, "11", RaceRequirementAnswer.BuyTierCar },
        { new EventRaceData { reqCarId = "21", reqPartsLevel = 4 }, "11", RaceRequirementAnswer.SelectRequiredCar },
        { new EventRaceData { reqPartsLevel = 4 }, "11", RaceRequirementAnswer.ExplainPartLevel },
        { new EventRaceData { reqSubPartRarity = 2 }, "11", RaceRequirementAnswer.ExplainSubPartRarity },
    };

    /// <summary>
    /// The rows hold race objects rather than plain values, so they are enumerated when the test
    /// runs and not during discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void A_refused_car_leads_to_a_way_out(RaceData race, string car, RaceRequirementAnswer answer)
    {
        Garage.AwardCar("21");
        Garage.BuyCar("22", skipDelivery: false, colorId: 0, setAsUsedIfSkipped: false);
        Assert.Equal(answer, RaceRequirementRules.Resolve(new RaceRequirementGroup(race), Garage.GetCar(car)!));
    }

    /// <summary>
    /// This takes the last entry, not the maximum: "4;3" gives 3, whereas GetHighestAllowedCarTier
    /// on a race gives the larger number.
    /// </summary>
    [Fact]
    public void The_dealer_opens_on_the_last_tier_listed() =>
        Assert.Equal(3, new RaceRequirementGroup(new InfluenceRaceData { allowedTiers = "4;3" }).GetHighestAllowedTier());

    /// <summary>
    /// The margin must exceed a threshold to earn the easier grade. So 501 is above 500 and gives
    /// 0, exactly 500 falls to 1, 250 to 2, and 0 or less to 3.
    /// </summary>
    [Theory]
    [InlineData(501, 0)]
    [InlineData(500, 1)]
    [InlineData(250, 2)]
    [InlineData(0, 3)]
    [InlineData(-100, 3)]
    public void A_race_is_graded_by_the_time_to_spare(int margin, int difficulty)
    {
        GameData.instance.difficultyThresholds[0] = new DifficultyThresholdGroup(1, 500, 250, 0);
        Assert.Equal(difficulty, (int)Races.CalcRelativeDifficultyByTime(1, 12000, 12000 - margin));
    }
}
