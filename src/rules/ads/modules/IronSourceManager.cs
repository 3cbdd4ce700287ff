/*
 * Passes ad requests on to Hosted.AdMediation, whose events come back to the game through an
 * IronSourceAdsListener. Init sets the age data, adds the listener and only then starts the
 * mediation. Since one interstitial and one video serve all places, slots matter only when a video
 * is shown, where they choose its id and placement name.
 */
using VortaRun.Services;

namespace ZLT.Ads.Internal;

/// <summary>Serves advertisements through the mediation, which keeps one interstitial and one video for all places.</summary>
public sealed class IronSourceManager : IAdSetter
{
    private const string AppKeySetting = "ad_mediation_app_key";

    private readonly IronSourceAdsListener listener = new();

    private static IAdMediation Mediation => Hosted.AdMediation;

    public void Init(AdParameters parameters)
    {
        // Age data and listener come before Start, so the mediation begins with the tags set and
        // its first events find a handler.
        SetAgeTagData();
        listener.ListenForEvents(Mediation);
        Mediation.SetDebug(parameters.debugAdsEnabled);
        Mediation.Start(PrivateSettings.Find(AppKeySetting) ?? "");
    }

    public void LoadBanner()
    {
        // Tags are sent again ahead of the load, so an age answer that changed since Init applies
        // to this request.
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

    /// <summary>
    /// There is only one interstitial, so nothing has to be switched.
    /// </summary>
    public void SwitchMainInterstitialToIngame()
    {
    }

    /// <summary>The mediation loads videos by itself; it only has to know for whom.</summary>
    public void FetchRewardedVideo(int adSlot) => TagRequest();

    public void ShowRewardedVideo(int adSlot)
    {
        // Must precede ShowRewarded: the listener puts this id on the events that the show sets
        // off.
        listener.ShownVideoId = AdParameters.current.GetRewardedVideoAdUnitId(adSlot);
        Mediation.ShowRewarded(GetAdPlacementFromAdSlot(adSlot));
    }

    /// <summary>
    /// The answer is the same for every slot, as they share one video.
    /// </summary>
    public bool IsRewardedVideoLoaded(int adSlot) => Mediation.IsRewardedAvailable;

    public string GetDebugString() => $"Cached:\n- Interstitial: {IsInterstitialLoaded()}\n- Rewarded: {Mediation.IsRewardedAvailable}\n";

    public void OnApplicationPause(bool pauseStatus) => Mediation.Pause(pauseStatus);

    public void Update()
    {
    }

    /// <summary>
    /// Names the placement for a slot: 3 gives "fuel", while a slot outside 1 to 6, such as 9,
    /// gives "DefaultRewardedVideo".
    /// </summary>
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
        // Null means that there is no answer about age; consent and "do_not_sell" are then left
        // unset.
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

    /// <summary>
    /// Sends "true" or "false"; for null it sends nothing, so an unknown age isn't reported as a
    /// no.
    /// </summary>
    private static void SetTag(string key, bool? tag)
    {
        if (tag != null)
        {
            Mediation.SetMetadata(key, tag.Value ? "true" : "false");
        }
    }
}
