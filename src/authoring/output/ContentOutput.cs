using System.Text.Json;
using VortaRun.Authoring.Import;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;

namespace VortaRun.Authoring;

/// <summary>Writes what an import has built: the package that ships with the game and what the services publish.</summary>
internal sealed class ContentOutput(string folder)
{
    /// <summary>The package that ships with the game.</summary>
    public const string BuiltInPackage = "gamedata.package";

    private const string ServedContent = ContentRecords.RequiredPrefix + "_a";

    public void Write(ContentImport import, IEnumerable<SimCarReplay> rivals)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, BuiltInPackage), Pack(
            (GameData.BuiltInPath, import.Data),
            (PopupIAP.ResourcePath, import.PopupIAP)));

        WriteServerFolder("packages", [($"content/{ServedContent}", Pack((ServedContent, import.Data)))]);
        WriteServerFolder("events", [.. import.Events.Select(holder => ($"events-{holder.eventId}", Pack((holder.eventId, holder))))]);
        File.WriteAllText(
            Path.Combine(folder, "server", "versus_players.json"),
            JsonSerializer.Serialize(rivals.Select(rival => new { name = rival.playerName, power = rival.rating, game = rival.ToJson() })));
    }

    private static byte[] Pack(params (string Name, object Record)[] records) =>
        AssetPackage.Write(records.ToDictionary(entry => entry.Name, entry => entry.Record), ContentRecords.Types);

    /// <summary>Writes packages together with the manifest that lists them.</summary>
    private void WriteServerFolder(string name, (string Name, byte[] Content)[] packages)
    {
        var manifest = new PackageManifest { Hashes = packages.ToDictionary(entry => entry.Name, entry => PackageCache.Hash(entry.Content)) };
        foreach (var (package, content) in packages.Append((PackageManifest.PackageName, Pack((PackageManifest.AssetName, manifest)))))
        {
            var path = Path.Combine(folder, "server", name, package);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, content);
        }
    }
}
