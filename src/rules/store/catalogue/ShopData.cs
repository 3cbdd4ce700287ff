using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The store's catalogue: every product, pack and offer that the content defines.</summary>
public sealed class ShopData
{
    public const string UnlimitedFuelId = "unlimited_fuel";
    public const string FuelExtensionId = "ext_fuel";

    /// <summary>The pack that pays out day by day.</summary>
    public const string IAP_RET = "calendar_pack1";

    /// <summary>What its goods cost one by one, in prices of the pack.</summary>
    public const float IapRetWorth = 2.67f;

    private const int PlansPerSubscriptionSet = 3;
    private const string HighPriceEnding = "_v2";

    /// <summary>The subscription products: for each set a weekly, a monthly and a quarterly one.</summary>
    public static readonly string[] vipOffersIds =
        ["subscription1", "subscription2", "subscription3", "subscription4", "subscription5", "subscription6"];

    public Item[] items = [];
    public Item[] itemsExtended = [];
    public ShopSpecialItemData[] specialItems = [];
    public BossCarShopItem[] bossItems = [];
    public StarterPackData[] starterPacks = [];
    public OneTimeOfferData[] oneTimeOffers = [];
    public SpecialLootboxOfferData[] specialLootboxOffers = [];
    public SpecialStartIAPData[] specialStartIAPs = [];
    public IAPData[] iaps = [];
    public IapRetData[] iapsRet = [];
    public MonsterPackData[] monsterPacks = [];

    public IAPData? GetIAPData(string iapId) => Array.Find(iaps, iap => iap.id == iapId);

    /// <summary>The product that the distribution store sells under a name, always or in a sale.</summary>
    public IAPData? GetIAPDataByStoreId(string storeId) =>
        Array.Find(iaps, iap => Array.Exists(iap.skuVariants, variant => variant.StoreId == storeId));

    /// <summary>The kind of a subscription product of any set.</summary>
    public static SubscriptionType GetSubscriptionTypeFromIapId(string iapID)
    {
        var index = Array.IndexOf(vipOffersIds, iapID);
        return index < 0 ? SubscriptionType.NONE : (SubscriptionType)((index % PlansPerSubscriptionSet) + 1);
    }

    /// <summary>The product of a plan in the set that the player is offered.</summary>
    public static string GetSubscriptionId(SubscriptionType subscriptionType)
    {
        var set = Subscription.SubscriptionSetVariant != 0 ? Subscription.SubscriptionSetVariant : RemoteConfig.Instance.SubscriptionVariant;
        set = Math.Clamp(set, 1, vipOffersIds.Length / PlansPerSubscriptionSet);
        return vipOffersIds[(PlansPerSubscriptionSet * (set - 1)) + (int)subscriptionType - 1];
    }

    public Item? GetNormalItem(string id) => Array.Find(items, item => item.id == id) ?? Array.Find(itemsExtended, item => item.id == id);

    /// <summary>The packs of a currency in the catalogue's order; with the extended ones, from small to large.</summary>
    public List<Item> GetNormalItemsByType(CurrencyType currency, bool extended)
    {
        List<Item> packs = [.. items.Where(item => item.type == currency)];
        return extended
            ? [.. packs.Concat(itemsExtended.Where(item => item.type == currency)).OrderBy(item => item.GetTotal())]
            : packs;
    }

    /// <summary>The product by which the dealer sells the car of a tier's boss; the operators may ask the higher price.</summary>
    public BossCarShopItem? GetBossCarVariants(int tier) => RemoteConfig.Instance.BossCarHighPriceEnabled
        ? Array.Find(bossItems, item => item.tier == tier && HasHighPrice(item.id))
        : GetBossCar(tier);

    /// <summary>The product by which the car of a tier's boss is offered to who has beaten the boss.</summary>
    public BossCarShopItem? GetBossCar(int tier) => Array.Find(bossItems, item => item.tier == tier && !HasHighPrice(item.id));

