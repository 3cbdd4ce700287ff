/*
 * Reports shop visits, purchases, lootboxes, daily tasks, videos and the end of a session as
 * analytics events, and keeps the counters that some of them carry. Init subscribes the handlers
 * for game and app events, while the public methods are called directly when something happens.
 * StartSession loads the counters before it counts the start. State lives in one Session object:
 * its Counts are written to the saved game as JSON by Save, while its times, flags and race
 * counters are not. A typical counter grows with visits, is sent with a purchase and then goes
 * back to zero.
 */
using System.Globalization;
using VortaRun.Engine;
using ZLT.Ads;
using ZLT.Json;
using static VortaRun.Rules.Analytics;

namespace VortaRun.Rules;

/// <summary>Turns what happens in the game into analytics events.</summary>
public static partial class GameAnalytics
{
    internal const string PrefsKey = "GAnl";
    private const string SESSION_PROPERTY_KEY = "number_session";
    private const string DAYS_IN_GAME_PROPERTY_KEY = "day_number";
    private const int MinutesBetweenSessions = 30;

    /// <summary>
    /// Holds the state for all the members here. Reach it through Current.Value or the properties
    /// below, so that a member sees the present Session.
    /// </summary>
    private static readonly PerRun<Session> Current = new(() => new Session());

    /// <summary>
    /// Load puts a new object here, so a reference kept from before a Load would raise counters
    /// that Save no longer writes. Read the property anew each time.
    /// </summary>
    public static AnalyticsCounts Counts => Current.Value.Counts;

    /// <summary>Whether the player is looking at an opened lootbox.</summary>
    public static ref bool isOnLootboxWindow => ref Current.Value.IsOnLootboxWindow;

    /// <summary>
    /// Handed out by reference, as are the three below, so that a caller can raise or clear the
    /// number in place. These belong to the Session and are not part of what Save writes.
    /// </summary>
    public static ref int timesLostFirstRankingRace => ref Current.Value.TimesLostFirstRankingRace;

    public static ref int timesLostFirstStreetRace => ref Current.Value.TimesLostFirstStreetRace;

    public static ref int timesRestartedInitialOpponentRace => ref Current.Value.TimesRestartedInitialOpponentRace;

    public static ref int timesRestartedSoloRace => ref Current.Value.TimesRestartedSoloRace;

    /// <summary>
    /// Pausing stores the time that the session check on resuming compares with, so the WillPause
    /// and WillResume handlers belong together.
    /// </summary>
    public static void Init()
    {
        RaceAnalytics.Init();
        AdsListener.InterstitialDismissedEvent.Add(InterstitialClosed);
        AdsListener.RewardedVideoReceivedRewardEvent.Add(_ => VideoWatched());
        DailyTasksManager.TaskCompletedEvent.Add(DailyTaskCompleted);
        DailyTasksManager.TaskRewardCollectedEvent.Add(DailyTaskRewardCollected);
        AppStateEventDispatcher.WillResume.Add(TrySetSessionNumberProperty);
        AppStateEventDispatcher.WillResume.Add(TrySetDayNumberProperty);
        AppStateEventDispatcher.WillPause.Add(OnApplicationPauseEvent);
        AppStateEventDispatcher.WillQuit.Add(AppWillQuit);
    }

    /// <summary>Counts this start of the program, once the counters can be read.</summary>
    public static void StartSession()
    {
        // Must come first: the next call raises sessionCount and saves, which without the loaded
        // values would overwrite the stored counters with nearly empty ones.
        Load();
        SetSessionNumberProperty();
        TrySetDayNumberProperty();
    }

    /// <summary>Reads the counters out of the saved game.</summary>
    public static void Load()
    {
        // Fresh counters go in first, so that they stand if the block yields no text. The fallback
        // after ToObject covers text that parses to null.
        Current.Value.Counts = new AnalyticsCounts();
        SaveManager.Instance.TryLoadBlock(
            PrefsKey, text => Current.Value.Counts = JsonMapper.ToObject<AnalyticsCounts>(text) ?? new AnalyticsCounts());
    }

    public static void Save() => SaveManager.Instance.SetString(PrefsKey, JsonMapper.ToJson(Counts));

    /// <summary>
    /// Sends how many earlier visits were counted, without raising the number; that is left to the
    /// methods for leaving the shop.
    /// </summary>
    public static void PlayerEnteredShopPage()
    {
        ReportEvent("entry_shop", "entry_shop_continue", Counts.mainShopEntryCount);
        Save();
    }

