/*
 * Declares, for each sheet of the store, which columns it has, what their cells may hold and what
 * must be true of the table as a whole. All is data that other code runs: an entry names a sheet,
 * gives its column rules, and may end with checks over its rows. A cell rule takes the cell and
 * the content files and returns the problem as text, or null when the cell is good; MoneyWithBox
 * builds on this by asking Money first and looking for a box only in cells that pass. A table
 * check takes all rows and yields a RowProblem for each fault.
 */
using VortaRun.Authoring.Import;
using ZLT.GoogleDriveAccess;
using static VortaRun.Authoring.Checks.Cells;
using static VortaRun.Authoring.Checks.SheetRules;

namespace VortaRun.Authoring.Checks;

/// <summary>What the sheets of the store must look like.</summary>
internal static class ShopSheetRules
{
    /// <summary>
    /// Stands for "nothing" in starter_packs, where car_id, the box and four of the amounts accept
    /// it besides a real value. It is compared as text, so a change here means changing the sheet's
    /// cells too.
    /// </summary>
    private const string None = "n/a";
    /// <summary>
    /// HasRoomForPacks uses this for packs with the same series and class. A fourth such row is a
    /// problem, and so is a gap: rows at 4, 5 and 6 span 6 - 4 = 2, less than their count of 3, and
    /// pass; rows at 4, 5 and 7 span 3 and are reported at the last one.
    /// </summary>
    private const int PacksInWindow = 3;

    /// <summary>
    /// Many gives one rule to several columns and is spread into the list. How a cell says
    /// "nothing" differs by sheet: "n/a" in starter_packs, "0" for car and decal in start_iap, an
    /// empty cell in shop_iap. In shop_iap the iap_sku must be unique but shop_item_id may repeat:
    /// a GOLD row and a SPECIAL IAP row can share an id, while a GOLD and a GOLD_1 row with one id
    /// get the second reported by ShowsProductsOnce.
    /// </summary>
    public static readonly SheetRules[] All =
    [
        new("shop_iap",
        [
            Column("shop_item_id", Text),
            Column("shop_item_id_var", Anything),
            Column("iap_sku", Text),
            Column("ref_price", RealPrice),
            Column("iap_nonconsumable", Flag),
            Column("shop_item_type", OneOf(
                "CASH", "GOLD", "VERSUS COINS", "SPECIAL IAP", "BOSS CAR", "STARTER PACK", "FUEL", "ONE TIME OFFER",
                "SUBSCRIPTION", "START OFFER", "GOLD_1", "CALENDAR", "MONSTER PACK", "SUPER PACK")),
            Column("title_id", TextId.OrEmpty()),
            Column("item_amount", Money.OrEmpty()),
            Column("free_amount", Money.OrEmpty()),
            Column("order", Amount.OrEmpty()),
            Column("extra", Anything),
        ], Unique("iap_sku"), ShowsProductsOnce),
        new("shop_fuel",
        [
            Column("shop_item_type", OneOf(
                "mech_tune", "fuel_refill_seconds", "fuel_refill_seconds_fast", "fuel_refill", "fuel_per_vidad")),
            .. Many(Amount.OrEmpty(), "order", "price", "item_amount"),
        ], HasThreeBoosts),
        new("special_iap",
        [
            Column("tiers", ListOf(Tier)),
            Column("id", Product),
            Column("item_amount", Money),
            Column("extra", Anything),
            Column("extra_description", TextId.Or("", "10", "15")),
            .. Many(Condition.OrEmpty(), "soft_condition", "hard_condition"),
        ], Unique("id")),
        new("starter_packs",
        [
            Column("id", Product),
            Column("player_tier", Tier),
            .. Many(Flag, "player_needs_tier_car", "player_has_unlim_fuel", "contains_unlim_fuel", "needs_cash_spent", "needs_subparts"),
            .. Many(Number, "needs_cash_spent_amount", "reference_cost"),
            Column("car_id", Car.Or(None)),
            .. Many(Text, "soft_pic_id", "hard_pic_id"),
            .. Many(Amount.Or(None), "soft_amount", "time_mod_soft_diff", "hard_amount", "time_mod_hard_diff"),
            Column("discount_percent", Between(0, 99)),
            Column("duration_hours", Hours),
            Column("time_mod_length", Amount),
            Column("subparts_mod_rares_amount", Whole),
            Column("subparts_mod_loootbox_id", Lootbox.Or(None)),
        ], Unique("id")),
        new("one_time_offer",
        [
            Column("id", Product),
            Column("type", Flag),
            Column("type_var", Amount),
            Column("_time", Hours),
            .. Many(Amount, "session_counter", "gameplay_counter", "gameplay_wins_counter"),
            Column("tier", Tier),
            Column("item_amount", MoneyWithBox),
        ], Unique("id")),
        new("one_time_boxes",
        [
            Column("id", Text),
            Column("type", Flag),
            Column("_time", Hours),
            .. Many(Amount, "type_var", "cost"),
            Column("lootcrate_id", Lootbox),
        ], Unique("id")),
        new("start_iap",
        [
            Column("id", Product),
            Column("id_pack", Amount),
            Column("chest", Lootbox),
            Column("car", Car.Or("0")),
            Column("decal", Decal.Or("0")),
            Column("boost", Amount),
            Column("item_amount", Money),
        ], Numbered("id_pack")),
        new("calendar_iap",
        [
            .. Many(Amount, "day", "hard_amount", "boost_amount"),
            Column("tank_increase", Flag),
        ], Numbered("day", first: 0)),
        new("super_offers_data",
        [
            Column("offer_series", Amount),
            Column("player_tier", Between(0, 3)),
            .. Many(SuperReward, "type_1", "type_4", "alt_type_1"),
            .. Many(Amount.OrEmpty(), "id_1", "amount_1", "amount_2", "amount_3", "id_4", "amount_4", "alt_id_1", "alt_amount_1"),
            .. Many(Amount, "offer_rebuyable", "offer_value"),
            Column("offer_price", RealPrice),
            Column("offer_name", Product),
        ], Unique("offer_name"), HasRoomForPacks),
    ];

