using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Gives the device a token and delivers the messages that a developer sends.</summary>
public sealed class PushMessagesStandIn(ServiceEnvironment environment) : StandIn(environment), IPushMessages
{
    private readonly string token = Guid.NewGuid().ToString("N");

    public GameEvent<string> TokenReceived { get; } = new();

    public GameEvent<PushMessage> MessageReceived { get; } = new();

    /// <summary>What the check finds.</summary>
    public PushStatus Status { get; set; }

    public ServiceCall<PushStatus> CheckDependencies() => AnswerLocally("check dependencies", () =>
    {
        if (Status == PushStatus.Available)
        {
            Report(() => TokenReceived.Fire(token));
        }
        return Status;
    });

    /// <summary>Sends a message to the player.</summary>
    public void Send(PushMessage message)
    {
        Note($"message {message.MessageId}");
        Report(() => MessageReceived.Fire(message));
    }
}
