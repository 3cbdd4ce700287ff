namespace VortaRun.Rules;

/// <summary>What a live-event reward is.</summary>
public enum GameEventRewardType
{
    None = 0,
    CurrencyPremium = 1,
    CurrencyVersus = 2,
    Lootbox = 3,
    Blueprint = 4,
    Soft = 5,
}

/// <summary>A reward of a live event.</summary>
public sealed class GameEventReward
{
    public GameEventRewardType type;

    /// <summary>The id of a lootbox or a blueprint; not used by the currencies.</summary>
    public string id = "";

    public int amount;

    public Prize? ToPrize() => type switch
    {
        GameEventRewardType.CurrencyPremium => new MoneyPrize(CurrencyType.Premium, amount),
        GameEventRewardType.CurrencyVersus => new MoneyPrize(CurrencyType.Versus, amount),
        GameEventRewardType.Soft => new MoneyPrize(CurrencyType.Cash, amount),
        GameEventRewardType.Lootbox => LootboxPrize.Of(id),
        GameEventRewardType.Blueprint => BlueprintPrize.Of(blueprint => $"{blueprint.id}" == id, amount),
        _ => null,
    };
}
