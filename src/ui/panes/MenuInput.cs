using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>Whether the menu takes input.</summary>
public static class MenuInput
{
    private static readonly PerRun<State> Process = new(() => new State());

    /// <summary>While a pane changes or a screen runs a sequence of its own, the menu takes no input.</summary>
    public static ref bool Suppressed => ref Process.Value.Suppressed;

    /// <summary>While the loader covers the menu, it takes no input.</summary>
    public static ref bool SuppressedByLoader => ref Process.Value.SuppressedByLoader;

    /// <summary>An advertisement that is about to open holds the game as an open one does.</summary>
    public static bool IsHeldByAd => AdManager.HasInstance && AdManager.Instance.IsAdUnderWay;

    public static bool Enabled => !Suppressed && !SuppressedByLoader && !IsHeldByAd;

    /// <summary>While set, menu buttons work whatever the tutorial restricts.</summary>
    public static ref bool CanOverride => ref Process.Value.CanOverride;

    private sealed class State
    {
        public bool Suppressed;
        public bool SuppressedByLoader;
        public bool CanOverride;
    }
}
