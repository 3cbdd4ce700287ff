using System.Globalization;

namespace VortaRun.Rules;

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

/// <summary>A reward of the ad-reward calendar; each kind knows how it is given and what it is called.</summary>
public abstract class FreeReward
{
    public int amount;

    /// <summary>What the number names depends on the kind of the reward.</summary>
    public int rewardId;

    public AlternativeFreeReward? alternativeReward;
    public FreeRewardType rewardType;

    public abstract Prize? ToPrize();

    /// <summary>Gives the reward to the player; false when there is nothing to give.</summary>
    public virtual bool ClaimReward()
    {
        var prize = ToPrize();
        if (!Prize.Exists(prize, this))
        {
            return false;
        }
        prize.Give();
        return true;
    }

    /// <summary>The name by which reports count the reward.</summary>
    public abstract string GetAnalyticsEventParameterString();

    /// <summary>The text that names the reward; empty when <see cref="GetValueRewardText"/> does.</summary>
    public virtual string GetLocalizationId() => "";

    public virtual string GetValueRewardText() => "";

    /// <summary>What is to be known of a reward after it was given, such as which part it was.</summary>
    public virtual string GetSaveString() => "";

    public virtual void SetSaveString(string saved)
    {
    }

    /// <summary>Whether the reward would be of no use to the player.</summary>
    public virtual bool ShouldBeAlterantive() => false;

    /// <summary>The reward, or what replaces it when it would be of no use.</summary>
    public FreeReward GetUseful() => alternativeReward is { } alternative && ShouldBeAlterantive() ? alternative.ToReward() : this;

    /// <summary>A reward to be given, apart from the content's own.</summary>
    public FreeReward Copy() => (FreeReward)MemberwiseClone();

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"type: {rewardType},  amount: {amount}, rewardId: {rewardId},");
}
