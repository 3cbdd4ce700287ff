/*
 * Builds the list of opponents that a player can pick from, and remembers which of them were used.
 * A search runs as a coroutine that polls the requester's result each frame, then tops it up with
 * content replays or, on an error, uses those alone. Placeholders and debug replays fill the same
 * list at once, without the backend. All three ways stop a running search first and end in
 * ReplaysReceived, which swaps in the new list and empties Used, so whatever filters by Used must
 * be worked out before that call.
 */
using System.Collections;
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The short list of opponents: other players' drives first, filled up with those that the game brings along.</summary>
internal sealed class VersusOpponents : Component
{
    private const int MostPlaceholders = 4;
    private const int PlaceholderTime = 20000;

    private VersusReplayRequester requester = null!;
    private Coroutine? search;

    /// <summary>
    /// Replaced as a whole, never added to here; it keeps the previous opponents while a search
    /// runs.
    /// </summary>
    public IReadOnlyList<VersusReplay> Found { get; private set; } = [];

    public List<VersusReplay> Used { get; private set; } = [];

    public bool IsSearching { get; private set; }

    /// <summary>Looks for opponents of a rating; a search that is still running is given up.</summary>
    public void StartSearch(int rating, Action? completed)
    {
        StopSearch();
        var started = StartCoroutine(Search(rating, completed));
        // A search without a condition ends before its first yield, so IsSearching is already
        // false here and the handle of a finished coroutine must not be kept.
        search = IsSearching ? started : null;
    }

    /// <summary>
    /// The completed action of a search that is stopped here never runs; Found and Used stay as
    /// they were.
    /// </summary>
    public void StopSearch()
    {
        if (search != null)
        {
            Log.Info("Stopping replay search");
            StopCoroutine(search);
            (search, IsSearching) = (null, false);
        }
    }

    public void MarkUsed(VersusReplay replay)
    {
        if (!Used.Contains(replay))
        {
            Used.Add(replay);
        }
    }

    /// <summary>
    /// Refused while a search runs, because its result would fill the list again; call StopSearch
    /// first.
    /// </summary>
    public void Clear()
    {
        if (IsSearching)
        {
            Log.Warning("Trying to clear replays when searching");
            return;
        }
        (Found, Used) = ([], []);
    }

    /// <summary>Fills the list with people who can't be raced, for a player who can't search yet.</summary>
    public void ShowPlaceholders(int tier, Action? completed)
    {
        StopSearch();
        var cars = CarManager.Instance.GetCarsByTier(tier.ToString(CultureInfo.InvariantCulture), excludeOwned: false).ToList();
        var replays = new List<VersusReplay>();
        // Each round takes a car out of the list, so the loop ends even when names repeat; few
        // cars or many namesakes give fewer than four.
        while (replays.Count < MostPlaceholders && cars.Count > 0)
        {
            var next = CreatePlaceholder(cars.PopRandom()!);
            if (!IsNamedIn(replays, next))
            {
                replays.Add(next);
            }
        }
        ReplaysReceived(replays);
        completed?.Invoke();
    }

    /// <summary>Fills the list from the developers' replays by the rules of a search.</summary>
    public void ShowDebugReplays(int rating, Action? completed)
    {
        StopSearch();
        if (FindCondition(rating) is { } condition)
        {
            var pool = GameData.instance.mockReplayHolder.replays;
            var first = DrawReplaysFromPool(pool, Around(rating, condition.firstDrawRange), condition.firstDrawCount);
            // Leaving out the first draw keeps an opponent from coming twice where the two ranges
            // overlap.
            var second = DrawReplaysFromPool(pool.Except(first), Around(rating, condition.secondDrawRange), condition.secondDrawCount);
            ReplaysReceived([.. first, .. second, .. GetReplaysFromContent(rating, condition.contentDrawCount, [.. first, .. second])]);
        }
        else
        {
            // The list stays as it was, yet the completed action still runs.
            Log.Error($"No search condition for rating: {rating}");
        }
        completed?.Invoke();
    }

    protected override void OnCreated() => requester = CreationHelper.SpawnScriptInstance<VersusReplayRequester>(Transform);

