/*
 * Fills the shop's cards with the offered packs each time the page is enabled, or closes the sale
 * when no set is on offer.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The shop's page of the weekend's packs.</summary>
public sealed class SpecialOffersPane : Component
{
    public required SpecialOfferItem low;
    public required SpecialOfferItem mid;
    public required SpecialOfferItem high;

    public void Refresh()
    {
        if (SpecialOfferController.GetOfferedSet() is not { } set)
        {
            Log.Warning($"No packs in set {SpecialOfferController.offerPrefs.OfferSet}, the sale ends");
            SpecialOfferController.Instance.Close();
            return;
        }
        // Of two packs, the lowest is missing.
        SpecialOfferItem[] cards = set.datas.Length > 2 ? [low, mid, high] : [mid, high];
        low.Object.SetActive(cards.Contains(low));
        // Packs and cards are paired by position, so datas must run from low to high: two packs go
        // to mid and high.
        foreach (var (card, data) in cards.Zip(set.datas))
        {
            card.SetRewards(data);
        }
        SpecialOfferController.ReportShown(inPopup: false);
    }

    protected override void OnEnabled() => Refresh();
}
