/*
 * Feeds small hand-written sheets to the shop, offer and super pack importers and checks the game
 * data and the complaints that come out. A test builds its rows with Sheet, hands them to an
 * importer made over the fixture's Context, and reads the result back from Context.Data or
 * Context.PopupIAP. Two tests call the cell parsers directly instead. Problems is compared as a
 * whole list, so a complaint too many fails a test just as a missing one does.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;

namespace VortaRun.Authoring.Tests.Import;

public sealed class ShopImporterTests : SheetFixture
{
    /// <summary>
    /// Cells are found by their place, so a row has to keep all eleven places, the empty ones
    /// included.
    /// </summary>
    private const string ProductColumns =
        "shop_item_id|shop_item_id_var|iap_sku|ref_price|iap_nonconsumable|shop_item_type|title_id|item_amount|free_amount|order|extra";

    private ShopData Shop => Context.Data.shopData;

    [Fact]
    public void Products_gather_their_rows_and_packs_are_rows()
    {
        new ShopImporter(Context).LoadShopData(Sheet(
            ProductColumns,
            "boss|boss_sale|s0|5|1|SPECIAL IAP||||0|",
            "gold_1||s1|1,99|0|GOLD|t|G:30|G:5|2|",
            "boss||s3|9|1|BOSS CAR|t|||0|car_car_12",
            "gold_1|gold_1_b|s2|2.99|0|GOLD|t|G:40||1|",
            "truck||s4|9|0|MONSTER PACK|t|G:30||0|3",
            "odd||s5|9|0|gold|t|C:1||0|"));

        // Six rows make four products, which stand in the order of their first rows.
        Assert.Equal(["boss", "gold_1", "truck", "odd"], Shop.iaps.Select(product => product.id));
        // A row without a variant id takes the product's id for its variant.
        Assert.Equal(["gold_1", "gold_1_b"], Shop.iaps[1].skuVariants.Select(variant => variant.varId));
        Assert.Equal(1.99f, Shop.iaps[1].skuVariants[0].referencePrice);
        // Type and current sku come from the boss's second row, the one without a variant id, and
        // not from the sale row before it.
        Assert.Equal((ShopItemType.BossCar, "s3"), (Shop.iaps[0].type, Shop.iaps[0].GetCurrentVariant().sku));
        // The order column sorts the items: gold_1_b has 1 and its 40 goes before the 30 of
        // gold_1, which has 2. The G:5 of free_amount is not added in.
        Assert.Equal([40, 30], Shop.items.Select(item => item.amount.PremiumCurrency));
        Assert.Equal(("12", false), (Shop.bossItems.Single().carId, Shop.iaps[0].consumable));
        Assert.Equal((3, CurrencyType.Premium, 30), (Shop.monsterPacks[0].tier, Shop.monsterPacks[0].currency.type, Shop.monsterPacks[0].currency.amount));
        Assert.Equal(ShopItemType.Other, Shop.iaps[3].type);
        // The complaint about the last row comes before the one about the boss car in the third,
        // so the types of all rows are read before boss cars are made.
        Assert.Equal(
            ["[GameData] Shop item type undefined: gold", "[GameData] Boss car cant be set for tier lower than 1"], Problems);
        Assert.Equal(4, Context.PopupIAP.items.Count);
    }

    /// <summary>
    /// An empty cell sets no condition, a number without an operator means equal, and text that is
    /// no number counts as 0 instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("", BoolOpType.Ignored, 0)]
    [InlineData("!=0", BoolOpType.NotEqual, 0)]
    [InlineData(">= 500", BoolOpType.GreaterEqual, 500)]
    [InlineData("20", BoolOpType.Equal, 20)]
    [InlineData("abc", BoolOpType.Equal, 0)]
    public void Wallet_conditions_are_comparisons(string cell, BoolOpType op, int value) =>
        Assert.Equal((op, value), ShopImporter.ParseBoolCondition(cell));

    [Fact]
    public void Unknown_currencies_are_left_out()
    {
        // Of a doubled id the later amount counts, so C gives 200 and not 100 or 300.
        Assert.Equal(new Reward(200, 0, 0, 0), CurrencyField.GetShopCurrencyReward("C:100 C:200 X:5 L:3"));
        Assert.Equal(
            ["[DataLoaderUtils] Possible error in [C:100 C:200 X:5 L:3]: doubled id", "[GameData] Unsupported currency type: X"], Problems);
    }

    [Fact]
    public void Offers_without_a_product_are_reported_and_kept()
    {
        // No products were loaded into this Context, so the offer's id cannot match one.
        new OfferImporter(Context).LoadOneTimeOffers(Sheet(
            "id|type|type_var|_time|session_counter|gameplay_counter|gameplay_wins_counter|tier|item_amount",
            "lost|1|3|24|0|2|0|1|L:7 G:50"));

        var offer = Shop.oneTimeOffers.Single();
        Assert.Equal(("7", 50), (offer.lootboxId, offer.otherReward.PremiumCurrency));
        Assert.Equal(["[GameData] No iap for one time offer: lost"], Problems);
    }

    [Fact]
    public void Boosts_stand_at_their_order()
    {
        new ShopImporter(Context).LoadMechanicData(Sheet(
            "shop_item_type|order|price|item_amount", "mech_tune|3|9|15", "fuel_refill||8|", "fuel_refill_seconds||400|"));

        var mechanic = Context.Data.mechanic;
        // Order counts from 1: the boost with order 3 lands at index 2, and the places before it
        // stay null.
        Assert.Equal([null, null, 15], mechanic.boosts.Select(boost => boost?.raceCount));
        // The price column also carries plain settings, here 8 and 400. The 1 and the 300 have no
        // row of their own in this sheet.
        Assert.Equal((8, 1, 400, 300), (mechanic.fullRefillCost, mechanic.fuelPerVidAd, Context.Data.fuelRefillSeconds, Context.Data.fuelRefillFastSeconds));
    }

    [Fact]
    public void Super_packs_form_sets_of_neighbours()
    {
        Context.Data.lootboxes = [new() { spriteId = 1 }];
        new SuperPackImporter(Context).LoadSpecialOffers(Sheet(
            "offer_series|player_tier|type_1|id_1|amount_1|amount_2|offer_price|offer_name|offer_value",
            "1|0|Lootcrate|0|2|5|1,99|a|2",
            "1|0|soft|4|3|5|1|b|2",
            "1|2|Car|71|1|5|1|c|2",
            "1|0|hard|0|3|5|1|d|2"));

        var sets = Context.Data.specialOfferDataSets;
        // Only neighbouring rows with the same series and tier share a set. The fourth row equals
        // the first two in both, but the tier 2 row between them makes it start a new set.
        Assert.Equal([2, 1, 1], sets.Select(set => set.datas.Length));
        Assert.Equal((SpecialOfferRewardType.MidChest, 2, 1.99), (sets[0].datas[0].mainRewardType, sets[0].datas[0].mainRewardAmount, sets[0].datas[0].referencePrice));
        // A soft reward in the first reward columns leaves no main reward, and the 4 in its id
        // cell is dropped.
        Assert.Equal((SpecialOfferRewardType.NONE, 0, 1), (sets[0].datas[1].mainRewardType, sets[0].datas[1].mainRewardId, sets[0].datas[1].offerSubId));
    }
}
