using SkiaSharp;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>Bridges the engine's pictures and colours to the drawing library.</summary>
internal static unsafe class PixelCanvas
{
    public static void Draw(PixelImage image, Action<SKCanvas> draw)
    {
        fixed (byte* pixels = image.Pixels)
        {
            using var surface = SKSurface.Create(Info(image.Width, image.Height), (nint)pixels, image.Width * 4);
            draw(surface.Canvas);
            surface.Canvas.Flush();
        }
    }

    public static SKImage ToSkia(PixelImage image) => SKImage.FromPixelCopy(Info(image.Width, image.Height), image.Pixels);

    public static SKColorF ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);

    public static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
