using VortaRun.Engine;
using VortaRun.Rules;

namespace ZLT.Ads;

/// <summary>Follows an advertisement from the moment it was asked for to its end.</summary>
internal sealed class AdOnScreen
{
    private double appearsBefore;

    public AdOnScreen()
    {
        AdsListener.InterstitialShownEvent.Add(Open);
        AdsListener.InterstitialDismissedEvent.Add(End);
        AdsListener.InterstitialShowFailedEvent.Add(End);
        AdsListener.RewardedVideoShownEvent.Add(_ => Open());
        AdsListener.RewardedVideoDismissedEvent.Add(_ => End());
        AdsListener.RewardedVideoFailedToPlayEvent.Add(_ => End());
    }

    public bool IsOpen { get; private set; }

    /// <summary>An open advertisement may take as long as it likes.</summary>
    public bool IsUnderWay => IsOpen || GameEngine.Clock.RealTime < appearsBefore;

    /// <summary>An advertisement was asked for; if it hasn't appeared in time, the game doesn't wait for it any more.</summary>
    public void Expect(double seconds) => appearsBefore = GameEngine.Clock.RealTime + Math.Clamp(seconds, 1, LimitedWait.ServiceSeconds);

    public void End()
    {
        IsOpen = false;
        appearsBefore = 0;
    }

    private void Open() => IsOpen = true;
}
