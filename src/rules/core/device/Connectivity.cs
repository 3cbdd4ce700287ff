using VortaRun.Engine;
using ZLT.Connectivity.Internal;

namespace VortaRun.Rules;

/// <summary>Tells whether the game reaches the internet, and when that changes.</summary>
public sealed class Connectivity : ConnectivityBase
{
    /// <summary>Raised with whether there is a connection now.</summary>
    public static readonly GameEvent<bool> networkStateChange = new();

    /// <summary>
    /// Raised when the player rests in the menu and there is a network, anew after each start, race and break and whenever the network
    /// was gone: what a service has left unanswered is asked again. Its answers may open a box or a question, so the results come first.
    /// </summary>
    public static readonly GameEvent WillAskAgain = new();

    private const float SecondsBetweenLooks = 1;

    private static readonly PerRun<Connectivity?> Live = new(() => null);

    private bool mustAskAgain = true;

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
        AppStateEventDispatcher.WillRegainFocus.Add(() => mustAskAgain = true);
        InvokeRepeating(LookWhetherToAsk, SecondsBetweenLooks, SecondsBetweenLooks);
    }

    private void LookWhetherToAsk()
    {
        if (!IMenu.Current.IsOpen || !IsConnected())
        {
            mustAskAgain = true;
        }
        else if (mustAskAgain && IMenu.Current is { IsAtRest: true, CurrentPane: not PaneType.Results })
        {
            mustAskAgain = false;
            WillAskAgain.Fire();
        }
    }

    private static void NetworkStateChangeEvent(bool isConnected)
    {
        Log.Info($"Network state changed to: {isConnected}");
        networkStateChange.Fire(isConnected);
    }
}
