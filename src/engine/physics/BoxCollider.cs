namespace VortaRun.Engine;

/// <summary>A box that rays hit and that trigger volumes notice.</summary>
public sealed class BoxCollider : Box
{
    protected internal override void OnEnabled() => PhysicsWorld.Colliders.Add(this);

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        PhysicsWorld.Colliders.Remove(this);
        foreach (var volume in PhysicsWorld.Volumes)
        {
            volume.Forget(this);
        }
    }
}
