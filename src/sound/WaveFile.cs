using System.Text;

namespace VortaRun.Sound;

/// <summary>Writes sound into files that any player opens.</summary>
public static class WaveFile
{
    public static void Write(string path, ReadOnlySpan<float> frames)
    {
        const int Channels = 2, SampleSize = 2, HeaderSize = 36;
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        var size = frames.Length * SampleSize;
        file.Write("RIFF"u8);
        file.Write(HeaderSize + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(Format.Rate);
        file.Write(Format.Rate * Channels * SampleSize);
        file.Write((short)(Channels * SampleSize));
        file.Write((short)(SampleSize * 8));
        file.Write("data"u8);
        file.Write(size);
        foreach (var sample in frames)
        {
            file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
        }
    }
}
