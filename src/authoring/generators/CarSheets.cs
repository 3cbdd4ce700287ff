/*
 * Builds the car sheets from the written inputs and the catalogue worked out from them. Make
 * creates one instance and calls one method for each sheet; these walk the cars and add rows whose
 * cells must stand in the order of the columns named at the top of the method. Prices rest on
 * shared helpers: TierOf finds the tier's figures, PlaceInTier ranks a car among the ordinary cars
 * of its tier, and Value turns that place into a price. Nothing is changed after construction, so
 * the methods do not depend on each other's order.
 */
namespace VortaRun.Authoring.Generators;

/// <summary>The sheets that describe the cars: catalogue, upgrades, engines, paints, decals and body kits.</summary>
public sealed class CarSheets
{
    /// <summary>
    /// The rate for whole cars: a value of 100000 becomes 150 gold. Upgrades are converted at 500
    /// instead.
    /// </summary>
    private const int CashPerGold = 667;

    /// <summary>
    /// Indexed by level, with a 0 in front so that level 1 reads 0.38. Level 3 pays the ladder's
    /// full price and level 5 twice that.
    /// </summary>
    private static readonly double[] LevelPrices = [0, 0.38, 0.66, 1, 1.44, 2];
    private static readonly int[] CommonDecals = [2, 3, 5, 6, 10, 19, 23, 28];

    private readonly Inputs inputs;
    private readonly Catalogue catalogue;

    private CarSheets(Inputs inputs, Catalogue catalogue)
    {
        this.inputs = inputs;
        this.catalogue = catalogue;
    }

    public static IEnumerable<Sheet> Make(Inputs inputs, Catalogue catalogue)
    {
        var sheets = new CarSheets(inputs, catalogue);
        return
        [
            sheets.Cars(),
            sheets.Upgrades(),
            sheets.Engines(),
            sheets.Gears(),
            sheets.Paints(),
            sheets.Decals(),
            sheets.Neons(),
            sheets.BodyKits(),
            sheets.Sockets(),
        ];
    }

    private Sheet Cars()
    {
        var sheet = new Sheet(
            "cars",
            "id", "model_id", "tier", "is_boss", "display_name", "price_cash", "price_gold", "price_versus", "buy_reward_xp",
            "rating_min", "rating_max", "delivery_time", "delivery_skip_cost", "stat_power", "stat_weight", "stat_grip",
            "stat_gearbox", "drive", "dealer_hidden", "upgrade_range", "tier_order");

        foreach (var car in inputs.Cars)
        {
            var tier = TierOf(car);
            var value = Value(car);
            var gold = (int)Math.Round(value / (double)CashPerGold);
            // Cars worth less than 10000 arrive at once, which also makes skipping the delivery
            // free.
            var minutes = value < 10000 ? 0 : tier.DeliveryMinutes;
            // Counts all slower cars of the tier, boss cars too, and starts at 1; cars of equal
            // rating share a number.
            var order = inputs.Cars.Count(other => other.Tier == car.Tier && other.Rating < car.Rating) + 1;
            var isShown = car.Sale is not (CarSale.Boss or CarSale.Pack or CarSale.Prize);
            // A cash car also gets a gold price, while a truck has only the gold one. Boss, pack,
            // prize and blueprint cars keep zeros in all three price columns. Skipping costs 1 for
            // every five minutes begun, so 12 minutes cost 3.
            sheet.Add(
                car.Id, car.Body, car.Tier, car.Sale == CarSale.Boss ? car.Tier : 0, car.Name,
                car.Sale == CarSale.Cash ? value : 0,
                car.Sale is CarSale.Cash or CarSale.Gold or CarSale.Truck ? gold : 0,
                car.Sale == CarSale.Versus ? value : 0,
                tier.Xp, car.Rating, catalogue.MaxRating(car),
                minutes * 60, (minutes + 4) / 5,
                car.Stats.Power, car.Stats.Weight, car.Stats.Grip, car.Stats.Gearbox, car.Drive,
                isShown ? 0 : 1, car.IsUpgradable ? "0;5" : "5;5", order);
        }

        return sheet;
    }

