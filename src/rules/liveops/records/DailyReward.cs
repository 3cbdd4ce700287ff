namespace VortaRun.Rules;

/// <summary>What a daily login reward is.</summary>
public enum DailyRewardType
{
    CurrencyCash = 0,
    CurrencyPremium = 1,
    CurrencyVersus = 2,
    SubPart = 3,
    Blueprint = 4,
    Lootbox = 5,
    Car = 6,
}

/// <summary>The login reward of one day.</summary>
public sealed class DailyReward
{
    public DailyRewardType type;

    /// <summary>The rarity number of a sub part, the id of a lootbox or a car; not used by the other kinds.</summary>
    public string id = "";

    public int amount;

    public override string ToString() => $"Type: {type}, Id: {id}, Amount: {amount}";
}

/// <summary>The login rewards of one month, first day first.</summary>
public sealed class DailyRewardSet
{
    public string id = "";
    public DailyReward[] dailyRewards = [];
}
