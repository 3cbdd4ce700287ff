using VortaRun.Engine;
using ZLT.Ads;

namespace VortaRun.Rules;

/// <summary>A video that somebody has asked for. There is one at a time in the whole game, so its reward can be nobody else's.</summary>
public sealed class VideoRequest(AdSlot slot, Action onReward)
{
    private static readonly PerRun<VideoRequest?> Pending = new(() => null);

    /// <summary>Tells the player that there is no video.</summary>
    public Action SayThereIsNone { get; init; } =
        static () => IMenu.Current.Ask(new Question("", "no_video", PopupButtonParams.Green("popup_ok")));

    /// <summary>The video was asked for and may still pay.</summary>
    public bool IsPending => Pending.Value == this;

    /// <summary>Shows the video, or says that there is none.</summary>
    public void Start()
    {
        AdManager ads = AdManager.Instance;
        if (ads.IsAdUnderWay)
        {
            return;
        }

        if (!ads.IsVideoReady(slot))
        {
            SayThereIsNone();
            return;
        }

        Pending.Value?.Cancel();
        Pending.Value = this;
        AdsListener.RewardedVideoReceivedRewardEvent.Add(Pay);
        AdsListener.RewardedVideoDismissedEvent.Add(End);
        AdsListener.RewardedVideoFailedToPlayEvent.Add(Fail);
        ads.TryShowVideo(slot, () => IsPending);
    }

    /// <summary>Forgets the request; whatever the video pays goes nowhere.</summary>
    public void Cancel()
    {
        if (IsPending)
        {
            Pending.Value = null;
            AdsListener.RewardedVideoReceivedRewardEvent.Remove(Pay);
            AdsListener.RewardedVideoDismissedEvent.Remove(End);
            AdsListener.RewardedVideoFailedToPlayEvent.Remove(Fail);
        }
    }

    private void Pay(string videoId)
    {
        Cancel();
        onReward();
    }

    private void End(string videoId) => Cancel();

    private void Fail(string videoId)
    {
        Cancel();
        SayThereIsNone();
    }
}
