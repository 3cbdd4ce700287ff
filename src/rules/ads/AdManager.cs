using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Game.Ads;

/// <summary>The game's way to advertisements.</summary>
public static partial class AdManager
{
    private static readonly AdPlace GameInterstitial = new(AdKind.GameInterstitial);

    private static readonly PerRun<State> Current = new(() => new State());

    /// <summary>Raised when an advertisement between races has closed, or could not be shown after all.</summary>
    public static GameEvent InterstitialDismissedEvent { get; } = new();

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

    private sealed partial class State
    {
        private bool isListening;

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

        private static void ReportEnd(AdPlace place)
        {
            if (place == GameInterstitial || place == EntryInterstitial)
            {
                InterstitialDismissedEvent.Fire();
            }
        }
    }
}
