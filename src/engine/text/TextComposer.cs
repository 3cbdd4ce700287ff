/*
 * Lays out one text in two stages. The constructor reads the tags, has the text shaped once and
 * sums up an advance for each character; Compose then breaks lines, shrinks, balances, cuts with
 * an ellipsis and places the runs, in that order. Until Place, lines are ranges of character
 * indices and widths are unscaled, so shrinking means breaking again at width / scale: 200 units
 * at scale 0.8 take what needs 250. Place slices the shaped runs by those ranges and multiplies by
 * the scale.
 */
namespace VortaRun.Engine;

/// <summary>Breaks one shaped text into lines that fit and puts their runs in place.</summary>
internal sealed class TextComposer
{
    private const float SmallestScale = 0.8f;
    private const float SmallestScaleOfAmounts = 0.56f;
    private const float ScaleStep = 0.04f;

    /// <summary>In parts of the size.</summary>
    private const float LineHeight = 1.2f;
    /// <summary>
    /// Centres capitals in the line: at size 20 the line is 24 high and the baseline 19 down, with
    /// the middle of capitals 7 above it, at 12.
    /// </summary>
    private const float Baseline = (LineHeight / 2) + TextLayout.MiddleOfCapitals;

    private readonly ITextShaper shaper;
    private readonly TextStyle style;
    private readonly RichText text;
    private readonly IReadOnlyList<GlyphRun> runs;

    /// <summary>The advance of each character; NaN where a character belongs to the glyph of the one before.</summary>
    private readonly float[] advances;
    private bool[]? breaks;

    public TextComposer(ITextShaper shaper, string source, in TextStyle style)
    {
        this.shaper = shaper;
        this.style = style;
        text = style.Rich ? RichText.Read(source, style.Size) : RichText.Plain(source, style.Size);
        runs = shaper.Shape(text, style);
        advances = new float[text.Characters.Length];
        Array.Fill(advances, float.NaN);
        foreach (var glyph in runs.SelectMany(run => run.Glyphs))
        {
            ref var advance = ref advances[glyph.Character];
            advance = float.IsNaN(advance) ? glyph.Advance : advance + glyph.Advance;
        }
    }

    public TextLayout Compose()
    {
        var hasLimit = style.Width > 0 && style.Fit != TextFit.Free;
        var endsInEllipsis = style.Fit is TextFit.Ellipsis or TextFit.Shrink;
        // An ellipsis needs a last line to stand on, so 0 becomes 1 here; with Wrap 0 stays and
        // means no limit.
        var maxLines = endsInEllipsis ? Math.Max(1, style.MaxLines) : style.MaxLines;
        var smallestScale = style.Fit == TextFit.Shrink ? SmallestScaleOfAmounts : SmallestScale;
        float scale = 1;
        var lines = BreakLines(hasLimit ? style.Width : float.PositiveInfinity, out var wordWasCut);
        // Five steps of 0.04 lead to 0.8 and eleven to 0.56; the 0.001 keeps float rounding from
        // adding another.
        while (hasLimit && scale > smallestScale + 0.001f && (wordWasCut || (maxLines > 0 && lines.Count > maxLines)))
        {
            scale -= ScaleStep;
            lines = BreakLines(style.Width / scale, out wordWasCut);
        }

        if (hasLimit && style.Align == TextAlign.Center && !wordWasCut)
        {
            lines = Balance(lines, style.Width / scale);
        }

        GlyphRun? ellipsis = null;
        if (hasLimit && endsInEllipsis && lines.Count > maxLines)
        {
            lines.RemoveRange(maxLines, lines.Count - maxLines);
            (lines[^1], ellipsis) = EndInEllipsis(lines[^1].Start.Value, style.Width / scale);
        }
        return Place(lines, ellipsis, scale);
    }

    /// <summary>Makes centred lines about equally long, so that no single word or letter is left below them.</summary>
    private List<Range> Balance(List<Range> lines, float limit)
    {
        // Narrows the limit by 5 % of its full width at a time, until a line would be added or a
        // word cut. Four words of three letters, each character 10 wide, fill a limit of 120 as
        // three and one; at 108 the third word, which ends at 110, moves down and makes two and
        // two.
        for (var share = 0.95f; lines.Count > 1 && share > 0.5f; share -= 0.05f)
        {
            var narrower = BreakLines(limit * share, out var wordWasCut);
            if (wordWasCut || narrower.Count > lines.Count)
            {
                break;
            }
            lines = narrower;
        }
        return lines;
    }

    private List<Range> BreakLines(float limit, out bool wordWasCut)
    {
        wordWasCut = false;
        var lines = new List<Range>();
        var characters = text.Characters;
        var start = 0;
        float width = 0;
        for (var at = 0; at < characters.Length; at++)
        {
            if (characters[at] == '\n')
            {
                lines.Add(start..at);
                start = at + 1;
                width = 0;
                continue;
            }
            if (float.IsNaN(advances[at]))
            {
                continue;
            }
            width += advances[at];
            // Spaces may hang over the edge, since TrimEnd drops them later, and the first
            // character of a line stays however wide, so that a break always moves forward.
            if (width <= limit || at == start || char.IsWhiteSpace(characters[at]))
            {
                continue;
            }
            var next = LastBreak(start, at);
            if (next == start)
            {
                wordWasCut = true;
                next = at;
            }
            lines.Add(start..next);
            start = next;
            width = Measure(start, at + 1);
        }
        // Also adds the empty line of an empty text or of one that ends in a line break;
        // TextLayout needs at least one line for its Max.
        lines.Add(start..characters.Length);
        return lines;
    }

