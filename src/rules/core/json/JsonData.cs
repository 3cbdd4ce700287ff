/*
 * Holds one JSON value as a node of a tree: a boxed scalar, a list of child nodes or an ordered
 * dictionary of them. A node made without a value has no kind yet; its first use as an object or
 * an array, even a mere read through Keys or an indexer, gives it that kind. Uses that don't fit
 * the kind throw, and the typed getters don't convert. ToJson walks the tree into a JsonWriter,
 * and JsonMapper builds such trees when it reads.
 */
using System.Collections;
using System.Globalization;

namespace ZLT.Json;

/// <summary>A JSON value of any kind, for documents that have no record type of their own.</summary>
public sealed class JsonData : IEnumerable<JsonData>
{
    /// <summary>
    /// Null while the value has no kind. Integers are held as long, or as ulong beyond
    /// long.MaxValue, and fractions as double, because the getters and ToJson test for these exact
    /// boxed types.
    /// </summary>
    private object? val;

    public JsonData()
    {
    }

    /// <summary>
    /// A byte 5 and an int 5 both become a Natural holding 5L. The ulong 9223372036854775808 is one
    /// too many for long, so it stays a ulong, though its kind is Natural too. Null and types
    /// outside the list throw an ArgumentException.
    /// </summary>
    public JsonData(object value)
    {
        (Type, val) = value switch
        {
            bool => (JsonType.Boolean, value),
            double => (JsonType.Real, value),
            float or decimal => (JsonType.Real, Convert.ToDouble(value, CultureInfo.InvariantCulture)),
            sbyte or byte or short or ushort or int or uint or long =>
                (JsonType.Natural, Convert.ToInt64(value, CultureInfo.InvariantCulture)),
            ulong number => (JsonType.Natural, number <= long.MaxValue ? (long)number : value),
            string => (JsonType.String, value),
            _ => throw new ArgumentException(
                FormattableString.Invariant($"Unable to wrap {value} of type {value?.GetType()} with JsonData")),
        };
    }

    public JsonType Type { get; private set; }

    public bool IsObject => Type == JsonType.Object;

    public bool IsArray => Type == JsonType.Array;

    public bool IsString => Type == JsonType.String;

    public bool IsNatural => Type == JsonType.Natural;

    public bool IsReal => Type == JsonType.Real;

    public bool IsBoolean => Type == JsonType.Boolean;

    /// <summary>
    /// Throws on a scalar and also on a value without a kind, because Items, unlike Members and
    /// Elements, doesn't give it one.
    /// </summary>
    public int Count => Items.Count;

    /// <summary>The member names of an object, in the order in which they were added.</summary>
    public IReadOnlyList<string> Keys => Members.Keys;

    private ICollection<JsonData> Items => val switch
    {
        OrderedDictionary<string, JsonData> members => members.Values,
        List<JsonData> elements => elements,
        _ => throw new InvalidOperationException("The JsonData instance has to be initialized first"),
    };

    private OrderedDictionary<string, JsonData> Members
    {
        get
        {
            // This lets data["a"] = 1 work on a new JsonData; a failed lookup on one leaves an
            // empty object behind as well.
            BecomeIfEmpty(JsonType.Object);
            return val as OrderedDictionary<string, JsonData>
                ?? throw new InvalidOperationException("Instance of JsonData is not a dictionary");
        }
    }

    private List<JsonData> Elements
    {
        get
        {
            BecomeIfEmpty(JsonType.Array);
            return val as List<JsonData> ?? throw new InvalidOperationException("Instance of JsonData is not a list");
        }
    }

    public JsonData this[string name]
    {
        get => Members[name];
        // A name that exists keeps its position and gets the new value; a new name goes to the
        // end.
        set => Members[name] = value;
    }

    /// <summary>An element of an array, or a member of an object by its position.</summary>
    public JsonData this[int index]
    {
        // Only a value that is an object already is indexed by member position. One without a kind
        // becomes an array, in which no index is valid yet.
        get => IsObject ? Members.GetAt(index).Value : Elements[index];
        set
        {
            if (IsObject)
            {
                // Replaces the value alone; the name at that position stays.
                Members.SetAt(index, value);
            }
            else
            {
                Elements[index] = value;
            }
        }
    }

