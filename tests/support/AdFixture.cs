using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Tests;

/// <summary>A player who leaves races and keeps advertisements open until the test closes them.</summary>
public abstract class AdFixture : CareerFixture, IServiceScreens
{
    private Action<ServiceScreenAnswer>? close;

    /// <summary>Whether an advertisement covers the game.</summary>
    protected bool IsAdOpen => close != null;

    void IServiceScreens.Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed) => close = closed;

    /// <summary>Has advertisements served by rules of the test's own, in the way of a document.</summary>
    protected void StartAdsBy(string groups, string more = "")
    {
        Hosted.StandIns.Environment.Screens = this;
        StartAds($$"""{"mediationSwitch":"admob",{{more}}"countryGroups":[{{groups}}]}""");
    }

    protected void CloseAd(bool isWatched = false)
    {
        close!(new ServiceScreenAnswer(isWatched, []));
        close = null;
        Seconds(0.2f);
    }

    /// <summary>Leaves a race; gives what tells whether the game has gone on since.</summary>
    protected static Func<bool> LeaveRace()
    {
        var hasGoneOn = false;
        AdBreak.Take(AdManager.Instance, () => hasGoneOn = true);
        Frames(5);
        return () => hasGoneOn;
    }
}
