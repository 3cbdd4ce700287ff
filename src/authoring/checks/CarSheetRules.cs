/*
 * Describes the sheets of the car catalogue as data: each entry of All gives a sheet's name, a
 * rule for the cells of each column and, where needed, rules for its rows. The building blocks
 * come from Cells and SheetRules; the fields and helpers here add what only these sheets need. A
 * cell rule returns null for a good cell, or words that tell what is wrong with it. Rules such as
 * Car and Decal look ids up in other sheets through the files they are handed with the cell, so a
 * sheet may refer to one that stands further down.
 */
using System.Text.RegularExpressions;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;
using static VortaRun.Authoring.Checks.Cells;
using static VortaRun.Authoring.Checks.SheetRules;

namespace VortaRun.Authoring.Checks;

/// <summary>What the sheets of the car catalogue must look like.</summary>
internal static partial class CarSheetRules
{
    /// <summary>
    /// Shared by two sheets with different limits: a car's own values are amounts, while those of
    /// an upgrade are any whole numbers. A stat_weight of -50 passes in "upgrades" and is refused
    /// in "cars". The field must stay above All, because static fields are set in the order of the
    /// text and All reads it while it is built.
    /// </summary>
    private static readonly string[] Stats = ["stat_power", "stat_weight", "stat_grip", "stat_gearbox"];
    /// <summary>
    /// The words must match exactly, capitals included: "GEARBOX" and "GEAR BOX" both pass,
    /// "Gearbox" does not. This has to stand above All as well, or the columns there would be given
    /// null as their rule.
    /// </summary>
    private static readonly CellRule UpgradeKind =
        OneOf("ENGINE", "TURBO", "INTAKE", "NITROUS", "BODY", "TIRES", "GEARBOX", "GEAR BOX");

    /// <summary>
    /// Looks the cell up among the bodies that the program itself knows, with the prefix put before
    /// it, so the sheet holds the name without the prefix. The content files are not asked, which
    /// is why a new row in the inputs counts only after a new build.
    /// </summary>
    private static readonly CellRule Body = (cell, _) =>
        CarBodies.All.ContainsKey(CarBodies.Prefix + cell) ? null : $"has no body: '{cell}'; add one to inputs/bodies.tsv and build the program anew, or name another car's in inputs/cars.tsv";

