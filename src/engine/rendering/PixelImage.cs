using System.Numerics;

namespace VortaRun.Engine;

/// <summary>A picture in memory: four bytes a pixel (red, green, blue, alpha; premultiplied), top row first.</summary>
public sealed class PixelImage
{
    public PixelImage(int width, int height, byte[] pixels)
        : this(width, height, pixels, levels: 1)
    {
        if (width <= 0 || height <= 0 || pixels.Length != 4L * width * height)
        {
            throw new ArgumentException($"{pixels.Length} bytes do not fill a picture of {width} x {height}");
        }
    }

    public PixelImage(int width, int height)
        : this(width, height, new byte[checked(width * height * 4)])
    {
    }

    private PixelImage(int width, int height, byte[] pixels, int levels) =>
        (Width, Height, Pixels, Levels) = (width, height, pixels, levels);

    public int Width { get; }

    public int Height { get; }

    /// <summary>The picture's rows, and after them the smaller copies when it has any.</summary>
    public byte[] Pixels { get; }

    /// <summary>How many sizes the pixels hold: the picture itself, and copies of half the size each down to a single point.</summary>
    public int Levels { get; }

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

    /// <summary>The picture with smaller copies of itself, for things that are seen from afar.</summary>
    public PixelImage WithSmallerCopies()
    {
        var levels = 1 + BitOperations.Log2((uint)Math.Max(Width, Height));
        var size = 0;
        for (var level = 0; level < levels; level++)
        {
            size += Math.Max(Width >> level, 1) * Math.Max(Height >> level, 1) * 4;
        }
        var pixels = new byte[size];
        Pixels.AsSpan(0, Width * Height * 4).CopyTo(pixels);
        var from = 0;
        for (var level = 1; level < levels; level++)
        {
            var (width, height) = (Math.Max(Width >> (level - 1), 1), Math.Max(Height >> (level - 1), 1));
            var to = from + width * height * 4;
            Halve(pixels.AsSpan(from, to - from), width, height, pixels.AsSpan(to));
            from = to;
        }
        return new(Width, Height, pixels, levels);
    }

    private static void Halve(ReadOnlySpan<byte> pixels, int width, int height, Span<byte> half)
    {
        var (right, below) = (width > 1 ? 4 : 0, height > 1 ? width * 4 : 0);
        var to = 0;
        for (var y = 0; y < Math.Max(height / 2, 1); y++)
        {
            for (var x = 0; x < Math.Max(width / 2, 1); x++)
            {
                var from = (y * 2 * width + x * 2) * 4;
                for (var part = from; part < from + 4; part++)
                {
                    half[to++] = (byte)((pixels[part] + pixels[part + right] + pixels[part + below] + pixels[part + right + below] + 2) >> 2);
                }
            }
        }
    }
}
