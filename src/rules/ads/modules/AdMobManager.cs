/*
 * Runs banners, two interstitials and a rewarded video per slot on Hosted.AdNetwork. Init comes
 * first, as it creates the interstitial and video wrappers; the banner is made only when
 * LoadBanner needs it. The wrappers put their callbacks into one shared queue, and Update empties
 * it, so the AdsListener events they lead to are fired from there. Callers see a single
 * interstitial, which is the entry one until SwitchMainInterstitialToIngame is called.
 */
using VortaRun.Services;
using ZLT.Ads.Wrappers;
using ZLT.Networking;

namespace ZLT.Ads.Internal;

/// <summary>Serves single advertisements of the ad network, one video for each slot.</summary>
public sealed class AdMobManager : IAdSetter
{
    /// <summary>
    /// Shared by all wrappers, which only add to it; Update alone takes reports out.
    /// </summary>
    private readonly BlockingQueue<Action> pendingActionQueue = new();
    private readonly Dictionary<int, RewardedVideoWrapper> rewardedVideos = [];
    /// <summary>
    /// Null until Init has run, so fetching, showing or querying interstitials, and GetDebugString,
    /// need Init before them.
    /// </summary>
    private InterstitialAdWrapper entryInterstitial = null!;
    private InterstitialAdWrapper ingameInterstitial = null!;
    /// <summary>
    /// Null before the first LoadBanner and again after DestroyBanner.
    /// </summary>
    private BannerAdWrapper? banner;
    private string bannerAdUnitId = "";
    private bool isEntryMain = true;

    /// <summary>
    /// Worked out at each call, so after the switch fetching, showing and querying all turn to the
    /// in-game interstitial together. An entry one that is still loaded then appears only in
    /// GetDebugString.
    /// </summary>
    private InterstitialAdWrapper MainInterstitial => isEntryMain ? entryInterstitial : ingameInterstitial;

    public void Init(AdParameters parameters)
    {
        // The age and rating settings go in before any placement exists, so no load made through
        // this class can precede them.
        Hosted.AdNetwork.Configure(new AdRequestSettings
        {
            MaxContentRating = $"{AdHelper.AdContentFilteringVal}",
            IsUnderAgeOfConsent = AdHelper.Gettag_for_under_age_of_consentVal(),
            IsChildDirected = AdHelper.GetTagForChildDirectedTreatmentVal(),
            IsTest = parameters.debugAdsEnabled,
        });
        Hosted.AdNetwork.Initialize();
        entryInterstitial = CreateInterstitial(parameters.entryInterstitialAdUnitId);
        ingameInterstitial = CreateInterstitial(parameters.ingameInterstitialAdUnitId);
        bannerAdUnitId = parameters.phoneBannerAdUnitId;
        foreach (var (slot, id) in parameters.rewardedVideoAdUnitId)
        {
            // An empty id gets a wrapper too; Load later refuses to fetch for it.
            rewardedVideos[slot] = CreateRewardedVideo(id);
        }
    }

    public void LoadBanner()
    {
        // Without an id no banner is ever created, and HideBanner and DestroyBanner then do
        // nothing.
        if (HasId(bannerAdUnitId))
        {
            banner ??= CreateBanner(bannerAdUnitId);
            banner.Load();
            // Needed for a banner that is being reused: HideBanner may have made it invisible.
            banner.SetVisibility(true);
        }
    }

    public void HideBanner() => banner?.SetVisibility(false);

    public void DestroyBanner()
    {
        banner?.Dispose();
        // Forgetting the disposed banner makes the next LoadBanner create a new one.
        banner = null;
    }

    public void FetchInterstitial() => Load(MainInterstitial);

    /// <summary>
    /// If nothing is loaded, the wrapper queues a failure, which comes out of Update as
    /// InterstitialShowFailedEvent.
    /// </summary>
    public void ShowInterstitial() => MainInterstitial.Show();

    public bool IsInterstitialLoaded() => MainInterstitial.IsLoaded;

    public void SwitchMainInterstitialToIngame() => isEntryMain = false;

    public void FetchRewardedVideo(int adSlot)
    {
        // An unknown slot is passed over without any event.
        if (rewardedVideos.TryGetValue(adSlot, out var video))
        {
            Load(video);
        }
    }

