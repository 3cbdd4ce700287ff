/*
 * Loads race sheets of several kinds through their importers and checks the opponents, times and
 * rewards that end up in Context.Data or in the returned event holder. The constructor puts cars
 * a, b and c into the Context first, because the race rows refer to them by id. Opponents get
 * upgrades to match a rating and an engine multiplier to match a target time; DriveOpponent runs
 * the simulator again to prove the latter. Cells left empty or malformed are a main concern, as
 * their fallbacks differ between race kinds.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Tests.Import;

public sealed class RaceImporterTests : SheetFixture
{
    private const string LadderColumns = "id|tier|order|car_id|car_target_rating|car_target_engine|opponent_name|opponent_name_jp"
        + "|opponent_name_ko|target_time|fuel|distance|car_max_rating|car_decal_id";

    public RaceImporterTests()
    {
        Context.Data.cars = [TestCars.Make("a"), TestCars.Make("b"), TestCars.Make("c")];
    }

    private RaceImporter Races => new(Context);

    /// <summary>
    /// Without an engine level, upgrades are spread over the kinds until the rating is reached. A
    /// given level is taken first and uses up the rating: engine 3 leaves nothing for the others at
    /// 135. It is no ceiling, since at 450 even engine 0 ends at 5.
    /// </summary>
    [Theory]
    [InlineData(135, null, "[UpgradeVals: engine=1, turbo=1, intake=0, nitro=0, body=0, tires=0, gearbox=1]")]
    [InlineData(135, 3, "[UpgradeVals: engine=3, turbo=0, intake=0, nitro=0, body=0, tires=0, gearbox=0]")]
    [InlineData(170, null, "[UpgradeVals: engine=1, turbo=1, intake=1, nitro=1, body=1, tires=1, gearbox=1]")]
    [InlineData(450, 0, "[UpgradeVals: engine=5, turbo=5, intake=5, nitro=5, body=5, tires=5, gearbox=5]")]
    public void Upgrades_are_filled_up_to_the_rating(int rating, int? engine, string expected) =>
        Assert.Equal(expected, new OpponentRows(Context).GetUpgradesUnderRating("a", rating, engine).ToString());

    [Fact]
    public void Ladder_opponents_finish_in_their_target_time()
    {
        // Rows are out of order on purpose, and the last has no id and must be skipped. Times are
        // in seconds, with comma or point, and become milliseconds: 13,9 gives 13900.
        Races.LoadInfluenceRaces(Sheet(
            LadderColumns,
            "r3|2|3|a|135||Third|サン|셋|13,9|x|0.5||",
            "r1|2|1|b|135||First|||14|2|||random",
            "r2|2|2|c|170|||||14.2||0,25||",
            "|2|9|a|1|||||||||"));

        var races = Context.Data.raceTiers[1].influenceRaceGroup.races;
        Assert.Equal([14000, 14200, 13900], races.Select(race => race.targetTime));
        // Steps are numbered from 0 after sorting, whatever the order cells say.
        Assert.Equal([0, 1, 2], races.Select(race => race.step));
        // Fuel falls back to 1 for an empty cell and for 'x' alike, without a message.
        Assert.Equal([2, 1, 1], races.Select(race => race.fuelCost));
        // An empty distance means Half; 0,25 with a comma is still read as Quarter.
        Assert.Equal([RaceDistance.Half, RaceDistance.Quarter, RaceDistance.Half], races.Select(race => race.distance));
        // The single word 'random' in the decal cell makes the colour random too.
        Assert.Equal((CarParams.RandomDecalId, CarParams.RandomColorId), (races[0].opponent!.carParams!.decalId, races[0].opponent!.carParams!.colorId));
        Assert.Equal("サン", races[2].jpName);
        Assert.All(races, race => Assert.InRange(DriveOpponent(race), race.targetTime - 50, race.targetTime + 50));
        Assert.Empty(Problems);
    }

    [Fact]
    public void An_empty_engine_cell_holds_only_modified_opponents_at_stock()
    {
        var sheet = Sheet(LadderColumns, "r1|1|1|a|170|||||14|||200|");
        Races.LoadModifiedRaces(sheet);
        Races.LoadMasterRaces(sheet);

        var tier = Context.Data.raceTiers[0];
        // Both loaders get the same row with an empty engine cell. The modified one keeps the
        // engine at 0, while the master one fills it to 1, as the null case at rating 170 does
        // above.
        Assert.Equal(0, tier.modifiedGroup.races[0].opponent!.carParams!.upgradeLevels.engine);
        Assert.Equal(1, tier.masterRaceGroup.races[0].opponent!.carParams!.upgradeLevels.engine);
        // The maximum of 200 comes from the sheet, whereas no cell holds the 6: the loader sets
        // it.
        Assert.Equal((200, 6), (tier.modifiedGroup.races[0].maxRating, tier.modifiedGroup.races[0].mapTierOverride));
    }

    [Fact]
    public void Street_races_take_their_opponents_from_the_rows_below()
    {
        // A row without an id joins the race of its tier and rank. The last row has a rank of its
        // own, so it starts a third race, with an opponent that carries no car parameters.
        new ZoneRaceImporter(Context).LoadZoneRaces(Sheet(
            "id|tier|rank|car_id|car_target_rating|car_target_engine|distance|target_time_quarter|target_time_half",
            "z1|1|1|a|135||0.25|14|15",
            "|1|1|b|999||0.25||",
            "z2|1|2|c|170||0.5|14|15",
            "|1|3|a|170||||"));

        var races = Context.Data.raceTiers[0].zoneRaceGroup.races;
        Assert.Equal(["a", "b"], races[0].opponents.Select(opponent => opponent.carParams!.id));
        // The joined opponent takes the rating of the race's first row; its own 999 is ignored.
        Assert.Equal([135, 135], races[0].opponents.Select(opponent => opponent.rating));
        // The distance decides which time column counts: 0.5 picks target_time_half, so 15 gives
        // 15000.
        Assert.Equal(("c", 15000), (races[1].opponents.Single().carParams!.id, races[1].targetTime));
        Assert.Null(races[2].opponents.Single().carParams);
        Assert.All(races[..2], race => Assert.True(race.targetTimeModMinus > 0 && race.targetTimeModPlus > 0));
    }

    [Fact]
    public void Map_places_go_to_the_groups_that_their_words_name()
    {
        new MapImporter(Context).LoadMapInfo(Sheet(
            "tier|pic_id|map_x|map_y|map_scale|map_item",
            "1|mod|10|-20|1.5|Restriction",
            "1|boss|30|40|2|Boss",
            "1||50|60|0,5|Versus"));

        var tier = Context.Data.raceTiers[0];
        Assert.Equal(("mod", 10f, 1.5f), (tier.modifiedGroup.mapPicId, tier.modifiedGroup.mapPosition.X, tier.modifiedGroup.mapScale));
        // The scale cell of the Boss row says 2, but the group's scale is 1; just the position is
        // taken from that row.
        Assert.Equal((40f, 1f), (tier.bossRaceGroup.mapPosition.Y, tier.bossRaceGroup.mapScale));
        Assert.Equal((60f, 0.5f), (tier.versusPosition.Y, tier.versusScale));
    }

    [Fact]
    public void The_minigames_player_car_carries_its_tuning_itself()
    {
        new MinigameRaceImporter(Context).LoadMinigameRaces(Sheet(
            "series_id|car_tier|model_new|car_name_new|target_time_millis|player_overall|player_car_id|opponent_overall|car_id",
            "1|2|Police_1|Patrol|13000|400|a|380|b",
            "|2|Police_1|Patrol|13000|400|a|380|b"));

        var race = Context.Data.minigameRaces.races.Single();
        // The tuning sits in different places: for the player in carParams, with 100 on the race
        // entry, and for the opponent the other way round. Code that drives either car must read
        // the right one.
        Assert.NotEqual(100, race.player.carParams!.baseEngineMultPercent);
        Assert.Equal(100, race.player.baseEngineMultPercent);
        Assert.Equal(100, race.opponent!.carParams!.baseEngineMultPercent);
        Assert.NotEqual(100, race.opponent.baseEngineMultPercent);
        // The row without a series id is refused, and its number in the message counts from 0.
        Assert.Equal(["[GameData]  = minigame tsv malformed on row 1"], Problems);
    }

    [Fact]
    public void Perfect_shift_events_add_up_their_shifts_and_tune_the_player_faster()
    {
        var holder = new LiveEventImporter(Context).LoadEventRaceGroup(
            Sheet(
                "car_tier|map_tier|car_id|opponent_overall|reward_type|reward_amount|player_overall|player_car_id|target_time"
                    + "|pshift_reward_type|pshift_reward_amount|pshift_reward_id|completion_reward|duplicate_recompensation",
                "1|1|a|200|5|10|200|b|14.5|0|0|0|0|25",
                "3|1|a|200|5|10|200|b|14.5|3|1|5|0|25",
                "6|1|a|200|5|10|200|b|14.5|0|0|0|0|25"),
            "perfect_shifts");

        var races = holder.raceGroups.Single().races;
        // The first and third rows differ only in car_tier, so the shifts needed follow from it: 3
        // for tier 1, none for tier 6. The holder's 7 is the sum 3 + 4 + 0.
        Assert.Equal([3, 4, 0], races.Select(race => race.perfectShiftsNeeded));
        Assert.Equal((7, "", 25), (holder.perfectShiftsNeeded, holder.completionRewardCarId, holder.completionAlternativePremiumCurrencyReward));
        // A reward type of 0 means no reward, which leaves the one from the second row.
        Assert.Equal("5", holder.eventCompletedRewards.Single().id);
        Assert.True(races[0].player.carParams!.baseEngineMultPercent > races[0].opponent!.baseEngineMultPercent);
        Assert.Equal((100, -1), (races[0].wheelspinModifier, races[0].reqPartsLevel));
    }

    /// <summary>
    /// Drives the opponent as the importer tuned it and returns the time in milliseconds. It works
    /// on a clone, so the imported car stays untouched, and it uses the quarter distance for Half
    /// races too; the target times are met on that basis.
    /// </summary>
    private int DriveOpponent(RaceData race)
    {
        var opponent = race.opponent!;
        var car = opponent.carParams!.Clone();
        car.SetCarData(Context.FindCar(car.id));
        var simulator = new GameSimulator();
        simulator.Setup(car, RaceDistance.Quarter, opponent.rating);
        return simulator.SimulateCompletionTime(opponent.baseEngineMultPercent);
    }
}
