/*
 * Computes the versus leaderboards on demand instead of storing them. Rivals' scores come from
 * Points, using the seed, their id, the tier and, for weekly boards, the week; the player's come
 * from the account, where AddPoints collects them. AllTime and Weekly merge both through Rank, and
 * Excerpt shortens such a ranking for display.
 */
using System.Globalization;

namespace VortaRun.Services;

/// <summary>A place on a versus leaderboard, counted from 0.</summary>
internal sealed record BackendBoardRow(string PlayerId, int Position, int Score);

/// <summary>The versus leaderboards: one for all time and one for each week, for every tier.</summary>
internal sealed class BackendBoards(BackendPopulation population, int seed)
{
    private const int Tiers = 5;
    private const int RowCount = 10;
    private const int TopRowCount = 3;
    private const int MostPoints = 24_000;
    private const int MostWeeklyPoints = 2_600;
    private const string StatisticPrefix = "versus_week_";

    public static string Statistic(int tier) => StatisticPrefix + tier.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// "versus_week_3" gives 3, while "versus_week_6" and "versus_week_-1" give null: the tier must
    /// lie in range, and signs or spaces are refused.
    /// </summary>
    public static int? TierOf(string statistic) =>
        statistic.StartsWith(StatisticPrefix, StringComparison.Ordinal)
        && int.TryParse(statistic.AsSpan(StatisticPrefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var tier)
        && IsTier(tier)
            ? tier
            : null;

    public static bool IsTier(int tier) => tier is >= 1 and <= Tiers;

    /// <summary>
    /// Day 0 is Monday, 1 January 0001, so whole division by 7 makes weeks that begin on Monday.
    /// </summary>
    public static int Week(DateTime utc) => DateOnly.FromDateTime(utc).DayNumber / 7;

    /// <summary>
    /// The same points go to the all-time and the weekly score, which must stay in step.
    /// </summary>
    public static void AddPoints(BackendAccount account, int tier, int points, DateTime now)
    {
        var key = WeekKey(tier, Week(now));
        account.Scores[tier] = Sum(account.Scores.GetValueOrDefault(tier), points);
        account.WeeklyScores[key] = Sum(account.WeeklyScores.GetValueOrDefault(key), points);
    }

    /// <summary>
    /// Null means no entry for that week, which differs from a score of 0.
    /// </summary>
    public static int? WeeklyScore(BackendAccount account, int tier, int week) =>
        account.WeeklyScores.TryGetValue(WeekKey(tier, week), out var score) ? score : null;

    /// <summary>The rows worth showing: the best, and those around the player.</summary>
    public IReadOnlyList<BackendBoardRow> Excerpt(IReadOnlyList<BackendBoardRow> rows, string playerId)
    {
        // A player who is not in the rows counts as place 0 and so gets the top ten. Positions are
        // used as indexes below, so the rows must be a whole ranking from Rank.
        var place = rows.FirstOrDefault(row => row.PlayerId == playerId)?.Position ?? 0;
        if (place < RowCount || rows.Count <= RowCount)
        {
            return [.. rows.Take(RowCount)];
        }
        var around = RowCount - TopRowCount;
        // Seven rows surround the player: place 50 of 200 gives rows 47 to 53, and place 199 gives
        // 193 to 199. The lower bound of 3 avoids repeating the top rows. More than ten rows are
        // certain here, so the upper bound is at least 4 and Clamp cannot throw.
        var first = Math.Clamp(place - (around / 2), TopRowCount, rows.Count - around);
        return [.. rows.Take(TopRowCount), .. rows.Skip(first).Take(around)];
    }

    public IReadOnlyList<BackendBoardRow> AllTime(int tier, BackendAccount player) => Rank(
        population.All.Select(rival => (rival.Id, Points(MostPoints, rival.Id, tier))),
        player.Id,
        player.Scores.TryGetValue(tier, out var own) ? own : null);

    /// <summary>The standings of a week; in the running one, people are still collecting.</summary>
    public IReadOnlyList<BackendBoardRow> Weekly(int tier, int week, BackendAccount? player, DateTime now)
    {
        var weekStart = DateOnly.FromDayNumber(week * 7).ToDateTime(TimeOnly.MinValue);
        // Half a week in, rivals have half their points. A past week gives 1 and a future one 0,
        // which leaves no rivals on the board.
        var progress = Math.Clamp((now - weekStart).TotalDays / 7, 0, 1);
        return Rank(
            population.All.Select(rival => (rival.Id, (int)(Points(MostWeeklyPoints, rival.Id, tier, week) * progress))),
            player?.Id ?? "",
            player is null ? null : WeeklyScore(player, tier, week));
    }

    private static IReadOnlyList<BackendBoardRow> Rank(IEnumerable<(string Id, int Score)> others, string playerId, int? own)
    {
        var all = own is { } score ? others.Append((playerId, score)) : others;
        // Rows without points are dropped before places are given. The sort is stable, so the
        // player, appended last, stands behind rivals with the same score.
        return [.. all
            .Where(row => row.Item2 > 0)
            .OrderByDescending(row => row.Item2)
            .Select((row, place) => new BackendBoardRow(row.Item1, place, row.Item2))];
    }

    private static string WeekKey(int tier, int week) => string.Create(CultureInfo.InvariantCulture, $"{tier}:{week}");

    /// <summary>
    /// Added as long so that the sum cannot wrap, then held between 0 and the largest int.
    /// </summary>
    private static int Sum(int first, int second) => (int)Math.Clamp((long)first + second, 0, int.MaxValue);

    private int Points(int most, params ReadOnlySpan<object> parts)
    {
        var luck = InventedPlayers.Chance(seed, parts);
        // Cubing makes high scores rare: a chance of 0.5 gives 3,000 of 24,000 points.
        return (int)(most * luck * luck * luck);
    }
}