    public BossCarShopItem? GetBossCar(string id) => Array.Find(bossItems, item => item.id == id);

    /// <summary>Whether a boss car's product is the one that only the dealer sells.</summary>
    public static bool HasHighPrice(string bossCarId) => bossCarId.EndsWith(HighPriceEnding, StringComparison.Ordinal);

    public MonsterPackData? GetMonsterPack(int tier) => Array.Find(monsterPacks, pack => pack.tier == tier);

    public MonsterPackData? GetMonsterPack(string id) => Array.Find(monsterPacks, pack => pack.id == id);

    public StarterPackData? GetStarterPack(string id) => Array.Find(starterPacks, pack => pack.id == id);

    /// <summary>A special starting pack by its number, counted from 0.</summary>
    public SpecialStartIAPData? GetSpecialStartingOffer(int id) => Array.Find(specialStartIAPs, pack => pack.orderNo == id + 1);

    public ShopSpecialItemData.Variant? GetSpecialItem(string id) =>
        specialItems.SelectMany(group => group.variants).FirstOrDefault(variant => variant.id == id);

    /// <summary>The special pack that fits the player's wallet, or the usual one of the tier.</summary>
    public ShopSpecialItemData.Variant? GetSpecialItem(int playerTier, int playerCash, int playerPremium)
    {
        if (Array.Find(specialItems, item => item.allowedTiers.Contains(playerTier)) is not { } group)
        {
            Log.Error($"Cant find special group for conditions: tier={playerTier} cash={playerCash} premium={playerPremium}");
            return null;
        }
        var fitting = Array.FindAll(group.variants, variant => !variant.isDefault && variant.IsConditionSatisfied(playerCash, playerPremium));
        return fitting.Length == 1 ? fitting[0] : Array.Find(group.variants, variant => variant.isDefault);
    }

    /// <summary>A currency pack of the shop.</summary>
    public sealed class Item
    {
        public string id = "";
        public CurrencyType type;
        public int order;
        public string titleId = "";
        public Reward amount;
        public Reward freeAmount;

        /// <summary>What the pack gives of its currency, the free part included.</summary>
        public int GetTotal() => amount.GetCurrency(type) + freeAmount.GetCurrency(type);
    }

    /// <summary>A boss car sold for real money.</summary>
    public sealed class BossCarShopItem
    {
        public string id = "";
        public int tier;
        public string carId = "";
    }

    /// <summary>A special starting pack, offered to new players.</summary>
    public sealed class SpecialStartIAPData
    {
        public int mechanicRaces;
        public string id = "";
        public int orderNo;
        public string lootboxId = "";
        public string decalId = "";
        public string carId = "";
        public Reward reward;

        /// <summary>Whether the player can still buy it: one such pack each, and no car twice.</summary>
        public bool IsForSale => !PlayerOffers.IsStarterIapBought && !CarManager.Instance.IsCarOwned(carId);

        public bool HasLootbox() => IsNamed(lootboxId);

        public bool HasDecal() => IsNamed(decalId);

        public bool HasCar() => IsNamed(carId);

        public bool HasMechanic() => mechanicRaces > 0;

        /// <summary>What the pack gives beside its decal.</summary>
        public IEnumerable<Prize?> GetPrizes()
        {
            yield return MoneyPrize.Bought(reward);
            if (HasCar())
            {
                yield return CarPrize.Of(carId, isPutIntoUse: true);
            }
            if (HasMechanic())
            {
                yield return new BoostPrize(mechanicRaces);
            }
            if (HasLootbox())
            {
                yield return LootboxPrize.Of(lootboxId);
            }
        }

        private static bool IsNamed(string id) => id is not ("" or "0");
    }

    /// <summary>One day of the calendar pack.</summary>
    public sealed class IapRetData
    {
        public int day;
        public int hard;
        public int boosts;
        public bool hasTankRefil;
    }
}
