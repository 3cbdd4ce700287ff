namespace VortaRun.Services;

/// <summary>A kind of notification that the player can silence as one.</summary>
public sealed record NotificationGroup(string Id, string Name, string Description)
{
    /// <summary>From 0 (never shown) to 4 (on top of everything).</summary>
    public int Importance { get; init; } = 3;

    public string? Sound { get; init; }

    public bool Vibrates { get; init; }
}

/// <summary>A notice that the device shows at a given moment, whether or not the game is in front.</summary>
public sealed record DeviceNotification(int Id, DateTime FiresAtUtc, string Title, string? Text)
{
    public string Status { get; init; } = "";

    public string Icon { get; init; } = "";

    public string GroupId { get; init; } = "";

    /// <summary>The time between repetitions; zero for a single notice.</summary>
    public TimeSpan RepeatsEvery { get; init; }
}

/// <summary>Notices that the device shows by itself at a planned time.</summary>
public interface INotifications
{
    void Initialize();

    /// <summary>The notice through which the player started the game; 0 when there was none.</summary>
    int StartId { get; }

    void SetGroup(NotificationGroup group);

    /// <summary>Plans a notice in place of an earlier one with the same id; one already past is dropped.</summary>
    void Schedule(DeviceNotification notification);

    void Remove(int id);

    void RemoveAll();
}
