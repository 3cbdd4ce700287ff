/*
 * Turns calls from the game into events for two analytics services and a local event file. Methods
 * such as ReportMonsterBuy choose a name and values and end in a ReportEvent overload, which
 * writes to EventFile, then serves EngineEvents and ReportSdkEvent as the target allows. Targets
 * work on two levels: the event's own decides which service is called, an EventParam's decides
 * which service sees that value. ReportImportantEvent takes the same path without the hourly
 * quota, while transactions, user properties and ad impressions go to a hosted service directly.
 */
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Reports what players do to the engine's and the platform's analytics services.</summary>
public static partial class Analytics
{
    /// <summary>
    /// EngineEvents and EventFile put their text directly after this tag, so the blank at its end
    /// is needed.
    /// </summary>
    public static string GetTag() => "[Analytics] ";

    /// <summary>
    /// The value gets Target.All from the short EventParam constructor, so both services see it.
    /// </summary>
    public static void ReportEvent(string eventName, string paramName, object? paramVal) =>
        ReportEvent(eventName, new EventParam(paramName, paramVal));

    public static void ReportEvent(string eventName, params EventParam[] parameters) =>
        ReportEvent(Target.All, eventName, parameters);

    /// <summary>Reports an ordinary event; the engine's service takes only so many in an hour.</summary>
    public static void ReportEvent(Target target, string eventName, params EventParam[] parameters)
    {
        // The file comes before the services, so an event that the engine's quota later refuses is
        // still recorded.
        EventFile.Write(eventName, parameters);
        if (target is Target.EngineService or Target.All)
        {
            EngineEvents.Instance.ReportUAEvent(eventName, GetUAParams(parameters));
        }

        // Needs no condition here, because ReportSdkEvent checks the target itself.
        ReportSdkEvent(target, eventName, parameters);
    }

    /// <summary>Reports an event that must arrive however many there were, such as a purchase.</summary>
    public static void ReportImportantEvent(Target target, string eventName, params EventParam[] parameters)
    {
        EventFile.Write(eventName, parameters);
        if (target is Target.EngineService or Target.All)
        {
            // Skips the quota check, yet an accepted event still raises the count that ordinary
            // events are measured against.
            EngineEvents.Instance.ReportImportantUAEvent(eventName, GetUAParams(parameters));
        }

        ReportSdkEvent(target, eventName, parameters);
    }

    /// <summary>
    /// The values carry Target.All, so GetUAParams keeps them; the event's own target is what keeps
    /// them from the platform's service. The dictionary must not be null.
    /// </summary>
    public static void ReportImportantUAEvent(string eventName, IReadOnlyDictionary<string, object?> eventParams) =>
        ReportImportantEvent(Target.EngineService, eventName, [.. eventParams.Select(value => new EventParam(value.Key, value.Value))]);

    /// <summary>Reports a purchase for real money. Neither its receipt nor its signature may get into the log.</summary>
    public static void ReportTransaction(string id, decimal price, string? receipt)
    {
        EventFile.Write("transaction", new EventParam("id", id), new EventParam("price", price));
        // The currency is fixed and nothing is converted, so the price must already be in US
        // dollars. A receipt without a readable signature is still reported, with null in the
        // signature's place.
        Hosted.EngineAnalytics.ReportTransaction(id, price, "USD", receipt, GetSignature(receipt));
    }

    public static void SetUserProperty(string property, string value)
    {
        // Goes to the platform's service alone; the log gets a line, but EventFile gets none.
        Hosted.PlatformAnalytics.SetUserProperty(property, value);
        Log.Info($"SetUserProperty: {property}, value: {value}");
    }

    /// <summary>
    /// Sent to the platform's service only, so frequent screen changes use up none of the engine's
    /// hourly quota.
    /// </summary>
    public static void ReportScreenViewEvent(string screenName) =>
        ReportEvent(Target.SdkService, "screen_view", new EventParam("screen_name", screenName));

    public static void ReportDoubleRewardWatchedEvent(string raceType) =>
        ReportEvent(Target.SdkService, "double_reward_watched", new EventParam("race_type", raceType));

    /// <summary>Tells what an advertisement that was just seen has earned.</summary>
    public static void ReportAdImpressionEvent(AdImpression impression)
    {
        const string name = "custom_ad_impression";
        // Built as EventValue objects at once, so GetSdkParams and its choice of types play no
        // part. An impression without revenue is sent with the value 0 instead of lacking one.
        EventValue[] values =
        [
            new("ad_platform", "ironSource"),
            new("ad_source", impression.Network),
            new("ad_unit_name", impression.AdUnit),
            new("ad_format", impression.InstanceName),
            new("currency", "USD"),
            new("value", impression.Revenue ?? 0),
        ];
        // The file takes EventParam objects, so the same values are converted for it and both
        // records agree.
        EventFile.Write(name, values.Select(value => new EventParam(value.Name, value.Value)));
        Hosted.PlatformAnalytics.LogEvent(name, values);
    }

    public static void AgeTageShowEvent() => ReportEvent("age_tagging_show");

    /// <summary>The player gave an age: 1 for over 18, 0 for less.</summary>
    public static void AgeTageAcceptEvent(int over18) => ReportEvent("age_tagging_accept", "age", over18);

    /// <summary>
    /// The counterpart of AdSkipPartShow, despite its name: the event sent is ad_skip_part_watched.
    /// </summary>
    public static void ReportAdReduceTimeEvent() => ReportEvent("ad_skip_part_watched");

