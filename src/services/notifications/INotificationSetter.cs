namespace VortaRun.Services;

/// <summary>A kind of notification that the player can silence as one.</summary>
public sealed record NotificationChannel(string Id, string DisplayName, string Description)
{
    /// <summary>How far a notification may push itself forward.</summary>
    public enum ChannelImportance
    {
        None = 0,
        Min = 1,
        Low = 2,
        Default = 3,
        High = 4,
    }

    public ChannelImportance Importance { get; init; } = ChannelImportance.Default;

    public string? Sound { get; init; }

    public bool VibrationEnabled { get; init; }
}

/// <summary>A notice that the device shows at a given moment, whether or not the game is in front.</summary>
public sealed record Notification(int Id, DateTime FiresAtUtc, string Title, string? Text)
{
    public string Status { get; init; } = "";

    public string Icon { get; init; } = "";

    public string ChannelId { get; init; } = "";

    /// <summary>When the notice stops being true; one that couldn't be shown by then never is.</summary>
    public DateTime? ExpiresAtUtc { get; init; }

    /// <summary>The time between repetitions; zero for a single notice.</summary>
    public TimeSpan RepeatsEvery { get; init; }
}

/// <summary>Notices that the device shows by itself at a planned time.</summary>
public interface INotificationSetter
{
    void Init();

    /// <summary>The notice through which the player started the game; 0 when there was none.</summary>
    int GetCurrentStartNotifId();

    void InitChannels(params NotificationChannel[] channels);

    /// <summary>Plans a notice in place of an earlier one with the same id; one already past is dropped.</summary>
    void SetNotification(Notification notification);

    void Remove(int id);

    void RemoveAll();
}
