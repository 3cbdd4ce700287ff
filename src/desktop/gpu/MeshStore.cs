namespace VortaRun.Desktop;

/// <summary>Keeps copies of the core's meshes on the graphics card while they are in use.</summary>
internal sealed class MeshStore : IDisposable
{
    private const long Room = 4 << 20;

    private readonly Copies<Mesh, GpuMesh> copies = new(Room, static copy => copy.Size, static copy => copy.Dispose());

    public bool IsRehearsing
    {
        set => copies.IsRehearsing = value;
    }

    public GpuMesh Find(Mesh mesh)
    {
        if (!copies.TryFind(mesh, out var copy))
        {
            FirstUses.Note("mesh", mesh.Name);
            copy = new(mesh);
            copies.Add(mesh, copy);
        }
        return copy;
    }

    /// <inheritdoc cref="Copies{TThing, TCopy}.EndPicture"/>
    public bool EndPicture() => copies.EndPicture();

    public void Unload() => copies.Unload();

    public void Dispose() => copies.Dispose();
}
