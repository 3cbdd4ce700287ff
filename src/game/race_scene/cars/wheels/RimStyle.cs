using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The drawing of a rim.</summary>
public sealed record RimStyle(int Spokes, ByteColor Color)
{
    /// <summary>Width of a spoke at the hub and at the rim, in parts of the room that it has there.</summary>
    public float Inner { get; init; } = 0.3f;

    public float Outer { get; init; } = 0.3f;

    /// <summary>A spoke is a pair of arms this far apart, in parts of the way to the next spoke; 0 is a single one.</summary>
    public float Split { get; init; }

    /// <summary>The arms of a pair spring from one point.</summary>
    public bool Fork { get; init; }

    /// <summary>How far the outer end runs ahead of the inner one, in radians.</summary>
    public float Twist { get; init; }

    /// <summary>Size of the hub's cap, in parts of the rim.</summary>
    public float Cap { get; init; } = 0.24f;
}
