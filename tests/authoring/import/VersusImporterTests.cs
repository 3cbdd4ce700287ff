/*
 * Checks how rows of recorded races become replays and how streak rewards are read from cells that
 * hold lists. The replay test goes the whole way from a row of times to inputs by frame, then
 * through JSON and back.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Tests.Import;

public sealed class VersusImporterTests : SheetFixture
{
    private const string ReplayColumns = "car_id|upgrades|color_id|decal_id|decal_color_id|part_group_id|total_time|rating|name|distance"
        + "|throttle_times|gear1_time|gear2_time|gear3_time|gear4_time|gear5_time|gear6_time|gear7_time|nitro_time";

    [Fact]
    public void A_row_of_times_becomes_a_race_that_the_simulation_drives()
    {
        var replay = ReplayRows.GetReplayFromRow(
            Sheet(ReplayColumns, "a|33x3210|0|1|0||14000|150|Ada|0.25|0,1500,1600|900||2500|||||4000")[0]);

        // Milliseconds become frames at 64 a second, rounded down: 900 gives 57.6 and so 57, and
        // 1600 gives 102. A shift at 57 is followed by its release at 58.
        Assert.Equal([0, 57, 58, 96, 102, 160, 161, 256], replay.inputs!.Select(input => input.frame));
        Assert.Equal([57, 160], replay.inputs!.Where(input => input.shift).Select(input => input.frame));
        // Throttle times alternate between pressing and letting go: down at 0, up at 1500, down
        // again at 1600. Only the presses carry the mark.
        Assert.Equal([0, 102], replay.inputs!.Where(input => input.throttle).Select(input => input.frame));
        // An x in the upgrade cell counts as level 0.
        Assert.Equal("3303210", replay.carDescriptor!.upgrades.ToShortString());
        Assert.Equal(RaceDistance.Quarter, replay.raceDistance);

        // FromJson gets nothing but the text, so the car it names must stand in the shared
        // GameData first.
        Context.Data.cars = [TestCars.Make("a")];
        GameData.instance = Context.Data;
        Assert.Equal(replay.inputs!.Length, SimCarReplay.FromJson(replay.ToJson())!.inputs!.Length);
    }

    [Fact]
    public void A_short_upgrade_cell_stops_the_import() => Assert.Throws<FormatException>(() =>
        ReplayRows.GetReplayFromRow(Sheet(ReplayColumns, "a|333|1|1|0||14000|150|Ada|1/4|||||||||")[0]));

    [Fact]
    public void Streaks_need_lists_of_one_length()
    {
        // Tier 1 has lists of 2, 3 and 2 parts and is left out. In tier 2 the empty part before
        // the semicolon still counts, as an empty id.
        new VersusImporter(Context).LoadVersusStreaks(Sheet(
            "versus_streak_tier|versus_streak_reward_type|versus_streak_reward_id|versus_streak_reward_quantity",
            "1|0;1|a;b;c|5;6",
            "2|0;5|;3|5;1"));

        Assert.Equal(["", "3"], Context.Data.versusStreaks.Single().rewards.Select(reward => reward.detailId));
        Assert.Equal(["[GameData] Mismatched lengths in versus streaks (tier 1): 2 vs 3 vs 2"], Problems);
    }
}
