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

    GameEvent<AdImpression> ImpressionSucceeded { get; }

    bool IsInterstitialReady { get; }

    bool IsRewardedAvailable { get; }

    void SetConsent(bool isGiven);

    void SetMetadata(string key, string value);

    void Start(string appKey);

    void LoadInterstitial();

    void ShowInterstitial();

    void ShowRewarded(string placement);

    void Pause(bool isPaused);
}
