using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Keeps copies of the core's meshes on the graphics card while they are in use.</summary>
internal sealed class MeshStore : IDisposable
{
    // Longer than a race: its end is made ready before its start.
    private const double SecondsKept = 90;

    private readonly Dictionary<Mesh, Entry> entries = [];
    private readonly List<Mesh> stale = [];
    private double nextSweep;

    public GpuMesh Find(Mesh mesh)
    {
        if (!entries.TryGetValue(mesh, out var entry))
        {
            FirstUses.Note("mesh", mesh.Name);
            entry = new(new(mesh));
            entries[mesh] = entry;
        }
        entry.LastUse = GameEngine.Clock.RealTime;
        return entry.Mesh;
    }

    /// <summary>Frees what nobody has shown for a long time.</summary>
    public void EndFrame()
    {
        var now = GameEngine.Clock.RealTime;
        if (now < nextSweep)
        {
            return;
        }
        nextSweep = now + 1;
        foreach (var (mesh, entry) in entries)
        {
            if (now - entry.LastUse > SecondsKept)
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
        public double LastUse { get; set; }
    }
}
