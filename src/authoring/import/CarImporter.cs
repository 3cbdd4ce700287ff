/*
 * Builds the car catalogue in the shared game data from a series of sheets. LoadAllCars runs the
 * steps in order: the car bases create the car objects, and later steps look these up by id or
 * model and fill in upgrades, neon prices, decals, colours and part groups. The steps pass nothing
 * to each other directly; they meet only in the context's data, so a step moved ahead of the one
 * it reads from finds nothing to fill. Most rows that fit no car are reported and skipped rather
 * than ending the import.
 */
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.GoogleDriveAccess;
using DriveType = VortaRun.Rules.DriveType;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the car catalogue: the cars, what they look like and what can be bought for them.</summary>
internal sealed class CarImporter(ImportContext context)
{
    public void LoadAllCars()
    {
        Log.Info(" == Loading cars");
        context.Data.cars = [];
        // Colours need no cars, but they must be in place before LoadColorConnections, which takes
        // the range of colour ids from their number.
        LoadColors(context.GetTSVData("colors"));
        // This replaces the whole car array, so everything that writes to a car has to come after
        // it.
        LoadCarBases(context.GetTSVData("cars"));
        LoadCarUpgrades(context.GetTSVData("upgrades"));
        new EngineImporter(context).Load();
        LoadDecals(context.GetTSVData("decals"));
        LoadNeonPrices(context.GetTSVData("neon_prices"));
        LoadDecalConnections(context.GetTSVData("cardecals"));
        LoadColorConnections(context.GetTSVData("carcolors"));
        LoadPartGroups(context.GetTSVData("partgroups"));

        var subParts = new SubPartImporter(context);
        subParts.Load();
        context.Data.SetupCars();
        subParts.ConnectCarSubPartTemplates();
        StatBounds.CalcCarStatBounds(context.Data);
        new BlueprintImporter(context).LoadBlueprintData(context.GetTSVData("blueprints"));
        Log.Info(" == Loaded cars");
    }

    public void LoadColors(TSVData table)
    {
        // A colour is known later by its position in this array, counted from 0 over the kept
        // rows. The text in color_id only decides whether a row counts, so removing or inserting a
        // colour shifts the ids of those after it.
        context.Data.carColors =
        [
            .. table.Where(row => row["color_id"].Length > 0)
                .Select(row => new CarColorPreset(FormatHelper.HexToColor(row["color_main"]), FormatHelper.HexToColor(row["color_spec"]))),
        ];
        // The decal colours share the sheet but are filtered by their own id column, so one row
        // can supply both kinds, either or none.
        context.Data.carDecalColors =
            [.. table.Where(row => row["decal_color_id"].Length > 0).Select(row => FormatHelper.HexToColor(row["decal_color"]))];
        Log.Info(" = Loaded colors");
    }

    public void LoadCarBases(TSVData table)
    {
        // The order of the array is by tier, then by tier_order; cars equal in both keep their
        // order in the sheet. The order number travels beside the car only for sorting and is
        // dropped afterwards.
        context.Data.cars =
        [
            .. table.Where(row => row["id"].Length > 0 && row["model_id"].Length > 0)
                .Select(row => (Car: GetCar(row), Order: row.Int("tier_order")))
                .OrderBy(entry => entry.Car.tier)
                .ThenBy(entry => entry.Order)
                .Select(entry => entry.Car),
        ];
        Log.Info(" = Loaded car bases");
    }

    public void LoadCarUpgrades(TSVData table)
    {
        foreach (var group in table.GroupBy(row => row["car_id"]))
        {
            if (group.Key.Length == 0)
            {
                ImportContext.Warn($"Skipping {group.Count()} rows with empty car_id");
            }
            else if (context.FindCar(group.Key) is { } car)
            {
                foreach (var row in group)
                {
                    var upgrade = GetUpgrade(row);
                    // The upgrade type's numeric value is the index here, so a car's raw groups
                    // must stand in the order of the enum.
                    var kind = car.upgradeGroupsRaw[(int)ParseUpgradeType(row["type"])];
                    // The level from the sheet is the position in the array, not the row's place
                    // in the sheet. The array goes by ref so that the helper can put a larger one
                    // in its place.
                    DataLoaderUtils.AddArrayElement(ref kind.upgrades, upgrade, upgrade.level);
                }
            }
            else
            {
                ImportContext.Warn($"No car found for id: {group.Key}");
            }
        }

        // This goes over all cars, not just those in the sheet, so a car without upgrade rows gets
        // its level 0 too.
        foreach (var kind in context.Data.cars.SelectMany(car => car.upgradeGroupsRaw))
        {
            AddStockLevel(kind);
        }
        Log.Info(" = Loaded car upgrades");
    }

