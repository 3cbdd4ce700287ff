using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>How the world lies on the pixels of the picture, for flat things.</summary>
internal readonly struct FlatSpace
{
    private readonly Vector2 lowerLeft;

    public FlatSpace(Camera camera, float pixelHeight, Matrix4x4? worldToPicture = null)
    {
        WorldToPicture = worldToPicture ?? camera.View * camera.Projection;
        IsUpright = camera.IsOrthographic && camera.Transform.Rotation == Quaternion.Identity;
        PixelsPerUnit = camera.IsOrthographic ? pixelHeight / (2 * camera.HalfHeight) : 1;
        var corner = camera.ViewportToWorld(Vector3.Zero);
        lowerLeft = new(corner.X, corner.Y);
    }

    public Matrix4x4 WorldToPicture { get; }

    public float PixelsPerUnit { get; }

    /// <summary>True when x and y of the world run along the rows and columns of pixels.</summary>
    public bool IsUpright { get; }

    public Vector2 ToPixels(Vector3 world) => (new Vector2(world.X, world.Y) - lowerLeft) * PixelsPerUnit;

    public Vector3 ToWorld(Vector2 pixels, float z) => new(pixels / PixelsPerUnit + lowerLeft, z);
}
