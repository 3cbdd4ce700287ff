/*
 * Turns the shop sheets into the store tables of the game data and the prices the mechanic asks.
 * LoadAllShopData fetches the sheets, hands each to the load that fills its tables, and ends with
 * an OfferImporter on the same context. A row of the main sheet can count twice: grouped by id it
 * becomes part of a product, and by its type it may also become a pack, boss car or monster pack.
 * Products and special variants also register their ids with context.PopupIAP while they are
 * built.
 */
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the store's products and currency packs, and what the mechanic sells.</summary>
internal sealed class ShopImporter(ImportContext context)
{
    private ShopData Shop => context.Data.shopData;

    public void LoadAllShopData()
    {
        Log.Info(" == Loading shop");
        LoadShopData(context.GetTSVData("shop_iap"));
        LoadMechanicData(context.GetTSVData("shop_fuel"));
        LoadShopSpecialData(context.GetTSVData("special_iap"));
        new OfferImporter(context).Load();
        Log.Info(" == Loaded shop");
    }

    /// <summary>
    /// False sorts before true and OrderBy is stable, so SPECIAL IAP rows move to the end of their
    /// group while the rest keep sheet order. For rows typed SPECIAL IAP and CASH under one id,
    /// GetProduct sees CASH first and takes the product's type from it.
    /// </summary>
    public void LoadShopData(TSVData table)
    {
        // A product has one row for each store variant; those for sales may stand anywhere, and say nothing else about it.
        Shop.iaps =
        [
            .. table.GroupBy(row => row["shop_item_id"])
                .Select(rows => GetProduct([.. rows.OrderBy(row => row["shop_item_type"] == "SPECIAL IAP")])),
        ];

        var items = table.Select(row => (Row: row, Type: row["shop_item_type"])).ToArray();
        // GOLD_1 also maps to a currency, so it has to be shut out by name here or its packs would
        // land in both lists. The null test makes sure that .Value has something to read. Packs
        // with equal order keep their sheet order.
        Shop.items = [.. items.Where(item => GetPackCurrency(item.Type) != null && item.Type != "GOLD_1")
            .Select(item => GetCurrencyPack(item.Row, GetPackCurrency(item.Type)!.Value))
            .OrderBy(item => item.order)];
        Shop.itemsExtended =
            [.. items.Where(item => item.Type == "GOLD_1").Select(item => GetCurrencyPack(item.Row, CurrencyType.Premium))];
        Shop.bossItems =
            [.. items.Where(item => item.Type == "BOSS CAR").Select(item => GetBossCar(item.Row)).OrderBy(item => item.tier)];
        Shop.monsterPacks = [.. items.Where(item => item.Type == "MONSTER PACK").Select(item => GetMonsterPack(item.Row))];
        Log.Info(" = Loaded shop basic");
    }

    /// <summary>
    /// Rows are told apart by type alone, and a type without a case is passed over silently. Where
    /// a single-value type such as fuel_refill occurs twice, the lower row wins.
    /// </summary>
    public void LoadMechanicData(TSVData table)
    {
        var mechanic = context.Data.mechanic;
        foreach (var row in table)
        {
            switch (row["shop_item_type"])
            {
                // Sheet orders count from 1 and array positions from 0, so order 3 fills position
                // 2. An order of 0, which is also what a cell without a number gives, fails the
                // guard and the row is skipped.
                case "mech_tune" when row.Int("order") > 0:
                    var boost = new MechanicHelpData(row.Int("price"), row.Int("item_amount"));
                    DataLoaderUtils.AddArrayElement(ref mechanic.boosts, boost, row.Int("order") - 1);
                    break;
                case "fuel_refill_seconds":
                    context.Data.fuelRefillSeconds = row.Int("price");
                    break;
                case "fuel_refill_seconds_fast":
                    context.Data.fuelRefillFastSeconds = row.Int("price");
                    break;
                case "fuel_refill":
                    mechanic.fullRefillCost = row.Int("price");
                    break;
                case "fuel_per_vidad":
                    mechanic.fuelPerVidAd = row.Int("item_amount");
                    break;
            }
        }
        Log.Info(" = Loaded shop mechanic");
    }

    /// <summary>
    /// Rows are grouped by the raw text of the tiers cell, so "1;2" and "2;1" make two items
    /// although they name the same tiers.
    /// </summary>
    public void LoadShopSpecialData(TSVData table)
    {
        Shop.specialItems =
        [
            .. table.GroupBy(row => row["tiers"]).Select(group => new ShopSpecialItemData
            {
                allowedTiers = DataLoaderUtils.ToIntArray(group.Key, ';'),
                variants = [.. group.Select(GetSpecialVariant)],
            }),
        ];
        Log.Info(" = Loaded shop special");
    }

