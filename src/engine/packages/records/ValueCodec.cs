/*
 * Turns boxed values into bytes and back through a tree of codecs, in which optional and
 * collection codecs hand their content to an inner one. Write and Read of a codec must mirror each
 * other exactly, since the bytes carry no types by which a reader could find its place again.
 * Describe walks the same tree and builds a text of the shape.
 */
using System.Text;

namespace VortaRun.Engine;

/// <summary>Knows how values of one type stand in a record.</summary>
internal abstract class ValueCodec
{
    public abstract void Write(RecordWriter writer, object? value);

    public abstract object? Read(RecordReader reader);

    /// <summary>Adds what decides the bytes of a value, so that two versions of the game can tell their packages apart.</summary>
    public abstract void Describe(StringBuilder shape, HashSet<Type> described);
}

/// <summary>A number, a flag or a text.</summary>
internal sealed class PlainCodec<T>(Action<RecordWriter, T> write, Func<RecordReader, T> read) : ValueCodec
{
    /// <summary>
    /// The cast unboxes, so the value must be exactly a T; null passes only where T can be null.
    /// </summary>
    public override void Write(RecordWriter writer, object? value) => write(writer, (T)value!);

    public override object? Read(RecordReader reader) => read(reader);

    public override void Describe(StringBuilder shape, HashSet<Type> described) => shape.Append(typeof(T).Name);
}

/// <summary>An enumeration, kept as its number. Newer content may hold one that this program doesn't know.</summary>
internal sealed class EnumCodec(Type type) : ValueCodec
{
    private readonly Dictionary<long, object> members =
        Enum.GetValues(type).Cast<object>().Distinct().ToDictionary(Convert.ToInt64);

    public override void Write(RecordWriter writer, object? value) => writer.WriteLong(Convert.ToInt64(value));

    public override object? Read(RecordReader reader)
    {
        var number = reader.ReadLong();
        // Only numbers that belong to a declared member are accepted, and the lookup gives back
        // the boxed enumeration value, not a bare number.
        return members.TryGetValue(number, out var member)
            ? member
            : throw new RecordFormatException($"it holds the {type.Name} {number}, which this program doesn't know");
    }

    /// <summary>
    /// Only the name counts, so adding a member leaves the shape as it was.
    /// </summary>
    public override void Describe(StringBuilder shape, HashSet<Type> described) => shape.Append(type.Name);
}

/// <summary>A value that may be missing.</summary>
internal sealed class OptionalCodec(ValueCodec inner) : ValueCodec
{
    public override void Write(RecordWriter writer, object? value)
    {
        // The flag comes first, so the inner codec never gets a null from here; a missing value
        // takes one byte in all.
        writer.WriteByte(value == null ? (byte)0 : (byte)1);
        if (value != null)
        {
            inner.Write(writer, value);
        }
    }

    public override object? Read(RecordReader reader) => reader.ReadByte() == 0 ? null : inner.Read(reader);

    public override void Describe(StringBuilder shape, HashSet<Type> described)
    {
        inner.Describe(shape, described);
        shape.Append('?');
    }
}

/// <summary>An array, a list or a map, kept as its length and its items; a missing one has the length -1.</summary>
internal abstract class CollectionCodec<TCollection, TItem>(ValueCodec item) : ValueCodec
    where TCollection : class, IReadOnlyCollection<TItem>
{
    /// <summary>
    /// Keeps a missing collection apart from an empty one, which has the length 0.
    /// </summary>
    private const int Missing = -1;

    public override void Write(RecordWriter writer, object? value)
    {
        var items = (TCollection?)value;
        // Collections get no marks as records do, so one that two fields share is written twice
        // and read back as two.
        writer.WriteLong(items?.Count ?? Missing);
        foreach (var element in items ?? Enumerable.Empty<TItem>())
        {
            item.Write(writer, element);
        }
    }

    public override object? Read(RecordReader reader)
    {
        // Passing -1 as the least count lets the mark for a missing collection through, while -2
        // still throws.
        var count = reader.ReadCount(Missing);
        return count == Missing ? null : Read(reader, count);
    }

    public override void Describe(StringBuilder shape, HashSet<Type> described)
    {
        // GetType gives the concrete codec, so an array and a list of the same items differ in
        // shape although their bytes are alike.
        shape.Append(GetType().Name).Append('[');
        item.Describe(shape, described);
        shape.Append(']');
    }

    /// <summary>
    /// Gets a count that is never negative and no larger than the number of bytes left; it must
    /// read exactly that many items, or all later values shift.
    /// </summary>
    protected abstract TCollection Read(RecordReader reader, int count);

    protected TItem ReadItem(RecordReader reader) => (TItem)item.Read(reader)!;
}

internal sealed class ArrayCodec<T>(ValueCodec item) : CollectionCodec<T[], T>(item)
{
    protected override T[] Read(RecordReader reader, int count)
    {
        var items = new T[count];
        for (var i = 0; i < count; i++)
        {
            items[i] = ReadItem(reader);
        }
        return items;
    }
}

internal sealed class ListCodec<T>(ValueCodec item) : CollectionCodec<List<T>, T>(item)
{
    protected override List<T> Read(RecordReader reader, int count)
    {
        var items = new List<T>(count);
        for (var i = 0; i < count; i++)
        {
            items.Add(ReadItem(reader));
        }
        return items;
    }
}

/// <summary>
/// Treats a map as a collection of pairs, so the item codec must read and write whole KeyValuePair
/// values.
/// </summary>
internal sealed class MapCodec<TKey, TValue>(ValueCodec item)
    : CollectionCodec<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>>(item)
    where TKey : notnull
{
    protected override Dictionary<TKey, TValue> Read(RecordReader reader, int count)
    {
        // The new map uses the default comparer for its keys, whichever one the written map had.
        var items = new Dictionary<TKey, TValue>(count);
        for (var i = 0; i < count; i++)
        {
            var (key, value) = ReadItem(reader);
            // Setting by index lets a repeated key replace the earlier value, where Add would
            // throw.
            items[key] = value;
        }
        return items;
    }
}
