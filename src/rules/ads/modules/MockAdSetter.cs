/*
 * Imitates an ad network for trying out the game's ad handling. Fetches go to MockAdLoader, which
 * answers after a delay, and shows open a MockAd sheet whose buttons decide the outcome. Both
 * report through the same AdsListener events as real networks do. Loaded state is one flag for
 * interstitials and one for videos, whatever the slot.
 */
using ZLT.Ads.Internal;

namespace ZLT.Ads;

/// <summary>Plays all advertisements without a network: a developer decides how each one ends.</summary>
public sealed class MockAdSetter : IAdSetter
{
    private string interstitialId = "";
    private string ingameId = "";
    private bool isInterstitialLoaded;
    private bool rewardedLoaded;

    public MockAdLoader adLoader { get; } = new();

    public void Init(AdParameters parameters) =>
        (interstitialId, ingameId) = (parameters.entryInterstitialAdUnitId, parameters.ingameInterstitialAdUnitId);

    public void LoadBanner() => Logger.LogWarning("Mock banners arent supported");

    public void HideBanner()
    {
    }

    public void DestroyBanner()
    {
    }

    /// <summary>
    /// The answer comes after the loader's delay, 3 seconds unless changed. While an id is being
    /// waited for, a second request for it is dropped and brings no event of its own.
    /// </summary>
    public void FetchInterstitial() => adLoader.RequestAd(interstitialId, isLoaded =>
    {
        isInterstitialLoaded = isLoaded;
        (isLoaded ? AdsListener.InterstitialReceivedEvent : AdsListener.InterstitialReceiveFailedEvent).Fire();
    });

    public void ShowInterstitial()
    {
        // Cleared before the events, so a handler that asks during them already finds the
        // interstitial used up. The flag isn't checked here: the sheet opens either way.
        isInterstitialLoaded = false;
        AdsListener.InterstitialShownEvent.Fire();
        MockAd.Show(interstitialId, isRewarded: false, _ => AdsListener.InterstitialDismissedEvent.Fire());
    }

    public bool IsInterstitialLoaded() => isInterstitialLoaded;

    /// <summary>
    /// Only the id changes; the loaded flag stays as it was.
    /// </summary>
    public void SwitchMainInterstitialToIngame() => interstitialId = ingameId;

    public void FetchRewardedVideo(int adSlot)
    {
        var id = AdParameters.current.GetRewardedVideoAdUnitId(adSlot);
        adLoader.RequestAd(id, isLoaded =>
        {
            // Shared by all slots, so the load that finished last decides what
            // IsRewardedVideoLoaded says for each of them.
            rewardedLoaded = isLoaded;
            (isLoaded ? AdsListener.RewardedVideoReceivedEvent : AdsListener.RewardedVideoReceiveFailedEvent).Fire(id);
        });
    }

    public void ShowRewardedVideo(int adSlot)
    {
        var id = AdParameters.current.GetRewardedVideoAdUnitId(adSlot);
        rewardedLoaded = false;
        AdsListener.RewardedVideoShownEvent.Fire(id);
        MockAd.Show(id, isRewarded: true, isWatched =>
        {
            (isWatched ? AdsListener.RewardedVideoReceivedRewardEvent : AdsListener.RewardedVideoReceiveRewardFailedEvent).Fire(id);
            // Follows the reward outcome, in the same order as
            // AdMobAdsListener.RewardedVideoClosed.
            AdsListener.RewardedVideoDismissedEvent.Fire(id);
        });
    }

    public bool IsRewardedVideoLoaded(int adSlot) => rewardedLoaded;

    public string GetDebugString() => $"Cached:\n- Interstitial: {isInterstitialLoaded}\n- Rewarded: {rewardedLoaded}\n";

    public void OnApplicationPause(bool pauseStatus)
    {
    }

    public void Update()
    {
    }
}
