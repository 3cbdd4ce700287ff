using System.Collections;
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.Versus;

// The short list of opponents: other players' drives first, filled up with those that the game brings along.
public sealed partial class VersusManager
{
    /// <summary>How many opponents a search aims to offer.</summary>
    public const int MinReplayCount = 5;

    private const int MostPlaceholders = 4;
    private const int PlaceholderTime = 20000;

    private VersusReplayRequester replayRequester = null!;
    private Coroutine? search;

    /// <summary>The opponents of the last search.</summary>
    public IReadOnlyList<VersusReplay> foundReplays { get; private set; } = [];

    /// <summary>Those of them who have been raced, or bargained with.</summary>
    public List<VersusReplay> disabledReplays { get; private set; } = [];

    public bool searchingForReplays { get; private set; }

    /// <summary>Looks for opponents of the player's car in a tier; a search that is still running is given up.</summary>
    public void SearchForReplays(int tier, Action? completionCallback)
    {
        StopSearchingForReplays();
        var started = StartCoroutine(Search(tier, completionCallback));
        search = searchingForReplays ? started : null;
    }

    public void StopSearchingForReplays()
    {
        if (search != null)
        {
            Log.Info("Stopping replay search");
            StopCoroutine(search);
            (search, searchingForReplays) = (null, false);
        }
    }

    public void ReplaysReceived(IReadOnlyList<VersusReplay> replays)
    {
        (search, searchingForReplays) = (null, false);
        (foundReplays, disabledReplays) = (replays, []);
    }

    public void MarkReplayUsed(VersusReplay replay)
    {
        if (!disabledReplays.Contains(replay))
        {
            disabledReplays.Add(replay);
        }
    }

    public void ClearReplays()
    {
        if (searchingForReplays)
        {
            Log.Warning("Trying to clear replays when searching");
            return;
        }
        (foundReplays, disabledReplays) = ([], []);
    }

    /// <summary>Draws opponents that the game brings along for players of a rating.</summary>
    public List<VersusReplay> GetReplaysFromContent(int rating, int count) =>
        Array.Find(GameData.instance.versusReplayGroups, group => group.ratingRange.ContainsValue(rating, inclusive: true)) is { } group
            ? DrawReplaysFromPool(group.replays.Except(disabledReplays), group.ratingRange, count)
            : [];

    /// <summary>Draws opponents at random whose rating lies in the range.</summary>
    public static List<VersusReplay> DrawReplaysFromPool(IEnumerable<VersusReplay> replayPool, IntRange ratingRange, int targetCount)
    {
        var pool = replayPool.Where(item => ratingRange.ContainsValue(item.replay.rating, inclusive: true)).ToList();
        var drawn = new List<VersusReplay>();
        while (drawn.Count < targetCount && pool.Count > 0)
        {
            drawn.Add(pool.PopRandom()!);
        }
        return drawn;
    }

    /// <summary>Fills the list with people who can't be raced, for a player who can't search yet.</summary>
    public void GetDummyReplays(int tier, Action? completionCallback)
    {
        StopSearchingForReplays();
        var cars = CarManager.Instance.GetCarsByTier(tier.ToString(CultureInfo.InvariantCulture), excludeOwned: false).ToList();
        var replays = new List<VersusReplay>();
        while (replays.Count < MostPlaceholders && cars.Count > 0)
        {
            replays.Add(CreatePlaceholder(cars.PopRandom()!));
        }
        ReplaysReceived(replays);
        completionCallback?.Invoke();
    }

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

    private IEnumerator Search(int tier, Action? completed)
    {
        searchingForReplays = true;
        var rating = GetRating(tier);
        var condition = Array.Find(
            GameData.instance.versusSearchConditions, row => row.ratingRange.ContainsValue(rating, inclusive: true));
        Log.Info($"Searching for players with conditions:\n{condition}");
        var result = replayRequester.SearchForReplays(condition);
        while (!result.IsFinished)
        {
            yield return null;
        }
        ReplaysReceived(result.HasError ? UseContentOnly(result, rating) : FillUp(result, rating));
        completed?.Invoke();
    }

    private List<VersusReplay> UseContentOnly(VersusReplayResult result, int rating)
    {
        Log.Error($"Replay request failed: {result.error}");
        Log.Info("Using content replays");
        return GetReplaysFromContent(rating, MinReplayCount);
    }

    private List<VersusReplay> FillUp(VersusReplayResult result, int rating)
    {
        Log.Info($"Replay request succeeded: {result}");
        // Whoever was raced last would be a dull next opponent.
        var others = result.replays.FindAll(found => !disabledReplays.Exists(used => used.playfabId == found.playfabId));
        var count = Math.Max(result.searchCondition!.contentDrawCount, MinReplayCount - others.Count);
        var added = GetReplaysFromContent(rating, count);
        Log.Info($"Adding {added.Count} content replays");
        return [.. others, .. added];
    }
}
