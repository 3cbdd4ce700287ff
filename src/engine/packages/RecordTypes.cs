using System.Numerics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace VortaRun.Engine;

/// <summary>The closed list of types that packages may hold: no other type is ever written or made from one.</summary>
public sealed class RecordTypes
{
    private static readonly Type[] Common = [typeof(PackageManifest), typeof(Color), typeof(Vector2), typeof(Vector3)];

    private readonly Dictionary<string, Type> byName;
    private readonly Dictionary<Type, string> names;
    private readonly JsonSerializerOptions format;

    /// <summary>
    /// Lists the records with all records inside them. Their public fields and properties with a setter are stored;
    /// fields marked as not serialised are left out. Converters give single values a form of their own.
    /// </summary>
    public RecordTypes(IEnumerable<Type> records, params IEnumerable<JsonConverter> converters)
    {
        byName = Common.Concat(records).Distinct().ToDictionary(NameOf);
        names = byName.ToDictionary(entry => entry.Value, entry => entry.Key);
        format = new JsonSerializerOptions
        {
            IncludeFields = true,
            IgnoreReadOnlyProperties = true,
            NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { Restrict } },
        };
        foreach (var converter in converters)
        {
            format.Converters.Add(converter);
        }
    }

    internal string NameFor(Type type) =>
        names.TryGetValue(type, out var name) ? name : throw new NotSupportedException($"{type} is not listed as a record.");

    internal bool Is<T>(string name) => byName.TryGetValue(name, out var type) && type.IsAssignableTo(typeof(T));

    internal byte[] Write(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), format);

    internal object? Read(string name, ReadOnlySpan<byte> content) => JsonSerializer.Deserialize(content, byName[name], format);

    private static string NameOf(Type type) =>
        type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}" : type.Name;

    private void Restrict(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object)
        {
            return;
        }
        NameFor(info.Type);
        foreach (var field in info.Properties.Where(IsLeftOut).ToList())
        {
            info.Properties.Remove(field);
        }
        if (info.Type is { IsValueType: false, IsSealed: false })
        {
            info.PolymorphismOptions = Derived(info.Type);
        }
    }

    private static bool IsLeftOut(JsonPropertyInfo property) =>
        property.AttributeProvider is FieldInfo field && field.IsDefined(typeof(NonSerializedAttribute), inherit: false);

    // The type itself is listed too, so that writing a derived record that is not listed fails instead of losing fields.
    private JsonPolymorphismOptions Derived(Type type)
    {
        var options = new JsonPolymorphismOptions();
        if (!type.IsAbstract)
        {
            options.DerivedTypes.Add(new JsonDerivedType(type));
        }
        foreach (var (name, record) in byName.Where(entry => entry.Value.IsSubclassOf(type) && !entry.Value.IsAbstract))
        {
            options.DerivedTypes.Add(new JsonDerivedType(record, name));
        }
        return options;
    }
}