    /// <summary>
    /// Each tab has its own counter, passed by reference so that ReportEntry can raise it. A page
    /// without a case, such as PageType.Main, sends nothing.
    /// </summary>
    public static void PlayerEnteredShopPage(PageType pageType)
    {
        switch (pageType)
        {
            case PageType.Cash:
                ReportEntry("entry_shop_soft", ref Counts.cashShopEntryCount);
                break;
            case PageType.Premium:
                ReportEntry("entry_shop_hard", ref Counts.premiumShopEntryCount);
                break;
            case PageType.Versus:
                ReportEntry("entry_shop_versus", ref Counts.versusShopEntryCount);
                break;
            case PageType.Lootbox:
                ReportEntry("entry_shop_lootbox", ref Counts.lootboxShopEntryCount);
                break;
            case PageType.SpecialOffers:
                ReportEntry("entry_shop_special_offer", ref Counts.specialOfferShopEntryCount);
                break;
        }
    }

    /// <summary>
    /// Raises the same counter as leaving PageType.Main does, so use one of the two for a visit,
    /// not both.
    /// </summary>
    public static void PlayerLeftShopWithoutEnteringTabs()
    {
        Counts.mainShopEntryCount++;
        Save();
    }

    /// <summary>Counts a visit to a page that ended without a purchase.</summary>
    public static void PlayerLeftShopPageWithoutBuying(PageType pageType)
    {
        switch (pageType)
        {
            case PageType.Main:
                Counts.mainShopEntryCount++;
                break;
            case PageType.Cash:
                Counts.cashShopEntryCount++;
                break;
            case PageType.Premium:
                Counts.premiumShopEntryCount++;
                break;
            case PageType.Versus:
                Counts.versusShopEntryCount++;
                break;
            case PageType.Lootbox:
                Counts.lootboxShopEntryCount++;
                break;
        }

        Save();
    }

    /// <summary>The player earned gold without paying; the action's name carries the visits that it took.</summary>
    public static void PlayerDidFreeGoldAction(string action)
    {
        // The count has to be sent before it is cleared, or the event would carry 0.
        ReportEvent("entry_shop_free_gold_action", action, Counts.freeGoldShopEntryCount);
        Counts.freeGoldShopEntryCount = 0;
    }

    /// <summary>
    /// Ends the run of visits for the matching tab: its counter is sent and cleared. Another
    /// currency leaves the counters as they are.
    /// </summary>
    public static void PlayerPurchasedShopCurrency(CurrencyType currencyType)
    {
        switch (currencyType)
        {
            case CurrencyType.Cash:
                ReportPurchase("entry_shop_soft", ref Counts.cashShopEntryCount);
                break;
            case CurrencyType.Premium:
                ReportPurchase("entry_shop_hard", ref Counts.premiumShopEntryCount);
                break;
            case CurrencyType.Versus:
                ReportPurchase("entry_shop_versus", ref Counts.versusShopEntryCount);
                break;
        }
    }

    public static void PlayerPurchasedShopLootbox() =>
        ReportPurchase("entry_shop_lootbox", ref Counts.lootboxShopEntryCount);

    public static void ReportAbTestVariant(string variantName) => ReportEvent("ab_test_variant", "ab_test_var", variantName);

    public static void ReportSubPartInstall(string carId, SubPart subPart)
    {
        // The range follows the order of the enum, both ends included: Epic gives
        // equip_epic_subpart, a value outside gives equip_none_subpart. A rarity added beyond Epic
        // would also be sent as none until the range is widened.
        var rarity = subPart.rarity is >= SubPartRarity.Common and <= SubPartRarity.Epic
            ? subPart.rarity.ToString().ToLowerInvariant()
            : "none";
        ReportEvent($"equip_{rarity}_subpart", new EventParam(Target.EngineService, "car_id", carId + "_s"));
    }

    public static void ReportDecalBuy(string carId, string decalId, bool isPremium)
    {
        ReportEvent("decal_buy", new EventParam(Target.EngineService, "decal_id_buy", decalId + "_s"));
        if (isPremium)
        {
            ReportEvent("hard_decal", "decal_id", decalId + "_s");
        }

        // Carries the visits to customization that ended without buying since the last decal was
        // bought. After two such visits a purchase sends 2, and another straight after it sends 0.
        ReportEvent("entry_customize_buy", "entry_customize_buy", Counts.customizeEntryCount);
        Counts.customizeEntryCount = 0;
        Save();
    }

