/*
 * Declares the values that operators can set as static fields, with a key, what holds without them
 * and a meaning. The game reads a field directly; numbers, switches and values of several parts
 * parse the current text and fall back to the built-in value when it can't be read. Checks and
 * listings go through a dictionary built by reflection over the public fields, so a new value
 * needs only a new field. Static fields are initialised from top to bottom: shared limits must
 * stand above their first use and the dictionary below the last value.
 */
using System.Reflection;
using VortaRun.Engine;
using static VortaRun.Rules.RemotePart;

namespace VortaRun.Rules;

/// <summary>All values that the operators can set; the game, the check of published files and the operators' page read them here.</summary>
public static class RemoteValues
{
    /// <summary>Begins the keys that each change one product; the rest of such a key is the product's id.</summary>
    public const string ProductPrefix = "iap_";

    /// <summary>Where the rules for advertisements lie unless the operators name another place.</summary>
    private const string BuiltInAdsConfigUrl = $"https://{WebAddress.StandInHost}/ads_config.json";

    /// <summary>
    /// Values with this meaning stay declared so that their keys are still known: without the
    /// field, FindProblem would answer "is no remote value" for a text that the operators still
    /// publish.
    /// </summary>
    private const string NoEffect = "nothing any more";

    /// <summary>
    /// The lower limit of 1 keeps a period from being zero or negative; a text of 0 can't be read,
    /// and the built-in value holds instead.
    /// </summary>
    private static readonly NumberLimits Hours = new(1, 10_000);
    private static readonly NumberLimits Gold = new(1, 1_000_000);

    /// <summary>
    /// With TakesLargerNumbers a text such as 3, if it is not read as a switch, is tried as a whole
    /// number from 1 up and counts as on. A negative number fits neither reading and leaves the
    /// built-in false.
    /// </summary>
    public static readonly RemoteSwitch FuelOffersGone = new(
        "unlimited_fuel_switch", false, "true takes the offers of endless fuel away")
    {
        TakesLargerNumbers = true,
    };

    /// <summary>
    /// The function picks numbers by position, so its indexes, the tuple, the built-in text and the
    /// list of parts must change together. Indexes count from 0 but the meaning counts from 1: its
    /// parts 3 to 5 are part[2] to part[4]. The built-in text gives IsSold true, ProductSet 1 and
    /// opens the window at no moment.
    /// </summary>
    public static readonly RemoteParts<int, (
        bool IsSold,
        int ProductSet,
        bool OpensWithMenu,
        bool OpensAfterFirstLesson,
        bool OpensAfterSecondLesson,
        bool OpensAfterStreetRace,
        bool OpensAfterLadderRace,
        bool OpensAfterBossRace,
        bool OpensAtStages)> Subscription = new(
        "subscription_controller",
        "1;1;0;0;0;0;0;0;0",
        "the VIP subscription and when its window opens by itself; parts 3 to 5 open it for new players after their first car",
        part => (part[0] == 1, part[1], part[2] == 1, part[3] == 1, part[4] == 1, part[5] == 1, part[6] == 1, part[7] == 1, part[8] == 1),
        Switch("1 sells it, in place of endless fuel"),
        new("set of products for new subscribers", new(1, 2)),
        Switch("1 opens the window with the menu"),
        Switch("after the first race of the lessons"),
        Switch("after the second"),
        Switch("after the first street race"),
        Switch("after the first ladder race"),
        Switch("after the first boss race"),
        Switch("whenever the VIP points reach a stage in tier 1"));

    /// <summary>
    /// The numbers are no rising scale: 2 helps less than 1. A text of 3 is outside the limits and
    /// gives 0.
    /// </summary>
    public static readonly RemoteNumber EasierShifts = new(
        "perfect_shift_range_multiplier", 0, new(0, 2), "easier perfect shifts during the lessons: 0 no, 1 much, 2 somewhat");

    public static readonly RemoteNumber StarterPackMoment = new(
        "first_starter_pack_placement",
        0,
        new(0, 4),
        "when the lessons offer the starter pack: 0 never, 1 before the solo race, 2 before the street race, 3 after it, 4 after the ladder race");

    /// <summary>
    /// RemoteText accepts any text, so the last argument only describes the form to people; a
    /// malformed list is not found by FindProblem.
    /// </summary>
    public static readonly RemoteText LiveEventRuns = new(
        "liveops_main", "", "the live events and their days, in place of `live_events.json`", "the runs of live events");