    public void LoadDecals(TSVData table)
    {
        context.Data.decals =
        [
            .. table.Where(row => row["id"].Length > 0).Select(row => new DecalData
            {
                id = row["id"],
                name = row["display_name"],
                textureName = row["texture_name"],
                iconName = row["icon_name"],
            }),
        ];
        Log.Info(" = Loaded decals");
    }

    public void LoadNeonPrices(TSVData table)
    {
        foreach (var (index, row) in table.Index())
        {
            if (row["id"].Length == 0)
            {
                ImportContext.Warn($"No car id in neon row {index}");
            }
            else if (row["neon_price"].Length == 0)
            {
                ImportContext.Warn($"No neon price for car: {row["id"]}");
            }
            else
            {
                // The price is parsed before the car is looked up, so it is read even when the id
                // fits no car. Such a row is passed over without a warning.
                var price = row.StrictInt("neon_price");
                if (context.FindCar(row["id"]) is { } car)
                {
                    car.neonPrice = price;
                }
            }
        }
        Log.Info(" = Loaded neons");
    }

    public void LoadDecalConnections(TSVData table)
    {
        foreach (var group in table.GroupBy(row => row["car_id"]))
        {
            if (context.FindCar(group.Key) is not { } car)
            {
                ImportContext.Warn($"Car with id {group.Key} not found");
                continue;
            }
            foreach (var row in group)
            {
                var decal = new CarDecalData
                {
                    decalId = row["decal_id"],
                    price = row.GetPrice("price"),
                    cashBonus = row.Int("bonus_cash"),
                };
                // The sheet counts from 1 and the array from 0: order 1 becomes position 0. Order
                // 0 would become -1, so it is reported and the decal is put at the front instead.
                var position = row.Int("order") - 1;
                if (position < 0)
                {
                    ImportContext.Warn($"Invalid decal order in {car.id}/{decal.decalId}: {row["order"]}");
                    position = 0;
                }
                DataLoaderUtils.AddArrayElement(ref car.decals, decal, position);
            }
        }
        Log.Info(" = Loaded decal connections");
    }

    /// <summary>A car's own colours come first, then all others.</summary>
    public void LoadColorConnections(TSVData table)
    {
        // Colour ids are the positions in carColors, so with five colours this is 0 to 4.
        var allColors = Enumerable.Range(0, context.Data.carColors.Length).ToArray();
        foreach (var group in table.Where(row => row["car_id"].Length > 0).GroupBy(row => row["car_id"]))
        {
            if (context.FindCar(group.Key) is { } car)
            {
                var ownColors = group.Select(row => row.Int("default_color_id")).ToArray();
                // With five colours and own colours 3 and 1, the result is 3, 1, 0, 2, 4. The own
                // colours keep the order of the sheet, and Except stops them from appearing again
                // among the rest. Cars without rows here keep the colorIds they had.
                car.colorIds = [.. ownColors, .. allColors.Except(ownColors)];
            }
        }
        Log.Info(" = Loaded color connections");
    }

    public void LoadPartGroups(TSVData table)
    {
        foreach (var group in table.GroupBy(row => row["model_id"]))
        {
            // GetCar puts "Car_" before the model id, so this sheet has to name models with that
            // prefix. Several cars may share a model, and each of them gets the groups.
            var cars = Array.FindAll(context.Data.cars, car => car.modelId == group.Key);
            if (cars.Length == 0)
            {
                ImportContext.Warn($"No car for model id: {group.Key}");
            }
            // The query runs once for each car, so cars of the same model get separate
            // PartGroupData objects and a change to one doesn't reach the other. With no matching
            // car this does nothing.
            Array.ForEach(cars, car => car.partGroups = [.. group.Where(row => row["id"].Length > 0).Select(GetPartGroup)]);
        }
        Log.Info(" = Loaded part groups");
    }

