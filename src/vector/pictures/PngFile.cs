using System.Runtime.InteropServices;
using SkiaSharp;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>Writes pictures to disk for people to look at.</summary>
public static class PngFile
{
    public static void Write(PixelImage image, string path)
    {
        using var bitmap = new SKBitmap(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        Marshal.Copy(image.Pixels, 0, bitmap.GetPixels(), image.Pixels.Length);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
