/*
 * Declares, as data, the columns and row rules of the race, map and live event sheets. Small
 * arrays of columns shared by several sheets are spread into the entries of All, and the live
 * event entries are made by EventSheet, one for each GameEventKind. Nothing is checked while the
 * list is built: SheetCheck later runs the cell rules on each row and then the table rules on the
 * whole sheet. Static fields are set from top to bottom, so the shared arrays must stay above All.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;
using static VortaRun.Authoring.Checks.Cells;
using static VortaRun.Authoring.Checks.SheetRules;

namespace VortaRun.Authoring.Checks;

/// <summary>What the sheets of the career's races and of the live events must look like.</summary>
internal static class RaceSheetRules
{
    /// <summary>
    /// Passed as the count to Numbered, so the orders within each tier of the boss sheet must be
    /// exactly 1 to 9; eight or ten bosses in a tier are reported.
    /// </summary>
    private const int RacesOfBosses = 9;

    /// <summary>
    /// Serves twice: as the values that map_item may hold, and as the list that HasAllPlaces goes
    /// through for each tier. A name added here therefore makes mapinfo incomplete until each tier
    /// has exactly one row for it.
    /// </summary>
    private static readonly string[] Places =
        ["Influence", "Zone", "Daily", "Restriction", "Limited", "Master", "Boss", "Versus", "Event", "Mechanic"];

    /// <summary>The columns that every race sheet may have.</summary>
    private static readonly ColumnRule[] Race =
    [
        Optional("car_tiers", ListOf(Tier).OrEmpty()),
        Optional("distance", OneOf("0.25", "0.5")),
        Optional("fuel", Amount),
        .. Reward("win"),
        .. Reward("lose"),
        Optional("perf_shift_cash", Amount.OrEmpty()),
        Optional("perf_start_cash", Amount.OrEmpty()),
        Optional("target_time", Number),
        Optional("target_time_millis", Amount),
        Column("car_id", Car),
        .. Look(""),
    ];

    /// <summary>
    /// Taken by the sheets whose opponents are set by rating. The daily sheet lists its own
    /// opponent columns instead, because it limits car_base_engine_mult to 10 to 190 and demands
    /// the column.
    /// </summary>
    private static readonly ColumnRule[] Opponent =
    [
        Column("car_target_rating", Amount),
        Column("car_target_engine", Between(0, 5).OrEmpty()),
        Optional("car_base_engine_mult", Amount),
        Column("opponent_name", Text),
    ];

    /// <summary>
    /// Only added to events whose kind lends cars. In the sheet of another kind these columns count
    /// as unknown, and SheetCheck reports them. Look gets a prefix so that the player's car and the
    /// opponent's keep separate columns.
    /// </summary>
    private static readonly ColumnRule[] LentCar =
    [
        Column("car_tier", Tier),
        Column("player_overall", Amount),
        Column("player_car_id", Car),
        .. Look("player_"),
    ];

    /// <summary>
    /// Like other cell rules, gives null for a good cell and the text of the problem otherwise. It
    /// needs no other sheet, so it leaves the files unused.
    /// </summary>
    private static readonly CellRule Model = (cell, _) => DrawnNames.HasModel(cell) ? null : $"is not drawn by the program: '{cell}'";

    /// <summary>
    /// Goes with a rule that numbers order within tier: Ladder, or the stricter one with a fixed
    /// count for bosses.
    /// </summary>
    private static readonly ColumnRule[] Place = [Column("tier", Tier), Column("order", Amount)];

    /// <summary>
    /// Numbers are sorted before they are compared, so the rows may stand in any order. Within one
    /// tier 2, 1, 3 passes, while 1, 3 leaves a hole and 1, 2, 2 holds a double; both are reported.
    /// </summary>
    private static readonly TableRule Ladder = Numbered("order", within: "tier");

    /// <summary>
    /// Each entry's name is also the name under which SheetCheck files the loaded table, so lookups
    /// by other checks depend on it. A column has to be listed to be allowed at all: an optional
    /// one may be missing, but one that is not listed is reported.
    /// </summary>
    public static readonly SheetRules[] All =
    [
        new("ladderraces",
        [
            Column("id", Text),
            .. Place,
            .. Race,
            .. Opponent,
            Column("opponent_name_jp", Text),
            Column("opponent_name_ko", Text),
        ], Unique("id"), Ladder),
        new("daily",
        [
            Column("id", Text),
            Column("day", Amount),
            Column("cooldown", Amount),
            .. Race,
            Column("car_model_override", Model),
            Column("car_name_override", Text),
            Column("race_icon", Between(1, DrawnNames.SuspectCount)),
            Column("opponent_name", Text),
            Column("car_base_engine_mult", Between(10, 190)),
        ], Unique("id"), Numbered("day")),
        new("modraces", [Column("id", Text), .. Place, .. Race, .. Opponent, Column("car_max_rating", Amount)], Unique("id"), Ladder),
        new("master", [Column("id", Text), .. Place, .. Race, .. Opponent], Unique("id"), Ladder),
        new("limitedraces", [.. Place, .. Race, .. Opponent], Ladder),
        new("boss",
        [
            Column("id", Amount),
            .. Place,
            .. Race,
            .. Opponent,
            .. Many(TextId, "text_start", "text_lose", "text_win"),
            Column("boss_pic", Drawn(DrawnNames.Bosses)),
        ], Numbered("id"), Numbered("order", within: "tier", count: RacesOfBosses)),
        new("zone",
        [
            Column("id", Anything),
            Column("tier", Tier),
            Column("rank", OneOf("1", "2", "3")),
            .. Race,
            Column("car_target_rating", Amount),
            Column("car_target_engine", Between(0, 5).OrEmpty()),
            .. Many(Number, "target_time_quarter", "target_time_half"),
        ], Unique("id")),
        new("minigame",
        [
            Column("series_id", Text),
            Column("car_tier", Tier),
            Column("model_new", Model),
            Column("car_name_new", Text),
            .. Many(Amount, "target_time_millis", "player_overall", "opponent_overall"),
            .. Many(Car, "player_car_id", "car_id"),
        ], Unique("series_id")),
        new("mapinfo",
        [
            Column("tier", Tier),
            Column("pic_id", Anything),
            .. Many(Whole, "map_x", "map_y"),
            Column("map_scale", Number),
            Column("map_item", OneOf(Places)),
        ], HasAllPlaces),
        .. GameEventKind.All.Select(EventSheet),
        new("liveops_timeline_data",
        [
            Column("Czas rozpoczęcia", Text),
            Column("Sub_ID", Text),
            Column("Czas trwania (w dniach)", Number),
            Column("Typ przypisanego eventu", Text),
        ]),
    ];

    /// <summary>What has no place of its own would lie on top of another.</summary>
    private static IEnumerable<RowProblem> HasAllPlaces(TSVData map) =>
        from tier in Enumerable.Range(1, RaceTier.Count)
        from place in Places
        where map.Count(row => row.Int("tier") == tier && row["map_item"] == place) != 1
        select new RowProblem(null, "map_item", $"tier {tier} must have one row for {place}");

    /// <summary>The optional columns of a car's look.</summary>
    private static ColumnRule[] Look(string prefix) =>
    [
        Optional($"{prefix}car_color_id", IdOf("colors", "color_id").Or("", "-1")),
        Optional($"{prefix}car_decal_id", Decal.Or("", "random")),
        Optional($"{prefix}car_decal_color_id", IdOf("colors", "decal_color_id").OrEmpty()),
    ];

    /// <summary>
    /// The prefix "liveops_" matters beyond the name: PrizeCheck finds the event sheets by it and
    /// looks up their reward ids. The main reward needs its type and amount, so Column is passed on
    /// for it, while Optional lets a sheet go without the pshift_reward columns.
    /// </summary>
    private static SheetRules EventSheet(GameEventKind kind) => new($"liveops_{kind.Id}",
    [
        .. kind.LendsCars ? LentCar : [],
        Optional("car_tier_required", Tier),
        Column("map_tier", Between(1, 6)),
        Optional("req_car_id", Car.OrEmpty()),
        Optional("parts_level_required", Between(-1, 5)),
        Optional("subparts_rarity_required", Between(-1, 6)),
        .. Race,
        Column("opponent_overall", Amount),
        .. EventReward("reward", Column),
        Optional("wheelspin_modifier", Percent),
        Optional("weather_type", Between(0, 2)),
        .. EventReward("pshift_reward", Optional),
        Optional("completion_reward", Car.Or("0")),
        Optional("duplicate_recompensation", Amount),
    ]);

    /// <summary>
    /// The caller chooses through the delegate whether type and amount are required; the id column
    /// is optional either way. Its cells may hold anything here, because what counts as a good id
    /// depends on the type beside it, which PrizeCheck looks at.
    /// </summary>
    private static ColumnRule[] EventReward(string prefix, Func<string, CellRule, ColumnRule> column) =>
    [
        column($"{prefix}_type", Between(0, 5)),
        column($"{prefix}_amount", Amount),
        Optional($"{prefix}_id", Anything),
    ];
}
