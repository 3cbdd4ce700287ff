using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Results for the leaderboards; the best one of each board waits on the device until the service has it.</summary>
internal static class ScoreQueue
{
    private const string SavedScoresKey = "SavedReportScoreData";
    private const char ScoreSeparator = '|';

    public static void ReportScore(LeaderboardID board, long score)
    {
        if (score >= 1)
        {
            var id = board.ToString();
            Post(id, SaveReportScoreData(id, score));
        }
    }

    public static void TryReportSavedScores()
    {
        foreach (var (id, score) in ReadSavedScores())
        {
            Post(id, score);
        }
    }

    /// <summary>Another player's game takes the place of this one: what waits for the one makes room for what waits for the other.</summary>
    public static void ChangePlayer(string former, string next)
    {
        var preferences = GameEngine.Preferences;
        preferences.SetText(SavedScoresKey + former, preferences.GetText(SavedScoresKey));
        preferences.SetText(SavedScoresKey, preferences.GetText(SavedScoresKey + next));
    }

    private static void Post(string id, long score)
    {
        if (!CloudHistory.IsPlayersOwn || !GameServices.IsPlayerAuthenticated || GameServices.IsInLoader || !TutorialManager.Instance.IsDone)
        {
            return;
        }
        Hosted.Games.PostScore(id, score).Then(call =>
        {
            Log.Info($"{(call.IsSuccess ? "Score reported" : "Score report failed")}: {id}");
            if (call.IsSuccess)
            {
                UpdateReportScoreData(id, score);
            }
        });
    }

    /// <summary>Keeps a result unless a better one waits already; gives the better of both.</summary>
    private static long SaveReportScoreData(string id, long score)
    {
        var saved = ReadSavedScores();
        var best = saved.TryGetValue(id, out var queued) && IsBetter(id, queued, score) ? queued : score;
        saved[id] = best;
        WriteSavedScores(saved);
        return best;
    }

    /// <summary>Forgets what the service has, unless a better result has joined the queue meanwhile.</summary>
    private static void UpdateReportScoreData(string id, long posted)
    {
        var saved = ReadSavedScores();
        if (saved.TryGetValue(id, out var queued) && !IsBetter(id, queued, posted))
        {
            saved.Remove(id);
            WriteSavedScores(saved);
        }
    }

    private static bool IsBetter(string id, long score, long other) =>
        Enum.TryParse<LeaderboardID>(id, out var board) && board >= LeaderboardID.Tier_1_BestTimeQuarterMile
            ? score < other
            : score > other;

    private static Dictionary<string, long> ReadSavedScores()
    {
        var saved = new Dictionary<string, long>();
        foreach (var entry in GameEngine.Preferences.GetText(SavedScoresKey).Split(ScoreSeparator).Chunk(2))
        {
            if (entry is [var id, var text] && long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var score))
            {
                saved[id] = score;
            }
        }
        return saved;
    }

    private static void WriteSavedScores(Dictionary<string, long> saved)
    {
        var entries = saved.Select(entry => $"{entry.Key}{ScoreSeparator}{entry.Value}{ScoreSeparator}");
        GameEngine.Preferences.SetText(SavedScoresKey, string.Concat(entries));
    }
}
