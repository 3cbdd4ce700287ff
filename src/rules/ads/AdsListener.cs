using VortaRun.Engine;

namespace ZLT.Ads;

/// <summary>
/// What becomes of the advertisements, whichever module serves them, always on the main thread. Events of videos carry the
/// id of the video; a module that doesn't know it leaves it empty.
/// </summary>
public static class AdsListener
{
    public static GameEvent InterstitialReceivedEvent { get; } = new();

    public static GameEvent InterstitialReceiveFailedEvent { get; } = new();

    /// <summary>An advertisement covers the screen.</summary>
    public static GameEvent InterstitialShownEvent { get; } = new();

    public static GameEvent InterstitialClickedEvent { get; } = new();

    public static GameEvent InterstitialDismissedEvent { get; } = new();

    /// <summary>An advertisement never appeared; no dismissal follows.</summary>
    public static GameEvent InterstitialShowFailedEvent { get; } = new();

    public static GameEvent BannerReceivedEvent { get; } = new();

    public static GameEvent BannerReceiveFailedEvent { get; } = new();

    public static GameEvent BannerClickedEvent { get; } = new();

    public static GameEvent<string> RewardedVideoReceivedEvent { get; } = new();

    public static GameEvent<string> RewardedVideoReceiveFailedEvent { get; } = new();

    /// <summary>A video covers the screen.</summary>
    public static GameEvent<string> RewardedVideoShownEvent { get; } = new();

    public static GameEvent<string> RewardedVideoClickedEvent { get; } = new();

    /// <summary>The player has earned the reward; the dismissal follows.</summary>
    public static GameEvent<string> RewardedVideoReceivedRewardEvent { get; } = new();

    /// <summary>The player left a video early; the dismissal follows.</summary>
    public static GameEvent<string> RewardedVideoReceiveRewardFailedEvent { get; } = new();

    public static GameEvent<string> RewardedVideoDismissedEvent { get; } = new();

    /// <summary>A video never appeared; no dismissal follows.</summary>
    public static GameEvent<string> RewardedVideoFailedToPlayEvent { get; } = new();
}
