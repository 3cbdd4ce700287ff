using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Keeps the handle of a scroll bar at one length, however long the list is.</summary>
public sealed class ScrollbarSizeOverrider : Component
{
    /// <summary>The handle's part of the bar.</summary>
    public float size;

    /// <summary>The handle, as long as the bar at its full scale.</summary>
    public required Transform scrollBar;

    public void ScrollViewPosChanged(Vector2 pos) => scrollBar.LocalScale = scrollBar.LocalScale with { Y = size };

    protected override void OnStarted() => ScrollViewPosChanged(default);
}
