/*
 * Handles spending in the shop along two paths. Packs and endless fuel go to StoreManager by
 * product id, while boxes are paid for from the player's currencies or by waiting. BuyLootbox
 * looks up the box, takes the payment through one of the Try methods, and awards the box when that
 * method returns true. A Try method that returns true has already charged the player or used up
 * the claim, so it must not be called as a mere check.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

// What the player pays for, with money or with the game's currencies.
public sealed partial class ShopPane
{
    public void ItemClicked(ShopItem item) => PurchaseOnline(item.itemId);

    public void UnlimitedFuelAction() => PurchaseOnline(ShopData.UnlimitedFuelId);

    public void OfferVipAction()
    {
        MenuControl.instance?.ShowVipOfferWindow();
        tabCanvas.SetActive(false);
    }

    /// <summary>Sells a box at the price that its card shows, or gives a free one whose time has come.</summary>
    public void BuyLootbox(string id, bool isSpecialOffer)
    {
        var boxes = LootboxManager.Instance;
        if (boxes.GetLootboxData(id) is not { } lootbox)
        {
            return;
        }
        // The payment happens inside this condition. A special offer is charged in premium
        // currency whatever the box's own type says; otherwise reqCurrencyType decides.
        if (isSpecialOffer ? !TryBuySpecialOffer() : !TryBuy(lootbox))
        {
            Log.Warning($"Lootbox {id} couldnt be bought");
            return;
        }
        tabCanvas.SetActive(false);
        boxes.AwardLootboxAndPlayAnimation(lootbox, () => tabCanvas.SetActive(true));
        RefreshLootboxes();
        GameAnalytics.PlayerPurchasedShopLootbox();
    }

    private static bool TryClaim(LootboxData lootbox)
    {
        if (LootboxManager.Instance.GetSecondsUntilLootboxClaim(lootbox.id) > 0)
        {
            return false;
        }
        // No currency changes hands for a timed box, so marking the claim takes the place of
        // paying.
        LootboxManager.Instance.MarkLootboxClaimed(lootbox.id);
        return true;
    }

    /// <summary>
    /// A currency type that is not listed counts as unpaid, so the box is not handed out.
    /// </summary>
    private bool TryBuy(LootboxData lootbox) => lootbox.reqCurrencyType switch
    {
        LootboxPurchaseCurrency.CurrencySoft => TrySpendCurrency(CurrencyType.Cash, LootboxManager.Instance.GetPrice(lootbox)),
        LootboxPurchaseCurrency.CurrencyPremium => TrySpendCurrency(CurrencyType.Premium, LootboxManager.Instance.GetPrice(lootbox)),
        LootboxPurchaseCurrency.CurrencyVersus => TrySpendCurrency(CurrencyType.Versus, LootboxManager.Instance.GetPrice(lootbox)),
        LootboxPurchaseCurrency.Time => TryClaim(lootbox),
        _ => false,
    };

    private bool TryBuySpecialOffer()
    {
        var offers = PromotionManager.Instance.LootboxOffer;
        if (!offers.IsSpecialLootboxOfferActive || offers.activeSpecialLootboxOffer!.GetData() is not { } offer)
        {
            Log.Error("Trying to buy special lootbox offer, but there is none active!");
            RefreshLootboxes();
            return false;
        }
        var remotePrice = RemoteConfig.Instance.GetLootboxPrice(offer.lootboxId);
        // A remote price of -1 stands for none: with priceHard 80, a remote 60 charges 60 and a
        // remote -1 charges 80.
        if (!TrySpendCurrency(CurrencyType.Premium, remotePrice == -1 ? offer.priceHard : remotePrice))
        {
            return false;
        }
        // Reached after the payment has gone through, so a player who is short of funds keeps the
        // offer.
        offers.MarkSpecialLootboxOfferFinished();
        return true;
    }

    private bool TrySpendCurrency(CurrencyType currencyType, int quantity)
    {
        if (PlayerData.TrySpendingCurrency(currencyType, quantity))
        {
            return true;
        }
        tabCanvas.SetActive(false);
        PopupManager.CreateInsufficientFundsPopup(currencyType, onExit: null);
        return false;
    }

    private void PurchaseOnline(string itemId) => tabCanvas.SetActive(StoreManager.TryPurchaseItem(itemId));

    /// <summary>Without a connection, the player is told so.</summary>
    private bool IsOnline()
    {
        if (Device.IsConnected())
        {
            return true;
        }
        tabCanvas.SetActive(false);
        PopupManager.CreateNoNetPopup(null);
        return false;
    }
}
