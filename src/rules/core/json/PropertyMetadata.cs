/*
 * Wraps a property or field so that both are named, read and set in the same way. IsWritten and
 * IsRead join the ignore setting with what the member allows; GetValue and SetValue don't consult
 * them, so callers must ask first.
 */
using System.Reflection;

namespace ZLT.Json;

/// <summary>One member of a record, as the mapper reads and writes it.</summary>
internal sealed class PropertyMetadata
{
    private readonly MemberInfo info;
    private readonly JsonIgnoreWhen ignore;

    public PropertyMetadata(MemberInfo info, JsonIgnoreWhen ignore)
    {
        this.info = info;
        this.ignore = ignore;
        Key = info.GetCustomAttribute<JsonAliasAttribute>()?.Alias ?? info.Name;
        Type = info is PropertyInfo property ? property.PropertyType : ((FieldInfo)info).FieldType;
    }

    /// <summary>The name under which the member is written.</summary>
    public string Key { get; }

    public Type Type { get; }

    public bool IsWritten => !ignore.HasFlag(JsonIgnoreWhen.Serializing) && info is not PropertyInfo { CanRead: false };

    /// <summary>
    /// Constants and static readonly fields can't be set; an instance readonly field can, through
    /// reflection, so it passes.
    /// </summary>
    public bool IsRead => !ignore.HasFlag(JsonIgnoreWhen.Deserializing) && info switch
    {
        PropertyInfo property => property.CanWrite,
        FieldInfo variable => !variable.IsLiteral && !(variable.IsStatic && variable.IsInitOnly),
        _ => false,
    };

    /// <summary>
    /// DoNotWrapExceptions lets a getter's exception arrive as itself, not inside a
    /// TargetInvocationException.
    /// </summary>
    public object? GetValue(object record) => info is PropertyInfo property
        ? property.GetValue(record, BindingFlags.DoNotWrapExceptions, null, null, null)
        : ((FieldInfo)info).GetValue(record);

    /// <summary>
    /// For a struct the change lands in the box passed as record, so the caller must go on with
    /// that box.
    /// </summary>
    public void SetValue(object record, object? value)
    {
        if (info is PropertyInfo property)
        {
            property.SetValue(record, value, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
        else
        {
            ((FieldInfo)info).SetValue(record, value);
        }
    }
}
