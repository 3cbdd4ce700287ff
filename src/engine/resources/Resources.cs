using System.Runtime;

namespace VortaRun.Engine;

/// <summary>Everything that is loaded by path: the same path gives the same resource until it is unloaded.</summary>
public sealed class Resources
{
    private readonly Dictionary<string, Func<object>> makers = [];
    private readonly Dictionary<string, object> loaded = [];
    private readonly HashSet<string> reportedMissing = [];
    private readonly List<Func<string, Func<object>?>> sources = [];

    /// <summary>The paths under which something was registered by name.</summary>
    public IEnumerable<string> RegisteredPaths => makers.Keys;

    /// <summary>Puts a maker under a path; it runs when the resource is first wanted.</summary>
    public void Register<T>(string path, Func<T> make) where T : class => makers[path] = make;

    public void RegisterTemplate(string path, Func<SceneObject> build) =>
        Register(path, () => new Template(path[(path.LastIndexOf('/') + 1)..], build));

    /// <summary>Adds a whole family of paths, such as a folder: gives a maker for a path it knows.</summary>
    public void AddSource(Func<string, Func<object>?> source) => sources.Add(source);

    /// <summary>The resource of a path, or nothing, which is noted once; what that means is the caller's to say.</summary>
    public T? Load<T>(string path) where T : class
    {
        if (!loaded.TryGetValue(path, out var resource))
        {
            if (!IsSafe(path) || FindMaker(path) is not { } make)
            {
                ReportMissing(path);
                return null;
            }
            resource = make();
            loaded[path] = resource;
        }
        if (resource is T wanted)
        {
            return wanted;
        }
        ReportMissing(path);
        return null;
    }

    /// <summary>Makes a resource on another thread, for somebody who can do without it for a moment and keeps it himself.</summary>
    public Task<T?> MakeAside<T>(string path) where T : class =>
        FindMaker(path) is { } make ? Task.Run(() => make() as T) : Task.FromResult<T?>(null);

    /// <summary>Frees what no object, template or static field can reach any more; it is loaded again when wanted.</summary>
    public void UnloadUnused()
    {
        var weak = loaded.ToDictionary(pair => pair.Key, pair => new WeakReference(pair.Value));
        loaded.Clear();
        // Pictures leave large gaps in the heap.
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect();
        foreach (var (path, reference) in weak)
        {
            if (reference.Target is { } alive)
            {
                loaded[path] = alive;
            }
        }
    }

    // Some paths are put together from downloaded content.
    private static bool IsSafe(string path) =>
        path.Length > 0 && !path.Contains("..") && !path.Contains(':') && !path.Contains('\\') && path[0] != '/';

    private Func<object>? FindMaker(string path)
    {
        if (makers.TryGetValue(path, out var maker))
        {
            return maker;
        }
        foreach (var source in sources)
        {
            if (source(path) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    private void ReportMissing(string path)
    {
        if (reportedMissing.Add(path))
        {
            Log.Info($"Nothing is at the resource path {path}");
        }
    }
}
