/*
 * Keeps entries in two dictionaries under one lock. A hit in older moves the entry to recent; once
 * recent is full it becomes older, and what older still held is dropped.
 */
namespace VortaRun.Engine;

/// <summary>Keeps what was asked for lately: once a generation is full, all that nobody asked for during it goes.</summary>
public sealed class RecentCache<TKey, TValue>(long capacity, Func<TValue, long>? sizeOf = null)
    where TKey : notnull
{
    private readonly Lock access = new();
    private Dictionary<TKey, TValue> recent = [];
    private Dictionary<TKey, TValue> older = [];
    private long used;

    public bool TryGet(TKey key, out TValue value)
    {
        lock (access)
        {
            if (recent.TryGetValue(key, out value!))
            {
                return true;
            }
            if (older.Remove(key, out value!))
            {
                Keep(key, value);
                return true;
            }
            return false;
        }
    }

    public void Add(TKey key, TValue value)
    {
        lock (access)
        {
            Keep(key, value);
        }
    }

    private void Keep(TKey key, TValue value)
    {
        // The check comes before the insert: with capacity 2 and entries of size 1, the third Keep
        // turns the generation.
        if (used >= capacity)
        {
            (recent, older) = (older, recent);
            recent.Clear();
            used = 0;
        }
        recent[key] = value;
        used += sizeOf?.Invoke(value) ?? 1;
    }
}