    private void ReplaysReceived(IReadOnlyList<VersusReplay> replays)
    {
        (search, IsSearching) = (null, false);
        (Found, Used) = (replays, []);
    }

    private static VersusSearchData? FindCondition(int rating) =>
        Array.Find(GameData.instance.versusSearchConditions, row => row.ratingRange.ContainsValue(rating, inclusive: true));

    /// <summary>Draws opponents that the game brings along for players of a rating, but no namesake of those who are listed already.</summary>
    private List<VersusReplay> GetReplaysFromContent(int rating, int count, List<VersusReplay> listed) =>
        Array.Find(GameData.instance.versusReplayGroups, group => group.ratingRange.ContainsValue(rating, inclusive: true)) is { } group
            ? DrawReplaysFromPool(group.replays.Except(Used).Where(item => !IsNamedIn(listed, item)), group.ratingRange, count)
            : [];

    private static bool IsNamedIn(List<VersusReplay> list, VersusReplay opponent) =>
        list.Exists(listed => listed.replay.playerName == opponent.replay.playerName);

    /// <summary>Draws opponents at random whose rating lies in the range.</summary>
    private static List<VersusReplay> DrawReplaysFromPool(IEnumerable<VersusReplay> replayPool, IntRange ratingRange, int targetCount)
    {
        // ToList makes a copy, so drawing removes nothing from the game data, and no entry is
        // drawn twice. A pool that runs dry gives fewer than asked for.
        var pool = replayPool.Where(item => ratingRange.ContainsValue(item.replay.rating, inclusive: true)).ToList();
        var drawn = new List<VersusReplay>();
        while (drawn.Count < targetCount && pool.Count > 0)
        {
            drawn.Add(pool.PopRandom()!);
        }
        return drawn;
    }

    /// <summary>
    /// Both distances count away from the rating: 500 with min 50 and max 100 gives 450 to 600.
    /// </summary>
    private static IntRange Around(int rating, IntRange distances) => new(rating - distances.min, rating + distances.max);

    private static VersusReplay CreatePlaceholder(CarData car) => new()
    {
        playfabId = "",
        facebookId = "",
        replay = new SimCarReplay
        {
            playerName = GameData.instance.opponentNames.GetRandom(),
            rating = car.ratingBase,
            carDescriptor = new CarDescriptor { id = car.id, colorId = GameEngine.Random.Range(0, GameData.instance.carColors.Length) },
            raceDistance = RaceDistance.Quarter,
            time = PlaceholderTime,
            inputs = [],
        },
    };

    private IEnumerator Search(int rating, Action? completed)
    {
        IsSearching = true;
        var condition = FindCondition(rating);
        Log.Info($"Searching for players with conditions:\n{condition}");
        var result = requester.SearchForReplays(condition, rating);
        while (!result.IsFinished)
        {
            yield return null;
        }
        // FillUp and UseContentOnly read Used before ReplaysReceived empties it. The completed
        // action comes last, so it sees the new list and may start another search.
        ReplaysReceived(result.HasError ? UseContentOnly(result, rating) : FillUp(result, rating));
        completed?.Invoke();
    }

    private List<VersusReplay> UseContentOnly(VersusReplayResult result, int rating)
    {
        Log.Error($"Replay request failed: {result.error}");
        Log.Info("Using content replays");
        return GetReplaysFromContent(rating, VersusManager.MinReplayCount, []);
    }

    private List<VersusReplay> FillUp(VersusReplayResult result, int rating)
    {
        Log.Info($"Replay request succeeded: {result}");
        // Whoever was raced last would be a dull next opponent.
        var others = result.replays.FindAll(found => !Used.Exists(used => used.playfabId == found.playfabId));
        // Content fills the gap up to the minimum, but never brings less than the condition asks
        // for: with a contentDrawCount of 2 and three opponents short, 3 are requested; with none
        // short, still 2.
        var count = Math.Max(result.searchCondition!.contentDrawCount, VersusManager.MinReplayCount - others.Count);
        var added = GetReplaysFromContent(rating, count, others);
        Log.Info($"Adding {added.Count} content replays");
        return [.. others, .. added];
    }
}
