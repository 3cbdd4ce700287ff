namespace VortaRun.Rules;

/// <summary>How long a subscription runs before it is paid for again.</summary>
public enum SubscriptionType
{
    NONE = 0,
    WEEKLY = 1,
    MONTHLY = 2,
    QUARTERLY = 3,
}
