using System.Text.Json;
using System.Text.Json.Nodes;
using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Import;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Authoring;

/// <summary>Writes what an import has built: for the program itself, or for games that are already played.</summary>
internal sealed class ContentOutput(ContentImport import, IEnumerable<SimCarReplay> rivals)
{
    private const string BuiltInPackage = "gamedata.package";
    private static readonly string ContentNameKey = RemoteValues.ContentName.Key;

    private readonly DateTime now = DateTime.UtcNow;

    /// <summary>Writes the package that ships with the program, and what the services have to serve beside the operators' files.</summary>
    public void Build(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, BuiltInPackage), Pack(
            (GameData.BuiltInPath, StampData()),
            (PopupIAP.ResourcePath, import.PopupIAP)));
        WriteServices(Path.Combine(folder, "server"));
    }

    /// <summary>
    /// Writes all that the services serve. Games keep a package under its name for good, so each gets a new one, which the
    /// remote values name unless the operators have named another content. These values come first: games keep the last package
    /// until they can have the one that is named.
    /// </summary>
    public void Publish(string contentFolder, string folder)
    {
        var name = $"{ContentRecords.RequiredPrefix}_{now:yyyyMMdd_HHmmss}";
        var operatorsFolder = Path.Combine(contentFolder, "published");
        Directory.CreateDirectory(folder);
        WriteValues(Path.Combine(operatorsFolder, PublishedValues.FileName), Path.Combine(folder, PublishedValues.FileName), name);
        WriteServices(folder);
        WritePackages(Path.Combine(folder, "packages"), [($"content/{name}", Pack(
            (name, StampData()),
            (PopupIAP.ResourcePath, import.PopupIAP),
            (ContentTexts.PackageName, ContentText.ReadTexts(contentFolder))))]);

        foreach (var document in PublishedCheck.Documents.Where(document => document != PublishedValues.FileName))
        {
            var (original, copy) = (Path.Combine(operatorsFolder, document), Path.Combine(folder, document));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            if (File.Exists(original))
            {
                // Games read UTF-8 alone, and some editors save another Unicode.
                File.WriteAllText(copy, ContentText.Read(original));
            }
            else
            {
                File.Delete(copy);
            }
        }
    }

    /// <summary>Writes the remote values at once with the content's name: without it games would go back to their own content.</summary>
    private static void WriteValues(string original, string copy, string contentName)
    {
        var values = File.Exists(original) ? JsonNode.Parse(File.ReadAllText(original))!.AsObject() : [];
        values.TryAdd(ContentNameKey, contentName);
        File.WriteAllText(copy, values.ToJsonString(new JsonSerializerOptions { WriteIndented = true }));
    }

    private static byte[] Pack(params (string Name, object Record)[] records) =>
        AssetPackage.Write(records.ToDictionary(entry => entry.Name, entry => entry.Record), ContentRecords.Types);

    /// <summary>Writes packages together with the manifest that lists them, in place of all that were there.</summary>
    private static void WritePackages(string folder, (string Name, byte[] Content)[] packages)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }

        var manifest = new PackageManifest { Hashes = packages.ToDictionary(entry => entry.Name, entry => PackageCache.Hash(entry.Content)) };
        foreach (var (package, content) in packages.Append((PackageManifest.PackageName, Pack((PackageManifest.AssetName, manifest)))))
        {
            var path = Path.Combine(folder, package);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, content);
        }
    }

    private GameData StampData()
    {
        import.Data.packedAt = new DateTimeOffset(now).ToUnixTimeSeconds();
        return import.Data;
    }

    /// <summary>Writes the live events and the recorded races of other players.</summary>
    private void WriteServices(string folder)
    {
        WritePackages(Path.Combine(folder, "events"), [.. import.Events.Select(holder => ($"events-{holder.eventId}", Pack((holder.eventId, holder))))]);
        File.WriteAllText(
            Path.Combine(folder, "versus_players.json"),
            JsonSerializer.Serialize(rivals.Select(rival => new { name = rival.playerName, power = rival.rating, game = rival.ToJson() })));
    }
}
