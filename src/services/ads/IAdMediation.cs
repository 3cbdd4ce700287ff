using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>What the mediation knows of an advertisement that was just seen.</summary>
public sealed record AdImpression(string Network, string AdUnit, string InstanceName, double? Revenue);

/// <summary>Picks each advertisement from several networks; its events come on the main thread.</summary>
public interface IAdMediation
{
    GameEvent InterstitialReady { get; }

    GameEvent<ServiceError> InterstitialLoadFailed { get; }

    GameEvent InterstitialOpened { get; }

    GameEvent InterstitialClicked { get; }

    GameEvent InterstitialClosed { get; }

    GameEvent<ServiceError> InterstitialShowFailed { get; }

    GameEvent<bool> RewardedAvailabilityChanged { get; }

    GameEvent RewardedOpened { get; }

    GameEvent RewardedClicked { get; }

    /// <summary>Raised with the placement that earned the reward.</summary>
    GameEvent<string> RewardEarned { get; }

    GameEvent RewardedClosed { get; }

    GameEvent<ServiceError> RewardedShowFailed { get; }

    GameEvent BannerLoaded { get; }

    GameEvent<ServiceError> BannerLoadFailed { get; }

    GameEvent BannerClicked { get; }

    GameEvent<AdImpression> ImpressionSucceeded { get; }

    bool IsInterstitialReady { get; }

    bool IsRewardedAvailable { get; }

    void SetConsent(bool isGiven);

    void SetMetadata(string key, string value);

    void Start(string appKey);

    /// <summary>Has the networks tell in the log what they do.</summary>
    void SetDebug(bool isOn);

    void LoadInterstitial();

    void ShowInterstitial();

    void ShowRewarded(string placement);

    /// <summary>Loads a strip at the lower edge of the screen and shows it.</summary>
    void LoadBanner();

    void DestroyBanner();

    void Pause(bool isPaused);
}
