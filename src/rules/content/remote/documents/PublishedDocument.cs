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
            if (FindProblem<T>(alone) is { } problem)
            {
                report(name, problem);
                continue;
            }

            sound[name] = members[name];
            if (FindUnknown<T>(alone) is { } unknown)
            {
                report(unknown, "is not known here");
            }
        }

        return JsonMapper.ToObject<T>(Open(sound))!;
    }

    private static string? FindProblem<T>(JsonData member)
    {
        try
        {
            JsonMapper.ToObject<T>(Open(member));
            return null;
        }
        catch (JsonException error)
        {
            return error.Message;
        }
    }

    /// <summary>The first name in a readable member that nothing goes by.</summary>
    private static string? FindUnknown<T>(JsonData member)
    {
        JsonReader reader = Open(member);
        reader.SkipNonMembers = false;
        try
        {
            JsonMapper.ToObject<T>(reader);
            return null;
        }
        catch (JsonException)
        {
            // Reading stops at the name.
            return reader.Value as string;
        }
    }

    private static JsonReader Open(JsonData data) => new(data.ToJson()) { HasLooseScalars = true };

    private static JsonData MakeObject()
    {
        var data = new JsonData();
        data.SetJsonType(JsonType.Object);
        return data;
    }
}
