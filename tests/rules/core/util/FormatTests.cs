/*
 * Pins the exact texts that FormatHelper, Helper and the string extensions give for times,
 * numbers, collections and packed data. The expected values are the rule: changing one changes
 * what is shown or how a packed text is read.
 */
using Extensions.Printables;

namespace VortaRun.Rules.Tests;

public class FormatTests
{
    /// <summary>
    /// Fractions are cut off, and below an hour the minutes have no leading zero. From one day on,
    /// the days stand before the rest written by the same rule: 86405 leaves 5 seconds, "0:05", so
    /// the text is "01:0:05" with no hours.
    /// </summary>
    [Theory]
    [InlineData(59.9f, "0:59")]
    [InlineData(61, "1:01")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(86399, "23:59:59")]
    [InlineData(86405, "01:0:05")]
    [InlineData(90061, "01:01:01:01")]
    [InlineData(864000, "10:0:00")]
    public void Clock_texts(float seconds, string expected) => Assert.Equal(expected, FormatHelper.FormatSeconds(seconds));

    [Fact]
    public void Number_texts()
    {
        Assert.Equal("-1 234 567", FormatHelper.FormatAmount(-1234567));
        Assert.Equal("05.007", FormatHelper.FormatTimeMillis(5007, leadingZero: true));
        Assert.Equal("0.999", FormatHelper.FormatTimeMillis(999, leadingZero: false));
        // 11, 12 and 13 take "th" in each hundred; zero and negative numbers get no ending.
        Assert.Equal(
            "-3 0 1st 2nd 3rd 4th 11th 12th 13th 21st 111th 112th",
            string.Join(' ', new[] { -3, 0, 1, 2, 3, 4, 11, 12, 13, 21, 111, 112 }.Select(FormatHelper.IntToOrdinal)));
        // 0 gives the same numeral as 10.
        Assert.Equal("X I IX X", string.Join(' ', new[] { 0, 1, 9, 10 }.Select(FormatHelper.IntToRoman)));
    }

    [Fact]
    public void Collections_print_on_one_line_or_on_many()
    {
        Assert.Equal("<nullCollection>", ((int[]?)null).ToPrintableString());
        Assert.Equal("{}", Array.Empty<int>().ToPrintableString());
        Assert.Equal("{ 1, 2.5 }", new object[] { 1, 2.5 }.ToPrintableString());
        Assert.Equal("{\n  a,\n  null\n}", new[] { "a", null }.ToPrintableString(PrintDir.Vertical));
    }

    [Fact]
    public void Packed_texts_read_back()
    {
        Assert.Equal([3, 0, -12], Helper.ParseStringToIntArray(Helper.IntArrayToString([3, 0, -12], ','), ','));
        Assert.Equal([true, false], Helper.ParseStringToBoolArray(Helper.BoolArrayToString([true, false])));

        var map = new Dictionary<string, string> { ["a"] = "1", ["b"] = "2" };
        Assert.Equal("a;1;b;2", Helper.DictionaryToString(map, ';'));
        // The first value of a repeated key stays, and a last key without a value is dropped.
        Assert.Equal(map, Helper.ParseStringToDictionary("a;1;b;2;a;3;odd", ';'));
        Assert.Empty(Helper.ParseStringToDictionary("", ';'));
    }

    [Fact]
    public void Texts_are_fitted_to_their_room()
    {
        // The dots count towards the room: 12 letters and 3 dots make 15. A text of exactly 15 is
        // left whole.
        Assert.Equal("ABCDEFGHIJKL...", "ABCDEFGHIJKLMNOPQRST".ShortenTo(15));
        Assert.Equal("ABCDEFGHIJKLMNO", "ABCDEFGHIJKLMNO".ShortenTo(15));
        // "one two" just fills 7 places. A word too long for a line is cut to six letters and a
        // hyphen, and the rest goes on the next line.
        Assert.Equal("one two\nthree\nunbrea-\nkable", "one two three unbreakable".FitIn(7));
    }
}
