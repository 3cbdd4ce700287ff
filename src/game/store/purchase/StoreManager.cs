using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Content;

namespace VortaRun.Game.Store;

/// <summary>Sells the products of the catalogue for real money.</summary>
public static class StoreManager
{
    private const float FallbackRefPrice = 3.5f;

    public static string GetPriceStringFor(string itemId) =>
        $"{GetReferencePriceFor(itemId).ToString(CultureInfo.InvariantCulture)} USD";

    private static float GetReferencePriceFor(string itemId)
    {
        if (Array.Find(GameData.instance.shopData.iaps, iap => iap.id == itemId) is { } product)
        {
            return product.skuVariants[product.currentSkuVariant].referencePrice;
        }
        Log.Error($"[StoreManager] IAP data by id: {itemId} doesnt exist");
        return FallbackRefPrice;
    }
}
