using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Game.Core;

/// <summary>Plans the notices that the device shows while the player is away; none are left while the game is open.</summary>
public sealed partial class Notifications : MonoSingleton<Notifications>
{
    public const string DefaultChannelId = "defaultChannel";

    private const int LowImportance = 2;
    private const int DaysUntilReminder = 7;
    private const int ReminderHour = 17;

    private static readonly NotificationGroup DefaultChannel = new(DefaultChannelId, "Basic notifications", "All of the notifications")
    {
        Importance = LowImportance,
        Vibrates = true,
    };

    private static INotifications Service => Hosted.Notifications;

    /// <summary>Plans a notice of one kind for a local time, unless the player has switched notices off.</summary>
    public void CreateNotification(string gameId, DateTime time, string title, string message)
    {
        if (!Allowed || !Options.NotificationsEnabled)
        {
            Log.Info("Ignoring notif, not allowed");
            return;
        }

        (var id, var icon) = GetKind(gameId);
        TimeSpan delay = time - GameEngine.Clock.LocalNow;
        Service.Schedule(new DeviceNotification(id, GameEngine.Clock.UtcNow + delay, title, message)
        {
            Status = "Vorta Run",
            Icon = icon,
            GroupId = DefaultChannelId,
        });
    }

    public void CancelAllNotifications()
    {
        Log.Info("Cancelling all notifs");
        Service.RemoveAll();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        Allowed = true;
        InstallChannel();
        Log.Info($"Current launch id = {Service.StartId}");
        CancelAllNotifications();
        AppStateEventDispatcher.WillResume.Add(CancelAllNotifications);
        AppStateEventDispatcher.WillPause.Add(SetStandardNotif);
        AppStateEventDispatcher.WillQuit.Add(SetStandardNotif);
    }

    /// <summary>A notice replaces an earlier one with the same number; all deliveries of a kind share one.</summary>
    private static (int Id, string Icon) GetKind(string gameId) => gameId switch
    {
        "dailyfailed" => (0, "not_7days"),
        "dailycompleted" => (1, "not_7days"),
        "dailyreminder" => (2, "not_mostwanted"),
        "fuelrefill" => (3, "not_fuel"),
        "starterpack" => (4, "not_promo"),
        "reminder" => (7, "not_7days"),
        "daily_r" => (8, "not_fuel"),
        "liveops_start" => (9, "not_7days"),
        "liveops_end" => (10, "not_7days"),
        _ when gameId == "upgrade" || gameId.StartsWith("upgnotif", StringComparison.Ordinal) => (5, "not_upgrades"),
        _ when gameId == "car" || gameId.StartsWith("carnotif", StringComparison.Ordinal) => (6, "not_car"),
        _ => (0, "ic_notif"),
    };

    private static void InstallChannel()
    {
        Service.Initialize();
        Service.SetGroup(DefaultChannel);
    }

    /// <summary>Invites a player back who stays away for a week.</summary>
    private void SetStandardNotif() => CreateNotification(
        "reminder",
        GameEngine.Clock.LocalNow.Date.AddDays(DaysUntilReminder).AddHours(ReminderHour),
        LocalizationManager.GetText("notif_reminder_1"),
        LocalizationManager.GetText("notif_reminder_2"));
}
