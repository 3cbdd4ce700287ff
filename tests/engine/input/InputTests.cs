/*
 * Checks how raw input snapshots turn into touches, key states and typed lines, frame by frame.
 * Input.Feed takes what the device reported; the Frame helper feeds at most one snapshot, runs one
 * frame and returns each touch as finger id and phase. Mapped keys act as further fingers with ids
 * of their own, beside finger 0 of the mouse. Input is static and keeps its state from step to
 * step, so the order of the calls within a test matters.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests;

public sealed class InputTests : EngineFixture
{
    private static readonly Vector2 Here = new(100, 200);
    private static readonly Vector2 There = new(110, 200);

    [Fact]
    public void The_mouse_is_finger_0_and_stays_readable_after_its_release()
    {
        Assert.Equal([], Frame(new() { Pointer = Here }));
        Assert.Equal([(0, TouchPhase.Began)], Frame(new() { Pointer = Here, IsPointerDown = true }));
        Assert.Equal([(0, TouchPhase.Stationary)], Frame());
        Assert.Equal([(0, TouchPhase.Moved)], Frame(new() { Pointer = There, IsPointerDown = true }));
        Assert.Equal([(0, TouchPhase.Ended)], Frame(new() { Pointer = There }));
        Assert.Equal([], Frame());
        Assert.Equal(There, Input.Pointer);
    }

    [Fact]
    public void Clicks_quicker_than_a_frame_are_not_lost()
    {
        // Press and release both arrive before a frame has run. They are spread over two frames,
        // so that game code sees Began and Ended one after the other.
        Input.Feed(new() { IsPointerDown = true });
        Input.Feed(new());
        Assert.Equal([(0, TouchPhase.Began)], Frame());
        Assert.Equal([(0, TouchPhase.Ended)], Frame());

        Frame(new() { IsPointerDown = true });
        // The button is down, then goes up and down again between two frames. The old touch must
        // end before the new one begins, which takes two frames.
        Input.Feed(new());
        Input.Feed(new() { IsPointerDown = true });
        Assert.Equal([(0, TouchPhase.Ended)], Frame());
        Assert.Equal([(0, TouchPhase.Began)], Frame());
        Assert.Equal([(0, TouchPhase.Stationary)], Frame());

        Frame(new());
        // Here a single snapshot reports a whole click through its press count and release flag,
        // with IsPointerDown left false. Two of them make four phases, one per frame, and the
        // fifth frame shows that nothing follows.
        Input.Feed(new() { PointerPresses = 1, WasPointerReleased = true });
        Input.Feed(new() { PointerPresses = 1, WasPointerReleased = true });
        Assert.Equal(
            [TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended],
            Enumerable.Range(0, 5).SelectMany(_ => Frame()).Select(touch => touch.Item2));
    }

    [Fact]
    public void Keys_press_their_place_beside_the_mouse()
    {
        // The mapping asks for the place through a delegate, so changing this variable later moves
        // or removes the button without mapping it again.
        Vector2? button = There;
        Input.MapKeys(10, new KeySet(Key.Up, Key.W), () => button);

        Frame(new() { Pointer = Here, IsPointerDown = true, HeldKeys = new KeySet(Key.W) });

        Assert.Equal([(0, Here), (10, There)], Input.Touches.ToArray().Select(touch => (touch.FingerId, touch.Position)));
        Assert.Equal([(0, TouchPhase.Ended), (10, TouchPhase.Stationary)], Frame(new() { Pointer = Here, HeldKeys = new KeySet(Key.W) }));
        Assert.Equal([(10, TouchPhase.Ended)], Frame(new() { Pointer = Here }));
        // Without a place the key has nothing to press, so holding W yields no touch.
        button = null;
        Assert.Equal([], Frame(new() { HeldKeys = new KeySet(Key.W) }));
    }

    [Fact]
    public void Losing_the_focus_cancels_what_is_held()
    {
        Input.MapKeys(10, new KeySet(Key.Up), () => Here);
        Frame(new() { IsPointerDown = true, HeldKeys = new KeySet(Key.Up) });

        GameEngine.LoseFocus();

        // The last snapshot still says that button and key are down, yet both fingers are
        // cancelled once and do not begin again in the next frame.
        Assert.Equal([(0, TouchPhase.Cancelled), (10, TouchPhase.Cancelled)], Frame());
        Assert.Equal([], Frame());
        Assert.False(Input.IsHeld(Key.Up));
    }

    [Fact]
    public void A_key_is_pressed_for_one_frame_and_held_for_many()
    {
        Frame(new() { HeldKeys = new KeySet(Key.Escape) });
        Assert.True(Input.WasPressed(Key.Escape));
        Frame();

        Assert.False(Input.WasPressed(Key.Escape));
        Assert.True(Input.IsHeld(Key.Escape));
    }

    [Theory]
    [InlineData(Key.LeftAlt)]
    [InlineData(Key.RightControl)]
    [InlineData(Key.LeftSuper)]
    public void Keys_pressed_together_with_one_of_the_systems_do_nothing(Key modifier)
    {
        Input.MapKeys(10, new KeySet(Key.W), () => Here);
        Input.MapKeys(11, new KeySet(Key.Enter), () => There);
        Frame(new() { HeldKeys = new KeySet(Key.W) });

        // W was down before the modifier came, so its finger stays. Enter, which joins while the
        // modifier is held, never starts finger 11.
        Assert.Equal([(10, TouchPhase.Stationary)], Frame(new() { HeldKeys = new KeySet(Key.W, modifier) }));
        Assert.False(Input.WasAnythingPressed);
        Assert.Equal([(10, TouchPhase.Stationary)], Frame(new() { HeldKeys = new KeySet(Key.W, modifier, Key.Enter) }));
        // Enter outlasts the modifier but still counts as part of the shortcut. It has to be let
        // go, as the empty snapshot below does, before it can press again.
        Assert.Equal([(10, TouchPhase.Ended)], Frame(new() { HeldKeys = new KeySet(Key.Enter) }));
        Assert.False(Input.IsHeld(Key.Enter));
        Frame(new());
        Assert.Equal([(11, TouchPhase.Began)], Frame(new() { HeldKeys = new KeySet(Key.Enter) }));
    }

    [Fact]
    public void A_shortcut_is_none_the_less_one_for_being_let_go_before_the_next_frame()
    {
        Frame(new() { HeldKeys = new KeySet(Key.LeftAlt) });
        // PressedKeys reports a key that went down since the last snapshot and may be up again.
        // Alt was held in the snapshot before, so this Enter belongs to a shortcut; the next one
        // has no modifier before it and counts.
        Frame(new() { PressedKeys = new KeySet(Key.Enter) });
        Assert.False(Input.WasPressed(Key.Enter));
        Frame(new() { PressedKeys = new KeySet(Key.Enter) });
        Assert.True(Input.WasPressed(Key.Enter));
    }

    [Fact]
    public void While_a_line_is_typed_the_keys_do_nothing_else()
    {
        Input.MapKeys(10, new KeySet(Key.W), () => Here);
        var line = Input.OpenLine("Ann");

        // Characters apply in order: Ann, Annw, Ann, An, An😀, An😀e, An😀.
        Assert.Equal([], Frame(new() { HeldKeys = new KeySet(Key.W), Text = "w\b\b😀e\b" }));
        Assert.Equal("An😀", line.Text);
        // One backspace removes the whole emoji, though it takes two chars in a string. After
        // Enter the line stays active for the rest of this frame, which keeps that key from the
        // game.
        Frame(new() { Text = "\b", HeldKeys = new KeySet(Key.Enter) });

        Assert.Equal(("An", true, true), (line.Text, line.IsDone, line.IsActive));
        Frame();
        Assert.False(line.IsActive);
        Frame(new() { HeldKeys = new KeySet(Key.W) });
        Assert.True(Input.WasPressed(Key.W));
    }

    [Fact]
    public void Escape_cancels_the_line_and_is_no_back_key()
    {
        var line = Input.OpenLine("Ann");

        Frame(new() { Text = "a", HeldKeys = new KeySet(Key.Escape) });

        // Text from the same snapshot is still added before Escape cancels. Unlike Enter, Escape
        // ends the line within the frame.
        Assert.Equal(("Anna", true, false), (line.Text, line.IsCancelled, line.IsActive));
        Assert.False(Input.WasPressed(Key.Escape));
        // Escape is still held here, and closing the line must not turn it into a fresh press.
        Frame();
        Assert.False(Input.WasPressed(Key.Escape));
    }

    private static (int, TouchPhase)[] Frame(InputSnapshot? snapshot = null)
    {
        // Null means no news from the device, which differs from an empty snapshot: that one
        // reports everything as let go.
        if (snapshot is { } fed)
        {
            Input.Feed(fed);
        }
        Frames(1);
        return Array.ConvertAll(Input.Touches.ToArray(), touch => (touch.FingerId, touch.Phase));
    }
}
