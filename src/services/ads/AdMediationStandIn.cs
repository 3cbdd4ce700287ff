using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>A mediation with one network, whose rewarded video is always loaded again by itself.</summary>
public sealed class AdMediationStandIn : StandIn, IAdMediation
{
    private const string NetworkName = "Test network";

    private bool isStarted;

    public AdMediationStandIn(ServiceEnvironment environment)
        : base(environment) => environment.Network.Changed.Add(_ => LoadRewarded());

    public string Version => "1.0";

    public GameEvent InterstitialReady { get; } = new();

    public GameEvent<ServiceError> InterstitialLoadFailed { get; } = new();

    public GameEvent InterstitialClosed { get; } = new();

    public GameEvent<ServiceError> InterstitialShowFailed { get; } = new();

    public GameEvent<bool> RewardedAvailabilityChanged { get; } = new();

    public GameEvent<string> RewardEarned { get; } = new();

    public GameEvent RewardedClosed { get; } = new();

    public GameEvent<ServiceError> RewardedShowFailed { get; } = new();

    public GameEvent BannerLoaded { get; } = new();

    public GameEvent<ServiceError> BannerLoadFailed { get; } = new();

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

    public void LoadInterstitial() => Answer("load interstitial", () => IsInterstitialReady = true)
        .Then(call => Fire(call, InterstitialReady, InterstitialLoadFailed));

    public void ShowInterstitial()
    {
        var wasReady = IsInterstitialReady;
        IsInterstitialReady = false;
        AskPlayer("show interstitial", () => AdScreen.Open(isRewarded: false, wasReady), _ => true).Then(call =>
        {
            NoteImpression(call.IsSuccess, "interstitial");
            Fire(call, InterstitialClosed, InterstitialShowFailed);
        });
    }

    public void ShowRewarded(string placement)
    {
        var wasAvailable = IsRewardedAvailable;
        SetAvailable(false);
        AskPlayer($"show rewarded {placement}", () => AdScreen.Open(isRewarded: true, wasAvailable), answer => answer.Accepted)
            .Then(call =>
            {
                NoteImpression(call.IsSuccess, placement);
                if (call.IsSuccess && call.Value)
                {
                    RewardEarned.Fire(placement);
                }
                Fire(call, RewardedClosed, RewardedShowFailed);
                LoadRewarded();
            });
    }

    public void LoadBanner() => Answer("load banner", () => true).Then(call => Fire(call, BannerLoaded, BannerLoadFailed));

    public void DestroyBanner() => Note("destroy banner");

    public void Pause(bool isPaused) => Note(isPaused ? "pause" : "resume");

    private static void Fire(ServiceCall<bool> call, GameEvent success, GameEvent<ServiceError> failure)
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

    private void LoadRewarded()
    {
        if (isStarted && !IsRewardedAvailable)
        {
            Answer("load rewarded", () => true).Then(call => SetAvailable(call.IsSuccess));
        }
    }

    private void SetAvailable(bool isAvailable)
    {
        if (IsRewardedAvailable != isAvailable)
        {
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
