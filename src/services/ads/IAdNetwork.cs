namespace VortaRun.Services;

/// <summary>What every request for an advertisement says about the player.</summary>
public sealed record AdRequestSettings
{
    /// <summary>"G", "PG", "T" or "MA"; none leaves it open.</summary>
    public string? MaxContentRating { get; init; }

    public bool? IsUnderAgeOfConsent { get; init; }

    public bool? IsChildDirected { get; init; }

    /// <summary>Asks for test advertisements, which earn nothing.</summary>
    public bool IsTest { get; init; }
}

/// <summary>An advertisement that is loaded anew before each show; its events come on a thread of the network.</summary>
public interface IAdObject
{
    event Action? Loaded;

    event Action<string>? LoadFailed;

    event Action? Opening;

    event Action? Clicked;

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

/// <summary>A strip at the lower edge of the screen, which stays while the game goes on; its events come on a thread of the network.</summary>
public interface IBannerAd : IDisposable
{
    event Action? Loaded;

    event Action<string>? LoadFailed;

    event Action? Clicked;

    /// <summary>A banner that has yet to load appears when it has.</summary>
    bool IsVisible { get; set; }

    void Load();
}

/// <summary>Delivers single advertisements.</summary>
public interface IAdNetwork
{
    void Configure(AdRequestSettings settings);

    ServiceCall<bool> Initialize();

    IAdObject CreateInterstitial(string adUnitId);

    IRewardedAd CreateRewarded(string adUnitId);

    IBannerAd CreateBanner(string adUnitId);
}
