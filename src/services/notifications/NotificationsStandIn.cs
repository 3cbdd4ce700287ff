/*
 * Keeps planned notifications in a store, sorted by the time they fire, and shows them when
 * ShowDue is called. There is no timer here, so a notice appears only at the next such call.
 * ShowDue looks at the front of the list alone, which is why additions have to go through Insert.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Shows due notifications on the desktop for as long as the program lives.</summary>
public sealed class NotificationsStandIn : StandIn, INotificationSetter
{
    private readonly ServiceStore<Stored> store;

    public NotificationsStandIn(ServiceEnvironment environment)
        : base(environment) => store = new ServiceStore<Stored>(environment, "notifications");

    /// <summary>Puts a due notice on the player's desktop.</summary>
    public Action<Notification> ShowOnDesktop { get; set; } = static notice => Log.Info($"Notification: {notice.Title}");

    /// <summary>What is planned, the next one first.</summary>
    public IReadOnlyList<Notification> Scheduled => store.Content.Scheduled;

    public void Init() => Note("initialize");

    public int GetCurrentStartNotifId() => 0;

    public void InitChannels(params NotificationChannel[] channels) =>
        Note($"channels {string.Join(' ', channels.Select(channel => channel.Id))}");

    public void SetNotification(Notification notification)
    {
        Note($"schedule {notification.Id}");
        var scheduled = store.Content.Scheduled;
        // The earlier notice goes even when the new time is already past, so planning an id for a
        // past moment cancels it.
        scheduled.RemoveAll(other => other.Id == notification.Id);
        if (notification.FiresAtUtc > Environment.Clock.UtcNow)
        {
            Insert(notification);
        }
        store.Save();
    }

    public void Remove(int id)
    {
        Note($"remove {id}");
        if (store.Content.Scheduled.RemoveAll(notification => notification.Id == id) > 0)
        {
            store.Save();
        }
    }

    public void RemoveAll()
    {
        Note("remove all");
        if (store.Content.Scheduled.Count > 0)
        {
            store.Content.Scheduled.Clear();
            store.Save();
        }
    }

    /// <summary>Shows what is due; the program calls it also while it is minimised and no frame runs.</summary>
    public void ShowDue()
    {
        var scheduled = store.Content.Scheduled;
        var now = Environment.Clock.UtcNow;
        // With the list sorted, the first entry tells whether anything is due; leaving here spares
        // a save on each idle call.
        if (scheduled.Count == 0 || scheduled[0].FiresAtUtc > now)
        {
            return;
        }
        while (scheduled.Count > 0 && scheduled[0].FiresAtUtc <= now)
        {
            var due = scheduled[0];
            scheduled.RemoveAt(0);
            if (due.RepeatsEvery > TimeSpan.Zero)
            {
                // Skips the repetitions that were missed, so they show as one. A daily notice due
                // Monday 9:00 and met on Wednesday 10:00 is 49 hours late: 49 / 24 rounds down to
                // 2, and 3 days are added, giving Thursday 9:00. The new time is always after now,
                // so the loop ends.
                var missed = Math.Floor((now - due.FiresAtUtc) / due.RepeatsEvery);
                Insert(due with { FiresAtUtc = due.FiresAtUtc + ((missed + 1) * due.RepeatsEvery) });
            }
            // A computer that slept comes late with everything that fell due meanwhile.
            if (due.ExpiresAtUtc is not { } end || now < end)
            {
                Note($"show {due.Id}");
                ShowOnDesktop(due);
            }
        }
        store.Save();
    }

    private void Insert(Notification notification)
    {
        var scheduled = store.Content.Scheduled;
        // Finds the first later notice, so one with an equal time goes behind those already there.
        // No later one gives -1, and the notice goes to the end.
        var place = scheduled.FindIndex(other => other.FiresAtUtc > notification.FiresAtUtc);
        scheduled.Insert(place < 0 ? scheduled.Count : place, notification);
    }

    private sealed class Stored
    {
        public List<Notification> Scheduled { get; set; } = [];
    }
}
