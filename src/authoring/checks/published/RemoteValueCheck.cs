/*
 * Checks the key and text pairs of a published file and reports what is wrong under the key, or
 * under the event id for a live event run. Each pair goes through a chain in which the first match
 * wins: its form, then the runs, then the names it gives, which are looked up in the imported
 * content. The finders return a problem text or null, and Run does the reporting for them;
 * CheckRuns reports for itself, because one value can hold several runs.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks the remote values: how each is written, and whether the content has what it names.</summary>
internal sealed partial class RemoteValueCheck(ContentImport import, ContentFiles files, DateTime now)
{
    public void Run(PublishedFile file)
    {
        foreach (var (key, text) in PublishedValues.Read(file.Text))
        {
            // Form comes first, so that the look-ups below only get text that FindProblem had
            // nothing against.
            if (RemoteValues.FindProblem(key, text) is { } problem)
            {
                file.Report(key, problem);
            }
            else if (key == RemoteValues.LiveEventRuns.Key)
            {
                CheckRuns(text, file);
            }
            else if (FindUnknown(key, text) is { } unknown)
            {
                file.Report(key, unknown);
            }
        }
    }

    /// <summary>What a readable value names that the content lacks.</summary>
    private string? FindUnknown(string key, string text) =>
        key.StartsWith(RemoteValues.ProductPrefix, StringComparison.Ordinal) ? FindPatchProblem(key[RemoteValues.ProductPrefix.Length..], text)
        : key == RemoteValues.ContentName.Key && text != ContentBundleController.BuiltInName
            ? $"must be \"{ContentBundleController.BuiltInName}\" or left out, as publishing names the package: '{text}'"
        : key == RemoteValues.StartingOffer.Key ? FindUnknownPack(text)
        : key == RemoteValues.WeekendSeries.Key ? FindUnknownSeries(text)
        : null;

    /// <summary>
    /// Packs are counted from 0 here but from 1 in the sheet, so pack 0 is looked up as id_pack
    /// "1". Text that cannot be read gives null.
    /// </summary>
    private string? FindUnknownPack(string text) =>
        RemoteValues.StartingOffer.TryRead(text, out var offer) && !files.HasId("start_iap", "id_pack", $"{offer.Pack + 1}")
            ? $"names no pack of start_iap, whose packs are counted from 0: {offer.Pack}"
            : null;

    /// <summary>
    /// A 0 is passed over without a look-up. Only the first unknown series is named; with none, the
    /// array is empty, the list pattern fails and the result is null.
    /// </summary>
    private string? FindUnknownSeries(string text) =>
        RemoteValues.WeekendSeries.TryRead(text, out var weeks)
        && weeks!.Where(series => series != 0 && !files.HasId("super_offers_data", "offer_series", $"{series}")).ToArray() is [var unknown, ..]
            ? $"names no series of super_offers_data: {unknown}"
            : null;

    private void CheckRuns(string text, PublishedFile file)
    {
        // Dates are sought in the raw text, before it is parsed, so that the message can quote
        // them as written.
        foreach (Match date in DatesWithYearLast().Matches(text))
        {
            file.Report("date", $"must begin with the year, as the day would be taken for the month: '{date.Groups[1].Value}'");
        }
        // If reading yields nothing, the loop has no rounds and only the problems passed to Refuse
        // are reported. Each run gets one message at most, from the first test that fails.
        foreach (var (id, run) in GameEventConfig.Read(text, Refuse)?.currentEvents ?? [])
        {
            if (!import.Events.Exists(holder => holder.eventId == id))
            {
                file.Report(id, $"is no live event; there are {string.Join(", ", import.Events.Select(holder => holder.eventId))}");
            }
            else if (!run.IsDurationAllowed)
            {
                file.Report(id, $"dur must be more than 0 and at most 30 days: {run.durationDays.ToString(CultureInfo.InvariantCulture)}");
            }
            else if (run.Start > now.AddYears(1))
            {
                file.Report(id, $"date must be within a year: {run.Start:yyyy-MM-dd}");
            }
            else if (run.End < now)
            {
                // A run that is over is only warned about, while the other findings are reported
                // as problems.
                file.Warn(id, $"nobody gets this event: it was over on {run.End:yyyy-MM-dd HH:mm}, universal time");
            }
        }

        void Refuse(string member, string problem) =>
            file.Report(member, problem + """; a run is such as { "sub_id": "january", "date": "2027-01-02T00:00:00", "dur": 7 }""");
    }

    private string? FindPatchProblem(string productId, string text)
    {
        if (import.Data.shopData.GetIAPData(productId) is not { } product)
        {
            return $"names no product of shop_iap: '{productId}'";
        }
        try
        {
            var patch = JsonMapper.ToObject<RemotePrices.IAPPatch>(text);
            // JSON null gives a null patch, whose missing sku matches no variant that has one, so
            // the price is read only from a patch that exists.
            return !product.skuVariants.Any(variant => variant.sku == patch?.iap_sku)
                ? $"iap_sku must be one of {string.Join(", ", product.skuVariants.Select(variant => variant.sku))}: '{patch?.iap_sku}'"
                : !patch!.IsPriceAllowed ? $"ref_price must be {RemotePrices.IAPPatch.Prices}: {patch.ref_price}"
                : null;
        }
        catch (Exception error) when (error is JsonException or OverflowException)
        {
            return "must be {\"iap_sku\": ..., \"ref_price\": ...}: " + error.Message;
        }
    }

    /// <summary>
    /// One or two digits followed by a dash or slash mark a date that does not begin with the year:
    /// "01-02-2027" matches, "2027-01-02" does not, as its third character is another digit.
    /// </summary>
    [GeneratedRegex("""
        "date"\s*:\s*"(\d{1,2}[-/][^"]*)"
        """)]
    private static partial Regex DatesWithYearLast();
}
