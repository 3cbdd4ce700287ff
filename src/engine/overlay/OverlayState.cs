/*
 * Keeps the overlay's elements for one frame and matches touches against them. The first access to
 * the items in a frame empties the lists, so a touch that comes earlier is tested against the
 * areas of the frame before. Holding, pressing and editing are told by comparing areas by value,
 * so an element that moves loses them.
 */
using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Remembers between frames where the overlay can be pressed, and takes those presses from everyone else.</summary>
internal sealed class OverlayState : ITouchTaker
{
    private readonly List<OverlayItem> items = [];
    private readonly List<Rect> pressable = [];
    private Rect? held;
    private long pressFrame;
    private long frame;
    private Rect? edited;
    private TypedLine? line;

    public OverlayState() => Input.AddTaker(TouchOrder.Overlay, this);

    public IReadOnlyList<OverlayItem> Items
    {
        get
        {
            BeginFrame();
            return items;
        }
    }

    public void Add(in OverlayItem item)
    {
        BeginFrame();
        items.Add(item);
        if (item.Kind != OverlayKind.Box)
        {
            pressable.Add(item.Area);
        }
    }

    public bool IsHeld(Rect area) => held == area;

    /// <summary>
    /// True only in the frame whose count TryTake noted, so touches must be handed out before the
    /// elements are asked for.
    /// </summary>
    public bool IsPressed(Rect area) => held == area && pressFrame == GameEngine.Time.FrameCount;

    public bool IsEdited(Rect area) => edited == area && line is { IsActive: true };

    public string Edit(Rect area, string text)
    {
        if (IsPressed(area) && !IsEdited(area))
        {
            edited = area;
            line = Input.OpenLine(text);
        }
        // After the line ends its text still counts, unless it was cancelled; then the caller's
        // own text comes back.
        return edited == area && line is { IsCancelled: false } ? line.Text : text;
    }

    public bool TryTake(Touch touch)
    {
        // Areas asked for in frame 10 can still be pressed in frame 11, but not in 12.
        if (frame < GameEngine.Time.FrameCount - 1)
        {
            return false; // Nobody has asked for the overlay in the last frame.
        }
        var point = new Vector2(touch.Position.X, Screen.Height - touch.Position.Y);
        foreach (var area in pressable)
        {
            if (area.Contains(point))
            {
                (held, pressFrame) = (area, GameEngine.Time.FrameCount);
                return true;
            }
        }
        return false;
    }

    public void Follow(Touch touch)
    {
        if (touch.IsOver)
        {
            held = null;
        }
    }

    private void BeginFrame()
    {
        if (frame != GameEngine.Time.FrameCount)
        {
            frame = GameEngine.Time.FrameCount;
            items.Clear();
            pressable.Clear();
        }
    }
}
