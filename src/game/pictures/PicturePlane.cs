using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Shows what a camera has drawn as a flat picture, one unit wide and high until it is scaled.</summary>
internal static class PicturePlane
{
    private static readonly Mesh Square = Build();

    public static MeshRenderer Create(string name) => new() { Mesh = Square, SharedMaterial = new Material(Shader.Unlit, name) };

    /// <summary>Cameras fill a texture from below.</summary>
    private static Mesh Build()
    {
        var builder = new MeshBuilder();
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        foreach (var corner in corners)
        {
            builder.AddPoint(new Vector3(corner - new Vector2(0.5f), 0), -Vector3.UnitZ, corner);
        }
        builder.AddTriangle(0, 1, 2);
        builder.AddTriangle(0, 2, 3);
        return builder.Build("Picture plane");
    }
}
