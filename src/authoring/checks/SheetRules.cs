using Data.Utils;
using VortaRun.Authoring.Import;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>A column that a sheet must have, or may have, and what its cells may hold.</summary>
internal sealed record ColumnRule(string Name, CellRule Cell, bool IsRequired = true);

/// <summary>Finds what is wrong between the rows of one sheet.</summary>
internal delegate IEnumerable<RowProblem> TableRule(TSVData table);

/// <summary>Something wrong with a row, or with the whole sheet when none is named.</summary>
internal sealed record RowProblem(TSVData.Row? Row, string Column, string Text);

/// <summary>What a sheet must look like.</summary>
internal sealed record SheetRules(string Name, ColumnRule[] Columns, params TableRule[] Tables)
{
    /// <summary>Whether people write it by hand: without a title line, and the last cells of a row may be left out.</summary>
    public bool IsInput { get; init; }

    /// <summary>The line of the column names.</summary>
    public int HeaderLine { get; init; } = TSVData.DefaultDescriptorRowNumber;

    public static ColumnRule Column(string name, CellRule cell) => new(name, cell);

    public static ColumnRule Optional(string name, CellRule cell) => new(name, cell, IsRequired: false);

    /// <summary>The same rule for several columns.</summary>
    public static IEnumerable<ColumnRule> Many(CellRule cell, params IEnumerable<string> names) =>
        names.Select(name => Column(name, cell));

    public static IEnumerable<ColumnRule> Price(string prefix) =>
        new[] { "cash", "gold", "versus" }.Select(currency => Optional($"{prefix}_{currency}", Cells.Amount.OrEmpty()));

    public static IEnumerable<ColumnRule> Reward(string prefix) => [.. Price(prefix), Optional($"{prefix}_xp", Cells.Amount.OrEmpty())];

    public static TableRule Unique(string column) => table =>
        table.Where(row => row[column].Length > 0)
            .GroupBy(row => row[column])
            .SelectMany(group => group.Skip(1))
            .Select(row => new RowProblem(row, column, $"stands twice: '{row[column]}'"));

    public static TableRule Rows(int count) => table =>
        table.Count == count ? [] : [new RowProblem(null, "", $"must have {count} rows, not {table.Count}")];

    /// <summary>Each row must stand at the place of its number, by which the game finds it.</summary>
    public static TableRule InPlace(string column) => table =>
        table.Where(row => row[column].Length > 0)
            .Where((row, index) => row.Int(column) != index)
            .Take(1)
            .Select(row => new RowProblem(row, column, $"must run from 0 on without holes, from the first row to the last: '{row[column]}'"));

    /// <summary>Rows must be numbered from the first number on without holes, anew within each value of another column.</summary>
    public static TableRule Numbered(string column, string within = "", int first = 1, int? count = null) => table =>
        from row in table
        where row[column].Length > 0
        group row by (within.Length > 0 ? row[within] : "") into rows
        let numbers = rows.Select(row => row.Int(column)).Order().ToArray()
        where !numbers.SequenceEqual(Enumerable.Range(first, count ?? numbers.Length))
        select new RowProblem(rows.First(), column, $"must run from {first} to {first + (count ?? numbers.Length) - 1} without holes"
            + (within.Length > 0 ? $" where {within} is {rows.Key}" : ""));

    /// <summary>The cells of some rows must sum up to 100.</summary>
    public static TableRule SumsTo100(string[] columns, Predicate<TSVData.Row> rows) => table =>
        from row in table
        where rows(row)
        let sum = columns.Sum(column => row.Int(column))
        where sum != 100
        select new RowProblem(row, columns[0], $"and the columns beside it sum up to {sum} instead of 100");

    /// <summary>Every number from 0 on must lie in one of the ranges.</summary>
    public static TableRule Covers(string column, int most) => table =>
    {
        var next = 0;
        foreach (var range in table.Select(row => DataLoaderUtils.ToIntRange(row[column], ';')).OrderBy(range => range.min))
        {
            if (range.min > next)
            {
                break;
            }
            next = Math.Max(next, range.max + 1);
        }
        return next > most ? [] : [new RowProblem(null, column, $"leaves out {next}")];
    };
}
