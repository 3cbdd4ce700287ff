using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

// How packs are shown, bought and handed over.
public sealed partial class SpecialOfferController
{
    private bool boughtFromPopup;

    /// <summary>Reports the weekend's packs when they are shown for the first time.</summary>
    public static void ReportShown(bool inPopup)
    {
        if (!offerPrefs.WasSeen)
        {
            Analytics.ReportSuperOfferShow(offerPrefs.OfferSet, offerPrefs.OfferPricepoint + 1, inPopup);
            offerPrefs.WasSeen = true;
        }
    }

    public static bool IsSoldOut(SpecialOfferData data) => offerPrefs.OfferBought[data.offerSubId] >= data.offerRebuyable;

    /// <summary>Asks the player to pay for a pack, unless it is sold out.</summary>
    public void BuyOffer(SpecialOfferData data, bool wasPopup)
    {
        if (!IsSoldOut(data))
        {
            boughtFromPopup = wasPopup;
            StoreManager.TryPurchaseItem(data.iapTitle);
        }
    }

    /// <summary>Gives the player all that is in a pack, then shows it; false when there is no such pack.</summary>
    public bool AwardOffer(string iapTitle)
    {
        var set = Array.Find(GameData.instance.specialOfferDataSets, set => Array.Exists(set.datas, pack => pack.iapTitle == iapTitle));
        Log.Info($"found data? {set != null}");
        if (set == null)
        {
            return false;
        }
        var data = Array.Find(set.datas, pack => pack.iapTitle == iapTitle)!;
        var goods = SuperPackGoods.Give(data);
        offerPrefs.CountPurchase(data.offerSubId);
        offerPrefs.ReceivedMainReward |= goods.HasOfferedCar;
        Analytics.ReportSuperOfferBuy(set.setID, (float)data.referencePrice, boughtFromPopup, offerPrefs.OfferPricepoint + 1);
        RefreshPricepoint();
        if (MenuControl.instance?.shopPane is { } shop && shop.currentWindow == shop.specialOffersWindow)
        {
            shop.specialOffersPage.Refresh();
        }
        StartCoroutine(Present(goods, iapTitle));
        return true;
    }

    /// <summary>Offers the packs of a higher group to who has risen into it; the purchase under way does not count yet.</summary>
    private void RefreshPricepoint()
    {
        if (activeWeek > 0 && RemoteConfig.Instance.SpecialOfferControllerPricepointRefresh && offerPrefs.OfferPricepoint < GetPricepoint())
        {
            offerPrefs.Reset(offerPrefs.OfferEndDate, GetActiveOfferSet(), GetPricepoint());
        }
    }

    /// <summary>Shows in the menu what the player has been given: boxes, the car, the currency.</summary>
    private static IEnumerator Present(SuperPackGoods goods, string iapTitle)
    {
        foreach (var lootbox in goods.Lootboxes)
        {
            LootboxManager.Instance.PlayAnimation(lootbox, onExit: null);
        }
        // At first the shop hears of the purchase and shows its tabs.
        yield return Wait.Frames(1);
        MenuControl.instance?.shopPane?.tabCanvas.SetActive(false);
        yield return Wait.Until(() => !LootboxManager.isAnimationPlaying);
        if (MenuControl.instance is not { IsPreparingForSceneChange: false } menu)
        {
            yield break;
        }
        if (goods.CarId is { } car)
        {
            menu.garagePane?.ForceCar(car);
            menu.ShowGarage();
        }
        var isThanked = goods.Currency.GetCurrencyTypeCount() > 0 && Goods.CanShowPopup(iapTitle);
        menu.shopPane?.tabCanvas.SetActive(!isThanked);
        if (isThanked)
        {
            PopupManager.CreateIAPSuccessPopup(goods.Currency, onExit: null);
        }
    }
}
