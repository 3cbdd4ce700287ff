using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Ads;

// Videos that the player watches for a reward.
public static partial class AdManager
{
    /// <summary>Raised with the video's id when it has paid.</summary>
    public static GameEvent<string> RewardedVideoReceivedRewardEvent { get; } = new();

    /// <summary>Raised with the video's id when it is over, paid or not, or could not be shown.</summary>
    public static GameEvent<string> RewardedVideoDismissedEvent { get; } = new();

    public static bool IsVideoReady(AdSlot slot) => Hosted.Ads.IsLoaded(PlaceOf(slot));

    public static void TryShowVideo(AdSlot slot) => Hosted.Ads.Show(PlaceOf(slot));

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

    private sealed partial class State
    {
        private bool isListeningToVideos;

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
    }
}
