/*
 * Reads tab-separated tables from one folder and hands out rows whose cells are found by column
 * name. The constructor loads tiers and cars at once, while each call of Read goes back to the
 * file. Text becomes a number only when a row's typed accessor is called, independent of the
 * machine's culture.
 */
using System.Globalization;
using VortaRun.Authoring.Checks;

namespace VortaRun.Authoring.Generators;

/// <summary>The hand-written tables that the generators start from.</summary>
public sealed class Inputs
{
    private readonly string folder;

    public Inputs(string folder)
    {
        // Has to be set before the tables below, because Read builds its path from it.
        this.folder = folder;
        Tiers = [.. Read("tiers").Select(row => new TierInput(row))];
        Cars = [.. Read("cars").Select(row => new CarInput(row))];
    }

    public IReadOnlyList<TierInput> Tiers { get; }

    public IReadOnlyList<CarInput> Cars { get; }

    public IReadOnlyList<InputRow> Read(string table)
    {
        var lines = ContentText.ReadTable(Path.Combine(folder, table + ".tsv")).Split('\n');
        var columns = lines[0].Split('\t');
        return [.. lines.Skip(1).Select((line, index) => new InputRow(table, columns, line.Split('\t'), index + 2))];
    }
}

/// <summary>One row of an input table, read by column name.</summary>
public sealed class InputRow(string table, string[] columns, string[] cells, int line)
{
    /// <summary>Where the row stands in its file, counted from 1.</summary>
    public int Line => line;

    public string this[string column]
    {
        get
        {
            var index = Array.IndexOf(columns, column);
            // Rows may be shorter than the header, so both bounds count; an empty cell passes
            // here, but Int and Number then throw a FormatException.
            return index >= 0 && index < cells.Length
                ? cells[index]
                : throw new InvalidDataException($"Input {table} lacks '{column}' in the row '{cells[0]}'.");
        }
    }

    /// <summary>A cell that a row may leave out.</summary>
    public string? Find(string column) =>
        Array.IndexOf(columns, column) is >= 0 and var index && index < cells.Length && cells[index].Length > 0 ? cells[index] : null;

    public int Int(string column) => int.Parse(this[column], CultureInfo.InvariantCulture);

    public double Number(string column) => double.Parse(this[column], CultureInfo.InvariantCulture);

    public int[] Ints(string column, char separator = ' ') =>
        [.. this[column].Split(separator).Select(cell => int.Parse(cell, CultureInfo.InvariantCulture))];
}
