/*
 * Decides what happens to packs when the window is to close or a purchase comes in. TryHide closes
 * at once unless a pack has run out; then it asks, and only a yes leads to LeaveEndedPacks, which
 * drops the ended packs and hides the window. ItemPurchased shows the packs that remain, or hides
 * the window when none remain or a car was bought.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

// How packs leave the list: bought, or let go by the player once their time is over.
public sealed partial class PromoPackWindow
{
    /// <summary>
    /// Zero seconds already counts as ended; without an active pack the time is not looked at.
    /// </summary>
    private static bool HasStarterPackEnded => Promotions.StarterPacks.HasStarterPackActive && Promotions.StarterPacks.SecondsUntilCurrentPackEnd <= 0;

    private static List<OneTimeOfferStatus> GetEndingOneTimeOffers() =>
        Promotions.OneTimeOffers.GetActivatedOneTimeOffers().FindAll(offer => offer.GetSecondsUntilEnd() <= 0);

    private void TryHide()
    {
        if (!HasStarterPackEnded && GetEndingOneTimeOffers().Count == 0)
        {
            Hide();
            return;
        }
        var popup = PopupManager.GetCleanCharPopup();
        popup.Init();
        popup.HideLabel();
        popup.SetPic("seller");
        popup.SetBody("starter_pack_exit_prompt");
        // Only yes carries an action; no closes the popup and leaves window and packs as they are.
        popup.SetButtons(
            new PopupButtonParams(PopupButtonVariant.Orange, LeaveEndedPacks, closeOnPress: true, "popup_yes"),
            new PopupButtonParams(PopupButtonVariant.Orange, null, closeOnPress: true, "popup_no"));
    }

    /// <summary>
    /// Looks again at what has ended, so a pack that ran out while the popup was open goes too.
    /// </summary>
    private void LeaveEndedPacks()
    {
        if (HasStarterPackEnded)
        {
            Promotions.StarterPacks.ClearStarterPack();
        }
        GetEndingOneTimeOffers().ForEach(offer => Promotions.OneTimeOffers.MarkOfferFinished(offer.id));
        Hide();
    }

    private void ItemPurchased(string id, int amount)
    {
        switch (GameData.instance.shopData.GetIAPData(id)?.type)
        {
            case ShopItemType.OneTimeOffer:
                break;
            case ShopItemType.StarterPack:
                // Comes before IsAnyPackOfferActive is read below, so that the bought pack is
                // cleared by then.
                Promotions.StarterPacks.ClearStarterPack();
                if (Promotions.StarterPacks.GetStarterPackData(id) is { } pack && pack.HasCar())
                {
                    CarManager.Instance.CurrentPlayerCarId = pack.carId;
                    MenuControl.instance?.ShowGarage();
                    Hide();
                    return;
                }
                break;
            case var type:
                Log.Warning($"Bought other item, ignoring: {id} {type}");
                return;
        }
        if (Promotions.IsAnyPackOfferActive)
        {
            ShowAny();
        }
        else
        {
            Hide();
        }
    }
}
