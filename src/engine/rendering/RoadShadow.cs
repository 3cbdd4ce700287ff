using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Darkens the road under a car and lights it up ahead; the road shows the two nearest the front of the list.</summary>
public sealed class RoadShadow : Component
{
    private static readonly PerRun<List<RoadShadow>> All = new(() => []);

    /// <summary>Those in sight of the scene, in the order in which they appeared.</summary>
    public static IReadOnlyList<RoadShadow> Visible => All.Value;

    /// <summary>Half the width and half the length of the dark ground.</summary>
    public Vector2 HalfSize { get; set; } = new(0.72f, 1.95f);

    /// <summary>Strength of the light on the road ahead; 0 for lamps that are off.</summary>
    public float HeadLights { get; set; } = 1;

    protected internal override void OnEnabled() => All.Value.Add(this);

    protected internal override void OnDisabled() => All.Value.Remove(this);
}
