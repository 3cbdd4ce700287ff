using System.Globalization;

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

    /// <summary>The currency that the reward pays, if it is one.</summary>
    public CurrencyType? Currency => type switch
    {
        GameEventRewardType.CurrencyPremium => CurrencyType.Premium,
        GameEventRewardType.CurrencyVersus => CurrencyType.Versus,
        GameEventRewardType.Soft => CurrencyType.Cash,
        _ => null,
    };

    /// <summary>The car whose blueprints the reward brings, if it brings any.</summary>
    public CarData? Car =>
        type == GameEventRewardType.Blueprint && BlueprintId is { } blueprint && Blueprints.GetBlueprintData(blueprint) is { } data
            ? CarManager.Instance.GetCar(data.carId)
            : null;

    private int? BlueprintId => int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var blueprint) ? blueprint : null;

    /// <summary>Puts the reward into the player's hands.</summary>
    public void Give()
    {
        switch (type)
        {
            case GameEventRewardType.CurrencyPremium or GameEventRewardType.CurrencyVersus or GameEventRewardType.Soft:
                PlayerData.AddCurrency(Currency!.Value, amount, refresh: true);
                break;
            case GameEventRewardType.Lootbox:
                LootboxManager.Instance.AwardLootboxAndPlayAnimation(id);
                break;
            case GameEventRewardType.Blueprint when BlueprintId is { } blueprint:
                for (var copy = 0; copy < amount; copy++)
                {
                    // One by one: those that the car no longer needs become blanks.
                    Blueprints.AddBlueprint(blueprint, 1);
                }
                break;
        }
    }
}