    public static void ReportPerfectShiftsRewardObtained() => ReportEvent("perfect_shift_reward");

    public static void ReportPerfectShiftsGoalMet() => ReportEvent("perfect_shift_goal");

    // The blank has always been in this name, and the reports are counted by it.
    public static void ReportPerfectShiftRaceRestart() => ReportEvent("perfect shift_restart");

    public static void ReportFuelScreenShow() => ReportEvent("fuel_screen_show");

    public static void ReportFuelScreenWatched() => ReportEvent("fuel_screen_watched");

    public static void Banner1Show() => ReportEvent("banner_1_show");

    public static void Banner2Show() => ReportEvent("banner_2_show");

    public static void Banner1Watched() => ReportEvent("banner_1_watched");

    public static void Banner2Watched() => ReportEvent("banner_2_watched");

    public static void AdSkipCarShow() => ReportEvent("ad_skip_car_show");

    public static void AdSkipCarWatched() => ReportEvent("ad_skip_car_watched");

    public static void AdSkipPartShow() => ReportEvent("ad_skip_part_show");

    public static void AdPopupShow() => ReportEvent("ad_popup_show");

    public static void AdPopupWatched() => ReportEvent("ad_popup_watched");

    public static void ReportAdRewardCollect(string rewardType) => ReportEvent("ad_reward_collect", "reward_type", rewardType);

    public static void ReportAdFinalRewardCollect(string rewardType) =>
        ReportEvent("ad_final_reward_collect", "reward_type", rewardType);

    public static void ReportMinigameStart(int id) => ReportEvent("minigame_start", "id", id);

    public static void ReportMinigameFinish(int id, string reward, int score) => ReportEvent(
        "minigame_finish",
        new EventParam("id", id),
        new EventParam("reward", reward),
        new EventParam("score", score));

    public static void ReportSubscriptionPurchase(int subscriptionVar) => ReportEvent(
        "vip_buy",
        new EventParam("vip_variant", subscriptionVar),
        new EventParam("price_set", Subscription.SubscriptionSetVariant));

    public static void ReportSubscriptionNotContinued()
    {
        // Update the flag before calling, since an active subscription reports nothing. Mode 0
        // stands for an ended subscription, mode 1 for a changed plan.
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

    private static void ReportSdkEvent(Target target, string eventName, EventParam[] parameters)
    {
        if (target is Target.SdkService or Target.All)
        {
            // An event with no values for this service is still logged, with an empty array.
            Hosted.PlatformAnalytics.LogEvent(eventName, GetSdkParams(parameters));
        }
    }

    /// <summary>
    /// Gives null for an event without parameters, but an empty dictionary when it has some and
    /// none is meant for the engine. Names must differ among the values kept, as ToDictionary
    /// throws on a duplicate key. UpgradeHard, for example, yields the two keys car_id and
    /// hard_amount.
    /// </summary>
    private static Dictionary<string, object?>? GetUAParams(EventParam[] parameters) => parameters.Length == 0
        ? null
        : parameters.Where(parameter => parameter.IsFor(Target.EngineService))
            .ToDictionary(parameter => parameter.name, parameter => parameter.val);

    /// <summary>
    /// Picks the values meant for the platform's service and rebuilds them as EventValue objects in
    /// their given order.
    /// </summary>
    private static EventValue[] GetSdkParams(EventParam[] parameters)
    {
        var values = new List<EventValue>();
        foreach (EventParam parameter in parameters.Where(parameter => parameter.IsFor(Target.SdkService)))
        {
            // The choice goes by the type at run time. A null, bool, decimal, long or double
            // matches no case and is left out without a message, though the file and the engine
            // still get it. Convert such a value to int, float or string first if the platform's
            // service has to see it.
            switch (parameter.val)
            {
                case int number:
                    values.Add(new EventValue(parameter.name, number));
                    break;
                case float fraction:
                    values.Add(new EventValue(parameter.name, fraction));
                    break;
                case string text:
                    values.Add(new EventValue(parameter.name, text));
                    break;
            }
        }

        return [.. values];
    }

    /// <summary>
    /// Digs the signature out of a receipt that is JSON within JSON: the outer object's Payload is
    /// a text that must be parsed again. An outer object whose Payload is the text
    /// {"signature":"abc"} gives abc. A null, empty or non-JSON receipt gives null.
    /// </summary>
    private static string? GetSignature(string? receipt)
    {
        // Some stores give no more than the order's number.
        if (receipt is not ['{', ..])
        {
            return null;
        }

        try
        {
            JsonData outer = JsonMapper.ToObject(receipt);
            // A receipt without a Payload is accepted quietly; only a Payload that lacks its
            // signature is logged as an error.
            if (!outer.Contains("Payload"))
            {
                return null;
            }

            JsonData payload = JsonMapper.ToObject(outer["Payload"].GetString());
            if (payload.Contains("signature"))
            {
                return payload["signature"].GetString();
            }

            Log.Error("No signature in transaction");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // The message may quote the receipt.
            Log.Error($"Json receipt parse failure: {error.GetType().Name}");
        }

        // Reached after a missing signature and after a parse failure alike, so neither stops
        // ReportTransaction from reporting the sale.
        return null;
    }

    /// <summary>
    /// Used for both showing and buying a super offer, so the place is worded alike in the two
    /// events.
    /// </summary>
    private static string GetOfferPlace(bool wasPopup) => wasPopup ? "popup" : "store";
}
