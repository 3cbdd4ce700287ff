using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Lets the Enter key press the button that leads on: the orange one, else the green one, or the only one that there is.</summary>
public static class MainButtonKey
{
    private const int Finger = 20;

    public static void Init() => Input.MapKeys(Finger, new KeySet(Key.Enter), FindPlace);

    /// <summary>Where a part lies on the screen.</summary>
    internal static Vector2? PlaceOf(Component part)
    {
        var camera = SceneObject.FindAll<Camera>()
            .Where(camera => camera.Target == null && (camera.LayerMask & (1 << part.Object.Layer)) != 0)
            .MaxBy(static camera => camera.Depth);
        var place = camera?.WorldToScreen(part.Transform.Position);
        return place is { } point ? new Vector2(point.X, point.Y) : null;
    }

    private static Vector2? FindPlace()
    {
        var buttons = SceneObject.FindAll<ButtonElement>().Where(static button => button.State == ButtonState.Normal).ToArray();
        // What is clicked on a canvas lies in front of everything that is touched.
        var front = Array.FindAll(buttons, static button => button.Object.GetComponent<CanvasButton>() != null);
        if (front.Length == 0)
        {
            var touch = SceneObject.FindAll<TouchDispatcher>().ToArray();
            front = Array.FindAll(buttons, button => PlaceOf(button) is { } place && Array.Exists(touch, item => item.Reaches(button, place)));
        }
        if (Array.Exists(front, static button => button.TakesMoney))
        {
            return null;
        }
        return FindOnly(front, static button => button.PoolOfLight != null && button.Color == ButtonColor.Orange)
            ?? FindOnly(front, static button => button.Color == ButtonColor.Orange)
            ?? FindOnly(front, static button => button.Color == ButtonColor.Green)
            ?? FindOnly(front, static _ => true);
    }

    private static Vector2? FindOnly(ButtonElement[] buttons, Predicate<ButtonElement> condition) =>
        Array.FindAll(buttons, condition) is [var only] ? PlaceOf(only) : null;
}
