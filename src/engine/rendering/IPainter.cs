using System.Numerics;
using System.Runtime.InteropServices;

namespace VortaRun.Engine;

/// <summary>A corner of a flat picture in the world.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct FlatPoint(Vector3 Position, Vector2 TexturePoint, Vector2 ShapePoint);

/// <summary>Draws the shapes that renderers hand over, in the order in which they come.</summary>
public interface IPainter
{
    /// <summary>The rotation of things that face the viewer.</summary>
    Quaternion Facing { get; }

    /// <summary>Where the viewer is.</summary>
    Vector3 Eye { get; }

    void DrawMesh(Mesh mesh, Mesh coarseMesh, Material material, MaterialValues? overrides, in Matrix4x4 world);

    /// <summary>Draws quads of a texture, four points each, starting lower left and going round to the right.</summary>
    /// <remarks>Texture points run from (0, 0) upper left to (1, 1) lower right; shape points from (0, 0) lower left, over the whole shape.</remarks>
    void DrawQuads(Texture texture, ReadOnlySpan<FlatPoint> points, Color tint, Material material, MaterialValues? overrides);

    /// <summary>Draws a text whose anchor lies at the origin of its own space, y up.</summary>
    void DrawText(
        TextLayout layout, Color color, TextEffect effect, Material material, MaterialValues? overrides, in Matrix4x4 world);
}
