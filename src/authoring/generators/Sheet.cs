using System.Globalization;

namespace VortaRun.Authoring.Generators;

/// <summary>One content sheet that a generator fills row by row.</summary>
public sealed class Sheet(string name, params string[] columns)
{
    private readonly List<string> lines = [];

    public void Add(params object?[] cells)
    {
        if (cells.Length != columns.Length)
        {
            throw new ArgumentException($"Sheet {name} has {columns.Length} columns, the row {cells.Length} cells.");
        }

        lines.Add(string.Join('\t', cells.Select(cell => Convert.ToString(cell, CultureInfo.InvariantCulture))));
    }

    /// <summary>Writes the sheet: a title line, which fixes the number of columns, the header and the rows.</summary>
    public void Save(string folder)
    {
        var title = $"{name} (generated)" + new string('\t', columns.Length - 1);

        // A line break after the last row would count as a short row.
        File.WriteAllText(Path.Combine(folder, name + ".tsv"), string.Join('\n', [title, string.Join('\t', columns), .. lines]));
    }
}
