using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using VortaRun.Services;

namespace VortaRun.Game.Store;

/// <summary>Sells the products of the catalogue for real money.</summary>
public static class StoreManager
{
    private const string Tag = "[StoreManager] ";
    private const float FallbackRefPrice = 3.5f;

    private static readonly PerRun<bool> IsPurchasingItem = new(() => false);

    /// <summary>The reference prices of all purchases together, in dollars.</summary>
    public static float totalPurchasedCost => 0;

    /// <summary>The highest reference price that was ever paid, in dollars.</summary>
    public static float mostExpensivePurchase => 0;

    /// <summary>Raised for managers with each granted product, before the screens hear of it; nobody clears it.</summary>
    public static GameEvent<string, int> ItemGrantedEvent { get; } = new();

    /// <summary>Raised when nothing came of a purchase.</summary>
    public static GameEvent ItemPurchaseFailed { get; } = new();

    /// <summary>Raised when the distribution store is ready.</summary>
    public static GameEvent Initd { get; } = new();

    /// <summary>Raised for screens with each granted product and its amount.</summary>
    public static GameEvent<string, int> ItemPurchasedEvent { get; } = new();

    /// <summary>Raised when a purchase is granted that began at the popup for missing money.</summary>
    public static GameEvent ItemPurchasedEventFromNoFunds { get; } = new();

    /// <summary>Raised with product and amount, for the window that waits for gold to pay for all upgrades.</summary>
    public static GameEvent<string, int> ItemPurchasedEventFromNoFundsUpgradeIap { get; } = new();

    public static string GetPriceStringFor(string itemId) =>
        $"{GetReferencePriceFor(itemId).ToString(CultureInfo.InvariantCulture)} USD";

    /// <summary>Keeps the screens that wait for other purchases from taking the next one for theirs.</summary>
    public static void ReservePurchaseAction()
    {
        ItemPurchasedEvent.Clear();
        ItemPurchasedEventFromNoFunds.Clear();
    }

    /// <summary>Only some stores forget what the player has bought.</summary>
    public static void RestorePurchases() => Log.Info("RestorePurchases FAIL. Not supported on this platform. Current = Android");

    public static void PurchaseItem(string itemId)
    {
        if (IsPurchasingItem.Value)
        {
            Log.Warning($"{Tag}Trying to buy item: {itemId} but an item is already being purchased");
            return;
        }
        Log.Info($"{Tag}Trying to buy item: {itemId}");
        IsPurchasingItem.Value = true;
        Hosted.Store.Initialize().Then(_ => Hosted.Store.Purchase(itemId, null).Then(purchase => EndPurchase(itemId, purchase)));
    }

    private static void EndPurchase(string itemId, ServiceCall<PurchaseResult> purchase)
    {
        IsPurchasingItem.Value = false;
        if (!purchase.IsSuccess)
        {
            Log.Info($"{Tag}Purchase failed: {itemId} => {purchase.Error?.Message}");
        }
        else if (purchase.Value.Status != PurchaseStatus.Pending && FindPack(itemId) is { } pack)
        {
            PlayerData.AddReward(pack.amount + pack.freeAmount, isIap: true, refresh: true);
            ItemGrantedEvent.Fire(itemId, 0);
            ItemPurchasedEvent.Fire(itemId, 0);
            ItemPurchasedEventFromNoFunds.Fire();
            ItemPurchasedEventFromNoFundsUpgradeIap.Fire(itemId, 0);
            PopupManager.RemovePurchasedEventFromNoFunds();
            Hosted.Store.Consume(purchase.Value.Purchase);
        }
    }

    private static ShopData.Item? FindPack(string itemId)
    {
        var shop = GameData.instance.shopData;
        return Array.Find([.. shop.items, .. shop.itemsExtended], pack => pack.id == itemId);
    }

    private static float GetReferencePriceFor(string itemId)
    {
        if (Array.Find(GameData.instance.shopData.iaps, iap => iap.id == itemId) is { } product)
        {
            return product.skuVariants[product.currentSkuVariant].referencePrice;
        }
        Log.Error($"{Tag}IAP data by id: {itemId} doesnt exist");
        return FallbackRefPrice;
    }
}
