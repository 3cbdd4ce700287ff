using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace VortaRun.Engine;

/// <summary>A record, kept as the values of its fields; a class is written once and referred to afterwards.</summary>
/// <remarks>No constructor runs when a record is read, so a field that is not kept starts at its zero value.</remarks>
internal sealed class RecordCodec(Type declared) : ValueCodec
{
    private Kind[] kinds = [];

    /// <summary>Fills in the fields; apart from the constructor because a record may hold records of its own type.</summary>
    public void Complete(IEnumerable<Type> types, CodecSet codecs) => kinds = [.. types.Select(type => new Kind(type, codecs))];

    public override void Write(RecordWriter writer, object? value)
    {
        if (!declared.IsValueType && writer.WriteKnownRecord(value))
        {
            return;
        }
        var index = Array.FindIndex(kinds, kind => kind.Type == value!.GetType());
        if (index < 0)
        {
            throw new NotSupportedException($"{value!.GetType()} is not listed as a record.");
        }
        if (kinds.Length > 1)
        {
            writer.WriteLong(index);
        }
        foreach (var (field, codec) in kinds[index].Fields)
        {
            codec.Write(writer, field.GetValue(value));
        }
    }

    public override object? Read(RecordReader reader)
    {
        if (declared.IsValueType)
        {
            var value = RuntimeHelpers.GetUninitializedObject(declared);
            ReadFields(reader, kinds[0], value);
            return value;
        }
        if (!reader.StartsNewRecord(out var known))
        {
            return known == null || declared.IsInstanceOfType(known)
                ? known
                : throw new RecordFormatException("it holds a record in the wrong place");
        }

        var index = kinds.Length > 1 ? reader.ReadInt() : 0;
        if (index < 0 || index >= kinds.Length)
        {
            throw new RecordFormatException("it holds an unknown kind of record");
        }
        var record = RuntimeHelpers.GetUninitializedObject(kinds[index].Type);
        reader.EnterRecord(record);
        ReadFields(reader, kinds[index], record);
        reader.LeaveRecord();
        return record;
    }

    public override void Describe(StringBuilder shape, HashSet<Type> described)
    {
        shape.Append(declared.Name);
        if (!described.Add(declared))
        {
            return;
        }
        foreach (var kind in kinds)
        {
            shape.Append('{').Append(kind.Type.Name);
            foreach (var (field, codec) in kind.Fields)
            {
                shape.Append(' ').Append(field.Name).Append(':');
                codec.Describe(shape, described);
            }
            shape.Append('}');
        }
    }

    private static void ReadFields(RecordReader reader, Kind kind, object record)
    {
        foreach (var (field, codec) in kind.Fields)
        {
            field.SetValue(record, codec.Read(reader));
        }
    }

    /// <summary>One of the types that a place for this record can hold.</summary>
    private sealed class Kind(Type type, CodecSet codecs)
    {
        public Type Type { get; } = type;

        public (FieldInfo Field, ValueCodec Codec)[] Fields { get; } =
            [.. FieldsOf(type).Select(field => (field, codecs.For(field.FieldType)))];

        /// <summary>All fields that are kept, those of base types first.</summary>
        private static IEnumerable<FieldInfo> FieldsOf(Type? type) =>
            type == null
                ? []
                : FieldsOf(type.BaseType).Concat(
                    type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                        .Where(field => !field.IsDefined(typeof(NonSerializedAttribute), inherit: false))
                        .OrderBy(field => field.MetadataToken));
    }
}
