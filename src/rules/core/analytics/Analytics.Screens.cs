/*
 * Reports screens, advertisements, perfect shifts and minigames as analytics events. Screen views
 * and doubled race rewards go straight to the platform's service, while the other methods go
 * through ReportEvent. For the fuel screen, the banners, the skips and the popup, showing and
 * watching are separate events, so the two can be compared. No state is kept here, so it is up to
 * the caller to report a thing once.
 */
using VortaRun.Services;

namespace VortaRun.Game.Core;

/// <summary>What players see, watch and are given.</summary>
public static partial class Analytics
{
    /// <summary>
    /// LogEvent takes EventValue objects, so the name is wrapped as one here instead of as an
    /// EventParam.
    /// </summary>
    public static void ReportScreenViewEvent(string screenName) =>
        Hosted.PlatformAnalytics.LogEvent("screen_view", new EventValue("screen_name", screenName));

    public static void ReportDoubleRewardWatchedEvent(string raceType) =>
        Hosted.PlatformAnalytics.LogEvent("double_reward_watched", new EventValue("race_type", raceType));

    public static void AgeTageShowEvent() => ReportEvent("age_tagging_show");

    /// <summary>The player gave an age: 1 for over 18, 0 for less.</summary>
    public static void AgeTageAcceptEvent(int over18) => ReportEvent("age_tagging_accept", "age", over18);

    /// <summary>
    /// The counterpart of AdSkipPartShow: the event is ad_skip_part_watched, although the method's
    /// name speaks of reduced time.
    /// </summary>
    public static void ReportAdReduceTimeEvent() => ReportEvent("ad_skip_part_watched");

    public static void ReportPerfectShiftsRewardObtained() => ReportEvent("perfect_shift_reward");

    public static void ReportPerfectShiftsGoalMet() => ReportEvent("perfect_shift_goal");

    // The blank has always been in this name, and the reports are counted by it.
    public static void ReportPerfectShiftRaceRestart() => ReportEvent("perfect shift_restart");

    public static void ReportFuelScreenShow() => ReportEvent("fuel_screen_show");

    public static void ReportFuelScreenWatched() => ReportEvent("fuel_screen_watched");

    public static void Banner1Show() => ReportEvent("banner_1_show");

    public static void Banner2Show() => ReportEvent("banner_2_show");

    public static void Banner1Watched() => ReportEvent("banner_1_watched");

    public static void Banner2Watched() => ReportEvent("banner_2_watched");

    public static void AdSkipCarShow() => ReportEvent("ad_skip_car_show");

    public static void AdSkipCarWatched() => ReportEvent("ad_skip_car_watched");

    public static void AdSkipPartShow() => ReportEvent("ad_skip_part_show");

    public static void AdPopupShow() => ReportEvent("ad_popup_show");

    public static void AdPopupWatched() => ReportEvent("ad_popup_watched");

    public static void ReportAdRewardCollect(string rewardType) => ReportEvent("ad_reward_collect", "reward_type", rewardType);

    public static void ReportAdFinalRewardCollect(string rewardType) =>
        ReportEvent("ad_final_reward_collect", "reward_type", rewardType);

    public static void ReportMinigameStart(int id) => ReportEvent("minigame_start", "id", id);

    /// <summary>
    /// Pass the id that ReportMinigameStart was given, or the start and the finish of a game cannot
    /// be matched.
    /// </summary>
    public static void ReportMinigameFinish(int id, string reward, int score) => ReportEvent(
        "minigame_finish",
        new EventParam("id", id),
        new EventParam("reward", reward),
        new EventParam("score", score));
}
