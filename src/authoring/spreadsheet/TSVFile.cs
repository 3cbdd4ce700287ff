using ZLT.Json;

namespace ZLT.GoogleDriveAccess;

/// <summary>What is happening to a sheet's local copy.</summary>
public enum FileUpdateStatus
{
    Ready = 0,
    Queued = 1,
    Working = 2,
    Error = 3,
    Missing = 4,
}

/// <summary>One registered sheet: its name and the tab of the spreadsheet document that it comes from.</summary>
public sealed class TSVFile
{
    public string? displayName = "";

    [JsonIgnore]
    public string internalName = "";

    public string? category;
    public string? id = "";
    public string? gid = "";
    public int descriptorRow = TSVData.DefaultDescriptorRowNumber;

    [JsonIgnore]
    public DateTime? modifiedDate;

    [JsonIgnore]
    public FileUpdateStatus status;

    /// <summary>What the running download reports: the bytes received so far, then 1.</summary>
    [JsonIgnore]
    public float progress;

    public TSVFile()
    {
    }

    public TSVFile(string internalName, string id, string gid)
    {
        displayName = internalName;
        this.internalName = internalName;
        this.id = id;
        this.gid = gid;
    }

    public override string ToString() =>
        $"[TSVFile: displayName={displayName}, internalName={internalName}, id={id}, gid={gid}, modifiedDate={modifiedDate}]";
}
