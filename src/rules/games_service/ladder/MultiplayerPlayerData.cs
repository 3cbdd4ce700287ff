using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>What is known of the players on the ladders: who is where, and who has been raced.</summary>
public static class MultiplayerPlayerData
{
    /// <summary>The most races that a tier's ladder of rivals may have.</summary>
    public const int RankingColumns = 24;

    /// <summary>With so few people left to meet, new ones are fetched.</summary>
    private const int FewOpponents = 10;

    private const string OwnLinePrefix = "PL";
    private const string LadderPrefix = "Ladder_";
    private const string NoAvatar = "[none]";
    private const char Separator = '|';
    private const int FieldCount = 4;

    private static readonly PerRun<Known> Process = new(() => new Known());

    /// <summary>The rival of each race in a tier's ladder; none where nobody is known.</summary>
    public static Opponent? GetRankingOpponent(int tier, int race) => Process.Value.RankingOpponents.GetValueOrDefault((tier, race));

    /// <summary>Takes in the rivals of a tier's ladder, whose people come from a leaderboard.</summary>
    public static void SetRankingOpponents(int tier, LeaderboardID board)
    {
        var ladder = GetLadder(board);
        for (var race = 0; race < RankingColumns; race++)
        {
            Process.Value.RankingOpponents[(tier, race)] =
                race < ladder.Count ? MakeOpponent(ladder[race]) : OpponentFromScorePosition(race, board, forRanking: true);
        }
    }

    /// <summary>Takes the people of a leaderboard in, in the order in which they are to be met.</summary>
    public static void AddData(LeaderboardID board, IReadOnlyList<GameServicesScore> scores)
    {
        var known = Process.Value;
        known.PlayerData[board] = scores;
        foreach (var score in scores)
        {
            if (known.PlayerIds.Add(score.UserId))
            {
                known.AllPlayerData.Add(score);
            }
        }
        Log.Info($"{MultiplayerController.logTag}All players count: {known.AllPlayerData.Count}");
        SavePlayerData(board.ToString(), scores);
    }

    /// <summary>Notes the player's own line on a leaderboard; nobody races against themselves.</summary>
    public static void AddCurrentPlayerData(LeaderboardID board, GameServicesScore score)
    {
        SaveCurrentPlayerData(board, score);
        MarkOpponentAsUsed(score.UserId);
    }

    public static bool WasPlayerUsed(string userId) => Process.Value.UsedPlayers.Contains(userId);

    /// <summary>Whoever was raced against is not drawn again.</summary>
    public static void MarkOpponentAsUsed(Opponent opponent)
    {
        if (opponent.MpProfile is { } profile)
        {
            MarkOpponentAsUsed(profile.Id);
        }
    }

    /// <summary>Somebody from a place on a leaderboard, or anybody when it is not taken; none while nobody is known.</summary>
    /// <param name="forRanking">The ladder of rivals also shows people who have been raced.</param>
    public static Opponent? OpponentFromScorePosition(int position, LeaderboardID board, bool forRanking)
    {
        var known = Process.Value;
        var ladder = known.PlayerData.GetValueOrDefault(board, []);
        var found = position < ladder.Count ? ladder[position] : known.AllPlayerData.GetRandom();
        if (found != null && !forRanking && WasPlayerUsed(found.UserId))
        {
            // Who has met everybody meets people again until new ones have arrived.
            found = known.AllPlayerData.FindAll(score => !WasPlayerUsed(score.UserId)).GetRandom() ?? known.AllPlayerData.GetRandom();
        }
        return found == null ? null : MakeOpponent(found);
    }

    public static bool HasSavedData(LeaderboardID board) => GameEngine.Preferences.Has(board.ToString());

    /// <summary>Takes all kept ladders in again.</summary>
    public static void CheckSavedData()
    {
        foreach (var board in Enum.GetValues<LeaderboardID>().Where(HasSavedData))
        {
            if (Read(OwnLinePrefix + board).FirstOrDefault() is { } own)
            {
                AddCurrentPlayerData(board, own);
            }
            MultiplayerController.InitLoadedScores(board, Read(board.ToString()).OrderBy(score => score.Rank));
        }
    }

