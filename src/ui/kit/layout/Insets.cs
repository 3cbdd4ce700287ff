using System.Numerics;

namespace VortaRun.UI;

/// <summary>Free room between a box's edge and what is in it.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Vector2 Sum => new(Left + Right, Top + Bottom);

    /// <summary>How far the middle of the inner room lies from the middle of the box.</summary>
    public Vector2 Shift => new((Left - Right) / 2, (Bottom - Top) / 2);

    public static implicit operator Insets(float all) => new(all, all, all, all);

    public static implicit operator Insets((float Sides, float Ends) pair) => new(pair.Sides, pair.Ends, pair.Sides, pair.Ends);
}
