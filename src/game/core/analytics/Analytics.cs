using VortaRun.Services;

namespace VortaRun.Game.Core;

/// <summary>Reports what players do, so that the game can be made better.</summary>
public static class Analytics
{
    /// <summary>The player changed from one kind of subscription to another.</summary>
    public static void ReportSubscriptionPlanChanged() => ReportSubscriptionEnd(1);

    public static void ReportSubscriptionNotContinued() => ReportSubscriptionEnd(0);

    private static void ReportSubscriptionEnd(int mode) =>
        Hosted.PlatformAnalytics.LogEvent("vip_resign", new EventValue("resign_mode", mode));
}
