/*
 * Finds or builds the codec with which ContentPackage writes, reads and describes a type. For
 * looks the type up in Known and lets Create build what is missing; Create decides by the kind of
 * type and calls For again for inner types, so one request can add several codecs. What is built
 * stays in Known and is shared by later requests. Types with an open set of contents are refused
 * unless Families lists what they can hold.
 */
using VortaRun.Game.LiveOps;

namespace VortaRun.Game.Content;

/// <summary>The types that can stand in a content package.</summary>
internal static class RecordCodecs
{
    /// <summary>Where a field can hold more than its own type, all the types that it can hold.</summary>
    private static readonly Dictionary<Type, Type[]> Families = new()
    {
        [typeof(FreeReward)] =
        [
            typeof(FreeRewardCurrency),
            typeof(FreeRewardChest),
            typeof(FreeRewardSubPart),
            typeof(FreeRewardTankExpansion),
            typeof(FreeRewardBlueprint),
        ],
    };

    /// <summary>
    /// Starts with the plain types and grows as For meets new ones; it is touched only under the
    /// lock taken there.
    /// </summary>
    private static readonly Dictionary<Type, ValueCodec> Known = new()
    {
        [typeof(bool)] = new PlainCodec<bool>((w, value) => w.WriteByte(value ? (byte)1 : (byte)0), r => r.ReadByte() != 0),
        [typeof(int)] = new PlainCodec<int>((w, value) => w.WriteLong(value), r => r.ReadInt()),
        [typeof(long)] = new PlainCodec<long>((w, value) => w.WriteLong(value), r => r.ReadLong()),
        [typeof(float)] = new PlainCodec<float>((w, value) => w.WriteFloat(value), r => r.ReadFloat()),
        [typeof(double)] = new PlainCodec<double>((w, value) => w.WriteDouble(value), r => r.ReadDouble()),
        [typeof(string)] = new PlainCodec<string?>((w, value) => w.WriteText(value), r => r.ReadText()),
    };

    public static ValueCodec For(Type type)
    {
        // Create comes back to For on the same thread, which a C# lock lets through. Other threads
        // wait until the outermost call is done, so they do not meet a half-built record codec.
        lock (Known)
        {
            if (!Known.TryGetValue(type, out var codec))
            {
                codec = Create(type);
            }
            return codec;
        }
    }

    private static ValueCodec Create(Type type)
    {
        if (type.IsEnum)
        {
            return Known[type] = new EnumCodec(type);
        }
        if (type.IsArray)
        {
            return Known[type] = CollectionOf(typeof(ArrayCodec<>), type.GetElementType()!);
        }
        if (type.IsGenericType)
        {
            var arguments = type.GetGenericArguments();
            var definition = type.GetGenericTypeDefinition();
            if (definition == typeof(Nullable<>))
            {
                return Known[type] = new OptionalCodec(For(arguments[0]));
            }
            if (definition == typeof(List<>))
            {
                return Known[type] = CollectionOf(typeof(ListCodec<>), arguments);
            }
            if (definition == typeof(Dictionary<,>))
            {
                return Known[type] = CollectionOf(typeof(MapCodec<,>), arguments);
            }
        }
        // Generic types other than the three above also end here and are treated as records, among
        // them the KeyValuePair items of a dictionary.
        return CreateForRecord(type);
    }

    private static RecordCodec CreateForRecord(Type type)
    {
        var family = Families.GetValueOrDefault(type, [type]);
        // Checks the members of the family, not the type asked for, so a base type listed in
        // Families passes even if it is abstract. A type without an entry is its own family of
        // one.
        if (typeof(Delegate).IsAssignableFrom(type) || family.Any(kind => kind.IsAbstract || kind.IsInterface || kind == typeof(object)))
        {
            throw new NotSupportedException($"{type} cannot stand in a content package; mark its field NotInPackage");
        }
        var codec = new RecordCodec(type);
        // Stored before Complete runs, so that a lookup of the same type from within it, as for a
        // record holding a list of its own kind, finds this codec instead of building another
        // without end.
        Known[type] = codec;
        codec.Complete(family);
        return codec;
    }

    private static ValueCodec CollectionOf(Type codec, params Type[] arguments)
    {
        // Dictionary<string, int> gives a MapCodec<string, int> whose item codec is that of
        // KeyValuePair<string, int>; int[] gives an ArrayCodec<int> with the codec of int.
        var item = arguments.Length == 1 ? arguments[0] : typeof(KeyValuePair<,>).MakeGenericType(arguments);
        return (ValueCodec)Activator.CreateInstance(codec.MakeGenericType(arguments), For(item))!;
    }
}
