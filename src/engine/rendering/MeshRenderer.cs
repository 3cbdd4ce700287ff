namespace VortaRun.Engine;

/// <summary>Shows a mesh.</summary>
public sealed class MeshRenderer : Renderer
{
    private static readonly Material Plain = new(Shader.Solid, "Solid");

    public Mesh? Mesh { get; set; }

    /// <summary>A simpler form for reflections, great distances and slow machines.</summary>
    public Mesh? CoarseMesh { get; set; }

    public override Bounds LocalBounds => Mesh?.Bounds ?? default;

    protected override Material DefaultMaterial => Plain;

    public override void Draw(IPainter painter)
    {
        if (Mesh is not null)
        {
            painter.DrawMesh(Mesh, CoarseMesh ?? Mesh, ShownMaterial, Overrides, Transform.WorldMatrix);
        }
    }
}
