namespace VortaRun.Rules;

/// <summary>Knows which products would give the player nothing that isn't there already.</summary>
internal static class OwnedGoods
{
    private static ShopData Shop => GameData.instance.shopData;

    public static bool Contain(IAPData product) => product.type switch
    {
        ShopItemType.BossCar => CarManager.Instance.IsCarOwned(Shop.GetBossCar(product.id)?.carId),
        ShopItemType.MONSTER_PACK => Shop.GetMonsterPack(product.id) is { } pack && GetTrucks(pack).All(CarManager.Instance.IsCarOwned),
        ShopItemType.Fuel => product.id == ShopData.FuelExtensionId ? FuelTank.FuelTankExtension : PlayerData.UnlimitedFuel,
        ShopItemType.CALENDAR => PlayerOffers.IsIapRetRunning,
        ShopItemType.SpecialStarting => PlayerOffers.IsStarterIapBought,
        ShopItemType.StarterPack => CarManager.Instance.IsCarOwned(Shop.GetStarterPack(product.id)?.carId),
        _ => false,
    };

    /// <summary>Whether one product may bring what the other does, and that can't be had again and again as money can.</summary>
    public static bool MayOverlap(IAPData product, IAPData other) =>
        product.type == other.type && product.type is not (ShopItemType.Currency or ShopItemType.SpecialCurrency or ShopItemType.UPGRADE_IAP_GOLD);

    private static string[] GetTrucks(MonsterPackData pack) =>
        pack.tier <= 0 ? MonsterOffersManager.monsterCarIds : [MonsterOffersManager.GetCarIdFromTier(pack.tier)];
}
