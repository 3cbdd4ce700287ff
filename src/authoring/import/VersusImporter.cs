/*
 * Converts the versus sheets into game data tables: leaderboards, opponent search, bets, replays,
 * streaks, visibility and race rewards. LoadAllVersusData fetches each sheet and passes it to its
 * own load, which replaces one table in context.Data as a whole. Most rows map straight to a
 * record; replays are grouped by rating, rows without a tier are left out of requirements and
 * rewards, and streak rows whose lists do not line up are dropped.
 */
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the tables of versus mode and its content replays.</summary>
internal sealed class VersusImporter(ImportContext context)
{
    public void LoadAllVersusData()
    {
        Log.Info(" == Loading versus data");
        LoadVersusLeaderboards(context.GetTSVData("versus_leaderboards"));
        LoadVersusSearchConditions(context.GetTSVData("versus_search"));
        LoadVersusBetConditions(context.GetTSVData("versus_bets"));
        LoadVersusReplays(context.GetTSVData("ai_opponents"));
        LoadVersusMockReplays(context.GetTSVData("v_mock_opponents"));
        LoadVersusStreaks(context.GetTSVData("versus_streak"));
        LoadVersusRequirements(context.GetTSVData("versus_visibility"));
        LoadVersusRewards(context.GetTSVData("versus_earning"));
        Log.Info(" == Loaded versus data");
    }

    /// <summary>
    /// The three position columns say how many players to show: x at the top of the board, y above
    /// the player and z below.
    /// </summary>
    public void LoadVersusLeaderboards(TSVData table)
    {
        context.Data.versusLeaderboards =
        [
            .. table.Select(row => new VersusLeaderboardData
            {
                id = row["leaderboard_id"],
                tier = row.Int("tier_leaderboard"),
                displayPlayersTopCount = row.Int("x_positions"),
                displayPlayersAboveCount = row.Int("y_positions"),
                displayPlayersBelowCount = row.Int("z_positions"),
            }),
        ];
        Log.Info(" = Loaded versus leaderboards");
    }

    /// <summary>
    /// The first two draws each pair a rating range with a count, while the third, for content
    /// opponents, has a count only. Range cells are split at ';'.
    /// </summary>
    public void LoadVersusSearchConditions(TSVData table)
    {
        context.Data.versusSearchConditions =
        [
            .. table.Select(row => new VersusSearchData
            {
                ratingRange = row.Range("player_overall_range"),
                firstDrawRange = row.Range("enemy1_overall_range"),
                firstDrawCount = row.Int("enemy1_amount"),
                secondDrawRange = row.Range("enemy2_overall_range"),
                secondDrawCount = row.Int("enemy2_amount"),
                contentDrawCount = row.Int("enemy3_amount"),
            }),
        ];
        Log.Info(" = Loaded versus search data");
    }

    public void LoadVersusBetConditions(TSVData table)
    {
        // The overall bet range is put together from two columns, whereas the other ranges each
        // come from one cell split at ';'. The three ai_range columns cover, in order, a better
        // player, a better opponent and ratings that lie close together.
        context.Data.versusBetConditions =
        [
            .. table.Select(row => new VersusBetData
            {
                ratingRange = row.Range("overall_range"),
                betRange = new IntRange(row.Int("min_bet_value"), row.Int("max_bet_value")),
                playerBetterBetRange = row.Range("ai_range1"),
                opponentBetterBetRange = row.Range("ai_range2"),
                ratingsCloseLimit = row.Int("overall_absolute_value"),
                ratingsCloseBetRange = row.Range("ai_range3"),
                buttonDelta = row.Int("button_value_change"),
                maxBetChangeCount = row.Int("ai_bet_pas"),
                allowedChange = row.Range("ai_max_bet_fix"),
            }),
        ];
        Log.Info(" = Loaded versus bet data");
    }

