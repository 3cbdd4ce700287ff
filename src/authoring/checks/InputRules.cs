/*
 * Holds the rules for the tables in the inputs folder, from which the large sheets are generated.
 * Column rules judge single cells, while the table rules at the end of an entry see all rows and
 * find what is missing or does not fit together. ContentCheck.RunInputs loads the large sheets and
 * then all of these tables before it checks the first one, so a rule may refer to a table that
 * stands further down. The generators are checked only when this has found no problem at all, not
 * even a warning.
 */
using VortaRun.Authoring.Generators;
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;
using static VortaRun.Authoring.Checks.Cells;
using static VortaRun.Authoring.Checks.SheetRules;

namespace VortaRun.Authoring.Checks;

/// <summary>What the tables must look like that the large sheets are worked out from.</summary>
internal static class InputRules
{
    /// <summary>Rivals and events choose among the ordinary cars of a tier, sponsors among those for cash.</summary>
    private const int LeastCars = 4;
    /// <summary>
    /// Counted for each tier, not for the whole table; exactly 20 is enough.
    /// </summary>
    private const int LeastRivals = 20;

    /// <summary>The game counts by these how far a player has come against the four bosses of a tier.</summary>
    private static readonly int[] RacesOfBosses = [2, 2, 2, 3];

    /// <summary>
    /// The only words that the stat column of upgrade_kinds may hold.
    /// </summary>
    private static readonly string[] Stats = ["power", "weight", "grip", "gearbox", "nitro"];
    private static readonly CellRule Stat = Between(50, 20_000);
    /// <summary>
    /// A maker is known once some row of bodies names it, so a new one needs its body there before
    /// cars or gearboxes can use it.
    /// </summary>
    private static readonly CellRule Maker = IdOf("inputs/bodies", "maker");
    private static readonly CellRule Body = IdOf("inputs/bodies", "model");
    /// <summary>
    /// Cars name their strong and weak upgrades by the text column, not by kind, which is why
    /// upgrade_kinds must keep both columns unique.
    /// </summary>
    private static readonly CellRule Upgrade = IdOf("inputs/upgrade_kinds", "text");
    /// <summary>
    /// Looks in the input table, not in the large cars sheet, so a boss can drive a car that has
    /// not been generated yet.
    /// </summary>
    private static readonly CellRule InputCar = IdOf("inputs/cars", "id");
    private static readonly CellRule Paint = IdOf("colors", "color_id");
    private static readonly CellRule DecalColour = IdOf("colors", "decal_color_id");
    /// <summary>
    /// The words come from the names of CarSale in lower case, so a new member is accepted at once.
    /// The table rules below compare with 'cash' and 'prize' as plain text and must follow if those
    /// members are renamed.
    /// </summary>
    private static readonly CellRule Sale = OneOf([.. Enum.GetNames<CarSale>().Select(name => name.ToLowerInvariant())]);

    /// <summary>
    /// Must stay below the fields it uses: static fields are set in the order of the text, and a
    /// rule declared further down would still be null here.
    /// </summary>
    public static readonly SheetRules[] All =
    [
        Input("cars",
        [
            Column("id", Between(1, 9999)),
            Column("maker", Maker),
            Column("model", Text),
            Column("class", Text),
            Column("tier", Tier),
            Column("drive", OneOf("RWD", "FWD", "4WD")),
            Column("sold", Sale),
            .. Many(Stat, "power", "weight", "grip", "gearbox"),
            Column("gear_speeds", Rising(6, step: 1)),
            Column("strong", ListOf(Upgrade, ' ')),
            Column("weak", Upgrade),
            Column("paints", ListOf(Paint, ' ')),
            Column("decals", ListOf(Decal, ' ')),
            Column("body_kits", OneOf("yes", "no")),
            Column("body", Body.OrEmpty()),
        ], Unique("id"), HasEnoughCars, HasPrize, HasKitsOfItsBody),
        Input("bodies",
        [
            Column("model", Amount),
            .. Many(Text, "maker", "class"),
            Column("tier", Tier),
            .. Many(Whole, "length", "height", "hood"),
            Column("boss", Flag),
        ], Unique("model")),
        Input("tiers",
        [
            Column("tier", Tier),
            .. Many(Amount, "price_low", "price_high", "upgrade_price", "delivery_minutes", "decal_bonus", "neon_price", "xp", "reward", "race_xp"),
            Column("upgrade_minutes", Rising(5, ',')),
            .. Many(Rising(2), "ladder", "bosses"),
            Column("street", Rising(3)),
        ], Numbered("tier", count: 5)),
        Input("upgrade_kinds",
        [
            .. Many(Text, "kind", "text"),
            Column("stat", OneOf(Stats)),
            .. Many(Number, "price", "gain"),
        ], Unique("kind"), Unique("text"), Rows(7)),
        Input("gearboxes", [Column("maker", Maker), .. Many(Amount, "early", "perfect", "over")], Unique("maker")),
        Input("body_kits", [.. Many(Text, "id", "prefab", "name"), .. Many(Number, "price", "bonus")], Unique("id")),
        Input("bosses",
        [
            Column("tier", Tier),
            Column("name", Text),
            Column("picture", Drawn(DrawnNames.Bosses)),
            Column("races", Amount),
            Column("car", InputCar),
            Column("paint", Paint),
            Column("decal", Decal),
            Column("decal_color", DecalColour),
            Column("distance", OneOf("quarter", "half")),
        ], HasAllBossRaces),
        Input("rivals", [Column("tier", Tier), .. Many(Name, "name", "name_jp", "name_ko")], HasEnoughRivals),
        Input("versus_bands", [.. Many(Amount, "low", "high")]),
        Input("versus_names", [Column("name", Text)], table => table.Count > 0 ? [] : [new RowProblem(null, "name", "there must be one or more")]),
        Input("by_hand", [.. Many(Text, "sheet", "row", "column"), Column("value", Anything)]),
    ];

