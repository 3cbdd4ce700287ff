/*
 * Checks the ids of prizes against a rule picked by the prize's kind, which stands in another cell
 * of the same row. Prizes names the sheet, its kind column, its id column and the rules for the
 * kinds that have one; Run walks that table and yields a problem for each id that its rule turns
 * down. The sheet rules judge a cell without seeing its neighbours, so ids whose meaning hangs on
 * the kind are checked here.
 */
using VortaRun.Rules;
using static VortaRun.Authoring.Checks.Cells;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks that there is whatever the sheets promise by its kind and an id.</summary>
internal static class PrizeCheck
{
    /// <summary>
    /// Pairs each valid part type with the rarities from Common up; lower enum values are left out.
    /// The ids come from GenerateInvId, so a change to that method changes what the sheets may
    /// hold.
    /// </summary>
    private static readonly HashSet<string> Parts =
    [
        .. from kind in SubPartHelper.validTypes
           from rarity in Enum.GetValues<SubPartRarity>()
           where rarity >= SubPartRarity.Common
           select SubPart.GenerateInvId(new SubPart { type = kind, rarity = rarity }),
    ];

    /// <summary>
    /// Must stand above Prizes, like PackPrizes: static fields are set from top to bottom, and
    /// Prizes would otherwise take in null.
    /// </summary>
    private static readonly Dictionary<string, CellRule> EventPrizes = new()
    {
        [Number(GameEventRewardType.Lootbox)] = Lootbox,
        [Number(GameEventRewardType.Blueprint)] = Blueprint,
    };

    /// <summary>
    /// These sheets name the kind in words, and a blueprint's id is checked as a tier here.
    /// </summary>
    private static readonly Dictionary<string, CellRule> PackPrizes = new()
    {
        ["Car"] = Car,
        ["Lootcrate"] = Lootbox,
        ["Blueprint"] = Tier,
    };

    /// <summary>Where prizes stand, and what the id must be for the kinds that have one.</summary>
    private static readonly (string Sheet, string Kind, string Id, Dictionary<string, CellRule> Ids)[] Prizes =
    [
        ("daily_login", "login_reward_type", "login_reward_id", new()
        {
            [Number(DailyRewardType.SubPart)] = Between(0, 3),
            [Number(DailyRewardType.Lootbox)] = Lootbox,
        }),
        ("versus_streak", "versus_streak_reward_type", "versus_streak_reward_id", new()
        {
            [Number(VersusStreakReward.Variant.Part)] = (cell, _) => Parts.Contains(cell) ? null : $"is no part such as {Parts.First()}: '{cell}'",
            [Number(VersusStreakReward.Variant.Blueprint)] = IdOf("blueprints", "inv_id"),
            [Number(VersusStreakReward.Variant.Lootbox)] = Lootbox,
        }),
        ("ad_rewards_calendar", "Reward Type", "Reward ID", new() { ["blueprint"] = Blueprint }),
        ("minigame_rewards", "Reward Type", "Reward ID", new() { ["car"] = Car }),
        ("super_offers_data", "type_1", "id_1", PackPrizes),
        ("super_offers_data", "type_4", "id_4", PackPrizes),
        ("super_offers_data", "alt_type_1", "alt_id_1", PackPrizes),
        .. from slot in Enumerable.Range(0, 4)
           select ("lootboxes_reward_blueprints", "lootboxes_reward_blueprints_type", $"lootboxes_reward_blueprints_{slot}",
               new Dictionary<string, CellRule> { ["Blueprint_ID"] = Blueprint }),
        .. from sheet in RaceSheetRules.All
           where sheet.Name.StartsWith("liveops_", StringComparison.Ordinal)
           from prefix in new[] { "reward", "pshift_reward" }
           select (sheet.Name, $"{prefix}_type", $"{prefix}_id", EventPrizes),
    ];

    /// <summary>
    /// Cells may list several values, matched by place: kinds 'Car;Blueprint' with ids '7;2' check
    /// 7 as a car and 2 as a tier. Zip stops at the shorter list. Kinds without a rule pass, as do
    /// rows that lack either column.
    /// </summary>
    public static IEnumerable<ContentProblem> Run(ContentFiles files) =>
        from prize in Prizes
        from row in files.Sheet(prize.Sheet)
        where row.ContainsKey(prize.Kind) && row.ContainsKey(prize.Id)
        from pair in row[prize.Kind].Split(';').Zip(row[prize.Id].Split(';'))
        let problem = prize.Ids.GetValueOrDefault(pair.First)?.Invoke(pair.Second, files)
        where problem != null
        select new ContentProblem(prize.Sheet, row.Line, prize.Id, problem);

    /// <summary>
    /// Format "D" gives the enum's number as text, not its name, to match sheets that write kinds
    /// as numbers.
    /// </summary>
    private static string Number(Enum kind) => kind.ToString("D");
}
