using System.Collections;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Collects neighbouring pages of a leaderboard together with the people on them.</summary>
/// <param name="centered">Begins around the player and goes on to better ranks; otherwise it begins at the top and goes down.</param>
internal sealed class LeaderboardPlayerAggregator(LeaderboardID leaderboardId, bool centered)
{
    private const float timeBetweenIterations = 0.1f;
    private const float timeBetweenIterationsOnError = 10;

    private readonly string board = leaderboardId.ToString();

    /// <summary>From the best rank on.</summary>
    public IReadOnlyList<GameServicesScore> scores { get; private set; } = [];

    /// <summary>Collects as many pages as asked for, or as there are; whatever fails is tried again.</summary>
    public IEnumerator GetScores(int iterations)
    {
        var rawScores = new List<BoardScore>();
        var start = centered ? BoardStart.CenteredOnPlayer : BoardStart.Top;
        var request = () => Hosted.Games.LoadScores(new BoardQuery(board, start));
        while (iterations-- > 0)
        {
            BoardPage page = null!;
            yield return Insist(request, answer => page = answer);
            rawScores.InsertRange(centered ? 0 : rawScores.Count, page.Scores);
            if ((centered ? page.Previous : page.Next) is not { } further)
            {
                break;
            }
            request = () => Hosted.Games.LoadMoreScores(further);
            yield return Wait.Seconds(timeBetweenIterations);
        }
        string[] people = [.. rawScores.Select(score => score.UserId)];
        yield return Insist(() => Hosted.Games.LoadProfiles(people), profiles => scores = ConvertScores(rawScores, profiles));
    }

    private static List<GameServicesScore> ConvertScores(List<BoardScore> rawScores, IReadOnlyList<GameServicesUserProfile> profiles)
    {
        var people = profiles.DistinctBy(profile => profile.Id).ToDictionary(profile => profile.Id);
        return [.. rawScores
            .Where(score => people.ContainsKey(score.UserId))
            .Select(score => new GameServicesScore(score.UserId, score.Rank, score.Value, people[score.UserId]))];
    }

    private IEnumerator Insist<T>(Func<ServiceCall<T>> request, Action<T> received)
    {
        while (true)
        {
            var call = request();
            yield return call;
            if (call.IsSuccess)
            {
                received(call.Value);
                yield break;
            }
            Log.Info($"({board}) {call.Error!.Message}, waiting for next iteration");
            yield return Wait.Seconds(timeBetweenIterationsOnError);
        }
    }
}
