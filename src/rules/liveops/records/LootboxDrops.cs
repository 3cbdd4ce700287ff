namespace VortaRun.Rules;

/// <summary>How rare something in a lootbox is.</summary>
public enum LootboxDropRarity
{
    None = 0,
    Common = 1,
    Uncommon = 2,
    Rare = 3,
    Epic = 4,
    Legendary = 5,
    Elite = 6,
}

/// <summary>The currency that a roll below the threshold gives in a tier.</summary>
public sealed class LootboxCurrencyDropData
{
    public int tier;
    public CurrencyType currencyType;
    public LootboxDropRarity rarity;
    public int threshold;
    public int quantity;
}

/// <summary>The rarity that a roll below the threshold gives a sub part of a tier.</summary>
public sealed class LootboxSubPartTierDropData
{
    public int tier;
    public LootboxDropRarity rarity;
    public int threshold;
}

/// <summary>The type that a roll below the threshold gives a sub part of a rarity.</summary>
public sealed class LootboxSubPartTypeDropData
{
    public SubPartType type;
    public LootboxDropRarity rarity;
    public int threshold;
}

/// <summary>The blueprint that a roll below the threshold gives in a tier.</summary>
public sealed class LootboxBlueprintDropData
{
    public int tier;
    public int blueprintId;
    public int threshold;
}
