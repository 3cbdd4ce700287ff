/*
 * Plays the part of an advertising mediation, turning the outcome of each load and show into game
 * events. An interstitial is loaded on request and used up by one show. The rewarded video loads
 * itself: on Start, after each show, when the network changes and some seconds after a failed
 * load. LoadRewarded does nothing before Start, so Start has to come first for rewarded videos.
 * Both kinds share the counter that numbers the screens, and the banner stays until DestroyBanner.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>A mediation with one network, whose rewarded video is always loaded again by itself.</summary>
public sealed class AdMediationStandIn : StandIn, IAdMediation
{
    private const string NetworkName = "Test network";
    private const double SecondsToTryAgain = 10;

    /// <summary>
    /// Null while no banner is on the screen.
    /// </summary>
    private BannerStrip? banner;
    private bool isStarted;
    /// <summary>
    /// Counts attempts rather than screens seen: it is raised before AdScreen.Open can throw for an
    /// advertisement that is not loaded.
    /// </summary>
    private int shown;

    /// <summary>
    /// Any network change may trigger a load, whatever it changed to; LoadRewarded itself decides
    /// whether one is needed.
    /// </summary>
    public AdMediationStandIn(ServiceEnvironment environment)
        : base(environment) => environment.Network.Changed.Add(_ => LoadRewarded());

    public GameEvent InterstitialReady { get; } = new();

    public GameEvent<ServiceError> InterstitialLoadFailed { get; } = new();

    public GameEvent InterstitialOpened { get; } = new();

    public GameEvent InterstitialClicked { get; } = new();

    public GameEvent InterstitialClosed { get; } = new();

    public GameEvent<ServiceError> InterstitialShowFailed { get; } = new();

    public GameEvent<bool> RewardedAvailabilityChanged { get; } = new();

    public GameEvent RewardedOpened { get; } = new();

    public GameEvent RewardedClicked { get; } = new();

    public GameEvent<string> RewardEarned { get; } = new();

    public GameEvent RewardedClosed { get; } = new();

    public GameEvent<ServiceError> RewardedShowFailed { get; } = new();

    public GameEvent BannerLoaded { get; } = new();

    public GameEvent<ServiceError> BannerLoadFailed { get; } = new();

    public GameEvent BannerClicked { get; } = new();

    public GameEvent<AdImpression> ImpressionSucceeded { get; } = new();

    public bool IsInterstitialReady { get; private set; }

    public bool IsRewardedAvailable { get; private set; }

    public void SetConsent(bool isGiven) => Note($"consent {isGiven}");

    public void SetMetadata(string key, string value) => Note($"metadata {key}={value}");

    public void Start(string appKey)
    {
        Note("start");
        isStarted = true;
        LoadRewarded();
    }

    /// <summary>
    /// The flag is set while the answer is made, so listeners of InterstitialReady already find
    /// IsInterstitialReady true.
    /// </summary>
    public void LoadInterstitial() => Answer("load interstitial", () => IsInterstitialReady = true)
        .Then(call => Fire(call, InterstitialReady, InterstitialLoadFailed));

    public void ShowInterstitial()
    {
        // The flag is read before it is cleared, because Open needs the old value. Clearing it at
        // once means that one load pays for one show, even when that show fails.
        var wasReady = IsInterstitialReady;
        IsInterstitialReady = false;
        AskPlayer("show interstitial", () => Open(isRewarded: false, wasReady), _ => true).Then(call =>
        {
            NoteImpression(call.IsSuccess, "interstitial");
            Fire(call, InterstitialClosed, InterstitialShowFailed);
        });
    }

    public void ShowRewarded(string placement)
    {
        // As with interstitials, the old value is kept for Open; here clearing it also tells
        // listeners that the video is gone.
        var wasAvailable = IsRewardedAvailable;
        SetAvailable(false);
        AskPlayer($"show rewarded {placement}", () => Open(isRewarded: true, wasAvailable), answer => answer.Accepted)
            .Then(call =>
            {
                // Listeners hear of the impression first, then of a reward, then of the closing. A
                // player who leaves early causes an impression and a closing but no reward.
                NoteImpression(call.IsSuccess, placement);
                if (call.IsSuccess && call.Value)
                {
                    RewardEarned.Fire(placement);
                }
                Fire(call, RewardedClosed, RewardedShowFailed);
                // The show used up the video whether it succeeded or failed, so the next one is
                // requested in both cases.
                LoadRewarded();
            });
    }

    /// <summary>
    /// Loading again while a strip is up keeps that strip and still fires BannerLoaded.
    /// </summary>
    public void LoadBanner() => Answer("load banner", () => banner ??= BannerStrip.Show(BannerClicked.Fire))
        .Then(call => Fire(call, BannerLoaded, BannerLoadFailed));

    public void DestroyBanner()
    {
        banner?.Object.Destroy();
        // Forgetting the strip lets the next LoadBanner make a new one; without this, it would
        // hand back the destroyed one.
        banner = null;
    }

    public void SetDebug(bool isOn) => Note($"debug {isOn}");

    public void Pause(bool isPaused) => Note(isPaused ? "pause" : "resume");

    private static void Fire<T>(ServiceCall<T> call, GameEvent success, GameEvent<ServiceError> failure)
    {
        if (call.IsSuccess)
        {
            success.Fire();
        }
        else
        {
            failure.Fire(call.Error!);
        }
    }

    /// <summary>
    /// AdScreen.Open throws when nothing was loaded, so the opened event fires for loaded
    /// advertisements alone and the failure reaches the caller through the service call.
    /// </summary>
    private AdScreen Open(bool isRewarded, bool isLoaded)
    {
        var screen = AdScreen.Open(isRewarded, isLoaded, ++shown, (isRewarded ? RewardedClicked : InterstitialClicked).Fire);
        (isRewarded ? RewardedOpened : InterstitialOpened).Fire();
        return screen;
    }

    private void LoadRewarded()
    {
        if (isStarted && !IsRewardedAvailable)
        {
            Answer("load rewarded", () => true).Then(call =>
            {
                SetAvailable(call.IsSuccess);
                if (!call.IsSuccess)
                {
                    // The retry passes through the same guard, so it does nothing if a video has
                    // become available in the meantime.
                    Environment.Answers.Post(LoadRewarded, SecondsToTryAgain);
                }
            });
        }
    }

    private void SetAvailable(bool isAvailable)
    {
        // Setting the value it already has raises no event, so showing an unavailable video does
        // not report a change.
        if (IsRewardedAvailable != isAvailable)
        {
            // The property changes before the event, so a listener that reads it sees the new
            // value.
            IsRewardedAvailable = isAvailable;
            Report(() => RewardedAvailabilityChanged.Fire(isAvailable));
        }
    }

    private void NoteImpression(bool wasShown, string adUnit)
    {
        if (wasShown)
        {
            ImpressionSucceeded.Fire(new AdImpression(NetworkName, adUnit, "default", 0.01));
        }
    }
}
