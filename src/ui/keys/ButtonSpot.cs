using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>A button that a finger could press right now, and the part of the screen that it fills.</summary>
internal readonly record struct ButtonSpot(Component Button, Rect Area)
{
    /// <summary>What is larger takes presses anywhere, and is no button to look at.</summary>
    private const float LargestPart = 0.9f;

    /// <summary>Walks through the whole scene, so only for a key that was pressed, and once.</summary>
    public static ButtonSpot[] FindAll()
    {
        var parts = SceneObject.FindAll<Component>().ToArray();
        var cameras = parts.OfType<Camera>().Where(static camera => camera.Target == null).OrderByDescending(static camera => camera.Depth).ToArray();
        // What is clicked on a canvas lies in front of everything that is touched.
        var canvas = parts.OfType<CanvasButton>().ToArray();
        if (canvas.Length > 0)
        {
            return [.. canvas.Select(button => Locate(button, cameras)).OfType<ButtonSpot>()];
        }
        var touch = parts.OfType<TouchDispatcher>().ToArray();
        return [.. parts.Where(IsOpen).Select(button => Locate(button, cameras)).OfType<ButtonSpot>()
            .Where(spot => Array.Exists(touch, item => item.Reaches(spot.Button, spot.Area.Center)))];
    }

    /// <summary>Where a button lies on the screen; nowhere while no camera shows it, or only its edge.</summary>
    private static ButtonSpot? Locate(Component button, Camera[] cameras)
    {
        var camera = Array.Find(cameras, camera => (camera.LayerMask & (1 << button.Object.Layer)) != 0);
        if (camera == null || button.GetComponent<BoxCollider>() is not { } box)
        {
            return null;
        }
        var (low, high) = (ToScreen(box.Center - (box.Size / 2)), ToScreen(box.Center + (box.Size / 2)));
        var area = Rect.Around(low, high);
        return area.Width < LargestPart * Screen.Width && new Rect(0, 0, Screen.Width, Screen.Height).Contains(area.Center)
            ? new ButtonSpot(button, area)
            : null;

        Vector2 ToScreen(Vector3 corner)
        {
            var point = camera.WorldToScreen(button.Transform.ToWorld(corner));
            return new Vector2(point.X, point.Y);
        }
    }

    private static bool IsOpen(Component part) => part switch
    {
        MenuButton button => button.IsEnabled && !TutorialManager.Instance.IsActionRestricted(button.actionName),
        MultiTouchButton or ZLT.Button => part.GetComponent<ButtonElement>() != null,
        _ => part is PopupButton or RollerButton or IKeyPressable,
    };
}
