/*
 * Streams 16-bit stereo samples into a RIFF file whose header is written first, with zeros where
 * the two sizes belong. Add appends samples and counts their bytes; Dispose goes back and fills in
 * both sizes, so a file that is not disposed keeps the zeros.
 */
using System.Text;

namespace VortaRun.Sound;

/// <summary>Writes sound into a file that any player opens.</summary>
public sealed class WaveFile : IDisposable
{
    private const int Channels = 2;
    private const int SampleSize = 2;
    /// <summary>
    /// The 44 bytes of the header less the eight that the RIFF size does not count.
    /// </summary>
    private const int HeaderSize = 36;
    private const int PlaceOfSize = 4;
    private const int PlaceOfDataSize = 40;

    private readonly BinaryWriter file;
    private int size;

    public WaveFile(string path)
    {
        file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        file.Write(0);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(Format.Rate);
        file.Write(Format.Rate * Channels * SampleSize);
        file.Write((short)(Channels * SampleSize));
        file.Write((short)(SampleSize * 8));
        file.Write("data"u8);
        file.Write(0);
    }

    public static void Write(string path, ReadOnlySpan<float> frames)
    {
        using var file = new WaveFile(path);
        file.Add(frames);
    }

    public void Add(ReadOnlySpan<float> frames)
    {
        foreach (var sample in frames)
        {
            // Unclamped, a sample above 1 would not fit into a short; 1.5 becomes 32767.
            file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
        }
        size += frames.Length * SampleSize;
    }

    public void Dispose()
    {
        // Only now is it known how long the sound is.
        file.Seek(PlaceOfSize, SeekOrigin.Begin);
        file.Write(HeaderSize + size);
        file.Seek(PlaceOfDataSize, SeekOrigin.Begin);
        file.Write(size);
        file.Dispose();
    }
}
