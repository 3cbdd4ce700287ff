namespace ZLT.GoogleDriveAccess;

/// <summary>What the spreadsheet service knows about a sheet.</summary>
public sealed class TSVFileMetadata
{
    /// <summary>When the sheet was last changed; none when that is unknown.</summary>
    public DateTime? updatedTime;
}
