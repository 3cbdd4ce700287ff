using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Store;

// What happens when something was paid for.
public sealed partial class StoreManager
{
    /// <summary>The orders handed over last, in the same saved game as their goods: none of them is granted twice.</summary>
    private const string GrantedOrdersPrefsKey = "iaporders";

    private const char OrderSeparator = ';';
    private const int RememberedOrders = 50;

    private static string[] GrantedOrders =>
        (SaveManager.Instance.GetString(GrantedOrdersPrefsKey) ?? "").Split(OrderSeparator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Gives the player the goods of a purchase; false leaves it with the distribution store for another try.</summary>
    private bool HandOver(PurchaseInfo purchase)
    {
        if (GrantedOrders.Contains(purchase.OrderId))
        {
            return true;
        }
        if (FindProduct(purchase) is not { } product)
        {
            Log.Error($"No iap defined by varId: {purchase.ProductId}, cant award");
            return false;
        }
        try
        {
            return AwardItem(product, purchase);
        }
        catch (Exception fault)
        {
            Log.Exception(fault, GetTag() + product.id);
            return false;
        }
    }

    /// <summary>The product that the store has named; one that it names in its own way is what the player asked for last.</summary>
    private IAPData? FindProduct(PurchaseInfo purchase)
    {
        var shop = GameData.instance.shopData;
        return Array.Find(shop.iaps, product => Array.Exists(product.skuVariants, variant => GetStoreId(variant) == purchase.ProductId))
            ?? shop.GetIAPData(currentPurchaseId);
    }

    private static bool AwardItem(IAPData product, PurchaseInfo purchase)
    {
        var variant = Array.Find(product.skuVariants, variant => GetStoreId(variant) == purchase.ProductId);
        if (variant.sku == null)
        {
            variant = product.GetCurrentVariant();
        }
        Log.Info($"Awarding item: {variant.varId}");
        ReportImminentIAPToAnalytics();
        if (!Goods.Grant(product, variant.varId, hasBetterOffer: purchase.DeveloperPayload == BetterOfferPayload))
        {
            return false;
        }
        GameSessionInfo.iapsBought++;
        ReportIAPToAnalytics(variant.varId, variant.referencePrice);
        AddPurchaseCost(variant.referencePrice);
        SaveManager.Instance.SetString(
            GrantedOrdersPrefsKey, string.Join(OrderSeparator, GrantedOrders.Append(purchase.OrderId).TakeLast(RememberedOrders)));
        ItemPurchasedEventNoRestore.Fire(product.id, 0);
        SaveManager.Instance.SaveToGoogleDrive(force: true);
        Announce(product);
        PlayerData.SetPremium();
        DistributedPrefs.Save();
        return true;
    }

    private static void Announce(IAPData product)
    {
        ItemGrantedEvent.Fire(product.id, 0);
        ItemPurchasedEvent.Fire(product.id, 0);
        ItemPurchasedEventFromNoFunds.Fire();
        ItemPurchasedEventFromNoFundsUpgradeIap.Fire(product.id, 0);
        if (PromotionManager.Instance.StarterPacks.currentStarterPackId == product.id)
        {
            PromotionManager.Instance.StarterPacks.ClearStarterPack();
        }
    }
}
