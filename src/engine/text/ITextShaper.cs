using System.Text;

namespace VortaRun.Engine;

/// <summary>What a text engine must know about fonts and scripts.</summary>
public interface ITextShaper
{
    /// <summary>Turns the text into runs in reading order, their glyphs from left to right.</summary>
    IReadOnlyList<GlyphRun> Shape(RichText text, in TextStyle style);

    /// <summary>Tells before which characters a new line may begin.</summary>
    bool[] FindBreaks(string characters);

    /// <summary>The advance of a character's glyph; 0 when no font has one.</summary>
    float Advance(Rune character, in TextStyle style);
}
