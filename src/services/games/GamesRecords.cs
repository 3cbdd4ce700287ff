namespace VortaRun.Services;

/// <summary>One line of a leaderboard; rank 1 is the best.</summary>
public sealed record BoardScore(string UserId, int Rank, long Value);

/// <summary>Names another page of a leaderboard.</summary>
public sealed class BoardPageToken
{
    internal BoardPageToken(BoardQuery query, int first, int rows) => (Query, First, Rows) = (query, first, rows);

    internal BoardQuery Query { get; }

    internal int First { get; }

    internal int Rows { get; }
}

/// <summary>Where the first page of a leaderboard lies.</summary>
public enum BoardStart
{
    Top,
    CenteredOnPlayer,
}

/// <summary>Which results of a leaderboard are wanted.</summary>
public sealed record BoardQuery(string BoardId, BoardStart Start = BoardStart.Top, int Rows = 25)
{
    public bool FriendsOnly { get; init; }

    public bool ThisWeekOnly { get; init; }
}

/// <summary>A page of a leaderboard with the player's own result and the ways to the neighbouring pages.</summary>
public sealed record BoardPage(string BoardId, string Title, IReadOnlyList<BoardScore> Scores)
{
    /// <summary>The player's result; none without one.</summary>
    public BoardScore? PlayerScore { get; init; }

    /// <summary>The page with the better ranks; none at the top.</summary>
    public BoardPageToken? Previous { get; init; }

    /// <summary>The page with the worse ranks; none at the end.</summary>
    public BoardPageToken? Next { get; init; }
}
