using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>How the world of a flat camera lies on the pixels of the picture.</summary>
internal readonly struct FlatSpace
{
    private readonly Vector2 lowerLeft;

    public FlatSpace(Camera camera, float pixelHeight)
    {
        WorldToPicture = camera.View * camera.Projection;
        PixelsPerUnit = pixelHeight / (2 * camera.HalfHeight);
        var corner = camera.ViewportToWorld(Vector3.Zero);
        lowerLeft = new(corner.X, corner.Y);
        IsUpright = camera.IsOrthographic && camera.Transform.Rotation == Quaternion.Identity;
    }

    public Matrix4x4 WorldToPicture { get; }

    public float PixelsPerUnit { get; }

    /// <summary>True when x and y of the world run along the rows and columns of pixels.</summary>
    public bool IsUpright { get; }

    public Vector2 ToPixels(Vector3 world) => (new Vector2(world.X, world.Y) - lowerLeft) * PixelsPerUnit;

    public Vector3 ToWorld(Vector2 pixels, float z) => new(pixels / PixelsPerUnit + lowerLeft, z);
}
