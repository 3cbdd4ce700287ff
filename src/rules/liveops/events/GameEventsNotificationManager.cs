using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Tells an absent player when the next live event begins, and a day before one ends.</summary>
public static class GameEventsNotificationManager
{
    private static readonly TimeSpan WarningTime = TimeSpan.FromDays(1);

    /// <summary>Plans one notice of each kind, for whichever event comes first of those that have something left for the player.</summary>
    public static void CreateNotifications(IEnumerable<ActiveGameEvent> held)
    {
        var events = held.Where(item => !item.IsFullyCompleted).ToArray();
        CreateForNext("liveops_start", events, held => held.startDate);
        CreateForNext("liveops_end", events, held => held.endDate - WarningTime);
    }

    private static void CreateForNext(string kind, IReadOnlyList<ActiveGameEvent> events, Func<ActiveGameEvent, DateTime> getDate)
    {
        var now = GameEngine.Clock.UtcNow;
        if (events.Where(held => getDate(held) > now).MinBy(getDate) is { } next)
        {
            var eventName = LocalizationManager.GetText(LocalizationHelper.GetEventNameId(next.eventId), $"{next.GetDefaultRaceSetId()}");
            Notifications.Instance.CreateNotification(
                kind,
                ToLocal(getDate(next)),
                LocalizationManager.GetText(kind + "_notif_title", eventName),
                LocalizationManager.GetText(kind + "_notif_desc"),
                trueUntil: ToLocal(next.endDate));
        }

        DateTime ToLocal(DateTime date) => GameEngine.Clock.LocalNow + (date - now);
    }
}
