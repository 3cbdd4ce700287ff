namespace VortaRun.Rules;

/// <summary>The rewards for winning in a row in one tier.</summary>
public sealed class VersusStreakData
{
    public int tier;
    public VersusStreakReward[] rewards = [];
}

/// <summary>The reward of one step of a streak.</summary>
public sealed class VersusStreakReward
{
    public Variant variant;

    /// <summary>The item id of a part or blueprint, the id of a lootbox; not used by the currencies.</summary>
    public string detailId = "";

    public int quantity;

    /// <summary>Things come one by one; cars are none of the prizes of a streak.</summary>
    public Prize? ToPrize() => variant switch
    {
        Variant.CurrencySoft => new MoneyPrize(CurrencyType.Cash, quantity),
        Variant.CurrencyHard => new MoneyPrize(CurrencyType.Premium, quantity),
        Variant.CurrencyVersus => new MoneyPrize(CurrencyType.Versus, quantity),
        Variant.Part => PartPrize.Of(detailId),
        Variant.Blueprint => BlueprintPrize.Of(blueprint => blueprint.invId == detailId),
        Variant.Lootbox => LootboxPrize.Of(detailId),
        _ => null,
    };

    /// <summary>What the reward is.</summary>
    public enum Variant
    {
        CurrencySoft = 0,
        CurrencyHard = 1,
        CurrencyVersus = 2,
        Part = 3,
        Blueprint = 4,
        Lootbox = 5,
        Car = 6,
    }
}
