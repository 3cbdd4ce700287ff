namespace ZLT.Ads.Internal;

/// <summary>
/// Loads and shows advertisements through one network. It tells what becomes of them through <see cref="AdsListener"/>; every
/// show ends there in a dismissal or a failure.
/// </summary>
public interface IAdSetter
{
    /// <summary>Sets the network up; nothing is loaded yet.</summary>
    void Init(AdParameters parameters);

    /// <summary>Loads a strip at the lower edge of the screen and shows it; one that is hidden appears again.</summary>
    void LoadBanner();

    void HideBanner();

    void DestroyBanner();

    /// <summary>Loads the next interstitial, unless it is there or on its way.</summary>
    void FetchInterstitial();

    void ShowInterstitial();

    bool IsInterstitialLoaded();

    /// <summary>The start is over: from now on interstitials are those between races.</summary>
    void SwitchMainInterstitialToIngame();

    /// <summary>Loads the video of a slot, unless it is there or on its way.</summary>
    void FetchRewardedVideo(int adSlot);

    void ShowRewardedVideo(int adSlot);

    bool IsRewardedVideoLoaded(int adSlot);

    /// <summary>Tells line by line what is loaded.</summary>
    string GetDebugString();

    /// <summary>The program was minimised or restored.</summary>
    void OnApplicationPause(bool pauseStatus);

    /// <summary>Runs in each frame.</summary>
    void Update();
}
