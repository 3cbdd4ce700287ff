/*
 * Checks which scheduled notifications reach the desktop, in which order and how often.
 * ShowOnDesktop is replaced by a callback that collects titles, the clock is moved by hand, and
 * ShowDue is called directly instead of by running frames.
 */
namespace VortaRun.Services.Tests;

public sealed class NotificationTests : ServicesFixture
{
    private readonly List<string> shown = [];

    [Fact]
    public void Due_notifications_are_shown_once_also_without_frames()
    {
        var notifications = StandIns.Notifications;
        notifications.ShowOnDesktop = notice => shown.Add(notice.Title);
        var now = Clock.UtcNow;
        notifications.SetNotification(new Notification(1, now.AddHours(2), "late", null));
        // The same id is set twice, so the second notification takes the place of the first and
        // only "early" may appear.
        notifications.SetNotification(new Notification(2, now.AddHours(1), "replaced", null));
        notifications.SetNotification(new Notification(2, now.AddHours(1), "early", null));
        // A time that has already passed when it is set is not caught up on: the first ShowDue
        // shows nothing.
        notifications.SetNotification(new Notification(3, now.AddMinutes(-1), "past", null));
        notifications.SetNotification(new Notification(4, now.AddHours(1), "removed", null));
        notifications.SetNotification(new Notification(5, now.AddMinutes(30), "daily", null) { RepeatsEvery = TimeSpan.FromDays(1) });
        notifications.Remove(4);

        notifications.ShowDue();
        Assert.Empty(shown);
        Clock.Advance(TimeSpan.FromHours(3));
        notifications.ShowDue();
        notifications.ShowDue();
        // The order is that of the due times, 0:30, 1:00 and 2:00 hours, not that of setting. The
        // second ShowDue adds nothing.
        Assert.Equal(["daily", "early", "late"], shown);
        // The daily notice came due three more times, at 24.5, 48.5 and 72.5 hours, but a single
        // ShowDue at 75 hours shows it once.
        Clock.Advance(TimeSpan.FromDays(3));
        notifications.ShowDue();
        Assert.Equal(["daily", "early", "late", "daily"], shown);
        notifications.RemoveAll();
        Assert.Empty(notifications.Scheduled);
    }

    [Fact]
    public void A_notice_that_is_no_longer_true_after_a_sleep_is_dropped()
    {
        var notifications = StandIns.Notifications;
        notifications.ShowOnDesktop = notice => shown.Add(notice.Title);
        var now = Clock.UtcNow;
        notifications.SetNotification(new Notification(1, now.AddHours(1), "over", null) { ExpiresAtUtc = now.AddHours(8) });
        notifications.SetNotification(new Notification(2, now.AddHours(2), "still true", null) { ExpiresAtUtc = now.AddHours(10) });
        // At 9 hours both are overdue, but the first expired at 8 and the second is valid until
        // 10.
        Clock.Advance(TimeSpan.FromHours(9));
        notifications.ShowDue();
        Assert.Equal(["still true"], shown);
        // Dropping a notice takes it off the schedule just as showing it does.
        Assert.Empty(notifications.Scheduled);
    }
}
