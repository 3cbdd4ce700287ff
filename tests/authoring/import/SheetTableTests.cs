/*
 * Pins down how tab-separated text becomes a table and how single cells are converted. TSVData
 * skips the first line, takes the second as column names and reads data until #EOF, throwing
 * FormatException for lines that are too short. DataLoaderUtils turns cells into numbers, mostly
 * with fallbacks instead of exceptions, and RowGroups gathers rows that have no key of their own.
 */
using Data.Utils;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Tests.Import;

public sealed class SheetTableTests : SheetFixture
{
    [Theory]
    [InlineData("\n")]
    [InlineData("\r\n")]
    public void A_table_holds_its_named_columns_and_its_data_lines(string lineEnd)
    {
        // Column names are trimmed, but cells keep their spaces. That is why ' #IGNORE' with a
        // leading space counts as data while '#IGNORE' is skipped. Extra cells are tolerated, and
        // nothing after #EOF is read.
        var table = TSVData.GetDataFromTSVText(string.Join(
            lineEnd, "\t\t\t", " id \t\tname\tid", " 5 \tx\ta\ty\tbeyond", "#IGNORE\t\t\t", " #IGNORE\t\tb\t", "#EOF\t\t\t", "7\t\tc\t"));

        Assert.Equal(["id", "name"], table.Keys);
        Assert.Equal([" 5 ", " #IGNORE"], table.Select(row => row["id"]));
        // Line is the place in the text, counted from 1 and including skipped lines.
        Assert.Equal(5, table[1].Line);
        Assert.Equal(["[TSVData] Duplicate descriptor: id at 0 and 3"], Problems);
    }

    [Fact]
    public void A_short_line_makes_the_sheet_unreadable_and_a_missing_column_is_named()
    {
        // The final line end leaves an empty last line with one cell instead of two, which is
        // enough to refuse the sheet.
        Assert.Throws<FormatException>(() => TSVData.GetDataFromTSVText("a\tb\na\tb\n1\t2\n"));
        Assert.Empty(TSVData.GetDataFromTSVText("a\tb\na\tb").Keys);
        Assert.Throws<KeyNotFoundException>(() => Sheet("a|b", "1|2")[0]["c"]);
        Assert.Equal(["[TSVData] No data", "[TSVData] No key: c"], Problems);
    }

    /// <summary>Whole and broken sheets are read or refused, never anything else.</summary>
    [Fact]
    public void Damaged_sheets_are_read_or_refused()
    {
        const string Sample = "\t\t\nid\tname\tprice\n1\ta\t5\n#IGNORE\t\t\n2\tb\t7\n#EOF\t\t\n3\tc\t9";
        var random = new Random(7);
        for (var i = 0; i < 2000; i++)
        {
            var text = Sample.ToCharArray();
            for (var change = 0; change < 3; change++)
            {
                // The fixed seed repeats the same damage on every run, and each round starts from
                // a fresh copy of the sample. The range of Next must equal the length of the
                // character list.
                text[random.Next(text.Length)] = "\t\n\r#E1 "[random.Next(7)];
            }
            try
            {
                Assert.All(TSVData.GetDataFromTSVText(new string(text)), row => Assert.Equal(row.Count, row.Count()));
            }
            catch (FormatException)
            {
                // Refused.
            }
        }
    }

    /// <summary>
    /// A lone comma is the decimal sign, so 1,000 is 1. With a later point, or when there are
    /// several, commas are dropped: 1,5,3 becomes 153. Unreadable or too large values give 0.
    /// </summary>
    [Theory]
    [InlineData("1.5", 1.5f)]
    [InlineData("1,5", 1.5f)]
    [InlineData(",5", 0.5f)]
    [InlineData("1,000", 1f)]
    [InlineData("1,000.5", 1000.5f)]
    [InlineData("1,5,3", 153f)]
    [InlineData("1.000,5", 0f)]
    [InlineData("-2.5e1", -25f)]
    [InlineData("(4)", -4f)]
    [InlineData("1e99", 0f)]
    [InlineData("x", 0f)]
    public void Decimals_are_read_with_either_sign(string cell, float expected) => Assert.Equal(expected, DataLoaderUtils.ToFloat(cell));

    /// <summary>
    /// The 9 is the fallback passed in, so it marks refused cells: decimals, separators, overflow
    /// and empty text. Outer spaces and a sign are accepted.
    /// </summary>
    [Theory]
    [InlineData(" -12 ", -12)]
    [InlineData("+7", 7)]
    [InlineData("1.0", 9)]
    [InlineData("1,000", 9)]
    [InlineData("2147483648", 9)]
    [InlineData("", 9)]
    public void Whole_numbers_are_read_strictly(string cell, int expected) => Assert.Equal(expected, DataLoaderUtils.ToInt(cell, 9));

    [Fact]
    public void Fields_of_several_values_are_taken_apart()
    {
        var range = DataLoaderUtils.ToIntRange("5", ';');
        Assert.Equal((5, 0), (range.min, range.max));
        // Empty pieces count as 0, including the one after the last separator. Without a
        // separator, each character is a number of its own.
        Assert.Equal([1, 0, 2, 0], DataLoaderUtils.ToIntArray("1;;2;", ';'));
        Assert.Equal([1, 0, 3], DataLoaderUtils.ToIntArray("1a3"));
        // The later value wins for a doubled key, and the whole field is reported once.
        Assert.Equal("2", DataLoaderUtils.SplitField("a:1 a:2 b:1:2 c", ' ', ':')["a"]);
        Assert.Equal(["[DataLoaderUtils] Possible error in [a:1 a:2 b:1:2 c]: doubled id"], Problems);
        Assert.Equal(BoolOpType.GreaterEqual, DataLoaderUtils.ToBoolOp(DataLoaderUtils.GetBoolOpStringFrom(">=10"), BoolOpType.Equal));
    }

    [Fact]
    public void Rows_without_a_key_belong_to_the_run_above()
    {
        var rows = Sheet("key|n", "A|1", "|2", "|3", "B|4", "|5", "A|6");
        var runs = RowGroups.GetSplitRowsWithEmpty(rows, row => row["key"]);
        Assert.Equal([3, 2, 1], runs.Select(run => run.Count));

        var groups = RowGroups.GetGroupedRowsWithEmpty(rows, row => row["key"]);
        // Grouping by key keeps just the last run of a repeated key, so A holds 6 and loses its
        // first three rows. The split above keeps both runs of A apart.
        Assert.Equal("6", Assert.Single(groups["A"])["n"]);
        Assert.Equal(2, groups["B"].Count);
    }
}
