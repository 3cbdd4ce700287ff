/*
 * Turns rich text into runs of positioned glyphs, each with one font, one colour and one reading
 * direction. Shape walks the spans and cuts a span wherever the font family or the bidi level
 * changes. FamilyFor picks the family by the characters it has, and ShapeRun lets HarfBuzz shape
 * the piece and converts the result to layout units. Advance measures a single character without
 * shaping it.
 */
using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using VortaRun.Engine;
using Buffer = HarfBuzzSharp.Buffer;

namespace VortaRun.Vector;

/// <summary>Shapes texts with the shipped fonts, looking for each character in all of them.</summary>
internal sealed class TextShaper(FontShelf fonts) : ITextShaper
{
    private static readonly Feature[] NoFeatures = [];
    private static readonly Feature[] TabularDigits = [new(Tag.Parse("tnum"))];

    public IReadOnlyList<GlyphRun> Shape(RichText text, in TextStyle style)
    {
        var runs = new List<GlyphRun>();
        var characters = text.Characters;
        var levels = ReadingDirection.Levels(characters);
        var order = fonts.OrderFor(style.Font?.Name);
        foreach (var span in text.Spans)
        {
            if (span.Picture >= 0)
            {
                // The picture takes the place of one glyph as wide as the span's size. Font 0 and
                // glyph 0 are mere filler, as a picture index of 0 or more marks the run.
                Glyph picture = new(0, span.Start, span.Size);
                runs.Add(new(0, span.Size, span.Color, span.Picture, levels[span.Start], [picture]));
                continue;
            }
            FontFamily? family = null;
            var start = span.Start;
            for (var at = span.Start; at < span.End;)
            {
                // Whole text elements keep an accent in the same font as its letter and do not
                // split a surrogate pair.
                var length = StringInfo.GetNextTextElementLength(characters.AsSpan(at, span.End - at));
                var next = FamilyFor(characters.AsSpan(at, length), order, family);
                if (at > start && (next != family || levels[at] != levels[start]))
                {
                    runs.Add(ShapeRun(characters, start, at, family!, levels[start], span, style));
                    start = at;
                }
                family = next;
                at += length;
            }
            // No change follows the last piece, so it is closed here. The span must hold a
            // character, as family is set only in the loop.
            runs.Add(ShapeRun(characters, start, span.End, family!, levels[start], span, style));
        }
        return runs;
    }

    public bool[] FindBreaks(string characters) => LineBreaks.Find(characters);

    public float Advance(Rune character, in TextStyle style)
    {
        foreach (var family in fonts.OrderFor(style.Font?.Name))
        {
            var advance = fonts[family.FaceFor(style.Weight, style.Italic)].Advance(character.Value);
            if (advance > 0)
            {
                return advance * style.Size * family.Scale;
            }
        }
        return 0;
    }

    private FontFamily FamilyFor(ReadOnlySpan<char> element, FontFamily[] order, FontFamily? current)
    {
        // Blanks and signs stay with the letters around them, digits always have the look of the design.
        if (current is not null && !char.IsLetterOrDigit(element[0]) && HasAll(current, element))
        {
            return current;
        }
        foreach (var family in order)
        {
            if (HasAll(family, element))
            {
                return family;
            }
        }
        // If no family has the element, the run goes on uncut; at the start of a span the
        // preferred family takes it.
        return current ?? order[0];
    }

    private bool HasAll(FontFamily family, ReadOnlySpan<char> element)
    {
        // One face answers for the whole family, so the cuts do not depend on weight or slant.
        var face = fonts[family.FaceFor(FontWeight.Bold, false)];
        foreach (var rune in element.EnumerateRunes())
        {
            // Invisible signs such as the zero width joiner need no glyph, so a font may lack
            // them.
            if (Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Format or UnicodeCategory.Control) && !face.Has(rune.Value))
            {
                return false;
            }
        }
        return true;
    }

    private GlyphRun ShapeRun(
        string characters, int start, int end, FontFamily family, byte level, TextSpan span, in TextStyle style)
    {
        var number = family.FaceFor(style.Weight, style.Italic);
        var face = fonts[number];
        using var buffer = new Buffer();
        // HarfBuzz gets the whole text and a range, so clusters count from the start of the text
        // and letters at the edges can join with their neighbours.
        buffer.AddUtf16(characters, start, end - start);
        buffer.GuessSegmentProperties();
        // Odd bidi levels read from right to left, whatever the guess made of the letters.
        buffer.Direction = level % 2 == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        face.Shape(buffer, style.TabularDigits ? TabularDigits : NoFeatures);

        var size = span.Size * family.Scale;
        // Size 20, family scale 1.1 and 1000 units per em give 0.022, so an advance of 500 becomes
        // 11.
        var unit = size / face.UnitsPerEm;
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var glyphs = new Glyph[infos.Length];
        for (var i = 0; i < glyphs.Length; i++)
        {
            // After shaping, Codepoint holds the glyph's number in the font. Fonts count y upwards
            // and the layout downwards, hence the minus.
            glyphs[i] = new(
                (ushort)infos[i].Codepoint,
                (int)infos[i].Cluster,
                positions[i].XAdvance * unit,
                new(positions[i].XOffset * unit, -positions[i].YOffset * unit));
        }
        return new(number, size, span.Color, -1, level, glyphs);
    }
}
