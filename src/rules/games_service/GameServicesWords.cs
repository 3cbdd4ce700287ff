/*
 * Turns achievement and leaderboard ids into text for display, and keeps no state. Achievement
 * text comes from AchievementManager, board names from a switch whose tier cases share NameTimes.
 * Both parse the id as an enum name and throw on an unknown one, whereas FormatPoints merely
 * compares the text.
 */
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>What players read about the achievements and leaderboards that the games service knows by their ids.</summary>
public static class GameServicesWords
{
    /// <summary>An achievement with what there is to do and how far the player is.</summary>
    public static ServiceLine DescribeAchievement(string bundleId)
    {
        var id = Enum.Parse<AchievID>(bundleId);
        var manager = AchievementManager.Instance;
        var achievement = manager.achievements[id.ToString("D")];
        // A count beyond the goal is capped, so 12 of 10 reads as 10 / 10; when GetProgress gives
        // null, the text stays empty.
        return new ServiceLine(achievement.Label, manager.GetProgress(id) is var (count, goal) ? $"{FormatHelper.FormatAmount(Math.Min(count, goal))} / {FormatHelper.FormatAmount(goal)}" : "")
        {
            Note = achievement.Description,
        };
    }

    public static string NameBoard(string boardId)
    {
        var board = Enum.Parse<LeaderboardID>(boardId);
        // The personal bests must be matched before the last case, which expects only quarter-mile
        // tier boards. Those lie two values apart: Tier_3 is 10, so 1 + (10 - 6) / 2 gives 3.
        return board switch
        {
            LeaderboardID.AllPerfectStarts => LocalizationManager.GetText("ui_perfect_starts"),
            LeaderboardID.AllPerfectShifts => LocalizationManager.GetText("perfect_shifts_title"),
            LeaderboardID.TotalDistance => LocalizationManager.GetText("ui_distance_driven"),
            LeaderboardID.TotalCashEarned => LocalizationManager.GetText("ui_cash_earned"),
            LeaderboardID.CollectedCars => LocalizationManager.GetText("ui_cars_owned"),
            LeaderboardID.PersonalBestTimeQuarterMile => LocalizationManager.GetText("ui_best_quarter"),
            LeaderboardID.PersonalBestTimeHalfMile => LocalizationManager.GetText("ui_best_half"),
            _ when GameServices.GetTierOfHalfMile(board) is { } tier => NameTimes(tier, "ui_half_mile"),
            _ => NameTimes(1 + ((board - LeaderboardID.Tier_1_BestTimeQuarterMile) / 2), "ui_quarter_mile"),
        };
    }

    /// <summary>
    /// Distance is counted in hundredths: 1250 points are passed on as 12.5.
    /// </summary>
    public static string FormatPoints(string boardId, long points) => boardId == nameof(LeaderboardID.TotalDistance)
        ? FormatHelper.FormatMiles(points / 100f)
        : FormatHelper.FormatAmount(points);

    private static string NameTimes(int tier, string distanceId) =>
        $"{LocalizationManager.GetText("tier_label", $"{tier}")}, {LocalizationManager.GetText(distanceId)}";
}