    /// <summary>
    /// OrEmpty marks cells that may be left blank; without it, an empty cell is judged by the rule
    /// itself, and Amount refuses it as no whole number. Many gives one rule to several columns,
    /// and the range in "engine" yields gear_1_max_speed to gear_7_max_speed. In "partgroups",
    /// "Car_" is cut out of the model before it is looked up among the cars, so a model is found
    /// with or without it. A column that is renamed in a sheet must be renamed here too.
    /// </summary>
    public static readonly SheetRules[] All =
    [
        new("colors",
        [
            Column("color_id", Amount.OrEmpty()),
            Column("color_main", Colour.OrEmpty()),
            Column("color_spec", Colour.OrEmpty()),
            Column("decal_color_id", Amount.OrEmpty()),
            Column("decal_color", Colour.OrEmpty()),
        ], InPlace("color_id"), InPlace("decal_color_id")),
        new("cars",
        [
            Column("id", Amount),
            Column("model_id", Body),
            Column("tier", Tier),
            Column("is_boss", Between(0, 5)),
            Column("display_name", Text),
            .. Price("price"),
            .. Many(Amount, "buy_reward_xp", "rating_min", "rating_max", "delivery_time", "delivery_skip_cost"),
            .. Many(Amount, Stats),
            Column("drive", OneOf("RWD", "FWD", "4WD")),
            Column("dealer_hidden", Flag),
            Column("upgrade_range", NumberRange),
            Column("tier_order", Amount),
        ], Unique("id")),
        new("upgrades",
        [
            Column("car_id", Car),
            Column("type", UpgradeKind),
            Column("level", Between(1, 5)),
            Column("desc_id", TextId),
            .. Price("price"),
            .. Many(Amount, "delivery_time", "delivery_skip_cost", "rating", "buy_reward_xp"),
            .. Many(Whole, Stats),
            .. Many(Whole, "stat_nitro_time", "stat_nitro_power"),
        ]),
        new("engine",
        [
            Column("id", Text),
            Column("car_id", Car),
            Column("engine_level", OneOf("1", "2")),
            .. Many(Like(GearSpeedForm(), "no gear speed").OrEmpty(), Enumerable.Range(1, 7).Select(gear => $"gear_{gear}_max_speed")),
        ], Unique("id")),
        new("gears",
        [
            Column("car_id", Car),
            Column("gear_index", Between(0, 7)),
            .. Many(Amount, "min_rpm", "early_rpm", "perfect_rpm", "over_rpm", "max_rpm"),
        ]),
        new("decals",
        [
            Column("id", Amount),
            Column("display_name", Text),
            Column("texture_name", Drawn(DrawnNames.Decals).OrEmpty()),
            Column("icon_name", Drawn(DrawnNames.Decals).Or("none")),
        ], Unique("id")),
        new("neon_prices", [Column("id", Car), Column("neon_price", Amount)], Unique("id")),
        new("cardecals",
        [
            Column("car_id", Car),
            Column("decal_id", Decal),
            Column("order", Amount),
            .. Price("price"),
            Column("bonus_cash", Amount),
        ], Numbered("order", within: "car_id")),
        new("carcolors", [Column("car_id", Car), Column("default_color_id", IdOf("colors", "color_id"))]),
        new("partgroups",
        [
            Column("model_id", (cell, files) => files.HasId("cars", "model_id", cell.Replace("Car_", "")) ? null : $"is no model: '{cell}'"),
            Column("id", Text.WithName("body_kit_")),
            Column("prefab_name", Drawn(DrawnNames.BodyKits)),
            .. Price("price"),
            Column("bonus_cash", Amount),
            Column("display_name", Text),
        ]),
        SocketSheet("subparts_sockets"),
        SocketSheet("subparts_sockets_special"),
        new("subparts_special_cars",
        [
            Column("subparts_car_id", Car),
            Column("subparts_car_is_special", Flag),
            Column("subparts_socket_visibility", Flag),
        ], Unique("subparts_car_id")),
        new("subparts_bonuses",
        [
            Column("subparts_bonus_type", Text),
            .. Many(
                Whole,
                "subparts_common_bonus",
                "subparts_uncommon_bonus",
                "subpart_rare_bonus",
                "subparts_epic_bonus",
                "subparts_legendary_bonus",
                "subparts_elite_bonus"),
        ]),
        new("subparts_removal_cost",
        [
            Column("subparts_part_level", OneOf("Common", "Uncommon", "Rare", "Epic", "Legendary", "Elite")),
            Column("subparts_currency_type", Between(0, 2)),
            Column("subparts_removal_cost", Amount),
        ], Unique("subparts_part_level"), Rows(6)),
        new("subparts_sell",
        [
            .. Many(
                Amount,
                "subparts_sell_common",
                "subparts_sell_uncommon",
                "subparts_sell_rare",
                "subparts_sell_epic",
                "subparts_sell_legendary",
                "subparts_sell_elite"),
        ], Rows(5)),
        new("blueprints",
        [
            Column("blueprints_id", Car.OrEmpty()),
            Column("inv_id", Anything),
            Column("blueprints_car_id", Car.OrEmpty()),
            Column("blueprints_amount", Between(1, int.MaxValue).OrEmpty()),
            Column("blank_place_id", Anything),
            Column("blank_chest_id", Lootbox.OrEmpty()),
            Column("blank_amount", Between(1, int.MaxValue).OrEmpty()),
        ], Unique("blueprints_id"), Unique("inv_id"), HasTradesFirst),
    ];

    /// <summary>The first row without a place ends what blank blueprints are traded for.</summary>
    private static IEnumerable<RowProblem> HasTradesFirst(TSVData table) =>
        table.SkipWhile(row => row["blank_place_id"].Length > 0)
            .Where(row => row["blank_place_id"].Length > 0)
            .Select(row => new RowProblem(row, "blank_place_id", "must stand in the first rows of the sheet, without a gap"));

    /// <summary>
    /// Both socket sheets have the same columns, so a change here holds for both. A socket may be
    /// empty or from 0 to 5: "5" passes, and "6" is told as "must be from 0 to 5: 6".
    /// </summary>
    private static SheetRules SocketSheet(string name) => new(name,
    [
        Column("subparts_part", UpgradeKind.OrEmpty()),
        Column("subparts_part_level", Between(1, 5)),
        .. Many(Between(0, 5).OrEmpty(), "subparts_socket_1", "subparts_socket_2", "subparts_socket_3"),
    ]);

    /// <summary>
    /// Digits with at most one plus sign after them: "120" and "120+" fit, "+120" and "12.5" do
    /// not. An empty cell does not fit either; it passes in the sheet only through OrEmpty.
    /// </summary>
    [GeneratedRegex("^[0-9]+[+]?$")]
    private static partial Regex GearSpeedForm();
}
