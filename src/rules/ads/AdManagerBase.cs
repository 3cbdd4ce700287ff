using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Ads.Internal;
using static VortaRun.Rules.Connectivity;

namespace ZLT.Ads;

/// <summary>Manages advertisements by the operators' rules: who serves them, whether one may come now, and when the next are loaded.</summary>
public abstract class AdManagerBase<T> : MonoSingleton<T>
    where T : AdManagerBase<T>, new()
{
    private const string AdsLibVersion = "v3.0.0b";
    private const float SecondsToRequestOnSuccess = 2;
    private const float SecondsToRequestOnFail = 10;

    private AdConfigHandler configHandler = null!;
    private AdConfigDownloader downloader = null!;
    private AdOnScreen adOnScreen = null!;
    private IAdSetter? adSetter;
    private AdRequestQueue? requests;
    private bool isIngameInterstitialMain;
    private bool isBannerWanted;
    private int firstVideo;
    private bool isPreparing;
    private double entryComesBefore = double.PositiveInfinity;
    private double prefsComeBefore = double.PositiveInfinity;

    /// <summary>Whether an advertisement is on the screen, or about to be.</summary>
    public bool IsAdUnderWay => adOnScreen.IsUnderWay;

    /// <summary>Whether the start has nothing more to wait for: its advertisement is there, or there will be none.</summary>
    public bool IsInitFinished =>
        !AdsEnabled || (downloader.IsFinished && ArePrefsReadyOrTimedOut && IsInitialInterstitialCachedOrTimedOut);

    /// <summary>Whether an advertisement for the start or between races is loaded.</summary>
    public bool IsInterstitialReady => IsInternetConnected() && adSetter?.IsInterstitialLoaded() == true;

    /// <summary>Whether advertisements may come that nobody has asked for.</summary>
    protected virtual bool AdsEnabled => !IsVersionWithoutAds;

    private bool ArePrefsReadyOrTimedOut => configHandler.prefsReady || GameEngine.Clock.RealTime >= prefsComeBefore;

    private bool IsInitialInterstitialCachedOrTimedOut =>
        isIngameInterstitialMain
        || !configHandler.IsEntryInterstitialEnabled
        || !AgeGate.AgeTagFinished
        || IsInterstitialReady
        || GameEngine.Clock.RealTime >= entryComesBefore;

    private bool IsVersionWithoutAds => configHandler.config.appVersionNoAds.Contains(VersionChecker.GetBundleVersionCode());

    /// <summary>Has test advertisements served, and logs what becomes of them; to be said before the ads start.</summary>
    public static void SetTestMode(bool option) => AdParameters.current = new() { debugAdsEnabled = option, logsEnabled = option };

    /// <summary>Keeps the counters somewhere else than with the player's other preferences, once that place is ready.</summary>
    public void SetCustomPrefsMethods(Action<string, string> saveMethod, Func<string, string> loadMethod) =>
        configHandler.SetCustomPrefsMethods(saveMethod, loadMethod);

    public void MarkCustomPrefsReady()
    {
        configHandler.LoadAdPrefs();
        configHandler.IncrementSessionCounter();
    }

    /// <summary>Fetches the operators' rules, once in each run; only then are advertisements chosen.</summary>
    public void SetConfigUrl(string url)
    {
        if (!isPreparing)
        {
            isPreparing = true;
            StartCoroutine(Prepare(url));
        }
    }

    /// <summary>The menu is there, and the start waits for its advertisement.</summary>
    public void MarkSceneLoaded()
    {
        configHandler.firstSceneLoaded = true;
        entryComesBefore = GameEngine.Clock.RealTime + configHandler.config.snrTimeout;
        prefsComeBefore = GameEngine.Clock.RealTime + configHandler.config.customPrefsTimeout;
    }

    /// <summary>The game begins: from now on advertisements come between races.</summary>
    public void MarkLoaderFinished()
    {
        SwitchMainInterstitialToIngame();
        RequestInterstitial();
    }

    public bool CanShowEntryInterstitial() => AdsEnabled && configHandler.IsEntryInterstitialEnabled && IsInterstitialReady;

    /// <summary>Shows the start's advertisement if it may come; true when the game has to wait for it.</summary>
    public bool TryShowEntry()
    {
        if (!CanShowEntryInterstitial())
        {
            return false;
        }

        configHandler.ResetCountersOnEntryShow();
        ShowInterstitial();
        return true;
    }

    /// <summary>Shows an advertisement at a moment of the game if it is due; true when the game has to wait for it.</summary>
    public bool ShowInGameInterstitial(string trigger)
    {
        Logger.Log(GetDebugString());
        if (IsAdUnderWay)
        {
            return true;
        }

        if (!AdsEnabled || !configHandler.CanShowIngameInterstitial(trigger) || !IsInterstitialReady)
        {
            return false;
        }

        ShowInterstitial();
        configHandler.ResetCountersOnIngameShow();
        return true;
    }

    /// <summary>Whether a press on the slot's video brings one; who has yet to tell an age is asked first.</summary>
    public bool IsRewardedVideoReady(int adSlot) =>
        IsInternetConnected()
        && (adSetter == null ? AgeGate.AsksBeforeVideos && !IsVersionWithoutAds : adSetter.IsRewardedVideoLoaded(adSlot));

    /// <summary>Shows the slot's video, after the question for the age if need be, unless nobody wants it any more by then.</summary>
    public void ShowRewardedVideo(int adSlot, Func<bool> isWanted) => StartCoroutine(TryShowVideoC(adSlot, isWanted));

    /// <summary>Shows a strip at the lower edge of the screen as soon as there is one, but not to paying players.</summary>
    public void CreateStandardBanner()
    {
        isBannerWanted = true;
        StartCoroutine(RequestBanner());
    }

    public void DestroyBanner()
    {
        isBannerWanted = false;
        adSetter?.DestroyBanner();
    }

    /// <summary>Tells what was published, what stands between the player and the next advertisement, and what is loaded.</summary>
    public string GetDebugString() =>
        $"Current config source: {downloader.currentConfigSource}\n{configHandler.GetDebugString()}\n"
        + $"Ads enabled: {AdsEnabled}, rating: {AdHelper.AdContentFilteringVal}\n{adSetter?.GetDebugString()}";

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        AdParameters.current = AdParameters.current.WithIds();
        Logger.Log($"ZLT AdsLib {AdsLibVersion}");
        AgeTagManager.Instance.DownloadAndSetConfig(IsInternetConnected());
        configHandler = Object.AddComponent<AdConfigHandler>();
        configHandler.LoadAdPrefs();
        configHandler.IncrementSessionCounter();
        configHandler.SubConfigRefreshed = RequestInterstitial;
        downloader = new AdConfigDownloader(configHandler);
        downloader.LoadConfig();
        adOnScreen = new AdOnScreen();
        ListenForEvents();
    }

    /// <summary>Counts a moment of the game, which may bring the next advertisement nearer.</summary>
    protected void IncrementCountersForTrigger(string trigger, int amount) => configHandler.IncrementCountersForTrigger(trigger, amount);

    protected override void OnFrame() => adSetter?.Update();

    protected override void OnPause(bool isPaused) => adSetter?.OnApplicationPause(isPaused);

    private IEnumerator Prepare(string url)
    {
        StartCoroutine(downloader.DownloadNewConfig(url));
        yield return Wait.Until(() => downloader.IsFinished && AgeTagManager.isConfigSet && AgeGate.AgeTagFinished);
        if (IsVersionWithoutAds)
        {
            Logger.Log("bundleVersionCode is blacklisted, disabling ad system.");
            yield break;
        }

        InitAdMediationSource();
    }

    private void InitAdMediationSource()
    {
        AdHelper.SetMaxAdContentRating(configHandler.config.maxAdContentRating);
        adSetter = ModuleManager.InitModule(configHandler.config.mediationSwitch);
        adSetter.Init(AdParameters.current);
        requests = new AdRequestQueue(this, adSetter, () => adOnScreen.IsOpen);
        if (isIngameInterstitialMain || !configHandler.IsEntryInterstitialEnabled)
        {
            SwitchMainInterstitialToIngame();
        }

        RequestInitialAds();
    }

    /// <summary>The start waits for its advertisement; those between races have time.</summary>
    private void RequestInitialAds()
    {
        if (!isIngameInterstitialMain)
        {
            RequestInterstitial();
        }

        foreach (var slot in AdParameters.current.rewardedVideoAdUnitId.Keys.OrderBy(slot => slot != firstVideo))
        {
            requests!.EnqueueRewardedRequest(slot);
        }

        RequestInterstitial();
    }

    private void ListenForEvents()
    {
        AdsListener.InterstitialReceiveFailedEvent.Add(SwitchMainInterstitialToIngame);
        AdsListener.InterstitialReceiveFailedEvent.Add(() => RequestInterstitialIn(SecondsToRequestOnFail));
        AdsListener.InterstitialShowFailedEvent.Add(() => RequestInterstitialIn(SecondsToRequestOnFail));
        AdsListener.InterstitialDismissedEvent.Add(SwitchMainInterstitialToIngame);
        AdsListener.InterstitialDismissedEvent.Add(() => RequestInterstitialIn(SecondsToRequestOnSuccess));
        AdsListener.RewardedVideoReceiveFailedEvent.Add(id => RequestVideoIn(SecondsToRequestOnFail, id));
        AdsListener.RewardedVideoFailedToPlayEvent.Add(id => RequestVideoIn(SecondsToRequestOnFail, id));
        AdsListener.RewardedVideoDismissedEvent.Add(id => RequestVideoIn(SecondsToRequestOnSuccess, id));
        AdsListener.BannerReceiveFailedEvent.Add(() => StartCoroutine(After(SecondsToRequestOnFail, () => StartCoroutine(RequestBanner()))));
    }

    /// <summary>The start has had its advertisement, or gets none: all further ones come between races.</summary>
    private void SwitchMainInterstitialToIngame()
    {
        isIngameInterstitialMain = true;
        adSetter?.SwitchMainInterstitialToIngame();
    }

    private void ShowInterstitial()
    {
        Logger.Log("Showing interstitial");
        adOnScreen.Expect(configHandler.config.snrIngameTimeout);
        adSetter!.ShowInterstitial();
    }

    private IEnumerator RequestBanner()
    {
        yield return Wait.Until(() => adSetter != null);
        if (isBannerWanted && AdsEnabled)
        {
            adSetter!.LoadBanner();
        }
    }

    /// <summary>Keeps an advertisement at hand, if the rules may ever ask for one.</summary>
    private void RequestInterstitial()
    {
        var mayCome = isIngameInterstitialMain ? configHandler.AreAnyIngameInterstitialsActive : configHandler.IsEntryInterstitialEnabled;
        if (AdsEnabled && mayCome && adSetter?.IsInterstitialLoaded() == false)
        {
            requests!.EnqueueInterstitialRequest();
        }
    }

    private void RequestInterstitialIn(float seconds) => StartCoroutine(After(seconds, RequestInterstitial));

    private void RequestVideoIn(float seconds, string adUnitId)
    {
        var slot = AdParameters.current.GetRewardedVideoAdSlot(adUnitId);
        if (slot > 0)
        {
            StartCoroutine(After(seconds, () => requests?.EnqueueRewardedRequest(slot)));
        }
    }

    private static IEnumerator After(float seconds, Action task)
    {
        yield return Wait.RealSeconds(seconds);
        task();
    }

    private IEnumerator TryShowVideoC(int slot, Func<bool> isWanted)
    {
        if (adSetter == null)
        {
            firstVideo = slot;
            yield return AgeGate.Pass();
            adOnScreen.Expect(LimitedWait.ServiceSeconds);
            yield return Wait.Until(() => adSetter?.IsRewardedVideoLoaded(slot) == true || !IsAdUnderWay || !isWanted());
        }

        if (!isWanted())
        {
            adOnScreen.End();
            yield break;
        }

        if (adSetter?.IsRewardedVideoLoaded(slot) != true)
        {
            AdsListener.RewardedVideoFailedToPlayEvent.Fire(AdParameters.current.GetRewardedVideoAdUnitId(slot));
            yield break;
        }

        Logger.Log($"Showing rewarded video, adUnitId: {AdParameters.current.GetRewardedVideoAdUnitId(slot)}");
        adOnScreen.Expect(configHandler.config.snrRewardedTimeout);
        adSetter.ShowRewardedVideo(slot);
        configHandler.DecrementCountersOnVideoShow();
    }
}
