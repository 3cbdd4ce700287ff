using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Ads;

/// <summary>The one video that somebody has asked for; a video for anything else pays them nothing.</summary>
public sealed class VideoRequest(AdSlot slot, Action onReward)
{
    private bool isPending;

    /// <summary>Shows the video, or says that there is none.</summary>
    public void Start()
    {
        if (!Connectivity.IsInternetConnected() || !TryStart())
        {
            IMenu.Current.Ask(new Question("", "no_video", PopupButtonParams.Green("popup_ok")));
        }
    }

    /// <summary>Shows the video if there is one.</summary>
    public bool TryStart()
    {
        if (!AdManager.IsVideoReady(slot))
        {
            return false;
        }
        Cancel();
        isPending = true;
        AdManager.RewardedVideoReceivedRewardEvent.Add(Pay);
        AdManager.RewardedVideoDismissedEvent.Add(End);
        AdManager.TryShowVideo(slot);
        return true;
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
