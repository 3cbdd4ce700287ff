using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>How the world lies on the pixels of the picture, for flat things.</summary>
internal readonly struct FlatSpace
{
    // Sharp enough for signs that a car drives past.
    private const float PixelsPerMetre = 200;

    private readonly Vector2 lowerLeft;

    public FlatSpace(Camera camera, float pixelHeight, Matrix4x4? worldToPicture = null)
    {
        WorldToPicture = worldToPicture ?? camera.View * camera.Projection;
        Facing = camera.Transform.Rotation;
        Eye = camera.Transform.Position;
        IsUpright = camera.IsOrthographic && Facing == Quaternion.Identity;
        PixelsPerUnit = camera.IsOrthographic ? pixelHeight / (2 * camera.HalfHeight) : PixelsPerMetre;
        var corner = camera.ViewportToWorld(Vector3.Zero);
        lowerLeft = new(corner.X, corner.Y);
    }

    /// <summary>A space whose units are pixels of the game's picture, y up from its lower left corner.</summary>
    public FlatSpace(float pixelHeight)
    {
        WorldToPicture = Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 1) * Matrix4x4.CreateTranslation(-1, -1, 0);
        Facing = Quaternion.Identity;
        IsUpright = true;
        PixelsPerUnit = pixelHeight / Screen.Height;
    }

    public Matrix4x4 WorldToPicture { get; }

    /// <summary>The rotation of things that face the camera.</summary>
    public Quaternion Facing { get; }

    public Vector3 Eye { get; }

    public float PixelsPerUnit { get; }

    /// <summary>True when x and y of the world run along the rows and columns of pixels.</summary>
    public bool IsUpright { get; }

    public Vector2 ToPixels(Vector3 world) => (new Vector2(world.X, world.Y) - lowerLeft) * PixelsPerUnit;

    public Vector3 ToWorld(Vector2 pixels, float z) => new(pixels / PixelsPerUnit + lowerLeft, z);
}
