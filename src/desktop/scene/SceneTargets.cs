using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>The pictures that a 3D scene passes through on its way to the screen.</summary>
internal sealed class SceneTargets(int width, int height) : IDisposable
{
    private const PixelFormat HalfFloat = PixelFormat.UncompressedR16G16B16A16;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public RenderTarget Light { get; } = new(width, height, HalfFloat, hasDepth: true);

    public RenderTarget Shown { get; } = new(width, height, PixelFormat.UncompressedR8G8B8A8);

    public RenderTarget Mirror { get; } = new(width / 2, height / 2, HalfFloat, hasDepth: true);

    public RenderTarget MirrorHelp { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget MirrorSoft { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget SpillNear { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget SpillNearHelp { get; } = new(width / 4, height / 4, HalfFloat);

    public RenderTarget SpillFar { get; } = new(width / 16, height / 16, HalfFloat);

    public RenderTarget SpillFarHelp { get; } = new(width / 16, height / 16, HalfFloat);

    public void Dispose()
    {
        foreach (var target in new[] { Light, Shown, Mirror, MirrorHelp, MirrorSoft, SpillNear, SpillNearHelp, SpillFar, SpillFarHelp })
        {
            target.Dispose();
        }
    }
}
