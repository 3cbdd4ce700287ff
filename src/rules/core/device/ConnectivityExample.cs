/*
 * Draws a row of buttons that log the kind of connection, and logs network changes for as long as
 * the component lives.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace ZLT.Connectivity.Internal;

/// <summary>Lets developers ask over the picture how the device is connected, and notes every change.</summary>
public sealed class ConnectivityExample : ConnectivityBase
{
    protected override void OnCreated()
    {
        Object.Persist();
        InitInternal();
        Register();
        onNetworkStateChangeEvent.Add(NoteChange);
    }

    protected override void OnFrame()
    {
        GUIGrid.Button(0, 0, "Is conn?");
        // Drawn and asked anew each frame; the answer is logged when Button returns true, after
        // the line that the base method writes itself.
        if (GUIGrid.Button(1, 0, "Is conn\nWIFI?"))
        {
            Log.Info($"Is connected WIFI?: {IsConnectedWifi()}");
        }

        if (GUIGrid.Button(2, 0, "Is conn\nMobile?"))
        {
            Log.Info($"Is connected Mobile?: {IsConnectedMobile()}");
        }

        if (GUIGrid.Button(3, 0, "Is conn\nFast?"))
        {
            Log.Info($"Is connected Fast?: {IsConnectedFast()}");
        }
    }

    /// <summary>
    /// The event is static and outlives this component, so without the removal it would go on
    /// calling NoteChange.
    /// </summary>
    protected override void OnDestroyed() => onNetworkStateChangeEvent.Remove(NoteChange);

    private static void NoteChange(bool isConnected) => Log.Info($"[Connectivity] Network state changed to: {isConnected}");
}
