using System.Collections;
using Extensions.Printables;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Fetches what the operators have set, once in each run, and tells the game what holds; <see cref="RemoteValues"/> has the list.</summary>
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

    /// <summary>Whether nothing is under way; the values are then those in force for this run.</summary>
    public bool IsReady => !isFetching;

    /// <summary>Whether the operators could be asked at this start; else the values are older ones.</summary>
    public bool IsCurrent { get; private set; }

    /// <summary>The content package that was loaded last; empty after an update of the game.</summary>
    public string LastSavedContentName
    {
        get => GameEngine.Preferences.GetText(LastSavedContentNameKey);
        set => SavePreference(LastSavedContentNameKey, value);
    }

    /// <summary>Whether offers of unlimited fuel exist at all; the switch turns them off.</summary>
    public bool UnlimitedFuelEnabled => !RemoteValues.FuelOffersGone.IsOn;

    /// <summary>How much easier the first perfect shifts are; 0 is no easier.</summary>
    public long EarlyExperienceVariant => RemoteValues.EasierShifts.Value;

    /// <summary>At which point of the tutorial the starter pack is offered.</summary>
    public long StarterPackVariant => RemoteValues.StarterPackMoment.Value;

    /// <summary>The schedule of the live events.</summary>
    public string GameEventsMainConfig => RemoteValues.LiveEventRuns.Text;

    /// <summary>The folder of the live events' packages.</summary>
    public string GameEventsMainUrl => RemoteValues.LiveEventFolder.Text;

    public long GameEventPinVariant => RemoteValues.NewModes.Value;

    public long GameEventAvailabilityVariant => RemoteValues.LiveEventPlayers.Value;

    public bool DailyFbEnabled => RemoteValues.FriendTasksNeedLogin.IsOn;

    public bool EasterEnabled => RemoteValues.Easter.IsOn;

    public bool BossCarEnalbed => RemoteValues.BossCars.IsOn;

    public bool BossCarHighPriceEnabled => RemoteValues.DearBossCars.IsOn;

    public string AdsConfigUrl => RemoteValues.AdsConfigUrl.Text;

    public bool LimitedAlwaysEnabled => RemoteValues.SponsorRaces.IsOn;

    public string AdSkipValues => RemoteValues.OldDeliverySkip.Text;

    public string HardTimeConversionController => RemoteValues.OldTimePrice.Text;

    public string TimeHardConversionCarValues => RemoteValues.OldCarTimePrice.Text;

    public string AbTestVar => RemoteValues.Trial.Text;

    /// <summary>The content package that the operators want to be used.</summary>
    public string ContentVersionValue
    {
        get
        {
            var name = RemoteValues.ContentName.Text;
            Log.Info($"Content value name: gamedata name: {name}");
            return name;
        }
    }

    public bool MissingCurrency => RemoteValues.MissingCurrencyPacks.IsOn;

    /// <summary>When the player is asked for an age: 1 while loading, 2 at the first press on a video.</summary>
    public long AgeTageValue => RemoteValues.AgeQuestion.Value;

    public bool IsIapRetEnabled => RemoteValues.RewardCalendar.IsOn;

    public bool NeonsEnabled => RemoteValues.Neons.IsOn;

    /// <summary>Hours between two sets of free rewards.</summary>
    public long FreeRewardsTimer => RemoteValues.FreeRewardsPeriod.Value;

    public bool SpecialOfferControllerPricepointRefresh => RemoteValues.DearerWeekendPacks.IsOn;

    public bool CustomUILeaderboards => RemoteValues.FriendsTimes.IsOn;

    public bool LiveopsNotification => RemoteValues.LiveEventNotices.IsOn;

    /// <summary>What one more socket for sub parts costs in premium currency.</summary>
    public long ExtraSocketPrice => RemoteValues.SocketPrice.Value;

    /// <summary>Whether the starter pack that the remote settings want has been started since the program began.</summary>
    public static ref bool StartedPackThisSession => ref HasStartedPack.Value;

    public bool IsMaxUpgradeAvailable => RemoteValues.FullUpgrade.Value.IsOffered;

    /// <summary>For each car tier the cash that counts as one unit of premium currency.</summary>
    public int[] UpgradeIapDiscountValues => RemoteValues.FullUpgrade.Value.CashPerGold;

    public int StartingOfferPackNo => RemoteValues.StartingOffer.Value.Pack;

    /// <summary>All about the starting offer in one text, by which the game notices a new one.</summary>
    public string StarterPackMode => RemoteValues.StartingOffer.TextInForce;

    /// <summary>The moment of the starting offer.</summary>
    public StartOfferShowCases StartingOfferMilesoneVar => RemoteValues.StartingOffer.Value.Moment;

    public bool IsStartingOfferRepeatOn => RemoteValues.StartingOffer.Value.IsRepeated;

    public int LastStartingOfferPackNo { get; private set; }

    public StartOfferShowCases LastStartingOfferMilesoneVar { get; private set; }

    public bool CanShowStartingOffer { get; private set; }

    public bool SubscriptionEnabled => RemoteValues.Subscription.Value.IsSold;

    /// <summary>The set of subscription products for a player who has none yet, from 1.</summary>
    public int SubscriptionVariant => RemoteValues.Subscription.Value.ProductSet;

    public bool SubscriptionEnabledOnStart => RemoteValues.Subscription.Value.OpensWithMenu;

    public bool SubscriptionEnabledOnFirstTutorialRace => RemoteValues.Subscription.Value.OpensAfterFirstLesson;

    public bool SubscriptionEnabledOnSecondTutorialRace => RemoteValues.Subscription.Value.OpensAfterSecondLesson;

    public bool SubscriptionEnabledOnFirstStreetRace => RemoteValues.Subscription.Value.OpensAfterStreetRace;

    public bool SubscriptionEnabledOnFirstLadderrace => RemoteValues.Subscription.Value.OpensAfterLadderRace;

    public bool SubscriptionEnabledOnFirstBossRace => RemoteValues.Subscription.Value.OpensAfterBossRace;

    public bool SubscriptionEnabledOnPostRace => RemoteValues.Subscription.Value.OpensAtStages;

    public bool SingleMonsterOffer => RemoteValues.MonsterTruckOffers.Value.AreSingle;

    public bool MultipleMonstersOffer => RemoteValues.MonsterTruckOffers.Value.AreTogether;

    /// <summary>The fuel at or below which the map offers some for a video.</summary>
    public int FuelPopupRequirement => RemoteValues.FuelPopup.Value.MostFuel;

    /// <summary>Milliseconds until that offer can be declined.</summary>
    public int FuelPopupNoThanksDelay => RemoteValues.FuelPopup.Value.DeclineDelay;

    public int FuelPopupAllowedPerSession => RemoteValues.FuelPopup.Value.TimesInRun;

    /// <summary>How many race rewards can be doubled in one period.</summary>
    public int DoubleRewardsAllowedInPeriod => RemoteValues.RewardDoubling.Value.Times;

    /// <summary>Hours after which race rewards can be doubled anew.</summary>
    public int DoubleRewardsPeriodLength => RemoteValues.RewardDoubling.Value.Hours;

    public bool MinigameSwitch => RemoteValues.LuckyRace.Value.IsOn;

    /// <summary>Hours until a charge of the minigame comes back.</summary>
    public int MinigameCooldown => RemoteValues.LuckyRace.Value.Hours;

    public int MinigameCharges => RemoteValues.LuckyRace.Value.Charges;

    /// <summary>The offer set of each week of the offer engine.</summary>
    public IReadOnlyList<int> offerSetActiveByWeek => RemoteValues.WeekendSeries.Value;

    /// <summary>Whether videos shorten the delivery of parts.</summary>
    public bool IsAdSkipAvailable => RemoteValues.PartsSkip.Value.IsOn;

    public float PartsTimeToHardCoef => RemoteValues.PartsSkip.Value.Price;

    /// <summary>Minutes of a part's delivery that cost <see cref="HardConversionUnit"/>.</summary>
    public int MinutesPerHardCount => RemoteValues.PartsSkip.Value.Minutes;

    public int HardConversionUnit => RemoteValues.PartsSkip.Value.WholePrice;

    /// <summary>Premium currency for one minute of a part's delivery.</summary>
    public float PartsHardConversionDivider => RemoteValues.PartsSkip.Value.PricePerMinute;

    /// <summary>Seconds that one video takes off a part's delivery.</summary>
    public int AdSecondsSkipPart => RemoteValues.PartsSkip.Value.VideoSeconds;

    /// <summary>Whether videos shorten the delivery of cars.</summary>
    public bool IsCarWaitAdSkip => RemoteValues.CarsSkip.Value.IsOn;

    public float CarsTimeToHardCoef => RemoteValues.CarsSkip.Value.WholePrice;

    public int TimeToHardConversionInCarWaitSkip => RemoteValues.CarsSkip.Value.Minutes;

    /// <summary>Premium currency for one minute of a car's delivery.</summary>
    public float CarsHardConversionDivider => RemoteValues.CarsSkip.Value.PricePerMinute;

    /// <summary>Seconds that one video takes off a car's delivery.</summary>
    public int AdSecondsSkipCar => RemoteValues.CarsSkip.Value.VideoSeconds;

    /// <summary>What three of the boxes cost in premium currency.</summary>
    public (int Box3, int Box5, int Box8) LootboxPriceController => RemoteValues.BoxPrices.Value;

    /// <summary>The versus currency in each of the shop's packs, from the smallest.</summary>
    public int[] VersusShopController => RemoteValues.VersusPacks.Value;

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
            [RemoteValues.ContentName.Key] = LastSavedContentName,
        };

    /// <summary>Puts the price classes of the weekend packs in force, and tells the log what the other values come to.</summary>
    public void ParseFetchedValues()
    {
        Log.Info($"starter IAP modeString: {RemoteValues.StartingOffer.Text}");
        ReportFuelPopup();
        RemoteValues.PartsSkip.Value.Report();
        RemoteValues.CarsSkip.Value.Report();
        Log.Info($"{OfferTag}ParseSpecialOfferValues(), specialOfferVars: {RemoteValues.WeekendSeries.Text}");
        Log.Info($"{OfferTag}ParseSpecialOfferPricePointsValues(), specialOffersPricepoints: {RemoteValues.WeekendPriceClasses.Text}");
        RemoteValues.WeekendPriceClasses.Value.CopyTo(SpecialOfferController.Pricepoints, 0);
    }

    /// <summary>Compares the starting offer with the one that the player saw last.</summary>
    public void CheckStartingOffer()
    {
        Log.Info("starter IAP LAST modeString: " + PlayerOffers.StarterIapVar);
        (LastStartingOfferPackNo, LastStartingOfferMilesoneVar) =
            RemoteValues.StartingOffer.TryRead(PlayerOffers.StarterIapVar, out var last) ? (last.Pack, last.Moment) : (-1, (StartOfferShowCases)(-1));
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
        IsCurrent = activation.IsSuccess;
        if (IsCurrent)
        {
            // The package used last stands in for operators who can't be asked, not for those who have withdrawn it.
            Service.SetDefaults(new Dictionary<string, object>(GetDefaults()) { [RemoteValues.ContentName.Key] = "" });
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

    private static void ReportFuelPopup()
    {
        const string Complaint = "[RemoteConfig/FuelPopupController] received malformed ";
        var text = RemoteValues.FuelPopup.Text;
        if (!RemoteValues.FuelPopup.HasEnoughParts(text))
        {
            Log.Error($"{Complaint}package: {text}");
            return;
        }

        foreach (var (part, damaged) in RemoteValues.FuelPopup.FindDamagedParts(text))
        {
            Log.Error($"{Complaint}value for {part.OwnName}: {damaged}");
        }
    }
}
