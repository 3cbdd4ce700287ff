using System.Numerics;
using VortaRun.Vector;

namespace VortaRun.Desktop;

/// <summary>Finds letters on the graphics card, drawn in white at the size and shift in which they are wanted.</summary>
internal sealed class GlyphAtlas
{
    private readonly SharedPage page;
    private readonly GlyphPainter painter;
    private readonly Dictionary<Key, DrawnGlyph> glyphs = [];

    public GlyphAtlas(SharedPage page, GlyphPainter painter)
    {
        this.page = page;
        this.painter = painter;
        page.Clearing += glyphs.Clear;
    }

    /// <summary>Rises when the places found until then cease to hold.</summary>
    public int Version => page.Clearings;

    public DrawnGlyph Find(in Key key)
    {
        if (!glyphs.TryGetValue(key, out var found))
        {
            FirstUses.Note("letter", "");
            var picture = painter.Paint(key.Font, key.Glyph, key.Size, key.Quarters / 4f, key.Blur);
            found = picture is null
                ? default
                : new(page.Add(picture.Image), picture.Offset, new(picture.Image.Width, picture.Image.Height));
            glyphs[key] = found;
        }
        return found;
    }

    /// <param name="Size">In pixels.</param>
    /// <param name="Quarters">Quarters of a pixel by which the letter is shifted to the right.</param>
    /// <param name="Blur">In pixels.</param>
    public readonly record struct Key(int Font, ushort Glyph, float Size, int Quarters, float Blur);
}

/// <summary>A letter on the shared page; sizes are in pixels and y points down. One without size shows nothing.</summary>
internal readonly record struct DrawnGlyph(PicturePlace Place, Vector2 Offset, Vector2 Size);
