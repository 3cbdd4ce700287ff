/*
 * Wraps an image's own pixel array in a drawing surface, so that strokes land in it without a
 * copy.
 */
using SkiaSharp;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>Lets the drawing library draw into the engine's pictures.</summary>
internal static unsafe class PixelCanvas
{
    public static void Draw(PixelImage image, Action<SKCanvas> draw)
    {
        // Pinned, because the surface writes through a raw address while the garbage collector
        // could move the array.
        fixed (byte* pixels = image.Pixels)
        {
            using var surface = SKSurface.Create(Info(image.Width, image.Height), (nint)pixels, image.Width * 4);
            draw(surface.Canvas);
            surface.Canvas.Flush();
        }
    }

    public static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
