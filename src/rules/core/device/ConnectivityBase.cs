/*
 * Passes connection questions on to the host and turns the receiver's network changes into an
 * event of its own. A derived class calls InitInternal to hook up the receiver and Register to
 * start listening; after that OnPause stops and resumes the listening.
 */
using VortaRun.Engine;
using VortaRun.Services;

namespace ZLT.Connectivity.Internal;

/// <summary>Listens to the device's network and announces its changes; it hears none while the game is minimised.</summary>
public abstract class ConnectivityBase : Component
{
    /// <summary>Raised with whether there is a connection now.</summary>
    public static readonly GameEvent<bool> onNetworkStateChangeEvent = new();

    /// <summary>
    /// Writes no log line, unlike the other questions: Connectivity asks this every second.
    /// </summary>
    public bool IsConnected() => Hosted.Connectivity.IsConnected;

    public bool IsConnectedWifi()
    {
        Log.Info("IsConnectedWifi");
        return Hosted.Connectivity.IsConnectedWifi;
    }

    public bool IsConnectedMobile()
    {
        Log.Info("IsConnectedMobile");
        return Hosted.Connectivity.IsConnectedMobile;
    }

    public bool IsConnectedFast()
    {
        Log.Info("IsConnectedFast");
        return Hosted.Connectivity.IsConnectedFast;
    }

    public void Register()
    {
        Log.Info("Register");
        Hosted.Connectivity.Register();
    }

    public void Deregister()
    {
        Log.Info("Deregister");
        Hosted.Connectivity.Deregister();
    }

    protected void InitInternal()
    {
        Log.Info("InitInternal");
        NetworkStateReceiver.Create();
        NetworkStateReceiver.onNetworkStateChangeEvent.Add(OnNetworkStateChangeEvent);
    }

    /// <summary>
    /// A derived class that overrides this must call the base, or listening goes on while the game
    /// is minimised.
    /// </summary>
    protected override void OnPause(bool isPaused)
    {
        if (isPaused)
        {
            Deregister();
        }
        else
        {
            Register();
        }
    }

    private static void OnNetworkStateChangeEvent(bool isConnected)
    {
        Log.Info("NetworkStateChanged base");
        // The event is static, so its subscribers hear the change whichever derived class hooked
        // up the receiver.
        onNetworkStateChangeEvent.Fire(isConnected);
    }
}
