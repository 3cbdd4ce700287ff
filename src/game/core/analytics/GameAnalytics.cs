/*
 * Sends events to the platform's analytics, each method building one event from its arguments.
 * Nothing is added up or checked on the way, so callers must pass finished values.
 */
using VortaRun.Game.Career;
using VortaRun.Services;

namespace VortaRun.Game.Core;

/// <summary>Turns what happens in the game into analytics events.</summary>
public static class GameAnalytics
{
    public static void ReportAbTestVariant(string variantName) =>
        Hosted.PlatformAnalytics.LogEvent("ab_test_variant", new EventValue("ab_test_var", variantName));

    /// <summary>Tells for which races the player's first fuel goes.</summary>
    public static void ReportFirstFuelUsage(RaceData raceData) =>
        Hosted.PlatformAnalytics.LogEvent("use_fuel0", new EventValue("race_type", raceData.DescriptionId ?? ""));

    /// <summary>
    /// The id becomes part of the event's name: "x" gives "mission_finished_x", and null leaves the
    /// bare prefix. The amounts ending in _sub are sent as spent, those ending in _sum as earned.
    /// All are plain ints, so a swapped pair would compile and be reported under the wrong names.
    /// </summary>
    public static void ReportBossDiffStatsEvent(
        string? bossAnalyticsId,
        int earned_sum,
        int earned_sub,
        int premium_sum,
        int premium_sub,
        int versus_sum,
        int versus_sub,
        int gameplays) => Hosted.PlatformAnalytics.LogEvent(
            "mission_finished_" + bossAnalyticsId,
            new EventValue("soft_earned_sum", earned_sum),
            new EventValue("soft_spent_sum", earned_sub),
            new EventValue("hard_earned_sum", premium_sum),
            new EventValue("hard_spent_sum", premium_sub),
            new EventValue("versus_earned_sum", versus_sum),
            new EventValue("versus_spent_sum", versus_sub),
            new EventValue("gameplay_counter_sum", gameplays));
}
