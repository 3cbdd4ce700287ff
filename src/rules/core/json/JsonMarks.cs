namespace ZLT.Json;

/// <summary>The directions in which a member is left out.</summary>
[Flags]
public enum JsonIgnoreWhen
{
    Never = 0,
    Serializing = 1,
    Deserializing = 2,
}

/// <summary>Writes a member under another name, and reads it by that name.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class JsonAliasAttribute(string aliasName, bool acceptOriginalName = false) : Attribute
{
    public string Alias { get; } = aliasName;

    public bool AcceptOriginal { get; } = acceptOriginalName;
}

/// <summary>Leaves a member out when writing, reading or both.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class JsonIgnoreAttribute(
    JsonIgnoreWhen usage = JsonIgnoreWhen.Serializing | JsonIgnoreWhen.Deserializing) : Attribute
{
    public JsonIgnoreWhen Usage { get; } = usage;
}

/// <summary>Maps a non-public member as if it were public.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class JsonIncludeAttribute : Attribute;

/// <summary>Names members of a record that are left out in both directions.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, AllowMultiple = true)]
public sealed class JsonIgnoreMemberAttribute(params string[] members) : Attribute
{
    public IReadOnlySet<string> Members { get; } = members.ToHashSet();
}
