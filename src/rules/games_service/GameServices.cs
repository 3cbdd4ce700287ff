using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Services;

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

        Log.Info($"Trying to report achiev: {achievBundleId}");
        Hosted.Games.UnlockAchievement(achievBundleId).Then(call =>
        {
            if (call.IsSuccess)
            {
                Log.Info($"Achiev reported: {achievBundleId}");
                AchievementManager.Instance.MarkReported(achievBundleId);
            }
            else
            {
                Log.Info($"Achiev report failed: {achievBundleId}");
            }
        });
    }

    /// <summary>Reports every unlocked achievement that the service has not confirmed.</summary>
    private static void TryReportSavedAchieves()
    {
        foreach (var achievement in AchievementManager.Instance.achievements.Values)
        {
            if (achievement is { unlocked: true, reportedToServices: false })
            {
                achievement.TryReportToGameServices();
            }
        }
    }
}
