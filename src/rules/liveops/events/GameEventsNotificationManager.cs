using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Tells an absent player when a live event begins, and a day before it ends.</summary>
public static class GameEventsNotificationManager
{
    private static readonly TimeSpan WarningTime = TimeSpan.FromDays(1);

    public static void CreateNotificationsForEvent(ActiveGameEvent gameEvent)
    {
        Create("liveops_start", gameEvent.startDate, gameEvent.eventId);
        Create("liveops_end", gameEvent.endDate - WarningTime, gameEvent.eventId);
    }

    private static void Create(string kind, DateTime utc, string eventId)
    {
        var wait = utc - GameEngine.Clock.UtcNow;
        if (wait > TimeSpan.Zero)
        {
            var eventName = LocalizationManager.GetText(
                LocalizationHelper.GetEventNameId(eventId), GameEventIds.IsForOneTier(eventId) ? eventId[^1..] : "");
            Notifications.Instance.CreateNotification(
                kind,
                GameEngine.Clock.LocalNow + wait,
                LocalizationManager.GetText(kind + "_notif_title", eventName),
                LocalizationManager.GetText(kind + "_notif_desc"));
        }
    }
}
