using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Services;
using ZLT.Ads;

namespace VortaRun.Game.Ads;

/// <summary>The game's way to advertisements.</summary>
public static class AdManager
{
    private static readonly AdPlace GameInterstitial = new(AdKind.GameInterstitial);
    private static readonly AdPlace EntryInterstitial = new(AdKind.EntryInterstitial);
    private static readonly PerRun<State> Current = new(() => new State());

    /// <summary>Raised when an advertisement between races has closed, or could not be shown after all.</summary>
    public static GameEvent InterstitialDismissedEvent { get; } = new();

    /// <summary>Whether the rules allow an advertisement at the start; the built-in ones don't.</summary>
    public static bool EntryInterstitialEnabled
    {
        get => Current.Value.ShowsEntryInterstitial;
        set => Current.Value.ShowsEntryInterstitial = value;
    }

    /// <summary>Paying players see no advertisements but the videos they ask for.</summary>
    public static bool AdsEnabled => !Subscription.IsPremium();

    public static bool IsEntryReady => Hosted.Ads.IsLoaded(EntryInterstitial);

    public static bool CanShowEntryInterstitial =>
        AdsEnabled && EntryInterstitialEnabled && Connectivity.IsInternetConnected() && IsEntryReady;

    /// <summary>Whether the start has nothing more to wait for: the first advertisement is there, or there will be none.</summary>
    public static bool IsInitFinished => !Current.Value.IsLoadingEntry;

    /// <summary>Raised with the video's id when it has paid.</summary>
    public static GameEvent<string> RewardedVideoReceivedRewardEvent { get; } = new();

    /// <summary>Raised with the video's id when it is over, paid or not, or could not be shown.</summary>
    public static GameEvent<string> RewardedVideoDismissedEvent { get; } = new();

    /// <summary>The player has come back from a race, which brings the next advertisement nearer.</summary>
    public static void CameBackFromGame() => Current.Value.RacesSinceAd++;

    /// <summary>Shows an advertisement if one is ready; the game goes on after <see cref="InterstitialDismissedEvent"/>.</summary>
    public static bool ShowInGameInterstitial(string trigger)
    {
        if (!Hosted.Ads.IsLoaded(GameInterstitial))
        {
            return false;
        }
        Current.Value.Listen();
        Current.Value.RacesSinceAd = 0;
        Log.Info($"Showing an interstitial for {trigger}");
        Hosted.Ads.Show(GameInterstitial);
        return true;
    }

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

    public static bool IsVideoReady(AdSlot slot) => Hosted.Ads.IsLoaded(PlaceOf(slot));

    public static void TryShowVideo(AdSlot slot) => Hosted.Ads.Show(PlaceOf(slot));

    private static void EntryDecided(AdPlace place)
    {
        if (place == EntryInterstitial)
        {
            Current.Value.IsLoadingEntry = false;
        }
    }

    /// <summary>Keeps a video at hand for everything that one pays for.</summary>
    private static void LoadVideos()
    {
        Current.Value.ListenToVideos();
        foreach (var slot in Enum.GetValues<AdSlot>())
        {
            Hosted.Ads.Load(PlaceOf(slot));
        }
    }

    private static AdPlace PlaceOf(AdSlot slot) => new(AdKind.RewardedVideo, (int)slot);

    private static void ReportVideo(AdPlace place, GameEvent<string> report)
    {
        if (place.Kind == AdKind.RewardedVideo)
        {
            report.Fire($"{place.Slot}");
        }
    }

    private sealed class State
    {
        private bool isListening;
        private bool isListeningToVideos;

        public int RacesSinceAd { get; set; }

        public bool ShowsEntryInterstitial { get; set; }

        public bool IsLoadingEntry { get; set; }

        public void Listen()
        {
            if (!isListening)
            {
                isListening = true;
                Hosted.Ads.Loaded.Add(EntryDecided);
                Hosted.Ads.LoadFailed.Add(EntryDecided);
                Hosted.Ads.Dismissed.Add(ReportEnd);
                Hosted.Ads.ShowFailed.Add(ReportEnd);
            }
        }

        public void ListenToVideos()
        {
            if (!isListeningToVideos)
            {
                isListeningToVideos = true;
                Hosted.Ads.RewardEarned.Add(place => ReportVideo(place, RewardedVideoReceivedRewardEvent));
                Hosted.Ads.Dismissed.Add(place => ReportVideo(place, RewardedVideoDismissedEvent));
                Hosted.Ads.ShowFailed.Add(place => ReportVideo(place, RewardedVideoDismissedEvent));
                RewardedVideoDismissedEvent.Add(_ => LoadVideos());
                Connectivity.networkStateChange.Add(_ => LoadVideos());
            }
        }

        private static void ReportEnd(AdPlace place)
        {
            if (place == GameInterstitial || place == EntryInterstitial)
            {
                InterstitialDismissedEvent.Fire();
            }
        }
    }
}