    /// <summary>Each row of these types has a card of its own in the shop, also those that only add a variant for the store.</summary>
    private static IEnumerable<RowProblem> ShowsProductsOnce(TSVData table) =>
        from product in table.Where(row => row["shop_item_type"] is "CASH" or "GOLD" or "GOLD_1" or "VERSUS COINS" or "BOSS CAR" or "MONSTER PACK")
            .GroupBy(row => row["shop_item_id"])
        from row in product.Skip(1)
        select new RowProblem(row, "shop_item_type", $"would show '{product.Key}' twice; write SPECIAL IAP where a row only adds another iap_sku");

    /// <summary>
    /// Sorts the order numbers of the mech_tune rows and compares the whole sequence, so rows may
    /// stand in any order: 3, 1, 2 passes, while 1, 2 or 1, 2, 2 or 0, 1, 2 fails, as does a sheet
    /// with no such row. The problem names no row, because it belongs to the set.
    /// </summary>
    private static IEnumerable<RowProblem> HasThreeBoosts(TSVData table) =>
        table.Where(row => row["shop_item_type"] == "mech_tune").Select(row => row.Int("order")).Order().SequenceEqual([1, 2, 3])
            ? []
            : [new RowProblem(null, "order", "the mechanic must have three boosts (mech_tune), numbered from 1 to 3")];

    /// <summary>A class whose rows stand apart counts as two, of which the game finds one.</summary>
    private static IEnumerable<RowProblem> HasRoomForPacks(TSVData table) =>
        from packs in table.Index().GroupBy(pack => (Series: pack.Item["offer_series"], Class: pack.Item["player_tier"]))
        where packs.Count() > PacksInWindow || packs.Last().Index - packs.First().Index >= packs.Count()
        select new RowProblem(
            packs.Last().Item, "player_tier", $"the window of packs has room for {PacksInWindow}, which must stand together; series {packs.Key.Series} has {packs.Count()} for class {packs.Key.Class}");

    /// <summary>The window of a one-time offer is made for its box.</summary>
    private static CellRule MoneyWithBox => (cell, files) =>
        Money(cell, files) ?? (cell.Contains("L:") ? null : $"must have a box, such as L:7: '{cell}'");

    /// <summary>
    /// Must stay a property, like MoneyWithBox: static fields get their values from top to bottom,
    /// so a field down here would still be null while All is being built. It judges the type word
    /// alone; the id and amount beside it have rules of their own.
    /// </summary>
    private static CellRule SuperReward => OneOf(
        "Car", "Power Bonus", "Blueprint", "Fuel Tank Increase", "hard", "Lootcrate").OrEmpty();
}
