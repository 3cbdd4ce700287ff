/*
 * Covers the tags of rich text, both as spans from RichText.Read and as runs of a finished layout.
 * Tags count only where the style sets Rich.
 */
using VortaRun.Engine;

namespace VortaRun.Vector.Tests;

public class RichTextTests
{
    [Fact]
    public void Pictures_colours_and_lines_are_laid_out_at_once()
    {
        var layout = Art.Layout("<sprite=1><sprite=09><#E79500>x</color></size><br>y", new(30) { Rich = true });

        Assert.Equal(2, layout.Lines.Count);
        // A run of text has -1 as its picture, and "09" is read as 9.
        Assert.Equal([1, 9, -1], layout.Lines[0].Runs.Select(run => run.Picture));
        Assert.Equal(Color.Hex("E79500"), layout.Lines[0].Runs[2].Color);
        Assert.Null(layout.Lines[1].Runs[0].Color);
        Assert.Equal(72, layout.Height, 0.01);
    }

    /// <summary>
    /// Closing tags vanish even when nothing was opened, as the third case shows, while malformed
    /// opening tags remain visible.
    /// </summary>
    [Theory]
    [InlineData("a<b>c", "a<b>c")]
    [InlineData("1 < 2 <size=x>", "1 < 2 <size=x>")]
    [InlineData("<color=red>a</color></size>", "<color=red>a")]
    [InlineData("<sprite=-1>", "<sprite=-1>")]
    [InlineData("<#12>", "<#12>")]
    [InlineData("open <", "open <")]
    [InlineData("", "")]
    public void What_is_no_tag_stays_as_written(string text, string shown) => Assert.Equal(shown, RichText.Read(text, 20).Characters);

    [Fact]
    public void Sizes_nest_and_start_from_the_texts_own()
    {
        var spans = RichText.Read("a<size=+20>b<size=-5>c</size>d</size><size=50>e", 30).Spans;

        // A signed size is added to the text's own 30, not to the enclosing size: -5 inside 50
        // gives 25, not 45. Each closing tag returns to the size before it.
        Assert.Equal([30, 50, 25, 50, 30 + 20], spans.Select(span => span.Size));
    }

    [Fact]
    public void Names_from_outside_are_shown_without_reading_tags()
    {
        var layout = Art.Layout("<#FF0000>Max", new(30));

        Assert.False(layout.HasOwnColors);
        Assert.Equal("<#FF0000>Max", Art.Lines("<#FF0000>Max", new(30)).Single());
    }
}
