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

    /// <summary>Draws a little of everything, which takes long only the first time; safe on another thread.</summary>
    public void Prepare()
    {
        const string Sample = """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8">
              <defs><linearGradient id="g"><stop offset="0" stop-color="#fff"/></linearGradient></defs>
              <rect width="8" height="8" rx="2" fill="url(#g)"/><path d="M0 0H8" stroke="#fff"/>
            </svg>
            """;
        Pictures.DrawSvg(Sample, 8, 8);
    }
}
