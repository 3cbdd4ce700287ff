using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Connects the game to the operators' push messages; they reach the player by themselves, so it only notes them.</summary>
public sealed class PushMessagingReceiver : Component
{
    private const string TAG = "[PushMessagingReceiver] ";

    private static IPushMessages Service => Hosted.PushMessages;

    protected override void OnCreated() => Object.Persist();

    protected override void OnStarted() => Service.CheckDependencies().Then(call =>
    {
        if (!this.IsAlive())
        {
            return;
        }

        if (call.IsSuccess && call.Value == PushStatus.Available)
        {
            StopListening();
            Service.TokenReceived.Add(OnTokenReceived);
            Service.MessageReceived.Add(OnMessageReceived);
        }
        else
        {
            Log.Error($"{TAG}Push messages are not available: {(call.IsSuccess ? call.Value.ToString() : call.Error!.Message)}");
        }
    });

    protected override void OnDestroyed() => StopListening();

    // Every start of the game through its loader makes one more receiver; each message is noted once.
    private static void StopListening()
    {
        Service.TokenReceived.Remove(OnTokenReceived);
        Service.MessageReceived.Remove(OnMessageReceived);
    }

    // The token is a secret of this device.
    private static void OnTokenReceived(string token) => Log.Info(TAG + "Received a registration token");

    private static void OnMessageReceived(PushMessage message) => Log.Info(
        $"{TAG}Received a message: from {message.Sender}, to {message.Recipient}, type {message.MessageType}, id {message.MessageId},"
        + $" link {message.Link}, opened {message.WasOpened}, time to live {message.TimeToLive},"
        + $" title {message.Title}, body {message.Body}");
}
