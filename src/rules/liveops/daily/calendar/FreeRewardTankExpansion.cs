/*
 * Passes its amount to a TankPrize and tells GetUseful when the player has no use for it.
 */
namespace VortaRun.Rules;

/// <summary>A larger fuel tank.</summary>
public sealed class FreeRewardTankExpansion : FreeReward
{
    /// <summary>Free growth ends with a tank of this size.</summary>
    private const int LargestTank = 15;

    public FreeRewardTankExpansion()
    {
    }

    public FreeRewardTankExpansion(int amount)
    {
        this.amount = amount;
        rewardType = FreeRewardType.FUEL_EXT;
    }

    public override Prize ToPrize() => new TankPrize(amount);

    public override string GetLocalizationId() => "reward_tank_increase";

    public override string GetAnalyticsEventParameterString() => "fuel tank increase";

    /// <summary>
    /// One of these is enough. With the other three false, a tank of 14 still takes the reward,
    /// whatever its amount, and one of 15 doesn't.
    /// </summary>
    public override bool ShouldBeAlterantive() =>
        PlayerData.MaxFuel >= LargestTank
        || PlayerData.UnlimitedFuel
        || FuelTank.FuelTankExtension
        || PlayerData.isSubscriptionActive;
}
