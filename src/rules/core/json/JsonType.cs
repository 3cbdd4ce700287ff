namespace ZLT.Json;

/// <summary>The kinds of value that a <see cref="JsonData"/> holds.</summary>
public enum JsonType
{
    None = 0,
    Object = 1,
    Array = 2,
    String = 3,
    Natural = 4,
    Real = 5,
    Boolean = 6,
}
