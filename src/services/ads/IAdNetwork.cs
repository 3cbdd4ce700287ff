namespace VortaRun.Services;

/// <summary>What every request for an advertisement says about the player.</summary>
public sealed record AdRequestSettings
{
    /// <summary>"G", "PG", "T" or "MA"; none leaves it open.</summary>
    public string? MaxContentRating { get; init; }

    public bool? IsUnderAgeOfConsent { get; init; }

    public bool? IsChildDirected { get; init; }

    public IReadOnlyList<string> TestDevices { get; init; } = [];
}

/// <summary>Where a banner stands on the screen.</summary>
public enum AdBannerPosition
{
    Top,
    Bottom,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
    Center,
}

/// <summary>An advertisement that is loaded first and shown later; its events come on a thread of the network.</summary>
public interface IAdObject : IDisposable
{
    event Action? Loaded;

    event Action<string>? LoadFailed;

    event Action? Opening;

    event Action<string>? ShowFailed;

    event Action? Closed;

    bool IsLoaded { get; }

    void Load();

    void Show();
}

/// <summary>A video for which the player earns something.</summary>
public interface IRewardedAd : IAdObject
{
    event Action? RewardEarned;
}

/// <summary>A strip of advertising at an edge of the screen.</summary>
public interface IAdBanner : IAdObject
{
    void Hide();
}

/// <summary>Delivers single advertisements.</summary>
public interface IAdNetwork
{
    void Configure(AdRequestSettings settings);

    ServiceCall<bool> Initialize();

    IAdObject CreateInterstitial(string adUnitId);

    IRewardedAd CreateRewarded(string adUnitId);

    IAdBanner CreateBanner(string adUnitId, int width, int height, AdBannerPosition position);
}