    public void LoadVersusReplays(TSVData table)
    {
        // Groups form on the raw cell text and the range is parsed once per group, so "100;200"
        // and "100; 200" would make two groups.
        context.Data.versusReplayGroups =
        [
            .. table.GroupBy(row => row["overall_stat"]).Select(group => new VersusReplayGroup
            {
                ratingRange = DataLoaderUtils.ToIntRange(group.Key, ';'),
                replays = [.. group.Select(GetReplay)],
            }),
        ];
        Log.Info(" = Loaded versus replays");
    }

    public void LoadVersusMockReplays(TSVData table)
    {
        // Only the list inside the holder is replaced, so mockReplayHolder must already exist.
        // These replays are not grouped by rating.
        context.Data.mockReplayHolder.replays = [.. table.Select(GetReplay)];
        Log.Info(" = Loaded versus mock replays");
    }

    public void LoadVersusStreaks(TSVData table)
    {
        // GetStreak gives null for a row it rejects, and OfType removes it, so one bad row does
        // not cost the others.
        context.Data.versusStreaks = [.. table.Select(GetStreak).OfType<VersusStreakData>()];
        Log.Info(" = Loaded versus streaks");
    }

    public void LoadVersusRequirements(TSVData table)
    {
        context.Data.versusRequirements = [.. table.Where(HasTier).Select(GetRequirement)];
        Log.Info(" = Loaded versus reqs");
    }

    public void LoadVersusRewards(TSVData table)
    {
        context.Data.versusRaceRewards =
        [
            .. table.Where(HasTier).Select(row => new VersusRaceRewardData
            {
                tier = row.Int("tier"),
                versusForIdealStart = row.Int("versus_perfect_start"),
                versusForIdealShift = row.Int("versus_perfect_gear_change"),
                versusForWin = row.Int("versus_win"),
                versusForLoss = row.Int("versus_lose"),
            }),
        ];
        Log.Info(" = Loaded versus rewards");
    }

    /// <summary>
    /// Only an empty cell is left out. Text that is no number passes and is then read as tier 0.
    /// </summary>
    private static bool HasTier(TSVData.Row row) => row["tier"].Length > 0;

    private static VersusReplay GetReplay(TSVData.Row row) => new() { replay = ReplayRows.GetReplayFromRow(row) };

    private static VersusStreakData? GetStreak(TSVData.Row row)
    {
        var tier = row.Int("versus_streak_tier");
        var types = row.IntList("versus_streak_reward_type");
        // The ids stay text, as detailId expects. Split returns one empty string for an empty
        // cell, so a single reward without an id still has matching lengths.
        var ids = row["versus_streak_reward_id"].Split(';');
        var quantities = row.IntList("versus_streak_reward_quantity");
        // The three lists are read by one shared index, so their lengths must agree. Types "1;2"
        // with ids "a;b" and quantities "5;10" give two rewards; with quantities "5" the lengths
        // are 2, 2 and 1, and the row is rejected.
        if (types.Length != ids.Length || ids.Length != quantities.Length)
        {
            ImportContext.Fail($"Mismatched lengths in versus streaks (tier {tier}): "
                + $"{types.Length} vs {ids.Length} vs {quantities.Length}");
            return null;
        }
        // The type number is cast to the variant without a check, so the sheet must use the enum's
        // numeric values.
        return new VersusStreakData
        {
            tier = tier,
            rewards =
            [
                .. types.Select((type, i) => new VersusStreakReward
                {
                    variant = (VersusStreakReward.Variant)type,
                    detailId = ids[i],
                    quantity = quantities[i],
                }),
            ],
        };
    }

    private static VersusVisibilityData GetRequirement(TSVData.Row row)
    {
        var race = row.Int("boss_race");
        if (race < 0)
        {
            ImportContext.Fail("Required versus race is lower than 0");
        }
        // Where Fail returns, the row is kept with its race raised to 0, so a boss_race of -3 is
        // stored as 0.
        return new VersusVisibilityData { tier = row.Int("tier"), reqRace = Math.Max(race, 0) };
    }
}
