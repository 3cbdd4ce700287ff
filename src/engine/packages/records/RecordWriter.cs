/*
 * Appends values to a stream in memory, without names or types, so RecordReader must ask for them
 * in the same order. Texts and records share one scheme of marks but are numbered apart, each from
 * FirstKnown on.
 */
using System.Buffers.Binary;
using System.Text;

namespace VortaRun.Engine;

/// <summary>Collects the bytes of a record; texts and records that were written before are only referred to.</summary>
internal sealed class RecordWriter
{
    private readonly MemoryStream bytes = new();
    private readonly Dictionary<string, int> texts = [];
    /// <summary>
    /// Compares by reference, so equal but separate objects stay separate, while a record that
    /// leads back to itself ends in a reference instead of endless recursion.
    /// </summary>
    private readonly Dictionary<object, int> records = new(ReferenceEqualityComparer.Instance);

    public byte[] ToArray() => bytes.ToArray();

    public void WriteByte(byte value) => bytes.WriteByte(value);

    /// <summary>Small numbers of either sign take one byte.</summary>
    public void WriteLong(long value)
    {
        // Moves the sign into the lowest bit: 0, -1, 1, -2 become 0, 1, 2, 3, so -64 to 63 fit
        // into one byte.
        var rest = (ulong)(value << 1) ^ (ulong)(value >> 63);
        for (; rest >= 0x80; rest >>= 7)
        {
            // The high bit says that another byte follows; 300 becomes 600 and is written as D8
            // 04.
            bytes.WriteByte((byte)(rest | 0x80));
        }
        bytes.WriteByte((byte)rest);
    }

    public void WriteDouble(double value)
    {
        Span<byte> buffer = stackalloc byte[sizeof(double)];
        BinaryPrimitives.WriteDoubleLittleEndian(buffer, value);
        bytes.Write(buffer);
    }

    public void WriteFloat(float value)
    {
        Span<byte> buffer = stackalloc byte[sizeof(float)];
        BinaryPrimitives.WriteSingleLittleEndian(buffer, value);
        bytes.Write(buffer);
    }

    public void WriteText(string? text)
    {
        if (text == null)
        {
            WriteLong(RecordReader.Nothing);
        }
        else if (!WriteKnown(texts, text))
        {
            var encoded = Encoding.UTF8.GetBytes(text);
            // The length counts encoded bytes, not characters, because the reader takes that many
            // bytes before decoding.
            WriteLong(encoded.Length);
            bytes.Write(encoded);
        }
    }

    /// <summary>Writes the mark of a record; false when its fields are still to be written.</summary>
    public bool WriteKnownRecord(object? record)
    {
        if (record == null)
        {
            WriteLong(RecordReader.Nothing);
            return true;
        }
        return WriteKnown(records, record);
    }

    private bool WriteKnown<T>(Dictionary<T, int> known, T item)
        where T : notnull
    {
        if (known.TryGetValue(item, out var number))
        {
            WriteLong(number);
            return true;
        }
        // The number is given before the content is written, in step with the reader's lists: the
        // first item gets 2, the second 3.
        known.Add(item, RecordReader.FirstKnown + known.Count);
        WriteLong(RecordReader.New);
        return false;
    }
}
