/*
 * Keeps a position in the bytes and moves it forward with each read, so calls must come in the
 * order in which RecordWriter wrote the values. Texts and new records are remembered in order of
 * appearance, and later marks refer back to them by that order. Data that does not fit ends in a
 * RecordFormatException.
 */
using System.Buffers.Binary;
using System.Text;

namespace VortaRun.Engine;

/// <summary>Takes the bytes of a record apart and refuses to read past their end.</summary>
internal sealed class RecordReader(ReadOnlyMemory<byte> bytes)
{
    /// <summary>
    /// RecordWriter writes these same marks: 0 stands for null, 1 says that the content follows,
    /// and from 2 on it is the index of a known item plus 2.
    /// </summary>
    public const int Nothing = 0;
    public const int New = 1;
    public const int FirstKnown = 2;

    private const int DeepestNesting = 100;

    private readonly List<string> texts = [];
    private readonly List<object> records = [];
    private int position;
    private int depth;

    public ReadOnlySpan<byte> Rest => bytes.Span[position..];

    public ReadOnlySpan<byte> Take(int count)
    {
        // Subtracting avoids the overflow that position + count could run into with a huge count.
        if (count > bytes.Length - position)
        {
            throw new RecordFormatException("it ends too early");
        }
        position += count;
        return bytes.Span.Slice(position - count, count);
    }

    public byte ReadByte() => Take(1)[0];

    public long ReadLong()
    {
        var value = 0UL;
        for (var shift = 0; shift < 64; shift += 7)
        {
            var part = ReadByte();
            // Each byte adds seven bits, lowest first: D8 04 gives 0x58 + (4 << 7) = 600.
            value |= (ulong)(part & 0x7F) << shift;
            if (part < 0x80)
            {
                // The lowest bit carries the sign: 600 becomes 300, and 5 becomes 2 ^ -1 = -3.
                return (long)(value >> 1) ^ -(long)(value & 1);
            }
        }
        throw new RecordFormatException("it holds a number that is too long");
    }

    public int ReadInt()
    {
        var value = ReadLong();
        return value is >= int.MinValue and <= int.MaxValue
            ? (int)value
            : throw new RecordFormatException("it holds a number that is too large");
    }

    /// <summary>Reads how many items follow, each of at least one byte.</summary>
    public int ReadCount(int least = 0)
    {
        var count = ReadInt();
        // The upper bound also limits what ArrayCodec and ListCodec allocate before they read an
        // item.
        return count >= least && count <= bytes.Length - position
            ? count
            : throw new RecordFormatException("it holds a list that is longer than the record");
    }

    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(sizeof(double)));

    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float)));

    public string? ReadText()
    {
        var mark = ReadInt();
        if (mark == New)
        {
            texts.Add(Encoding.UTF8.GetString(Take(ReadCount())));
            return texts[^1];
        }
        return Known(texts, mark);
    }

    /// <summary>Reads the mark of a record; true when its fields follow.</summary>
    public bool StartsNewRecord(out object? known)
    {
        var mark = ReadInt();
        // Null together with true means a new record, null together with false a missing one.
        known = mark == New ? null : Known(records, mark);
        return mark == New;
    }

    /// <summary>Remembers a record before its fields are read, since they may lead back to it.</summary>
    public void EnterRecord(object record)
    {
        // Counts the records still open, so the 101st inside one another throws, while any number
        // may stand side by side.
        if (++depth > DeepestNesting)
        {
            throw new RecordFormatException("its records are nested too deeply");
        }
        records.Add(record);
    }

    public void LeaveRecord() => depth--;

    private static T? Known<T>(List<T> known, int mark)
        where T : class
    {
        if (mark == Nothing)
        {
            return null;
        }
        // With three known items the marks 2 to 4 are valid; 5 or a negative mark throws.
        return mark >= FirstKnown && mark - FirstKnown < known.Count
            ? known[mark - FirstKnown]
            : throw new RecordFormatException("it refers to something that it does not hold");
    }
}
