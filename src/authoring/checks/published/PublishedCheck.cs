using VortaRun.Authoring.Import;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Ads;
using ZLT.Ads.Internal;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks what operators publish by the game's own way of reading it.</summary>
internal sealed class PublishedCheck(string folder, ContentImport import, ContentFiles files)
{
    private Dictionary<string, Action<PublishedFile>> Checks => new()
    {
        [PublishedValues.FileName] = new RemoteValueCheck(import, files).Run,
        [LiveEventCalendar.FileName] = CheckRotations,
        ["game_config.json"] = CheckGameConfig,
        ["versus_enabled.json"] = CheckDocument<VersusKillswitchConfig>,
        ["rater.json"] = CheckRater,
        ["balance/and/config/MultiplayerJson.txt"] = CheckDocument<LadderSwitch>,
        ["age_tags.json"] = CheckAgeTags,
        ["ads_config.json"] = CheckAds,
    };

    public IEnumerable<ContentProblem> Run() => Directory.Exists(folder)
        ? Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).SelectMany(Check)
        : [];

    private List<ContentProblem> Check(string path)
    {
        var name = Path.GetRelativePath(folder, path).Replace('\\', '/');
        var file = new PublishedFile(name, File.ReadAllText(path));
        if (!Checks.TryGetValue(name, out var check))
        {
            return [new ContentProblem(name, 0, "", $"is read by nothing; there are {string.Join(", ", Checks.Keys)}")];
        }
        if (file.IsJson())
        {
            try
            {
                check(file);
            }
            catch (Exception error) when (error is ZLT.Json.JsonException or System.Text.Json.JsonException)
            {
                file.Problems.Add(new ContentProblem(name, 1, "", error.Message));
            }
        }
        return file.Problems;
    }

    private static void CheckDocument<T>(PublishedFile file) => PublishedDocument.Read<T>(file.Text, file.Report);

    private static void CheckAgeTags(PublishedFile file) =>
        PublishedDocument.Read<AgeTagConfig>(file.Text.ToLowerInvariant(), file.Report);

    private static void CheckAds(PublishedFile file)
    {
        if (!PublishedDocument.Read<AdConfig>(file.Text, file.Report).IsWhole())
        {
            file.Report("countryGroups", "must have a name, triggers and conditions wherever it says null");
        }
    }

    /// <summary>Withdrawn versions stand under one name of a platform only, whatever the game runs on.</summary>
    private static void CheckGameConfig(PublishedFile file)
    {
        var config = PublishedDocument.Read<GameConfig>(file.Text, file.Report);
        foreach (var platform in config.Snua?.platforms?.Keys.Where(name => name != SNUAConfig.currentPlatformName) ?? [])
        {
            file.Report(platform, $"must be \"{SNUAConfig.currentPlatformName}\", under which the game looks for itself");
        }
    }

    private static void CheckRater(PublishedFile file)
    {
        var values = PublishedDocument.Read<Dictionary<string, string>>(file.Text, file.Report);
        foreach (var (key, value) in values)
        {
            if (RaterConfig.FindProblem(key, value) is { } problem)
            {
                file.Report(key, problem);
            }
        }
        if (RaterConfig.Read(values) == null)
        {
            file.Report("", $"must have all of {string.Join(", ", RaterConfig.RequiredKeys)}");
        }
    }

    private void CheckRotations(PublishedFile file)
    {
        foreach (var id in LiveEventCalendar.Read(file.Text).EventIds.Where(id => !import.Events.Exists(holder => holder.eventId == id)))
        {
            file.Report(id, $"is no live event; there are {string.Join(", ", import.Events.Select(holder => holder.eventId))}");
        }
    }
}
