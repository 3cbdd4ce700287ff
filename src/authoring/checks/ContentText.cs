using System.Text;
using System.Text.Unicode;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>Reads the content's files as all kinds of programs save them.</summary>
internal static class ContentText
{
    /// <summary>A table's text without what spreadsheet programs add to it.</summary>
    public static string ReadTable(string path) => TSVData.TidyText(Read(path));

    /// <summary>The texts of all languages, as they travel with the content.</summary>
    public static ContentTexts ReadTexts(string contentFolder) => new()
    {
        tables = Directory.GetFiles(Path.Combine(contentFolder, "texts"), "*.tsv").Order(StringComparer.Ordinal)
            .ToDictionary(path => Path.GetFileName(path), ReadTable),
    };

    /// <summary>A file's text; one in another encoding would bring broken names to all players.</summary>
    public static string Read(string path)
    {
        var bytes = File.ReadAllBytes(path);
        if (bytes is [0xFF, 0xFE, ..] or [0xFE, 0xFF, ..])
        {
            return File.ReadAllText(path);
        }

        var line = 1;
        foreach (var range in bytes.AsSpan().Split((byte)'\n'))
        {
            if (!Utf8.IsValid(bytes.AsSpan(range)))
            {
                var name = $"{Path.GetFileName(Path.GetDirectoryName(path))}/{Path.GetFileName(path)}";
                throw new ContentException(new ContentProblem(name, line, "", "holds letters that are no UTF-8; save it as Unicode text (UTF-8)"));
            }
            line++;
        }
        return Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
    }
}
