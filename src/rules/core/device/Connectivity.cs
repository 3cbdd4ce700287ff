using VortaRun.Engine;
using ZLT.Connectivity.Internal;

namespace VortaRun.Rules;

/// <summary>Tells whether the game reaches the internet, and when that changes.</summary>
public sealed class Connectivity : ConnectivityBase
{
    /// <summary>Raised with whether there is a connection now.</summary>
    public static readonly GameEvent<bool> networkStateChange = new();

    private static readonly PerRun<Connectivity?> Live = new(() => null);

    public static Connectivity Instance
    {
        get
        {
            Create();
            return Live.Value!;
        }
    }

    public static void Create()
    {
        if (!Live.Value.IsAlive())
        {
            CreationHelper.SpawnScriptInstance<Connectivity>(anchor: null).Init();
        }
    }

    public static bool IsInternetConnected() => Instance.IsConnected();

    public void Init()
    {
        Object.Persist();
        Live.Value = this;
        InitInternal();
        Register();
        onNetworkStateChangeEvent.Add(NetworkStateChangeEvent);
    }

    private static void NetworkStateChangeEvent(bool isConnected)
    {
        Log.Info($"Network state changed to: {isConnected}");
        networkStateChange.Fire(isConnected);
    }
}
