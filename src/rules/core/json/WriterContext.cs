namespace ZLT.Json;

/// <summary>What a <see cref="JsonWriter"/> knows of one open object or array.</summary>
internal sealed class WriterContext
{
    public int Count;
    public int Padding;
    public bool InArray;
    public bool InObject;
    public bool ExpectingValue;
}