    private static SheetRules Input(string name, ColumnRule[] columns, params TableRule[] tables) =>
        new($"inputs/{name}", columns, tables) { IsInput = true, HeaderLine = 1 };

    /// <summary>
    /// Goes through the tiers rather than the rows, so a tier without any car is found too. Three
    /// cars for cash and two sold otherwise are still too few. The problem has no row, as it
    /// belongs to the whole table.
    /// </summary>
    private static IEnumerable<RowProblem> HasEnoughCars(TSVData cars) =>
        from tier in Enumerable.Range(1, RaceTier.Count)
        where cars.Count(car => car.Int("tier") == tier && car["sold"] == "cash") < LeastCars
        select new RowProblem(null, "tier", $"tier {tier} must have {LeastCars} cars for cash or more");

    private static IEnumerable<RowProblem> HasPrize(TSVData cars)
    {
        if (!cars.Any(car => car["sold"] == "prize"))
        {
            yield return new RowProblem(null, "sold", "one car must be the prize of the live event premium_car");
        }
        // The number is turned into text, as cells are compared as they are written.
        if (!cars.Any(car => car["id"] == $"{EventSheets.PremiumCar}"))
        {
            yield return new RowProblem(null, "id", $"car {EventSheets.PremiumCar} is missing, which the live event premium_car is for");
        }
    }

    /// <summary>Body kits belong to the body and take the place of decals, in all cars that have it.</summary>
    private static IEnumerable<RowProblem> HasKitsOfItsBody(TSVData cars) =>
        from body in cars.GroupBy(car => car["body"] is { Length: > 0 } other ? other : car["id"])
        from car in body
        where car["body_kits"] != body.First()["body_kits"]
        select new RowProblem(car, "body_kits", $"must be '{body.First()["body_kits"]}' as for car {body.First()["id"]}, which has the same body");

    /// <summary>
    /// The order of the rows counts: 2, 2, 2, 3 passes, but 3, 2, 2, 2 does not, though the sum is
    /// the same. A tier without bosses gives an empty list and is reported as well.
    /// </summary>
    private static IEnumerable<RowProblem> HasAllBossRaces(TSVData bosses) =>
        from tier in Enumerable.Range(1, RaceTier.Count)
        let races = bosses.Where(boss => boss.Int("tier") == tier).Select(boss => boss.Int("races")).ToArray()
        where !races.SequenceEqual(RacesOfBosses)
        select new RowProblem(null, "races", $"tier {tier} must have bosses with {string.Join(", ", RacesOfBosses)} races, not {string.Join(", ", races)}");

    private static IEnumerable<RowProblem> HasEnoughRivals(TSVData rivals) =>
        from tier in Enumerable.Range(1, RaceTier.Count)
        where rivals.Count(rival => rival.Int("tier") == tier) < LeastRivals
        select new RowProblem(null, "tier", $"tier {tier} must have {LeastRivals} rivals or more");
}
