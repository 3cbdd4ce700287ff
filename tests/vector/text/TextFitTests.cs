/*
 * Tests how text is fitted to a width by wrapping, shrinking or cutting, and how lines are
 * aligned, measured and kept for reuse. Many tests first measure the text without a width and then
 * allow a fraction of it, so they don't depend on exact font metrics. The shared styles are copied
 * using "with" and never changed. Art.Lines drops the blanks at line ends before texts are
 * compared.
 */
using VortaRun.Engine;

namespace VortaRun.Vector.Tests;

public class TextFitTests
{
    private static readonly TextStyle Wrapped = new(30) { Width = 200, Fit = TextFit.Wrap };
    private static readonly TextStyle Name = new(30) { Width = 200, Fit = TextFit.Ellipsis };

    [Fact]
    public void Long_text_wraps_between_words_within_its_width()
    {
        const string Text = "This is your last fuel. Use it for today's race?";

        Assert.Equal(["This is your last", "fuel. Use it for", "today's race?"], Art.Lines(Text, Wrapped));
        Assert.InRange(Art.Layout(Text, Wrapped).Width, 100, 200);
    }

    [Fact]
    public void Centred_lines_leave_no_single_word_below_them()
    {
        const string Text = "This is your last fuel today, now";
        // Slightly less than the full width forces exactly one break. Left-aligned text fills its
        // first line and leaves "now" alone, while centred text is balanced.
        var narrow = Wrapped with { Width = Art.Layout(Text, new(30)).Width * 0.97f };

        Assert.Equal(["This is your last fuel today,", "now"], Art.Lines(Text, narrow));
        Assert.Equal(["This is your last", "fuel today, now"], Art.Lines(Text, narrow with { Align = TextAlign.Center }));
    }

    [Fact]
    public void Thai_breaks_only_between_words()
    {
        string[] words = ["เริ่ม", "การ", "แข่งขัน", "ครั้ง", "แรก", "ของ", "คุณ", "และ", "รถ", "ของ", "คุณ"];
        var text = string.Concat(words);
        // The positions where words end, as running totals of their lengths: 5 after the first
        // word, 8 after the second.
        var ends = words.Select((_, count) => string.Concat(words.Take(count + 1)).Length).ToHashSet();

        var lines = Art.Lines(text, Wrapped with { Width = 120 });

        Assert.True(lines.Length > 2);
        var end = 0;
        // Adds up the line lengths, so each line must end where some word does. This works because
        // the text has no blanks that Art.Lines could drop.
        Assert.All(lines, line => Assert.Contains(end += line.Length, ends));
    }

    [Fact]
    public void No_japanese_line_begins_with_a_full_stop()
    {
        const string Text = "これは最後の燃料です。今日のレースに使いますか。";

        // Many widths move the break through the text, so that a full stop would land at a line
        // start for some of them if nothing held it back.
        for (var width = 60; width < 300; width += 10)
        {
            Assert.DoesNotContain(Art.Lines(Text, Wrapped with { Width = width }), line => line[0] is '。');
        }
    }

    /// <summary>
    /// The blanks between the groups of digits must not serve as breaks, so the whole number moves
    /// to the second line.
    /// </summary>
    [Fact]
    public void A_number_stays_in_one_line() => Assert.Equal(["Pay now", "12 480 250"], Art.Lines("Pay now 12 480 250", Wrapped with { Width = 130 }));

    [Fact]
    public void Korean_words_stay_whole() => Assert.Equal(["부스트", "레이스 2번"], Art.Lines("부스트 레이스 2번", Wrapped with { Width = 125 }));

    [Fact]
    public void A_word_too_long_for_its_line_shrinks_before_it_is_cut()
    {
        var width = Art.Layout("Geschwindigkeit", new(30)).Width;

        // Shrinking to 0.85 is enough to keep the word whole. At 0.7 it would have to shrink too
        // far and is split over two lines instead.
        Assert.Single(Art.Layout("Geschwindigkeit", Wrapped with { Width = width * 0.85f }).Lines);
        Assert.Equal(2, Art.Layout("Geschwindigkeit", Wrapped with { Width = width * 0.7f }).Lines.Count);
    }

