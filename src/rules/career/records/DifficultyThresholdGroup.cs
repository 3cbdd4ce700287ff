namespace VortaRun.Rules;

/// <summary>The margins in milliseconds by which a tier's races are graded for the player.</summary>
public struct DifficultyThresholdGroup(int tier, float easyTime, float challengingTime, float hardTime)
{
    public int tier = tier;
    public float easyTime = easyTime;
    public float challengingTime = challengingTime;
    public float hardTime = hardTime;
}