    public static readonly RemoteText LiveEventFolder = new(
        "liveops_url", "", "the folder of the live events' packages; without it they can't be loaded");

    public static readonly RemoteNumber NewModes = new("liveops_modes", 0, new(0, 2), "2: the opening of the second tier announces no new modes");

    /// <summary>
    /// A higher number is not always stricter: 1 and 2 ask for more progress than 0, while 3 asks
    /// for none.
    /// </summary>
    public static readonly RemoteNumber LiveEventPlayers = new(
        "liveops_availability",
        0,
        new(0, 3),
        "who gets live events: 0 after the lessons, 1 after two won boss races, 2 from the second tier on, 3 everybody");

    public static readonly RemoteSwitch FriendTasksNeedLogin = new(
        "daily_facebook_connect", false, "daily tasks with friends, should there be any, are given only to players who are logged in");

    public static readonly RemoteSwitch Easter = new("easter_enabled", false, "the Easter decoration");

    public static readonly RemoteSwitch BossCars = new("boss_dealer_enabled", false, "the dealer sells the bosses' cars");

    /// <summary>
    /// Has its own key and is read apart from BossCars, so turning it on does not start the sale.
    /// </summary>
    public static readonly RemoteSwitch DearBossCars = new("boss_dealer_prices", false, "they cost more");

    public static readonly RemoteText AdsConfigUrl = new("ads_config_url", BuiltInAdsConfigUrl, "where the rules for advertisements lie");

    public static readonly RemoteSwitch SponsorRaces = new("sponsor_race_visibility", true, NoEffect);

    public static readonly RemoteText Trial = new("ab_test_var", "", "the name of a trial; it is reported with the player");

    public static readonly RemoteText ContentName = new(
        "content_name", "", "the content package; publishing fills it in, `default` brings back the program's own content");

    public static readonly RemoteSwitch MissingCurrencyPacks = new(
        "missing_currency_IAP", false, "who can't pay is offered the pack that covers what is missing");

    /// <summary>
    /// An unreadable text or one such as 3 falls back to 1, so players are asked at the start; only
    /// an explicit 0 turns the question off.
    /// </summary>
    public static readonly RemoteNumber AgeQuestion = new(
        "age_tagging_controller",
        1,
        new(0, 2),
        "when players are asked for their age: 0 never, 1 at the start, 2 at the first press on a video; until then no advertisement comes by itself");

    /// <summary>
    /// The built-in text means pack 1, which is `id_pack` 2 because the number counts from 0,
    /// offered after the first car and repeated. The cast to StartOfferShowCases checks nothing
    /// itself; the limits from -1 to 6 keep the number among the moments described, so a new moment
    /// needs both changed.
    /// </summary>
    public static readonly RemoteParts<int, (int Pack, StartOfferShowCases Moment, bool IsRepeated)> StartingOffer = new(
        "starter_pack_mode",
        "1;3;1",
        "the starting offer; whoever has seen one sees another only when its number is different and its moment later",
        part => (part[0], (StartOfferShowCases)part[1], part[2] == 1),
        new("number of the pack, counted from 0: 0 is `id_pack` 1 in `start_iap`", new(0, 1000)),
        new(
            "moment: -1 none, 0 with the menu, 1 solo race, 2 first nitro, 3 first car, 4 street race, 5 ladder race, 6 boss race;"
                + " new players see 0 to 3 alike, after the first car",
            new(-1, 6)),
        Switch("1 offers it again and again in the first tier, after five points each: a won race counts one, a lost one two"));

    /// <summary>
    /// The first number is the switch, and part[1..] copies the ones after it, so CashPerGold[0]
    /// belongs to tier 1 and tier n is found at n - 1. A rate may be 0, so code that divides by it
    /// must treat that case apart.
    /// </summary>
    public static readonly RemoteParts<int, (bool IsOffered, int[] CashPerGold)> FullUpgrade = new(
        "hard_upgrade_conversion",
        "1;500;500;500;500;500",
        "upgrading a car fully at once, for gold; never dearer than its levels one by one",
        part => (part[0] == 1, part[1..]),
        Switch("1 shows the button for it"),
        new("cash that counts as one gold in tier 1; 0 asks nothing for the cash", new(0, 1_000_000)),
        new("in tier 2", new(0, 1_000_000)),
        new("in tier 3", new(0, 1_000_000)),
        new("in tier 4", new(0, 1_000_000)),
        new("in tier 5", new(0, 1_000_000)))
    {
        IsEndless = true,
    };

