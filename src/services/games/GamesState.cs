namespace VortaRun.Services;

/// <summary>The player's best result of one week.</summary>
internal sealed record WeeklyScore(int Week, long Score);

/// <summary>One version of a saved game with its content.</summary>
internal sealed record StoredGame(SavedGame Game, byte[] Data, int Version);

/// <summary>What the games service remembers of the player.</summary>
internal sealed class GamesState
{
    /// <summary>The service's name for the player, by which two people's accounts can be told apart.</summary>
    public string PlayerId { get; set; } = "player";

    /// <summary>Set by signing out: from then on only the player can sign in again.</summary>
    public bool HasSignedOut { get; set; }

    public List<string> Achievements { get; set; } = [];

    public Dictionary<string, long> Scores { get; set; } = [];

    public Dictionary<string, WeeklyScore> WeeklyScores { get; set; } = [];

    /// <summary>All versions of all saved games; two of one name are a conflict.</summary>
    public List<StoredGame> SavedGames { get; set; } = [];

    public int LastVersion { get; set; }
}
