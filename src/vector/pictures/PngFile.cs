/*
 * Encodes an image as PNG through a temporary bitmap of the same size, in memory or on to a file.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>Writes pictures to disk for people to look at.</summary>
public static class PngFile
{
    public static void Write(PixelImage image, string path)
    {
        // The full path gives a bare name like a.png a folder too; CreateDirectory would throw on
        // an empty one.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, Encode(image));
    }

    public static byte[] Encode(PixelImage image)
    {
        using var bitmap = new SKBitmap(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        Marshal.Copy(image.Pixels, 0, bitmap.GetPixels(), image.Pixels.Length);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 90);
        return data.ToArray();
    }
}
