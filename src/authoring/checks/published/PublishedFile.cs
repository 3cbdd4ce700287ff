using System.Text.Json;

namespace VortaRun.Authoring.Checks;

/// <summary>One of the operators' files, and what is wrong in it.</summary>
internal sealed class PublishedFile(string name, string text)
{
    private readonly string[] lines = text.Split('\n');

    public string Text => text;

    public List<ContentProblem> Problems { get; } = [];

    /// <summary>Whether the text is JSON in which each member has one readable value; what isn't is reported.</summary>
    public bool IsJson()
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            CheckMembers(document.RootElement, "");
            return Problems.Count == 0;
        }
        catch (JsonException error)
        {
            // The message may quote all the rest of the file.
            var message = error.Message.Split(" LineNumber")[0].Split('\n');
            var shortMessage = message.Length > 1 ? $"{message[0]} ... {message[^1]}" : message[0];
            Problems.Add(new ContentProblem(name, (int)(error.LineNumber ?? 0) + 1, "", $"is no JSON: {shortMessage}"));
            return false;
        }
    }

    /// <summary>Reports a member at the line where the wrong text stands that the problem ends with, or else its name.</summary>
    public void Report(string member, string problem) =>
        Report(member, problem, problem.Split('\'') is [.., var wrong, ""] && FindLine(wrong) > 0 ? wrong : member);

    /// <summary>Reports a member at the line where one of its words stands.</summary>
    public void Report(string member, string problem, string word) =>
        Problems.Add(new ContentProblem(name, FindLine(word), member, problem));

    /// <summary>Reports what can be published, though it may not be what was meant.</summary>
    public void Warn(string member, string problem) =>
        Problems.Add(new ContentProblem(name, FindLine(member), member, problem) { IsWarning = true });

    private void CheckMembers(JsonElement element, string name)
    {
        if (element.ValueKind == JsonValueKind.Array)
        {
            foreach (var item in element.EnumerateArray())
            {
                if (item.ValueKind == JsonValueKind.Null)
                {
                    Report(name, "has a null in its list");
                }
                CheckMembers(item, name);
            }
        }
        if (element.ValueKind != JsonValueKind.Object)
        {
            return;
        }

        var names = new HashSet<string>();
        foreach (var member in element.EnumerateObject())
        {
            if (!names.Add(member.Name))
            {
                Report(member.Name, "stands twice in the same { }");
            }
            if (member.Value.ValueKind == JsonValueKind.String && !IsReadable(member.Value))
            {
                Report(member.Name, "holds half a letter");
            }
            CheckMembers(member.Value, member.Name);
        }
    }

    private static bool IsReadable(JsonElement text)
    {
        try
        {
            return text.GetString() != null;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    private int FindLine(string word) =>
        Array.FindIndex(lines, line => line.Contains($"\"{word}\"", StringComparison.OrdinalIgnoreCase)) + 1;
}
