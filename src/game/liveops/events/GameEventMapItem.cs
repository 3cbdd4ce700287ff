/*
 * Keeps the state of the map pin in step with the events manager and the network. It listens to
 * network changes only while enabled and refreshes on each of them.
 */
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Leads to the live events from the map; a dot tells that one is running.</summary>
public sealed class GameEventMapItem(MapItemParts parts) : MapItem(parts)
{
    private static GameEventsManager Manager => GameEventsManager.Instance;

    public override void SetGrayedOut(bool grayedOut)
    {
        base.SetGrayedOut(grayedOut);
        Pin.State = grayedOut ? UI.PinState.Finished : UI.PinState.Normal;
    }

    public override void Refresh()
    {
        base.Refresh();
        // Being offline grays the pin out only if the version wasn't checked in this session;
        // after a check, a lost connection doesn't.
        SetGrayedOut(Manager.IsSwitchedOff || (!GameSessionInfo.wasVersionChecked && !Connectivity.IsInternetConnected()));
        Pin.HasNews = Manager.IsAnyEventOngoing;
    }

    protected override void OnEnabled()
    {
        Connectivity.networkStateChange.Add(NetworkChanged);
        Refresh();
    }

    protected override void OnDisabled() => Connectivity.networkStateChange.Remove(NetworkChanged);

    private void NetworkChanged(bool isConnected) => Refresh();
}
