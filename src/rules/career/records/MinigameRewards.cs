namespace VortaRun.Rules;

/// <summary>What a minigame reward is.</summary>
public enum MinigameRewardType
{
    Car = 0,
    Soft = 1,
    Hard = 2,
    Chest = 3,
}

/// <summary>The reward for reaching a score in the minigame; an owned car is replaced by the alternative.</summary>
public sealed class MinigameRewardTier
{
    private const string Chest = "1";

    public int scoreRequirement;
    public MinigameRewardType rewardType;
    public int rewardAmount;
    public int rewardSubId;
    public MinigameRewardType alternativeRewardType;
    public int alternativeRewardId;

    public Prize? ToPrize()
    {
        if (rewardType != MinigameRewardType.Car)
        {
            return ToPrize(rewardType, rewardAmount);
        }
        var car = CarPrize.Of($"{rewardSubId}");
        return car == null || CarManager.Instance.IsCarOwned(car.Car.id) ? ToPrize(alternativeRewardType, alternativeRewardId) : car;
    }

    private static Prize? ToPrize(MinigameRewardType type, int amount) => type switch
    {
        MinigameRewardType.Soft => new MoneyPrize(CurrencyType.Cash, amount),
        MinigameRewardType.Hard => new MoneyPrize(CurrencyType.Premium, amount),
        MinigameRewardType.Chest => LootboxPrize.Of(Chest),
        _ => null,
    };
}

/// <summary>The reward tiers of one minigame race, by rising score.</summary>
public sealed class MinigameRewardsSerialized
{
    public int setId;
    public MinigameRewardTier[] rewardTiers = [];
}