    private Sheet Upgrades()
    {
        var sheet = new Sheet(
            "upgrades",
            "car_id", "type", "level", "desc_id", "price_cash", "price_gold", "price_versus", "delivery_time",
            "delivery_skip_cost", "stat_power", "stat_weight", "stat_grip", "stat_gearbox", "stat_nitro_time",
            "stat_nitro_power", "rating", "buy_reward_xp");

        foreach (var car in inputs.Cars)
        {
            var tier = TierOf(car);
            foreach (var ladder in catalogue.Ladders(car))
            {
                for (var level = 1; level <= 5; level++)
                {
                    var step = ladder.Step(level);
                    // The last factor runs from 0.85 for the slowest car of the tier to 1.15 for
                    // the fastest. With a tier price of 1000, a ladder price of 1 and a place of
                    // 0.5, level 1 costs 380 before rounding.
                    var cash = Prices.Round(tier.UpgradePrice * ladder.Price * LevelPrices[level] * (0.85 + (0.3 * PlaceInTier(car))));
                    var minutes = tier.UpgradeMinutes[level - 1];
                    // Gold is rounded up, so that 501 cash become 2 gold and no paid upgrade is
                    // free. Skipping costs 1 for every quarter of an hour begun.
                    sheet.Add(
                        car.Id, ladder.Kind, level, $"upgrade_{ladder.Text}_{level}", cash, (cash + 499) / 500, 0,
                        minutes * 60, (minutes + 14) / 15,
                        step.Power, step.Weight, step.Grip, step.Gearbox, step.NitroTime, step.NitroPower,
                        ladder.Rating(level), tier.Xp * level / 10);
                }
            }
        }

        return sheet;
    }

    private Sheet Engines()
    {
        var sheet = new Sheet(
            "engine",
            ["id", "car_id", "engine_level", .. Enumerable.Range(1, 7).Select(gear => $"gear_{gear}_max_speed")]);

        foreach (var car in inputs.Cars)
        {
            for (var level = 1; level <= 2; level++)
            {
                // Both engine levels get the same speeds. The sheet has seven gear columns, so the
                // six speeds of a car are followed by an empty cell.
                sheet.Add([$"{car.Id}_{level}", car.Id, level, .. car.GearSpeeds.Cast<object>(), ""]);
            }
        }

        return sheet;
    }

    /// <summary>Some makers build engines that want to be shifted at their own revs; all others follow the usual dial.</summary>
    private Sheet Gears()
    {
        const int gears = 6;
        var sheet = new Sheet("gears", "car_id", "gear_index", "min_rpm", "early_rpm", "perfect_rpm", "over_rpm", "max_rpm");
        foreach (var gearbox in inputs.Read("gearboxes"))
        {
            // A maker without a gearbox row gets no rows here at all.
            foreach (var car in inputs.Cars.Where(car => car.Maker == gearbox["maker"]))
            {
                // The importer keeps the first gear twice, for the launch and for the road.
                for (var gear = 0; gear <= gears; gear++)
                {
                    sheet.Add(car.Id, gear, 1000, gearbox["early"], gearbox["perfect"], gearbox["over"], 8000);
                }
            }
        }

        return sheet;
    }

    private Sheet Paints()
    {
        var sheet = new Sheet("carcolors", "car_id", "default_color_id");
        foreach (var car in inputs.Cars)
        {
            foreach (var paint in car.Paints)
            {
                // Each paint has a row of its own, in the order of the input.
                sheet.Add(car.Id, paint);
            }
        }

        return sheet;
    }

