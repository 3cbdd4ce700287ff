using System.Collections;
using Extensions.Printables;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Switches and numbers that the operators change without a new version of the game; fetched once in each run.</summary>
public sealed class RemoteConfig : MonoSingleton<RemoteConfig>
{
    public const string StarterPackId = "starterpack_4";

    private const string LastFetchAppVersionKey = "remote_app_ver";
    private const string LastSavedContentNameKey = "downoaded_conent_name";
    private const string OfferTag = "[SpecialOfferController] - RemoteConfig.";

    private static readonly TimeSpan NewVersionExpiration = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan DevelopmentExpiration = TimeSpan.FromMinutes(1);
    private static readonly PerRun<bool> HasStartedPack = new(() => false);

    private bool isFetching;
    private bool isFetched;
    private DeliverySkip partsSkip = null!;
    private DeliverySkip carsSkip = null!;

    /// <summary>Whether nothing is under way; the values are then those in force for this run.</summary>
    public bool IsReady => !isFetching;

    /// <summary>The content package that was loaded last; empty after an update of the game.</summary>
    public string LastSavedContentName
    {
        get => GameEngine.Preferences.GetText(LastSavedContentNameKey);
        set => SavePreference(LastSavedContentNameKey, value);
    }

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

    public bool LimitedAlwaysEnabled => IsOne("sponsor_race_visibility");

    public string AdSkipValues => Service.GetText("ad_skip_controller");

    public string HardTimeConversionController => Service.GetText("hard_time_conversion");

    public string TimeHardConversionCarValues => Service.GetText("hard_time_conversion_car");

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

    /// <summary>Whether the starter pack that the remote settings want has been started since the program began.</summary>
    public static ref bool StartedPackThisSession => ref HasStartedPack.Value;

    public bool IsMaxUpgradeAvailable { get; private set; }

    /// <summary>For each car tier the cash that counts as one unit of premium currency.</summary>
    public int[] UpgradeIapDiscountValues { get; private set; } = [];

    public int StartingOfferPackNo { get; private set; }

    /// <summary>All about the starting offer in one text, by which the game notices a new one.</summary>
    public string StarterPackMode => Service.GetText("starter_pack_mode");

    /// <summary>The moment of the starting offer.</summary>
    public StartOfferShowCases StartingOfferMilesoneVar { get; private set; }

    public bool IsStartingOfferRepeatOn { get; private set; }

    public int LastStartingOfferPackNo { get; private set; }

    public StartOfferShowCases LastStartingOfferMilesoneVar { get; private set; }

    public bool CanShowStartingOffer { get; private set; }

    public bool SubscriptionEnabled { get; private set; }

    /// <summary>The set of subscription products for a player who has none yet, from 1.</summary>
    public int SubscriptionVariant { get; private set; }

    public bool SubscriptionEnabledOnStart { get; private set; }

    public bool SubscriptionEnabledOnFirstTutorialRace { get; private set; }

    public bool SubscriptionEnabledOnSecondTutorialRace { get; private set; }

    public bool SubscriptionEnabledOnFirstStreetRace { get; private set; }

    public bool SubscriptionEnabledOnFirstLadderrace { get; private set; }

    public bool SubscriptionEnabledOnFirstBossRace { get; private set; }

    public bool SubscriptionEnabledOnPostRace { get; private set; }

    public bool SingleMonsterOffer { get; private set; }

    public bool MultipleMonstersOffer { get; private set; }

    /// <summary>The fuel at or below which the map offers some for a video.</summary>
    public int FuelPopupRequirement { get; private set; }

    /// <summary>Milliseconds until that offer can be declined.</summary>
    public int FuelPopupNoThanksDelay { get; private set; }

    public int FuelPopupAllowedPerSession { get; private set; }

    /// <summary>How many race rewards can be doubled in one period.</summary>
    public int DoubleRewardsAllowedInPeriod { get; private set; }

    /// <summary>Hours after which race rewards can be doubled anew.</summary>
    public int DoubleRewardsPeriodLength { get; private set; }

    public bool MinigameSwitch { get; private set; }

    /// <summary>Hours until a charge of the minigame comes back.</summary>
    public int MinigameCooldown { get; private set; }

    public int MinigameCharges { get; private set; }

    /// <summary>The offer set of each week of the offer engine.</summary>
    public List<int> offerSetActiveByWeek { get; private set; } = [];

    /// <summary>Whether videos shorten the delivery of parts.</summary>
    public bool IsAdSkipAvailable => partsSkip.IsOn;

    public float PartsTimeToHardCoef => partsSkip.Price;

    /// <summary>Minutes of a part's delivery that cost <see cref="HardConversionUnit"/>.</summary>
    public int MinutesPerHardCount => partsSkip.Minutes;

    public int HardConversionUnit => partsSkip.WholePrice;

    /// <summary>Premium currency for one minute of a part's delivery.</summary>
    public float PartsHardConversionDivider => partsSkip.PricePerMinute;

    /// <summary>Seconds that one video takes off a part's delivery.</summary>
    public int AdSecondsSkipPart => partsSkip.VideoSeconds;

