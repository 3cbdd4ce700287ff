/*
 * Switches one window between two layouts and fills the one in use. SetOfferGroup decides by the
 * pack's tier, writes the price for both cases, then sets either the single truck with its bonus
 * or the whole row of trucks.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Lays out an offer of monster trucks: one with its tier and a bonus, or all side by side.</summary>
public sealed class MonsterTruckOfferGroup : Component
{
    public required SceneObject singleOffersAnchor;
    public required SceneObject multiOffersAnchor;
    public required TMProLocalizedLabel label;
    public required Picture tierIconBig;
    public required CarPicture singleTruck;

    /// <summary>The trucks of tiers 1 to 5.</summary>
    public required CarPicture[] allTrucks;

    /// <summary>Say what keeps a truck from racing.</summary>
    public required Label singleHindrance;
    public required Label[] allHindrances;

    public required StarterPackCurrencyGroup goldPreview;
    public required Label priceLabel;

    public void SetOfferGroup(MonsterPackData pack)
    {
        // A tier above 0 names one truck; 0 or less stands for the pack of all trucks.
        var isSingle = pack.tier > 0;
        singleOffersAnchor.SetActive(isSingle);
        multiOffersAnchor.SetActive(!isSingle);
        // The bonus lies outside singleOffersAnchor, in the row of the buy button, so it has to be
        // switched by itself.
        goldPreview.SetActive(isSingle);
        priceLabel.Text = StoreManager.GetPriceStringFor(pack.id);
        if (isSingle)
        {
            label.Refresh("monster_single", $"{pack.tier}");
            tierIconBig.Sprite = MenuSprites.Instance.GetTierIconBig(pack.tier);
            singleTruck.ShowForSale(MonsterOffersManager.GetCarIdFromTier(pack.tier));
            singleHindrance.Text = CarForSale.GetHindrance(pack.tier);
            goldPreview.Set(CurrencyPile.Draw(pack.currency.type, pack.tier), pack.currency.type, pack.currency.amount);
            return;
        }
        label.Refresh("monster_multi");
        // Pictures and ids are paired by position, and Zip stops at the end of the shorter list.
        foreach (var (picture, id) in allTrucks.Zip(MonsterOffersManager.monsterCarIds))
        {
            picture.ShowForSale(id);
        }
        for (var i = 0; i < allHindrances.Length; i++)
        {
            // Tiers count from 1, so the label at index 0 tells about tier 1.
            allHindrances[i].Text = CarForSale.GetHindrance(i + 1);
        }
    }
}