    [Fact]
    public void A_name_shrinks_then_ends_in_an_ellipsis()
    {
        var full = Art.Layout("Solvaine Aurel", new(30)).Width;
        var shrunk = Art.Layout("Solvaine Aurel", Name with { Width = full * 0.85f });
        var cut = Art.Layout("Solvaine Aurel", Name with { Width = full * 0.6f });

        // A scale of about 0.85 is enough to fit, so all 14 characters remain, the blank included.
        Assert.InRange(shrunk.Scale, 0.8f, 0.85f);
        Assert.Equal(14, shrunk.Lines.Single().Runs.Sum(run => run.Glyphs.Length));
        // Shrinking stops at 0.8, which is still wider than the allowed 0.6, so the rest is gained
        // by cutting.
        Assert.Equal(0.8f, cut.Scale, 0.001f);
        Assert.InRange(cut.Width, full * 0.5f, full * 0.6f);
        // The ellipsis is recognised by its glyph number, taken from a layout of the sign alone.
        Assert.Equal(Art.Layout("…", new(30)).Lines[0].Runs[0].Glyphs[0].Id, cut.Lines.Single().Runs[^1].Glyphs[^1].Id);
    }

    [Fact]
    public void An_amount_shrinks_further_than_a_name_and_stays_whole()
    {
        var style = Name with { Fit = TextFit.Shrink };
        var full = Art.Layout("148 258 250", new(30)).Width;

        // At 0.6 a name would be cut, but here all 11 characters must remain.
        Assert.Equal(11, Art.Layout("148 258 250", style with { Width = full * 0.6f }).Lines.Single().Runs.Sum(run => run.Glyphs.Length));
    }

    [Fact]
    public void An_arabic_name_has_its_ellipsis_at_the_left()
    {
        var line = Art.Layout("سباق الليل الكبير في المدينة", Name with { Width = 90 }).Lines.Single();

        // Runs go from left to right, so the first glyph is the leftmost, where an Arabic line
        // ends.
        Assert.Equal(Art.Layout("…", new(30)).Lines[0].Runs[0].Glyphs[0].Id, line.Runs[0].Glyphs[0].Id);
    }

    /// <summary>
    /// X is where a line starts relative to the anchor: a centred line of width 80 starts at -40, a
    /// right-aligned one at -80.
    /// </summary>
    [Theory]
    [InlineData(TextAlign.Left, 0)]
    [InlineData(TextAlign.Center, -0.5f)]
    [InlineData(TextAlign.Right, -1)]
    public void Lines_keep_their_aligned_end_at_the_anchor(TextAlign align, float shift) =>
        Assert.All(
            Art.Layout("One\nlonger line", new(30) { Align = align }).Lines,
            line => Assert.Equal(line.Width * shift, line.X, 0.01));

    [Fact]
    public void Empty_text_has_one_line()
    {
        Assert.Single(Art.Layout("", new(30)).Lines);
        // The empty line between two breaks counts as well.
        Assert.Equal(3, Art.Layout("a\n\nb", new(30)).Lines.Count);
    }

    [Fact]
    public void Running_numbers_stand_still()
    {
        var style = new TextStyle(40) { TabularDigits = true };

        // The digits 1 and 8 usually differ in width; TabularDigits must make them equal, or a
        // running clock would jitter.
        Assert.Equal(Art.Layout("0:47.111", style).Width, Art.Layout("0:47.888", style).Width, 0.001);
    }

    [Fact]
    public void The_same_text_again_allocates_nothing()
    {
        // This call puts the layout in place before measuring starts, so the loop sees only
        // repeated requests.
        var first = Art.Layout("Upgrade", Name);
        // Other tests use the same texts at the same time, and waiting for them may allocate.
        var least = Enumerable.Range(0, 20).Min(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            // A different colour must still return the same layout object, so colour plays no part
            // in finding it.
            Assert.Same(first, Art.Layout("Upgrade", Name with { Color = Color.Black }));
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });

        // One try of the twenty without allocation is enough.
        Assert.Equal(0, least);
    }

    [Fact]
    public void Without_fonts_text_is_still_measured_and_wrapped()
    {
        var layout = new TextEngine(new EvenShaper()).Layout("one two three", new(20) { Width = 70, Fit = TextFit.Wrap });

        Assert.Equal(2, layout.Lines.Count);
        Assert.Equal(63, layout.Width, 0.01);
    }
}
