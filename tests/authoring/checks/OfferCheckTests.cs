/*
 * Tests OfferCheck by placing offers in a tiny shop and reading the finding they bring. The shop
 * is a field that xUnit builds anew for each case. The theories add a product under the id Offer
 * and put an offer with that id into one of the lists, while the last test changes the calendar's
 * goods and the remote prices. AssertProblem then checks the whole shop and accepts no finding or
 * exactly one, so the rest of the data has to stay free of them.
 */
using VortaRun.Authoring.Checks;
using VortaRun.Rules;

namespace VortaRun.Authoring.Tests.Checks;

/// <summary>Offers in a small shop: 40 gold cost 0.99 there, 140 cost 2.99.</summary>
public sealed class OfferCheckTests
{
    private const string Offer = "offer";

    /// <summary>
    /// The 1000 gold in iapsRet are far more than the shop gives for 0.99, so they bring no finding
    /// until a test lowers them.
    /// </summary>
    private readonly GameData data = new()
    {
        cars = [MakeCar("92", rating: 120, gold: 31), MakeCar("1", rating: 100, gold: 9), MakeCar("71", rating: 110, gold: 0)],
        lootboxes =
        [
            new() { id = "1", shopOrder = 0, reqCurrencyType = LootboxPurchaseCurrency.CurrencySoft, reqCurrencyPerTier = [7000, 14_000] },
            new() { id = "3", shopOrder = 0, reqCurrencyType = LootboxPurchaseCurrency.CurrencyPremium, reqCurrencyPerTier = [60] },
            new() { id = "8", shopOrder = 1, reqCurrencyType = LootboxPurchaseCurrency.CurrencyPremium, reqCurrencyPerTier = [50], fixedBlueprintDrops = [-1, -1, -1] },
            new() { id = "10" },
        ],
        mechanic = new() { boosts = [new(4, 2), new(9, 5), new(24, 15)] },
        shopData = new()
        {
            items =
            [
                MakePack("gold_1", CurrencyType.Premium, 40), MakePack("gold_2", CurrencyType.Premium, 140), MakePack("cash_1", CurrencyType.Cash, 20_000),
            ],
            iaps =
            [
                MakeProduct("gold_1", 0.99f), MakeProduct("gold_2", 2.99f), MakeProduct("cash_1", 0.99f),
                MakeProduct(ShopData.FuelExtensionId, 1.99f), MakeProduct(ShopData.IAP_RET, 0.99f),
            ],
            iapsRet = [new() { hard = 1000 }],
            specialLootboxOffers = [new() { lootboxId = "10", priceHard = 70 }],
        },
    };

    private readonly Dictionary<string, string> remoteValues = [];

    private ShopData Shop => data.shopData;

    /// <summary>
    /// An offer is measured by the packs that give at least as much. For 2.99 the shop gives 140
    /// gold, so 168 is +20 % and 160 only +14 %. 140 gold for 1.99 in place of 2.99 is -33 %. 80
    /// gold take two packs for 1.98, which is twice 0.99 but less than 2.99.
    /// </summary>
    [Theory]
    [InlineData("special", 168, 2.99f, 20)]
    [InlineData("special", 160, 2.99f, 20, "warning: item_amount: the offer promises +20 %, but the shop's prices only bear out +14 %")]
    [InlineData("special", 130, 2.99f, 20, "error: item_amount: the offer saves nothing: the shop sells as much or more for 2.99")]
    [InlineData("starter", 140, 1.99f, 33)]
    [InlineData("starter", 140, 1.99f, 50, "promises -50 %, but the shop's prices only bear out -33 %")]
    [InlineData("weekend", 80, 0.99f, 2)]
    [InlineData("weekend", 80, 0.99f, 5, "promises ×5, but the shop's prices only bear out ×2")]
    [InlineData("weekend", 80, 2.99f, 2, "the shop sells as much or more for 1.98")]
    [InlineData("truck", 100, 2.99f, 0)]
    [InlineData("truck", 40, 2.99f, 0, "warning: item_amount: the offer saves nothing: the shop sells as much or more for 1.98")]
    [InlineData("comeback", 40, 2.99f, 0, "the shop sells as much or more for 2.97")]
    public void An_offer_promises_no_more_than_it_saves(string kind, int gold, float price, int promise, string? problem = null)
    {
        Shop.iaps = [.. Shop.iaps, MakeProduct(Offer, price)];
        var money = Reward.WithPremium(gold);
        switch (kind)
        {
            // The row's promise is not passed on here; the +20 % in the finding does not come from
            // this test's data.
            case "special":
                Shop.specialItems = [new() { variants = [new() { id = Offer, reward = money }] }];
                break;
            case "starter":
                Shop.starterPacks = [new() { id = Offer, currency1 = new() { picId = "gold", type = CurrencyType.Premium, amount = gold }, discountPercent = promise }];
                break;
            case "weekend":
                data.specialOfferDataSets = [new() { datas = [new() { iapTitle = Offer, currencyReward = money, offerValue = promise }] }];
                break;
            // 40 gold alone would take one pack, and 1.98 is two, so the offer counts for more
            // than its money.
            case "truck":
                Shop.monsterPacks = [new() { id = Offer, tier = 1, currency = new() { type = CurrencyType.Premium, amount = gold } }];
                break;
            // The box costs 60 gold, so with 40 gold the offer is worth 100: three packs for 2.97.
            case "comeback":
                Shop.oneTimeOffers = [new() { id = Offer, lootboxId = "3", otherReward = money }];
                break;
        }
        AssertProblem(problem);
    }

