/*
 * Looks up what a product costs and under which name the distribution store sells it, both from
 * the product's current variant in the shop data.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Content;

namespace VortaRun.Game.Store;

// What products cost.
public sealed partial class StoreManager
{
    /// <summary>
    /// Returned for an id the catalogue doesn't know, so callers get a price and the log an error.
    /// </summary>
    private const decimal FallbackRefPrice = 3.5m;
    private const string RefCurrencyCode = "USD";

    public static decimal GetPriceFor(string itemId)
    {
        if (GameData.instance.shopData.GetIAPData(itemId) is { } product)
        {
            return (decimal)product.GetCurrentVariant().referencePrice;
        }
        Log.Error($"IAP data by id: {itemId} doesnt exist");
        return FallbackRefPrice;
    }

    public static string GetCurrencyCodeFor(string itemId) => RefCurrencyCode;

    /// <summary>The price as players read it.</summary>
    public static string GetPriceStringFor(string itemId) =>
        $"{GetPriceFor(itemId).ToString(CultureInfo.InvariantCulture)} {GetCurrencyCodeFor(itemId)}";

    /// <summary>The name under which the distribution store sells a product at present.</summary>
    private static string? GetVariantProductStr(string id) =>
        GameData.instance.shopData.GetIAPData(id) is { } product ? GetStoreId(product.GetCurrentVariant()) : null;

    /// <summary>
    /// Purchases are matched by comparing this result with PurchaseInfo.ProductId, so a raw sku
    /// that contains the prefix would not match.
    /// </summary>
    private static string GetStoreId(IAPData.SKUVariant variant) => variant.sku.Replace(SkuPrefix, "");
}
