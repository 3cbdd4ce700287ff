using System.Globalization;
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks the remote values: how each is written, and whether the content has what it names.</summary>
internal sealed class RemoteValueCheck(ContentImport import, ContentFiles files)
{
    private const string OwnContent = "default";

    public void Run(PublishedFile file)
    {
        foreach (var (key, text) in PublishedValues.Read(file.Text))
        {
            if (RemoteValues.FindProblem(key, text) is { } problem)
            {
                file.Report(key, problem);
            }
            else if (key == "liveops_main")
            {
                CheckRuns(text, file);
            }
            else if (FindUnknown(key, text) is { } unknown)
            {
                file.Report(key, unknown);
            }
        }
    }

    private string? FindUnknown(string key, string text) => key switch
    {
        "content_name" when text != OwnContent => $"must be \"{OwnContent}\" or left out, as publishing names the package: '{text}'",
        "starter_pack_mode" when !files.HasId("start_iap", "id_pack", text.Split(';')[0]) => $"names no pack of start_iap: {text.Split(';')[0]}",
        "super_offers_controller" when text.Split(';').FirstOrDefault(IsUnknownSeries) is { } series => $"names no series of super_offers_data: {series}",
        _ when key.StartsWith(RemoteValues.ProductPrefix, StringComparison.Ordinal) => FindPatchProblem(key[RemoteValues.ProductPrefix.Length..], text),
        _ => null,
    };

    private bool IsUnknownSeries(string series) => series != "0" && !files.HasId("super_offers_data", "offer_series", series);

    private void CheckRuns(string text, PublishedFile file)
    {
        foreach (var (id, run) in GameEventConfig.Read(text, file.Report)?.currentEvents ?? [])
        {
            if (!import.Events.Exists(holder => holder.eventId == id))
            {
                file.Report(id, $"is no live event; there are {string.Join(", ", import.Events.Select(holder => holder.eventId))}");
            }
            else if (!run.IsDurationAllowed)
            {
                file.Report(id, $"dur must be more than 0 and at most 30 days: {run.durationDays.ToString(CultureInfo.InvariantCulture)}");
            }
        }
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
            return product.skuVariants.Any(variant => variant.sku == patch?.iap_sku)
                ? null
                : $"iap_sku must be one of {string.Join(", ", product.skuVariants.Select(variant => variant.sku))}: '{patch?.iap_sku}'";
        }
        catch (Exception error) when (error is JsonException or OverflowException)
        {
            return "must be {\"iap_sku\": ..., \"ref_price\": ...}: " + error.Message;
        }
    }
}
