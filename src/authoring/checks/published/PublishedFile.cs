using System.Text.Json;

namespace VortaRun.Authoring.Checks;

/// <summary>One of the operators' files, and what is wrong in it.</summary>
internal sealed class PublishedFile(string name, string text)
{
    private readonly string[] lines = text.Split('\n');

    public string Text => text;

    public List<ContentProblem> Problems { get; } = [];

    /// <summary>Whether the text is JSON at all; the first place where it isn't is reported.</summary>
    public bool IsJson()
    {
        try
        {
            JsonDocument.Parse(text).Dispose();
            return true;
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

    /// <summary>Reports a member at the line where its name stands.</summary>
    public void Report(string member, string problem)
    {
        var line = Array.FindIndex(lines, line => line.Contains($"\"{member}\"", StringComparison.OrdinalIgnoreCase)) + 1;
        Problems.Add(new ContentProblem(name, line, member, problem));
    }
}
