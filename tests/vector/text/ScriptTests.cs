/*
 * Checks shaping with the shipped fonts: glyph coverage for many scripts, Arabic joining, mixed
 * directions and the choice of font. Layouts list runs and glyphs from left to right as seen,
 * while each glyph's Character points back into the text as written. The tests compare these two
 * orders.
 */
using VortaRun.Engine;

namespace VortaRun.Vector.Tests;

public class ScriptTests
{
    private static readonly TextStyle Style = new(32);

    [Theory]
    [InlineData("Źdźbło pięćdziesięciu wyścigów")]
    [InlineData("Yarış İstanbul'da, ığdır şöförü")]
    [InlineData("Őrült gyűjtő, árvíztűrő")]
    [InlineData("Nâng cấp xe của bạn ngay, được thưởng ỹ ẫ")]
    [InlineData("Nâng cấp xe")]
    [InlineData("Улучшить машину, Київ, Ђорђе")]
    [InlineData("Αναβάθμισε το αμάξι σου")]
    [InlineData("เริ่มการแข่งขันครั้งแรก")]
    [InlineData("طوّر سيارتك الآن")]
    [InlineData("דנה שועלי, מהירה מאוד")]
    [InlineData("レースを始める、今日「無料」")]
    [InlineData("레이스 시작하세요")]
    [InlineData("开始比赛，升级你的车")]
    [InlineData("開始比賽，升級你的車")]
    [InlineData("¼ mile · −0.3 s … “402” 12 480 €")]
    public void Every_glyph_of_our_languages_is_there(string text)
    {
        var glyphs = Art.Layout(text, Style).Lines.Single().Runs.SelectMany(run => run.Glyphs);

        // Glyph 0 is what a font shows for a character it lacks.
        Assert.DoesNotContain(glyphs, glyph => glyph.Id == 0);
    }

    [Fact]
    public void Arabic_is_joined_and_runs_from_right_to_left()
    {
        var joined = Art.Layout("سباق", Style).Lines[0].Runs.Single();
        var apart = "سباق".Select(letter => Art.Layout(letter.ToString(), Style).Lines[0].Runs[0].Glyphs[0].Id);

        Assert.True(joined.IsRightToLeft);
        // Seen from the left, the last letter comes first. Distinct allows for letters made of
        // several glyphs.
        Assert.Equal([3, 2, 1, 0], joined.Glyphs.Select(glyph => glyph.Character).Distinct());
        // Letters laid out singly have their isolated shapes; reversed, they are in the same order
        // as the joined word, so a difference must come from joining.
        Assert.NotEqual(apart.Reverse(), joined.Glyphs.Select(glyph => glyph.Id));
    }

    [Theory]
    [InlineData("سباق 12 480", "12 480|سباق ")]
    [InlineData("سباق -5%", "-5%|سباق ")]
    [InlineData("سباق GT 40 اليوم", " اليوم|GT 40|سباق ")]
    [InlineData("Race سباق now", "Race |سباق| now")]
    [InlineData("Race 12", "Race 12")]
    public void Pieces_of_mixed_directions_stand_in_reading_order(string text, string seen)
    {
        var pieces = new List<(int Level, int Start, int End)>();
        foreach (var run in Art.Layout(text, Style).Lines[0].Runs)
        {
            var start = Art.FirstCharacter(run);
            var end = Art.LastCharacter(run) + 1;
            // Neighbouring runs of one level are merged, since a piece may be split into several
            // runs. Min and Max are needed because right-to-left runs come with falling character
            // positions.
            if (pieces.Count > 0 && pieces[^1].Level == run.Level)
            {
                start = Math.Min(start, pieces[^1].Start);
                end = Math.Max(end, pieces[^1].End);
                pieces.RemoveAt(pieces.Count - 1);
            }
            pieces.Add((run.Level, start, end));
        }

        // Each piece is cut from the text as written, so the blank after the Arabic word still
        // follows it in the expected string, though the number stands to its left.
        Assert.Equal(seen, string.Join("|", pieces.Select(piece => text[piece.Start..piece.End])));
    }

    [Fact]
    public void Han_signs_take_the_shape_of_the_players_country()
    {
        int Font(string? language) =>
            Art.Layout("直", Style with { Font = language is null ? null : new(language) }).Lines[0].Runs[0].Font;

        // With no font named, the Japanese shape is used.
        Assert.Equal(Font(null), Font("Noto Sans JP"));
        Assert.NotEqual(Font("Noto Sans JP"), Font("Noto Sans SC"));
        Assert.NotEqual(Font("Noto Sans SC"), Font("Noto Sans TC"));
    }

    [Fact]
    public void An_advance_is_zero_only_where_no_font_has_the_glyph()
    {
        Assert.Equal(Art.Layout("W", Style).Width, Art.Vectors.Text.Advance(new('W'), Style));
        // The advance must also be found when the sign comes from another font than the Latin
        // letters do.
        Assert.True(Art.Vectors.Text.Advance(new('車'), Style) > 0);
        Assert.Equal(0, Art.Vectors.Text.Advance(new('\u1200'), Style));
    }
}
