using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>The graphics card's copies of the core's things. Those that pictures no longer show stay while there is room.</summary>
/// <param name="room">For how many bytes of copies that nothing shows.</param>
internal sealed class Copies<TThing, TCopy>(long room, Func<TCopy, long> sizeOf, Action<TCopy> free) : IDisposable
    where TThing : class
{
    private const double SecondsBetweenLooks = 1;

    /// <summary>A scene has so long to show what it shares with the one before.</summary>
    private const double SecondsToMoveIn = 2;

    private readonly Dictionary<TThing, Entry> entries = [];
    private readonly List<(TThing Thing, Entry Entry)> idle = [];
    private double nextLook;

    /// <summary>What is looked up during a rehearsal stays until something new begins.</summary>
    public bool IsRehearsing { get; set; }

    /// <summary>The copy for the picture that is being drawn, if there is one.</summary>
    public bool TryFind(TThing thing, out TCopy copy)
    {
        if (!entries.TryGetValue(thing, out var entry))
        {
            copy = default!;
            return false;
        }
        Mark(entry);
        copy = entry.Copy;
        return true;
    }

    /// <summary>Keeps a new copy, in place of the one before.</summary>
    public void Add(TThing thing, TCopy copy)
    {
        if (entries.TryGetValue(thing, out var former))
        {
            free(former.Copy);
        }
        entries[thing] = new(copy);
        Mark(entries[thing]);
    }

    /// <summary>Lets go of all that isn't shown again in a moment.</summary>
    public void Unload()
    {
        nextLook = GameEngine.Time.UnscaledNow + SecondsToMoveIn;
        foreach (var entry in entries.Values)
        {
            (entry.LastUse, entry.IsAwaited) = (double.NegativeInfinity, false);
        }
    }

    /// <returns>True when anything was freed.</returns>
    public bool EndPicture()
    {
        var now = GameEngine.Time.UnscaledNow;
        if (now < nextLook)
        {
            return false;
        }
        nextLook = now + SecondsBetweenLooks;
        long size = 0;
        foreach (var (thing, entry) in entries)
        {
            if (!entry.IsAwaited && entry.LastUse < now - SecondsBetweenLooks)
            {
                idle.Add((thing, entry));
                size += sizeOf(entry.Copy);
            }
        }
        bool isTooMuch = size > room || idle.Exists(static item => item.Entry.IsUnwanted);
        if (isTooMuch)
        {
            FreeOldest(size);
        }
        idle.Clear();
        return isTooMuch;
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
        {
            free(entry.Copy);
        }
        entries.Clear();
    }

    private void FreeOldest(long size)
    {
        idle.Sort(static (a, b) => a.Entry.LastUse.CompareTo(b.Entry.LastUse));
        foreach (var (thing, entry) in idle)
        {
            if (size <= room && !entry.IsUnwanted)
            {
                return;
            }
            size -= sizeOf(entry.Copy);
            free(entry.Copy);
            entries.Remove(thing);
        }
    }

    private void Mark(Entry entry)
    {
        entry.LastUse = GameEngine.Time.UnscaledNow;
        entry.IsAwaited |= IsRehearsing;
    }

    private sealed record Entry(TCopy Copy)
    {
        public double LastUse { get; set; }

        public bool IsAwaited { get; set; }

        public bool IsUnwanted => double.IsNegativeInfinity(LastUse);
    }
}
