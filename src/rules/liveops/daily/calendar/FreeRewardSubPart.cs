using VortaRun.Engine;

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

    public override void ClaimReward()
    {
        Log.Info($"Free reward sub part item. Claiming reward, reward amount: {amount}, rewardType: {rewardType}");
        LootboxManager.Instance.AwardLootboxAndPlayAnimation(MakeLootbox(), onExit: null);
    }

    public override string GetLocalizationId() => IsCommon ? "reward_part" : "reward_rare_part";

    public override string GetAnalyticsEventParameterString() => IsCommon ? "random T1 common part" : "random T1 rare part";

    public override string GetSaveString() => subPart?.invId ?? "";

    public override void SetSaveString(string saved) => subPart = CarCatalogue.GetSubPart(saved);

    /// <summary>Draws the part and puts it into a box of its own, so that it is unpacked like any other.</summary>
    private LootboxData MakeLootbox()
    {
        var type = SubPartHelper.validTypes.GetRandom();
        subPart = Array.Find(GameData.instance.subParts, part => part.type == type && part.rarity == Rarity);
        return new LootboxData
        {
            subPartChance = 100,
            fixedSubPartDrops = [new LootboxData.SubPartDrop((int)Rarity, (int)type, tier: 1)],
        };
    }
}