    /// <summary>Whether videos shorten the delivery of cars.</summary>
    public bool IsCarWaitAdSkip => carsSkip.IsOn;

    public float CarsTimeToHardCoef => carsSkip.WholePrice;

    public int TimeToHardConversionInCarWaitSkip => carsSkip.Minutes;

    /// <summary>Premium currency for one minute of a car's delivery.</summary>
    public float CarsHardConversionDivider => carsSkip.PricePerMinute;

    /// <summary>Seconds that one video takes off a car's delivery.</summary>
    public int AdSecondsSkipCar => carsSkip.VideoSeconds;

    public int[] LootboxPriceController => ReadNumbers("lootbox_price_controller");

    public int[] VersusShopController => ReadNumbers("versus_shop_controller");

    private static IRemoteConfiguration Service => Hosted.RemoteConfiguration;

    private static string LastFetchAppVersion
    {
        get => GameEngine.Preferences.GetText(LastFetchAppVersionKey);
        set => SavePreference(LastFetchAppVersionKey, value);
    }

    /// <summary>Asks for new values once in each run; a negative time limit leaves the service as long as any.</summary>
    public void StartFetch(float timeout)
    {
        if (!isFetched && !isFetching)
        {
            StartCoroutine(Fetch(timeout < 0 ? LimitedWait.ServiceSeconds : timeout));
        }
    }

    /// <summary>Every key with the value that holds while the operators give none.</summary>
    public Dictionary<string, object> GetDefaults() =>
        new(RemoteValues.All.Where(value => value.IsRegistered).ToDictionary(value => value.Key, value => value.BuiltIn))
        {
            ["content_name"] = LastSavedContentName,
        };

    public void ParseFetchedValues()
    {
        ParseMaxUpgrade();
        ParseStartingOffer();
        ParseSubscription();
        ParseMonsterOffers();
        ParseFuelPopup();
        partsSkip = ReadSkip("ad_skip_parts");
        carsSkip = ReadSkip("ad_skip_cars");
        ParseDoubleReward();
        ParseMinigame();
        ParseSpecialOfferValues();
        ParseSpecialOfferPricePoints();
    }

    /// <summary>Compares the starting offer with the one that the player saw last.</summary>
    public void CheckStartingOffer()
    {
        Log.Info("starter IAP LAST modeString: " + PlayerOffers.StarterIapVar);
        var last = CompositeValue.ReadNumbers(PlayerOffers.StarterIapVar, 2) ?? [-1, -1];
        LastStartingOfferPackNo = last[0];
        LastStartingOfferMilesoneVar = (StartOfferShowCases)last[1];
        CanShowStartingOffer = StartingOfferPackNo != LastStartingOfferPackNo
            && LastStartingOfferMilesoneVar < StartingOfferMilesoneVar;
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Service.SetDefaults(GetDefaults());
        ParseFetchedValues();
    }

    private static void SavePreference(string key, string value) => GameEngine.Preferences.SetText(key, value);

    private IEnumerator Fetch(float timeLimit)
    {
        isFetching = true;
        var version = VersionChecker.ApplicationVersion;
        Log.Info(
            $"Starting fetch\nApp ver:{version} Last fetch app version: {LastFetchAppVersion}"
            + $" Last saved content name: {LastSavedContentName} App ver code: {VersionChecker.GetBundleVersionCode()}");

        var begin = GameEngine.Clock.RealTime;
        ServiceCall<bool> fetch = Service.Fetch(ChooseExpiration(version));
        yield return LimitedWait.Until(() => fetch.IsDone, timeLimit);
        Log.Info(
            $"Fetch result: Completed={fetch.IsDone} Canceled=False Faulted={fetch.Error != null}"
            + $" TimeTaken={GameEngine.Clock.RealTime - begin:0.##}/{timeLimit}");

        ServiceCall<bool> activation = Service.FetchAndActivate();
        yield return LimitedWait.Until(() => activation.IsDone);
        isFetching = false;
        isFetched = true;
        Log.Info($"Activate result: {activation.IsDone}");
        LastFetchAppVersion = version;
        Log.Info($"Updated last fetch app version: {version}");
        if (activation.IsSuccess)
        {
            // The package used last stands in for operators who can't be asked, not for those who have withdrawn it.
            Service.SetDefaults(new Dictionary<string, object>(GetDefaults()) { ["content_name"] = "" });
        }

        ReportProblems();
        ParseFetchedValues();
        Log.Info("Values: " + Service.Keys.ToPrintableString(key => $"{key}=>{Service.GetText(key)}", PrintDir.Vertical));
    }

    /// <summary>Names the operators' slips: each of them leaves its built-in value in force.</summary>
    private static void ReportProblems()
    {
        foreach (var key in Service.Keys)
        {
            if (RemoteValues.FindProblem(key, Service.GetText(key)) is { } problem)
            {
                Log.Warning($"{key} {problem}");
            }
        }
    }

