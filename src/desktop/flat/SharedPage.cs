using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Where a picture lies on the graphics card: a texture and the part of it that the picture fills.</summary>
internal readonly record struct PicturePlace(uint Texture, Vector2 Start, Vector2 Size)
{
    public Vector2 Find(Vector2 point) => Start + point * Size;
}

/// <summary>The page that pictures and letters share. A full page is emptied, and whatever is still wanted is put there anew.</summary>
internal sealed class SharedPage : IDisposable
{
    // The first picture of the game needs little room, and a large page takes long to make.
    private const int FirstSize = 512;

    private AtlasPage page = new(FirstSize);

    /// <summary>The size that it grows to when it is full.</summary>
    public int FullSize { get; set; } = 2 * FirstSize;

    /// <summary>How often the page was emptied.</summary>
    public int Clearings { get; private set; }

    /// <summary>Raised before the page is emptied: places found until now end to hold.</summary>
    public event Action? Clearing;

    public PicturePlace Add(PixelImage image)
    {
        if (page.Add(image) is not { } found)
        {
            FirstUses.Note("page", "anew");
            Empty();
            found = page.Add(image) ?? throw new ArgumentException($"A picture of {image.Width} x {image.Height} fits no page");
        }
        return new(
            page.Texture,
            new Vector2(found.X, found.Y) / page.Size,
            new Vector2(found.Width, found.Height) / page.Size);
    }

    /// <summary>Takes the full size before the first one is full.</summary>
    public void Grow()
    {
        if (page.Size < FullSize)
        {
            Empty();
        }
    }

    public void Dispose() => page.Dispose();

    private void Empty()
    {
        Clearing?.Invoke();
        Clearings++;
        if (page.Size == FullSize)
        {
            page.Clear();
            return;
        }
        page.Dispose();
        page = new(FullSize);
    }
}
