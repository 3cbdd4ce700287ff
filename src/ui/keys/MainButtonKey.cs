using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>
/// Lets the Enter key press the button that the player has chosen with other keys, or else the one that leads on: the orange
/// one, else what a lesson points at, the green one, or the only one that is open.
/// </summary>
public static class MainButtonKey
{
    private const int Finger = 20;

    public static void Init() => Input.MapKeys(Finger, new KeySet(Key.Enter), static () =>
    {
        var open = ButtonSpot.FindAll();
        if ((KeyFocus.FindChosen(open) ?? Find(open)) is { } button)
        {
            return button.Area.Center;
        }
        if (SceneObject.FindFirst<IPressedAnywhere>() != null)
        {
            return new Vector2(Screen.Width, Screen.Height) / 2;
        }
        // It touches nothing, and yet the hand was pressing before something came.
        HastyPresses.TryAccept(null, Finger, default);
        return null;
    });

    internal static ButtonSpot? Find(ButtonSpot[] open)
    {
        var buttons = Array.FindAll(open, static spot => LookOf(spot) is { State: ButtonState.Normal, Press: not PressKind.Pays });
        return FindOnly(buttons, static button => button.PoolOfLight != null && button.Color == ButtonColor.Orange)
            ?? FindOnly(buttons, static button => button.Color == ButtonColor.Orange)
            ?? FindPointedAt(open)
            ?? FindOnly(buttons, static button => button.Color == ButtonColor.Green)
            // A video is nothing to run into, and what goes on by itself is not left out.
            ?? (open.Length == 1 && SceneObject.FindFirst<IPressedAnywhere>() == null
                ? FindOnly(buttons, static button => button.Color != ButtonColor.Ads)
                : null);
    }

    private static ButtonSpot? FindPointedAt(ButtonSpot[] open)
    {
        var rings = SceneObject.FindAll<PulsingRings>().ToArray();
        return Array.Find(open, spot => Array.Exists(rings, item => item.PointAt(spot.Button))) is { Button: not null } spot ? spot : null;
    }

    private static ButtonElement? LookOf(ButtonSpot spot) => spot.Button.GetComponent<ButtonElement>();

    private static ButtonSpot? FindOnly(ButtonSpot[] buttons, Predicate<ButtonElement> condition) =>
        Array.FindAll(buttons, spot => condition(LookOf(spot)!)) is [var only] ? only : null;
}
