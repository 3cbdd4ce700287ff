using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Gives the player what a step of the streak pays.</summary>
public static class VersusStreakPayout
{
    /// <summary>Pays the reward of a won step, once.</summary>
    public static void ClaimReward(int tier, int step)
    {
        var manager = VersusManager.Instance;
        if (!manager.GetRewardsToClaim(tier).Contains(step) || manager.GetStreakData(tier) is not { } data)
        {
            return;
        }
        var reward = data.rewards[Math.Clamp(step, 0, data.rewards.Length - 1)];
        if (reward.variant == VersusStreakReward.Variant.Car)
        {
            Log.Warning("A streak pays no cars");
            manager.MarkRewardClaimed(tier, step);
            return;
        }
        var prize = reward.ToPrize();
        if (Prize.Exists(prize, $"step {step} of tier {tier}"))
        {
            manager.MarkRewardClaimed(tier, step);
            prize.Give();
        }
    }
}