    public void ShowRewardedVideo(int adSlot)
    {
        if (rewardedVideos.TryGetValue(adSlot, out var video))
        {
            video.Show();
        }
        else
        {
            // An unknown slot has no wrapper to report the failure, so it is fired here, at once
            // and with an empty id, to give the caller an end to its show.
            AdsListener.RewardedVideoFailedToPlayEvent.Fire("");
        }
    }

    public bool IsRewardedVideoLoaded(int adSlot) => rewardedVideos.GetValueOrDefault(adSlot) is { IsLoaded: true };

    public string GetDebugString() =>
        $"Cached:\n- {(isEntryMain ? "[Main] " : "")}Entry: {entryInterstitial.IsLoaded}\n"
        + $"- {(isEntryMain ? "" : "[Main] ")}Ingame: {ingameInterstitial.IsLoaded}\n"
        + string.Concat(rewardedVideos.Select(video => $"- Rewarded {video.Key}: {video.Value.IsLoaded}\n"));

    public void OnApplicationPause(bool pauseStatus)
    {
    }

    public void Update()
    {
        // Runs until the queue is empty, so a report queued by a handler meanwhile, such as a
        // failed show, is still handled in this frame.
        while (pendingActionQueue.DequeueNonBlocking() is { } report)
        {
            report();
        }

        // Comes after the reports, so the videos are updated with this frame's callbacks already
        // handled.
        foreach (var video in rewardedVideos.Values)
        {
            video.Update();
        }
    }

    private static void Load(AdWrapper ad)
    {
        if (HasId(ad.id))
        {
            ad.Load();
        }
    }

    /// <summary>A build leaves the id of a place empty that is to stay without advertisements.</summary>
    private static bool HasId(string id)
    {
        if (id.Length == 0)
        {
            Logger.LogWarning("Ad id cant be null or empty, placement will be disabled");
        }
        return id.Length > 0;
    }

    /// <summary>
    /// Both interstitials are wired to the same events, which carry no id, so game code can't tell
    /// from them which of the two is meant.
    /// </summary>
    private InterstitialAdWrapper CreateInterstitial(string id)
    {
        var ad = new InterstitialAdWrapper(id, Hosted.AdNetwork.CreateInterstitial(id), pendingActionQueue);
        ad.AdLoadSuccessEvent.Add(AdMobAdsListener.InterstitialLoaded);
        ad.AdLoadFailEvent.Add(AdMobAdsListener.InterstitialLoadFail);
        ad.AdWillPlayEvent.Add(_ => AdsListener.InterstitialShownEvent.Fire());
        ad.AdClickedEvent.Add(AdMobAdsListener.InterstitialClicked);
        ad.AdClosedEvent.Add(AdMobAdsListener.InterstitialClosed);
        ad.AdShowFailedEvent.Add(_ => AdsListener.InterstitialShowFailedEvent.Fire());
        return ad;
    }

    /// <summary>
    /// Unlike those of interstitials, all these events keep the id, so a listener can match them to
    /// the video it asked for.
    /// </summary>
    private RewardedVideoWrapper CreateRewardedVideo(string id)
    {
        var video = new RewardedVideoWrapper(id, Hosted.AdNetwork.CreateRewarded(id), pendingActionQueue);
        video.AdLoadSuccessEvent.Add(AdMobAdsListener.RewardedVideoLoaded);
        video.AdLoadFailEvent.Add(AdMobAdsListener.RewardedVideoLoadFail);
        video.AdWillPlayEvent.Add(AdsListener.RewardedVideoShownEvent.Fire);
        video.AdClickedEvent.Add(AdMobAdsListener.RewardedVideoClicked);
        video.AdClosedEvent.Add(AdMobAdsListener.RewardedVideoClosed);
        video.AdShowFailedEvent.Add(AdsListener.RewardedVideoFailedToPlayEvent.Fire);
        return video;
    }

    private BannerAdWrapper CreateBanner(string id)
    {
        var strip = new BannerAdWrapper(id, Hosted.AdNetwork.CreateBanner(id), pendingActionQueue);
        strip.LoadSuccessEvent.Add(AdMobAdsListener.BannerLoaded);
        strip.LoadFailEvent.Add(AdMobAdsListener.BannerLoadFailed);
        strip.ClickedEvent.Add(AdMobAdsListener.BannerClicked);
        return strip;
    }
}
