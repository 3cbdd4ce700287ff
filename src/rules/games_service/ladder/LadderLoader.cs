using System.Collections;
using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Fetches the leaderboards of the unlocked tiers one after the other, and knows who is to be met next on them.</summary>
internal sealed class LadderLoader : Component
{
    /// <summary>Pages of a leaderboard around the player.</summary>
    private const int ScoreLoadIterations = 2;

    private readonly List<LeaderboardID> pendingLeaderboards = [];

    /// <summary>By tier, where on its lists the rivals begin; a tier without an entry has not arrived yet.</summary>
    private readonly Dictionary<int, int> startPos = [];

    private bool isDataLoading;
    private bool isForcingReload;
    private bool haveOpponentsRunShort;

    /// <summary>Whether the people of a tier have arrived.</summary>
    public bool HasLadder(int tier) => startPos.ContainsKey(tier);

    /// <summary>The place on a tier's lists from which rivals are taken.</summary>
    public int GetStart(int tier) => startPos.GetValueOrDefault(tier);

    /// <summary>Fetches the leaderboards of all unlocked tiers.</summary>
    /// <param name="forceReload">Those that are known already too.</param>
    /// <param name="lockDataIncrease">The reload is a routine one; nobody has run out of opponents.</param>
    public void GetAllDataForTier(bool forceReload, bool lockDataIncrease)
    {
        if (isForcingReload || !Connectivity.IsInternetConnected())
        {
            return;
        }
        Log.Info(MultiplayerController.logTag + "Fetching all data for tiers ");
        isForcingReload = forceReload;
        haveOpponentsRunShort |= forceReload && !lockDataIncrease;
        for (var tier = 1; tier <= RaceManager.Instance.ClampedUnlockedTier; tier++)
        {
            Request(GameServices.GetLeaderboardBasedOnTierAndDistance(tier, RaceDistance.Quarter));
            Request(GameServices.GetLeaderboardBasedOnTierAndDistance(tier, RaceDistance.Half));
        }
        StartLoading();
    }

    /// <summary>Without a connection there is nothing to wait for; the next request begins afresh.</summary>
    public void StopLoading()
    {
        StopCoroutine(LoadPending);
        pendingLeaderboards.Clear();
        isDataLoading = isForcingReload = false;
    }

    /// <summary>Keeps the people of a leaderboard in the order in which they are to be met.</summary>
    public void InitLoadedScores(LeaderboardID board, IEnumerable<GameServicesScore> scores)
    {
        var rivals = scores.ToList();
        if (rivals is [{ Rank: > 1 }, ..])
        {
            rivals.Reverse();
        }
        var player = rivals.FindIndex(score => score.UserId == MultiplayerController.playerProfile?.Id);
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
            MultiplayerController.SetRankingOpponents();
        }
    }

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
            Log.Info($"{MultiplayerController.logTag}Player score load failed for leaderboard: {board}, response: {own.Error!.Message}");
            yield break;
        }
        var score = own.Value.PlayerScore;
        if (score != null && MultiplayerController.playerProfile is { } profile)
        {
            MultiplayerPlayerData.AddCurrentPlayerData(board, new GameServicesScore(score.UserId, score.Rank, score.Value, profile));
        }
        var people = new LeaderboardPlayerAggregator(board, centered: score != null);
        yield return people.GetScores(ScoreLoadIterations);
        InitLoadedScores(board, people.scores);
        MultiplayerController.RivalsChangedEvent.Fire();
    }
}
