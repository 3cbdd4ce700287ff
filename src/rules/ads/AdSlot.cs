namespace VortaRun.Rules;

/// <summary>What a rewarded video pays for.</summary>
public enum AdSlot
{
    DAILY = 1,
    SKIP = 2,
    FUEL = 3,
    FREE_REWARD = 4,
    MINIGAME = 5,
}
