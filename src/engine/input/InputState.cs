/*
 * Joins fed snapshots into one input per frame and turns it into touches, each followed by one
 * taker or listed for whoever asks. Feed may run many times between frames; BeginFrame then uses
 * up what was joined, withholds system shortcuts, types into the open line and moves first the
 * mouse finger, then those moved by keys. Each finger's step goes through Move to Deliver, which
 * picks the taker when a touch begins. Now, Keys and Touches describe that frame until the next
 * BeginFrame.
 */
using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Works out of the fed snapshots what is new in each frame, and who gets each touch.</summary>
internal sealed class InputState
{
    /// <summary>Any other key that goes down while one of these is held is meant for the system.</summary>
    private static readonly KeySet Modifiers =
        new(Key.LeftControl, Key.RightControl, Key.LeftAlt, Key.RightAlt, Key.LeftSuper, Key.RightSuper);

    /// <summary>These write nothing, so they lead out of a line of text too.</summary>
    private static readonly KeySet Ways = new(Key.Up, Key.Down, Key.Left, Key.Right, Key.Tab);

    private readonly Finger mouse = new(0);
    private readonly List<KeyFinger> keyFingers = [];
    private readonly List<(TouchOrder Order, ITouchTaker Taker)> takers = [];
    private readonly CanvasPointer canvas = new();
    private InputSnapshot next = new();

    /// <summary>The keys that are the system's until they are let go.</summary>
    private KeySet shortcut;

    public InputState() => AddTaker(TouchOrder.Canvas, canvas);

    /// <summary>
    /// Holds only touches that no taker took. BeginFrame clears and refills this same list, so copy
    /// what must outlast the frame.
    /// </summary>
    public List<Touch> Touches { get; } = [];

    public bool IsMultiTouch { get; set; } = true;

    /// <summary>This frame's input with every press and release in it.</summary>
    public InputSnapshot Now { get; private set; } = new();

    /// <summary>The same for keys, without those that write or end a text.</summary>
    public InputSnapshot Keys { get; private set; } = new();

    public TypedLine? Line { get; private set; }

    public void Feed(InputSnapshot snapshot) => next = next.Then(snapshot);

    public void BeginFrame()
    {
        Now = WithoutShortcuts(next);
        // Held keys and the pointer carry over, so they last through a frame for which nothing is
        // fed; presses, wheel and text count once.
        next = next.Lasting();
        // Chosen before Type can drop the line, so the Escape that cancels it is still kept out of
        // Keys in that frame.
        Keys = Line == null ? Now : new InputSnapshot { HeldKeys = Now.HeldKeys & Ways, PressedKeys = Now.PressedKeys & Ways };
        Type();

        Touches.Clear();
        canvas.Hover(Now.Pointer);
        Move(mouse, Now.Pointer, Now.IsPointerDown, Now.PointerPresses, Now.WasPointerReleased);
        foreach (var item in keyFingers)
        {
            var isDown = Keys.HeldKeys.Overlaps(item.Keys);
            var wasPressed = Keys.PressedKeys.Overlaps(item.Keys) || (item.CountsWhenHeld && isDown && !item.Finger.IsHeld);
            if (item.Finger.IsHeld)
            {
                Move(item.Finger, item.Position, isDown, presses: 0, wasReleased: false);
            }
            else if (wasPressed && item.Place() is { } place)
            {
                item.Position = place;
                Move(item.Finger, place, isDown, presses: 1, wasReleased: false);
            }
        }
        keyFingers.RemoveAll(static item => item.IsUnmapped && !item.Finger.IsHeld);
    }

    public void Cancel()
    {
        // Only the position survives, so a key still down in the next fed snapshot counts as newly
        // pressed.
        next = new InputSnapshot { Pointer = next.Pointer };
        mouse.Cancel();
        keyFingers.ForEach(static item => item.Finger.Cancel());
    }

    public void MapKeys(int fingerId, KeySet keys, Func<Vector2?> place, bool countsWhenHeld)
    {
        UnmapKeys(fingerId);
        keyFingers.Add(new KeyFinger(new Finger(fingerId), keys, place, countsWhenHeld));
    }

    public void UnmapKeys(int fingerId)
    {
        foreach (var item in keyFingers)
        {
            if (item.Finger.Id == fingerId)
            {
                item.IsUnmapped = true;
                item.Finger.Cancel();
            }
        }
    }

    public void AddTaker(TouchOrder order, ITouchTaker taker)
    {
        takers.Add((order, taker));
        takers.Sort(static (a, b) => a.Order.CompareTo(b.Order));
    }

    public TypedLine OpenLine(string text)
    {
        Line?.Close();
        return Line = new TypedLine(text);
    }

    /// <summary>
    /// Only keys pressed while a modifier is involved are withheld; one held before it stays with
    /// the game. With Alt held, pressing Tab makes the shortcut Alt and Tab; when Alt is let go
    /// first, Tab alone remains in it and stays hidden until it is let go too. Forgetting comes
    /// last, so a key that went down and up between frames is still removed from this one.
    /// </summary>
    private InputSnapshot WithoutShortcuts(InputSnapshot snapshot)
    {
        // One that was let go since the last frame may have been held when the key went down.
        if ((snapshot.HeldKeys | snapshot.PressedKeys | shortcut).Overlaps(Modifiers))
        {
            shortcut |= snapshot.PressedKeys;
        }
        var own = snapshot with { HeldKeys = snapshot.HeldKeys - shortcut, PressedKeys = snapshot.PressedKeys - shortcut };
        shortcut &= snapshot.HeldKeys;
        return own;
    }

    private void Type()
    {
        // Enter only marks the line done; the next frame's call closes it, and Keys is
        // unrestricted in the frame after that.
        Line?.Type(Now.Text, Now.PressedKeys.Contains(Key.Enter), Now.PressedKeys.Contains(Key.Escape));
        if (Line is { IsActive: false })
        {
            Line = null;
        }
    }

    private void Move(Finger finger, Vector2 position, bool isDown, int presses, bool wasReleased)
    {
        if (finger.IsHeld)
        {
            Deliver(finger, finger.GoOn(position, isDown, presses, wasReleased));
        }
        else if (finger.WantsToBegin(presses) && (IsMultiTouch || !IsAnyHeld()))
        {
            Deliver(finger, finger.Begin(position, isDown, presses));
        }
    }

    private bool IsAnyHeld() => mouse.IsHeld || keyFingers.Exists(static item => item.Finger.IsHeld);

    /// <summary>
    /// The first taker in order that accepts the beginning gets the rest of the touch. If none
    /// does, Find gives a default pair whose Taker is null, and the touch goes to Touches in each
    /// of its frames.
    /// </summary>
    private void Deliver(Finger finger, Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            finger.Taker = takers.Find(item => item.Taker.TryTake(touch)).Taker;
        }
        else
        {
            finger.Taker?.Follow(touch);
        }
        if (finger.Taker == null)
        {
            Touches.Add(touch);
        }
    }

    /// <summary>A finger moved by keys.</summary>
    private sealed class KeyFinger(Finger finger, KeySet keys, Func<Vector2?> place, bool countsWhenHeld)
    {
        public Finger Finger => finger;

        public KeySet Keys => keys;

        public Func<Vector2?> Place => place;

        public bool CountsWhenHeld => countsWhenHeld;

        public Vector2 Position { get; set; }

        public bool IsUnmapped { get; set; }
    }
}
