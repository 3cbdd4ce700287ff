namespace VortaRun.Engine;

/// <summary>Neighbouring glyphs of one font, size and colour, from left to right.</summary>
/// <param name="Font">The font's number among those of the shaper.</param>
/// <param name="Color">None takes the colour of the whole text.</param>
/// <param name="Picture">Number of the inline picture that this run is, or -1.</param>
/// <param name="Level">Odd for what is read from right to left.</param>
public sealed record GlyphRun(int Font, float Size, Color? Color, int Picture, int Level, Glyph[] Glyphs)
{
    /// <summary>The left end, seen from the anchor of the text.</summary>
    public float X { get; init; }

    public float Width
    {
        get
        {
            float width = 0;
            foreach (var glyph in Glyphs)
            {
                width += glyph.Advance;
            }
            return width;
        }
    }

    public bool IsRightToLeft => Level % 2 == 1;
}
