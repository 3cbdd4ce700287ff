using VortaRun.Engine;

namespace VortaRun.Game.Content;

// The keys with their built-in values, and the simple ones among them as properties.
public sealed partial class RemoteConfig
{
    /// <summary>Where the rules for advertisements lie unless the operators name another place.</summary>
    private const string BuiltInAdsConfigUrl = $"https://{WebAddress.StandInHost}/ads_config.json";

    private static readonly Dictionary<string, object> BuiltInValues = new()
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

    /// <summary>Whether offers of unlimited fuel exist at all; the switch turns them off.</summary>
    public bool UnlimitedFuelEnabled => Service.GetNumber("unlimited_fuel_switch") == 0;

    /// <summary>How much easier the first perfect shifts are; 0 is no easier.</summary>
    public long EarlyExperienceVariant => Service.GetNumber("perfect_shift_range_multiplier");

    /// <summary>At which point of the tutorial the starter pack is offered.</summary>
    public long StarterPackVariant => Service.GetNumber("first_starter_pack_placement");

    /// <summary>The schedule of the live events.</summary>
    public string GameEventsMainConfig => Service.GetText("liveops_main");

    /// <summary>The folder of the live events' packages.</summary>
    public string GameEventsMainUrl => Service.GetText("liveops_url");

    public long GameEventPinVariant => Service.GetNumber("liveops_modes");

    public long GameEventAvailabilityVariant => Service.GetNumber("liveops_availability");

    public bool DailyFbEnabled => IsOne("daily_facebook_connect");

    public bool EasterEnabled => IsOne("easter_enabled");

    public bool BossCarEnalbed => IsOne("boss_dealer_enabled");

    public bool BossCarHighPriceEnabled => IsOne("boss_dealer_prices");

    public string AdsConfigUrl => Service.GetText("ads_config_url");

    public string AbTestVar => Service.GetText("ab_test_var");

    /// <summary>The content package that the operators want to be used.</summary>
    public string ContentVersionValue
    {
        get
        {
            var name = Service.GetText("content_name");
            Log.Info($"Content value name: gamedata name: {name}");
            return name;
        }
    }

    public bool MissingCurrency => IsOne("missing_currency_IAP");

    /// <summary>When the player is asked for an age: 1 while loading, 2 before the first advertisement.</summary>
    public long AgeTageValue => Service.GetNumber("age_tagging_controller");

    public bool IsIapRetEnabled => IsOne("calendar_iap_controller");

    public bool NeonsEnabled => Service.GetSwitch("neon_controller");

    /// <summary>Hours between two sets of free rewards.</summary>
    public long FreeRewardsTimer => Service.GetNumber("free_rewards_timer");

    public bool SpecialOfferControllerPricepointRefresh => Service.GetNumber("super_offer_controller_pricepoint_refresh") > 0;

    public bool CustomUILeaderboards => Service.GetSwitch("leaderboards_button_view");

    public bool LiveopsNotification => Service.GetSwitch("liveops_notification_controller");

    /// <summary>What one more socket for sub parts costs in premium currency.</summary>
    public long ExtraSocketPrice => Service.GetNumber("extra_socket_price_controller_test");

    /// <summary>Every key with the value that holds while the operators give none.</summary>
    public Dictionary<string, object> GetDefaults() => new(BuiltInValues) { ["content_name"] = LastSavedContentName };

    private static bool IsOne(string key) => Service.GetNumber(key) == 1;
}
