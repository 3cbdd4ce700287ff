using ZLT.Json;

namespace VortaRun.Game.Content;

/// <summary>Reads the documents that operators publish, in which a slip costs only the member that it stands in.</summary>
public static class PublishedDocument
{
    /// <summary>Reads all members that make sense and hands the others on, each with what is wrong; throws when the text is no object.</summary>
    public static T Read<T>(string text, Action<string, string> refuse)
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
            if (FindProblem<T>(alone) is { } problem)
            {
                refuse(name, problem);
            }
            else
            {
                sound[name] = members[name];
            }
        }

        return Map<T>(sound);
    }

    private static string? FindProblem<T>(JsonData member)
    {
        try
        {
            Map<T>(member);
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
        {
            return error.Message;
        }

        try
        {
            Map<T>(member, skipsUnknown: false);
            return null;
        }
        catch (JsonException)
        {
            return "is not known here, or something in it isn't";
        }
    }

    private static T Map<T>(JsonData data, bool skipsUnknown = true) =>
        JsonMapper.ToObject<T>(new JsonReader(data.ToJson()) { HasLooseScalars = true, SkipNonMembers = skipsUnknown })!;

    private static JsonData MakeObject()
    {
        var data = new JsonData();
        data.SetJsonType(JsonType.Object);
        return data;
    }
}
