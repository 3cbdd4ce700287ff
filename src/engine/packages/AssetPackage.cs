using System.IO.Compression;

namespace VortaRun.Engine;

/// <summary>A container of named data records that can be sent over the network.</summary>
public sealed class AssetPackage
{
    private const int LargestRecord = 256 << 20;

    private readonly RecordTypes types;
    private Dictionary<string, (string Type, byte[] Content)> records = [];

    private AssetPackage(RecordTypes types) => this.types = types;

    public IReadOnlyCollection<string> AssetNames => records.Keys;

    /// <summary>Packs the records under their names.</summary>
    public static byte[] Write(IReadOnlyDictionary<string, object> assets, RecordTypes types)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, record) in assets)
            {
                var entry = archive.CreateEntry($"{types.NameFor(record.GetType())}/{name}");
                // A fixed date keeps the content hash the same when the records are.
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(types.Write(record));
            }
        }
        return bytes.ToArray();
    }

    /// <summary>Opens a package; none when the bytes are not one.</summary>
    public static AssetPackage? Read(byte[] content, RecordTypes types)
    {
        var package = new AssetPackage(types);
        try
        {
            using var archive = new ZipArchive(new MemoryStream(content), ZipArchiveMode.Read);
            long total = 0;
            foreach (var entry in archive.Entries)
            {
                total += entry.Length;
                if (total > LargestRecord || entry.FullName.Split('/', 2) is not [var type, var name])
                {
                    return null;
                }
                var record = new byte[entry.Length];
                using var stream = entry.Open();
                stream.ReadExactly(record);
                package.records[name] = (type, record);
            }
            return package;
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException or NotSupportedException)
        {
            Log.Warning($"Unreadable package: {error.Message}");
            return null;
        }
    }

    /// <summary>Gives a new copy of the named record; none when it is missing, of another type or unreadable.</summary>
    public T? Load<T>(string name) where T : class
    {
        if (!records.TryGetValue(name, out var record) || !types.Is<T>(record.Type))
        {
            return null;
        }
        try
        {
            return types.Read(record.Type, record.Content) as T;
        }
        catch (RecordFormatException error)
        {
            Log.Warning($"The record {name} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Frees the package; records loaded from it stay.</summary>
    public void Unload() => records = [];
}
