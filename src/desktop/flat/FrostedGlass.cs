using System.Numerics;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Shows what has been drawn until now out of focus, as through frosted glass.</summary>
internal sealed class FrostedGlass(GameWindow window) : IDisposable
{
    private const int Reduction = 4;
    private const int UsualHeight = 720;

    /// <summary>What moves behind the glass is hardly seen, so a few pictures a second are enough.</summary>
    private const int FramesRemembered = 15;

    private readonly ShaderProgram reduce = new("quad.vert", "reduce.frag");
    private readonly ShaderProgram blur = new("quad.vert", "blur.frag");
    private readonly FullQuad quad = new();
    private RenderTarget? whole;
    private RenderTarget? soft;
    private RenderTarget? help;
    private Renderer? pane;
    private int framesLeft;
    private long lastFrame;

    /// <summary>Whether the last pane that was asked about could be drawn again as it was.</summary>
    public bool IsRemembering { get; private set; }

    /// <summary>The part of the window that the glass covers, for the shader that draws it.</summary>
    public Vector4 Area { get; private set; }

    /// <summary>Whether the topmost pane of glass can be drawn again without anything behind it.</summary>
    public bool Remembers(Renderer topmost)
    {
        if (topmost == pane && lastFrame == GameEngine.Time.FrameCount)
        {
            return IsRemembering;
        }
        // A pane that was away stands before something else by now.
        bool wasAway = GameEngine.Time.FrameCount - lastFrame > 1;
        lastFrame = GameEngine.Time.FrameCount;
        bool isSame = topmost == pane && !wasAway && AreaOfWindow() == Area && topmost.ShownMaterial.Color.A >= 1;
        pane = topmost;
        framesLeft = isSame && framesLeft > 0 ? framesLeft - 1 : FramesRemembered;
        IsRemembering = framesLeft < FramesRemembered;
        return IsRemembering;
    }

    /// <summary>Uses each shader once, because its first use takes a driver long.</summary>
    public IEnumerable<Action> Preparations()
    {
        using var help = new RenderTarget(3 * Reduction, 3 * Reduction, PixelFormat.UncompressedR8G8B8A8);
        using var small = new RenderTarget(3 * Reduction, 3 * Reduction, PixelFormat.UncompressedR8G8B8A8);
        foreach (var shader in new[] { reduce, blur })
        {
            yield return () =>
            {
                Rlgl.DisableColorBlend();
                quad.Draw(shader, small.Texture, help);
            };
        }
        yield return () => small.CopyScreen(0, 0);
    }

    /// <summary>A soft copy of the picture as it has been drawn until now.</summary>
    public uint Take()
    {
        if (IsRemembering)
        {
            return soft!.Texture;
        }
        Area = AreaOfWindow();
        var (width, height) = ((int)Area.Z, (int)Area.W);
        if (whole is null || whole.Width != width || whole.Height != height)
        {
            Release();
            whole = new(width, height, PixelFormat.UncompressedR8G8B8A8);
            soft = new(width / Reduction, height / Reduction, PixelFormat.UncompressedR8G8B8A8);
            help = new(width / Reduction, height / Reduction, PixelFormat.UncompressedR8G8B8A8);
        }
        whole.CopyScreen((int)Area.X, (int)Area.Y);
        Rlgl.DisableColorBlend();
        reduce.Use();
        reduce.Set("texel", new Vector2(1f / width, 1f / height));
        quad.Draw(reduce, whole.Texture, soft!);
        blur.Use();
        // Each time spreads light by the same number of pixels, of which a large window has more.
        for (int times = Math.Max(1, height * height / (UsualHeight * UsualHeight)); times > 0; times--)
        {
            blur.Set("texel", new Vector2(1f / soft!.Width, 0));
            quad.Draw(blur, soft.Texture, help!);
            blur.Set("texel", new Vector2(0, 1f / soft.Height));
            quad.Draw(blur, help!.Texture, soft);
        }
        Rlgl.EnableColorBlend();
        Rlgl.Viewport((int)Area.X, (int)Area.Y, width, height);
        return soft!.Texture;
    }

    public void Dispose()
    {
        Release();
        reduce.Dispose();
        blur.Dispose();
        quad.Dispose();
    }

    private Vector4 AreaOfWindow()
    {
        var area = window.PictureArea;
        return new(area.X, area.Y, area.Width, area.Height);
    }

    private void Release()
    {
        whole?.Dispose();
        soft?.Dispose();
        help?.Dispose();
    }
}
