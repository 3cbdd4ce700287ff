using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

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

    public string LootboxId => rewardId.ToString(CultureInfo.InvariantCulture);

    private bool IsFreeChest => rewardId == 0;

    public override void ClaimReward()
    {
        Log.Info($"Free reward chest item. Claiming reward, reward amount: {amount}");
        LootboxManager.Instance.AwardLootboxAndPlayAnimation(LootboxId);
    }

    public override string GetLocalizationId() => IsFreeChest ? "reward_crate" : "lootboxes_name_3";

    public override string GetAnalyticsEventParameterString() => IsFreeChest ? "free chest" : "premium chest";
}
