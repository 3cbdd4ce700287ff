/*
 * Writes small sheets to a temporary folder and compares the problems SheetCheck reports with full
 * messages, their line numbers and order included. The static rule set serves the sheet cases;
 * each writes its own prizes.tsv and texts/en.tsv, then calls Load before Check. The range test
 * uses no files and runs the Covers rule straight on a table parsed from text.
 */
using VortaRun.Authoring.Checks;
using static VortaRun.Authoring.Checks.SheetRules;

namespace VortaRun.Authoring.Tests.Checks;

public sealed class SheetCheckTests : IDisposable
{
    /// <summary>
    /// A sheet may leave out box and kit, and a box cell may be empty, but a missing id, tier or
    /// text column is a problem. A kit cell is looked up with kit_ in front, so 'wide' finds
    /// kit_wide while 'low' asks for kit_low.
    /// </summary>
    private static readonly SheetRules Rules = new(
        "prizes",
        [Column("id", Cells.Amount), Column("tier", Cells.Tier), Column("text", Cells.TextId), Optional("box", Cells.Lootbox.OrEmpty()), Optional("kit", Cells.Text.WithName("kit_"))],
        Unique("id"),
        Numbered("id"));

    private readonly string folder = Directory.CreateTempSubdirectory("vorta-check-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("id|tier|text\n1|1|hello\n2|1|hello")]
    [InlineData("id|tier|text|box\n1|1|hello|\n2|7|hello|9", "sheets/prizes.tsv(4): error: tier: must be from 1 to 5: 7")]
    [InlineData("id|tier|text|kit\n1|1|hello|wide\n2|1|hello|low", "sheets/prizes.tsv(4): error: kit: has no name; add a text kit_low")]
    [InlineData("id|tier|txt\n1|1|hello", "sheets/prizes.tsv(2): error: text: is missing", "sheets/prizes.tsv(2): error: txt: is no column of this sheet")]
    [InlineData("id|tier|text\n1|1|bye\n2|x|hello", "sheets/prizes.tsv(3): error: text: has no text: 'bye'", "sheets/prizes.tsv(4): error: tier: is no whole number: 'x'")]
    [InlineData(
        "id|tier|text\n1|1|hello\n1|1|hello",
        "sheets/prizes.tsv(4): error: id: stands twice: '1'",
        "sheets/prizes.tsv(3): error: id: must run from 1 to 2 without holes")]
    [InlineData("id|tier|text\n1|1|hello\n")]
    [InlineData("id|tier|text\r\n1|1|\"hello\"\r\n\r\n")]
    [InlineData("id|tier|text\n||\n1|1|hello", "sheets/prizes.tsv(3): error: is an empty line; take it out")]
    [InlineData("id|tier|text\n1|1\n2|1|hello|", "sheets/prizes.tsv(3): error: has 2 cells instead of 3", "sheets/prizes.tsv(4): error: has 4 cells instead of 3")]
    public void Every_problem_is_named_with_its_place(string sheet, params string[] problems)
    {
        var width = sheet.Split('\n')[0].Count(letter => letter == '|');
        var path = Path.Combine(folder, "prizes.tsv");
        File.WriteAllText(path, (new string('|', width) + "\n" + sheet).Replace('|', '\t'));
        Directory.CreateDirectory(Path.Combine(folder, "texts"));
        File.WriteAllText(Path.Combine(folder, "texts", "en.tsv"), "hello\tHello\nkit_wide\tWide body");

        var check = new SheetCheck(Rules, path, new ContentFiles(folder));
        check.Load();
        Assert.Equal(problems, check.Check().Select(problem => problem.ToString()));
    }

    [Theory]
    [InlineData("0;99", "100;200", 200, true)]
    [InlineData("0;98", "100;200", 200, false)]
    [InlineData("100;200", "0;99", 201, false)]
    public void Ranges_must_leave_nothing_out(string first, string second, int most, bool isCovered)
    {
        // The leading line end supplies the line that comes before the header. 0;98 and 100;200
        // leave out 99; the last case stops at 200 where 201 is asked for.
        var table = ZLT.GoogleDriveAccess.TSVData.GetDataFromTSVText($"\nrange\n{first}\n{second}");
        Assert.Equal(isCovered, !Covers("range", most)(table).Any());
    }
}
