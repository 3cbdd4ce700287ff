using System.Numerics;
using System.Runtime.InteropServices;

namespace VortaRun.Engine;

/// <summary>A colour of four bytes, as the points of a mesh carry it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct ByteColor(byte R, byte G, byte B, byte A = 255)
{
    public static readonly ByteColor White = new(255, 255, 255);
}

/// <summary>The smallest box around a shape.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Size => Max - Min;

    public Vector3 Center => (Min + Max) / 2;
}

/// <summary>A surface of triangles with at most 65,535 points.</summary>
public sealed class Mesh
{
    public const int MaxPoints = ushort.MaxValue;

    public Mesh(Vector3[] positions, Vector3[] normals, Vector2[] texturePoints, ByteColor[] colors, ushort[] triangles)
    {
        var count = positions.Length;
        if (count > MaxPoints || normals.Length != count || texturePoints.Length != count || colors.Length != count)
        {
            throw new ArgumentException($"A mesh of {count} points has too many of them or lists of unequal length");
        }
        Positions = positions;
        Normals = normals;
        TexturePoints = texturePoints;
        Colors = colors;
        Triangles = triangles;
        Bounds = Around(positions);
    }

    public string Name { get; set; } = "";

    public Vector3[] Positions { get; }

    public Vector3[] Normals { get; }

    public Vector2[] TexturePoints { get; }

    public ByteColor[] Colors { get; }

    /// <summary>Three indices a triangle, counter-clockwise seen from the front.</summary>
    public ushort[] Triangles { get; }

    public Bounds Bounds { get; }

    private static Bounds Around(Vector3[] points)
    {
        if (points.Length == 0)
        {
            return default;
        }
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
        {
            // A point that is no number costs the software renderer seconds.
            if (!float.IsFinite(point.X + point.Y + point.Z))
            {
                throw new ArgumentException("A mesh has a point that is no number");
            }
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return new(min, max);
    }
}
