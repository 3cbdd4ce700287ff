/*
 * Works out what can be pressed by following a finger's path: the middle of a part's collider is
 * projected to the screen by the camera that shows its layer, and a ray is sent back from that
 * point. A part counts only if the ray reaches it first. FindButtons does this for working
 * controls and ranks them by appeal, while FindPressables does it for parts drawn to be pressed.
 * Both return Sights whose points can be handed to the robot.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>Something that a player can press right now, and where.</summary>
/// <param name="Appeal">How much it asks to be pressed: 3 with rings around it, 2 when orange, 1 when green.</param>
public sealed record Sight(Component Button, Vector2 Point, int Appeal)
{
    /// <summary>What is written on it.</summary>
    public string Words { get; } = string.Join(' ', Button.Object.GetComponentsInChildren<TextRenderer>().Select(text => text.Text).Where(text => text != ""));

    /// <summary>
    /// Falls back to the object's name for buttons without text, such as those with only an icon.
    /// </summary>
    public string Name => Words == "" ? Button.Object.Name : Words;

    /// <summary>Whether a press calls this method of a component.</summary>
    public bool Does(Action action) => Button switch
    {
        ZLT.Button button => (button.control, button.methodToCall) == (action.Target, action.Method.Name),
        MultiTouchButton button => (button.control, button.methodToCall) == (action.Target, action.Method.Name),
        RollerButton button => (button.control, button.methodToCall) == (action.Target, action.Method.Name),
        _ => false,
    };
}

/// <summary>Finds what a finger on the screen would reach; what lies behind something else can't be pressed.</summary>
public static class Eyes
{
    private const float Depth = 2000;

    public static List<Sight> FindButtons()
    {
        var cameras = FindCameras();
        var rings = SceneObject.FindAll<PulsingRings>().ToArray();
        var found = new List<Sight>();
        foreach (var button in SceneObject.FindAll<Component>().Where(part => part is Touchable or MultiTouchable or CanvasButton))
        {
            // Fails for a part without a box collider, one whose middle is off the screen, and one
            // that is covered at its middle, even if its edges are free.
            if (button.GetComponent<BoxCollider>() is { } area
                && PointOf(button.Transform.ToWorld(area.Center), button.Object, cameras) is { } point
                && Reach(point, cameras) == button.Object)
            {
                // A button that isn't in its normal state counts as grey, so its colour gives it
                // no appeal.
                var color = button.GetComponent<ButtonElement>() is { State: ButtonState.Normal } body ? body.Color : ButtonColor.Grey;
                // Rings outrank colour: a green button with rings around it gets 3, not 1.
                var appeal = Array.Exists(rings, ring => ring.PointAt(button)) ? 3 : color == ButtonColor.Orange ? 2 : color == ButtonColor.Green ? 1 : 0;
                found.Add(new Sight(button, point, appeal));
            }
        }
        return found;
    }

    /// <summary>Finds what is drawn for pressing with nothing else over it, whether or not a press does anything.</summary>
    public static List<Sight> FindPressables()
    {
        var cameras = FindCameras();
        var found = new List<Sight>();
        foreach (var part in SceneObject.FindAll<Pressable>())
        {
            // The ray may hit a child of the part or a parent that holds the collider, so either
            // direction of kinship counts.
            if (part.GetComponent<BoxCollider>() is { } area
                && PointOf(part.Transform.ToWorld(area.Center), part.Object, cameras) is { } point
                && Reach(point, cameras)?.Transform is { } reached
                && (IsWithin(reached, part.Transform) || IsWithin(part.Transform, reached)))
            {
                found.Add(new Sight(part, point, Appeal: 0));
            }
        }
        return found;
    }

    /// <summary>
    /// The highest depth comes first, and both PointOf and Reach rely on this order to try the
    /// front camera before those behind it. Cameras that draw into a target are left out.
    /// </summary>
    private static Camera[] FindCameras() =>
        [.. SceneObject.FindAll<Camera>().Where(camera => camera.Enabled && camera.Target == null).OrderByDescending(camera => camera.Depth)];

    /// <summary>
    /// Climbs from the part towards the root; true if it meets the whole on the way, and also when
    /// both are the same.
    /// </summary>
    private static bool IsWithin(Transform? part, Transform whole)
    {
        while (part != null && part != whole)
        {
            part = part.Parent;
        }
        return part != null;
    }

    private static Vector2? PointOf(Vector3 place, SceneObject item, Camera[] cameras)
    {
        // The mask holds one bit for each layer: an item on layer 5 needs bit 32 to be set.
        if (Array.Find(cameras, camera => (camera.LayerMask & (1 << item.Layer)) != 0) is not { } camera)
        {
            return null;
        }
        var point = camera.WorldToScreen(place);
        // The far edges are excluded: with a width of 1280, x may be 0 but not 1280.
        var isOnScreen = point.X >= 0 && point.Y >= 0 && point.X < Screen.Width && point.Y < Screen.Height;
        return isOnScreen ? new Vector2(point.X, point.Y) : null;
    }

    private static SceneObject? Reach(Vector2? point, Camera[] cameras)
    {
        foreach (var camera in cameras)
        {
            // The first camera whose ray hits anything decides, so an object in front hides a
            // button behind it.
            if (point is { } place && PhysicsWorld.RayCast(camera.ScreenToRay(place), Depth, camera.LayerMask, out var hit))
            {
                return hit.Object;
            }
        }
        return null;
    }
}