    public static void PlayerLeftCustomizationWithoutBuying()
    {
        Counts.customizeEntryCount++;
        Save();
    }

    public static void ReportDeliverySkip(string carId) => ReportEvent("hard_instat_car", "car_id", carId + "_s");

    /// <summary>
    /// Three types have event names of their own and the rest use the enum name in lower case, so
    /// renaming a member of UpgradeType can rename its event. Nitro at stage 2 gives
    /// upgrade_2_nitrous. The invariant casing keeps names alike in every device language.
    /// </summary>
    public static void ReportUpgradeBuy(UpgradeType type, int upgradeStage)
    {
        var part = type switch
        {
            UpgradeType.Intake => "exhaust",
            UpgradeType.Nitro => "nitrous",
            UpgradeType.Gearbox => "gear",
            _ => type.ToString().ToLowerInvariant(),
        };
        ReportEvent($"upgrade_{upgradeStage}_{part}");
    }

    public static void LootboxOpened(string lootboxId)
    {
        // A lootbox whose id has no name in GetChestName is left out of the reports.
        if (GetChestName(lootboxId) is { } chest)
        {
            ReportEvent(chest + "_chest_open");
        }
    }

    /// <summary>The player has seen everything that a lootbox held.</summary>
    public static void LootboxOpeningFinished(string lootboxId, bool hasEpicPart)
    {
        // Free and blueprint chests are left out even with an epic part. Id 1 gives
        // silver_chest_epic_drop, id 0 gives nothing.
        if (hasEpicPart && GetChestName(lootboxId) is { } chest and not ("free" or "blueprints"))
        {
            ReportEvent(chest + "_chest_epic_drop");
        }
    }

    public static void ReportGPGSLogin(bool success) =>
        ReportEvent("log_GPS", new EventParam(Target.EngineService, "log_success", success.ToBit()));

    public static void ClaimEventCompletionReward() => ReportEvent("event_liveops_claim_car");

    public static void ReportLiveOpsEnter() => ReportEvent("event_open");

    public static void ReportFirstLiveOpsEnter() => ReportFirst("event_first_open", ref Counts.liveOpsScreenEnterCount);

    public static void ReportFirstLiveOpsFinish() => ReportFirst("event_first_race", ref Counts.liveOpsFinishedCount);

    /// <summary>A video was watched to its end.</summary>
    private static void VideoWatched()
    {
        Current.Value.VidsWatched++;
        ReportEvent("show_rewarded");
        if (isOnLootboxWindow)
        {
            ReportEvent("ad_after_lootbox");
        }
    }

    /// <summary>
    /// The D format sends the enum's number, not its name: a task type with the value 3 becomes
    /// 3_s. Renumbering DailyTaskType would therefore change the meaning of reported ids, while
    /// renaming would not.
    /// </summary>
    public static void DailyTaskCompleted(DailyTaskType type) => ReportEvent("daily_task_complete", "daily_task_id", $"{type:D}_s");

    public static void DailyTaskRewardCollected(DailyTaskType type) =>
        ReportEvent("daily_task_get_reward", "daily_task_id", $"{type:D}_s");

    /// <summary>Sums the session up; there was none if the program ends while it is still starting.</summary>
    private static void AppWillQuit()
    {
        // Leaves before Current is touched, so an aborted start sends no summary.
        if (!Global.Initialized)
        {
            return;
        }

        Session session = Current.Value;
        var seconds = DateTimeUtils.GetSecondsBetweenDates(session.StartTime, GameEngine.Clock.LocalNow, minValue: -1);
        ReportEvent("exit_app_energy_status", "energy_amount", PlayerData.Fuel);
        ReportEvent("exit_app_energy_used", "energy_used_amount", RaceAnalytics.SessionFuel);
        ReportEvent("exit_app_game_balance", "game_balance_amount", RaceAnalytics.GameBalance);
        // Sent only while a delivery is under way; its absence is how a session without one shows.
        // The daily login event below works alike.
        if (CarManager.Instance.Deliveries.AnyDeliveriesActive())
        {
            ReportEvent("exit_app_timer", "timer_active", 1);
        }

        ReportEvent("exit_app_session_time", "session_time_amount", seconds);
        ReportEvent("exit_app_session_rewarded", "rewarded_video_amount", session.VidsWatched);
        // Relies on the number of program starts that GameSessionInfo keeps, not on sessionCount,
        // which also grows when the player returns after a long enough break.
        if (GameSessionInfo.IsFirst())
        {
            ReportEvent("exit_time_first_session", "first_session_time_amount", seconds);
        }

        if (DailyRewardsManager.Instance.CanClaimForToday)
        {
            ReportEvent("exit_daily_login", "daily_login_active", 1);
        }
    }

