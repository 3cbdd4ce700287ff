using VortaRun.Game.Ads;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The one video that a screen has asked for; a video for anything else pays the screen nothing.</summary>
public sealed class VideoRequest(AdSlot slot, Action onReward)
{
    private bool isPending;

    /// <summary>Shows the video, or says that there is none.</summary>
    public void Start()
    {
        if (!AdManager.IsVideoReady(slot) || !Connectivity.IsInternetConnected())
        {
            PopupManager.CreateNoVideoPopup(null);
            return;
        }
        Cancel();
        isPending = true;
        AdManager.RewardedVideoReceivedRewardEvent.Add(Pay);
        AdManager.RewardedVideoDismissedEvent.Add(End);
        AdManager.TryShowVideo(slot);
    }

    /// <summary>Forgets the request; whatever the video pays goes nowhere.</summary>
    public void Cancel()
    {
        if (isPending)
        {
            isPending = false;
            AdManager.RewardedVideoReceivedRewardEvent.Remove(Pay);
            AdManager.RewardedVideoDismissedEvent.Remove(End);
        }
    }

    private void Pay(string videoId)
    {
        if (isPending && IsOwn(videoId))
        {
            Cancel();
            onReward();
        }
    }

    private void End(string videoId)
    {
        if (IsOwn(videoId))
        {
            Cancel();
        }
    }

    private bool IsOwn(string videoId) => videoId == $"{(int)slot}";
}
