using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Makes its object fit for a pool.</summary>
public class PoolItem : Component
{
    public Pool? pool;

    public virtual void Init(Pool pool) => this.pool = pool;

    /// <summary>Makes the object as good as new.</summary>
    public virtual void ResetItem()
    {
    }

    /// <summary>Gives the object back to its pool.</summary>
    public virtual void Remove()
    {
        CancelInvoke();
        pool?.PlaceItem(this);
    }
}
