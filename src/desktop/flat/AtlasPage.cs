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

    // How far the page is filled, from left to right.
    private readonly List<Step> steps = [];

    public AtlasPage(int size)
    {
        Size = size;
        Texture = EmptyTexture.Create(Size, Size, PixelFormat.UncompressedR8G8B8A8);
        Clear();
    }

    public int Size { get; }

    public uint Texture { get; }

    /// <summary>Puts a picture on the page; nothing when there is no room left for it.</summary>
    public AtlasPlace? Add(PixelImage image)
    {
        int width = image.Width + 2 * Margin, height = image.Height + 2 * Margin;
        if (FindRoom(width, height) is not { } room)
        {
            return null;
        }
        var framed = Frame(image, width, height);
        fixed (byte* pixels = framed)
        {
            Rlgl.UpdateTexture(Texture, room.Left, room.Top, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        Fill(room.Left, width, room.Top + height);
        return new(room.Left + Margin, room.Top + Margin, image.Width, image.Height);
    }

    public void Clear()
    {
        steps.Clear();
        steps.Add(new(0, Size, 0));
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    /// <summary>The highest place that is wide enough, begun where a step begins.</summary>
    private (int Left, int Top)? FindRoom(int width, int height)
    {
        (int Left, int Top)? best = null;
        for (int i = 0; i < steps.Count && steps[i].Left + width <= Size; i++)
        {
            int top = 0;
            for (int under = i; under < steps.Count && steps[under].Left < steps[i].Left + width; under++)
            {
                top = Math.Max(top, steps[under].Top);
            }
            if (top + height <= Size && (best is null || top < best.Value.Top))
            {
                best = (steps[i].Left, top);
            }
        }
        return best;
    }

    private void Fill(int left, int width, int top)
    {
        int right = left + width;
        int first = steps.FindIndex(step => step.Left == left);
        int last = first;
        while (last + 1 < steps.Count && steps[last + 1].Left < right)
        {
            last++;
        }
        var end = steps[last];
        steps.RemoveRange(first, last - first + 1);
        if (end.Right > right)
        {
            steps.Insert(first, end with { Left = right, Width = end.Right - right });
        }
        steps.Insert(first, new(left, width, top));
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

    private readonly record struct Step(int Left, int Width, int Top)
    {
        public int Right => Left + Width;
    }
}
