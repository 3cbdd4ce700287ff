/*
 * Keeps a folder of TSV sheets together with the registry that names them, and fills it from the
 * spreadsheet service. Load comes first: it reads the registry, or writes a new one, and then
 * takes each sheet's state and time from the disk. LoadTSV goes through LoadTSVText to the sheet's
 * file and gives null for a missing sheet, which RequireTSV turns into an exception. A finished
 * download ends in SaveTSV, and a change of the definitions rewrites the registry at once.
 */
using VortaRun.Authoring.Checks;
using VortaRun.Engine;
using ZLT.GoogleDriveAccess.Internal;
using ZLT.Json;

namespace ZLT.GoogleDriveAccess;

/// <summary>The folder of sheets and its registry.</summary>
public sealed class TSVManager(string folder)
{
    public const string ConfigFile = "tsvcfg.json";
    public const string TSVFileExtension = ".tsv";

    private string ConfigPath => Path.Combine(folder, ConfigFile);

    public TSVFileList Files { get; private set; } = new();

    public void Load()
    {
        if (File.Exists(ConfigPath))
        {
            Files = ReadFiles();
        }
        else
        {
            Log.Warning("Config not found, creating new");
            Save();
        }
        // Replaces whatever status and time the registry may have held by what the disk shows.
        RefreshFileTimes();
    }

    public void Save() => File.WriteAllText(ConfigPath, Files.ToJson());

    private TSVFileList ReadFiles()
    {
        try
        {
            return TSVFileList.FromJson(File.ReadAllText(ConfigPath));
        }
        catch (JsonException error)
        {
            // A registry that parses to null takes this path too, as FromJson throws the same
            // exception for it; failures to read the file itself pass through unchanged.
            throw new ContentException(new ContentProblem($"sheets/{ConfigFile}", 0, "", error.Message));
        }
    }

    /// <summary>
    /// Paths to sheets are built here, so that each name is checked: "lap 1" gives "lap 1.tsv" in
    /// the folder, while "a/b" throws.
    /// </summary>
    public string GetTSVPath(string name) =>
        IsFileName(name) ? Path.Combine(folder, name + TSVFileExtension) : throw new ArgumentException($"Not a sheet name: {name}");

    /// <summary>The text of a registered sheet, or none.</summary>
    public string? LoadTSVText(string internalName)
    {
        if (!Files.TryGetValue(internalName, out _))
        {
            Log.Warning($"File is not defined: {internalName}");
            return null;
        }
        if (!File.Exists(GetTSVPath(internalName)))
        {
            Log.Warning($"Attempting to load inexistent file: {internalName}");
            return null;
        }
        return ContentText.ReadTable(GetTSVPath(internalName));
    }

    /// <summary>
    /// Text comes back only for a registered name, which is why the lookup after it cannot give
    /// null.
    /// </summary>
    public TSVData? LoadTSV(string internalName) =>
        LoadTSVText(internalName) is { } text
            ? TSVData.GetDataFromTSVText(text, Files[internalName]!.descriptorRow)
            : null;

    public TSVData RequireTSV(string internalName) =>
        LoadTSV(internalName) ?? throw new FileNotFoundException($"There is no sheet {internalName}");

    /// <summary>Stores a downloaded sheet.</summary>
    public void SaveTSV(string internalName, string tsvText)
    {
        // The name must be registered, since the time is noted on its record once the text is
        // written.
        File.WriteAllText(GetTSVPath(internalName), tsvText);
        Files[internalName]!.modifiedDate = DateTime.Now;
    }

    /// <summary>Fetches a sheet from the spreadsheet service and stores it.</summary>
    public void DownloadTSV(string internalName, Action onSuccess, Action<string> onFailure)
    {
        // For an unknown name neither callback runs.
        if (!Files.TryGetValue(internalName, out var file))
        {
            Log.Warning($"No file defined by name: {internalName}");
            return;
        }
        file!.status = FileUpdateStatus.Working;
        // A sheet's own document wins; an empty id counts as none.
        var document = string.IsNullOrEmpty(file.id) ? Files.spreadsheetId : file.id;
        Requester.Instance.StartRequest<AuthorizedRequest>(
            GetUrlForTSV(document ?? "", file.gid ?? ""),
            text =>
            {
                // The text is stored before the status changes and the callback runs, so onSuccess
                // can load it at once.
                SaveTSV(internalName, text);
                file.status = FileUpdateStatus.Ready;
                onSuccess();
            },
            reason =>
            {
                file.status = FileUpdateStatus.Error;
                Log.Warning($"Downloading {internalName} failed: {reason}");
                onFailure(reason);
            },
            progress => file.progress = progress);
    }

    public void AddTSVDefinition(TSVFile file)
    {
        if (Files.TryGetValue(file.internalName, out _))
        {
            Log.Info($"File is already defined: {file.internalName}");
        }
        else if (IsFileName(file.internalName))
        {
            Files.Add(file);
            Save();
        }
        else
        {
            Log.Warning($"Not a sheet name: {file.internalName}");
        }
    }

    public void RemoveTSVDefinition(string internalName)
    {
        if (Files.TryGetValue(internalName, out var file))
        {
            // Only the entry goes; the sheet's file stays in the folder.
            Files.Remove(file!);
            Save();
        }
        else
        {
            Log.Warning($"Cant remove file {internalName}: it doesnt exist");
        }
    }

    private static string GetUrlForTSV(string id, string gid) =>
        $"{AuthManager.Instance.Settings.Service}/spreadsheets/export"
        + $"?id={Uri.EscapeDataString(id)}&gid={Uri.EscapeDataString(gid)}&exportFormat=tsv";

    // Sheet names become file names.
    private static bool IsFileName(string name) =>
        name.Length > 0 && !name.Contains("..") && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.' or ' ');

    private void RefreshFileTimes()
    {
        // Only the records change, not the dictionary, so the enumeration stays valid.
        foreach (var (name, file) in Files)
        {
            var exists = File.Exists(GetTSVPath(name));
            file.status = exists ? FileUpdateStatus.Ready : FileUpdateStatus.Missing;
            file.modifiedDate = exists ? File.GetLastWriteTime(GetTSVPath(name)) : null;
        }
    }
}
