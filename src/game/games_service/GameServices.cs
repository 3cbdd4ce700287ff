using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Game.GamesService;

/// <summary>The game's front to the games service: what it reports about the player.</summary>
public static partial class GameServices
{
    /// <summary>The name under which an achievement's number is registered.</summary>
    public static string GetAchieveBundleId(string achieveId) =>
        ((AchievID)int.Parse(achieveId, CultureInfo.InvariantCulture)).ToString();

    /// <summary>Unlocks an achievement at the service; one that doesn't arrive is reported again after a sign-in.</summary>
    public static void ReportAchiev(string achievBundleId)
    {
        if (!IsPlayerAuthenticated || Global.PauseEventSuppressed)
        {
            return;
        }

        Log.Info($"{GetTag()}Trying to report achiev: {achievBundleId}");
        Hosted.Games.UnlockAchievement(achievBundleId).Then(call =>
        {
            if (call.IsSuccess)
            {
                Log.Info($"{GetTag()}Achiev reported: {achievBundleId}");
                AchievementManager.Instance.MarkReported(achievBundleId);
            }
            else
            {
                Log.Info($"{GetTag()}Achiev report failed: {achievBundleId}");
            }
        });
    }

    public static void TryReportCollectedCars(int carsCount) => ReportScore("CollectedCars", carsCount);

    public static void TryReportPerfetShiftsAndPerfectStarts(int idealShifts, int idealStarts)
    {
        ReportScore("AllPerfectShifts", idealShifts);
        ReportScore("AllPerfectStarts", idealStarts);
    }

    public static void TryReportTotalCash(long totalCash) => ReportScore("TotalCashEarned", totalCash);

    /// <summary>Reports a race's time in its tier, whether it is a record of the player, and all miles raced so far.</summary>
    public static void TryReportTimeAndDistance(
        int time, int tier, RaceDistance distance, float totalDistance, bool overallBest)
    {
        var length = distance == RaceDistance.Half ? "HalfMile" : "QuarterMile";
        ReportScore($"Tier_{tier}_BestTime{length}", time);
        ReportScore("TotalDistance", (long)MathF.Round(totalDistance * 100));
        if (overallBest)
        {
            ReportScore("PersonalBestTime" + length, time);
        }
    }

    private static void ReportScore(string leaderboardId, long score)
    {
        if (score > 0 && IsPlayerAuthenticated && !Global.PauseEventSuppressed)
        {
            Hosted.Games.PostScore(leaderboardId, score);
        }
    }
}
