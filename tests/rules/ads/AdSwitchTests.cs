using System.Text;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Ads;
using ZLT.Ads.Internal;

namespace VortaRun.Rules.Tests;

/// <summary>What can be set about advertisements beyond the rules for when they come.</summary>
public sealed class AdSwitchTests : AdFixture
{
    private const string Banner = "Test banner";

    private static bool IsBannerShown => Overlay.Items.Any(item => item.Label == Banner);

    [Theory]
    [InlineData("admob")]
    [InlineData("ironsource")]
    public void A_banner_stays_until_it_is_taken_away(string module)
    {
        var clicks = 0;
        AdsListener.BannerClickedEvent.Add(() => clicks++);
        // Comes before StartAdsBy, so that the module chosen there starts with an id for its
        // banner.
        AdParameters.current = AdParameters.current with { phoneBannerAdUnitId = "strip" };
        StartAdsBy("{}", $"\"mediationSwitch\":\"{module}\",");
        // Both services are switched together, so the same steps hold for whichever one the module
        // talks to.
        Hosted.StandIns.AdNetwork.Control.Mode = Hosted.StandIns.AdMediation.Control.Mode = ServiceMode.Fail;
        AdManager.Instance.CreateStandardBanner();
        Seconds(5);
        Assert.False(IsBannerShown);
        Hosted.StandIns.AdNetwork.Control.Mode = Hosted.StandIns.AdMediation.Control.Mode = ServiceMode.Succeed;
        // CreateStandardBanner is not called again, so the banner can appear only if the failed
        // request is repeated by itself within these six seconds.
        Seconds(6);
        Assert.True(IsBannerShown);

        PressOverlay(Banner);
        Assert.Equal(1, clicks);
        AdManager.Instance.DestroyBanner();
        Frames(2);
        Assert.False(IsBannerShown);
    }

    [Fact]
    public void Paying_players_see_no_banner()
    {
        StartAdsBy("{}", "\"mediationSwitch\":\"ironsource\",");
        Subscription.SetPremium();
        AdManager.Instance.CreateStandardBanner();
        Seconds(1);
        Assert.False(IsBannerShown);
    }

    /// <summary>
    /// The published rating is matched in lower case. One that is not understood leaves MA in
    /// force, where g and t bring the rating down.
    /// </summary>
    [Theory]
    [InlineData("g", "G")]
    [InlineData("t", "T")]
    [InlineData("nonsense", "MA")]
    public void Operators_can_only_make_advertisements_milder(string published, string expected)
    {
        const string ByAge = """{"esrb":"E","scenarios":{"age>rating":"user_age"}}""";
        // The restart clears the way for a new start, and the document is served before
        // StartManagers so that the managers find it when they come up.
        Restart();
        Hosted.StandIns.StaticFiles.Serve("/age_tags.json", _ => WebReply.Ok(Encoding.UTF8.GetBytes(ByAge)));
        StartManagers();
        StartAdsBy("{}", $"\"maxAdContentRating\":\"{published}\",");
        Assert.Equal(expected, Hosted.StandIns.AdNetwork.Settings.MaxContentRating);
    }

    [Fact]
    public void A_place_without_an_id_stays_without_advertisements()
    {
        var module = new AdMobManager();
        // The interstitial has no id at all and place 1 has an empty one. Place 2 shows that the
        // module itself loads, so the two refusals are not due to a module that does nothing.
        module.Init(new AdParameters { rewardedVideoAdUnitId = new Dictionary<int, string> { [1] = "", [2] = "video" } });
        module.FetchInterstitial();
        module.FetchRewardedVideo(1);
        module.FetchRewardedVideo(2);
        Seconds(1);
        Assert.Equal((false, false, true), (module.IsInterstitialLoaded(), module.IsRewardedVideoLoaded(1), module.IsRewardedVideoLoaded(2)));
    }

    [Fact]
    public void Test_advertisements_come_when_asked_for_before_the_start()
    {
        StartAdsBy("{}");
        Assert.False(Hosted.StandIns.AdNetwork.Settings.IsTest);
        Restart();
        // Has to stand between Restart and StartManagers: the mode is set before the managers
        // exist, and the first half of the test shows that it is off otherwise.
        AdManager.SetTestMode(true);
        StartManagers();
        StartAdsBy("{}");
        Assert.True(Hosted.StandIns.AdNetwork.Settings.IsTest);
    }

    [Fact]
    public void Counters_can_be_kept_elsewhere()
    {
        // The kept value 1 is what makes this work: one exit raises it to 2, which reaches
        // firstCounter. A count begun from nothing would stand at 1 and open no advertisement.
        var kept = new Dictionary<string, string> { ["AdM_Counters"] = """{"counters":{"exits":{"name":"exits","value":1,"sessionOnly":false}}}""" };
        AdManager ads = AdManager.Instance;
        // The reader throws for a key that is absent, so asking for anything not yet in the
        // dictionary would surface as an exception.
        ads.SetCustomPrefsMethods((key, text) => kept[key] = text, key => kept[key]);
        StartAdsBy("""
            {"defaultConfig":{"showTriggers":["game_exit"],"counters":[{"name":"exits","triggers":["game_exit"],"firstCounter":2}]}}
            """);
        ads.MarkSceneLoaded();
        // With storage of its own the start waits for both marks, the loaded scene and the ready
        // storage; otherwise counters could be read too early.
        Assert.False(ads.IsInitFinished);
        ads.MarkCustomPrefsReady();
        Assert.True(ads.IsInitFinished);
        LeaveRace();
        Assert.True(IsAdOpen);
        Assert.Contains("\"value\":2", kept["AdM_Counters"]);
    }
}
