namespace VortaRun.Services;

/// <summary>Tells how the device is connected.</summary>
/// <remarks>
/// While registered, it tells the scene object "NetworkStateReceiver" of each change with the message
/// "NetworkStateChange" and the text "1" when connected, "0" when not.
/// </remarks>
public interface IConnectivity
{
    bool IsConnected { get; }

    bool IsConnectedWifi { get; }

    bool IsConnectedMobile { get; }

    bool IsConnectedFast { get; }

    void Register();

    void Deregister();
}
