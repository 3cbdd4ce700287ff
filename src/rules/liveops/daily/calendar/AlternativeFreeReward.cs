namespace VortaRun.Rules;

/// <summary>What replaces a calendar reward that would be useless to the player: always a sum of some currency.</summary>
public sealed class AlternativeFreeReward
{
    public FreeRewardType type;
    public int amount;
    public int rewardId;

    public AlternativeFreeReward()
    {
    }

    public AlternativeFreeReward(FreeRewardType type, int amount, int rewardId)
    {
        this.type = type;
        this.amount = amount;
        this.rewardId = rewardId;
    }

    public FreeRewardCurrency ToReward() => new(amount, rewardId);
}
