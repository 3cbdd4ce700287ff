namespace ZLT.Json;

/// <summary>The kinds of token that a <see cref="JsonReader"/> gives.</summary>
public enum JsonToken
{
    None = 0,
    Null = 1,
    ObjectStart = 2,
    PropertyName = 3,
    ObjectEnd = 4,
    ArrayStart = 5,
    ArrayEnd = 6,
    Real = 7,
    Natural = 8,
    String = 9,
    Boolean = 10,
}
