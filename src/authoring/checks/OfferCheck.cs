using System.Globalization;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Authoring.Checks;

/// <summary>Holds what offers promise to save against the shop's cheapest way to the same goods.</summary>
/// <param name="getPrice">Tells the price of an offer in cents.</param>
internal sealed class OfferCheck(GameData data, Func<string, int> getPrice, ShopPrices shop)
{
    private ShopData Shop => data.shopData;

    /// <summary>
    /// Finds promises that are untrue. Only who praises what is cheaper in the shop is refused, unless a sale of other products makes
    /// it so: after a change of prices many offers save a little less than they say.
    /// </summary>
    /// <param name="remoteValues">What operators have published; it may sell products at another price.</param>
    public static IEnumerable<ContentProblem> Run(GameData data, ContentFiles files, IReadOnlyDictionary<string, string> remoteValues)
    {
        var offers = new OfferCheck(data, GetPrice, new ShopPrices(data, GetPrice)).GetOffers();
        var offersAfterSale = new OfferCheck(data, GetPrice, new ShopPrices(data, GetSheetPrice)).GetOffers();
        return
            from pair in offers.Zip(offersAfterSale)
            let offer = pair.First
            where !offer.IsTrue(offer.Promise)
            let isSale = pair.Second.IsTrue(offer.Promise)
            select new ContentProblem(
                offer.Sheet,
                files.LineOf(offer.Sheet, offer.IdColumn, offer.Id),
                offer.Column,
                Describe(offer) + (isSale ? $", during the sale in published/{PublishedValues.FileName}" : ""))
            {
                IsWarning = isSale || offer.Promise == 0 || offer.IsTrue(0),
            };

        int GetPrice(string productId) => remoteValues.TryGetValue(RemoteValues.ProductPrefix + productId, out var patch)
            ? ToCents(JsonMapper.ToObject<RemotePrices.IAPPatch>(patch)!.ref_price)
            : GetSheetPrice(productId);

        int GetSheetPrice(string productId) => ToCents(data.shopData.GetIAPData(productId)!.GetCurrentVariant().referencePrice);

        static int ToCents(float price) => (int)MathF.Round(price * 100);
    }

    private static string Describe(Offer offer)
    {
        if (!offer.IsTrue(0))
        {
            return string.Create(CultureInfo.InvariantCulture, $"the offer saves nothing: the shop sells as much or more for {offer.Worth / 100m}");
        }
        var truth = 0;
        while (offer.IsTrue(truth + 1))
        {
            truth++;
        }
        return $"the offer promises {Say(offer.Promise)}, but the shop's prices only bear out {Say(truth)}";

        string Say(int promise) => string.Format(CultureInfo.InvariantCulture, offer.Words, promise);
    }

    private IEnumerable<Offer> GetOffers() =>
    [
        .. Shop.specialItems.SelectMany(group => group.variants).Select(GetSpecialPack),
        .. Shop.starterPacks.Select(GetStarterPack),
        .. data.specialOfferDataSets.SelectMany(set => set.datas).Select(GetSuperPack),
        GetCalendarPack(),
        .. Shop.monsterPacks.Select(GetTrucks),
        .. Shop.oneTimeOffers.Where(offer => shop.GetBoxes(offer.lootboxId) != default).Select(GetOneTimeOffer),
    ];

    /// <summary>A bonus is true when the shop sells no more than the rest of the pack for the same money.</summary>
    private Offer GetSpecialPack(ShopSpecialItemData.Variant pack)
    {
        return new("special_iap", "id", pack.id, "item_amount", shop.GetPrice(pack.reward), "+{0} %", pack.BonusPercent,
            bonus => shop.GetPrice(new Reward(MoreThanRest(pack.reward.Cash, bonus), MoreThanRest(pack.reward.PremiumCurrency, bonus), 0, 0)) > getPrice(pack.id));

        static int MoreThanRest(int amount, int bonus) => amount == 0 ? 0 : (int)(amount * 100L / (100 + bonus)) + 1;
    }

