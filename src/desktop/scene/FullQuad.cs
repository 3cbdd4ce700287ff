using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>A shape that covers the whole picture, for passes that work on every pixel.</summary>
internal sealed class FullQuad : IDisposable
{
    private readonly GpuMesh mesh = new(new(
        [new(-1, -1, 0), new(3, -1, 0), new(-1, 3, 0)], new Vector3[3], new Vector2[3], new ByteColor[3], [0, 1, 2]));

    /// <summary>Fills a target with what the shader makes of a texture.</summary>
    public void Draw(ShaderProgram shader, uint picture, RenderTarget target)
    {
        target.Begin();
        Draw(shader, picture);
        RenderTarget.End();
    }

    /// <summary>Fills the current viewport.</summary>
    public void Draw(ShaderProgram shader, uint picture)
    {
        shader.Use();
        shader.SetTexture("picture", 0, picture);
        Draw();
    }

    public void Draw() => mesh.Draw();

    public void Dispose() => mesh.Dispose();
}
