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

    /// <summary>Makes a picture from the colour of each point; places run from 0 to 1, from the upper left.</summary>
    public static PixelImage Paint(int width, int height, Func<float, float, Color> colorAt)
    {
        var image = new PixelImage(width, height);
        for (var i = 0; i < width * height; i++)
        {
            var color = colorAt((i % width + 0.5f) / width, (i / width + 0.5f) / height);
            ReadOnlySpan<float> parts = [color.R * color.A, color.G * color.A, color.B * color.A, color.A];
            for (var part = 0; part < 4; part++)
            {
                image.Pixels[i * 4 + part] = (byte)(Math.Clamp(parts[part], 0, 1) * 255 + 0.5f);
            }
        }
        return image;
    }
}