    private Offer GetStarterPack(StarterPackData pack)
    {
        var goods = pack.GetCurrencies().Aggregate(
            shop.GetCar(pack.carId) + shop.GetBoxes(pack.lootboxId), (sum, currency) => sum + currency.GetReward(betterOffer: false));
        var worth = shop.GetPrice(goods) + (pack.hasUnlimitedFuel ? shop.GetProductPrice(ShopData.UnlimitedFuelId) : 0);
        return new("starter_packs", "id", pack.id, "discount_percent", worth, "-{0} %", pack.discountPercent,
            discount => worth * (100L - discount) >= getPrice(pack.id) * 100L);
    }

    /// <summary>Who has no use for the pack's main thing gets another one, and reads the same promise.</summary>
    private Offer GetSuperPack(SpecialOfferData pack)
    {
        var worth = GetWorth(new(pack.mainRewardType, pack.mainRewardId, pack.mainRewardAmount));
        if (pack.alternativeMainRewardType != SpecialOfferRewardType.NONE)
        {
            worth = Math.Min(worth, GetWorth(new(pack.alternativeMainRewardType, pack.alternativeMainRewardId, pack.alternativeMainRewardAmount)));
        }
        return new("super_offers_data", "offer_name", pack.iapTitle, "offer_value", worth, "×{0}", pack.offerValue,
            times => worth >= getPrice(pack.iapTitle) * Math.Max(times, 1L));

        int GetWorth(SuperPackReward main) =>
            shop.GetPrice(pack.currencyReward + GetMoney(main) + GetMoney(SuperPackReward.GetExtra(pack)))
            + (main.Type == SpecialOfferRewardType.FuelExtension ? shop.GetProductPrice(ShopData.FuelExtensionId) : 0);
    }

    /// <summary>What the shop asks for a part of a super pack in the game's own money.</summary>
    private Reward GetMoney(SuperPackReward reward) => reward.Type switch
    {
        _ when reward.IsLootbox => shop.GetBoxes(reward.TextId, reward.Amount),
        SpecialOfferRewardType.Blueprint => shop.GetBlueprints(reward.Amount),
        SpecialOfferRewardType.PowerBonus => shop.GetBoosts(reward.Amount),
        SpecialOfferRewardType.Car => shop.GetCar(reward.TextId),
        SpecialOfferRewardType.Hard => Reward.WithPremium(reward.Amount),
        _ => default,
    };

    private Offer GetCalendarPack()
    {
        var days = Shop.iapsRet;
        var worth = shop.GetPrice(
            Reward.WithPremium(int.CreateSaturating(days.Sum(day => (long)day.hard)))
            + shop.GetBoosts(int.CreateSaturating(days.Sum(day => (long)day.boosts)))
            + shop.GetFullTanks(days.Count(day => day.hasTankRefil)));
        return new("calendar_iap", "day", "0", "hard_amount", worth, "{0} % of its price in goods", (int)MathF.Round(ShopData.IapRetWorth * 100),
            percent => worth * 100L >= getPrice(ShopData.IAP_RET) * Math.Max(percent, 100L));
    }

    private Offer GetTrucks(MonsterPackData pack)
    {
        var trucks = data.cars.Where(car => car.IsMonsterTruck() && (pack.tier <= 0 || car.tier == pack.tier));
        var worth = shop.GetPrice(trucks.Aggregate(pack.currency.GetReward(), (sum, truck) => sum + shop.GetCar(truck.id)));
        return new("shop_iap", "shop_item_id", pack.id, "item_amount", worth, "", 0, _ => worth >= getPrice(pack.id));
    }

    private Offer GetOneTimeOffer(OneTimeOfferData offer)
    {
        var worth = shop.GetPrice(offer.otherReward + shop.GetBoxes(offer.lootboxId));
        return new("one_time_offer", "id", offer.id, "item_amount", worth, "", 0, _ => worth >= getPrice(offer.id));
    }

    /// <param name="Worth">The shop's price for the goods, in cents.</param>
    /// <param name="Words">How the offer says its promise.</param>
    /// <param name="Promise">What it says now; 0 when it promises nothing.</param>
    private sealed record Offer(
        string Sheet, string IdColumn, string Id, string Column, int Worth, string Words, int Promise, Func<int, bool> IsTrue);
}
