/*
 * Keeps the set of colliders that are inside, so that repeated checks raise Entered and Exited
 * only on a change. Enabling lists the volume in PhysicsWorld; disabling takes it out and empties
 * the set without raising Exited.
 */
namespace VortaRun.Engine;

/// <summary>A place that reports which colliders come in and leave; rays pass through it.</summary>
public sealed class TriggerVolume : Box
{
    private readonly HashSet<BoxCollider> inside = [];

    public GameEvent<BoxCollider> Entered { get; } = new();

    public GameEvent<BoxCollider> Exited { get; } = new();

    protected internal override void OnEnabled() => PhysicsWorld.Volumes.Add(this);

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        PhysicsWorld.Volumes.Remove(this);
        inside.Clear();
    }

    /// <summary>Drops a collider without a report.</summary>
    internal void Forget(BoxCollider collider) => inside.Remove(collider);

    internal void Check(BoxCollider collider)
    {
        var isNear = (collider.Now.Center - Now.Center).Length() <= collider.Reach + Reach;
        var isInside = isNear && Now.Overlaps(collider.Now);
        // A collider that met the volume between Before and Now but no longer overlaps it is added
        // here and removed below, so one call fires Entered, then Exited.
        if (isInside || (isNear && OrientedBox.Met(Before, collider.Before, Now, collider.Now)))
        {
            if (inside.Add(collider))
            {
                Entered.Fire(collider);
            }
        }
        if (!isInside && inside.Remove(collider))
        {
            Exited.Fire(collider);
        }
    }
}
