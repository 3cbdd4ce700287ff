using VortaRun.Engine;

namespace ZLT.Connectivity.Internal;

/// <summary>Takes the device's messages about its network; the device finds it by its object's name.</summary>
public sealed class NetworkStateReceiver : Component
{
    public static readonly GameEvent<bool> onNetworkStateChangeEvent = new();

    public static void Create()
    {
        if (SceneObject.Find(nameof(NetworkStateReceiver)) == null)
        {
            var receiver = new SceneObject(nameof(NetworkStateReceiver));
            receiver.AddComponent<NetworkStateReceiver>();
            receiver.Persist();
        }
    }

    public void NetworkStateChange(string isConnectedString) => onNetworkStateChangeEvent.Fire(isConnectedString == "1");
}
