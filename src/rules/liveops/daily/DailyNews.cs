using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What waits for the player in the daily features; every mark on a way to them follows this.</summary>
public static class DailyNews
{
    /// <summary>Raised when something may have come or been taken.</summary>
    public static readonly GameEvent ChangedEvent = new();

    public static bool IsAnywhere => IsInRewards || IsInTasks || IsInCalendar;

    public static bool IsInRewards => DailyRewardsManager.Instance.CanClaimForToday;

    public static bool IsInTasks => DailyTasksManager.Instance is { AnyRewardsToCollect: true } or { HasSeenToday: false };

    public static bool IsInCalendar =>
        VevaroziredizController.Instance.IsAnyRewardLeftToClaim() || VevaroziredizController.IsChestAvailable;
}
