using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Plans the notices that the device shows while the player is away; none are left while the game is open.</summary>
public sealed class Notifications : MonoSingleton<Notifications>
{
    public const string DefaultChannelId = "defaultChannel";

    private const int DaysUntilReminder = 7;
    private const int ReminderHour = 17;

    private const string PrefsKey = "Notifs";

    private static readonly NotificationChannel DefaultChannel = new(DefaultChannelId, "Basic notifications", "All of the notifications")
    {
        Importance = NotificationChannel.ChannelImportance.Low,
        VibrationEnabled = true,
    };

    private readonly bool[] askedAt = new bool[Enum.GetValues<Place>().Length];

    /// <summary>The places of the game that ask for permission.</summary>
    public enum Place
    {
        Fuel = 0,
        Daily = 1,
        Upgrade = 2,
        Car = 3,
    }

    /// <summary>Whether notices may be planned at all.</summary>
    public bool Allowed { get; private set; }

    public bool AskedAboutNotifsThisSession { get; private set; }

    private static INotificationSetter Service => Hosted.Notifications;

    /// <summary>Plans a notice of one kind for a local time, unless the player has switched notices off. Some are true only until another time.</summary>
    public void CreateNotification(string gameId, DateTime time, string title, string message, DateTime? trueUntil = null)
    {
        if (!Allowed || !Options.NotificationsEnabled)
        {
            Log.Info("Ignoring notif, not allowed");
            return;
        }

        (var id, var icon) = GetKind(gameId);
        Service.SetNotification(new Notification(id, ToUtc(time), title, message)
        {
            ExpiresAtUtc = trueUntil is { } end ? ToUtc(end) : null,
            Status = "Vorta Run",
            Icon = icon,
            ChannelId = DefaultChannelId,
        });
    }

    public void CancelAllNotifications()
    {
        Log.Info("Cancelling all notifs");
        Service.RemoveAll();
    }

    /// <summary>Whether the player may be asked at a place now; a yes uses up this run's one question.</summary>
    public bool CanAskForNotifs(Place place)
    {
        if (Allowed || AskedAboutNotifsThisSession || askedAt[(int)place])
        {
            return false;
        }

        AskedAboutNotifsThisSession = true;
        return true;
    }

    public void MarkAskedForNotifs(Place place, bool allowed)
    {
        askedAt[(int)place] = true;
        if (allowed && !Allowed)
        {
            Allowed = true;
            InitInternal();
        }

        Save();
    }

    public void Load()
    {
        var flags = GameEngine.Preferences.GetText(PrefsKey).Split('.');
        Allowed = flags[0] == "1";
        for (var place = 0; place < askedAt.Length; place++)
        {
            askedAt[place] = place + 1 < flags.Length && flags[place + 1] == "1";
        }
    }

    public void Save()
    {
        var flags = string.Join('.', askedAt.Prepend(Allowed).Select(flag => flag.ToBitString()));
        GameEngine.Preferences.SetText(PrefsKey, flags);
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        Allowed = true;
        InitInternal();
        Log.Info($"Current launch id = {Service.GetCurrentStartNotifId()}");
        CancelAllNotifications();
        AppStateEventDispatcher.WillResume.Add(CancelAllNotifications);
        AppStateEventDispatcher.WillPause.Add(SetStandardNotif);
        AppStateEventDispatcher.WillQuit.Add(SetStandardNotif);
    }

    private static DateTime ToUtc(DateTime local) => GameEngine.Clock.UtcNow + (local - GameEngine.Clock.LocalNow);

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

    private static void InitInternal()
    {
        Service.Init();
        Service.InitChannels(DefaultChannel);
    }

    /// <summary>Invites a player back who stays away for a week.</summary>
    private void SetStandardNotif() => CreateNotification(
        "reminder",
        GameEngine.Clock.LocalNow.Date.AddDays(DaysUntilReminder).AddHours(ReminderHour),
        LocalizationManager.GetText("notif_reminder_1"),
        LocalizationManager.GetText("notif_reminder_2"));
}
