/*
 * Turns race results and career totals into leaderboard scores and keeps them in one preferences
 * text until they are delivered. ReportScore merges a new score into that text before Post tries
 * to send it, so one that can't go out yet stays there. After a sign-in TryReportSavedScores posts
 * what is left, and Post removes an entry only when its call has succeeded.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Game.GamesService;

// Results for the leaderboards; the best one of each board waits on the device until the service has it.
public static partial class GameServices
{
    private const string SavedScoresKey = "SavedReportScoreData";
    private const char ScoreSeparator = '|';

    public static void TryReportCollectedCars(int carsCount) => ReportScore(LeaderboardID.CollectedCars, carsCount);

    public static void TryReportPerfetShiftsAndPerfectStarts(int idealShifts, int idealStarts)
    {
        ReportScore(LeaderboardID.AllPerfectShifts, idealShifts);
        ReportScore(LeaderboardID.AllPerfectStarts, idealStarts);
    }

    public static void TryReportTotalCash(long totalCash) => ReportScore(LeaderboardID.TotalCashEarned, totalCash);

    /// <summary>Reports a race's time in its tier, whether it is a record of the player, and all miles raced so far.</summary>
    public static void TryReportTimeAndDistance(
        int time, int tier, RaceDistance distance, float totalDistance, bool overallBest)
    {
        ReportScore(GetTierLeaderboard(tier, distance), time);
        // Sent in hundredths: a total of 12.34 becomes 1234, and one that rounds to 0 is dropped
        // by ReportScore.
        ReportScore(LeaderboardID.TotalDistance, (long)MathF.Round(totalDistance * 100));
        if (overallBest)
        {
            ReportScore(
                distance == RaceDistance.Half ? LeaderboardID.PersonalBestTimeHalfMile : LeaderboardID.PersonalBestTimeQuarterMile, time);
        }
    }

    private static void ReportScore(LeaderboardID board, long score)
    {
        if (score < 1)
        {
            return;
        }
        var id = board.ToString();
        var saved = ReadSavedScores();
        // On a time board a queued 11800 beats a new 12100 and is posted again, while a new 11500
        // takes its place.
        var best = saved.TryGetValue(id, out var queued) && IsBetter(id, queued, score) ? queued : score;
        saved[id] = best;
        WriteSavedScores(saved);
        Post(id, best);
    }

    private static void TryReportSavedScores()
    {
        // The loop has a dictionary of its own, so callbacks that remove delivered scores from
        // theirs can't disturb it.
        foreach (var (id, score) in ReadSavedScores())
        {
            Post(id, score);
        }
    }

    private static void Post(string id, long score)
    {
        if (!IsPlayerAuthenticated || Global.PauseEventSuppressed || !TutorialManager.Instance.IsDone)
        {
            return;
        }
        Hosted.Games.PostScore(id, score).Then(call =>
        {
            Log.Info($"{(call.IsSuccess ? "Score reported" : "Score report failed")}: {id}");
            // Read afresh, since writing back a copy from before the call would lose scores queued
            // for other boards since.
            var saved = ReadSavedScores();
            // A better result may have joined the queue meanwhile.
            if (call.IsSuccess && saved.TryGetValue(id, out var queued) && !IsBetter(id, queued, score))
            {
                saved.Remove(id);
                WriteSavedScores(saved);
            }
        });
    }

    /// <summary>
    /// Lower wins from Tier_1_BestTimeQuarterMile on, higher before it and for unknown names, so
    /// this depends on the enum's order. Equal scores are not better, which lets Post remove the
    /// very score it sent.
    /// </summary>
    private static bool IsBetter(string id, long score, long other) =>
        Enum.TryParse<LeaderboardID>(id, out var board) && board >= LeaderboardID.Tier_1_BestTimeQuarterMile
            ? score < other
            : score > other;

    private static Dictionary<string, long> ReadSavedScores()
    {
        var saved = new Dictionary<string, long>();
        foreach (var entry in GameEngine.Preferences.GetText(SavedScoresKey).Split(ScoreSeparator).Chunk(2))
        {
            // Skips the lone piece after the last separator and numbers that aren't plain digits;
            // queued scores are at least 1, so none needs a sign.
            if (entry is [var id, var text] && long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var score))
            {
                saved[id] = score;
            }
        }
        return saved;
    }

    private static void WriteSavedScores(Dictionary<string, long> saved)
    {
        // Gives a text such as CollectedCars|12|TotalCashEarned|5000| for ReadSavedScores to split
        // into pairs.
        var entries = saved.Select(entry => $"{entry.Key}{ScoreSeparator}{entry.Value}{ScoreSeparator}");
        GameEngine.Preferences.SetText(SavedScoresKey, string.Concat(entries));
        GameEngine.Preferences.Flush();
    }
}
