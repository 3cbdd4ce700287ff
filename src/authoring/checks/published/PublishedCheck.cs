/*
 * Runs over each file in the folder of published documents and collects what is wrong in it. Run
 * lists the files, Check finds the entry in Checks by the file's relative path, and that entry
 * reads the text with the type or reader meant for it. Problems gather in a PublishedFile, which
 * also finds their lines. Entries that need the imported content, the sheets or the time go
 * through the instance; the others are static.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Ads;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks what operators publish by the game's own way of reading it.</summary>
internal sealed class PublishedCheck(string folder, ContentImport import, ContentFiles files, DateTime now)
{
    /// <summary>
    /// Keys are paths relative to the folder, with forward slashes and exact case. A file without
    /// an entry is reported as read by nothing, so a new document must be added here; Documents and
    /// that message then follow by themselves.
    /// </summary>
    private static readonly Dictionary<string, Action<PublishedCheck, PublishedFile>> Checks = new()
    {
        [PublishedValues.FileName] = (check, file) => check.CheckRemoteValues(file),
        [LiveEventCalendar.FileName] = (check, file) => check.CheckRotations(file),
        ["game_config.json"] = (_, file) => CheckGameConfig(file),
        ["versus_enabled.json"] = (_, file) => CheckDocument<VersusKillswitchConfig>(file),
        ["rater.json"] = (_, file) => CheckRater(file),
        ["balance/and/config/MultiplayerJson.txt"] = (_, file) => CheckDocument<LadderSwitch>(file),
        ["age_tags.json"] = (_, file) => CheckAgeTags(file),
        ["ads_config.json"] = (_, file) => AdRuleCheck.Run(file),
    };

    /// <summary>The files that games read.</summary>
    public static IEnumerable<string> Documents => Checks.Keys;

    /// <summary>What operators have set; nothing without their file.</summary>
    public static Dictionary<string, string> ReadRemoteValues(string folder)
    {
        var path = Path.Combine(folder, PublishedValues.FileName);
        return File.Exists(path) ? PublishedValues.Read(ContentText.Read(path)) : [];
    }

    /// <summary>
    /// Ordinal order keeps the list of problems the same whatever the machine's language. Without
    /// the folder there is nothing to report.
    /// </summary>
    public IEnumerable<ContentProblem> Run() => Directory.Exists(folder)
        ? Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).SelectMany(Check)
        : [];

    private List<ContentProblem> Check(string path)
    {
        // On Windows the relative path has backslashes, and
        // "balance\and\config\MultiplayerJson.txt" would miss its key.
        var name = Path.GetRelativePath(folder, path).Replace('\\', '/');
        var shownName = $"published/{name}";
        var file = new PublishedFile(shownName, ContentText.Read(path));
        if (!Checks.TryGetValue(name, out var check))
        {
            return [new ContentProblem(shownName, 0, "", $"is read by nothing; there are {string.Join(", ", Checks.Keys)}")];
        }
        // IsJson adds its own problems, and the check is skipped when it returns false, so checks
        // can count on well-formed JSON without repeated members.
        if (file.IsJson())
        {
            try
            {
                check(this, file);
            }
            catch (Exception error) when (error is ZLT.Json.JsonException or System.Text.Json.JsonException or InvalidOperationException)
            {
                // What a reader throws becomes one more problem, after those already reported, and
                // the other files still get their turn. Exceptions of other types end the run.
                file.Problems.Add(new ContentProblem(shownName, 1, "", error.Message));
            }
        }
        return file.Problems;
    }

    /// <summary>
    /// The document itself is dropped; it is read only for what the reader reports.
    /// </summary>
    private static void CheckDocument<T>(PublishedFile file) => PublishedDocument.Read<T>(file.Text, file.Report);

    /// <summary>
    /// The whole text is put in lower case, values too. Reports still find their line, because
    /// PublishedFile searches without regard to case.
    /// </summary>
    private static void CheckAgeTags(PublishedFile file) =>
        PublishedDocument.Read<AgeTagConfig>(file.Text.ToLowerInvariant(), file.Report);

    /// <summary>Withdrawn versions stand under one name of a platform only, whatever the game runs on.</summary>
    private static void CheckGameConfig(PublishedFile file)
    {
        var config = PublishedDocument.Read<GameConfig>(file.Text, file.Report);
        foreach (var platform in config.Snua?.platforms?.Keys.Where(name => name != SNUAConfig.currentPlatformName) ?? [])
        {
            file.Report(platform, $"must be \"{SNUAConfig.currentPlatformName}\", under which the game looks for itself");
        }
        // Without an Snua part the result is null, not false, and there is no warning.
        if (config.Snua?.CanVersionContinue(VersionChecker.ApplicationVersion) == false)
        {
            file.Warn("validApplicationVersions", $"lacks {VersionChecker.ApplicationVersion}, the version that you publish from: nobody who has it can play on");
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
        // Asked of the file as a whole, because a key that is absent never comes up in the loop
        // above.
        if (RaterConfig.Read(values) == null)
        {
            file.Report("", $"must have all of {string.Join(", ", RaterConfig.RequiredKeys)}");
        }
    }

    private void CheckRemoteValues(PublishedFile file) => new RemoteValueCheck(import, files, now).Run(file);

    private void CheckRotations(PublishedFile file)
    {
        string[] ids;
        try
        {
            // The ids are copied inside the try, so an error that comes up only while they are
            // enumerated is caught too. This catch shows the expected form instead of the parser's
            // message that Check would give.
            ids = [.. LiveEventCalendar.Read(file.Text).EventIds];
        }
        catch (System.Text.Json.JsonException)
        {
            file.Report("", "must be a list of lists of live events, such as [[\"snow\", \"rain\"], [\"parts\"]]");
            return;
        }

        foreach (var id in ids.Where(id => !import.Events.Exists(holder => holder.eventId == id)))
        {
            file.Report(id, $"is no live event; there are {string.Join(", ", import.Events.Select(holder => holder.eventId))}");
        }
    }
}
