/*
 * Maps each configuration key to a boxed default, whose runtime type is part of the entry: string,
 * long, int or bool. GetText serves only the string entries; a reader of the others has to take
 * them from All and unbox them.
 */
using VortaRun.Engine;

namespace VortaRun.Game.Content;

/// <summary>The keys of the remote configuration with the values that hold while the operators give none.</summary>
internal static class BuiltInValues
{
    /// <summary>Where the rules for advertisements lie unless the operators name another place.</summary>
    private const string BuiltInAdsConfigUrl = $"https://{WebAddress.StandInHost}/ads_config.json";

    /// <summary>
    /// Unboxing needs the exact type, so the suffix matters: 0L comes out as a long and 50 as an
    /// int, and a direct cast to the other type throws. Lookup respects case and exact spelling, so
    /// "Double_reward_controller" is found only with its capital D. A key entered twice would
    /// silently keep the later value.
    /// </summary>
    public static readonly Dictionary<string, object> All = new()
    {
        ["unlimited_fuel_switch"] = 0L,
        ["subscription_controller"] = "1;1;0;0;0;0;0;0;0",
        ["perfect_shift_range_multiplier"] = 0L,
        ["first_starter_pack_placement"] = 0L,
        ["liveops_main"] = "",
        ["liveops_url"] = "",
        ["liveops_modes"] = 0L,
        ["liveops_availability"] = 0L,
        ["daily_facebook_connect"] = 0L,
        ["easter_enabled"] = 0L,
        ["boss_dealer_enabled"] = 0L,
        ["boss_dealer_prices"] = 0L,
        ["ads_config_url"] = BuiltInAdsConfigUrl,
        ["sponsor_race_visibility"] = 1L,
        ["ab_test_var"] = "",
        ["content_name"] = "",
        ["missing_currency_IAP"] = 0L,
        ["age_tagging_controller"] = 1L,
        ["starter_pack_mode"] = "1;3;1",
        ["hard_upgrade_conversion"] = "1;500;500;500;500;500",
        ["ad_skip_controller"] = "1;1;300;300",
        ["calendar_iap_controller"] = 1L,
        ["neon_controller"] = "1",
        ["monster_truck_controller"] = "1;1",
        ["fuel_popup_controller"] = "3;0;1",
        ["hard_time_conversion"] = "15;1",
        ["hard_time_conversion_car"] = "0;5",
        ["ad_skip_parts"] = "1;1;15;300",
        ["ad_skip_cars"] = "1;1;5;300",
        ["free_rewards_timer"] = 12L,
        ["Double_reward_controller"] = "3;24",
        ["super_offers_controller"] = "0;0;0;0;0",
        ["super_offer_controller_pricepoint_refresh"] = 0,
        ["super_offers_price_controller"] = "0;1;18;32",
        ["leaderboards_button_view"] = true,
        ["lootbox_price_controller"] = "60;40;50",
        ["liveops_notification_controller"] = false,
        ["versus_shop_controller"] = "15000;225000;850000",
        ["subpart_removal_cost_cotroller"] = "",
        ["extra_socket_price_controller_test"] = 50,
    };

    /// <summary>
    /// Works for entries such as "ad_skip_parts", which gives "1;1;15;300" unsplit. A key with a
    /// number or bool throws InvalidCastException, and an unknown key throws KeyNotFoundException.
    /// </summary>
    public static string GetText(string key) => (string)All[key];
}
