namespace VortaRun.Game.LiveOps;

/// <summary>What waits for the player in the daily features; every mark on a way to them follows this.</summary>
public static class DailyNews
{
    public static bool IsAnywhere => IsInRewards || IsInTasks || IsInCalendar;

    public static bool IsInRewards => DailyRewardsManager.Instance.CanClaimForToday;

    public static bool IsInTasks => DailyTasksManager.Instance is { AnyRewardsToCollect: true } or { HasSeenToday: false };

    public static bool IsInCalendar =>
        VevaroziredizController.Instance.IsAnyRewardLeftToClaim() || VevaroziredizController.IsChestAvailable;
}
