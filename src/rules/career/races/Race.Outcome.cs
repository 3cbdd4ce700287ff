namespace VortaRun.Game.RaceScene;

// What the menu notes when it takes the race's result.
public sealed partial class Race
{
    /// <summary>The result has reached the career and the wallet; it must not do so again.</summary>
    public bool isApplied;

    /// <summary>The player has never been faster: of all races, in this tier or with this car.</summary>
    public bool isPlayerBest;
}
