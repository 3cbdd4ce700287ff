using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>A place in the shared texture, in its pixels.</summary>
internal readonly record struct AtlasPlace(int X, int Y, int Width, int Height);

/// <summary>One large texture that many small pictures and letters share, so that they are drawn together.</summary>
internal sealed unsafe class AtlasPage : IDisposable
{
    // Pictures repeat their outermost pixels around them, so that no neighbour shines through when they are scaled.
    private const int Margin = 1;

    // A picture goes to a shelf that is at most this much too high for it, unless there is no room for a new one.
    private const float MostWaste = 1.25f;

    private readonly List<Shelf> shelves = [];
    private int usedHeight;

    public AtlasPage(int size)
    {
        Size = size;
        Texture = Rlgl.LoadTexture(null, Size, Size, PixelFormat.UncompressedR8G8B8A8, 1);
        TextureStore.SetFilter(Texture, isSmooth: true, hasMipmaps: false, repeats: false);
    }

    public int Size { get; }

    public uint Texture { get; }

    /// <summary>Puts a picture on the page; nothing when there is no room left for it.</summary>
    public AtlasPlace? Add(PixelImage image)
    {
        int width = image.Width + 2 * Margin, height = image.Height + 2 * Margin;
        if (FindShelf(width, height) is not { } shelf)
        {
            return null;
        }
        var framed = Frame(image, width, height);
        fixed (byte* pixels = framed)
        {
            Rlgl.UpdateTexture(Texture, shelf.UsedWidth, shelf.Top, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        var place = new AtlasPlace(shelf.UsedWidth + Margin, shelf.Top + Margin, image.Width, image.Height);
        shelf.UsedWidth += width;
        return place;
    }

    public void Clear()
    {
        shelves.Clear();
        usedHeight = 0;
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    private Shelf? FindShelf(int width, int height)
    {
        Shelf? lowest = null;
        foreach (var shelf in shelves)
        {
            if (shelf.UsedWidth + width <= Size && shelf.Height >= height && (lowest is null || shelf.Height < lowest.Height))
            {
                lowest = shelf;
            }
        }
        if ((lowest is null || lowest.Height > height * MostWaste) && width <= Size && usedHeight + height <= Size)
        {
            lowest = new(usedHeight, height);
            shelves.Add(lowest);
            usedHeight += height;
        }
        return lowest;
    }

    private static byte[] Frame(PixelImage image, int width, int height)
    {
        var framed = new byte[width * height * 4];
        int rowLength = image.Width * 4;
        for (int y = 0; y < height; y++)
        {
            int from = Math.Clamp(y - Margin, 0, image.Height - 1) * rowLength;
            int to = y * width * 4;
            image.Pixels.AsSpan(from, rowLength).CopyTo(framed.AsSpan(to + Margin * 4));
            framed.AsSpan(to + Margin * 4, 4).CopyTo(framed.AsSpan(to));
            framed.AsSpan(to + rowLength, 4).CopyTo(framed.AsSpan(to + rowLength + 4));
        }
        return framed;
    }

    private sealed record Shelf(int Top, int Height)
    {
        public int UsedWidth { get; set; }
    }
}
