/*
 * Turns purchases, offers and subscription changes into named analytics events. The methods choose
 * an event's name and values and leave the sending to ReportEvent; nothing is remembered between
 * calls, so a method called twice reports twice. A lone value goes in as a name and a value,
 * several go in as EventParam objects.
 */
namespace VortaRun.Game.Core;

/// <summary>What players buy and are offered.</summary>
public static partial class Analytics
{
    /// <summary>
    /// The price set is read from PlayerData during the call, so report the purchase before
    /// anything changes that set.
    /// </summary>
    public static void ReportSubscriptionPurchase(int subscriptionVar) => ReportEvent(
        "vip_buy",
        new EventParam("vip_variant", subscriptionVar),
        new EventParam("price_set", PlayerData.SubscriptionSetVariant));

    public static void ReportSubscriptionNotContinued()
    {
        // The flag must be up to date before the call, because a subscription still marked active
        // reports nothing. Mode 0 means it ended; a change of plan uses the same event with mode
        // 1.
        if (!PlayerData.isSubscriptionActive)
        {
            ReportEvent("vip_resign", "resign_mode", 0);
        }
    }

    /// <summary>The player changed from one kind of subscription to another.</summary>
    public static void ReportSubscriptionPlanChanged() => ReportEvent("vip_resign", "resign_mode", 1);

    public static void ReportMonsterBuy(int tier) => ReportEvent("monster_buy", "tier_id", tier);

    public static void ReportMonsterOfferBuy(int tier) => ReportEvent("monster_offer_buy", "tier_id", tier);

    public static void ReportMonsterPackBuy() => ReportEvent("monster_pack_buy");

    /// <summary>
    /// A boss car bought from an offer and one bought in the shop differ by the event's name, as
    /// both carry just the tier.
    /// </summary>
    public static void ReportBuyBossCarOffer(int tier) => ReportEvent("boss_car_offer_buy", "tier_id", tier);

    public static void ReportBuyBossCarShop(int tier) => ReportEvent("boss_car_shop_buy", "tier_id", tier);

    public static void UpgradeHard(string carId, int hardAmount) => ReportEvent(
        "upgrade_hard",
        new EventParam("car_id", carId),
        new EventParam("hard_amount", hardAmount));

    public static void UpgradeHardFromIap(int hardAmount) => ReportEvent("upgrade_hard_iap", "hard_buy_amount", hardAmount);

    public static void ReportStoreEntry() => ReportEvent("store_entry");

    public static void ReportRetentionIapBuy() => ReportEvent("retention_iap_buy");

    public static void ReportRetentionIapReceivedEvent(int reward_day) =>
        ReportEvent("retention_iap_receive", "reward_id", reward_day);

    public static void ReportNeonBuyEvent(string carId, int hardBefore, int playerTier) => ReportEvent(
        "neon_buy",
        new EventParam("car_id", carId),
        new EventParam("hard_before", hardBefore),
        new EventParam("player_tier", playerTier));

    public static void ReportHighestAmountSpent(float amount) => ReportEvent("highest_amount_spent", "value", amount);

    public static void ReportSumSpent(float amount) => ReportEvent("sum_spent", "value", amount);

    public static void ReportSuperOfferShow(int setId, float pricepoint, bool wasPopup) => ReportEvent(
        "super_offer_show",
        new EventParam("place", GetOfferPlace(wasPopup)),
        new EventParam("set", setId),
        new EventParam("user_tier", pricepoint));

    public static void ReportSuperOfferBuy(int setId, float offerPrice, bool wasPopup, int pricepoint) => ReportEvent(
        "super_offer_buy",
        new EventParam("place", GetOfferPlace(wasPopup)),
        new EventParam("set", setId),
        new EventParam("user_tier", pricepoint),
        new EventParam("offer_price", offerPrice));

    /// <summary>
    /// Showing and buying a super offer both take their place from here, which keeps the two words
    /// identical in both events.
    /// </summary>
    private static string GetOfferPlace(bool wasPopup) => wasPopup ? "popup" : "store";
}
