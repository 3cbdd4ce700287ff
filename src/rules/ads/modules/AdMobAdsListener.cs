/*
 * Handles ad events for AdMobManager, which subscribes these methods to the events of its ad
 * wrappers. Each method writes a log line and then fires the matching AdsListener event, so the
 * log entry is there before game code reacts. Interstitial and banner events are fired without the
 * id, which survives only in the log, while rewarded video events carry it on. No state is kept
 * here.
 */
using VortaRun.Engine;

namespace ZLT.Ads.Internal;

/// <summary>Writes down what becomes of the ad network's advertisements, and passes it on to the game.</summary>
internal static class AdMobAdsListener
{
    public static void InterstitialLoaded(string id)
    {
        Log.Info($"Interstitial ad load success: {id}");
        AdsListener.InterstitialReceivedEvent.Fire();
    }

    /// <summary>
    /// Takes the id because the wrapper's failure event passes both id and reason; only the reason
    /// is written down.
    /// </summary>
    public static void InterstitialLoadFail(string id, string message)
    {
        Log.Info($"Ad load failure: {message}");
        AdsListener.InterstitialReceiveFailedEvent.Fire();
    }

    public static void InterstitialClosed(string id)
    {
        Log.Info($"Ad closed: {id}");
        AdsListener.InterstitialDismissedEvent.Fire();
    }

    public static void InterstitialClicked(string id)
    {
        Log.Info($"Interstitial ad clicked: {id}");
        AdsListener.InterstitialClickedEvent.Fire();
    }

    public static void RewardedVideoLoaded(string id)
    {
        Log.Info($"Rewarded video load success: {id}");
        AdsListener.RewardedVideoReceivedEvent.Fire(id);
    }

    public static void RewardedVideoLoadFail(string id, string message)
    {
        Log.Info($"Rewarded video load failure, id: {id}, message: {message}");
        AdsListener.RewardedVideoReceiveFailedEvent.Fire(id);
    }

    /// <summary>
    /// Fires two events for each closing: first the outcome, then the dismissal. With rewardEarned
    /// false that is RewardedVideoReceiveRewardFailedEvent followed by RewardedVideoDismissedEvent.
    /// Keep this order, so that the outcome is announced before the video counts as over.
    /// </summary>
    public static void RewardedVideoClosed(string id, bool rewardEarned)
    {
        Log.Info($"Rewarded video closed: {id} rewardEarned: {rewardEarned}");
        (rewardEarned ? AdsListener.RewardedVideoReceivedRewardEvent : AdsListener.RewardedVideoReceiveRewardFailedEvent).Fire(id);
        AdsListener.RewardedVideoDismissedEvent.Fire(id);
    }

    public static void RewardedVideoClicked(string id)
    {
        Log.Info($"Rewarded video ad clicked: {id}");
        AdsListener.RewardedVideoClickedEvent.Fire(id);
    }

    public static void BannerLoaded(string id)
    {
        Log.Info($"Banner ad load success: {id}");
        AdsListener.BannerReceivedEvent.Fire();
    }

    public static void BannerLoadFailed(string id, string message)
    {
        Log.Info($"Banner ad load failed: {id}, message: {message}");
        AdsListener.BannerReceiveFailedEvent.Fire();
    }

    public static void BannerClicked(string id)
    {
        Log.Info($"Banner ad clicked: {id}");
        AdsListener.BannerClickedEvent.Fire();
    }
}
