namespace VortaRun.Authoring.Generators;

/// <summary>Tells which cells a new run of the generators has changed, so that nobody's own price is undone without a word.</summary>
internal sealed class SheetChanges(string folder)
{
    /// <summary>More than a hand would change: then the inputs were.</summary>
    private const int MostNamed = 10;

    private readonly Dictionary<string, string[][]> before = Directory.GetFiles(folder, "*.tsv").ToDictionary(path => path, Read);

    public void Write(TextWriter output)
    {
        foreach (var (path, old) in before)
        {
            var changes = FindChanges(old, Read(path)).ToArray();
            var name = Path.GetFileName(path);
            if (changes.Length > MostNamed)
            {
                output.WriteLine($"{name}: {changes.Length} cells changed");
            }
            else
            {
                Array.ForEach(changes, change => output.WriteLine(name + change));
            }
        }
    }

    private static IEnumerable<string> FindChanges(string[][] before, string[][] after) =>
        from line in Enumerable.Range(0, Math.Min(before.Length, after.Length))
        from column in Enumerable.Range(0, Math.Min(before[line].Length, after[line].Length))
        where before[line][column] != after[line][column]
        select $"({line + 1}): {after[1][column]}: was {before[line][column]}, is {after[line][column]}";

    private static string[][] Read(string path) => Array.ConvertAll(File.ReadAllText(path).Split('\n'), line => line.Split('\t'));
}
