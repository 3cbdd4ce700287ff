/*
 * Checks one sheet in two steps that share the list of problems and the parsed table. Load reads
 * the text, checks its form and, if that is sound, parses it and adds it to the files; Check then
 * judges columns, cells and rows. Load every sheet before checking any, because cell rules may
 * look up ids in other sheets.
 */
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks one sheet by itself: its form, its columns, its cells and how its rows fit together.</summary>
internal sealed class SheetCheck(SheetRules rules, string path, ContentFiles files)
{
    /// <summary>
    /// Check hands out this very list and adds to it, so a second call would repeat its findings.
    /// </summary>
    private readonly List<ContentProblem> problems = [];
    /// <summary>
    /// Stays null when Load finds a problem; Check then returns only what Load found.
    /// </summary>
    private TSVData? table;

    /// <summary>Reads the sheet, so that others can look up its ids.</summary>
    public void Load()
    {
        if (!File.Exists(path))
        {
            Report(0, "", "is missing");
            return;
        }
        string text;
        try
        {
            text = ContentText.ReadTable(path);
        }
        catch (ContentException error)
        {
            problems.Add(error.Problem);
            return;
        }
        var lines = text.Split('\n');
        if (rules.IsInput)
        {
            var columnCount = lines[0].Split('\t').Length;
            // Fills up short rows with empty cells: with four headings, a row of two cells gets
            // two tabs. Longer rows get none and are reported by CheckForm.
            lines = Array.ConvertAll(lines, line => line + new string('\t', Math.Max(0, columnCount - line.Split('\t').Length)));
        }
        CheckForm(lines);
        if (problems.Count == 0)
        {
            // HeaderLine counts from 1, so equal numbers mean that no rows follow; the last line
            // then holds the headings.
            table = lines.Length > rules.HeaderLine
                ? TSVData.GetDataFromTSVText(string.Join('\n', lines), rules.HeaderLine)
                : new TSVData(lines[^1].Split('\t'));
            files.Add(rules.Name, table);
        }
    }

    public List<ContentProblem> Check()
    {
        if (table == null)
        {
            return problems;
        }
        var missing = rules.Columns.Where(column => column.IsRequired && !table.Keys.Contains(column.Name)).ToArray();
        foreach (var column in missing)
        {
            Report(rules.HeaderLine, column.Name, "is missing");
        }
        foreach (var name in table.Keys.Except(rules.Columns.Select(column => column.Name)))
        {
            Report(rules.HeaderLine, name, "is no column of this sheet");
        }
        CheckCells(table);
        // Table rules read cells by column name, so they must wait until all required columns are
        // there.
        if (missing.Length == 0)
        {
            problems.AddRange(rules.Tables.SelectMany(rule => rule(table))
                .Select(found => new ContentProblem(rules.Name, found.Row?.Line ?? 0, found.Column, found.Text)));
        }
        return problems;
    }

    private void CheckForm(string[] lines)
    {
        var columnCount = lines[0].Split('\t').Length;
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Split('\t').Length != columnCount)
            {
                Report(i + 1, "", $"has {lines[i].Split('\t').Length} cells instead of {columnCount}");
            }
            else if (i >= rules.HeaderLine && string.IsNullOrWhiteSpace(lines[i]))
            {
                Report(i + 1, "", "is an empty line; take it out");
            }
        }
        if (lines.Length < rules.HeaderLine)
        {
            Report(0, "", "has no column names");
            return;
        }
        // Blank headings are dropped, so several unnamed columns don't count as doubles.
        var names = lines[rules.HeaderLine - 1].Split('\t').Select(name => name.Trim()).Where(name => name.Length > 0);
        foreach (var name in names.GroupBy(name => name).Where(group => group.Count() > 1))
        {
            Report(rules.HeaderLine, name.Key, "stands twice");
        }
    }

    private void CheckCells(TSVData rows)
    {
        foreach (var row in rows)
        {
            foreach (var column in rules.Columns)
            {
                // Optional columns that the sheet lacks are passed over here.
                if (row.TryGetValue(column.Name, out var cell) && column.Cell(cell, files) is { } problem)
                {
                    Report(row.Line, column.Name, problem);
                }
            }
        }
    }

    private void Report(int line, string column, string text) => problems.Add(new ContentProblem(rules.Name, line, column, text));
}