    private TimeSpan? ChooseExpiration(string version)
    {
        if (LastFetchAppVersion != version)
        {
            Log.Info("App version changed, lowering cache expiration time, resetting saved content name");
            LastSavedContentName = "";

            // The old name would come back as the default of "content_name".
            Service.SetDefaults(GetDefaults());
            return NewVersionExpiration;
        }

        if (GameEngine.Options.IsDevelopment)
        {
            Log.Info("Debug enabled, lowering cache expiration time");
            return DevelopmentExpiration;
        }

        return null;
    }

    private static bool IsOne(string key) => Service.GetNumber(key) == 1;

    /// <summary>The parts of a value; those of the built-in one when the operators' has too few or one of them is no number.</summary>
    private static int[] ReadNumbers(string key)
    {
        var value = RemoteValues.Get(key);
        return CompositeValue.ReadNumbers(Service.GetText(key), value.Parts.Count)
            ?? CompositeValue.ReadNumbers(value.BuiltInText, value.Parts.Count)!;
    }

    private static DeliverySkip ReadSkip(string key) =>
        DeliverySkip.Read(Service.GetText(key)) ?? DeliverySkip.Read(RemoteValues.Get(key).BuiltInText)!;

    private void ParseMaxUpgrade()
    {
        var parts = ReadNumbers("hard_upgrade_conversion");
        IsMaxUpgradeAvailable = parts[0] == 1;
        UpgradeIapDiscountValues = parts[1..];
    }

    private void ParseStartingOffer()
    {
        Log.Info("starter IAP modeString: " + Service.GetText("starter_pack_mode"));
        var parts = ReadNumbers("starter_pack_mode");
        StartingOfferPackNo = parts[0];
        StartingOfferMilesoneVar = (StartOfferShowCases)parts[1];
        IsStartingOfferRepeatOn = parts[2] == 1;
    }

    private void ParseSubscription()
    {
        var parts = ReadNumbers("subscription_controller");
        SubscriptionEnabled = parts[0] == 1;
        SubscriptionVariant = parts[1];
        SubscriptionEnabledOnStart = parts[2] == 1;
        SubscriptionEnabledOnFirstTutorialRace = parts[3] == 1;
        SubscriptionEnabledOnSecondTutorialRace = parts[4] == 1;
        SubscriptionEnabledOnFirstStreetRace = parts[5] == 1;
        SubscriptionEnabledOnFirstLadderrace = parts[6] == 1;
        SubscriptionEnabledOnFirstBossRace = parts[7] == 1;
        SubscriptionEnabledOnPostRace = parts[8] == 1;
    }

    private void ParseMonsterOffers()
    {
        var parts = ReadNumbers("monster_truck_controller");
        SingleMonsterOffer = parts[0] == 1;
        MultipleMonstersOffer = parts[1] == 1;
    }

    private void ParseFuelPopup()
    {
        const string Tag = "[RemoteConfig/FuelPopupController] ";
        var text = Service.GetText("fuel_popup_controller");
        var parts = CompositeValue.Split(text);
        if (parts.Length < 3)
        {
            Log.Error($"{Tag}received malformed package: {text}");
            return;
        }

        FuelPopupRequirement = ReadPart(parts[0], nameof(FuelPopupRequirement), missing: 3);
        FuelPopupNoThanksDelay = ReadPart(parts[1], nameof(FuelPopupNoThanksDelay), missing: 0);
        FuelPopupAllowedPerSession = ReadPart(parts[2], nameof(FuelPopupAllowedPerSession), missing: 1);

        static int ReadPart(string part, string name, int missing)
        {
            if (CompositeValue.TryNumber(part, out var number))
            {
                return number;
            }

            Log.Error($"{Tag}received malformed value for {name}: {part}");
            return missing;
        }
    }

    private void ParseDoubleReward()
    {
        var parts = ReadNumbers("Double_reward_controller");
        DoubleRewardsAllowedInPeriod = parts[0];
        DoubleRewardsPeriodLength = parts[1];
    }

    private void ParseMinigame()
    {
        var parts = ReadNumbers("Lucky_race_controller");
        MinigameSwitch = parts[0] == 1;
        MinigameCooldown = parts[1];
        MinigameCharges = parts[2];
    }

    private void ParseSpecialOfferValues()
    {
        const string Key = "super_offers_controller";
        Log.Info($"{OfferTag}ParseSpecialOfferValues(), specialOfferVars: {Service.GetText(Key)}");
        offerSetActiveByWeek = [.. ReadNumbers(Key)];
    }

    private void ParseSpecialOfferPricePoints()
    {
        const string Key = "super_offers_price_controller";
        var text = Service.GetText(Key);
        Log.Info($"{OfferTag}ParseSpecialOfferPricePointsValues(), specialOffersPricepoints: {text}");
        var parts = CompositeValue.ReadFractions(text, 2) ?? CompositeValue.ReadFractions(RemoteValues.Get(Key).BuiltInText, 2)!;
        var pricepoints = SpecialOfferController.Pricepoints;
        parts.AsSpan(0, Math.Min(parts.Length, pricepoints.Length)).CopyTo(pricepoints);
    }
}
