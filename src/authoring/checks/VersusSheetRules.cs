/*
 * Declares the columns, cell rules and table checks for the sheets of versus mode, as data for the
 * code that runs sheet rules. Replay holds the columns of a recorded race and is shared by
 * ai_opponents, which puts a rating range before them, and v_mock_opponents, which takes them as
 * they are. Sheets chosen by rating are checked with Covers up to HighestRating, those with a row
 * for each tier with Numbered and a count of 5.
 */
using System.Text.RegularExpressions;
using static VortaRun.Authoring.Checks.Cells;
using static VortaRun.Authoring.Checks.SheetRules;

namespace VortaRun.Authoring.Checks;

/// <summary>What the sheets of versus mode must look like.</summary>
internal static partial class VersusSheetRules
{
    /// <summary>No car can be rated higher.</summary>
    private const int HighestRating = 1500;

    /// <summary>
    /// Must stay above All: static fields are set from top to bottom, and All reads this one while
    /// it is built. A column added here is asked of both sheets that use it. The range from 1 to 7
    /// makes gear1_time to gear7_time.
    /// </summary>
    private static readonly ColumnRule[] Replay =
    [
        Column("car_id", Car),
        Column("upgrades", Like(UpgradesForm(), "not seven levels from 0 to 5")),
        Column("color_id", IdOf("colors", "color_id")),
        Column("decal_id", Decal),
        Column("decal_color_id", IdOf("colors", "decal_color_id")),
        Column("part_group_id", IdOf("partgroups", "id").OrEmpty()),
        .. Many(Amount, "total_time", "rating"),
        Column("name", Text),
        Column("distance", OneOf("0.25", "0.5")),
        Column("throttle_times", Like(TimesForm(), "no list of times").OrEmpty()),
        .. Many(Amount.OrEmpty(), Enumerable.Range(1, 7).Select(gear => $"gear{gear}_time")),
        Column("nitro_time", Amount.OrEmpty()),
    ];

    /// <summary>
    /// A sixth tier would mean changing the count of 5 in four of these entries.
    /// </summary>
    public static readonly SheetRules[] All =
    [
        new("versus_leaderboards",
        [
            Column("leaderboard_id", Text),
            Column("tier_leaderboard", Tier),
            .. Many(Amount, "x_positions", "y_positions", "z_positions"),
        ], Numbered("tier_leaderboard", count: 5)),
        new("versus_search",
        [
            .. Many(NumberRange, "player_overall_range", "enemy1_overall_range", "enemy2_overall_range"),
            .. Many(Amount, "enemy1_amount", "enemy2_amount", "enemy3_amount"),
        ], Covers("player_overall_range", HighestRating)),
        new("versus_bets",
        [
            .. Many(NumberRange, "overall_range", "ai_range1", "ai_range2", "ai_range3", "ai_max_bet_fix"),
            .. Many(Amount, "min_bet_value", "max_bet_value", "overall_absolute_value", "button_value_change", "ai_bet_pas"),
        ], Covers("overall_range", HighestRating)),
        new("ai_opponents", [Column("overall_stat", NumberRange), .. Replay], Covers("overall_stat", HighestRating)),
        new("v_mock_opponents", Replay),
        new("versus_streak",
        [
            Column("versus_streak_tier", Tier),
            Column("versus_streak_reward_type", ListOf(Between(0, 5))),
            Column("versus_streak_reward_id", Anything),
            Column("versus_streak_reward_quantity", ListOf(Amount)),
        ], Numbered("versus_streak_tier", count: 5)),
        new("versus_visibility", [Column("tier", Tier), Column("boss_race", Between(0, 9))], Numbered("tier", count: 5)),
        new("versus_earning",
        [
            Column("tier", Tier),
            .. Many(Amount, "versus_perfect_start", "versus_perfect_gear_change", "versus_win", "versus_lose"),
        ], Numbered("tier", count: 5)),
    ];

    /// <summary>
    /// One digit for each upgrade, without separators: "0350012" passes, "035001" is too short and
    /// "0360012" has a level above 5.
    /// </summary>
    [GeneratedRegex("^[0-5]{7}$")]
    private static partial Regex UpgradesForm();

    /// <summary>
    /// Whole numbers with bare commas: "120,450" passes, but "120, 450", "120," and "1.5" don't. An
    /// empty cell gets through by OrEmpty in Replay, not by this pattern.
    /// </summary>
    [GeneratedRegex("^[0-9]+(,[0-9]+)*$")]
    private static partial Regex TimesForm();
}
