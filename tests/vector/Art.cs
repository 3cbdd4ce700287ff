using VortaRun.Engine;

namespace VortaRun.Vector.Tests;

/// <summary>The shipped fonts and pictures, opened once for all tests.</summary>
internal static class Art
{
    public static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets");

    public static readonly VectorArt Vectors = new(Assets);

    public static TextLayout Layout(string text, TextStyle style) => Vectors.Text.Layout(text, style);

    /// <summary>The characters of each line, without the blanks at its end.</summary>
    public static string[] Lines(string text, TextStyle style) =>
        [.. Layout(text, style).Lines.Select(line => text[line.Runs.Min(FirstCharacter)..(line.Runs.Max(LastCharacter) + 1)])];

    public static int FirstCharacter(GlyphRun run) => run.Glyphs.Min(glyph => glyph.Character);

    public static int LastCharacter(GlyphRun run) => run.Glyphs.Max(glyph => glyph.Character);

    public static (int Red, int Green, int Blue, int Alpha) PixelAt(PixelImage image, int x, int y)
    {
        var pixel = image.Pixels.AsSpan(((y * image.Width) + x) * 4, 4);
        return (pixel[0], pixel[1], pixel[2], pixel[3]);
    }
}
