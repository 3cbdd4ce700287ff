namespace VortaRun.Rules;

/// <summary>What it costs to take a fitted sub part of one rarity out of its socket.</summary>
public sealed class SubpartsRemovalCost
{
    public SubPartRarity rarity;
    public CurrencyType currencyType;
    public int cost;
}
