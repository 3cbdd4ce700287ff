using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lays out the boxes below it just before a picture is drawn, when something has changed.</summary>
public sealed class ScreenLayout : Component
{
    /// <summary>Half the height that the menu's camera shows.</summary>
    public const float HalfHeight = 384;

    /// <summary>From this ratio of width to height on, names and words have their room; narrower screens show signs only.</summary>
    private const float WideAspect = 1.7f;

    private Vector2 lastRoom;
    private bool isStale = true;

    /// <summary>The part of the scene that the window shows.</summary>
    public static Vector2 VisibleSize => new(2 * HalfHeight * Screen.Aspect, 2 * HalfHeight);

    public static bool IsWide => Screen.Aspect >= WideAspect;

    /// <summary>Counts the layouts, so that a part knows whether its last measures still hold.</summary>
    internal static int Pass { get; private set; }

    public void Invalidate() => isStale = true;

    /// <summary>Lays out at once, for who needs sizes in the same frame.</summary>
    public void Refresh()
    {
        var room = VisibleSize;
        if (!isStale && room == lastRoom)
        {
            return;
        }
        (isStale, lastRoom) = (false, room);
        Pass++;
        if (GetComponent<Element>() is { } box)
        {
            box.Place(box.Measure(room));
        }
    }

    protected override void OnEnabled()
    {
        Invalidate();
        Cameras.WillDraw.Add(Refresh);
    }

    protected override void OnDisabled() => Cameras.WillDraw.Remove(Refresh);
}
