using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>The part of the world that a camera can see before all is lost in haze.</summary>
internal readonly struct Sight
{
    // In haze of density 1, this much of a way lets hardly any light through.
    private const float HazeDepth = 3.4f;

    private readonly Vector3 eye;
    private readonly Vector3 forward;
    private readonly Vector3 right;
    private readonly Vector3 up;
    private readonly Vector2 slope;
    private readonly float farthest;

    /// <param name="part">How much of that way is looked at.</param>
    public Sight(Camera camera, SceneEnvironment environment, float part = 1)
    {
        eye = camera.Transform.Position;
        (forward, right, up) = (camera.Transform.Forward, camera.Transform.Right, camera.Transform.Up);
        float tangent = MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        slope = new(tangent * camera.Aspect, tangent);
        farthest = environment.IsStudio || environment.Fog <= 0 ? camera.Far : MathF.Min(camera.Far, HazeDepth / environment.Fog * part);
    }

    public bool Reaches(Bounds bounds)
    {
        float radius = bounds.Size.Length() / 2;
        var way = bounds.Center - eye;
        float ahead = Vector3.Dot(way, forward);
        return ahead > -radius && ahead < farthest + radius
            && IsWithin(Vector3.Dot(way, right), ahead, slope.X, radius)
            && IsWithin(Vector3.Dot(way, up), ahead, slope.Y, radius);
    }

    // The distance from the inclined side of the seen space, against the size of the thing.
    private static bool IsWithin(float aside, float ahead, float slope, float radius) =>
        MathF.Abs(aside) - ahead * slope < radius * MathF.Sqrt(1 + slope * slope);
}
