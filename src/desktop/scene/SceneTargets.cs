using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>The pictures that a 3D scene passes through on its way to the screen.</summary>
internal sealed class SceneTargets(int width, int height) : IDisposable
{
    // Light is stored so that eight bits hold it: in half floats a large picture would cost a software renderer a third
    // more time. The small pictures that are only blurred can afford them.
    private const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    private const PixelFormat HalfFloat = PixelFormat.UncompressedR16G16B16A16;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public RenderTarget Light { get; } = new(width, height, Format, hasDepth: true);

    public RenderTarget Mirror { get; } = new(width / 2, height / 2, Format, hasDepth: true);

    public RenderTarget MirrorHelp { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget MirrorSoft { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget SpillNear { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget SpillNearHelp { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget SpillFar { get; } = new(width / 16, height / 16, HalfFloat);

    public RenderTarget SpillFarHelp { get; } = new(width / 16, height / 16, HalfFloat);

    /// <summary>All light that spills over the edges of what shines.</summary>
    public RenderTarget Spill { get; } = new(width / 4, height / 4, Format);

    /// <summary>The picture as speed draws it out.</summary>
    public RenderTarget Rush { get; } = new(width / 4, height / 4, Format);

    public void Dispose()
    {
        foreach (var target in new[] { Light, Mirror, MirrorHelp, MirrorSoft, SpillNear, SpillNearHelp, SpillFar, SpillFarHelp, Spill, Rush })
        {
            target.Dispose();
        }
    }
}
