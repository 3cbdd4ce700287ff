using System.Security.Cryptography;
using System.Text;

namespace VortaRun.Game.Content;

/// <summary>Keeps one content record, with all that it refers to, as a compact block of checked bytes.</summary>
/// <remarks>
/// The block starts with a mark, the fingerprint of the record types' fields and the checksum of what follows.
/// Which types can come out of it is fixed by the fields of the type asked for, never by the bytes.
/// </remarks>
public static class ContentPackage
{
    private const int ShapeSize = 8;
    private static readonly byte[] Mark = "VRUNPACK"u8.ToArray();

    public static byte[] Write<T>(T root)
        where T : class
    {
        var codec = RecordCodecs.For(typeof(T));
        var writer = new PackageWriter();
        codec.Write(writer, root);
        var body = writer.ToArray();
        return [.. Mark, .. ShapeOf(codec), .. SHA256.HashData(body), .. body];
    }

    /// <summary>Reads a record back; bytes that are damaged or made for other record types are refused.</summary>
    /// <exception cref="ContentPackageException">Says why the bytes were refused.</exception>
    public static T Read<T>(ReadOnlyMemory<byte> bytes)
        where T : class
    {
        var codec = RecordCodecs.For(typeof(T));
        var reader = new PackageReader(bytes);
        if (!reader.Take(Mark.Length).SequenceEqual(Mark))
        {
            throw new ContentPackageException("it is no content package");
        }
        if (!reader.Take(ShapeSize).SequenceEqual(ShapeOf(codec)))
        {
            throw new ContentPackageException("it was made for another version of the game");
        }
        var checksum = reader.Take(SHA256.HashSizeInBytes);
        if (!checksum.SequenceEqual(SHA256.HashData(reader.Rest)))
        {
            throw new ContentPackageException("its checksum does not match");
        }

        var root = (T?)codec.Read(reader) ?? throw new ContentPackageException("it is empty");
        return reader.Rest.IsEmpty ? root : throw new ContentPackageException("it holds more than one record");
    }

    private static ReadOnlySpan<byte> ShapeOf(ValueCodec codec)
    {
        var shape = new StringBuilder();
        codec.Describe(shape, []);
        return SHA256.HashData(Encoding.UTF8.GetBytes(shape.ToString())).AsSpan(0, ShapeSize);
    }
}

/// <summary>Says why a content package cannot be used.</summary>
public sealed class ContentPackageException(string reason) : Exception($"The content package cannot be read: {reason}");
