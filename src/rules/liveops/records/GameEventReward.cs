using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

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

    /// <summary>The currency that the reward pays, if it is one.</summary>
    public CurrencyType? Currency => type switch
    {
        GameEventRewardType.CurrencyPremium => CurrencyType.Premium,
        GameEventRewardType.CurrencyVersus => CurrencyType.Versus,
        GameEventRewardType.Soft => CurrencyType.Cash,
        _ => null,
    };
}
