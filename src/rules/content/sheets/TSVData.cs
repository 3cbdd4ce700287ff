using System.Collections;
using System.Text.RegularExpressions;
using VortaRun.Engine;

namespace ZLT.GoogleDriveAccess;

/// <summary>One sheet: its column names and its rows. Cells are separated by tabs and nothing is quoted.</summary>
public sealed partial class TSVData(string[] keys) : IEnumerable<TSVData.Row>
{
    /// <summary>The line that holds the column names, counted from 1; the line above it only fixes their number.</summary>
    public const int DefaultDescriptorRowNumber = 2;

    private const string IgnoreMark = "#IGNORE";
    private const string EndMark = "#EOF";

    private readonly List<Row> rows = [];

    public TSVData()
        : this([])
    {
    }

    public string[] Keys { get; } = keys;

    public int Count => rows.Count;

    public Row this[int position]
    {
        get
        {
            if (position >= Count)
            {
                Log.Error($"Trying to access over capacity: {position} vs {Count}");
            }
            return rows[position];
        }
    }

    /// <summary>Takes away what spreadsheet programs add: their line ends, a last line break and quotes around cells.</summary>
    public static string TidyText(string text) => QuotedCell().Replace(
        text.Replace("\r\n", "\n").Replace('\r', '\n').TrimEnd('\n'), cell => cell.Groups[1].Value.Replace("\"\"", "\""));

    /// <summary>Reads a sheet's text; a line with fewer cells than the first makes the whole text unreadable.</summary>
    public static TSVData GetDataFromTSVText(string text, int descriptorRowNumber = -1)
    {
        var lines = GetMatrixFromTSVText(text);
        var headerLine = descriptorRowNumber == -1 ? DefaultDescriptorRowNumber : descriptorRowNumber;
        if (lines.Length <= headerLine)
        {
            Log.Warning(lines.Length < headerLine ? "No descriptor row" : "No data");
            return new TSVData();
        }

        var header = Array.ConvertAll(lines[headerLine - 1], name => name.Trim());
        var columns = FindColumns(header);
        var table = new TSVData(columns.ConvertAll(column => header[column]).ToArray());
        for (var i = headerLine; i < lines.Length && lines[i][0] != EndMark; i++)
        {
            if (lines[i][0] != IgnoreMark)
            {
                var cells = lines[i];
                table.Add(new Row(table.Keys, columns.ConvertAll(column => cells[column]).ToArray(), i + 1));
            }
        }
        return table;
    }

    public static TSVData GetDataFromTSVFile(string filePath, int descriptorRowNumber = -1) =>
        GetDataFromTSVText(File.ReadAllText(filePath), descriptorRowNumber);

    /// <summary>Cuts a text into lines of as many cells as the first line has.</summary>
    public static string[][] GetMatrixFromTSVText(string text)
    {
        var lines = Array.ConvertAll(text.Split(["\r\n", "\n"], StringSplitOptions.None), line => line.Split('\t'));
        var columnCount = lines[0].Length;
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length < columnCount)
            {
                throw new FormatException($"Line {i + 1} has {lines[i].Length} cells instead of {columnCount}");
            }
            lines[i] = lines[i][..columnCount];
        }
        return lines;
    }

    public static string[][] GetMatrixFromTSVFile(string filePath) => GetMatrixFromTSVText(File.ReadAllText(filePath));

    public void Add(Row row) => rows.Add(row);

    public Row? FindRow(Predicate<Row> predicate) => rows.Find(predicate);

    public IEnumerator<Row> GetEnumerator() => rows.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public string GetDebugString() => string.Join('\n', rows.Select(row => row.DebugValsString()).Prepend(string.Join('\t', Keys)));

    /// <summary>The columns with a name, without those that repeat an earlier name.</summary>
    private static List<int> FindColumns(string[] header)
    {
        var columns = new List<int>();
        for (var i = 0; i < header.Length; i++)
        {
            var first = Array.IndexOf(header, header[i]);
            if (header[i].Length > 0 && first == i)
            {
                columns.Add(i);
            }
            else if (header[i].Length > 0)
            {
                Log.Error($"Duplicate descriptor: {header[i]} at {first} and {i}");
            }
        }
        return columns;
    }

    [GeneratedRegex("""(?<=^|\t)"((?:[^"\t\n]|"")+)"(?=\t|$)""", RegexOptions.Multiline)]
    private static partial Regex QuotedCell();

    /// <summary>One data line; its cells are found by column name.</summary>
    public sealed class Row(string[] keys, string[] values, int line = 0) : IEnumerable<KeyValuePair<string, string>>
    {
        /// <summary>Where the row stands in its sheet's text, counted from 1.</summary>
        public int Line { get; } = line;

        public int Count => values.Length;

        public string this[string key]
        {
            get
            {
                if (TryGetValue(key, out var value))
                {
                    return value;
                }
                Log.Error($"No key: {key}");
                throw new KeyNotFoundException($"No key: {key}");
            }
        }

        public bool TryGetValue(string key, out string value)
        {
            var column = Array.IndexOf(keys, key);
            value = column < 0 ? "" : values[column];
            return column >= 0;
        }

        public bool ContainsKey(string key) => Array.IndexOf(keys, key) >= 0;

        public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => keys.Zip(values, KeyValuePair.Create).GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        public string DebugKeysString() => string.Join(", ", keys);

        public string DebugValsString() => string.Join(", ", values);

        public string ToDebugString() => "{" + string.Concat(this.Select(cell => $"\n\t{cell.Key}: {cell.Value}")) + "\n}";
    }
}
