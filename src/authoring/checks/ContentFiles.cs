using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>Everything that the content is made of: sheets and texts, looked up while checking.</summary>
internal sealed class ContentFiles
{
    private readonly Dictionary<string, TSVData> sheets = [];
    private readonly Dictionary<(string Sheet, string Column), HashSet<string>> ids = [];
    private readonly HashSet<string>? texts;

    /// <summary>Opens the texts of the content folder; the sheets are added one by one.</summary>
    public ContentFiles(string contentFolder)
    {
        var path = Path.Combine(contentFolder, "texts", "en.tsv");
        texts = File.Exists(path) ? [.. ContentText.ReadTable(path).Split('\n').Select(line => line.Split('\t')[0])] : null;
    }

    public void Add(string name, TSVData sheet) => sheets[name] = sheet;

    /// <summary>The rows of a sheet; none when it could not be read.</summary>
    public TSVData Sheet(string name) => sheets.GetValueOrDefault(name) ?? new TSVData();

    /// <summary>The line of the first row with the value in a column; 0 when there is none.</summary>
    public int LineOf(string sheet, string column, string value) => Sheet(sheet).FindRow(row => row[column] == value)?.Line ?? 0;

    /// <summary>Whether there is a text; texts that could not be read have them all.</summary>
    public bool HasText(string id) => texts?.Contains(id) != false;

    /// <summary>Whether some row of a sheet has the value in a column; a sheet that could not be read has them all.</summary>
    public bool HasId(string sheet, string column, string value)
    {
        if (!sheets.TryGetValue(sheet, out var table) || !table.Keys.Contains(column))
        {
            return true;
        }
        if (!ids.TryGetValue((sheet, column), out var known))
        {
            known = [.. table.Select(row => row[column])];
            ids[(sheet, column)] = known;
        }
        return known.Contains(value);
    }
}
