/*
 * Maps sheet names to their records, reads the map from JSON and writes it back. Each record lies
 * under its internalName, by which Add and Remove find it, so that name must not change while the
 * record is registered. Nothing here touches the disk; TSVManager loads and saves the text.
 */
using System.Collections;
using VortaRun.Engine;
using ZLT.Json;

namespace ZLT.GoogleDriveAccess;

/// <summary>The registry of all sheets, kept in the file "tsvcfg.json" beside them.</summary>
public sealed class TSVFileList : IEnumerable<KeyValuePair<string, TSVFile>>
{
    /// <summary>The document of every sheet that names none of its own.</summary>
    public string? spreadsheetId;

    [JsonInclude]
    private Dictionary<string, TSVFile> tsvs = [];

    [JsonIgnore]
    public int Count => tsvs.Count;

    public TSVFile? this[string name]
    {
        get
        {
            if (!tsvs.TryGetValue(name, out var file))
            {
                Log.Warning($"No file by name: {name}");
            }
            return file;
        }
    }

    public static TSVFileList FromJson(string json)
    {
        var list = JsonMapper.ToObject<TSVFileList>(json) ?? throw new JsonException("The sheet registry is empty");
        foreach (var (name, file) in list.tsvs)
        {
            // The key counts and replaces whatever name the record came with, so that Remove later
            // finds the same entry.
            file.internalName = name;
        }
        return list;
    }

    public string ToJson() => JsonMapper.ToJson(this, prettyPrint: true);

    /// <summary>
    /// Throws when the name is taken already; AddTSVDefinition asks first.
    /// </summary>
    public void Add(TSVFile file) => tsvs.Add(file.internalName, file);

    public void Remove(TSVFile file) => tsvs.Remove(file.internalName);

    public bool TryGetValue(string name, out TSVFile? file) => tsvs.TryGetValue(name, out file);

    public IEnumerator<KeyValuePair<string, TSVFile>> GetEnumerator() => tsvs.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
