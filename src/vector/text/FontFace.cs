using HarfBuzzSharp;
using SkiaSharp;

namespace VortaRun.Vector;

/// <summary>One font file, opened for measuring and for drawing.</summary>
internal sealed class FontFace
{
    private readonly HarfBuzzSharp.Font shaping;

    public FontFace(string path)
    {
        using var blob = Blob.FromFile(path);
        using var face = new Face(blob, 0);
        UnitsPerEm = face.UnitsPerEm;
        shaping = new(face);
        shaping.SetScale(UnitsPerEm, UnitsPerEm);
        Typeface = SKTypeface.FromFile(path);
    }

    public SKTypeface Typeface { get; }

    public int UnitsPerEm { get; }

    public bool Has(int codePoint) => shaping.TryGetNominalGlyph(codePoint, out _);

    /// <summary>The advance in parts of the size; 0 when the font has no glyph.</summary>
    public float Advance(int codePoint) =>
        shaping.TryGetNominalGlyph(codePoint, out var glyph) ? shaping.GetHorizontalGlyphAdvance(glyph) / (float)UnitsPerEm : 0;

    public void Shape(HarfBuzzSharp.Buffer buffer, Feature[] features) => shaping.Shape(buffer, features);
}
