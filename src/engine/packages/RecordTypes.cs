using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace VortaRun.Engine;

/// <summary>The closed list of types that packages may hold: no other type is ever written or made from one.</summary>
/// <remarks>
/// All fields of a record are kept, private ones too, unless they are marked as not serialized. The types of its fields
/// belong to the list without being named; a derived type that can stand in a field must be named.
/// </remarks>
public sealed class RecordTypes
{
    private const int FingerprintSize = 8;

    private readonly Dictionary<string, Type> byName;
    private readonly Dictionary<Type, string> names;
    private readonly CodecSet codecs;
    private readonly ConcurrentDictionary<Type, byte[]> shapes = [];

    public RecordTypes(params IEnumerable<Type> records)
    {
        byName = records.Append(typeof(PackageManifest)).Distinct().ToDictionary(NameOf);
        names = byName.ToDictionary(entry => entry.Value, entry => entry.Key);
        codecs = new CodecSet([.. names.Keys]);
    }

    internal string NameFor(Type type) =>
        names.TryGetValue(type, out var name) ? name : throw new NotSupportedException($"{type} is not listed as a record.");

    internal bool Is<T>(string name) => byName.TryGetValue(name, out var type) && type.IsAssignableTo(typeof(T));

    /// <summary>Gives the record's bytes behind the shape of its type and a checksum.</summary>
    public byte[] Write(object record)
    {
        NameFor(record.GetType());
        var writer = new RecordWriter();
        codecs.For(record.GetType()).Write(writer, record);
        var content = writer.ToArray();
        return [.. ShapeOf(record.GetType()), .. Fingerprint(content), .. content];
    }

    /// <summary>Makes a record of the named type again; bytes that are damaged or from another version of the type are refused.</summary>
    public object Read(string name, ReadOnlyMemory<byte> bytes)
    {
        var type = byName[name];
        var reader = new RecordReader(bytes);
        if (!reader.Take(FingerprintSize).SequenceEqual(ShapeOf(type)))
        {
            throw new RecordFormatException("it was written by another version of the game");
        }
        if (!reader.Take(FingerprintSize).SequenceEqual(Fingerprint(reader.Rest)))
        {
            throw new RecordFormatException("its checksum does not match");
        }
        return codecs.For(type).Read(reader) ?? throw new RecordFormatException("it is empty");
    }

    private static string NameOf(Type type) =>
        type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}" : type.Name;

    private static byte[] Fingerprint(ReadOnlySpan<byte> content) => SHA256.HashData(content)[..FingerprintSize];

    private byte[] ShapeOf(Type type) => shapes.GetOrAdd(type, _ =>
    {
        var shape = new StringBuilder();
        codecs.For(type).Describe(shape, []);
        return Fingerprint(Encoding.UTF8.GetBytes(shape.ToString()));
    });
}
