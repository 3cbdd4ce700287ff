using System.Collections.Concurrent;

namespace VortaRun.Engine;

/// <summary>How a texture continues beyond its edges.</summary>
public enum TextureWrap
{
    Clamp,
    Repeat,
}

/// <summary>A picture that materials and sprites show; its pixels are made when they are first needed.</summary>
public class Texture
{
    private readonly Func<float, PixelImage>? draw;
    private (float Scale, Task<PixelImage> Drawing)? ahead;

    protected Texture(string name, int width, int height, Func<float, PixelImage>? draw)
    {
        Name = name;
        Width = width;
        Height = height;
        this.draw = draw;
    }

    /// <summary>The reader of SVG texts and picture files, set once by the program that has one.</summary>
    public static IPictureReader? Reader { get; set; }

    /// <summary>What was begun on other threads, in that order: whoever shows pictures sends one of them ahead when there is time.</summary>
    public static ConcurrentQueue<Texture> BegunAhead { get; } = new();

    /// <summary>The most pixels along a side that a drawing on a 3D thing gets: the window shows no more of it.</summary>
    public static int MostPixelsInScene { get; set; } = 2048;

    public string Name { get; set; }

    /// <summary>Size in the picture's own units: pixels, or the units of a vector drawing.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>True when the picture can be drawn sharply at any scale.</summary>
    public bool IsVector { get; private init; }

    public TextureWrap Wrap { get; set; }

    /// <summary>Smaller copies are kept, for textures seen at a distance in a 3D scene.</summary>
    public bool HasMipmaps { get; set; }

    /// <summary>The scale at which the graphics card has the picture; 0 while it hasn't.</summary>
    public float SentScale { get; set; }

    /// <summary>The scale that was begun ahead, once it is drawn.</summary>
    public (bool IsDrawn, float Scale)? Ahead => ahead is { } begun ? (begun.Drawing.IsCompleted, begun.Scale) : null;

    public static Texture FromSvg(string svg, string name = "")
    {
        var (width, height) = SvgSize.Of(svg);
        return new(name, width, height, scale => Draw(svg, Scaled(width, scale), Scaled(height, scale))) { IsVector = true };
    }

    /// <summary>A PNG, JPEG or WebP file; an unreadable one throws <see cref="InvalidDataException"/>.</summary>
    public static Texture FromFile(ReadOnlySpan<byte> file, string name = "") =>
        FromPixels(Reader?.Decode(file) ?? new PixelImage(1, 1), name);

    public static Texture FromPixels(PixelImage image, string name = "") =>
        new(name, image.Width, image.Height, _ => image);

    /// <summary>A picture made by code, which runs when the pixels are first needed.</summary>
    public static Texture Generate(int width, int height, Func<PixelImage> make, string name = "") =>
        new(name, width, height, _ => make());

    /// <summary>The scale at which 3D things show the picture.</summary>
    public float SceneScale => IsVector ? MathF.Min(1, (float)MostPixelsInScene / Math.Max(Width, Height)) : 1;

    /// <summary>Begins to draw the picture on another thread, for the 3D thing that will show it in a moment.</summary>
    public Task DrawAhead() => DrawAhead(SceneScale);

    /// <summary>Begins to draw the picture on another thread, unless it is there already; whoever next asks for this scale gets it.</summary>
    public Task DrawAhead(float scale)
    {
        if (Reader == null)
        {
            // Where no pictures are drawn, nobody would ever take it.
            return Task.CompletedTask;
        }
        if (ahead is { } begun && begun.Scale == scale)
        {
            return begun.Drawing;
        }
        BegunAhead.Enqueue(this);
        if (SentScale >= scale)
        {
            return Task.CompletedTask;
        }
        var drawing = Task.Run(() => Draw(scale));
        ahead = (scale, drawing);
        return drawing;
    }

    /// <summary>Lets go of what was drawn ahead and never shown.</summary>
    public void ForgetAhead() => ahead = null;

    /// <summary>The pixels, drawn larger or smaller for a vector picture and as they are for any other.</summary>
    public PixelImage GetPixels(float scale = 1)
    {
        var begun = ahead;
        // Once on the graphics card they would only take room here.
        ahead = null;
        return begun is { } found && Scaled(Width, found.Scale) == Scaled(Width, scale) ? found.Drawing.GetAwaiter().GetResult() : Draw(scale);
    }

    private PixelImage Draw(float scale)
    {
        var image = draw is null ? new(Width, Height) : draw(scale);
        return HasMipmaps ? image.WithSmallerCopies() : image;
    }

    private static PixelImage Draw(string svg, int width, int height) =>
        Reader?.DrawSvg(svg, width, height) ?? new(width, height);

    private static int Scaled(int size, float scale) => Math.Max(1, (int)MathF.Ceiling(size * scale));
}
