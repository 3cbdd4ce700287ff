using VortaRun.Rules;

namespace VortaRun.Authoring;

/// <summary>The list of remote values in the operators' page, written from what the game reads.</summary>
internal static class RemoteValueList
{
    private const string Begin = "<!-- remote values: written by the command \"values\" -->\n";
    private const string End = "<!-- end of the remote values -->";

    public static void Write(string contentFolder)
    {
        var page = Path.Combine(contentFolder, "README.md");
        File.WriteAllText(page, Renew(File.ReadAllText(page)));
    }

    /// <summary>The page with the list as it ought to be.</summary>
    public static string Renew(string page)
    {
        var begin = page.IndexOf(Begin, StringComparison.Ordinal) + Begin.Length;
        return page[..begin] + "| key | is | without it | does |\n|---|---|---|---|\n"
            + string.Concat(RemoteValues.All.Select(Describe)) + page[page.IndexOf(End, begin, StringComparison.Ordinal)..];
    }

    private static string Describe(RemoteValue value)
    {
        var parts = value.PartMeanings.Select((part, index) => $"<br>part {index + 1}: {part}");
        var builtIn = value.BuiltInText;
        return $"| `{value.Key}` | {value.Expected} | {(builtIn.Length > 0 ? $"`{builtIn}`" : "")} | {value.Meaning}{string.Concat(parts)} |\n";
    }
}
