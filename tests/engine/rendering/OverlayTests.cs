/*
 * Checks that overlay controls react to fed input and hide it from the scene. The controls are
 * called anew in each frame by a probe, and Press feeds a pointer and runs the frames.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests.Rendering;

public class OverlayTests : EngineFixture
{
    private static readonly Rect Area = new(100, 50, 200, 40);

    [Fact]
    public void A_button_answers_once_when_pressed_and_keeps_the_touch_from_the_scene()
    {
        int presses = 0, held = 0, touches = 0;
        AddProbe(setUp: probe => probe.Frame = _ =>
        {
            presses += Overlay.Button(Area, "Go") ? 1 : 0;
            held += Overlay.RepeatButton(Area, "Hold") ? 1 : 0;
            touches += Input.Touches.Length;
        });
        Frames(2);
        // Overlay areas count y from the top and the pointer from the bottom, hence the
        // subtraction: 60 from the top lies within 50 to 90.
        Press(new(150, Screen.Height - 60), 3);

        Assert.Equal((1, 3, 0), (presses, held, touches));
        Press(new(150, 60), 1);
        // A press outside the area reaches the scene twice, in the frame held down and in the one
        // of release.
        Assert.Equal((1, 3, 2), (presses, held, touches));
    }

    [Fact]
    public void A_text_field_takes_what_is_typed()
    {
        var text = "ab";
        AddProbe(setUp: probe => probe.Frame = _ => text = Overlay.TextField(Area, text));
        Frames(2);
        Press(new(150, Screen.Height - 60), 1);
        Input.Feed(new() { Text = "\bc" });
        Frames(1);

        Assert.Equal("ac", text);
    }

    private static void Press(Vector2 point, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Input.Feed(new() { Pointer = point, IsPointerDown = true });
            Frames(1);
        }
        Input.Feed(new() { Pointer = point });
        Frames(1);
    }
}
