using System.Text.Json;
using System.Text.Json.Nodes;
using VortaRun.Authoring.Checks;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Authoring;

/// <summary>A built program whose folder "published" the operators write to.</summary>
internal sealed class InstalledGame
{
    private const string PublishedName = "published";
    private const string Sheets = "sheets";

    private readonly string program;

    private InstalledGame(string program) => this.program = program;

    /// <summary>The folder that the program reads what is published from.</summary>
    public string Published => Path.Combine(program, PublishedName);

    private string BuiltInContent => Path.Combine(program, "content", "gamedata.package");

    /// <summary>The game that reads a folder; nothing when none does.</summary>
    public static InstalledGame? Find(string folder)
    {
        var path = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var game = new InstalledGame(Path.GetDirectoryName(path) ?? path);
        return path == game.Published && File.Exists(game.BuiltInContent) ? game : null;
    }

    /// <summary>What the game will go by at its next start, in a form that can be compared: for each of the operators' files, and for all sheets.</summary>
    public Dictionary<string, string> Describe()
    {
        var files = Directory.Exists(Published) ? Directory.GetFiles(Published, "*", SearchOption.AllDirectories) : [];
        var parts = new Dictionary<string, string> { [Sheets] = "" };
        foreach (var path in files.Order(StringComparer.Ordinal))
        {
            var name = Path.GetRelativePath(Published, path).Replace('\\', '/');
            if (name == PublishedValues.FileName)
            {
                parts[name] = ReadValues(path);
            }
            else if (PublishedCheck.Documents.Contains(name))
            {
                parts[name] = Hash(File.ReadAllBytes(path));
            }
            else if (!name.StartsWith("packages/", StringComparison.Ordinal))
            {
                parts[Sheets] += Hash(File.ReadAllBytes(path));
            }
        }
        DescribeContent(parts);
        return parts;
    }

    /// <summary>The newest content holds, whether it came with the program or was published.</summary>
    private void DescribeContent(Dictionary<string, string> parts)
    {
        var packages = Path.Combine(Published, "packages", "content");
        var (data, package) = (Directory.Exists(packages) ? Directory.GetFiles(packages) : []).Append(BuiltInContent)
            .Select(path => AssetPackage.Read(File.ReadAllBytes(path), ContentRecords.Types))
            .OfType<AssetPackage>()
            .Select(package => (Data: package.AssetNames.Select(package.Load<GameData>).OfType<GameData>().FirstOrDefault(), Package: package))
            .DefaultIfEmpty()
            .MaxBy(content => content.Data?.packedAt);
        if (data == null)
        {
            return;
        }

        data.packedAt = 0;
        parts[Sheets] += Hash(ContentRecords.Types.Write(data));
        var texts = package.Load<ContentTexts>(ContentTexts.PackageName) ?? ContentText.ReadTexts(Path.Combine(program, "assets"));
        foreach (var (name, table) in texts.tables)
        {
            parts[$"texts/{name}"] = table;
        }
    }

    private static string Hash(byte[] content) => PackageCache.Hash(content);

    /// <summary>The name of the published package is another each time.</summary>
    private static string ReadValues(string path)
    {
        var text = File.ReadAllText(path);
        JsonObject values;
        try
        {
            values = JsonNode.Parse(text)!.AsObject();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // What was damaged there is about to be replaced.
            return text;
        }
        if (values[RemoteValues.ContentName.Key]?.ToString().StartsWith(ContentRecords.RequiredPrefix, StringComparison.Ordinal) == true)
        {
            values.Remove(RemoteValues.ContentName.Key);
        }
        return values.ToJsonString();
    }
}
