using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>Everything that turns texts and drawings into pixels, made once from the fonts beside the program.</summary>
public sealed class VectorArt
{
    public VectorArt(string assetsFolder)
    {
        var fonts = new FontShelf(Path.Combine(assetsFolder, "fonts"));
        Text = new(new TextShaper(fonts)) { InstalledFonts = fonts.Names };
        Glyphs = new(fonts);
        Pictures = new PictureReader(fonts);
    }

    public TextEngine Text { get; }

    public GlyphPainter Glyphs { get; }

    public IPictureReader Pictures { get; }
}
