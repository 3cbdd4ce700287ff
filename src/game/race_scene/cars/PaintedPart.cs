using System.Numerics;

namespace VortaRun.Game;

/// <summary>What the texture point of a painted surface tells the paint about it.</summary>
internal static class PaintedPart
{
    /// <summary>The body shows the car's drawing and is cut out around the wheels.</summary>
    public static readonly Vector2 Body = Vector2.Zero;

    /// <summary>The cabin has no front of its own: its windscreen is drawn from above.</summary>
    public static readonly Vector2 Cabin = new(1, 0);

    /// <summary>Mirrors, wings and the like show nothing but paint.</summary>
    public static readonly Vector2 Plain = new(2, 0);
}
