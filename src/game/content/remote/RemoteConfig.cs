namespace VortaRun.Game.Content;

/// <summary>Switches and numbers that can change without a new version of the game.</summary>
public static class RemoteConfig
{
    /// <summary>The set of subscription products for a player who has none yet, from 1.</summary>
    public static int SubscriptionVariant => 1;

    /// <summary>Hours after which race rewards can be doubled anew.</summary>
    public static int DoubleRewardsPeriodLength => 24;
}
