using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Keeps copies of the core's meshes on the graphics card while they are in use.</summary>
internal sealed class MeshStore : IDisposable
{
    // Longer than a race: its end is made ready before its start.
    private const int FramesKept = 5400;

    private readonly Dictionary<Mesh, Entry> entries = [];
    private readonly List<Mesh> stale = [];
    private long frame;

    public GpuMesh Find(Mesh mesh)
    {
        if (!entries.TryGetValue(mesh, out var entry))
        {
            FirstUses.Note("mesh", mesh.Name);
            entry = new(new(mesh));
            entries[mesh] = entry;
        }
        entry.LastUse = frame;
        return entry.Mesh;
    }

    /// <summary>Frees what nobody has shown for a long time.</summary>
    public void EndFrame()
    {
        frame++;
        if (frame % 60 != 0)
        {
            return;
        }
        foreach (var (mesh, entry) in entries)
        {
            if (frame - entry.LastUse > FramesKept)
            {
                entry.Mesh.Dispose();
                stale.Add(mesh);
            }
        }
        foreach (var mesh in stale)
        {
            entries.Remove(mesh);
        }
        stale.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
        {
            entry.Mesh.Dispose();
        }
    }

    private sealed record Entry(GpuMesh Mesh)
    {
        public long LastUse { get; set; }
    }
}
