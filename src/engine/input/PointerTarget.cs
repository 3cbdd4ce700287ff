using System.Numerics;

namespace VortaRun.Engine;

/// <summary>An area of a canvas that takes presses, whether or not anything on it or above it in the tree handles them.</summary>
public sealed class PointerTarget : Component
{
    private static readonly PerRun<int> EnabledCount = new(() => 0);

    /// <summary>In the object's own plane; that of its sprite until it is set.</summary>
    public Rect? Area { get; set; }

    /// <summary>An element that is not interactable lets presses through.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>Whether there is any, so that scenes without a canvas need no search.</summary>
    internal static bool AreThereAny => EnabledCount.Value > 0;

    protected internal override void OnEnabled() => EnabledCount.Value++;

    protected internal override void OnDisabled() => EnabledCount.Value--;

    internal bool IsHitBy(Ray ray)
    {
        var area = Area ?? GetComponent<SpriteRenderer>()?.Area ?? default;
        var normal = Transform.Forward;
        var slope = Vector3.Dot(ray.Direction, normal);
        if (!IsReachable() || MathF.Abs(slope) < 1e-6f)
        {
            return false;
        }
        var distance = Vector3.Dot(Transform.Position - ray.Origin, normal) / slope;
        var offset = Vector3.Transform(ray.At(distance) - Transform.Position, Quaternion.Conjugate(Transform.Rotation));
        var scale = Transform.WorldScale;
        return distance >= 0 && area.Contains(new Vector2(offset.X / scale.X, offset.Y / scale.Y));
    }

    private bool IsReachable()
    {
        for (var step = Transform; step != null; step = step.Parent)
        {
            if (step.Object.GetComponent<CanvasGroup>() is { IsInteractable: false })
            {
                return false;
            }
        }
        return IsInteractable;
    }
}

/// <summary>Lets all canvas elements below it take presses, or none.</summary>
public sealed class CanvasGroup : Component
{
    public bool IsInteractable { get; set; } = true;
}
