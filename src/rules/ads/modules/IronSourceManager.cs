using VortaRun.Game.Core;
using VortaRun.Services;

namespace ZLT.Ads.Internal;

/// <summary>Serves advertisements through the mediation, which keeps one interstitial and one video for all places.</summary>
public sealed class IronSourceManager : IAdSetter
{
    private const string AppKeySetting = "ad_mediation_app_key";

    /// <summary>The mediation names no video; the one that was asked for last is meant.</summary>
    private string shownVideoId = "";

    private static IAdMediation Mediation => Hosted.AdMediation;

    public void Init(AdParameters parameters)
    {
        SetAgeTagData();
        ListenForEvents();
        Mediation.SetDebug(parameters.debugAdsEnabled);
        Mediation.Start(PrivateSettings.Find(AppKeySetting) ?? "");
    }

    public void LoadBanner()
    {
        TagRequest();
        Mediation.LoadBanner();
    }

    /// <summary>The mediation knows no hidden banners; the next one is loaded anew.</summary>
    public void HideBanner() => DestroyBanner();

    public void DestroyBanner() => Mediation.DestroyBanner();

    public void FetchInterstitial()
    {
        TagRequest();
        Mediation.LoadInterstitial();
    }

    public void ShowInterstitial() => Mediation.ShowInterstitial();

    public bool IsInterstitialLoaded() => Mediation.IsInterstitialReady;

    public void SwitchMainInterstitialToIngame()
    {
    }

    /// <summary>The mediation loads videos by itself; it only has to know for whom.</summary>
    public void FetchRewardedVideo(int adSlot) => TagRequest();

    public void ShowRewardedVideo(int adSlot)
    {
        shownVideoId = AdParameters.current.GetRewardedVideoAdUnitId(adSlot);
        Mediation.ShowRewarded(GetAdPlacementFromAdSlot(adSlot));
    }

    public bool IsRewardedVideoLoaded(int adSlot) => Mediation.IsRewardedAvailable;

    public string GetDebugString() => $"Cached:\n- Interstitial: {IsInterstitialLoaded()}\n- Rewarded: {Mediation.IsRewardedAvailable}\n";

    public void OnApplicationPause(bool pauseStatus) => Mediation.Pause(pauseStatus);

    public void Update()
    {
    }

    private static string GetAdPlacementFromAdSlot(int adSlot) => adSlot switch
    {
        1 => "daily",
        2 => "skip",
        3 => "fuel",
        4 => "free_reward",
        5 => "minigame",
        6 => "hard",
        _ => "DefaultRewardedVideo",
    };

    private static void SetAgeTagData()
    {
        if (AdHelper.Gettag_for_under_age_of_consentVal() is { } isUnderAge)
        {
            // Children can't consent, and grown-ups have not been asked.
            Mediation.SetConsent(false);
            Mediation.SetMetadata("do_not_sell", isUnderAge ? "true" : "false");
        }

        Mediation.SetMetadata("max_content_rating", $"{AdHelper.AdContentFilteringVal}");
        TagRequest();
    }

    private static void TagRequest()
    {
        SetTag("AdMob_TFCD", AdHelper.GetTagForChildDirectedTreatmentVal());
        SetTag("AdMob_TFUA", AdHelper.Gettag_for_under_age_of_consentVal());
    }

    private static void SetTag(string key, bool? tag)
    {
        if (tag != null)
        {
            Mediation.SetMetadata(key, tag.Value ? "true" : "false");
        }
    }

    private void ListenForEvents()
    {
        Mediation.InterstitialReady.Add(AdsListener.InterstitialReceivedEvent.Fire);
        Mediation.InterstitialLoadFailed.Add(_ => AdsListener.InterstitialReceiveFailedEvent.Fire());
        Mediation.InterstitialOpened.Add(AdsListener.InterstitialShownEvent.Fire);
        Mediation.InterstitialClicked.Add(AdsListener.InterstitialClickedEvent.Fire);
        Mediation.InterstitialClosed.Add(AdsListener.InterstitialDismissedEvent.Fire);
        Mediation.InterstitialShowFailed.Add(_ => AdsListener.InterstitialShowFailedEvent.Fire());
        Mediation.RewardedAvailabilityChanged.Add(isAvailable =>
        {
            if (isAvailable)
            {
                AdsListener.RewardedVideoReceivedEvent.Fire("");
            }
        });
        Mediation.RewardedOpened.Add(() => AdsListener.RewardedVideoShownEvent.Fire(shownVideoId));
        Mediation.RewardedClicked.Add(() => AdsListener.RewardedVideoClickedEvent.Fire(shownVideoId));
        Mediation.RewardEarned.Add(_ => AdsListener.RewardedVideoReceivedRewardEvent.Fire(shownVideoId));
        Mediation.RewardedClosed.Add(() => AdsListener.RewardedVideoDismissedEvent.Fire(shownVideoId));
        Mediation.RewardedShowFailed.Add(_ => AdsListener.RewardedVideoFailedToPlayEvent.Fire(shownVideoId));
        Mediation.BannerLoaded.Add(AdsListener.BannerReceivedEvent.Fire);
        Mediation.BannerLoadFailed.Add(_ => AdsListener.BannerReceiveFailedEvent.Fire());
        Mediation.BannerClicked.Add(AdsListener.BannerClickedEvent.Fire);
        Mediation.ImpressionSucceeded.Add(Analytics.ReportAdImpressionEvent);
    }
}
