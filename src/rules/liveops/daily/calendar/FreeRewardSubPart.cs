namespace VortaRun.Rules;

/// <summary>A random sub part: common when the reward id is 0, otherwise rare.</summary>
public sealed class FreeRewardSubPart : FreeReward
{
    /// <summary>The part that the reward turned out to be, once it was given.</summary>
    [NonSerialized]
    public SubPart? subPart;

    public FreeRewardSubPart()
    {
    }

    public FreeRewardSubPart(int amount, int rewardId)
    {
        this.amount = amount;
        this.rewardId = rewardId;
        rewardType = rewardId != 0 ? FreeRewardType.RARE_PART : FreeRewardType.COMMON_PART;
    }

    public SubPartRarity Rarity => IsCommon ? SubPartRarity.Common : SubPartRarity.Rare;

    private bool IsCommon => rewardType == FreeRewardType.COMMON_PART;

    public override Prize? ToPrize() => subPart == null ? DrawnPrize.OfParts(Rarity, 1) : new PartPrize(subPart) { IsBoxed = true };

    /// <summary>Draws the part first, so that it is known from then on.</summary>
    public override bool ClaimReward()
    {
        subPart = DrawnPrize.OfParts(Rarity, 1)?.Draw() is [PartPrize drawn] ? drawn.Part : null;
        return base.ClaimReward();
    }

    public override string GetLocalizationId() => IsCommon ? "reward_part" : "reward_rare_part";

    public override string GetAnalyticsEventParameterString() => IsCommon ? "random T1 common part" : "random T1 rare part";

    public override string GetSaveString() => subPart?.invId ?? "";

    public override void SetSaveString(string saved) => subPart = CarCatalogue.GetSubPart(saved);
}
