/*
 * Packs an image of four bytes a pixel into a PNG file in memory. Encode writes the signature and
 * then the header, the pixels and an empty end chunk, in the order that readers expect. Each chunk
 * passes through WriteChunk, which frames it with its length and checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Turns pictures into the bytes of PNG files.</summary>
internal static class PngEncoder
{
    /// <summary>
    /// The CRC-32 polynomial in its bit-reversed form, which fits the right shifts in Checksum.
    /// </summary>
    private const uint Polynomial = 0xEDB88320;

    private static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', (byte)'\r', (byte)'\n', 0x1A, (byte)'\n'];

    public static byte[] Encode(PixelImage image)
    {
        using var file = new MemoryStream();
        file.Write(Signature);
        WriteChunk(file, "IHDR", Header(image));
        WriteChunk(file, "IDAT", Compress(image));
        WriteChunk(file, "IEND", []);
        return file.ToArray();
    }

    private static byte[] Header(PixelImage image)
    {
        // Eight bits a channel, with alpha, not interlaced.
        byte[] header = [0, 0, 0, 0, 0, 0, 0, 0, 8, 6, 0, 0, 0];
        // PNG stores numbers with the highest byte first, so a width of 100 becomes 0, 0, 0, 100.
        BinaryPrimitives.WriteInt32BigEndian(header, image.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), image.Height);
        return header;
    }

    private static byte[] Compress(PixelImage image)
    {
        using var packed = new MemoryStream();
        // This stream must be closed before packed is read, or the end of the compressed data
        // would be missing.
        using (var stream = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (var row = 0; row < image.Height; row++)
            {
                // Each row starts with a filter byte, and 0 means unfiltered. A row of 100 pixels
                // thus takes 401 bytes before compression.
                stream.WriteByte(0);
                stream.Write(image.Pixels, row * image.Width * 4, image.Width * 4);
            }
        }
        return packed.ToArray();
    }

    private static void WriteChunk(MemoryStream file, string type, byte[] content)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        file.Write(number);
        // The checksum covers type and content, while the length counts the content alone.
        byte[] body = [.. Encoding.ASCII.GetBytes(type), .. content];
        file.Write(body);
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum(body));
        file.Write(number);
    }

    private static uint Checksum(byte[] bytes)
    {
        var sum = uint.MaxValue;
        foreach (var value in bytes)
        {
            sum ^= value;
            for (var bit = 0; bit < 8; bit++)
            {
                sum = (sum & 1) == 0 ? sum >> 1 : (sum >> 1) ^ Polynomial;
            }
        }
        return ~sum;
    }
}
