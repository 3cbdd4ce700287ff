using VortaRun.Authoring.Checks;

namespace VortaRun.Authoring.Generators;

/// <summary>Tells which cells a new run of the generators has changed, so that nobody's own price is undone without a word.</summary>
internal sealed class SheetChanges(string folder)
{
    /// <summary>More than a hand would change: then the inputs were.</summary>
    private const int MostNamed = 10;

    /// <summary>Times are settled by driving, after everything else has been worked out.</summary>
    private const string DrivenColumn = "target_time";

    private readonly Dictionary<string, string[][]> before = Directory.GetFiles(folder, "*.tsv").ToDictionary(path => path, Read);

    public void Write(TextWriter output)
    {
        var changes = before.Select(sheet => (Name: Path.GetFileName(sheet.Key), Cells: FindChanges(sheet.Value, Read(sheet.Key)).ToArray())).ToArray();
        if (Array.TrueForAll(changes, sheet => sheet.Cells.Length == 0))
        {
            output.WriteLine("The sheets are as they were.");
        }
        var isNamed = changes.Sum(sheet => sheet.Cells.Length) <= MostNamed;
        foreach (var (name, cells) in changes.Where(sheet => sheet.Cells.Length > 0).OrderBy(sheet => sheet.Name, StringComparer.Ordinal))
        {
            output.WriteLine(isNamed
                ? string.Join('\n', cells.Select(cell => $"{name}({cell.Line}): {cell.Column}: was {cell.Before}, is {cell.After}"))
                : $"{name}: {cells.Length} cells changed");
        }
    }

    /// <summary>Finds where saved sheets are other than their inputs say now.</summary>
    public static ContentProblem[] FindDifferences(IEnumerable<Sheet> sheets, string folder)
    {
        ContentProblem[] differences =
        [
            .. from sheet in sheets
            let path = Path.Combine(folder, sheet.Name + ".tsv")
            where File.Exists(path)
            from cell in FindChanges(Read(path), sheet.Lines)
            where !cell.Column.StartsWith(DrivenColumn, StringComparison.Ordinal)
            select Warn(sheet.Name, cell.Line, cell.Column, $"is {cell.Before}, but {cell.After} by the inputs; run generate to have that, or keep yours in inputs/by_hand.tsv"),
        ];
        return differences.Length <= MostNamed
            ? differences
            : [Warn(differences[0].Sheet, 0, "", "and others are older than the inputs; run generate, or what you changed there reaches nobody")];

        ContentProblem Warn(string place, int line, string column, string text) => new(place, line, column, text) { IsWarning = true };
    }

    /// <summary>The cells that differ; a line that only one of both has differs in all its cells.</summary>
    private static IEnumerable<(int Line, string Column, string Before, string After)> FindChanges(string[][] before, string[][] after) =>
        from line in Enumerable.Range(0, Math.Max(before.Length, after.Length))
        let old = before.ElementAtOrDefault(line) ?? []
        let now = after.ElementAtOrDefault(line) ?? []
        from column in Enumerable.Range(0, Math.Max(old.Length, now.Length))
        let was = old.ElementAtOrDefault(column) ?? ""
        let @is = now.ElementAtOrDefault(column) ?? ""
        where was != @is
        select (line + 1, after[1].ElementAtOrDefault(column) ?? "", was, @is);

    private static string[][] Read(string path) => Array.ConvertAll(ContentText.ReadTable(path).Split('\n'), line => line.Split('\t'));
}
