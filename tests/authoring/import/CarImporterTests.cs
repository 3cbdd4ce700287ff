/*
 * Feeds small sheets to the importers for cars, engines and sub-parts and checks the game data
 * they leave in Context.Data. Importers are created on demand and keep their results in the shared
 * Context, so a test can fill in cars first and then load the sheets that refer to them. Many
 * cases pair a bad cell with the message it must put in Problems, since the loaders report such
 * rows and carry on. GetSubPartTemplates is the exception in that it returns its result instead of
 * storing it.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using DriveType = VortaRun.Rules.DriveType;

namespace VortaRun.Authoring.Tests.Import;

public sealed class CarImporterTests : SheetFixture
{
    private const string CarColumns = "id|model_id|tier|is_boss|display_name|buy_reward_xp|rating_min|rating_max|delivery_time"
        + "|delivery_skip_cost|stat_power|stat_weight|stat_grip|stat_gearbox|drive|dealer_hidden|upgrade_range|tier_order|price_cash";

    private const string UpgradeColumns = "car_id|type|level|desc_id|delivery_time|delivery_skip_cost|stat_power|stat_weight"
        + "|stat_grip|stat_gearbox|stat_nitro_time|stat_nitro_power|rating|buy_reward_xp";

    private const string GearColumns = "id|car_id|engine_level|gear_1_max_speed|gear_2_max_speed|gear_3_max_speed"
        + "|gear_4_max_speed|gear_5_max_speed|gear_6_max_speed|gear_7_max_speed";

    private CarImporter Cars => new(Context);

    [Fact]
    public void Cars_stand_by_tier_and_order_and_keep_what_their_cells_mean()
    {
        // Cars are sorted by tier, then tier_order; c and d tie and keep their sheet order. The
        // row without an id is dropped without a message.
        Cars.LoadCarBases(Sheet(
            CarColumns,
            "a|m|2|0|A|0|0|0|0|0|1|2|3|4|RWD|0||1|1,500",
            "b|m|1|0|B|0|0|0|0|0|1|2|3|4|4WD|||2|1500",
            "|m|1|0|-|0|0|0|0|0|1|2|3|4|RWD|0||1|1",
            "c|m|1|0|C|0|0|0|0|0|1|2|3|4|AWD|1|5;5|1|1",
            "d|m|1|0|D|0|0|0|0|0|1|2|3|4|FWD|0|0;5|1|1"));

        var cars = Context.Data.cars;
        Assert.Equal(["c", "d", "b", "a"], cars.Select(car => car.id));
        // An empty dealer_hidden cell hides a car just as 1 does: b has none and is not buyable.
        Assert.Equal([false, true, false, true], cars.Select(car => car.buyable));
        // The range 5;5 leaves no step to climb, so c cannot be upgraded, while an empty range
        // still allows it.
        Assert.Equal([false, true, true, true], cars.Select(car => car.upgradable));
        // The sheet's word for all-wheel drive is 4WD. AWD is unknown there, so c is reported and
        // falls back to FWD.
        Assert.Equal([DriveType.FWD, DriveType.FWD, DriveType.AWD, DriveType.RWD], cars.Select(car => car.driveType));
        // Prices are read as strict whole numbers, so '1,500' becomes 0 and not 1500.
        Assert.Equal([1, 1, 1500, 0], cars.Select(car => car.price.Cash));
        Assert.Equal("Car_m", cars[0].modelId);
        Assert.Equal(["[GameData] Invalid drive: AWD"], Problems);
    }

    [Fact]
    public void Every_upgrade_ladder_starts_with_the_stock_level()
    {
        Context.Data.cars = [new CarData { id = "a" }];
        // Type names are case-sensitive. The 'Turbo' row is reported but still lands in the first
        // kind, which is why that one has two entries: stock and the stray level.
        Cars.LoadCarUpgrades(Sheet(
            UpgradeColumns,
            [.. Enumerable.Range(1, 5).Select(level => $"a|TURBO|{level}|t|0|0|1|0|0|0|0|0|{level * 3}|0"),
             "a|Turbo|1|wrong|0|0|1|0|0|0|0|0|3|0", "|TURBO|1|t|0|0|1|0|0|0|0|0|3|0", "z|TURBO|1|t|0|0|1|0|0|0|0|0|3|0"]));

        var kinds = Context.Data.cars[0].upgradeGroupsRaw;
        Assert.Equal([2, 6, 1, 1, 1, 1, 1], kinds.Select(kind => kind.upgrades.Length));
        Assert.Equal("upgrade_stock", kinds[1].upgrades[0].description);
        // Index 0 is the stock level, so index 5 is sheet level 5 with rating 5 * 3 = 15.
        Assert.Equal(15, kinds[1].upgrades[5].rankModifier);
        Assert.Equal(
            ["[GameData] Invalid upgrade: Turbo", "[GameData] Skipping 1 rows with empty car_id", "[GameData] No car found for id: z"],
            Problems);
    }

    [Fact]
    public void Gears_overlap_and_the_first_stands_twice()
    {
        Context.Data.cars = [new CarData { id = "a" }];
        var engines = new EngineImporter(Context);
        engines.LoadCarEngines(Sheet(GearColumns, "e|a|1|40|80|120|160|||", "f|a|2|12+|20|||||"));

        var gears = Context.Data.cars[0].engineProfiles[0].gearData;
        // Speeds are the cells times 100, and four gears give five entries because the first is
        // doubled. From the third entry on, a gear starts at half the top speed of the entry two
        // places before: the last at 8000 / 2 = 4000.
        Assert.Equal([0, 0, 2000, 2000, 4000], gears.Select(gear => gear.minSpeed));
        Assert.Equal([4000, 4000, 8000, 12000, 16000], gears.Select(gear => gear.maxSpeed));
        // With a top speed of 4000, the early, perfect and over marks lie at 30, 75 and 82
        // percent; good ends just below perfect.
        Assert.Equal((1200, 2996, 3000, 3280), (gears[0].earlySpeed, gears[0].goodSpeed, gears[0].perfectSpeed, gears[0].overSpeed));
        // Engine level 2 of the sheet becomes upgrade level 4, and '12+' counts as 17, not 12.
        Assert.Equal((4, 1700), (Context.Data.cars[0].engineProfiles[1].upgradeLevel, Context.Data.cars[0].engineProfiles[1].gearData[0].maxSpeed));

        // These rpm values are turned into speeds between the gear's limits of 2000 and 12000:
        // 4000 of 8000 rpm gives 2000 + 10000 / 2 = 7000. The array fetched above must be changed
        // in place for the next line to see it. The second engine has three entries, so index 3 is
        // reported for it.
        engines.LoadCarGears(Sheet("car_id|gear_index|min_rpm|early_rpm|perfect_rpm|over_rpm|max_rpm", "a|3|900|4000|6000|7000|8000"));
        Assert.Equal((900, 7000, 9500, 9499), (gears[3].minRPM, gears[3].earlySpeed, gears[3].perfectSpeed, gears[3].goodSpeed));
        Assert.Equal(["[GameData] Not enough gears in car: a (index: 3 vs count: 3)"], Problems);
    }

    [Fact]
    public void Colours_and_decals_take_the_places_that_the_sheets_give_them()
    {
        Cars.LoadColors(Sheet(
            "color_id|color_main|color_spec|decal_color_id|decal_color",
            "0|FF0000|00FF0080|0|FFFFFF",
            "1|000000|000000||",
            "2|000000|000000||",
            "3|000000|000000||"));
        Context.Data.cars = [new CarData { id = "a" }, new CarData { id = "b" }];
        Cars.LoadColorConnections(Sheet("car_id|default_color_id", "a|3", "a|1", "|2"));
        Cars.LoadDecalConnections(Sheet("car_id|decal_id|order|bonus_cash", "a|7|2|50", "a|8|0|10"));

        Assert.Equal(128 / 255f, Context.Data.carColors[0].specColor.A);
        Assert.Single(Context.Data.carDecalColors);
        // The colours named for car a come first, in row order, followed by the remaining 0 and 2.
        // Car b has no row and gets just colour 0.
        Assert.Equal([3, 1, 0, 2], Context.Data.cars[0].colorIds);
        Assert.Equal([0], Context.Data.cars[1].colorIds);
        // Decals are sorted by their order cell. Order 0 is reported as invalid, yet the decal
        // stays and comes first.
        Assert.Equal(["8", "7"], Context.Data.cars[0].decals.Select(decal => decal.decalId));
        Assert.Equal(["[GameData] Invalid decal order in a/8: 0"], Problems);
    }

    [Fact]
    public void Sockets_open_at_the_first_level_that_names_a_part()
    {
        var template = SubPartImporter.GetSubPartTemplates(Sheet(
            "subparts_part|subparts_part_level|subparts_socket_1|subparts_socket_2|subparts_socket_3",
            "ENGINE|1|1|0|0",
            "|3|1|2|0",
            "|5|1|2|3",
            "GEAR BOX|1|0|0|0"));

        // A socket's required level is the first row in which its part number appears: part 2
        // shows up at level 3, part 3 at level 5. Zeros open nothing, so the gearbox ends up
        // without sockets.
        Assert.Equal(
            [(SubPartType.Power, 1), (SubPartType.Weight, 3), (SubPartType.Grip, 5)],
            template.socketGroups[0].sockets.Select(socket => (socket.type, socket.requiredLevel)));
        Assert.Equal(UpgradeType.Gearbox, template.socketGroups[1].upgradeType);
        Assert.Empty(template.socketGroups[1].sockets);
    }

    [Fact]
    public void Sub_parts_come_in_pairs_of_bonus_and_rating()
    {
        var subParts = new SubPartImporter(Context);
        // The first row of a pair holds the bonuses, the unnamed row below it the ratings. Two
        // full pairs times six rarities make 12 parts; the final Power row has no partner and
        // yields none.
        subParts.LoadSubParts(Sheet(
            "subparts_bonus_type|subparts_common_bonus|subparts_uncommon_bonus|subpart_rare_bonus|subparts_epic_bonus"
                + "|subparts_legendary_bonus|subparts_elite_bonus",
            "Grip|1|2|3|4|5|6",
            "|10|20|30|40|50|60",
            "Nitro Pwr|1|2|3|4|5|6",
            "|1|2|3|4|5|6",
            "Power|9|9|9|9|9|9"));
        subParts.LoadSubPartPrices(Sheet(
            "subparts_sell_common|subparts_sell_uncommon|subparts_sell_rare|subparts_sell_epic|subparts_sell_legendary|subparts_sell_elite",
            "1|2|3|4|5|6",
            "10|20|30|40|50|60"));

        Assert.Equal(12, Context.Data.subParts.Length);
        var rareGrip = Context.Data.subParts[2];
        Assert.Equal((133, "sp_3_3", 3, 30), (rareGrip.id, rareGrip.invId, rareGrip.bonus, rareGrip.rating));
        // Each price row adds one entry, taken from the column of the part's rarity.
        Assert.Equal([3, 30], rareGrip.sellPriceSoft);
        Assert.Equal(156, Context.Data.subParts[^1].id);
    }
}
