using System.Text.RegularExpressions;

namespace VortaRun.Authoring.Checks;

/// <summary>Finds what is said in English only; players of the other languages would read it in English.</summary>
internal static partial class TextCheck
{
    private const string English = "en";

    public static IEnumerable<ContentProblem> Run(string contentFolder)
    {
        var languages = Directory.GetFiles(Path.Combine(contentFolder, "texts"), "*.tsv").Order().ToDictionary(
            path => Path.GetFileNameWithoutExtension(path),
            path => File.ReadLines(path).Select(line => line.Split('\t')).Where(cells => cells.Length > 1).ToArray());
        return
            from language in languages
            let known = language.Value.Select(cells => cells[0]).ToHashSet()
            from text in languages[English]
            where !known.Contains(text[0]) && Words().IsMatch(text[1])
            select new ContentProblem(language.Key, 0, "", $"does not say '{text[0]}': {text[1]}");
    }

    /// <summary>Figures and what is filled in are the same everywhere.</summary>
    [GeneratedRegex(@"\p{L}")]
    private static partial Regex Words();
}
