namespace VortaRun.Rules;

/// <summary>One player on a versus leaderboard.</summary>
public sealed class VersusLeaderboardPlayer
{
    public string id = "";

    /// <summary>The player's id on the social network; empty without one.</summary>
    public string facebookId = "";

    /// <summary>The place, counted from 0.</summary>
    public int pos;

    public string name = "";
    public int points;
    public bool isLocal;
}
