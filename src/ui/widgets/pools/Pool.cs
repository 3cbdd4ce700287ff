using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Keeps objects that are used again and again, parked until somebody takes one.</summary>
public class Pool : Component
{
    /// <summary>Under this the idle items wait; the pool's own object unless another is set.</summary>
    public Transform? anchor;

    public List<PoolItem> poolItems = [];

    /// <summary>The number of idle items.</summary>
    public int Size => poolItems.Count;

    public virtual void Init()
    {
        anchor ??= Transform;
        InitItems();
    }

    /// <summary>Gets ready for a number of items.</summary>
    public virtual void Init(int size)
    {
        poolItems.EnsureCapacity(size);
        Init();
    }

    public void InitItems() => poolItems.ForEach(item => item.Init(this));

    public virtual T? GetRandomItem<T>()
        where T : PoolItem => GetItem<T>(GameEngine.Random.Range(0, Size));

    /// <summary>Takes an idle item out of the pool.</summary>
    public virtual T? GetItem<T>(int slot)
        where T : PoolItem
    {
        if (slot >= Size)
        {
            Log.Error($"Trying to pop over capacity in: {Object.Name}");
            return null;
        }
        return Take<T>(slot);
    }

    /// <summary>Looks at an idle item and leaves it there.</summary>
    public virtual T? PeekItem<T>(int slot)
        where T : PoolItem
    {
        if (slot >= Size)
        {
            Log.Error($"Trying to peek over capacity in: {Object.Name}");
            return null;
        }
        return poolItems[slot] as T;
    }

    /// <summary>Takes an item back.</summary>
    public void PlaceItem(PoolItem item)
    {
        poolItems.Add(item);
        item.ResetItem();
        item.Transform.SetParent(anchor);
    }

    protected T? Take<T>(int slot)
        where T : PoolItem
    {
        var item = poolItems[slot];
        poolItems.RemoveAt(slot);
        return item as T;
    }
}
