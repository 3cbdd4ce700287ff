namespace VortaRun.Rules;

/// <summary>The kind of an in-app product, which decides how a purchase is granted.</summary>
public enum ShopItemType
{
    Currency = 0,
    SpecialCurrency = 1,
    BossCar = 2,
    StarterPack = 3,
    Fuel = 4,
    OneTimeOffer = 5,
    Other = 6,
    Subscription = 7,
    SpecialStarting = 8,
    UPGRADE_IAP_GOLD = 9,
    CALENDAR = 10,
    MONSTER_PACK = 11,
    SUPER_PACK = 12,
}
