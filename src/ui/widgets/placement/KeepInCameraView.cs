/*
 * Moves an object to the edge of the camera's picture when its anchor lies outside it.
 * SetInCameraView tests the anchor at the object's own depth, not the object's own X and Y, and
 * leaves the object alone if the anchor is visible or there is no main camera.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Pulls an object back into the picture, beside an anchor.</summary>
public sealed class KeepInCameraView : Component
{
    /// <summary>The side of the anchor on which the object stands.</summary>
    public enum Side
    {
        RIGHT = 0,
        LEFT = 1,
    }

    public required Transform Anchor { get; set; }

    public Side SideOfTheAnchor { get; set; }

    public float Margin { get; set; }

    public void SetInCameraView()
    {
        Log.Info($"1 SetInCameraView() position: {Transform.Position}");
        if (Camera.Main is not { } camera)
        {
            return;
        }
        var place = camera.WorldToViewport(new Vector3(Anchor.Position.X, Anchor.Position.Y, Transform.Position.Z));
        if (place is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 })
        {
            Log.Info("The object is in camera view");
            return;
        }
        Log.Info("The object is not in camera view");
        var inside = camera.ViewportToWorld(new Vector3(Math.Clamp(place.X, 0, 1), Math.Clamp(place.Y, 0, 1), place.Z));
        // An anchor at viewport X 1.3 is clamped to 1, the right edge; RIGHT then takes the margin
        // off, which is inward there, while LEFT adds it.
        inside.X += SideOfTheAnchor == Side.LEFT ? Margin : -Margin;
        Transform.Position = inside;
        Log.Info($"2 SetInCameraView() position: {Transform.Position}");
    }
}
