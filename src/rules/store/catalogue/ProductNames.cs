using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>What players call the products that the store knows by their ids.</summary>
public static class ProductNames
{
    /// <summary>The name with the price, as the store's own screen says it.</summary>
    public static string Describe(string storeId)
    {
        var id = GetId(storeId);
        return $"{GetName(id)} · {StoreManager.GetPriceStringFor(id)}";
    }

    /// <summary>The catalogue's id of a product, which has another one at the store during a sale.</summary>
    public static string GetId(string storeId) => GameData.instance.shopData.GetIAPDataByStoreId(storeId)?.id ?? storeId;

    public static string GetName(string id)
    {
        var shop = GameData.instance.shopData;
        if (shop.GetBossCar(id) is { } boss)
        {
            return CarManager.Instance.GetCar(boss.carId)!.displayName;
        }
        return LocalizationManager.GetText(
            shop.GetNormalItem(id)?.titleId
            ?? Array.Find(shop.oneTimeOffers, offer => offer.id == id)?.TitleId()
            ?? id switch
            {
                ShopData.FuelExtensionId => "shop_ext_fuel",
                ShopData.UnlimitedFuelId => "shop_unlimited_fuel",
                ShopData.IAP_RET => "calendar_pack",
                _ when shop.GetSpecialItem(id) != null => "special_pack",
                _ when ShopData.vipOffersIds.Contains(id) => "ui_vip",
                _ when shop.GetMonsterPack(id) is { } trucks => trucks.tier == 0 ? "monster_pack_all" : "monster_pack",
                _ when id.StartsWith("super", StringComparison.Ordinal) => "super_pack",
                _ when Array.Exists(shop.specialStartIAPs, pack => pack.id == id) => "starting_offer_label",
                _ => "starter_pack_label",
            });
    }
}
