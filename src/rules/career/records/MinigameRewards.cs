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
    public int scoreRequirement;
    public MinigameRewardType rewardType;
    public int rewardAmount;
    public int rewardSubId;
    public MinigameRewardType alternativeRewardType;
    public int alternativeRewardId;
}

/// <summary>The reward tiers of one minigame race, by rising score.</summary>
public sealed class MinigameRewardsSerialized
{
    public int setId;
    public MinigameRewardTier[] rewardTiers = [];
}
