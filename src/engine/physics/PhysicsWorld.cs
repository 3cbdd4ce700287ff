using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Where a ray met a collider.</summary>
public readonly record struct RayHit(BoxCollider Collider, Vector3 Point, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>Ray casts against the colliders of the open scenes, and the reports of trigger volumes.</summary>
public static class PhysicsWorld
{
    private static readonly PerRun<State> Current = new(() => new State());

    internal static List<BoxCollider> Colliders => Current.Value.Colliders;

    internal static List<TriggerVolume> Volumes => Current.Value.Volumes;

    /// <summary>Finds the nearest collider along a ray, as everything stands at this moment; what is cut away is not hit.</summary>
    public static bool RayCast(Ray ray, float length, int layerMask, out RayHit hit)
    {
        hit = default;
        var nearest = length;
        foreach (var collider in Colliders)
        {
            if (((1 << collider.Object.Layer) & layerMask) != 0
                && collider.IsAlive()
                && collider.Placement.IsHitBy(ray, nearest, out var distance)
                && ClipArea.Shows(collider.Transform, ray.At(distance)))
            {
                nearest = distance;
                hit = new RayHit(collider, ray.At(distance), distance);
            }
        }
        return hit.Collider != null;
    }

    /// <summary>Lets the trigger volumes report what came in and left since the last step.</summary>
    internal static void Step()
    {
        // Handlers may switch boxes on and off, so the step works on its own lists.
        var state = Current.Value;
        if (state.Volumes.Count == 0)
        {
            ForgetWays(state);
            return;
        }
        state.IsWatching = true;
        Track(state.Colliders, state.SteppedColliders);
        Track(state.Volumes, state.SteppedVolumes);
        foreach (var volume in state.SteppedVolumes)
        {
            foreach (var collider in state.SteppedColliders)
            {
                if (volume.IsActiveAndEnabled && collider.IsActiveAndEnabled)
                {
                    volume.Check(collider);
                }
            }
        }
    }

    /// <summary>Where nobody watches, boxes may go unseen; whoever watches next starts anew.</summary>
    private static void ForgetWays(State state)
    {
        if (state.IsWatching)
        {
            state.IsWatching = false;
            state.Colliders.ForEach(static box => box.ForgetWay());
        }
    }

    private static void Track<T>(List<T> boxes, List<T> stepped) where T : Box
    {
        stepped.Clear();
        stepped.AddRange(boxes);
        foreach (var box in stepped)
        {
            box.Track();
        }
    }

    private sealed class State
    {
        public List<BoxCollider> Colliders { get; } = [];

        public List<TriggerVolume> Volumes { get; } = [];

        public bool IsWatching { get; set; }

        public List<BoxCollider> SteppedColliders { get; } = [];

        public List<TriggerVolume> SteppedVolumes { get; } = [];
    }
}
