using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Whether the device can receive push messages.</summary>
public enum PushStatus
{
    Available,
    Disabled,
    Missing,
    UpdateRequired,
}

/// <summary>A message that the operators sent to the player's device.</summary>
public sealed record PushMessage
{
    public string Sender { get; init; } = "";

    public string Recipient { get; init; } = "";

    public string MessageType { get; init; } = "";

    public string MessageId { get; init; } = "";

    public Uri? Link { get; init; }

    /// <summary>The player opened the game by pressing the message.</summary>
    public bool WasOpened { get; init; }

    public TimeSpan TimeToLive { get; init; }

    public string? Title { get; init; }

    public string? Body { get; init; }
}

/// <summary>Messages that the operators send to the player's device.</summary>
public interface IPushMessages
{
    /// <summary>Raised with the address of this device at the service, which is a secret.</summary>
    GameEvent<string> TokenReceived { get; }

    GameEvent<PushMessage> MessageReceived { get; }

    /// <summary>Checks, and repairs where it can, what the service needs on the device.</summary>
    ServiceCall<PushStatus> CheckDependencies();
}
