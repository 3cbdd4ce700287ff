using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

/// <summary>What a reward of the ad-reward calendar is.</summary>
public enum FreeRewardType
{
    CURRENCY = 0,
    FREE_CHEST = 1,
    COMMON_PART = 2,
    RARE_PART = 3,
    FUEL_EXT = 4,
    BP = 5,
}

/// <summary>What replaces a calendar reward that would be useless to the player.</summary>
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
}

/// <summary>A reward of the ad-reward calendar.</summary>
public abstract class FreeReward
{
    public int amount;
    public int rewardId;
    public AlternativeFreeReward? alternativeReward;
    public FreeRewardType rewardType;
}

/// <summary>An amount of one currency.</summary>
public sealed class FreeRewardCurrency : FreeReward
{
    public CurrencyType currency;

    public FreeRewardCurrency()
    {
    }

    public FreeRewardCurrency(int amount, int rewardId)
    {
        this.amount = amount;
        this.rewardId = rewardId;
        currency = (CurrencyType)rewardId;
        rewardType = FreeRewardType.CURRENCY;
    }
}

/// <summary>A lootbox, whose id is the reward id.</summary>
public sealed class FreeRewardChest : FreeReward
{
    public FreeRewardChest()
    {
    }

    public FreeRewardChest(int amount, int rewardId)
    {
        this.amount = amount;
        this.rewardId = rewardId;
        rewardType = FreeRewardType.FREE_CHEST;
    }
}

/// <summary>A random sub part: common when the reward id is 0, otherwise rare.</summary>
public sealed class FreeRewardSubPart : FreeReward
{
    public FreeRewardSubPart()
    {
    }

    public FreeRewardSubPart(int amount, int rewardId)
    {
        this.amount = amount;
        this.rewardId = rewardId;
        rewardType = rewardId != 0 ? FreeRewardType.RARE_PART : FreeRewardType.COMMON_PART;
    }
}

/// <summary>A larger fuel tank.</summary>
public sealed class FreeRewardTankExpansion : FreeReward
{
    public FreeRewardTankExpansion()
    {
    }

    public FreeRewardTankExpansion(int amount)
    {
        this.amount = amount;
        rewardType = FreeRewardType.FUEL_EXT;
    }
}

/// <summary>Blueprints of the car whose number is the reward id.</summary>
public sealed class FreeRewardBlueprint : FreeReward
{
    public FreeRewardBlueprint()
    {
    }

    public FreeRewardBlueprint(int amount, int carId)
    {
        this.amount = amount;
        rewardId = carId;
        rewardType = FreeRewardType.BP;
    }
}