    private int LastBreak(int start, int at)
    {
        breaks ??= shaper.FindBreaks(text.Characters);
        while (at > start && !breaks[at])
        {
            at--;
        }
        return at;
    }

    private float Measure(int start, int end)
    {
        float width = 0;
        for (var at = start; at < end; at++)
        {
            width += float.IsNaN(advances[at]) ? 0 : advances[at];
        }
        return width;
    }

    /// <summary>
    /// Fills the line anew up to the next line break, with the ellipsis counted first: at 10 for
    /// the ellipsis and 12 a character, a limit of 50 keeps three characters, 46 in all.
    /// </summary>
    private (Range Line, GlyphRun Ellipsis) EndInEllipsis(int start, float limit)
    {
        var span = SpanAt(start);
        var ellipsis = shaper.Shape(RichText.Plain("…", span.Size, span.Color), style)[0];
        var end = start;
        var width = ellipsis.Width;
        for (var at = start; at < text.Characters.Length && text.Characters[at] != '\n'; at++)
        {
            width += float.IsNaN(advances[at]) ? 0 : advances[at];
            if (width > limit)
            {
                break;
            }
            // A glyph may stand for several characters, so the end moves on only when the next
            // character has a glyph of its own.
            var endsGlyph = at + 1 == text.Characters.Length || !float.IsNaN(advances[at + 1]);
            end = endsGlyph ? at + 1 : end;
        }
        // Taking the level of the last kept run makes ReadingOrder put the ellipsis where reading
        // ends, on the left in right-to-left text.
        var level = runs.LastOrDefault(run => run.Glyphs.Any(glyph => glyph.Character < end))?.Level ?? 0;
        return (start..end, ellipsis with { Level = level });
    }

    private TextSpan SpanAt(int character) => text.Spans.FirstOrDefault(span => character < span.End, new(0, 0, style.Size));

    private TextLayout Place(List<Range> ranges, GlyphRun? ellipsis, float scale)
    {
        var lines = new List<TextLine>(ranges.Count);
        float top = 0;
        foreach (var range in ranges)
        {
            var lineRuns = Slice(TrimEnd(range));
            // The ellipsis joins after the slicing, because its glyph counts characters of its own
            // one-sign text.
            if (ellipsis is not null && lines.Count == ranges.Count - 1)
            {
                lineRuns.Add(ellipsis);
            }
            var size = LargestSize(range) * scale;
            var width = lineRuns.Sum(run => run.Width) * scale;
            var x = style.Align switch
            {
                TextAlign.Center => -width / 2,
                TextAlign.Right => -width,
                _ => 0,
            };
            lines.Add(new(x, top + (size * Baseline), width, size * LineHeight, PlaceRuns(lineRuns, x, scale)));
            top += size * LineHeight;
        }
        return new(lines, scale);
    }

    private float LargestSize(Range line)
    {
        float largest = 0;
        foreach (var span in text.Spans)
        {
            var isOnLine = span.Start < line.End.Value && span.End > line.Start.Value;
            largest = isOnLine ? Math.Max(largest, span.Size) : largest;
        }
        // An empty line between two spans overlaps neither and takes the size of the one that
        // follows; at the end of the text, SpanAt falls back to the size of the style.
        return largest > 0 ? largest : SpanAt(line.Start.Value).Size;
    }

    private Range TrimEnd(Range line)
    {
        var end = line.End.Value;
        while (end > line.Start.Value && char.IsWhiteSpace(text.Characters[end - 1]))
        {
            end--;
        }
        return line.Start.Value..end;
    }

    private List<GlyphRun> Slice(Range line)
    {
        var slices = new List<GlyphRun>();
        foreach (var run in runs)
        {
            var glyphs = Array.FindAll(run.Glyphs, glyph => glyph.Character >= line.Start.Value && glyph.Character < line.End.Value);
            if (glyphs.Length > 0)
            {
                slices.Add(run with { Glyphs = glyphs });
            }
        }
        return slices;
    }

    private static GlyphRun[] PlaceRuns(List<GlyphRun> runs, float x, float scale)
    {
        var placed = new GlyphRun[runs.Count];
        // Runs are reordered line by line after breaking, as a line end can split a run.
        var order = ReadingOrder.ToVisual(runs);
        for (var i = 0; i < placed.Length; i++)
        {
            var run = order[i];
            var glyphs = scale == 1
                ? run.Glyphs
                : Array.ConvertAll(run.Glyphs, glyph => glyph with { Advance = glyph.Advance * scale, Offset = glyph.Offset * scale });
            placed[i] = run with { X = x, Size = run.Size * scale, Glyphs = glyphs };
            x += placed[i].Width;
        }
        return placed;
    }
}
