using VortaRun.Game.Core;
using VortaRun.Services;
using ZLT.Ads;

namespace VortaRun.Game.Ads;

// The advertisement between the loader and the menu.
public static partial class AdManager
{
    private static readonly AdPlace EntryInterstitial = new(AdKind.EntryInterstitial);

    /// <summary>Whether the rules allow an advertisement at the start; the built-in ones don't.</summary>
    public static bool EntryInterstitialEnabled
    {
        get => Current.Value.ShowsEntryInterstitial;
        set => Current.Value.ShowsEntryInterstitial = value;
    }

    /// <summary>Paying players see no advertisements but the videos they ask for.</summary>
    public static bool AdsEnabled => !PlayerData.IsPremium();

    public static bool IsEntryReady => Hosted.Ads.IsLoaded(EntryInterstitial);

    public static bool CanShowEntryInterstitial =>
        AdsEnabled && EntryInterstitialEnabled && Connectivity.IsInternetConnected() && IsEntryReady;

    /// <summary>Whether the start has nothing more to wait for: the first advertisement is there, or there will be none.</summary>
    public static bool IsInitFinished => !Current.Value.IsLoadingEntry;

    public static void Init()
    {
        AgeTagManager.Instance.DownloadAndSetConfig(Connectivity.IsInternetConnected());
        LoadVideos();
    }

    /// <summary>Loads the first advertisement, if there is to be one.</summary>
    public static void StartDelayedRequests()
    {
        if (!AdsEnabled || !EntryInterstitialEnabled || IsEntryReady)
        {
            return;
        }

        Current.Value.Listen();
        Current.Value.IsLoadingEntry = true;
        Hosted.Ads.Load(EntryInterstitial);
    }

    /// <summary>Shows the advertisement if it may be shown; the game goes on after <see cref="InterstitialDismissedEvent"/>.</summary>
    public static bool TryShowEntry()
    {
        if (!CanShowEntryInterstitial)
        {
            return false;
        }

        Current.Value.Listen();
        Hosted.Ads.Show(EntryInterstitial);
        return true;
    }

    private static void EntryDecided(AdPlace place)
    {
        if (place == EntryInterstitial)
        {
            Current.Value.IsLoadingEntry = false;
        }
    }
}
