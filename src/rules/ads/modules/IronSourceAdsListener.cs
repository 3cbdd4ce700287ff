/*
 * Connects the mediation's events to AdsListener, writing a log line before passing each one on.
 * Interstitial and banner events go through Pass, and video events through PassVideo, which adds
 * the id the mediation doesn't give. IronSourceManager creates the one instance it uses, calls
 * ListenForEvents during Init and sets ShownVideoId before each show.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace ZLT.Ads.Internal;

/// <summary>Writes down what becomes of the mediation's advertisements, and passes it on to the game.</summary>
internal sealed class IronSourceAdsListener
{
    /// <summary>The mediation names no video; the one that was asked for last is meant.</summary>
    public string ShownVideoId { get; set; } = "";

    /// <summary>
    /// Meant to be called once, before the mediation starts; each call adds its handlers anew.
    /// </summary>
    public void ListenForEvents(IAdMediation mediation)
    {
        mediation.InterstitialReady.Add(() => Pass(AdsListener.InterstitialReceivedEvent, "Interstitial ready"));
        mediation.InterstitialLoadFailed.Add(error => Pass(AdsListener.InterstitialReceiveFailedEvent, "Interstitial load failed", error));
        mediation.InterstitialOpened.Add(() => Pass(AdsListener.InterstitialShownEvent, "Interstitial opened"));
        mediation.InterstitialClicked.Add(() => Pass(AdsListener.InterstitialClickedEvent, "Interstitial clicked"));
        mediation.InterstitialClosed.Add(() => Pass(AdsListener.InterstitialDismissedEvent, "Interstitial closed"));
        mediation.InterstitialShowFailed.Add(error => Pass(AdsListener.InterstitialShowFailedEvent, "Interstitial show failed", error));
        mediation.RewardedAvailabilityChanged.Add(ChangeAvailability);
        mediation.RewardedOpened.Add(() => PassVideo(AdsListener.RewardedVideoShownEvent, "Rewarded video opened"));
        mediation.RewardedClicked.Add(() => PassVideo(AdsListener.RewardedVideoClickedEvent, "Rewarded video clicked"));
        // The placement named by the mediation is only logged; listeners get ShownVideoId instead.
        // Reward and closing are separate signals, passed on in the order in which they come.
        mediation.RewardEarned.Add(placement => PassVideo(AdsListener.RewardedVideoReceivedRewardEvent, $"Reward earned: {placement}"));
        mediation.RewardedClosed.Add(() => PassVideo(AdsListener.RewardedVideoDismissedEvent, "Rewarded video closed"));
        mediation.RewardedShowFailed.Add(error => PassVideo(AdsListener.RewardedVideoFailedToPlayEvent, "Rewarded video show failed", error));
        mediation.BannerLoaded.Add(() => Pass(AdsListener.BannerReceivedEvent, "Banner loaded"));
        mediation.BannerLoadFailed.Add(error => Pass(AdsListener.BannerReceiveFailedEvent, "Banner load failed", error));
        mediation.BannerClicked.Add(() => Pass(AdsListener.BannerClickedEvent, "Banner clicked"));
        // Impressions go straight to analytics, with no log line here and no AdsListener event.
        mediation.ImpressionSucceeded.Add(Analytics.ReportAdImpressionEvent);
    }

    /// <summary>
    /// Only a change to available is passed on, as a received video; a change to unavailable is
    /// just logged. The id is empty because the video belongs to no slot until it is shown.
    /// </summary>
    private static void ChangeAvailability(bool isAvailable)
    {
        Log.Info($"Rewarded video available: {isAvailable}");
        if (isAvailable)
        {
            AdsListener.RewardedVideoReceivedEvent.Fire("");
        }
    }

    private static void Pass(GameEvent happening, string text, ServiceError? error = null)
    {
        Write(text, error);
        happening.Fire();
    }

    /// <summary>
    /// With an error, code and message follow the text: code 3 and message "No fill" give
    /// "Interstitial load failed: 3 No fill".
    /// </summary>
    private static void Write(string text, ServiceError? error) =>
        Log.Info(error == null ? text : $"{text}: {error.Code} {error.Message}");

    /// <summary>
    /// Reads ShownVideoId when the event arrives, not when the handler is added, so it must not
    /// change while a video is still reporting.
    /// </summary>
    private void PassVideo(GameEvent<string> happening, string text, ServiceError? error = null)
    {
        Write(text, error);
        happening.Fire(ShownVideoId);
    }
}
