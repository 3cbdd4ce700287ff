/*
 * Collects corners in an array and sends them to the graphics card in one go, where a fixed index
 * buffer makes two triangles of every four. A caller checks IsFull, fills what Next returns and
 * ends with Flush. Shader and texture must be set before that, as the batch knows neither.
 */
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>Gathers quads of one texture and draws them with one call.</summary>
internal sealed unsafe class FlatBatch : IDisposable
{
    /// <summary>
    /// Gives 4096 corners, whose numbers fit the 16-bit indices.
    /// </summary>
    private const int MaxQuads = 1024;

    private readonly FlatVertex[] vertices = new FlatVertex[MaxQuads * 4];
    private readonly uint array = Rlgl.LoadVertexArray();
    private readonly uint points;
    private readonly uint triangles;
    /// <summary>
    /// Counts corners, not quads.
    /// </summary>
    private int count;

    public FlatBatch()
    {
        Rlgl.EnableVertexArray(array);
        points = Rlgl.LoadVertexBuffer(null, vertices.Length * sizeof(FlatVertex), true);
        fixed (ushort* first = Corners())
        {
            triangles = Rlgl.LoadVertexBufferElement(first, MaxQuads * 6 * sizeof(ushort), false);
        }
        VertexLayout.Set<FlatVertex>(3, 2, 4, 4, 4, VertexLayout.Bytes);
        Rlgl.DisableVertexArray();
    }

    public bool IsEmpty => count == 0;

    /// <summary>Room for the four corners of the next quad; call <see cref="Flush"/> first when it is full.</summary>
    public Span<FlatVertex> Next()
    {
        // The span may still hold an earlier quad's values, so all four corners must be written.
        var quad = vertices.AsSpan(count, 4);
        count += 4;
        return quad;
    }

    public bool IsFull => count == vertices.Length;

    public void Flush()
    {
        if (count == 0)
        {
            return;
        }
        fixed (FlatVertex* first = vertices)
        {
            Rlgl.UpdateVertexBuffer(points, first, count * sizeof(FlatVertex), 0);
        }
        Rlgl.EnableVertexArray(array);
        // Eight corners are two quads and make 12 indices.
        Rlgl.DrawVertexArrayElements(0, count / 4 * 6, null);
        Rlgl.DisableVertexArray();
        count = 0;
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexBuffer(points);
        Rlgl.UnloadVertexBuffer(triangles);
        Rlgl.UnloadVertexArray(array);
    }

    private static ushort[] Corners()
    {
        var corners = new ushort[MaxQuads * 6];
        for (int quad = 0; quad < MaxQuads; quad++)
        {
            ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
            for (int i = 0; i < 6; i++)
            {
                // Quad 2 gets 8, 9, 10 and 8, 10, 11, so its corners must come in order around its
                // edge.
                corners[quad * 6 + i] = (ushort)(quad * 4 + order[i]);
            }
        }
        return corners;
    }
}
