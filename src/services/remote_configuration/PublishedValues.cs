using System.Text.Json;

namespace VortaRun.Services;

/// <summary>The published remote values: an object whose members are texts, numbers, true or false, or JSON of their own.</summary>
public static class PublishedValues
{
    public const string FileName = "remote_configuration.json";

    /// <summary>Reads each value as the text that the game asks for.</summary>
    public static Dictionary<string, string> Read(string json)
    {
        using var document = JsonDocument.Parse(json);
        return document.RootElement.ValueKind == JsonValueKind.Object
            ? document.RootElement.EnumerateObject()
                .GroupBy(member => member.Name, member => member.Value)
                .ToDictionary(values => values.Key, values => GetText(values.Last()))
            : throw new JsonException("It must be an object in { }.");
    }

    private static string GetText(JsonElement value) =>
        value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText();
}
