/*
 * Gathers points and triangle indices in parallel lists that Build copies into a Mesh. Every shape
 * goes through AddPoint, which applies the current Placement and Color, and through AddTriangle,
 * which reads Placement again for the winding. Set these properties before adding a shape, and
 * keep Placement unchanged between its points and its triangles. Nothing empties the lists, so a
 * later Build also holds all earlier shapes.
 */
using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Puts a mesh together from simple shapes. Corners run clockwise as seen from the front.</summary>
public sealed class MeshBuilder
{
    private readonly List<Vector3> positions = [];
    private readonly List<Vector3> normals = [];
    private readonly List<Vector2> texturePoints = [];
    private readonly List<ByteColor> colors = [];
    private readonly List<ushort> triangles = [];

    public int PointCount => positions.Count;

    /// <summary>What new points carry besides their place.</summary>
    public ByteColor Color { get; set; } = ByteColor.White;

    public Vector2 TexturePoint { get; set; }

    /// <summary>Placement of new shapes.</summary>
    public Matrix4x4 Placement { get; set; } = Matrix4x4.Identity;

    public int AddPoint(Vector3 position, Vector3 normal, Vector2 texturePoint)
    {
        positions.Add(Vector3.Transform(position, Placement));
        var turned = Vector3.TransformNormal(normal, Placement);
        // Surface normals arrive as unnormalised sums. A zero one, as where all triangles around a
        // point are empty, would normalise to NaN, so it becomes straight up; a NaN from a
        // collapsed quad fails the comparison and ends the same way.
        normals.Add(turned.LengthSquared() > 0 ? Vector3.Normalize(turned) : Vector3.UnitY);
        texturePoints.Add(texturePoint);
        colors.Add(Color);
        return positions.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        // A placement that mirrors would turn the front to the back.
        if (Placement.GetDeterminant() < 0)
        {
            (b, c) = (c, b);
        }
        // An index above 65,535 throws an OverflowException here instead of wrapping round to a
        // wrong point.
        triangles.Add(checked((ushort)a));
        triangles.Add(checked((ushort)b));
        triangles.Add(checked((ushort)c));
    }

    public void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, d - a));
        var first = AddPoint(a, normal, TexturePoint);
        AddPoint(b, normal, TexturePoint);
        AddPoint(c, normal, TexturePoint);
        AddPoint(d, normal, TexturePoint);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    public void AddBox(Vector3 low, Vector3 high)
    {
        // Four corners a face. Bits 1, 2 and 4 of a number choose the high x, y and z: 4, 5, 7, 6
        // is the face at high z, and its order makes AddQuad's cross product point to +z,
        // outwards. Faces share no points, which keeps the edges hard.
        ReadOnlySpan<int> corners = [4, 5, 7, 6, 1, 0, 2, 3, 5, 1, 3, 7, 0, 4, 6, 2, 6, 7, 3, 2, 0, 1, 5, 4];
        for (var i = 0; i < corners.Length; i += 4)
        {
            AddQuad(Corner(corners[i]), Corner(corners[i + 1]), Corner(corners[i + 2]), Corner(corners[i + 3]));
        }

        Vector3 Corner(int number) => new(
            (number & 1) > 0 ? high.X : low.X,
            (number & 2) > 0 ? high.Y : low.Y,
            (number & 4) > 0 ? high.Z : low.Z);
    }

    /// <summary>A smooth surface through rows of points.</summary>
    public void AddSurface(Vector3[][] rows, Func<int, int, Vector2>? texturePoint = null)
    {
        // Each row must be as long as the first, since the indices below step from row to row by
        // this one width.
        int first = positions.Count, columns = rows[0].Length;
        var sums = SurfaceNormals(rows);
        for (var row = 0; row < rows.Length; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                AddPoint(rows[row][column], sums[row][column], texturePoint?.Invoke(row, column) ?? TexturePoint);
            }
        }
        for (var row = 0; row + 1 < rows.Length; row++)
        {
            for (var column = 0; column + 1 < columns; column++)
            {
                // With first 0 and 3 columns, row 1 and column 1 give a = 4, b = 5, c = 8, d = 7.
                int a = first + row * columns + column, b = a + 1, c = a + columns + 1, d = a + columns;
                AddTriangleUnlessEmpty(a, b, c);
                AddTriangleUnlessEmpty(a, c, d);
            }
        }
    }

    /// <summary>A round shape about the x axis through points of a radius and a place on the axis.</summary>
    public void AddLathe(ReadOnlySpan<(float Radius, float X)> profile, int segments)
    {
        var rows = new Vector3[segments + 1][];
        for (var segment = 0; segment <= segments; segment++)
        {
            // The remainder brings the last row back to angle 0, so it lies exactly on the first
            // and leaves no gap. Profile points must run towards rising x for the surface to face
            // outwards.
            var (sin, cos) = MathF.SinCos(segment % segments * MathF.Tau / segments);
            rows[segment] = new Vector3[profile.Length];
            for (var i = 0; i < profile.Length; i++)
            {
                rows[segment][i] = new(profile[i].X, sin * profile[i].Radius, cos * profile[i].Radius);
            }
        }
        var first = positions.Count;
        AddSurface(rows);
        for (var i = 0; i < profile.Length; i++)
        {
            // Each end row got normals from the quads on its own side only; sharing their sum
            // hides the seam. With 8 segments and 3 profile points, point 1 pairs with point 25.
            var last = first + segments * profile.Length + i;
            normals[first + i] = normals[last] = Vector3.Normalize(normals[first + i] + normals[last]);
        }
    }

    public Mesh Build(string name = "") =>
        new([.. positions], [.. normals], [.. texturePoints], [.. colors], [.. triangles]) { Name = name };

    private static Vector3[][] SurfaceNormals(Vector3[][] rows)
    {
        var sums = Array.ConvertAll(rows, row => new Vector3[row.Length]);
        for (var row = 0; row + 1 < rows.Length; row++)
        {
            for (var column = 0; column + 1 < rows[row].Length; column++)
            {
                var (a, b) = (rows[row][column], rows[row][column + 1]);
                var (c, d) = (rows[row + 1][column + 1], rows[row + 1][column]);
                // A cross product is as long as twice the triangle's area, so larger triangles
                // weigh more. The split along a–c must match the one in AddSurface.
                var upper = Vector3.Cross(b - a, c - a);
                var lower = Vector3.Cross(c - a, d - a);
                sums[row][column] += upper + lower;
                sums[row][column + 1] += upper;
                sums[row + 1][column + 1] += upper + lower;
                sums[row + 1][column] += lower;
            }
        }
        return sums;
    }

    private void AddTriangleUnlessEmpty(int a, int b, int c)
    {
        // Rows that meet in a point, as at a lathe radius of 0, give triangles without area. The
        // test uses placed positions, so a very small Placement scale can drop real triangles too.
        if (Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]).LengthSquared() > 1e-14f)
        {
            AddTriangle(a, b, c);
        }
    }
}
