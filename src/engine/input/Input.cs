using System.Numerics;
using System.Runtime.InteropServices;

namespace VortaRun.Engine;

/// <summary>What the player does, frame by frame.</summary>
public static class Input
{
    private static readonly PerRun<InputState> Current = new(() => new InputState());

    /// <summary>The touches that are free for the objects of the scene.</summary>
    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(Current.Value.Touches);

    /// <summary>Whether several fingers may touch at once.</summary>
    public static bool IsMultiTouch
    {
        get => Current.Value.IsMultiTouch;
        set => Current.Value.IsMultiTouch = value;
    }

    /// <summary>The pointer in pixels, y up; it can be read whether or not anything is pressed.</summary>
    public static Vector2 Pointer => Current.Value.Now.Pointer;

    public static float Wheel => Current.Value.Now.Wheel;

    /// <summary>Gives the engine the player's state for the coming frame.</summary>
    public static void Feed(InputSnapshot snapshot) => Current.Value.Feed(snapshot);

    public static bool IsHeld(Key key) => Current.Value.Keys.HeldKeys.Contains(key);

    /// <summary>Whether the key went down in this frame.</summary>
    public static bool WasPressed(Key key) => Current.Value.Keys.PressedKeys.Contains(key);

    /// <summary>Whether any key or the pointer went down in this frame.</summary>
    public static bool WasAnythingPressed => Current.Value.Now.PointerPresses > 0 || Current.Value.Keys.PressedKeys != default;

    /// <summary>Lets keys press a place on the screen like a finger; while there is no such place they do nothing.</summary>
    /// <param name="countsWhenHeld">Keys that went down earlier press the place as soon as there is one.</param>
    public static void MapKeys(int fingerId, KeySet keys, Func<Vector2?> place, bool countsWhenHeld = false) =>
        Current.Value.MapKeys(fingerId, keys, place, countsWhenHeld);

    /// <summary>Takes the keys off a finger; what it holds is let go.</summary>
    public static void UnmapKeys(int fingerId) => Current.Value.UnmapKeys(fingerId);

    public static void AddTaker(TouchOrder order, ITouchTaker taker) => Current.Value.AddTaker(order, taker);

    /// <summary>Lets the keyboard type into a line that starts with a text; a line typed into before is closed.</summary>
    public static TypedLine OpenLine(string text) => Current.Value.OpenLine(text);

    /// <summary>Ends all that is held, as when the window loses the focus.</summary>
    internal static void Cancel() => Current.Value.Cancel();

    internal static void BeginFrame() => Current.Value.BeginFrame();
}
