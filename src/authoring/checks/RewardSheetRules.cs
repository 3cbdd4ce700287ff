/*
 * Declares, as data, the columns and row rules of the sheets for levels, daily rewards, tasks,
 * minigames and lootboxes. The fields at the top build lists of column names that are used twice,
 * once to declare the columns and once to add up their cells, so both uses stay in step. The
 * private methods below All are table rules for single sheets, or helpers that make rules and
 * names. SheetCheck runs the table rules only when no required column is missing, so they read
 * cells by name without asking whether the column is there.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;
using static VortaRun.Authoring.Checks.Cells;
using static VortaRun.Authoring.Checks.SheetRules;

namespace VortaRun.Authoring.Checks;

/// <summary>What the sheets of progression, rewards and lootboxes must look like.</summary>
internal static class RewardSheetRules
{
    /// <summary>
    /// Both the name of a sheet and the start of most of its column names, and of some columns in
    /// lootboxes_rewards. Changing it renames all of these at once.
    /// </summary>
    private const string Boxes = "lootboxes_boxes";

    /// <summary>
    /// Gives names such as lootboxes_boxes_chance_soft. The four cells must add up to 100 in each
    /// row of the sheet, so a new kind here also takes its share of that sum.
    /// </summary>
    private static readonly string[] Chances =
        [.. new[] { "soft", "hard", "subparts", "blueprint" }.Select(kind => $"{Boxes}_chance_{kind}")];

    /// <summary>
    /// Must stay above SubPartRarities, which slices this array while the static fields are being
    /// set from top to bottom.
    /// </summary>
    private static readonly string[] CurrencyRarities = Rarities("lootboxes_reward_currencies");
    /// <summary>
    /// Joins two sets of names: common, uncommon, rare and epic carry the prefix of the subparts
    /// sheet, while legendary and elite carry that of the currencies sheet. The subparts sheet must
    /// have exactly these six headings, so do not expect lootboxes_reward_subparts_legendary there.
    /// The same six are added up to 100 in rows of the category Rarity.
    /// </summary>
    private static readonly string[] SubPartRarities = [.. Rarities("lootboxes_reward_subparts")[..4], .. CurrencyRarities[4..]];
    /// <summary>
    /// The four slots, 0 to 3, have two meanings. In a row of type Chance they hold chances that
    /// must add up to 100; in a row of type Blueprint_ID they hold ids, which PrizeCheck looks up.
    /// That is why the cells are only declared as amounts.
    /// </summary>
    private static readonly string[] BlueprintSlots = [.. Enumerable.Range(0, 4).Select(slot => $"lootboxes_reward_blueprints_{slot}")];

    /// <summary>
    /// The word "car" must stay the same as the key in PrizeCheck, which picks the rule for the id
    /// by it.
    /// </summary>
    private static readonly CellRule MinigameReward = OneOf("car", "soft", "hard", "free chest");

    /// <summary>
    /// Some id columns are loose on purpose of their kind: login_reward_id takes anything, and the
    /// minigame's Reward ID may be 0, since a cell rule can't see which kind of reward the row
    /// gives. PrizeCheck applies the stricter rule for the kinds that need an id. Mind the two ways
    /// of numbering: InPlace counts rows from 0 in the order of the sheet, so levels 0, 2, 1 fail,
    /// while Numbered starts at 1 by default and accepts any order.
    /// </summary>
    public static readonly SheetRules[] All =
    [
        new("levels",
        [
            Column("level", Amount),
            Column("min_xp", Between(1, int.MaxValue)),
            Column("bonus_gold", Amount),
            Column("energy_refill", Flag),
        ], InPlace("level")),
        new("names", [.. Many(Name.OrEmpty(), "name", "name_jp", "name_ko")], Unique("name"), Unique("name_jp"), Unique("name_ko")),
        new("diff", [Column("tier", Tier), .. Many(Amount, "easy", "med", "hard")], Numbered("tier", count: 5)),
        new("starting_values", [.. Many(Amount, "soft_start_value", "hard_start_value", "versus_start_value")], Rows(1)),
        new("daily_login",
        [
            Column("login_series_id", Text),
            Column("login_reward_type", Between(0, 5)),
            Column("login_reward_id", Anything),
            Column("login_reward_quantity", Amount),
        ], MonthsInTurn),
        new("daily_tasks",
        [
            Column("task_id", Amount),
            Column("task_facebook_requirement", Flag),
            Column("task_type", OneOf(
                "Quick_Race", "Versus_Race", "Race", "Spend_Fuel", "Perfect_Start", "Perfect_Shift", "Upgrade", "Customize", "All_Tasks")),
            Column("task_go_button_location", Between(0, 3)),
            Column("task_counter", Amount),
            .. new[] { "task_reward_1", "task_reward_2" }.SelectMany(reward => new[]
            {
                Column(reward, Between(0, 3)),
                Column($"{reward}_id", Amount),
                Column($"{reward}_quantity", Amount),
            }),
            Column("task_reward_lvl_mult", Number),
            Column("task_soft_per_fuel", Amount),
            .. Many(TextId, "task_title_text_id", "task_desc_text_id"),
        ], Unique("task_id"), Unique("task_type")),
        new("ad_rewards_calendar",
        [
            Column("Reward Type", OneOf(
                "soft", "versus", "hard", "free chest", "premium chest", "random T1 common part", "random T1 rare part",
                "fuel tank increase", "blueprint")),
            Column("Reward Amount", Amount),
            Column("Reward ID", Blueprint.OrEmpty()),
            Column("Alt Reward Type", OneOf("soft", "versus").OrEmpty()),
            Column("Alt Reward Amount", Amount.OrEmpty()),
            Optional("Set", Anything),
        ], HasFullDays),
        new("minigame_rewards",
        [
            Column("Set", Amount),
            Column("Minimum score", Amount),
            Column("Reward Type", MinigameReward),
            Column("Reward Amount", Amount),
            Column("Reward ID", Car.Or("0")),
            Column("Alternative Reward", OneOf("soft", "hard", "free chest")),
            Column("Alternative Reward ID", Amount),
        ]),
        new("credits", [Column("0", Anything), Column("1", OneOf("x").OrEmpty())]),
        new(Boxes,
        [
            Column($"{Boxes}_id", Amount.WithName("lootboxes_name_")),
            Column($"{Boxes}_name", Text),
            Column($"{Boxes}_sprite_id", Amount),
            Column($"{Boxes}_sprite_color", Colour),
            .. Many(Whole, $"{Boxes}_shop_id", $"{Boxes}_shop_offer"),
            Column($"{Boxes}_currency_type", Between(0, 4)),
            Column($"{Boxes}_currency_amount", ListOf(Amount)),
            Column("lootbox_boxes_improvable", Amount),
            .. Many(Amount, $"{Boxes}_amount_of_rewards_random", $"{Boxes}_box_bonus", $"{Boxes}_amount_of_rewards_fixed"),
            .. Many(Percent, Chances),
            .. Many(
                ListOf(Whole),
                new[] { "soft", "hard", "blueprints", "subparts_rarirty", "subparts_type", "subparts_tier" }
                    .Select(kind => $"{Boxes}_fixed_amount_{kind}")),
        ], InPlace($"{Boxes}_id"), SumsTo100(Chances, _ => true), HasPrices),
        new("lootboxes_reward_currencies",
        [
            Column("lootboxes_reward_currencies_tier", Tier),
            Column("lootboxes_reward_currencies_type", OneOf("Chance", "Soft", "Hard")),
            .. Many(Amount, CurrencyRarities),
        ], SumsTo100(CurrencyRarities, row => row["lootboxes_reward_currencies_type"] == "Chance"), HasAllTiers("lootboxes_reward_currencies")),
        new("lootboxes_reward_subparts",
        [
            Column("lootboxes_reward_subparts_category", Text),
            Column("lootboxes_reward_subparts_type", Text),
            .. Many(Percent, SubPartRarities),
        ], SumsTo100(SubPartRarities, row => row["lootboxes_reward_subparts_category"] == "Rarity"), HasRarities),
        new("lootboxes_reward_blueprints",
        [
            Column("lootboxes_reward_blueprints_tier", Tier),
            Column("lootboxes_reward_blueprints_type", OneOf("Chance", "Blueprint_ID")),
            .. Many(Amount, BlueprintSlots),
        ], SumsTo100(BlueprintSlots, row => row["lootboxes_reward_blueprints_type"] == "Chance"), HasAllTiers("lootboxes_reward_blueprints")),
        new("lootboxes_rewards",
        [
            Column("Lootbox_id", Lootbox),
            .. Many(Anything, "lootboxes_subparts_chance", "lootbox_reward_type"),
            .. Many(
                Whole,
                "lootbox_reward_amount",
                $"{Boxes}_shop_id",
                $"{Boxes}_shop_offer",
                $"{Boxes}_currency_type",
                $"{Boxes}_currency_amount",
                "lootbox_guaranteed_reward",
                "lootbox_guaranteed_reward_amount",
                "lootbox_guaranteed_legendary",
                "lootbox_guaranteed_elite"),
        ]),
    ];

    /// <summary>Players keep the name of the month that they are in the middle of.</summary>
    private static IEnumerable<RowProblem> MonthsInTurn(TSVData table) =>
        table.DistinctBy(row => row["login_series_id"])
            .Where((row, index) => row["login_series_id"] != $"month_{index + 1}")
            .Take(1)
            .Select(row => new RowProblem(row, "login_series_id", $"the months must be called month_1, month_2 and so on, as players are in the middle of them: '{row["login_series_id"]}'"));

    private static IEnumerable<RowProblem> HasFullDays(TSVData rewards) =>
        rewards.Count % VevaroziredizController.rewardsInADay == 0 ? [] : [new RowProblem(null, "", $"must have {VevaroziredizController.rewardsInADay} rewards for each day, or the last ones reach nobody")];

    /// <summary>What can be bought or waited for takes something in every tier.</summary>
    private static IEnumerable<RowProblem> HasPrices(TSVData boxes) =>
        from box in boxes
        where box.Int($"{Boxes}_currency_type") > 0 && box.IntList($"{Boxes}_currency_amount").Contains(0)
        select new RowProblem(box, $"{Boxes}_currency_amount", "must be more than 0, or players get this box for nothing again and again");

    /// <summary>
    /// Groups the rows by type and wants each tier once in each group. With three tiers, the rows
    /// of type Soft would need 1, 2 and 3 in any order; a missing or doubled tier is reported for
    /// that type, whatever the other types hold.
    /// </summary>
    private static TableRule HasAllTiers(string sheet) => Numbered($"{sheet}_tier", within: $"{sheet}_type", count: RaceTier.Count);

    /// <summary>
    /// Starts from the tiers and not from the rows, so that a tier without a row is noticed;
    /// comparing with 1 catches doubled rows too. Numbered can't do this, as the type cell holds
    /// text such as 'Tier 1' and the sheet also has rows of other categories.
    /// </summary>
    private static IEnumerable<RowProblem> HasRarities(TSVData parts) =>
        from tier in Enumerable.Range(1, RaceTier.Count)
        where parts.Count(row => row["lootboxes_reward_subparts_category"] == "Rarity" && row["lootboxes_reward_subparts_type"] == $"Tier {tier}") != 1
        select new RowProblem(null, "lootboxes_reward_subparts_type", $"there must be one row of the category Rarity for Tier {tier}");

    /// <summary>
    /// The order counts: SubPartRarities cuts the result after the fourth name. A rarity put in
    /// before legendary would move that cut and so change which headings the subparts sheet must
    /// have.
    /// </summary>
    private static string[] Rarities(string prefix) =>
        [.. new[] { "common", "uncommon", "rare", "epic", "legendary", "elite" }.Select(rarity => $"{prefix}_{rarity}")];
}
