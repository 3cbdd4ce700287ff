/*
 * Ranks a leaderboard anew for each request, mixing results computed for invented people with the
 * player's stored ones. FirstPage finds where to begin and hands over to Page, which cuts the rows
 * and makes the tokens for its neighbours. Post changes only the player's scores in the shared
 * state, so the next request shows them. The others' results hang on seed, board, person and week,
 * which keeps pages of one board consistent with each other.
 */
namespace VortaRun.Services;

/// <summary>The leaderboards: people's results, made up once, among which the player's own take their place.</summary>
internal sealed class GamesBoards(GamesState state, IReadOnlyList<InventedPlayer> people, IReadOnlyList<InventedPlayer> friends, int seed)
{
    public BoardPage Page(BoardPageToken page, DateTime now)
    {
        var (query, first) = (page.Query, page.First);
        // The whole board is ranked before cutting, so the player's own line is found even when it
        // lies outside this page.
        var scores = Ranked(query, now);
        var rows = scores.Skip(first).Take(page.Rows).ToList();
        var end = first + rows.Count;
        // Shortened near the top so that pages don't overlap: from first 10 with 25 rows a page,
        // the previous page starts at 0 and has 10 rows.
        var before = Math.Min(first, query.Rows);
        return new BoardPage(query.BoardId, GamesRegistration.Boards.GetValueOrDefault(query.BoardId)?.Title ?? query.BoardId, rows)
        {
            PlayerScore = scores.Find(score => score.UserId == state.PlayerId),
            Previous = before > 0 ? new BoardPageToken(query, first - before, before) : null,
            Next = end < scores.Count ? new BoardPageToken(query, end, query.Rows) : null,
        };
    }

    /// <summary>The page on which the query begins.</summary>
    public BoardPage FirstPage(BoardQuery query, DateTime now)
    {
        var place = query.Start == BoardStart.CenteredOnPlayer
            ? Ranked(query, now).FindIndex(score => score.UserId == state.PlayerId)
            : 0;
        // With 25 rows, index 40 starts the page at 28, which puts the player in the middle. A
        // player without a result has index -1, which is raised to 0, the top.
        return Page(new BoardPageToken(query, Math.Max(0, place - (query.Rows / 2)), query.Rows), now);
    }

    public void Post(string boardId, long score, DateTime now)
    {
        var isLowerBetter = IsLowerBetter(boardId);
        // Without an earlier best the score is compared with itself and so is stored.
        state.Scores[boardId] = Better(state.Scores.TryGetValue(boardId, out var best) ? best : score, score, isLowerBetter);
        var week = Week(now);
        // A score from another week is replaced even when it was better.
        state.WeeklyScores[boardId] = state.WeeklyScores.TryGetValue(boardId, out var weekly) && weekly.Week == week
            ? weekly with { Score = Better(weekly.Score, score, isLowerBetter) }
            : new WeeklyScore(week, score);
    }

    private static bool IsLowerBetter(string boardId) =>
        GamesRegistration.Boards.TryGetValue(boardId, out var board) && board.IsLowerBetter;

    private static long Better(long first, long second, bool isLowerBetter) =>
        isLowerBetter ? Math.Min(first, second) : Math.Max(first, second);

    /// <summary>
    /// Day number 0 is a Monday, so each week runs from Monday to Sunday.
    /// </summary>
    private static int Week(DateTime now) => DateOnly.FromDateTime(now).DayNumber / 7;

    private List<BoardScore> Ranked(BoardQuery query, DateTime now)
    {
        int? week = query.ThisWeekOnly ? Week(now) : null;
        var results = new List<(string Id, long Value)>();
        // An unknown board has no invented results; it can still hold the player's own, ranked
        // highest first.
        if (GamesRegistration.Boards.TryGetValue(query.BoardId, out var board))
        {
            results.AddRange((query.FriendsOnly ? friends : people)
                .Where(person => week is null || RacedIn(week.Value, person))
                .Select(person => (person.Id, Result(board, person, week))));
        }
        if (OwnResult(query, now) is { } own)
        {
            results.Add((state.PlayerId, own));
        }
        // The sort is stable and the player was added last, so on a tie the player stands below
        // the others. Equal results still get different ranks.
        var ordered = IsLowerBetter(query.BoardId)
            ? results.OrderBy(result => result.Value)
            : results.OrderByDescending(result => result.Value);
        return [.. ordered.Select((result, place) => new BoardScore(result.Id, place + 1, result.Value))];
    }

    private long? OwnResult(BoardQuery query, DateTime now)
    {
        if (!query.ThisWeekOnly)
        {
            return state.Scores.TryGetValue(query.BoardId, out var best) ? best : null;
        }
        return state.WeeklyScores.TryGetValue(query.BoardId, out var weekly) && weekly.Week == Week(now) ? weekly.Score : null;
    }

    /// <summary>
    /// The board is not part of the chance, so the same people take part on all boards in a given
    /// week.
    /// </summary>
    private bool RacedIn(int week, InventedPlayer person) => InventedPlayers.Chance(seed, person.Id, "week", week) < 0.7;

    // Few people come near the best result, and a single week rarely brings anyone's best.
    private long Result(BoardDefinition board, InventedPlayer person, int? week)
    {
        // 0 means the best result and 1 the worst; the exponent below 1 pushes people towards the
        // worst, for example 0.5 to about 0.616.
        var skill = Math.Pow(InventedPlayers.Chance(seed, board.Id, person.Id), 0.7);
        var form = week is null ? skill : Math.Min(1, skill + (0.1 * InventedPlayers.Chance(seed, board.Id, person.Id, week)));
        // Works in both directions, as the difference is negative where higher is better. For
        // 12600 to 17400, a form of 0.616 gives 15556.
        return board.Best + (long)((board.Worst - board.Best) * form);
    }
}
