/*
 * Stores each leaderboard as one text in the preferences, under the board's name, and the player's
 * own score under the same name with a prefix. Writing joins the fields of all scores into one run
 * of separated pieces. Reading cuts that run into groups of four and hands the scores on, sorted
 * by rank.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Game.GamesService;

// The ladders are kept on the device, so that a new start has rivals at once.
public static partial class MultiplayerPlayerData
{
    private const string OwnLinePrefix = "PL";
    private const string NoAvatar = "[none]";
    private const char Separator = '|';
    /// <summary>
    /// Must match the fields that Describe writes and the indexes that ParseScore reads; otherwise
    /// groups drift across scores.
    /// </summary>
    private const int FieldCount = 4;

    public static bool HasSavedData(LeaderboardID board) => GameEngine.Preferences.Has(board.ToString());

    /// <summary>Takes all kept ladders in again.</summary>
    public static void CheckSavedData()
    {
        foreach (var board in Enum.GetValues<LeaderboardID>().Where(HasSavedData))
        {
            // A missing key reads as empty text, which gives one piece, too short a group, so no
            // own score is added.
            if (Read(OwnLinePrefix + board).FirstOrDefault() is { } own)
            {
                AddCurrentPlayerData(board, own);
            }
            MultiplayerController.InitLoadedScores(board, Read(board.ToString()).OrderBy(score => score.Rank));
        }
    }

    private static void SavePlayerData(LeaderboardID board, IEnumerable<GameServicesScore> scores) =>
        Write(board.ToString(), string.Concat(scores.Select(Describe)));

    private static void SaveCurrentPlayerData(LeaderboardID board, GameServicesScore score) =>
        Write(OwnLinePrefix + board, Describe(score));

    private static void Write(string key, string text)
    {
        GameEngine.Preferences.SetText(key, text);
        GameEngine.Preferences.Flush();
    }

    private static string Describe(GameServicesScore score)
    {
        var avatar = score.Profile.AvatarUrl;
        string[] fields = [score.Profile.UserName, avatar.Length == 0 ? NoAvatar : avatar, $"{score.Rank}", score.UserId];
        // A separator inside a name would shift all later fields, so it becomes a space. Each
        // field ends with one, so a single score splits into five pieces, and the empty fifth is
        // dropped as an incomplete group.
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
        var profile = new GamesProfile(fields[0], fields[3], fields[1] == NoAvatar ? "" : fields[1]);
        // An unreadable rank becomes 0, which sorts that score ahead of ranks from 1 up.
        var isRank = double.TryParse(fields[2], NumberStyles.Float, CultureInfo.InvariantCulture, out var rank);
        return new GameServicesScore(profile.Id, isRank ? (int)rank : 0, 0, profile);
    }
}
