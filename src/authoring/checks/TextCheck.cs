/*
 * Compares the text tables of all languages with the English one and yields a ContentProblem for
 * each difference. Run first makes sure that every language has its file, then checks English,
 * because its ids and parameters are the measure for the rest; any problem there ends the run.
 * Only then are the other tables checked line by line and searched for texts they lack.
 */
using System.Text.RegularExpressions;
using Data.Utils;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.Authoring.Checks;

/// <summary>Finds what is wrong in the texts, and what is said in English only; players of the other languages would read it in English.</summary>
internal static partial class TextCheck
{
    public static IEnumerable<ContentProblem> Run(string contentFolder)
    {
        var texts = ContentText.ReadTexts(contentFolder).tables;
        if (GameLanguages.Files.FirstOrDefault(file => !texts.ContainsKey(file)) is { } missing)
        {
            return [new ContentProblem($"texts/{missing}", 0, "", "is missing")];
        }

        var english = ReadLines(texts[GameLanguages.English]);
        // ToDictionary would throw on an id that stands twice, so the first line is kept;
        // CheckLines reports the repeat.
        var originals = english.DistinctBy(line => line.Id).ToDictionary(line => line.Id);
        // English is held against itself, so none of its ids can be unknown.
        ContentProblem[] problems = [.. CheckLines($"texts/{GameLanguages.English}", english, originals)];
        return problems.Length > 0 ? problems :
            from table in texts
            let lines = ReadLines(table.Value)
            let file = $"texts/{table.Key}"
            from problem in GameLanguages.Files.Contains(table.Key)
                ? CheckLines(file, lines, originals).Concat(FindMissing(file, lines, english))
                : [new ContentProblem(file, 0, "", $"reaches nobody: the game speaks {string.Join(", ", GameLanguages.Files)}") { IsWarning = true }]
            select problem;
    }

    /// <summary>
    /// Lines are numbered before the empty ones are dropped, so the numbers match the file.
    /// </summary>
    private static TextLine[] ReadLines(string table) =>
        [.. table.Split('\n').Select((line, index) => new TextLine(index + 1, line.Split('\t'))).Where(line => !line.IsEmpty)];

    private static IEnumerable<ContentProblem> CheckLines(string file, TextLine[] lines, Dictionary<string, TextLine> english)
    {
        var known = new HashSet<string>();
        foreach (var line in lines)
        {
            // The first case that applies wins. The shape is tested first, so only well-formed
            // lines enter known. A translation may use fewer parameters than the English, not
            // more: if English has only {0}, it counts 1, and a text with {1} counts 2 and is
            // reported as asking for {1}.
            var problem =
                line.Cells.Length is < 2 or > 3 || line.Id.Length == 0 || string.IsNullOrWhiteSpace(line.Text) ? "must be an id, a tab and the text"
                : !known.Add(line.Id) ? "stands twice"
                : line.Cells.Length > 2 && line.Cells[2].Length > 0 && DataLoaderUtils.ToFloat(line.Cells[2]) <= 0 ? $"its size must be a number such as 0.8: '{line.Cells[2]}'"
                : line.Parameters is not { } parameters ? "has a { or } too many or too few"
                : !english.TryGetValue(line.Id, out var original) ? $"is no text of {GameLanguages.English}"
                : parameters > original.Parameters ? $"asks for {{{parameters - 1}}}, which the English text doesn't"
                : null;
            if (problem != null)
            {
                yield return new ContentProblem(file, line.Number, line.Id, problem);
            }
        }
    }

    /// <summary>
    /// English ids are unique here, since Run gets this far only when English has no problems.
    /// </summary>
    private static IEnumerable<ContentProblem> FindMissing(string file, TextLine[] lines, IEnumerable<TextLine> english)
    {
        var known = lines.Select(line => line.Id).ToHashSet();
        return
            from line in english
            where !known.Contains(line.Id) && Words().IsMatch(line.Text)
            select new ContentProblem(file, 0, "", $"does not say '{line.Id}': {line.Text}");
    }

    /// <summary>Figures and what is filled in are the same everywhere.</summary>
    [GeneratedRegex(@"\p{L}")]
    private static partial Regex Words();

    /// <summary>
    /// Split returns at least one cell, so Id exists even for a line without a tab; Text is then
    /// "".
    /// </summary>
    private sealed record TextLine(int Number, string[] Cells)
    {
        public string Id => Cells[0];

        public string Text => Cells.ElementAtOrDefault(1) ?? "";

        /// <summary>
        /// Null when the braces don't match. It is counted anew at each use.
        /// </summary>
        public int? Parameters => new LocalizedText(Id, Text).CountParameters();

        public bool IsEmpty => Array.TrueForAll(Cells, cell => cell.Length == 0);
    }
}
