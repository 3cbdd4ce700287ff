namespace VortaRun.Rules;

/// <summary>What a day of the reward calendar looks like to the player.</summary>
public enum RewardState
{
    /// <summary>A later day, or no calendar is running.</summary>
    NORMAL = 0,

    /// <summary>Today's reward, not taken yet.</summary>
    ACTIVE = 1,

    RECEIVED = 2,
    MISSED = 3,
}
