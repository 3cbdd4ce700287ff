using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Game.GamesService;

// The leaderboards of the unlocked tiers arrive one after the other.
public sealed partial class MultiplayerController
{
    /// <summary>Pages of a leaderboard around the player.</summary>
    private const int ScoreLoadIterations = 2;

    /// <summary>Beginners meet the best of the first tier only.</summary>
    private const int FirstTierRivals = 10;

    private readonly List<LeaderboardID> pendingLeaderboards = [];

    /// <summary>By tier, where on its lists the rivals begin; a tier without an entry has not arrived yet.</summary>
    private readonly Dictionary<int, int> startPos = [];

    private bool isDataLoading;
    private bool isForcingReload;
    private bool haveOpponentsRunShort;

    /// <summary>Whether the people of a tier have arrived.</summary>
    public static bool HasLadder(int tier) => instance?.startPos.ContainsKey(tier) == true;

    /// <summary>Fetches the leaderboards of all unlocked tiers.</summary>
    /// <param name="forceReload">Those that are known already too.</param>
    /// <param name="lockDataIncrease">The reload is a routine one; nobody has run out of opponents.</param>
    public static void GetAllDataForTier(bool forceReload, bool lockDataIncrease)
    {
        if (instance is not { isForcingReload: false } controller || !Connectivity.IsInternetConnected())
        {
            return;
        }
        Log.Info(logTag + "Fetching all data for tiers ");
        controller.isForcingReload = forceReload;
        controller.haveOpponentsRunShort |= forceReload && !lockDataIncrease;
        for (var tier = 1; tier <= RaceManager.Instance.ClampedUnlockedTier; tier++)
        {
            controller.Request(GameServices.GetTierLeaderboard(tier, RaceDistance.Quarter));
            controller.Request(GameServices.GetTierLeaderboard(tier, RaceDistance.Half));
        }
        controller.StartLoading();
    }

    /// <summary>Draws the rivals whom the ranking windows show, and whom the player meets in that order.</summary>
    public static void SetRankingOpponents()
    {
        for (var tier = 1; tier <= RaceManager.Instance.ClampedUnlockedTier; tier++)
        {
            var board = GameServices.GetTierLeaderboard(tier, RaceDistance.Quarter);
            var places = new List<int>();
            for (var race = 0; race < MultiplayerPlayerData.RankingColumns; race++)
            {
                if (places.Count == 0)
                {
                    places.AddRange(Enumerable.Range(0, FirstTierRivals));
                }
                var place = tier == 1 ? places.PopRandom() : race;
                MultiplayerPlayerData.SetRankingOpponent(
                    tier, race, MultiplayerPlayerData.OpponentFromScorePosition(place, board, forRanking: true));
            }
        }
    }

    /// <summary>Takes in a leaderboard that the device has kept.</summary>
    internal static void InitLoadedScores(LeaderboardID board, IEnumerable<GameServicesScore> scores) => instance?.TakeIn(board, scores);

    private void Request(LeaderboardID board)
    {
        if ((isForcingReload || !MultiplayerPlayerData.HasSavedData(board)) && !pendingLeaderboards.Contains(board))
        {
            pendingLeaderboards.Add(board);
        }
    }

    private void StartLoading()
    {
        if (!isDataLoading)
        {
            isDataLoading = true;
            StartCoroutine(LoadPending);
        }
    }

    /// <summary>Without a connection there is nothing to wait for; the next request begins afresh.</summary>
    private void StopLoading()
    {
        StopCoroutine(LoadPending);
        pendingLeaderboards.Clear();
        isDataLoading = isForcingReload = false;
    }

    private IEnumerator LoadPending()
    {
        while (pendingLeaderboards.Count > 0)
        {
            yield return Load(pendingLeaderboards[0]);
            pendingLeaderboards.RemoveAt(0);
        }
        isDataLoading = isForcingReload = false;
    }

    /// <summary>Loads the people around the player, or the best ones for a player without a time.</summary>
    private IEnumerator Load(LeaderboardID board)
    {
        var own = Hosted.Games.LoadScores(new BoardQuery(board.ToString(), BoardStart.CenteredOnPlayer, Rows: 1));
        yield return own;
        if (!own.IsSuccess)
        {
            Log.Info($"{logTag}Player score load failed for leaderboard: {board}, response: {own.Error!.Message}");
            yield break;
        }
        var score = own.Value.PlayerScore;
        if (score != null && playerProfile is { } profile)
        {
            MultiplayerPlayerData.AddCurrentPlayerData(board, new GameServicesScore(score.UserId, score.Rank, score.Value, profile));
        }
        var people = new LeaderboardPlayerAggregator(board, centered: score != null);
        yield return people.GetScores(ScoreLoadIterations);
        TakeIn(board, people.scores);
        RivalsChangedEvent.Fire();
    }

    /// <summary>Keeps the people of a leaderboard in the order in which they are to be met.</summary>
    private void TakeIn(LeaderboardID board, IEnumerable<GameServicesScore> scores)
    {
        var rivals = scores.ToList();
        if (rivals is [{ Rank: > 1 }, ..])
        {
            rivals.Reverse();
        }
        var player = rivals.FindIndex(score => score.UserId == playerProfile?.Id);
        if (player >= 0)
        {
            rivals.RemoveAt(player);
        }
        MultiplayerPlayerData.AddData(board, rivals);
        // Whoever has met the first ones begins further down.
        var middle = Math.Max(0, player + (rivals.Count / 2));
        var start = haveOpponentsRunShort && middle < rivals.Count ? middle : 0;
        if (GameServices.GetTierOfHalfMile(board) is { } tier && startPos.TryAdd(tier, start))
        {
            SetRankingOpponents();
        }
    }
}
