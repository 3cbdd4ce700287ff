using System.Globalization;

namespace VortaRun.Authoring.Generators;

/// <summary>One content sheet that a generator fills row by row.</summary>
public sealed class Sheet(string name, params string[] columns)
{
    /// <summary>Lines before the first row: a title, which fixes the number of columns, and the header.</summary>
    private const int HeadLines = 2;

    private readonly List<string[]> rows = [];

    public string Name => name;

    public void Add(params object?[] cells)
    {
        if (cells.Length != columns.Length)
        {
            throw new ArgumentException($"Sheet {name} has {columns.Length} columns, the row {cells.Length} cells.");
        }

        rows.Add([.. cells.Select(cell => Convert.ToString(cell, CultureInfo.InvariantCulture) ?? "")]);
    }

    /// <summary>A cell by the number of its line in the file, counted from 1.</summary>
    public ref string Cell(int line, string column) => ref rows[line - HeadLines - 1][Array.IndexOf(columns, column)];

    /// <summary>Sets a cell in every row that has the given cells; false when there is none, or no such column.</summary>
    public bool TrySet((string Column, string Cell)[] row, string column, string value)
    {
        if (row.Select(cell => cell.Column).Append(column).Except(columns).Any())
        {
            return false;
        }

        var found = rows.FindAll(cells => row.All(cell => cells[Array.IndexOf(columns, cell.Column)] == cell.Cell));
        found.ForEach(cells => cells[Array.IndexOf(columns, column)] = value);
        return found.Count > 0;
    }

    /// <summary>All lines of the sheet's file, cut into cells.</summary>
    public string[][] Lines => [[$"{name} (generated)", .. Enumerable.Repeat("", columns.Length - 1)], columns, .. rows];

    // A line break after the last row would count as a short row.
    public string Text => string.Join('\n', Lines.Select(cells => string.Join('\t', cells)));

    public void Save(string folder) => File.WriteAllText(Path.Combine(folder, name + ".tsv"), Text);
}
