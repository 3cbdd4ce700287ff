using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Game.Core;

/// <summary>Plans the notices that the device shows while the player is away.</summary>
public sealed class Notifications : MonoSingleton<Notifications>
{
    /// <summary>The device's ids by what the game's own ids begin with; a later notice of a kind replaces the earlier.</summary>
    private static readonly (string Start, int Id)[] Kinds =
    [
        ("dailycompleted", 1),
        ("dailyreminder", 2),
        ("fuelrefill", 3),
        ("upgnotif", 5),
        ("carnotif", 6),
    ];

    /// <summary>Plans a notice of one kind for a local time, unless the player has switched notices off.</summary>
    public void CreateNotification(string gameId, DateTime time, string title, string message)
    {
        if (!Options.NotificationsEnabled)
        {
            Log.Info(GetTag() + "Ignoring notif, not allowed");
            return;
        }

        TimeSpan delay = time - GameEngine.Clock.LocalNow;
        int id = Kinds.FirstOrDefault(kind => gameId.StartsWith(kind.Start, StringComparison.Ordinal)).Id;
        Hosted.Notifications.Schedule(new DeviceNotification(id, GameEngine.Clock.UtcNow + delay, title, message));
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
