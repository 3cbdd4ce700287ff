namespace ZLT.Json;

/// <summary>Says why a text is no valid JSON, or why a value can't be written as or read from JSON.</summary>
public sealed class JsonException(string message) : Exception(message);
