/*
 * Wraps a framebuffer with a color texture and, on request, a depth buffer. What is drawn between
 * Begin and End lands in it, and shaders can read Texture afterwards; CopyScreen fills it straight
 * from the window instead. Begin and End don't nest: End goes back to the window, whatever was
 * bound before, and leaves the viewport as Begin set it.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>A picture on the graphics card that can be drawn into.</summary>
internal sealed unsafe partial class RenderTarget : IDisposable
{
    private readonly uint frame;
    private readonly uint depth;

    public RenderTarget(int width, int height, PixelFormat format, bool hasDepth = false)
    {
        // Zero or less becomes 1, since a framebuffer without area is never complete.
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        frame = Rlgl.LoadFramebuffer();
        Texture = EmptyTexture.Create(Width, Height, format);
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

    /// <summary>Fills the picture with a part of the window as it has been drawn until now.</summary>
    public void CopyScreen(int left, int bottom)
    {
        const uint Read = 0x8CA8, Draw = 0x8CA9;
        const int Colors = 0x4000;
        Rlgl.BindFramebuffer(Read, 0);
        Rlgl.BindFramebuffer(Draw, frame);
        // Both sides are equally large, so nothing is scaled: with left 10, bottom 20 and a target
        // of 100 x 50, it takes 10 to 110 across and 20 to 70 up.
        Blit(left, bottom, left + Width, bottom + Height, 0, 0, Width, Height, Colors);
        End();
    }

    public static void End() => Rlgl.DisableFramebuffer();

    public void Dispose()
    {
        // Raylib frees an attached depth buffer together with the framebuffer, but not the color
        // texture.
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(Texture);
    }

    // The binding has this function without its arguments.
    [LibraryImport(Raylib.NativeLibName, EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(
        int fromLeft, int fromBottom, int fromRight, int fromTop, int toLeft, int toBottom, int toRight, int toTop, int parts);
}