    /// <summary>
    /// The worth is the shop's price divided by 0.99. 120 gold, or two boxes at 60, take three
    /// packs. Three boxes at 7000 cash make 21 000, just over one cash pack, so two. Four
    /// blueprints need two boxes of three, 100 gold, so three. 27 boosts as 15 + 5 + 5 + 2 cost 46
    /// gold, so two. The fuel extension's 1.99 is about twice 0.99. Car 71 is not for sale, yet
    /// counts as one.
    /// </summary>
    [Theory]
    [InlineData(SpecialOfferRewardType.Hard, 0, 120, 3)]
    [InlineData(SpecialOfferRewardType.MidChest, 1, 3, 2)]
    [InlineData(SpecialOfferRewardType.BigChest, 3, 2, 3)]
    [InlineData(SpecialOfferRewardType.BigChest, 10, 1, 2)]
    [InlineData(SpecialOfferRewardType.Blueprint, 2, 4, 3)]
    [InlineData(SpecialOfferRewardType.PowerBonus, 0, 27, 2)]
    [InlineData(SpecialOfferRewardType.FuelExtension, 0, 10, 2)]
    [InlineData(SpecialOfferRewardType.Car, 71, 1, 1)]
    public void Goods_are_worth_what_the_shop_asks(SpecialOfferRewardType type, int id, int amount, int worth)
    {
        Shop.iaps = [.. Shop.iaps, MakeProduct(Offer, 0.99f)];
        // None of these goods bears out ×99, so the check has to object and thereby tells the
        // worth it found.
        data.specialOfferDataSets = [new() { datas = [new() { iapTitle = Offer, mainRewardType = type, mainRewardId = id, mainRewardAmount = amount, offerValue = 99 }] }];
        AssertProblem($"only bear out ×{worth}");
    }

    [Fact]
    public void The_calendars_old_price_and_the_operators_prices_count()
    {
        Shop.iapsRet = [new() { hard = 60 }, new() { hard = 20, boosts = 5, hasTankRefil = true }];
        // The goods take three packs of gold_1, as the next finding shows: 3 × 0.49 is 1.47, or
        // 148 % of 0.99. At the shop's own price they come to 300 %, above the promised 267 %.
        AssertProblem(null);
        remoteValues["iap_gold_1"] = """{ "iap_sku": "gold_1", "ref_price": 0.49 }""";
        AssertProblem("warning: hard_amount: the offer promises 267 % of its price in goods, but the shop's prices only bear out 148 % of its price in goods, during the sale");
        // Now the product itself counts as 4.99, more than the shop asks for its goods.
        remoteValues[$"iap_{ShopData.IAP_RET}"] = $$"""{ "iap_sku": "{{ShopData.IAP_RET}}", "ref_price": 4.99 }""";
        AssertProblem("error: hard_amount: the offer saves nothing");
    }

    /// <summary>
    /// The text has to occur in the finding, not to equal it. The check runs afresh on each call,
    /// so a test may change the data in between.
    /// </summary>
    private void AssertProblem(string? problem)
    {
        var found = OfferCheck.Run(data, new ContentFiles(""), remoteValues).Select(offer => offer.ToString());
        if (problem == null)
        {
            Assert.Empty(found);
        }
        else
        {
            Assert.Contains(problem, Assert.Single(found));
        }
    }

    private static CarData MakeCar(string id, int rating, int gold) =>
        new() { id = id, modelId = CarBodies.Prefix + id, tier = 1, ratingBase = rating, buyable = gold > 0, price = new Price(0, gold, 0) };

    private static ShopData.Item MakePack(string id, CurrencyType currency, int amount) =>
        new() { id = id, type = currency, amount = Reward.WithCurrency(currency, amount) };

    private static IAPData MakeProduct(string id, float price) => new() { id = id, skuVariants = [new() { sku = id, referencePrice = price }] };
}
