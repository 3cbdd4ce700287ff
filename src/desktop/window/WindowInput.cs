/*
 * Gathers mouse, keys and typed text into one InputSnapshot with each call of Read, from raylib's
 * state as of the last poll and from the window's own count of presses. The pointer is converted
 * from window coordinates to those of the game's picture. Keys pass through one table, built once,
 * that pairs the window's keys with the core's.
 */
using System.Numerics;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Reads mouse and keyboard of the window as the core wants them.</summary>
internal static class WindowInput
{
    private static readonly (KeyboardKey Window, Key Core)[] Keys = [.. NamedKeys()];

    /// <summary>What has happened since the last reading.</summary>
    public static InputSnapshot Read(GameWindow window)
    {
        bool wasPressed = Raylib.IsMouseButtonPressed(MouseButton.Left);
        // This updates a running count, so it belongs once in each reading, together with what the
        // window tells in that same reading.
        bool wasTapped = window.Presses.HasLostOne(wasPressed, isOurs: window.HasFocus && Raylib.IsCursorOnScreen());
        // A lost tap is over already, so it is given as a press and a release in one snapshot; a
        // press seen and one lost together still count as 1.
        return new()
        {
            Pointer = PointerIn(window),
            IsPointerDown = Raylib.IsMouseButtonDown(MouseButton.Left),
            PointerPresses = wasPressed || wasTapped ? 1 : 0,
            WasPointerReleased = wasTapped || Raylib.IsMouseButtonReleased(MouseButton.Left),
            Wheel = Raylib.GetMouseWheelMove(),
            HeldKeys = HeldKeys(),
            PressedKeys = PressedKeys(),
            Text = TypedText(),
        };
    }

    private static Vector2 PointerIn(GameWindow window)
    {
        var area = window.PictureArea;
        // The mouse comes in screen units, which are fewer than the pixels on a scaled display: at
        // 2 pixels a unit, 100 becomes 200.
        var mouse = Raylib.GetMousePosition() * new Vector2(
            (float)window.PixelWidth / Raylib.GetScreenWidth(), (float)window.PixelHeight / Raylib.GetScreenHeight());
        // The mouse counts down from the top, the picture up from the bottom, so the height is
        // turned round. Over the bars the result lies below 0 or beyond the screen's size; it is
        // not clamped.
        var inPicture = new Vector2(mouse.X - area.X, window.PixelHeight - mouse.Y - area.Y);
        return inPicture / area.Size * new Vector2(Screen.Width, Screen.Height);
    }

    private static KeySet HeldKeys()
    {
        var held = new KeySet();
        foreach (var (window, core) in Keys)
        {
            if (Raylib.IsKeyDown(window))
            {
                held |= new KeySet(core);
            }
        }
        return held;
    }

    // This list also has the keys that went down and up again since the last reading.
    private static KeySet PressedKeys()
    {
        var pressed = new KeySet();
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            foreach (var (window, core) in Keys)
            {
                if ((int)window == key)
                {
                    pressed |= new KeySet(core);
                }
            }
        }
        return pressed;
    }

    private static string TypedText()
    {
        string text = "";
        if (Raylib.IsKeyPressed(KeyboardKey.Backspace) || Raylib.IsKeyPressedRepeat(KeyboardKey.Backspace))
        {
            // Backspace yields no character of its own, so it is put in front of the typed ones as
            // a control character.
            text = "\b";
        }
        for (int character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
        {
            text += char.ConvertFromUtf32(character);
        }
        return text;
    }

    private static IEnumerable<(KeyboardKey Window, Key Core)> NamedKeys()
    {
        foreach (var key in Enum.GetValues<Key>())
        {
            // Digits are named differently on the two sides: Digit3 is 3 past Digit0, which gives
            // the window's key Three. Other keys must share their name with a window key, or
            // Enum.Parse throws while the table is built.
            string name = key switch
            {
                >= Key.Digit0 and <= Key.Digit9 => Enum.GetName(KeyboardKey.Zero + (key - Key.Digit0))!,
                _ => key.ToString(),
            };
            yield return (Enum.Parse<KeyboardKey>(name), key);
        }
        yield return (KeyboardKey.KpEnter, Key.Enter);
        for (int digit = 0; digit <= 9; digit++)
        {
            yield return (KeyboardKey.Kp0 + digit, Key.Digit0 + digit);
        }
    }
}
