namespace VortaRun.Rules;

/// <summary>How a lootbox is paid for; a box paid with time can be claimed once every few minutes.</summary>
public enum LootboxPurchaseCurrency
{
    Unbuyable = 0,
    CurrencySoft = 1,
    CurrencyPremium = 2,
    CurrencyVersus = 3,
    Time = 4,
}

/// <summary>One lootbox: its look, its price and what it may hold.</summary>
public sealed class LootboxData
{
    public string id = "";
    public string name = "";
    public int spriteId;
    public string colorHex = "ffffff";

    /// <summary>Position in the shop; -1 keeps the box out of it.</summary>
    public int shopOrder = -1;

    public LootboxPurchaseCurrency reqCurrencyType;

    /// <summary>Price for each player tier, from tier 1; minutes for a box paid with time.</summary>
    public int[] reqCurrencyPerTier = [];

    public int basicDropCount;
    public int improvedDropCount;
    public int dropBonus;
    public int softCurrencyChance;
    public int premiumCurrencyChance;
    public int subPartChance;
    public int blueprintChance;
    public int fixedDropCount;
    public int[] fixedSoftCurrencyDrops = [];
    public int[] fixedPremiumCurrencyDrops = [];
    public SubPartDrop[] fixedSubPartDrops = [];

    /// <summary>Ids of blueprints; -1 for one that is drawn.</summary>
    public int[] fixedBlueprintDrops = [];

    public int guaranteedRareCount;
    public int guaranteedEpicCount;
    public ShopOfferType offerType;

    public bool VisibleInShop => shopOrder != -1 && reqCurrencyType switch
    {
        LootboxPurchaseCurrency.Unbuyable => false,
        LootboxPurchaseCurrency.CurrencyVersus => VersusManager.Instance.modeEnabled,
        _ => true,
    };

    /// <summary>Whether a video adds more to the box.</summary>
    public bool IsImprovable => improvedDropCount > 0;

    /// <summary>The price for a player tier from 1; the nearest one where the box names none.</summary>
    public int GetCost(int tier) =>
        reqCurrencyPerTier.Length == 0 ? 0 : reqCurrencyPerTier[Math.Clamp(tier - 1, 0, reqCurrencyPerTier.Length - 1)];

    /// <summary>The marker over a box in the shop.</summary>
    public enum ShopOfferType
    {
        None = 0,
        MostPopular = 1,
        BestLoot = 2,
    }

    /// <summary>A sub part that the box always holds; -1 in a field means that the value is drawn.</summary>
    public sealed class SubPartDrop
    {
        public int rarity;
        public int type;
        public int tier;

        public SubPartDrop()
        {
        }

        public SubPartDrop(int rarity, int type, int tier)
        {
            this.rarity = rarity;
            this.type = type;
            this.tier = tier;
        }
    }
}
