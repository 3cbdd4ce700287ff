using ZLT.GoogleDriveAccess;

namespace Data.Utils;

/// <summary>Cuts the rows of a sheet into groups; rows keep their order inside each.</summary>
public static class RowGroups
{
    /// <summary>The cell read as a whole number; 0 when the sheet lacks the column.</summary>
    public static int GetInt(this TSVData.Row row, string key) =>
        row.TryGetValue(key, out var cell) ? DataLoaderUtils.ToInt(cell) : 0;

    /// <summary>Runs of rows, each named by its first row; a later run of the same name replaces the earlier one.</summary>
    public static Dictionary<string, List<TSVData.Row>> GetGroupedRowsWithEmpty(
        IEnumerable<TSVData.Row> rows, Func<TSVData.Row, string> keySelector)
    {
        var groups = new Dictionary<string, List<TSVData.Row>>();
        foreach (var run in GetSplitRowsWithEmpty(rows, keySelector))
        {
            groups[keySelector(run[0])] = run;
        }
        return groups;
    }

    /// <summary>Runs of rows: one with an empty key, or with the key of the run's first row, belongs to the run above.</summary>
    public static List<List<TSVData.Row>> GetSplitRowsWithEmpty(
        IEnumerable<TSVData.Row> rows, Func<TSVData.Row, string> keySelector)
    {
        var runName = "";
        var runs = new List<List<TSVData.Row>>();
        foreach (var row in rows)
        {
            var key = keySelector(row);
            if (runs.Count == 0 || !DataLoaderUtils.IsEmptyOrEqual(key, runName))
            {
                runName = key;
                runs.Add([]);
            }
            runs[^1].Add(row);
        }
        return runs;
    }

    /// <summary>Runs of rows, cut wherever the predicate says so of a row and the one before it.</summary>
    public static List<List<TSVData.Row>> GetSplitRows(
        IEnumerable<TSVData.Row> rows, Func<TSVData.Row, TSVData.Row, bool> splitPredicate)
    {
        var groups = new List<List<TSVData.Row>>();
        foreach (var row in rows)
        {
            if (groups.Count == 0 || splitPredicate(groups[^1][^1], row))
            {
                groups.Add([]);
            }
            groups[^1].Add(row);
        }
        return groups;
    }
}