    private static Opponent MakeOpponent(GameServicesScore score) => new() { name = score.Profile.UserName, MpProfile = score.Profile };

    /// <summary>Whoever has a place on the ladder keeps it, whatever becomes of the leaderboard; free places go to people from there.</summary>
    private static List<GameServicesScore> GetLadder(LeaderboardID board)
    {
        var known = Process.Value;
        var key = LadderPrefix + board;
        if (!known.Ladders.TryGetValue(board, out var ladder))
        {
            // Another account may have signed in since.
            known.Ladders[board] = ladder = [.. Read(key).Where(score => score.UserId != MultiplayerController.playerProfile?.Id)];
        }
        var newcomers = known.PlayerData.GetValueOrDefault(board, [])
            .ExceptBy(ladder.Select(score => score.UserId), score => score.UserId)
            .Take(RankingColumns - ladder.Count)
            .ToArray();
        if (newcomers.Length > 0)
        {
            ladder.AddRange(newcomers);
            SavePlayerData(key, ladder);
        }
        return ladder;
    }

    private static void MarkOpponentAsUsed(string userId)
    {
        var known = Process.Value;
        known.UsedPlayers.Add(userId);
        Log.Info($"{MultiplayerController.logTag}Users used: {known.UsedPlayers.Count}/{known.AllPlayerData.Count}");
        if (known.AllPlayerData.Count > 0 && known.UsedPlayers.Count >= known.AllPlayerData.Count - FewOpponents)
        {
            Log.Info($"{MultiplayerController.logTag}Warning! There are only {FewOpponents} opponents left, downloading new ones");
            MultiplayerController.GetAllDataForTier(forceReload: true, lockDataIncrease: false);
        }
    }

    private static void SavePlayerData(string key, IEnumerable<GameServicesScore> scores) =>
        Write(key, string.Concat(scores.Select(Describe)));

    private static void SaveCurrentPlayerData(LeaderboardID board, GameServicesScore score) =>
        Write(OwnLinePrefix + board, Describe(score));

    private static void Write(string key, string text) => GameEngine.Preferences.SetText(key, text);

    private static string Describe(GameServicesScore score)
    {
        var avatar = score.Profile.AvatarUrl;
        string[] fields = [score.Profile.UserName, avatar.Length == 0 ? NoAvatar : avatar, $"{score.Rank}", score.UserId];
        return string.Concat(fields.Select(field => field.Replace(Separator, ' ') + Separator));
    }

    /// <summary>Reads lines as they were kept; one with too few fields is left out.</summary>
    private static IEnumerable<GameServicesScore> Read(string key) => GameEngine.Preferences.GetText(key, "")
        .Split(Separator)
        .Chunk(FieldCount)
        .Where(fields => fields.Length == FieldCount)
        .Select(ParseScore);

    private static GameServicesScore ParseScore(string[] fields)
    {
        var profile = new GameServicesUserProfile(fields[0], fields[3], fields[1] == NoAvatar ? "" : fields[1]);
        var isRank = double.TryParse(fields[2], NumberStyles.Float, CultureInfo.InvariantCulture, out var rank);
        return new GameServicesScore(profile.Id, isRank ? (int)rank : 0, 0, profile);
    }

    private sealed class Known
    {
        public Dictionary<LeaderboardID, IReadOnlyList<GameServicesScore>> PlayerData { get; } = [];

        public List<GameServicesScore> AllPlayerData { get; } = [];

        public HashSet<string> PlayerIds { get; } = [];

        public HashSet<string> UsedPlayers { get; } = [];

        public Dictionary<LeaderboardID, List<GameServicesScore>> Ladders { get; } = [];

        public Dictionary<(int Tier, int Race), Opponent?> RankingOpponents { get; } = [];
    }
}
