using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Reads the documents that operators publish, in which a slip costs only the member that it stands in.</summary>
public static class PublishedDocument
{
    /// <summary>Reads all members that make sense, and tells of each that doesn't what is wrong; throws when the text is no object.</summary>
    public static T Read<T>(string text, Action<string, string> report)
    {
        JsonData members = JsonMapper.ToObject(text);
        if (!members.IsObject)
        {
            throw new JsonException("It must be an object in { }");
        }

        JsonData sound = MakeObject();
        foreach (var name in members.Keys)
        {
            JsonData alone = MakeObject();
            alone[name] = members[name];
            if (FindProblem<T>(alone, skipsUnknown: true) is { } problem)
            {
                report(name, problem);
                continue;
            }

            sound[name] = members[name];
            if (FindProblem<T>(alone, skipsUnknown: false) != null)
            {
                report(name, "is not known here, or something in it isn't");
            }
        }

        return Map<T>(sound, skipsUnknown: true);
    }

    private static string? FindProblem<T>(JsonData member, bool skipsUnknown)
    {
        try
        {
            Map<T>(member, skipsUnknown);
            return null;
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
        {
            return error.Message;
        }
    }

    private static T Map<T>(JsonData data, bool skipsUnknown) =>
        JsonMapper.ToObject<T>(new JsonReader(data.ToJson()) { HasLooseScalars = true, SkipNonMembers = skipsUnknown })!;

    private static JsonData MakeObject()
    {
        var data = new JsonData();
        data.SetJsonType(JsonType.Object);
        return data;
    }
}
