namespace VortaRun.Engine;

/// <summary>A picture in memory: four bytes a pixel (red, green, blue, alpha; premultiplied), top row first.</summary>
public sealed class PixelImage
{
    public PixelImage(int width, int height, byte[] pixels)
    {
        if (width <= 0 || height <= 0 || pixels.Length != width * height * 4)
        {
            throw new ArgumentException($"{pixels.Length} bytes do not fill a picture of {width} x {height}");
        }
        Width = width;
        Height = height;
        Pixels = pixels;
    }

    public PixelImage(int width, int height)
        : this(width, height, new byte[width * height * 4])
    {
    }

    public int Width { get; }

    public int Height { get; }

    public byte[] Pixels { get; }
}
