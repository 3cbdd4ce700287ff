using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;

namespace VortaRun.Game.UI;

/// <summary>The controller of the menu scene: what is open, what comes next, and whether the player may act now.</summary>
public sealed partial class MenuControl : Component, IEscapeBackable, IPaneHost
{
    private static readonly PerRun<State> Process = new(() => new State());

    /// <summary>The controller of the open menu, or none.</summary>
    public static MenuControl? instance => Process.Value.Live;

    /// <summary>Raised with each pane that has finished showing.</summary>
    public static GameEvent<PaneType> PaneLoadedEvent { get; } = new();

    /// <summary>While a pane changes or a screen runs a sequence of its own, the menu takes no input.</summary>
    public static ref bool InputSuppressed => ref MenuInput.Suppressed;

    /// <summary>While the loader covers the menu, it takes no input.</summary>
    public static ref bool InputSuppressedByLoader => ref MenuInput.SuppressedByLoader;

    public static bool InputEnabled => MenuInput.Enabled;

    /// <summary>While set, menu buttons work whatever the tutorial restricts.</summary>
    public static ref bool canOverride => ref MenuInput.CanOverride;

    /// <summary>The kind of the last finished race.</summary>
    public static ref RaceVariant lastRaceVariant => ref Process.Value.LastRaceVariant;

    /// <summary>Set on the way out of the menu scene; no popup opens any more.</summary>
    public bool IsPreparingForSceneChange { get; private set; }

    public override int Order => -200;

    public static string GetTag() => "[Menu] ";

    public Camera? GetUICamera() => mainCam;

    public Camera? GetShowcaseCamera() => mainShowcase?.GetCurrentCamera();

    public void ToggleTopBar(bool shouldShow) => InfoBar.instance?.Toggle(shouldShow);

    public void ToggleBackButton(bool shouldShow) => InfoBar.instance?.ToggleBackButton(shouldShow);

    /// <summary>Tells every pane that the menu scene ends, and lets no more touches in.</summary>
    public void PrepareForSceneChange()
    {
        IsPreparingForSceneChange = true;
        foreach (var pane in panes.Values)
        {
            pane.WillChangeScene();
        }
        touchController?.Toggle(false);
    }

    protected override void OnCreated()
    {
        Process.Value.Live = this;
        IPaneHost.Current = this;
        InputSuppressed = false;
        InputSuppressedByLoader = true;
        foreach (var pane in AllPanes())
        {
            panes.Add(pane.type, pane);
            pane.Object.SetActive(false);
        }
        GameEngine.Time.Scale = 1;
    }

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && !Global.PauseEventSuppressed)
        {
            Log.Info($"{GetTag()}Player came back from background, refreshing top pane");
            if (InputEnabled)
            {
                RefreshCurrentPane();
            }
        }
    }

    protected override void OnDestroyed()
    {
        EscapeButtonHandler.Deregister(this);
        if (instance == this)
        {
            Process.Value.Live = null;
            IPaneHost.Current = null;
        }
    }

    /// <summary>What outlives the menu scene.</summary>
    private sealed class State
    {
        public MenuControl? Live;
        public bool IsFirstMenuEntry = true;
        public RaceVariant LastRaceVariant = RaceVariant.Debug;
    }
}
