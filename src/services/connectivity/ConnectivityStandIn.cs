/*
 * Turns changes of the network switch into messages to a scene object. Each change is posted
 * through Report and reaches Tell on a later frame, after the control's delay. The properties
 * instead work out their answer from the current state whenever they are read.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Reports the game's one network switch as the device would.</summary>
public sealed class ConnectivityStandIn : StandIn, IConnectivity
{
    private bool isRegistered;

    public ConnectivityStandIn(ServiceEnvironment environment)
        : base(environment) => environment.Network.Changed.Add(isConnected => Report(() => Tell(isConnected)));

    /// <summary>A mobile connection instead of the usual one.</summary>
    public bool IsMobile { get; set; }

    public bool IsConnected => IsReachable;

    public bool IsConnectedWifi => IsConnected && !IsMobile;

    public bool IsConnectedMobile => IsConnected && IsMobile;

    public bool IsConnectedFast => IsConnectedWifi;

    public void Register()
    {
        Note("register");
        isRegistered = true;
    }

    public void Deregister()
    {
        Note("deregister");
        isRegistered = false;
    }

    private void Tell(bool isConnected)
    {
        // Checked on delivery, not when the switch changed: deregistering in between drops the
        // message, and registering in between lets it through.
        if (isRegistered)
        {
            Note($"changed to {isConnected}");
            SceneObject.Find("NetworkStateReceiver")?.SendMessage("NetworkStateChange", isConnected ? "1" : "0");
        }
    }
}