    /// <summary>
    /// Kept as plain text: its numbers are neither split nor checked, unlike those of PartsSkip and
    /// CarsSkip.
    /// </summary>
    public static readonly RemoteText OldDeliverySkip = new("ad_skip_controller", "1;1;300;300", NoEffect);

    public static readonly RemoteSwitch RewardCalendar = new("calendar_iap_controller", true, "sells the calendar of rewards; one that runs goes on");

    public static readonly RemoteSwitch Neons = new("neon_controller", true, "neon lights");

    public static readonly RemoteParts<int, (bool AreSingle, bool AreTogether)> MonsterTruckOffers = new(
        "monster_truck_controller",
        "1;1",
        "offers of monster trucks",
        part => (part[0] == 1, part[1] == 1),
        Switch("1 offers a single one"),
        Switch("1 offers several together"));

    /// <summary>
    /// Each part has an OwnName, so in "5;x;2" the damaged delay leaves 5 and 2 in force. The names
    /// come from members of RemoteConfig through nameof, so renaming one there changes the log too.
    /// </summary>
    public static readonly RemoteParts<int, (int MostFuel, int DeclineDelay, int TimesInRun)> FuelPopup = new(
        "fuel_popup_controller",
        "3;0;1",
        "the map's offer of fuel for a video",
        part => (part[0], part[1], part[2]),
        new("comes at this much fuel or less", new(0, 1000)) { OwnName = nameof(RemoteConfig.FuelPopupRequirement) },
        new("milliseconds in which the button to decline fades in", new(0, 60_000)) { OwnName = nameof(RemoteConfig.FuelPopupNoThanksDelay) },
        new("how often in one run of the program", new(0, 1000)) { OwnName = nameof(RemoteConfig.FuelPopupAllowedPerSession) });

    public static readonly RemoteText OldTimePrice = new("hard_time_conversion", "15;1", NoEffect);

    public static readonly RemoteText OldCarTimePrice = new("hard_time_conversion_car", "0;5", NoEffect);

    /// <summary>
    /// Built in, one gold skips 15 minutes and one video takes off 300 seconds, which is 5 minutes.
    /// </summary>
    public static readonly RemoteParts<float, DeliverySkip> PartsSkip = CreateSkip("ad_skip_parts", "1;1;15;300", "skipping the delivery of parts");

    public static readonly RemoteParts<float, DeliverySkip> CarsSkip = CreateSkip("ad_skip_cars", "1;1;5;300", "skipping the delivery of cars");

    public static readonly RemoteNumber FreeRewardsPeriod = new("free_rewards_timer", 12, Hours, "hours between two sets of free rewards");

    public static readonly RemoteParts<int, (int Times, int Hours)> RewardDoubling = new(
        "Double_reward_controller",
        "3;24",
        "doubling the reward of a race for a video",
        part => (part[0], part[1]),
        new("how many times in one period", new(0, 1000)),
        new("hours of a period", Hours));

    /// <summary>
    /// The function hands on the array itself, and RemoteParts keeps it until the text changes.
    /// Callers therefore share one array and must not write to it.
    /// </summary>
    public static readonly RemoteParts<int, int[]> WeekendSeries = new(
        "super_offers_controller",
        "0;0;0;0;0",
        "weekend packs: the series of each week of a month (`super_offers_data`), 0 for none; publish it before Sunday, 10:00 universal time, of the week before",
        part => part,
        new("first week", new(0, 1000)),
        new("second week, and so on", new(0, 1000)))
    {
        // The built-in text has five numbers while only two parts are described, so this list has
        // to go on past its descriptions.
        IsEndless = true,
    };

    public static readonly RemoteSwitch DearerWeekendPacks = new(
        "super_offer_controller_pricepoint_refresh",
        false,
        "who buys a weekend pack may move on to dearer ones at once")
    {
        TakesLargerNumbers = true,
    };

    /// <summary>
    /// Read as float so that dollars can have cents. By the built-in text a dearest purchase of 20
    /// dollars leads into the third class, between 18 and 32.
    /// </summary>
    public static readonly RemoteParts<float, float[]> WeekendPriceClasses = new(
        "super_offers_price_controller",
        "0;1;18;32",
        "the price classes of weekend packs: the dollars of the dearest purchase that lead into each",
        part => part,
        new("first class", new(0, 10_000)),
        new("second", new(0, 10_000)),
        new("third", new(0, 10_000)),
        new("fourth", new(0, 10_000)))
    {
        // Allows fewer classes than the four described, so callers should go by the length of the
        // array.
        Fewest = 2,
    };