    /// <summary>
    /// The text must match exactly, including case. The result also serves as an index into a car's
    /// raw upgrade groups, so a new type needs both a case here and a group at its enum value.
    /// </summary>
    public static UpgradeType ParseUpgradeType(string text)
    {
        switch (text)
        {
            case "ENGINE":
                return UpgradeType.Engine;
            case "TURBO":
                return UpgradeType.Turbo;
            case "INTAKE":
                return UpgradeType.Intake;
            case "NITROUS":
                return UpgradeType.Nitro;
            case "BODY":
                return UpgradeType.Body;
            case "TIRES":
                return UpgradeType.Tires;
            case "GEARBOX" or "GEAR BOX":
                return UpgradeType.Gearbox;
            default:
                ImportContext.Fail($"Invalid upgrade: {text}");
                return UpgradeType.Engine;
        }
    }

    private static DriveType ParseDriveType(string text)
    {
        switch (text)
        {
            case "RWD":
                return DriveType.RWD;
            case "FWD":
                return DriveType.FWD;
            case "4WD":
                return DriveType.AWD;
            default:
                // An unknown or empty drive only warns, and the car is imported with front-wheel
                // drive.
                ImportContext.Warn($"Invalid drive: {text}");
                return DriveType.FWD;
        }
    }

    /// <summary>
    /// The last two stats are nitro time and power; they are 0 here, and the upgrade rows carry
    /// values for them. A car is buyable only when dealer_hidden is exactly "0", so an empty cell
    /// hides it, whereas it is upgradable unless upgrade_range is exactly "5;5".
    /// </summary>
    private static CarData GetCar(TSVData.Row row) => new()
    {
        id = row["id"],
        modelId = "Car_" + row["model_id"],
        tier = row.Int("tier"),
        bossNumber = row.Int("is_boss"),
        displayName = row["display_name"],
        price = row.GetPrice("price"),
        xpForBuying = row.Int("buy_reward_xp"),
        ratingBase = row.Int("rating_min"),
        ratingMax = row.Int("rating_max"),
        deliveryTime = row.Int("delivery_time"),
        deliverySkipCost = row.Int("delivery_skip_cost"),
        stats = new StatGroup(row.Int("stat_power"), row.Int("stat_weight"), row.Int("stat_grip"), row.Int("stat_gearbox"), 0, 0),
        driveType = ParseDriveType(row["drive"]),
        buyable = row["dealer_hidden"] == "0",
        upgradable = row["upgrade_range"] != "5;5",
    };

    /// <summary>
    /// StatGroup takes its values by position, so their order must stay the same as in GetCar, with
    /// the nitro values last.
    /// </summary>
    private static Upgrade GetUpgrade(TSVData.Row row) => new()
    {
        level = row.Int("level"),
        description = row["desc_id"],
        price = row.GetPrice("price"),
        deliveryDelay = row.Int("delivery_time"),
        deliverySkipCost = row.Int("delivery_skip_cost"),
        statChange = new StatGroup(
            row.Int("stat_power"),
            row.Int("stat_weight"),
            row.Int("stat_grip"),
            row.Int("stat_gearbox"),
            row.Int("stat_nitro_time"),
            row.Int("stat_nitro_power")),
        rankModifier = row.Int("rating"),
        xp = row.Int("buy_reward_xp"),
    };

    private static void AddStockLevel(UpgradeGroup kind)
    {
        // The default is null both for an empty array and for an unfilled first place, so either
        // gets a blank upgrade as level 0. A level 0 that came from the sheet is kept.
        if (kind.upgrades.ElementAtOrDefault(0) == null)
        {
            DataLoaderUtils.AddArrayElement(ref kind.upgrades, new Upgrade(), 0);
        }
    }

    private static CarPartGroupData GetPartGroup(TSVData.Row row) => new()
    {
        id = row["id"],
        path = row["prefab_name"],
        price = row.GetPrice("price"),
        winReward = Reward.WithCash(row.Int("bonus_cash")),
        displayName = row["display_name"],
    };
}
