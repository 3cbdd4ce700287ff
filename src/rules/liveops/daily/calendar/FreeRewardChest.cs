/*
 * Gives the lootbox whose id is the reward id in digits, and picks its text and report name by
 * whether that id is 0.
 */
using System.Globalization;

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

    /// <summary>
    /// Id 0 matches the calendar's FreeChestId, "0"; any other number counts as premium.
    /// </summary>
    private bool IsFreeChest => rewardId == 0;

    public override Prize? ToPrize() => LootboxPrize.Of(LootboxId);

    public override string GetLocalizationId() => IsFreeChest ? "reward_crate" : "lootboxes_name_3";

    public override string GetAnalyticsEventParameterString() => IsFreeChest ? "free chest" : "premium chest";
}
