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
        foreach (var (path, old) in before)
        {
            var now = Read(path);
            var changes = FindChanges(old, now).ToArray();
            var name = Path.GetFileName(path);
            if (now.Length != old.Length)
            {
                output.WriteLine($"{name}: {now.Length} lines in place of {old.Length}");
            }
            else if (changes.Length > MostNamed)
            {
                output.WriteLine($"{name}: {changes.Length} cells changed");
            }
            else
            {
                Array.ForEach(changes, change => output.WriteLine($"{name}({change.Line}): {change.Column}: was {change.Before}, is {change.After}"));
            }
        }
    }

    /// <summary>Finds where a saved sheet is other than its inputs say now.</summary>
    public static IEnumerable<ContentProblem> FindDifferences(Sheet sheet, string folder)
    {
        var path = Path.Combine(folder, sheet.Name + ".tsv");
        if (!File.Exists(path))
        {
            return [];
        }
        var saved = Read(path);
        var changes = FindChanges(saved, sheet.Lines).Where(change => change.Column != DrivenColumn).ToArray();
        return saved.Length != sheet.Lines.Length || changes.Length > MostNamed
            ? [Warn(0, "", "is older than the inputs; run generate, or what you changed there reaches nobody")]
            : changes.Select(change => Warn(
                change.Line, change.Column, $"is {change.Before}, but {change.After} by the inputs; run generate to have that, or keep yours in inputs/by_hand.tsv"));

        ContentProblem Warn(int line, string column, string text) => new(sheet.Name, line, column, text) { IsWarning = true };
    }

    private static IEnumerable<(int Line, string Column, string Before, string After)> FindChanges(string[][] before, string[][] after) =>
        from line in Enumerable.Range(0, Math.Min(before.Length, after.Length))
        from column in Enumerable.Range(0, Math.Min(before[line].Length, after[line].Length))
        where before[line][column] != after[line][column]
        select (line + 1, after[1][column], before[line][column], after[line][column]);

    private static string[][] Read(string path) => Array.ConvertAll(ContentText.ReadTable(path).Split('\n'), line => line.Split('\t'));
}
