using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Store;

/// <summary>The store's catalogue: every product, pack and offer that the content defines.</summary>
public sealed class ShopData
{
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

    /// <summary>The kind of a subscription product of any set.</summary>
    public static SubscriptionType GetSubscriptionTypeFromIapId(string iapID)
    {
        var index = Array.IndexOf(vipOffersIds, iapID);
        return index < 0 ? SubscriptionType.NONE : (SubscriptionType)((index % 3) + 1);
    }

    /// <summary>The packs of a currency in the catalogue's order; with the extended ones, from small to large.</summary>
    public List<Item> GetNormalItemsByType(CurrencyType currency, bool extended)
    {
        List<Item> packs = [.. items.Where(item => item.type == currency)];
        return extended
            ? [.. packs.Concat(itemsExtended.Where(item => item.type == currency)).OrderBy(item => item.GetTotal())]
            : packs;
    }

    /// <summary>The product by which the car of a tier's boss is sold, or none.</summary>
    public BossCarShopItem? GetBossCarVariants(int tier) => Array.Find(bossItems, item => item.tier == tier);

    /// <summary>The product by which the car of a tier's boss is offered to who has beaten the boss.</summary>
    public BossCarShopItem? GetBossCar(int tier) => Array.Find(bossItems, item => item.tier == tier && !item.id.EndsWith("_v2", StringComparison.Ordinal));

    /// <summary>The special pack that fits the player's wallet, or the usual one of the tier.</summary>
    public ShopSpecialItemData.Variant? GetSpecialItem(int playerTier, int playerCash, int playerPremium)
    {
        if (Array.Find(specialItems, item => item.allowedTiers.Contains(playerTier)) is not { } group)
        {
            Log.Error($"[ShopData] Cant find special group for conditions: tier={playerTier} cash={playerCash} premium={playerPremium}");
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
