using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Tells everyone, components or not, when the game is minimised, restored, loses or regains the focus, or ends.</summary>
public sealed class AppStateEventDispatcher : Component
{
    public static readonly GameEvent WillPause = new();
    public static readonly GameEvent WillResume = new();
    public static readonly GameEvent WillLoseFocus = new();

    /// <summary>The player is back, from another window or a race, or in one that was paused: what has become due meanwhile is done.</summary>
    public static readonly GameEvent WillRegainFocus = new();

    public static readonly GameEvent WillQuit = new();

    private static readonly PerRun<AppStateEventDispatcher?> Live = new(() => null);

    public static void Create()
    {
        if (!Live.Value.IsAlive())
        {
            Live.Value = CreationHelper.SpawnScriptInstance<AppStateEventDispatcher>(PersistentAnchor.Get());
        }
    }

    protected override void OnPause(bool isPaused)
    {
        ClockLeap.CheckDate();
        if (isPaused)
        {
            RaiseOutsideLoader(WillPause, "Will pause");
        }
        else
        {
            RaiseOutsideLoader(WillResume, "Will resume");
        }
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus)
        {
            RaiseOutsideLoader(WillRegainFocus, "Will regain focus");
        }
        else
        {
            RaiseOutsideLoader(WillLoseFocus, "Will lose focus");
        }
    }

    protected override void OnQuit() => Raise(WillQuit, "Will quit");

    private static void RaiseOutsideLoader(GameEvent change, string message)
    {
        if (!Global.PauseEventSuppressed)
        {
            Raise(change, message);
        }
    }

    private static void Raise(GameEvent change, string message)
    {
        Log.Info("[AppStateDispatcher] " + message);
        change.Fire();
    }
}
