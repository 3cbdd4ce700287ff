using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>A picture on the graphics card that can be drawn into.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint frame;
    private readonly uint depth;

    public RenderTarget(int width, int height, PixelFormat format, bool hasDepth = false)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        frame = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTexture(null, Width, Height, format, 1);
        TextureStore.SetFilter(Texture, isSmooth: true, hasMipmaps: false, repeats: false);
        Rlgl.FramebufferAttach(frame, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (hasDepth)
        {
            depth = Rlgl.LoadTextureDepth(Width, Height, true);
            Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!Rlgl.FramebufferComplete(frame))
        {
            throw new InvalidOperationException($"The graphics driver refuses a picture of {Width} x {Height} to draw into");
        }
    }

    public uint Texture { get; }

    public int Width { get; }

    public int Height { get; }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public static void End() => Rlgl.DisableFramebuffer();

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(Texture);
    }
}
