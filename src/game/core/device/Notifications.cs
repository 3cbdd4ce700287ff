using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Game.Core;

/// <summary>Plans the notices that the device shows while the player is away.</summary>
public sealed class Notifications : MonoSingleton<Notifications>
{
    private const int FuelRefillId = 3;

    /// <summary>Plans a notice of one kind for a local time, unless the player has switched notices off.</summary>
    public void CreateNotification(string gameId, DateTime time, string title, string message)
    {
        if (!Options.NotificationsEnabled)
        {
            Log.Info(GetTag() + "Ignoring notif, not allowed");
            return;
        }

        TimeSpan delay = time - GameEngine.Clock.LocalNow;
        int id = gameId == "fuelrefill" ? FuelRefillId : 0;
        Hosted.Notifications.Schedule(new DeviceNotification(id, GameEngine.Clock.UtcNow + delay, title, message));
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
