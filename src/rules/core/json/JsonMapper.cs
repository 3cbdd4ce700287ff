/*
 * Converts between .NET objects and JSON text by recursion over the value's type. Writing goes
 * from ToJson into Write, which picks a form by the runtime type and calls itself for nested
 * values. Reading goes from ToObject into ReadValue, which picks by the wanted type and hands over
 * to ReadList, ReadRecord, ReadData or the importers. Each reading method starts with the reader
 * on the first token of its value and leaves it on the last, so the caller's next Read reaches
 * what follows. Type metadata and registered importers are static and shared by all calls.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace ZLT.Json;

/// <summary>Writes records as JSON text and reads them back.</summary>
public static class JsonMapper
{
    private static readonly JsonImporters Importers = new();
    private static readonly Dictionary<Type, ObjectMetadata> Records = new();
    private static readonly Dictionary<Type, Type> ListElementTypes = new();

    public static string ToJson(object? value, bool prettyPrint = false)
    {
        var writer = new JsonWriter { PrettyPrint = prettyPrint };
        ToJson(value, writer);
        return writer.ToString();
    }

    public static void ToJson(object? value, JsonWriter writer) => Write(value, writer, depth: 0);

    public static T? ToObject<T>(string text) => ToObject<T>(new JsonReader(text));

    public static T? ToObject<T>(JsonReader reader)
    {
        try
        {
            // ReadValue expects the reader to stand on the first token already.
            reader.Read();
            return (T?)ReadValue(reader, typeof(T));
        }
        catch (Exception error) when (error is OverflowException or FormatException or ArgumentException or MissingMethodException)
        {
            // Numbers out of range, texts that are no date, names that come twice, and objects in place of a plain value.
            throw new JsonException(error is MissingMethodException ? "An object stands where a plain value is expected" : error.Message);
        }
    }

    /// <summary>
    /// The result isn't null even for the text null: ReadValue handles JsonData before it looks for
    /// null, and ReadData returns a value without a kind.
    /// </summary>
    public static JsonData ToObject(string text) => ToObject<JsonData>(text)!;

    /// <summary>Sets how values of one JSON type become values of another type, in every later read.</summary>
    public static void RegisterImporter<TJson, TValue>(Func<TJson, TValue> importer) => Importers.Register(importer);

    private static void Write(object? value, JsonWriter writer, int depth)
    {
        // The root has depth 0 and each container adds one. The limit also ends the recursion for
        // a record that refers back to itself, which would otherwise overflow the stack.
        if (depth > JsonReader.MaxNestingDepth)
        {
            throw new JsonException(
                $"Max allowed object depth reached while trying to export from type {value?.GetType()}");
        }

        switch (value)
        {
            case null: writer.Write((string?)null); break;
            case JsonData data: data.ToJson(writer); break;
            case string text: writer.Write(text); break;
            case char unit: writer.Write(unit.ToString()); break;
            case bool flag: writer.Write(flag); break;
            case double number: writer.Write(number); break;
            case float number: writer.Write((double)number); break;
            case decimal number: writer.Write(number); break;
            case ulong number: writer.Write(number); break;
            case sbyte or byte or short or ushort or int or uint or long:
                // The small integer types are boxed as themselves, so they are converted rather
                // than cast to long.
                writer.Write(Convert.ToInt64(value, CultureInfo.InvariantCulture));
                break;
            case Enum member:
                // An enum is written as its underlying number: a member with the value 2 gives 2.
                // The depth stays, as nothing is nested.
                Write(Convert.ChangeType(member, member.GetTypeCode(), CultureInfo.InvariantCulture), writer, depth);
                break;
            // The invariant format puts the month first and uses slashes, which is what the date
            // importer reads back. It ends at whole seconds, so fractions are lost.
            case DateTime date: writer.Write(date.ToString(CultureInfo.InvariantCulture)); break;
            case IDictionary map: WriteMap(map, writer, depth); break;
            case IList list: WriteList(list, writer, depth); break;
            default: WriteRecord(value, writer, depth); break;
        }
    }

    private static void WriteMap(IDictionary map, JsonWriter writer, int depth)
    {
        writer.WriteObjectStart();
        foreach (DictionaryEntry entry in map)
        {
            // Keys have to be strings; a dictionary with other keys fails at this cast.
            writer.WritePropertyName((string)entry.Key);
            Write(entry.Value, writer, depth + 1);
        }

        writer.WriteObjectEnd();
    }

    private static void WriteList(IList list, JsonWriter writer, int depth)
    {
        writer.WriteArrayStart();
        foreach (var element in list)
        {
            Write(element, writer, depth + 1);
        }

        writer.WriteArrayEnd();
    }

    private static void WriteRecord(object record, JsonWriter writer, int depth)
    {
        writer.WriteObjectStart();
        // The members come from the runtime type, so an object of a derived class is written by
        // its own metadata, whatever type the member that holds it declares. Members that are null
        // are written as null.
        foreach (PropertyMetadata member in RecordOf(record.GetType()).Members.Where(member => member.IsWritten))
        {
            writer.WritePropertyName(member.Key);
            Write(member.GetValue(record), writer, depth + 1);
        }

        writer.WriteObjectEnd();
    }

    /// <summary>Reads the value that begins with the reader's current token.</summary>
    private static object? ReadValue(JsonReader reader, Type type)
    {
        // This comes before the test for null, so that a JSON null becomes a JsonData without a
        // kind instead of a null reference.
        if (type == typeof(JsonData))
        {
            return ReadData(reader);
        }

        // For int? the target is int and differs from the type, which is how the next test lets
        // null through for int? and refuses it for int.
        Type target = Nullable.GetUnderlyingType(type) ?? type;
        if (reader.Token == JsonToken.Null)
        {
            return target.IsValueType && target == type
                ? throw new JsonException($"Can't assign null to an instance of type {type}")
                : null;
        }

        if (reader.Token is not (JsonToken.ArrayStart or JsonToken.ObjectStart))
        {
            // Loose conversion only prepares the value; the result still goes through the
            // importers. Value can't be null here, since the null token has been dealt with.
            return Importers.Import(reader.HasLooseScalars ? LooseScalar.Convert(reader.Value!, target) : reader.Value!, target);
        }

        // An importer registered from JsonData takes over a whole array or object, which is read
        // into a tree first. Scalars have left above and are matched by their own type.
        if (Importers.HasCustom(typeof(JsonData), target))
        {
            return Importers.Import(ReadData(reader), target);
        }

        return reader.Token == JsonToken.ArrayStart ? ReadList(reader, target) : ReadRecord(reader, target);
    }

    private static object ReadList(JsonReader reader, Type type)
    {
        // The test is for the non-generic IList, which arrays and List<T> implement but HashSet<T>
        // doesn't.
        if (!typeof(IList).IsAssignableFrom(type))
        {
            throw new JsonException($"Type {type} can't act as an array");
        }

        if (!ListElementTypes.TryGetValue(type, out Type? elementType))
        {
            // An array knows its element type; for other lists it is the type of the indexer that
            // takes an int.
            elementType = type.GetElementType() ?? ObjectMetadata.IndexerType(type, typeof(int));
            ListElementTypes[type] = elementType;
        }

        // An array can't grow and its length isn't known yet, so the elements are gathered in an
        // ArrayList and copied into a typed array at the end.
        IList list = type.IsArray ? new ArrayList() : (IList)CreateInstance(type);
        while (reader.Read() && reader.Token != JsonToken.ArrayEnd)
        {
            list.Add(ReadValue(reader, elementType));
        }

        return type.IsArray ? ((ArrayList)list).ToArray(elementType) : list;
    }

    private static object ReadRecord(JsonReader reader, Type type)
    {
        if (typeof(IList).IsAssignableFrom(type))
        {
            throw new JsonException($"Type {type} can't act as an object");
        }

        ObjectMetadata metadata = RecordOf(type);
        // Members that the text doesn't mention keep what the constructor gave them.
        var record = CreateInstance(type);
        // Each round starts on a property name, so every branch has to consume exactly that
        // property's value.
        while (reader.Read() && reader.Token != JsonToken.ObjectEnd)
        {
            var name = (string)reader.Value!;
            PropertyMetadata? member = metadata.Find(name);
            if (metadata.IsDictionary)
            {
                // Add throws an ArgumentException if a name comes twice, which ToObject reports as
                // a JsonException; ReadData instead lets the last value win.
                reader.Read();
                ((IDictionary)record).Add(name, ReadValue(reader, metadata.ElementType));
            }
            else if (member is { IsRead: true })
            {
                reader.Read();
                member.SetValue(record, ReadValue(reader, member.Type));
            }
            else if (member != null || reader.SkipNonMembers)
            {
                // Called while the reader is still on the name, unlike the branches above, which
                // move to the value first. A known member that isn't read is skipped even when
                // SkipNonMembers is off; only unknown names are an error.
                reader.Skip();
            }
            else
            {
                throw new JsonException($"The type {type} doesn't have the property '{name}'");
            }
        }

        return record;
    }

    private static JsonData ReadData(JsonReader reader)
    {
        var data = new JsonData();
        switch (reader.Token)
        {
            case JsonToken.Null:
                return data;
            case JsonToken.ArrayStart:
                // The kind is set before the loop so that an empty [] still becomes an array and
                // not a value without a kind.
                data.SetJsonType(JsonType.Array);
                while (reader.Read() && reader.Token != JsonToken.ArrayEnd)
                {
                    data.Add(ReadData(reader));
                }

                return data;
            case JsonToken.ObjectStart:
                data.SetJsonType(JsonType.Object);
                while (reader.Read() && reader.Token != JsonToken.ObjectEnd)
                {
                    // The name has to be taken before Read moves on and the reader holds the next
                    // token.
                    var name = (string)reader.Value!;
                    reader.Read();
                    data[name] = ReadData(reader);
                }

                return data;
            default:
                return new JsonData(reader.Value!);
        }
    }

    private static object CreateInstance(Type type)
    {
        const BindingFlags AnyConstructor = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // Constructors that aren't public serve as well. A type without a parameterless one, such
        // as string when the text has an object, throws the MissingMethodException that ToObject
        // translates.
        return Activator.CreateInstance(type, AnyConstructor | BindingFlags.DoNotWrapExceptions, null, null, null)!;
    }

    private static ObjectMetadata RecordOf(Type type)
    {
        // Reading and writing share this cache, so a type's metadata is built at its first use in
        // either direction.
        if (!Records.TryGetValue(type, out ObjectMetadata? metadata))
        {
            metadata = new ObjectMetadata(type);
            Records[type] = metadata;
        }

        return metadata;
    }
}
