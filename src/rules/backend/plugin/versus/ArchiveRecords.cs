namespace ZLT.PlayFabPhotonPlugin;

/// <summary>The statistic behind a tier's board, the period that ended last and the player's value in it.</summary>
public sealed class StatisticData
{
    public string? statistic;
    public int iteration;
    public int? value;
}

/// <summary>Where the archived periods of a board lie.</summary>
public sealed class ArchiveUrls
{
    public ArchiveUrl[] urls = [];
}

/// <summary>The archive of one period.</summary>
public sealed class ArchiveUrl
{
    public int iteration;
    public string? url;
}

/// <summary>One line of an archive.</summary>
public sealed class ArchivePlayer
{
    public int Value;
    public string PlayerId = "";
}

/// <summary>The board of a past period as it was shown to a player.</summary>
public sealed class PreviousLeaderboard
{
    public string? playfabId;

    /// <summary>Names the tier's board; the periods of all tiers have the same numbers.</summary>
    public string? statistic;

    public int iteration;
    public List<PlayerLeaderboardData> players = [];
}
