/*
 * Converts one value that JsonMapper has read, a scalar or a whole JsonData, to the type that a
 * member, element or root asks for. Import takes the first way that works: the value as it is, a
 * registered importer, a built-in one, the number behind an enum, and last an implicit operator of
 * the target type. The tables are keyed by the exact pair of source and target type.
 */
using System.Globalization;
using System.Reflection;

namespace ZLT.Json;

/// <summary>Turns the scalar values of a JSON text into the types of the members that take them.</summary>
internal sealed class JsonImporters
{
    private readonly Dictionary<(Type Json, Type Target), Func<object, object>> custom = new();
    private readonly Dictionary<(Type Json, Type Target), Func<object, object>> standard = new();
    /// <summary>
    /// Null marks a pair that was searched without success, so the reflection runs once for each
    /// pair.
    /// </summary>
    private readonly Dictionary<(Type Json, Type Target), MethodInfo?> operators = new();

    public JsonImporters()
    {
        // The checked casts throw an OverflowException instead of wrapping, as for 300 into a
        // byte; JsonMapper.ToObject turns it into a JsonException.
        Add(standard, (long value) => checked((sbyte)value));
        Add(standard, (long value) => checked((byte)value));
        Add(standard, (long value) => checked((short)value));
        Add(standard, (long value) => checked((ushort)value));
        Add(standard, (long value) => checked((int)value));
        Add(standard, (long value) => checked((uint)value));
        Add(standard, (long value) => checked((ulong)value));
        Add(standard, (long value) => (float)value);
        Add(standard, (long value) => (double)value);
        Add(standard, (long value) => (decimal)value);
        Add(standard, (double value) => (float)value);
        Add(standard, (double value) => (decimal)value);
        Add(standard, (string value) => char.Parse(value));
        // Only the part before the first colon is searched for points, so fractions of a second,
        // as in 12:30:15.5, don't make a date invalid.
        Add(standard, (string value) => ParseDate(value) ?? throw new JsonException($"is no date: '{value}'"));
    }

    /// <summary>
    /// A second importer for the same pair replaces the first.
    /// </summary>
    public void Register<TJson, TValue>(Func<TJson, TValue> importer) => Add(custom, importer);

    public bool HasCustom(Type json, Type target) => custom.ContainsKey((json, target));

    public object Import(object value, Type target)
    {
        Type json = value.GetType();
        // Values that fit already skip the importers, registered ones too.
        if (target.IsAssignableFrom(json))
        {
            return value;
        }

        if (custom.TryGetValue((json, target), out Func<object, object>? importer)
            || standard.TryGetValue((json, target), out importer))
        {
            return importer(value);
        }

        if (target.IsEnum && value is long or ulong)
        {
            // For an enum based on byte, 2 goes from long to byte and then to the enum, while 300
            // overflows. The number needn't belong to a named member.
            return Enum.ToObject(target, Import(value, target.GetEnumUnderlyingType()));
        }

        // Without the flag, an exception from the operator would arrive wrapped in a
        // TargetInvocationException, which JsonMapper.ToObject doesn't catch.
        return FindOperator(json, target)?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [value], null)
            ?? throw new JsonException(FormattableString.Invariant(
                $"Can't assign value '{value}' (type {json.FullName}) to type {target.FullName}"));
    }

    /// <summary>Whoever writes points means the day first, which would be read as the month.</summary>
    private static DateTime? ParseDate(string value) =>
        !value.Split(':')[0].Contains('.') && DateTime.TryParse(value, CultureInfo.InvariantCulture, out DateTime date) ? date : null;

    /// <summary>
    /// The cast unboxes, which needs the exact type; Import ensures that by looking up the value's
    /// runtime type.
    /// </summary>
    private static void Add<TJson, TValue>(
        Dictionary<(Type Json, Type Target), Func<object, object>> table, Func<TJson, TValue> importer) =>
        table[(typeof(TJson), typeof(TValue))] = value => importer((TJson)value)!;

    private MethodInfo? FindOperator(Type json, Type target)
    {
        if (!operators.TryGetValue((json, target), out MethodInfo? found))
        {
            // The parameter has to match exactly: an operator that takes an int isn't found for a
            // long. The return type is compared because a type can also declare operators that
            // convert from itself.
            found = target.GetMethods(BindingFlags.Public | BindingFlags.Static).FirstOrDefault(method =>
                method.Name == "op_Implicit"
                && method.ReturnType == target
                && method.GetParameters()[0].ParameterType == json);
            operators[(json, target)] = found;
        }

        return found;
    }
}
