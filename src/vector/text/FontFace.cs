using HarfBuzzSharp;
using SkiaSharp;

namespace VortaRun.Vector;

/// <summary>One font file, opened for measuring and for drawing.</summary>
internal sealed class FontFace
{
    private readonly HarfBuzzSharp.Font shaping;

    /// <exception cref="IOException">The file is missing or no font.</exception>
    public FontFace(string path)
    {
        // The shaper can't open a path with letters outside Windows' code page. The blob keeps the data alive.
        var data = SKData.Create(path);
        Typeface = (data == null ? null : SKTypeface.FromData(data)) ?? throw new IOException($"The font {path} can't be read");
        using var blob = new Blob(data!.Data, (int)data.Size, MemoryMode.ReadOnly, data.Dispose);
        using var face = new Face(blob, 0);
        UnitsPerEm = face.UnitsPerEm;
        shaping = new(face);
        shaping.SetScale(UnitsPerEm, UnitsPerEm);
    }

    public SKTypeface Typeface { get; }

    public int UnitsPerEm { get; }

    public bool Has(int codePoint) => shaping.TryGetNominalGlyph(codePoint, out _);

    /// <summary>The advance in parts of the size; 0 when the font has no glyph.</summary>
    public float Advance(int codePoint) =>
        shaping.TryGetNominalGlyph(codePoint, out var glyph) ? shaping.GetHorizontalGlyphAdvance(glyph) / (float)UnitsPerEm : 0;

    public void Shape(HarfBuzzSharp.Buffer buffer, Feature[] features) => shaping.Shape(buffer, features);
}