    /// <summary>
    /// Shared by the start of the program and the return from a break. The number is raised before
    /// it is sent, so the property includes the session now beginning.
    /// </summary>
    private static void SetSessionNumberProperty()
    {
        Counts.sessionCount++;
        Analytics.SetUserProperty(SESSION_PROPERTY_KEY, Counts.sessionCount.ToString(CultureInfo.InvariantCulture));
        Save();
    }

    /// <summary>Tells on which day of play the player is, once a day.</summary>
    private static void TrySetDayNumberProperty()
    {
        // Counts full spans of 24 hours since the first session, not calendar dates: 5 hours give
        // day 1, 30 hours give day 2. A clock set back gives a smaller day, which the comparison
        // below ignores.
        var day = (GameEngine.Clock.LocalNow - PlayerData.FirstSession).Days + 1;
        if (Counts.daysInGameCount < day)
        {
            Counts.daysInGameCount = day;
            Analytics.SetUserProperty(DAYS_IN_GAME_PROPERTY_KEY, day.ToString(CultureInfo.InvariantCulture));
            Save();
        }
    }

    // Only the minutes count: after an hour and ten minutes the player is still in the same session.
    private static void TrySetSessionNumberProperty()
    {
        // Minutes is the part of the span from 0 to 59, not its total: a break of 45 minutes gives
        // 45 and counts, one of 95 minutes gives 35 and counts too.
        if ((GameEngine.Clock.LocalNow - Current.Value.PausedTime).Minutes >= MinutesBetweenSessions)
        {
            SetSessionNumberProperty();
        }
    }

    private static void ReportEntry(string page, ref int entryCount)
    {
        // Sent before it is raised, so the event tells the visits before this one: 0 for the
        // first.
        ReportEvent(page, page + "_count", entryCount);
        entryCount++;
    }

    /// <summary>
    /// Clears the counter through the reference and saves, so that the next purchase counts its
    /// visits from zero, even after a restart.
    /// </summary>
    private static void ReportPurchase(string page, ref int entryCount)
    {
        ReportEvent(page + "_buy", page + "_purchase", entryCount);
        entryCount = 0;
        Save();
    }

    private static void OnApplicationPauseEvent() => Current.Value.PausedTime = GameEngine.Clock.LocalNow;

    private static void InterstitialClosed() => ReportEvent("show_interstitial");

    /// <summary>
    /// The saved counter serves as a flag: the first call sends the event and makes it 1, later
    /// calls do nothing. Because it is saved, the event does not come again at the next start.
    /// </summary>
    private static void ReportFirst(string eventName, ref int count)
    {
        if (count == 0)
        {
            ReportEvent(eventName);
            count++;
            Save();
        }
    }

    /// <summary>
    /// The names become part of event names, and LootboxOpeningFinished compares with two of them,
    /// so change both places together.
    /// </summary>
    private static string? GetChestName(string lootboxId) => lootboxId switch
    {
        "0" => "free",
        "1" => "silver",
        "3" => "premium",
        "5" => "subparts",
        "8" => "blueprints",
        "11" => "versus",
        _ => null,
    };

    private sealed class Session
    {
        public readonly DateTime StartTime = GameEngine.Clock.LocalNow;
        /// <summary>
        /// Starts as the time of creation, so that a resume with no pause before it measures from
        /// there and not from the year 1.
        /// </summary>
        public DateTime PausedTime = GameEngine.Clock.LocalNow;
        public AnalyticsCounts Counts = new();
        public int VidsWatched;
        public bool IsOnLootboxWindow;
        public int TimesLostFirstRankingRace;
        public int TimesLostFirstStreetRace;
        public int TimesRestartedInitialOpponentRace;
        public int TimesRestartedSoloRace;
    }
}
