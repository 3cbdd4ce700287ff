namespace VortaRun.Rules;

/// <summary>One player level: the experience it takes to leave it and what that gives.</summary>
public sealed class PlayerLevelData
{
    public int xpToNextLevel;

    /// <summary>Premium currency for the level-up.</summary>
    public int reward;

    public bool refillFuel;

    public PlayerLevelData()
    {
    }

    public PlayerLevelData(int xpToNextLevel, int reward, bool refillFuel)
    {
        this.xpToNextLevel = xpToNextLevel;
        this.reward = reward;
        this.refillFuel = refillFuel;
    }
}
