using VortaRun.Engine;
using static VortaRun.Rules.RemoteValue;

namespace VortaRun.Rules;

/// <summary>All values that the operators can set.</summary>
public static class RemoteValues
{
    /// <summary>Begins the keys that each change one product; the rest of such a key is the product's id.</summary>
    public const string ProductPrefix = "iap_";

    /// <summary>Where the rules for advertisements lie unless the operators name another place.</summary>
    private const string BuiltInAdsConfigUrl = $"https://{WebAddress.StandInHost}/ads_config.json";

    private const string NoEffect = "nothing any more";

    public static readonly IReadOnlyList<RemoteValue> All =
    [
        Switch("unlimited_fuel_switch", 0L, "true takes the offers of endless fuel away"),
        Numbers(
            "subscription_controller",
            "1;1;0;0;0;0;0;0;0",
            "the VIP subscription and when its window opens by itself",
            "1 sells it, in place of endless fuel",
            "set of products for new subscribers, 1 or 2",
            "1 opens the window with the menu",
            "after the first race of the lessons",
            "after the second",
            "after the first street race",
            "after the first ladder race",
            "after the first boss race",
            "whenever the VIP points reach a stage in tier 1"),
        Number("perfect_shift_range_multiplier", 0L, "easier perfect shifts during the lessons: 0 no, 1 much, 2 somewhat"),
        Number(
            "first_starter_pack_placement",
            0L,
            "when the lessons offer the starter pack: 0 never, 1 before the solo race, 2 before the street race, 3 after it, 4 after the ladder race"),
        new("liveops_main", "", "the runs of live events", _ => true, "the live events and their days, in place of `live_events.json`"),
        Text("liveops_url", "", "the folder of the live events' packages; without it there are no live events"),
        Number("liveops_modes", 0L, "2: the first tier's map announces no new modes"),
        Number(
            "liveops_availability",
            0L,
            "who gets live events: 0 after the lessons, 1 after the first boss race, 2 from the second tier on, 3 everybody"),
        Switch("daily_facebook_connect", 0L, "daily tasks with friends are given only to players who are logged in"),
        Switch("easter_enabled", 0L, "the Easter decoration"),
        Switch("boss_dealer_enabled", 0L, "the dealer sells the bosses' cars"),
        Switch("boss_dealer_prices", 0L, "they cost more"),
        Text("ads_config_url", BuiltInAdsConfigUrl, "where the rules for advertisements lie"),
        Switch("sponsor_race_visibility", 1L, NoEffect),
        Text("ab_test_var", "", "the name of a trial; it is reported with the player"),
        Text("content_name", "", "the content package; publishing fills it in, `default` brings back the program's own content"),
        Switch("missing_currency_IAP", 0L, "who can't pay is offered the pack that covers what is missing"),
        Number("age_tagging_controller", 1L, "when players are asked for their age: 0 never, 1 at the start, 2 before the first advertisement"),
        Numbers(
            "starter_pack_mode",
            "1;3;1",
            "the starting offer; players see another one only when its number and its moment are both new",
            "number of the pack (`start_iap`)",
            "moment: -1 never, 0 with the menu, 1 solo race, 2 first nitro, 3 first car, 4 street race, 5 ladder race, 6 boss race",
            "1 offers it again and again in the first tier, after five points each: a won race counts one, a lost one two"),
        Numbers(
            "hard_upgrade_conversion",
            "1;500;500;500;500;500",
            "upgrading a car fully at once, for gold",
            "1 shows the button for it",
            "cash that counts as one gold in tier 1",
            "in tier 2",
            "in tier 3",
            "in tier 4",
            "in tier 5"),
        Text("ad_skip_controller", "1;1;300;300", NoEffect),
        Switch("calendar_iap_controller", 1L, "the main screen offers the calendar of rewards"),
        Switch("neon_controller", "1", "neon lights"),
        Numbers(
            "monster_truck_controller",
            "1;1",
            "offers of monster trucks",
            "1 offers a single one",
            "1 offers several together"),
        Numbers(
            "fuel_popup_controller",
            "3;0;1",
            "the map's offer of fuel for a video",
            "comes at this much fuel or less",
            "milliseconds until it can be declined",
            "how often in one run of the program"),
        Text("hard_time_conversion", "15;1", NoEffect),
        Text("hard_time_conversion_car", "0;5", NoEffect),
        Skip("ad_skip_parts", "1;1;15;300", "skipping the delivery of parts"),
        Skip("ad_skip_cars", "1;1;5;300", "skipping the delivery of cars"),
        Number("free_rewards_timer", 12L, "hours between two sets of free rewards"),
        Numbers(
            "Double_reward_controller",
            "3;24",
            "doubling the reward of a race for a video",
            "how many times in one period",
            "hours of a period"),
        new(
            "super_offers_controller",
            "0;0;0;0;0",
            "2 whole numbers or more joined by ;",
            text => CompositeValue.ReadNumbers(text, 2) != null,
            "weekend packs: the series of each week (`super_offers_data`), 0 for none",
            "first week",
            "second week, and so on"),
        Switch("super_offer_controller_pricepoint_refresh", 0, "who buys a weekend pack may move on to dearer ones at once"),
        new(
            "super_offers_price_controller",
            "0;1;18;32",
            "2 to 4 numbers joined by ;",
            text => CompositeValue.ReadFractions(text, 2) is { Length: <= 4 },
            "the price classes of weekend packs: the dollars of the dearest purchase that lead into each",
            "first class",
            "second",
            "third",
            "fourth"),
        Switch("leaderboards_button_view", true, "friends' times beside the map"),
        Numbers("lootbox_price_controller", "60;40;50", "prices of three boxes in gold", "box 3", "box 5", "box 8"),
        Switch("liveops_notification_controller", false, "the system tells players when a live event begins and ends"),
        Numbers(
            "versus_shop_controller",
            "15000;225000;850000",
            "versus coins in the shop's three packs",
            "small",
            "middle",
            "large"),
        new(
            "subpart_removal_cost_cotroller",
            "",
            "6 costs such as 0!100 joined by ;",
            text => text.Length == 0 || (CompositeValue.Split(text) is { Length: 6 } costs && costs.All(cost => RemotePrices.ReadCost(cost) != null)),
            "taking a fitted part out, for each rarity from common to elite: currency (0 cash, 1 gold, 2 versus coins), `!`, cost"),
        Number("extra_socket_price_controller_test", 50, "gold for one more socket for parts"),
        Numbers(
            "Lucky_race_controller",
            "1;12;3",
            "the lucky race",
            "1 for on",
            "hours until a charge comes back",
            "the most charges") with { IsRegistered = false },
    ];

    private static readonly Dictionary<string, RemoteValue> ByKey = All.ToDictionary(value => value.Key);

    /// <summary>The value of a key that the game knows.</summary>
    public static RemoteValue Get(string key) => ByKey[key];

    /// <summary>What is wrong with a value that the operators have set; only the store can judge changes of products.</summary>
    public static string? FindProblem(string key, string text) =>
        key.StartsWith(ProductPrefix, StringComparison.Ordinal) ? null
        : !ByKey.TryGetValue(key, out var value) ? "is no remote value"
        : !value.Reads(text) ? $"must be {value.Expected}: '{text}'"
        : null;
}
