/*
 * Weaves a mesh's separate arrays into one vertex buffer and draws it by its indices. The
 * constructor does all the sending, so later changes to the mesh don't arrive here. Draw only
 * binds the vertex array, which remembers both buffers and the layout, and Dispose frees all
 * three.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>A mesh in the memory of the graphics card.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly uint array = Rlgl.LoadVertexArray();
    private readonly uint points;
    private readonly uint triangles;
    private readonly int indexCount;

    public GpuMesh(Mesh mesh)
    {
        var vertices = new Vertex[mesh.Positions.Length];
        for (int i = 0; i < vertices.Length; i++)
        {
            vertices[i] = new(mesh.Positions[i], mesh.Normals[i], mesh.TexturePoints[i], mesh.Colors[i]);
        }
        indexCount = mesh.Triangles.Length;
        // Bound before the buffers are loaded, because the array records the index buffer and the
        // layout only while it is bound; Draw relies on both.
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* first = vertices)
        {
            points = Rlgl.LoadVertexBuffer(first, vertices.Length * sizeof(Vertex), false);
        }
        fixed (ushort* first = mesh.Triangles)
        {
            triangles = Rlgl.LoadVertexBufferElement(first, indexCount * sizeof(ushort), false);
        }
        VertexLayout.Set<Vertex>(3, 3, 2, VertexLayout.Bytes);
        Rlgl.DisableVertexArray();
        Size = vertices.Length * sizeof(Vertex) + indexCount * sizeof(ushort);
    }

    /// <summary>In bytes.</summary>
    public long Size { get; }

    public void Draw()
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, indexCount, null);
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexBuffer(points);
        Rlgl.UnloadVertexBuffer(triangles);
        Rlgl.UnloadVertexArray(array);
    }

    /// <summary>
    /// Order and packing have to match the layout given in the constructor: it reads at offsets 0,
    /// 12, 24 and 32, 36 bytes for each point.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    private readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 TexturePoint, Engine.ByteColor Color);
}
