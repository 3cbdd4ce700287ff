using System.Numerics;
using System.Runtime.InteropServices;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>A corner of a flat picture with everything that its shader must know, so that unlike pictures can be drawn together.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct FlatVertex
{
    public Vector3 Position;
    public Vector2 TexturePoint;

    /// <summary>Premultiplied; above 1 for a pressed button, which is brighter than its picture.</summary>
    public Vector4 Tint;

    /// <summary>Place in the shape, grey look, place of the shine sweep.</summary>
    public Vector4 Effects;

    /// <summary>Smallest x, smallest y and largest y shown in the world, and the width of the soft edges.</summary>
    public Vector4 Limits;

    /// <summary>Takes the place of pure magenta in the picture.</summary>
    public ByteColor Mask;
}
