/*
 * Works out by reflection which members of a type take part in JSON, and under which names. The
 * constructor does the work and throws JsonException when names clash: AddMembers collects and
 * filters, and Add wraps a member in PropertyMetadata and enters it in both collections.
 * properties serves Find, while members keeps the order. Dictionary types get no members, just the
 * type of their values.
 */
using System.Collections;
using System.Reflection;

namespace ZLT.Json;

/// <summary>What the mapper knows of a record type: its members in the order in which they are written.</summary>
internal sealed class ObjectMetadata
{
    private const BindingFlags AllMembers =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly Type type;
    /// <summary>
    /// A member that accepts its original name beside its alias has two entries here but one in
    /// members: it is found under both names and listed once.
    /// </summary>
    private readonly Dictionary<string, PropertyMetadata> properties = new();
    private readonly List<PropertyMetadata> members = [];

    public ObjectMetadata(Type type)
    {
        this.type = type;
        IsDictionary = typeof(IDictionary).IsAssignableFrom(type);
        ElementType = IndexerType(type, typeof(string));

        // A map's own properties (its count, its keys) would hide entries of the same names.
        if (!IsDictionary)
        {
            AddMembers();
        }
    }

    public bool IsDictionary { get; }

    /// <summary>The type of a map's values.</summary>
    public Type ElementType { get; }

    public IReadOnlyList<PropertyMetadata> Members => members;

    /// <summary>The type that an indexer gives for a key of the wanted type; JsonData when there is none.</summary>
    public static Type IndexerType(Type type, Type keyType) =>
        type.GetProperties()
            .FirstOrDefault(property => property.GetIndexParameters() is [var key] && key.ParameterType == keyType)
            ?.PropertyType ?? typeof(JsonData);

    public PropertyMetadata? Find(string key) => properties.GetValueOrDefault(key);

    private static bool IsMapped(MemberInfo member)
    {
        // One public accessor is enough: a property with a public getter and a private setter is
        // mapped, and can be set through that setter.
        var isPublic = member switch
        {
            PropertyInfo property => (property.GetMethod?.IsPublic ?? false) || (property.SetMethod?.IsPublic ?? false),
            FieldInfo variable => variable.IsPublic,
            _ => false,
        };
        return isPublic || member.IsDefined(typeof(JsonIncludeAttribute));
    }

    private void AddMembers()
    {
        // Holds member names, not aliases. Marks on base classes count too, since the attribute is
        // inherited.
        HashSet<string> ignored = type.GetCustomAttributes<JsonIgnoreMemberAttribute>()
            .SelectMany(mark => mark.Members)
            .ToHashSet();
        // Indexers are dropped because they need a key. Properties come first, as false sorts
        // before true; the metadata token then fixes an order that reflection doesn't promise.
        IEnumerable<MemberInfo> propertiesThenFields = type.GetProperties(AllMembers)
            .Where(property => property.GetIndexParameters().Length == 0)
            .Concat<MemberInfo>(type.GetFields(AllMembers))
            .OrderBy(member => member is FieldInfo)
            .ThenBy(member => member.MetadataToken);

        foreach (MemberInfo member in propertiesThenFields.Where(IsMapped))
        {
            JsonIgnoreWhen byType = ignored.Contains(member.Name)
                ? JsonIgnoreWhen.Serializing | JsonIgnoreWhen.Deserializing
                : JsonIgnoreWhen.Never;
            // The member's own mark wins over the type's: one named by JsonIgnoreMember but marked
            // to be ignored when Serializing is still read.
            Add(member, member.GetCustomAttribute<JsonIgnoreAttribute>()?.Usage ?? byType);
        }
    }

    private void Add(MemberInfo member, JsonIgnoreWhen ignore)
    {
        var kind = member is PropertyInfo ? "property" : "field";
        JsonAliasAttribute? alias = member.GetCustomAttribute<JsonAliasAttribute>();
        if (alias?.Alias == member.Name)
        {
            throw new JsonException(
                $"Alias name '{member.Name}' must be different from the {kind} it represents for type '{type.FullName}'");
        }

        // Ignored members are entered too, so Find knows them and their names stay taken: a clash
        // with one throws as well.
        var metadata = new PropertyMetadata(member, ignore);
        var isAdded = properties.TryAdd(metadata.Key, metadata)
            && (alias is not { AcceptOriginal: true } || properties.TryAdd(member.Name, metadata));
        if (!isAdded)
        {
            throw new JsonException($"'{type.FullName}' already contains the {kind} or alias name '{member.Name}'");
        }

        members.Add(metadata);
    }
}
