namespace VortaRun.Rules;

/// <summary>Which part of a tier's leaderboard is shown.</summary>
public sealed class VersusLeaderboardData
{
    public string id = "";
    public int tier;
    public int displayPlayersTopCount;
    public int displayPlayersAboveCount;
    public int displayPlayersBelowCount;
}

/// <summary>The boss races of a tier that open versus mode in it.</summary>
public sealed class VersusVisibilityData
{
    public int tier;
    public int reqRace;
}

/// <summary>The versus currency that a race in a tier earns.</summary>
public sealed class VersusRaceRewardData
{
    public int tier;
    public int versusForIdealStart;
    public int versusForIdealShift;
    public int versusForWin;
    public int versusForLoss;
}
