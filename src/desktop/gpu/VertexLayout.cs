using System.Runtime.CompilerServices;
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>Tells the graphics card how the points of the bound buffer are built.</summary>
internal static class VertexLayout
{
    /// <summary>Stands for four bytes that the shader sees as numbers from 0 to 1.</summary>
    public const int Bytes = -4;

    private const int GlUnsignedByte = 0x1401;
    private const int GlFloat = 0x1406;

    /// <summary>One entry for each shader input in order: the count of its floats, or <see cref="Bytes"/>.</summary>
    public static void Set<TVertex>(params ReadOnlySpan<int> inputs)
    {
        int offset = 0;
        for (int i = 0; i < inputs.Length; i++)
        {
            bool isBytes = inputs[i] == Bytes;
            int count = Math.Abs(inputs[i]);
            Rlgl.SetVertexAttribute((uint)i, count, isBytes ? GlUnsignedByte : GlFloat, isBytes, Unsafe.SizeOf<TVertex>(), offset);
            Rlgl.EnableVertexAttribute((uint)i);
            offset += isBytes ? count : count * sizeof(float);
        }
    }
}
