/*
 * Fills the pool up to a size from its templates, and spawns one more when an item is requested
 * while none is idle. New items all pass through CreateItem, which ties them to this pool and
 * parks them under the anchor.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A pool that makes new objects from its templates, in turn, and so never runs dry.</summary>
public class InstancePool : Pool
{
    public Template[] templates = [];

    private int spawnedTemplateNum;

    public override void Init(int size)
    {
        // Has to come before the loop, since CreateItem parents each item to the anchor.
        anchor ??= Transform;
        poolItems.EnsureCapacity(size);
        while (Size < size)
        {
            CreateItem();
        }
        InitItems();
    }

    public void CreateItem()
    {
        var item = templates[spawnedTemplateNum].Spawn().GetComponent<PoolItem>()!;
        item.Init(this);
        poolItems.Add(item);
        item.Transform.SetParent(anchor);
        // With 3 templates the index runs 0, 1, 2, 0; it persists, so items made later continue
        // the turn.
        spawnedTemplateNum = (spawnedTemplateNum + 1) % templates.Length;
    }

    public override T? GetRandomItem<T>()
        where T : class
    {
        EnsureAny();
        return base.GetRandomItem<T>();
    }

    public override T? GetItem<T>(int slot)
        where T : class
    {
        EnsureAny();
        if (slot >= Size)
        {
            Log.Error($"[Pool] Trying to pop over capacity in: {Object.Name}");
            // Slot 0 exists because EnsureAny has run.
            slot = 0;
        }
        return Take<T>(slot);
    }

    private void EnsureAny()
    {
        if (Size == 0)
        {
            CreateItem();
        }
    }
}