    public static readonly RemoteSwitch FriendsTimes = new("leaderboards_button_view", true, "friends' times beside the map");

    /// <summary>
    /// No part has an OwnName, so one bad price spoils all three: "70;0;50" fails on the 0, as Gold
    /// begins at 1, and the prices stay 60, 40 and 50.
    /// </summary>
    public static readonly RemoteParts<int, (int Box3, int Box5, int Box8)> BoxPrices = new(
        "lootbox_price_controller",
        "60;40;50",
        "prices of three boxes in gold",
        part => (part[0], part[1], part[2]),
        new("box 3", Gold),
        new("box 5", Gold),
        new("box 8", Gold));

    public static readonly RemoteSwitch LiveEventNotices = new(
        "liveops_notification_controller", false, "the system tells players when a live event begins and ends");

    public static readonly RemoteParts<int, int[]> VersusPacks = new(
        "versus_shop_controller",
        "15000;225000;850000",
        "versus coins in the shop's three packs",
        part => part,
        new("small", new(1, 1_000_000_000)),
        new("middle", new(1, 1_000_000_000)),
        new("large", new(1, 1_000_000_000)));

    /// <summary>
    /// The key is matched letter for letter, so its spelling must stay as the operators' setting
    /// has it.
    /// </summary>
    public static readonly RemoteCosts PartRemoval = new(
        "subpart_removal_cost_cotroller",
        "taking a fitted part out, for each rarity from common to elite: currency (0 cash, 1 gold, 2 versus coins), `!`, cost");

    public static readonly RemoteNumber SocketPrice = new("extra_socket_price_controller_test", 50, Gold, "gold for one more socket for parts");

    public static readonly RemoteParts<int, (bool IsOn, int Hours, int Charges)> LuckyRace = new(
        "Lucky_race_controller",
        "1;12;3",
        "the lucky race",
        part => (part[0] == 1, part[1], part[2]),
        Switch("1 for on"),
        new("hours until a charge comes back", Hours),
        new("the most charges", new(1, 1000)))
    {
        // Affects only what the service is told; the value is still in ByKey, so it is listed and
        // checked like the others.
        IsRegistered = false,
    };

    /// <summary>
    /// Must stay below the public values: a field initialised later would still be null here, and
    /// OfType would drop it silently. OfType also drops the public constant, which reflection
    /// returns as a string. Two values with the same key make ToDictionary throw, and the class
    /// then fails at its first use.
    /// </summary>
    private static readonly Dictionary<string, RemoteValue> ByKey = typeof(RemoteValues)
        .GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => field.GetValue(null))
        .OfType<RemoteValue>()
        .ToDictionary(value => value.Key);

    /// <summary>
    /// Keys that begin with ProductPrefix are not in here, although FindProblem lets them pass.
    /// </summary>
    public static IReadOnlyCollection<RemoteValue> All => ByKey.Values;

    /// <summary>What is wrong with a value that the operators have set; only the store can judge changes of products.</summary>
    public static string? FindProblem(string key, string text) =>
        key.StartsWith(ProductPrefix, StringComparison.Ordinal) ? null
        : ByKey.TryGetValue(key, out var value) ? value.FindProblem(text)
        : "is no remote value";

    /// <summary>
    /// The numbers are read as float so that gold may be a fraction, which DeliverySkip receives
    /// unrounded. The casts cut minutes and seconds towards zero, so 15.9 minutes become 15; the
    /// lower limit of 1 keeps the minutes from becoming 0. Only exactly 1 in the first part
    /// switches skipping on.
    /// </summary>
    private static RemoteParts<float, DeliverySkip> CreateSkip(string key, string builtIn, string meaning) => new(
        key,
        builtIn,
        meaning,
        part => new DeliverySkip(part[0] == 1, part[1], (int)part[2], (int)part[3]),
        Switch("1 lets videos shorten the delivery; with 0 skipping costs what the sheets say"),
        new("gold that skips some minutes; what is no whole number, or less than 1, counts as 1", new(0, 1_000_000)),
        new("how many minutes", new(1, 1_000_000)),
        new("seconds that one video takes off; players read whole minutes", new(0, 1_000_000)));
}
