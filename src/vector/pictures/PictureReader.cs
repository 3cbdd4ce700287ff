using SkiaSharp;
using Svg.Skia;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>Draws SVG texts and reads picture files; safe to use from any thread.</summary>
internal sealed class PictureReader(FontShelf fonts) : IPictureReader
{
    /// <summary>A few bytes can claim to be a picture of any size, and memory is taken for what they claim.</summary>
    private const int LargestSide = 4096;

    private const long BytesKept = 2 << 20;
    private const long BytesReadKept = 1 << 20;

    private readonly Lock access = new();
    private readonly RecentCache<(string Svg, int Width, int Height), (Lazy<PixelImage> Image, long Bytes)> drawn =
        new(BytesKept, drawing => drawing.Bytes);

    /// <summary>To understand a long drawing takes longer than to draw it, and what it comes to is a small part of its pixels.</summary>
    private readonly RecentCache<string, SKPicture> read = new(BytesReadKept, picture => picture.ApproximateBytesUsed);

    public PixelImage DrawSvg(string svg, int width, int height)
    {
        var key = (svg, width, height);
        (Lazy<PixelImage> Image, long Bytes) drawing;
        lock (access)
        {
            if (!drawn.TryGet(key, out drawing))
            {
                drawing = (new(() => Draw(svg, width, height)), 4L * width * height);
                drawn.Add(key, drawing);
            }
        }
        // Whoever asks while somebody draws it waits for that.
        return drawing.Image.Value;
    }

    public PixelImage Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("The picture file cannot be read.");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > LargestSide)
        {
            throw new InvalidDataException($"The picture is too large: {codec.Info.Width} x {codec.Info.Height}.");
        }
        var image = new PixelImage(codec.Info.Width, codec.Info.Height);
        unsafe
        {
            fixed (byte* pixels = image.Pixels)
            {
                var result = codec.GetPixels(PixelCanvas.Info(image.Width, image.Height), (nint)pixels);
                return result == SKCodecResult.Success ? image : throw new InvalidDataException($"The picture file is damaged: {result}.");
            }
        }
    }

    private PixelImage Draw(string svg, int width, int height)
    {
        if (!read.TryGet(svg, out var picture))
        {
            picture = Read(svg);
            read.Add(svg, picture);
        }
        var image = new PixelImage(width, height);
        PixelCanvas.Draw(image, canvas =>
        {
            var area = picture.CullRect;
            canvas.Scale(width / area.Width, height / area.Height);
            canvas.Translate(-area.Left, -area.Top);
            canvas.DrawPicture(picture);
        });
        // Others may have pushed it out meanwhile.
        GC.KeepAlive(picture);
        return image;
    }

    private SKPicture Read(string svg)
    {
        using var drawing = new SKSvg();
        drawing.Settings.TypefaceProviders!.Clear();
        drawing.Settings.TypefaceProviders.Add(fonts);
        var picture = drawing.FromSvg(WhiteByDefault(svg))
            ?? throw new InvalidDataException("The vector drawing cannot be read.");
        // The drawing takes its own picture along when it goes.
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(picture.CullRect).DrawPicture(picture);
        return recorder.EndRecording();
    }

    /// <summary>A drawing that leaves its colour open is drawn in white, so that it can be tinted.</summary>
    private static string WhiteByDefault(string svg)
    {
        var root = svg.IndexOf("<svg", StringComparison.Ordinal);
        var end = root < 0 ? -1 : svg.IndexOf('>', root);
        var hasColor = end < 0 || svg.AsSpan(root, end - root).Contains(" color=", StringComparison.Ordinal);
        return hasColor ? svg : svg.Insert(root + 4, " color=\"#fff\"");
    }
}
