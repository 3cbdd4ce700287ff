using System.Numerics;

namespace VortaRun.Engine;

/// <summary>A box that moves with its object: the common part of what rays hit and what watches a place.</summary>
public abstract class Box : Component
{
    private bool isTracked;

    /// <summary>The middle of the box in the object's own space.</summary>
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>The space the box takes in the world as it stands now.</summary>
    public Bounds Bounds => Placement.Bounds;

    internal OrientedBox Placement =>
        new(Transform.ToWorld(Center), Transform.Rotation, Vector3.Abs(Size * Transform.WorldScale) / 2);

    /// <summary>The placement at the last physics step.</summary>
    internal OrientedBox Before { get; private set; }

    /// <summary>The placement at the running physics step.</summary>
    internal OrientedBox Now { get; private set; }

    /// <summary>A radius around the present middle that holds the box and its way since the last step.</summary>
    internal float Reach { get; private set; }

    internal void Track()
    {
        var placement = Placement;
        Before = isTracked ? Now : placement;
        Now = placement;
        Reach = MathF.Max(Before.HalfSize.Length(), Now.HalfSize.Length()) + Vector3.Distance(Before.Center, Now.Center);
        isTracked = true;
    }

    internal void ForgetWay() => isTracked = false;

    protected internal override void OnDisabled() => ForgetWay();
}