    /// <summary>Reads a comparison such as ">=20000"; a number alone must be equal, an empty cell always holds.</summary>
    public static (BoolOpType Op, int Value) ParseBoolCondition(string cell)
    {
        if (cell.Length == 0)
        {
            return (BoolOpType.Ignored, 0);
        }
        var op = DataLoaderUtils.GetBoolOpStringFrom(cell);
        // string.Replace throws on an empty search text, hence the test for a cell without an
        // operator. With ">=" found in ">=20000" the rest is "20000"; a bare "20000" goes through
        // whole and falls back to Equal.
        var number = op.Length == 0 ? cell : cell.Replace(op, "");
        return (DataLoaderUtils.ToBoolOp(op, BoolOpType.Equal), DataLoaderUtils.ToInt(number));
    }

    /// <summary>
    /// Null marks a row that is no currency pack, so the result serves both as filter and as
    /// conversion. Words must match exactly, case included.
    /// </summary>
    private static CurrencyType? GetPackCurrency(string word) => word switch
    {
        "CASH" => CurrencyType.Cash,
        "GOLD" or "GOLD_1" => CurrencyType.Premium,
        "VERSUS COINS" => CurrencyType.Versus,
        _ => null,
    };

    private static ShopItemType ParseShopItemType(string word)
    {
        switch (word)
        {
            case "CASH" or "GOLD" or "VERSUS COINS":
                return ShopItemType.Currency;
            case "SPECIAL IAP":
                return ShopItemType.SpecialCurrency;
            case "BOSS CAR":
                return ShopItemType.BossCar;
            case "STARTER PACK":
                return ShopItemType.StarterPack;
            case "FUEL":
                return ShopItemType.Fuel;
            case "ONE TIME OFFER":
                return ShopItemType.OneTimeOffer;
            case "SUBSCRIPTION":
                return ShopItemType.Subscription;
            case "START OFFER":
                return ShopItemType.SpecialStarting;
            case "GOLD_1":
                return ShopItemType.UPGRADE_IAP_GOLD;
            case "CALENDAR":
                return ShopItemType.CALENDAR;
            case "MONSTER PACK":
                return ShopItemType.MONSTER_PACK;
            case "SUPER PACK":
                return ShopItemType.SUPER_PACK;
            default:
                ImportContext.Fail($"Shop item type undefined: {word}");
                return ShopItemType.Other;
        }
    }

    private static IAPData.SKUVariant GetVariant(TSVData.Row row) => new()
    {
        varId = row["shop_item_id_var"] is { Length: > 0 } variant ? variant : row["shop_item_id"],
        sku = row["iap_sku"],
        referencePrice = row.Float("ref_price"),
    };

    private static ShopData.Item GetCurrencyPack(TSVData.Row row, CurrencyType currency) => new()
    {
        id = row["shop_item_id"],
        type = currency,
        titleId = row["title_id"],
        amount = CurrencyField.GetShopCurrencyReward(row["item_amount"]),
        freeAmount = CurrencyField.GetShopCurrencyReward(row["free_amount"]),
        order = row.Int("order"),
    };

    private static ShopData.BossCarShopItem GetBossCar(TSVData.Row row)
    {
        // For boss cars the order column holds the tier, while monster packs keep theirs in extra.
        // A cell without a number reads as 0 and so fails the check below as well.
        var tier = row.Int("order");
        if (tier < 1)
        {
            ImportContext.Fail("Boss car cant be set for tier lower than 1");
        }
        return new ShopData.BossCarShopItem { id = row["shop_item_id"], tier = tier, carId = row["extra"].Replace("car_", "") };
    }

    private static MonsterPackData GetMonsterPack(TSVData.Row row) => new()
    {
        id = row["shop_item_id"],
        tier = row.Int("extra"),
        currency = CurrencyField.GetMonsterPackCurrency(CurrencyField.Split(row["item_amount"])),
    };

    /// <summary>
    /// Needs at least one row, which a group from GroupBy always has. Id, type and consumable come
    /// from the first row alone; the others add only a SKU variant. Anything but exactly "1" in
    /// iap_nonconsumable makes the product consumable.
    /// </summary>
    private IAPData GetProduct(List<TSVData.Row> rows)
    {
        var first = rows[0];
        context.PopupIAP.Register(first["shop_item_id"], first["shop_item_type"]);
        return new IAPData
        {
            id = first["shop_item_id"],
            consumable = first["iap_nonconsumable"] != "1",
            type = ParseShopItemType(first["shop_item_type"]),
            skuVariants = [.. rows.Select(GetVariant)],
        };
    }

    /// <summary>
    /// A variant is the default when both limits are 0, whatever their operators: two empty cells
    /// qualify, "&gt;=20000" beside an empty cell does not.
    /// </summary>
    private ShopSpecialItemData.Variant GetSpecialVariant(TSVData.Row row)
    {
        var cash = ParseBoolCondition(row["soft_condition"]);
        var premium = ParseBoolCondition(row["hard_condition"]);
        context.PopupIAP.Register(row["id"]);
        return new ShopSpecialItemData.Variant
        {
            id = row["id"],
            reward = CurrencyField.GetShopCurrencyReward(row["item_amount"]),
            extra = row["extra"],
            descriptionExtra = row["extra_description"],
            cashOp = cash.Op,
            cashValue = cash.Value,
            premiumOp = premium.Op,
            premiumValue = premium.Value,
            isDefault = cash.Value == 0 && premium.Value == 0,
        };
    }
}