    public static implicit operator JsonData(bool value) => new(value);

    /// <summary>
    /// An int widens to long on its way here, so data["n"] = 5 gives a Natural and not a Real.
    /// </summary>
    public static implicit operator JsonData(long value) => new(value);

    public static implicit operator JsonData(double value) => new(value);

    public static implicit operator JsonData(string value) => new(value);

    /// <summary>
    /// IsObject is tested first so that asking leaves a value without a kind as it is; Members
    /// would turn it into an object.
    /// </summary>
    public bool Contains(string name) => IsObject && Members.ContainsKey(name);

    public void Add(JsonData element) => Elements.Add(element);

    /// <summary>
    /// A Natural isn't widened: a value holding 1L throws, one holding 1.0 passes.
    /// </summary>
    public double GetReal() => val is double value ? value : throw Mismatch("a real number");

    public string GetString() => val as string ?? throw Mismatch("a string");

    public long GetNatural()
    {
        if (!IsNatural)
        {
            throw Mismatch("a natural number");
        }

        // A Natural beyond long.MaxValue is held as ulong and throws here instead of wrapping to a
        // negative number.
        return val is long value
            ? value
            : throw new InvalidCastException(
                FormattableString.Invariant($"expected long but got {val?.GetType()} from {val}"));
    }

    public void SetString(string value) => Set(JsonType.String, value);

    /// <summary>Makes this an empty value of the kind; a value that is of that kind already stays.</summary>
    public void SetJsonType(JsonType type)
    {
        if (type != Type)
        {
            // A change of kind discards the contents: an array of two elements set to Object
            // becomes an object without members.
            Set(type, EmptyValue(type));
        }
    }

    public string ToJson()
    {
        var writer = new JsonWriter();
        ToJson(writer);
        return writer.ToString();
    }

    public void ToJson(JsonWriter writer)
    {
        switch (val)
        {
            case OrderedDictionary<string, JsonData> members:
                writer.WriteObjectStart();
                foreach ((var name, JsonData member) in members)
                {
                    writer.WritePropertyName(name);
                    member.ToJson(writer);
                }

                writer.WriteObjectEnd();
                break;
            case List<JsonData> elements:
                writer.WriteArrayStart();
                elements.ForEach(element => element.ToJson(writer));
                writer.WriteArrayEnd();
                break;
            case bool value: writer.Write(value); break;
            case double value: writer.Write(value); break;
            case long value: writer.Write(value); break;
            case ulong value: writer.Write(value); break;
            // Besides strings this takes the null of a value without a kind, which is written like
            // a null string.
            default: writer.Write(val as string); break;
        }
    }

    /// <summary>
    /// Text for display, not JSON: containers give only a label, strings have no quotes, and true
    /// gives "True".
    /// </summary>
    public override string ToString() => Type switch
    {
        JsonType.Object => "JsonData object",
        JsonType.Array => "JsonData array",
        JsonType.None => "Uninitialized JsonData",
        _ => Convert.ToString(val, CultureInfo.InvariantCulture)!,
    };

    /// <summary>
    /// An object yields its member values without their names.
    /// </summary>
    public IEnumerator<JsonData> GetEnumerator() => Items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// The numbers have to be 0L and 0.0: a boxed int 0 would fail the type tests in GetNatural and
    /// ToJson.
    /// </summary>
    private static object? EmptyValue(JsonType type) => type switch
    {
        JsonType.Object => new OrderedDictionary<string, JsonData>(),
        JsonType.Array => new List<JsonData>(),
        JsonType.String => "",
        JsonType.Natural => 0L,
        JsonType.Real => 0.0,
        JsonType.Boolean => false,
        _ => null,
    };

    private static InvalidOperationException Mismatch(string wanted) => new($"JsonData instance doesn't hold {wanted}");

    private void BecomeIfEmpty(JsonType type)
    {
        if (Type == JsonType.None)
        {
            SetJsonType(type);
        }
    }

    private void Set(JsonType type, object? value)
    {
        // Both change together, since the Is properties go by Type while the getters and ToJson
        // look at val.
        Type = type;
        val = value;
    }
}