    /// <summary>Every car offers the bare body, its maker's own decals and two of the common ones, dearer ones paying more.</summary>
    private Sheet Decals()
    {
        var sheet = new Sheet("cardecals", "car_id", "decal_id", "order", "price_cash", "price_gold", "price_versus", "bonus_cash");
        foreach (var car in inputs.Cars)
        {
            // The car's id shifts the start, so that neighbours offer different decals: id 6 skips
            // two and takes 5 and 6. Decals the car already has are passed over, or they would be
            // listed twice.
            var common = CommonDecals.Skip(car.Id % 4).Where(decal => !car.Decals.Contains(decal)).Take(2);
            // Order matters: price and bonus grow with the position, and the last one, 30, is the
            // one sold for gold.
            var decals = common.Concat(car.Decals).Append(30).ToArray();
            // The bare body is free and takes order 1, which is why the others start at i + 2.
            sheet.Add(car.Id, 1, 1, 0, 0, 0, 0);
            for (var i = 0; i < decals.Length; i++)
            {
                // Each position adds a fifth of the tier's bonus: from a bonus of 100, the first
                // decal pays 20 and the fifth 100, before rounding. The cash price is 25 times the
                // rounded bonus.
                var bonus = Prices.Round(TierOf(car).DecalBonus * (i + 1) / 5.0);
                var isForGold = i == decals.Length - 1;
                sheet.Add(car.Id, decals[i], i + 2, isForGold ? 0 : bonus * 25, isForGold ? 10 + (car.Tier * 5) : 0, 0, bonus);
            }
        }

        return sheet;
    }

    private Sheet Neons()
    {
        var sheet = new Sheet("neon_prices", "id", "neon_price");
        foreach (var car in inputs.Cars)
        {
            sheet.Add(car.Id, TierOf(car).NeonPrice);
        }

        return sheet;
    }

    private Sheet BodyKits()
    {
        var sheet = new Sheet(
            "partgroups",
            "model_id", "id", "prefab_name", "price_cash", "price_gold", "price_versus", "bonus_cash", "display_name");

        // Kits belong to a body, not to a car. Of the cars that share one, the first in the input
        // stands for all, and its tier sets the prices.
        foreach (var car in inputs.Cars.Where(car => car.HasBodyKits).DistinctBy(car => car.Body))
        {
            foreach (var kit in inputs.Read("body_kits"))
            {
                var bonus = TierOf(car).DecalBonus;
                sheet.Add(
                    $"Car_{car.Body}", kit["id"], kit["prefab"], Prices.Round(bonus * 25 * kit.Number("price")), 0, 0,
                    Prices.Round(bonus * kit.Number("bonus")), kit["name"]);
            }
        }

        return sheet;
    }

    /// <summary>Cars that cannot be bought for cash have the special sockets; only boss cars take no parts.</summary>
    private Sheet Sockets()
    {
        var sheet = new Sheet("subparts_special_cars", "subparts_car_id", "subparts_car_is_special", "subparts_socket_visibility");
        foreach (var car in inputs.Cars.Where(car => car.IsUpgradable))
        {
            sheet.Add(car.Id, car.Sale is CarSale.Cash or CarSale.Gold or CarSale.Versus ? 0 : 1, 1);
        }

        return sheet;
    }

    /// <summary>
    /// Tiers are found by position, so the input must list them from 1 upwards without gaps.
    /// </summary>
    private TierInput TierOf(CarInput car) => inputs.Tiers[car.Tier - 1];

    /// <summary>0 for the slowest ordinary car of the tier, 1 for the fastest.</summary>
    private double PlaceInTier(CarInput car)
    {
        // Sorted slowest first, so the two ends give the span. It is the divisor below, so the
        // tier needs ordinary cars of at least two ratings. Boss cars and trucks may lie outside
        // it and are held at 0 or 1: in a span of 200 to 300, a rating of 250 gives 0.5 and 320
        // gives 1.
        var others = catalogue.Ordinary(car.Tier);
        return Math.Clamp((car.Rating - others[0].Rating) / (double)(others[^1].Rating - others[0].Rating), 0, 1);
    }

    private int Value(CarInput car)
    {
        var tier = TierOf(car);
        // The exponent keeps the middle of the tier cheaper than an even rise would: from 10000 to
        // 20000, a place of 0.5 costs about 14061 before rounding, not 15000.
        return Prices.Round(tier.PriceLow + ((tier.PriceHigh - tier.PriceLow) * Math.Pow(PlaceInTier(car), 1.3)));
    }
}
