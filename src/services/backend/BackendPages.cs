using System.Globalization;
using System.Net;
using System.Text.Json;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>The backend's web pages: the form that names archive files, and the archives of past weeks.</summary>
internal sealed class BackendPages(BackendBoards boards, Func<BackendAccount?> player, Func<DateTime> utcNow)
{
    private const string FormPath = "/PlayFab.php";
    private const string ArchivePath = "/backend/archive/";
    private const int Success = 0;
    private const int NoContent = 2;

    public void Serve(StaticFilesStandIn files)
    {
        files.Serve(FormPath, AnswerForm);
        files.Serve(ArchivePath, ReadArchive);
    }

    private static WebReply Json(object content) => WebReply.Ok(JsonSerializer.SerializeToUtf8Bytes(content));

    private static bool TryReadWeek(string? statistic, string? iteration, out int tier, out int week)
    {
        // Tier 0 marks an unknown statistic, as real tiers start at 1. Missing values fail in the
        // same way as malformed ones.
        tier = BackendBoards.TierOf(statistic ?? "") ?? 0;
        return int.TryParse(iteration, NumberStyles.None, CultureInfo.InvariantCulture, out week) && tier > 0;
    }

    private WebReply AnswerForm(WebCall call)
    {
        var statistic = call.Form?.GetValueOrDefault("arg1");
        // A missing form, a bad field or a week still running gets a normal reply with NoContent,
        // not an HTTP error.
        if (!TryReadWeek(statistic, call.Form?.GetValueOrDefault("arg2"), out _, out var week) || !IsOver(week))
        {
            return Json(new { resultType = NoContent, data = "" });
        }
        var address = string.Create(CultureInfo.InvariantCulture, $"https://{WebAddress.StandInHost}{ArchivePath}{statistic}/{week}");
        var urls = new { urls = new[] { new { iteration = week, url = address } } };
        // The data field holds JSON as a string inside the JSON reply, so the caller has to parse
        // twice.
        return Json(new { resultType = Success, data = JsonSerializer.Serialize(urls) });
    }

    private WebReply ReadArchive(WebCall call)
    {
        // "/backend/archive/versus_week_2/100" leaves "versus_week_2" and "100"; any other number
        // of parts is not found.
        var parts = call.Address.AbsolutePath[ArchivePath.Length..].Split('/');
        return parts.Length == 2 && TryReadWeek(parts[0], parts[1], out var tier, out var week) && IsOver(week)
            ? Json(boards.Weekly(tier, week, player(), utcNow()).Select(row => new { row.PlayerId, Value = row.Score }))
            : WebReply.Status(HttpStatusCode.NotFound);
    }

    /// <summary>
    /// The running week does not count as over, so archived standings have full progress. The check
    /// also keeps huge week numbers from Weekly, where multiplying by 7 would leave the range of
    /// dates.
    /// </summary>
    private bool IsOver(int week) => week < BackendBoards.Week(utcNow());
}
