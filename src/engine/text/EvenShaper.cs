/*
 * Shapes text by arithmetic alone: each span becomes one left-to-right run of font 0, with one
 * glyph per UTF-16 unit whose number is the character code.
 */
using System.Text;

namespace VortaRun.Engine;

/// <summary>Stands in where no fonts are loaded: every character has the same width.</summary>
public sealed class EvenShaper : ITextShaper
{
    private const float WidthOfSize = 0.45f;

    public IReadOnlyList<GlyphRun> Shape(RichText text, in TextStyle style) =>
        [.. text.Spans.Select(span => new GlyphRun(0, span.Size, span.Color, span.Picture, 0, Glyphs(text.Characters, span)))];

    /// <summary>
    /// Only the first character after a run of spaces may open a line: in "ab cd" that is index 3.
    /// </summary>
    public bool[] FindBreaks(string characters) =>
        [.. characters.Select((character, at) => at > 0 && characters[at - 1] == ' ' && character != ' ')];

    public float Advance(Rune character, in TextStyle style) => style.Size * WidthOfSize;

    private static Glyph[] Glyphs(string characters, TextSpan span)
    {
        var advance = span.Size * (span.Picture >= 0 ? 1 : WidthOfSize);
        return [.. Enumerable.Range(span.Start, span.End - span.Start).Select(at => new Glyph(characters[at], at, advance))];
    }
}
