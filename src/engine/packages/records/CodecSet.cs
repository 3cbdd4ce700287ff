/*
 * Finds or makes the codec for a type and keeps it for later calls. Plain values are there from
 * the start; enums, arrays, nullables, lists and maps get codecs of their own, and whatever is
 * left counts as a record. Inner types come back through For, which builds their codecs on the
 * way.
 */
namespace VortaRun.Engine;

/// <summary>The codecs of all values that can stand in a closed list of records.</summary>
internal sealed class CodecSet(Type[] records)
{
    private readonly Dictionary<Type, ValueCodec> codecs = new()
    {
        [typeof(bool)] = new PlainCodec<bool>((w, value) => w.WriteByte(value ? (byte)1 : (byte)0), r => r.ReadByte() != 0),
        [typeof(int)] = new PlainCodec<int>((w, value) => w.WriteLong(value), r => r.ReadInt()),
        [typeof(long)] = new PlainCodec<long>((w, value) => w.WriteLong(value), r => r.ReadLong()),
        [typeof(float)] = new PlainCodec<float>((w, value) => w.WriteFloat(value), r => r.ReadFloat()),
        [typeof(double)] = new PlainCodec<double>((w, value) => w.WriteDouble(value), r => r.ReadDouble()),
        [typeof(string)] = new PlainCodec<string?>((w, value) => w.WriteText(value), r => r.ReadText()),
    };

    public ValueCodec For(Type type)
    {
        // Create calls For again for inner types; the lock admits the thread that already holds
        // it.
        lock (codecs)
        {
            return codecs.TryGetValue(type, out var known) ? known : Create(type);
        }
    }

    private ValueCodec Create(Type type)
    {
        if (type.IsEnum)
        {
            return codecs[type] = new EnumCodec(type);
        }
        if (type.IsArray)
        {
            return codecs[type] = CollectionOf(typeof(ArrayCodec<>), type.GetElementType()!);
        }
        var definition = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (definition == typeof(Nullable<>))
        {
            return codecs[type] = new OptionalCodec(For(type.GetGenericArguments()[0]));
        }
        if (definition == typeof(List<>))
        {
            return codecs[type] = CollectionOf(typeof(ListCodec<>), type.GetGenericArguments());
        }
        if (definition == typeof(Dictionary<,>))
        {
            return codecs[type] = CollectionOf(typeof(MapCodec<,>), type.GetGenericArguments());
        }
        return CreateForRecord(type);
    }

    private RecordCodec CreateForRecord(Type type)
    {
        // The type itself counts even when unlisted, but abstract types and interfaces drop out:
        // an abstract type with one listed subclass leaves just that subclass, with none it is
        // refused.
        Type[] kinds = [.. records.Append(type).Distinct().Where(kind => kind.IsAssignableTo(type) && !kind.IsAbstract)];
        if (kinds.Length == 0 || type == typeof(object) || type.IsAssignableTo(typeof(Delegate)))
        {
            throw new NotSupportedException($"{type} cannot stand in a record; mark its field as not serialized.");
        }
        var codec = new RecordCodec(type);
        // Must come before Complete, which gets this set: a type that contains itself then finds
        // this codec instead of building without end.
        codecs[type] = codec;
        codec.Complete(kinds, this);
        return codec;
    }

    private ValueCodec CollectionOf(Type codec, params Type[] arguments)
    {
        // A map has one codec for the whole pair: string to int asks For about that KeyValuePair,
        // which is handled as a record.
        var item = arguments.Length == 1 ? arguments[0] : typeof(KeyValuePair<,>).MakeGenericType(arguments);
        return (ValueCodec)Activator.CreateInstance(codec.MakeGenericType(arguments), For(item))!;
    }
}
