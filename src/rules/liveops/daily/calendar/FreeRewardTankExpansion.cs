using VortaRun.Engine;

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

    public override void ClaimReward()
    {
        Log.Info($"Free reward fuel tank expansion item. Claiming reward, reward amount: {amount}");
        if (PlayerData.MaxFuel < LargestTank || !FuelTank.FuelTankExtension)
        {
            FuelTank.ExtendMaxFuel(amount);
        }
    }

    public override string GetLocalizationId() => "reward_tank_increase";

    public override string GetAnalyticsEventParameterString() => "fuel tank increase";

    public override bool ShouldBeAlterantive() =>
        PlayerData.MaxFuel >= LargestTank
        || PlayerData.UnlimitedFuel
        || FuelTank.FuelTankExtension
        || PlayerData.isSubscriptionActive;
}
