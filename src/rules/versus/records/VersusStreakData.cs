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

    /// <summary>The currency that is paid; none for things.</summary>
    public CurrencyType? Currency => variant switch
    {
        Variant.CurrencySoft => CurrencyType.Cash,
        Variant.CurrencyHard => CurrencyType.Premium,
        Variant.CurrencyVersus => CurrencyType.Versus,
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
