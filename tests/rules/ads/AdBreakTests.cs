using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

/// <summary>Advertisements between races come when the rules say so, and the game goes on after them.</summary>
public sealed class AdBreakTests : AdFixture
{
    /// <summary>
    /// Has no counters, so leaving a race is enough to trigger an advertisement.
    /// </summary>
    private const string Always = """{"defaultConfig":{"showTriggers":["game_exit"]}}""";

    private const string SecondThenThirdRace = """
        {"defaultConfig":{"showTriggers":["game_exit"],"counters":[
            {"name":"exits","triggers":["game_exit"],"firstCounter":2,"counter":3,"resetOnShow":true}]}}
        """;

    [Fact]
    public void Counters_decide_and_outlive_the_program()
    {
        StartAdsBy(SecondThenThirdRace);
        // The first comes at the second exit and the next one three exits later, at the fifth.
        Assert.Equal("-A--A-", LeaveRaces(6));
        RestartGame();
        StartAdsBy(SecondThenThirdRace);
        // The sixth race left a count of 1. After the restart the first limit of 2 holds again, so
        // one more exit is enough, and then three more. A lost count would give "-A--".
        Assert.Equal("A--A", LeaveRaces(4));
    }

    [Fact]
    public void Fuel_and_videos_count_too()
    {
        StartAdsBy("""
            {"defaultConfig":{"showTriggers":["game_exit"],"counters":[
                {"name":"fuel","triggers":["fuel_used"],"firstCounter":3,"decrementedByRewardedVideo":true}]}}
            """);
        PlayerData.TrySpendingFuel(3, refresh: false);
        new VideoRequest(AdSlot.DAILY, static () => { }).Start();
        Frames(5);
        CloseAd();
        // Three units of fuel reach the limit of 3, but the video takes one off again, which
        // leaves 2. The next unit brings it back to 3.
        Assert.Equal("-", LeaveRaces(1));
        PlayerData.TrySpendingFuel(1, refresh: false);
        Assert.Equal("A", LeaveRaces(1));
    }

    [Theory]
    [InlineData("somebody", "A")]
    [InlineData("paying", "-")]
    [InlineData("offline", "-")]
    [InlineData("of this version", "-")]
    public void Some_players_never_see_one(string player, string expected)
    {
        StartAdsBy(Always, player == "of this version" ? $"\"appVersionNoAds\":[{VersionChecker.GetBundleVersionCode()}]," : "");
        if (player == "paying")
        {
            Subscription.SetPremium();
        }

        GameEngine.Network.IsConnected = player != "offline";
        Assert.Equal(expected, LeaveRaces(1));
    }

    [Fact]
    public void The_game_waits_as_long_as_an_advertisement_is_open()
    {
        StartAdsBy(Always);
        // With game time standing still, only closing the advertisement can let the game go on.
        GameEngine.Time.Scale = 0;
        var hasGoneOn = LeaveRace();
        Seconds(300);
        Assert.False(hasGoneOn());
        CloseAd();
        Assert.True(hasGoneOn());
    }

    [Fact]
    public void None_opens_over_a_video_that_is_on_its_way()
    {
        StartAdsBy(Always);
        // The video takes two seconds to appear, so the race is left while it is still on its way.
        Hosted.StandIns.AdNetwork.Control.Delay = 2;
        var rewards = 0;
        new VideoRequest(AdSlot.DAILY, () => rewards++).Start();
        var hasGoneOn = LeaveRace();
        Seconds(3);
        Assert.False(hasGoneOn());
        CloseAd(isWatched: true);
        Seconds(3);
        // The game has gone on, no advertisement followed the video, and the reward was paid once.
        Assert.Equal((true, false, 1), (hasGoneOn(), IsAdOpen, rewards));
    }

    [Theory]
    [InlineData("fails", 10)]
    [InlineData("never appears", 10)]
    [InlineData("never appears", 4)]
    public void What_never_appears_holds_nobody_up(string course, int limit)
    {
        StartAdsBy(Always, $"\"snrIngameTimeout\":{limit},");
        ServiceControl network = Hosted.StandIns.AdNetwork.Control;
        (network.Mode, network.Delay) = course == "fails" ? (ServiceMode.Fail, 0) : (ServiceMode.Succeed, 1e9);
        var hasGoneOn = LeaveRace();
        Seconds(1);
        // A failure lets the player go on within a second. A mere delay holds until the limit has
        // passed.
        Assert.Equal(course == "fails", hasGoneOn());
        Seconds(limit);
        Assert.True(hasGoneOn());
    }

    /// <summary>Leaves races and closes what comes after them: A for an advertisement.</summary>
    private string LeaveRaces(int count)
    {
        var course = "";
        for (var race = 0; race < count; race++)
        {
            var hasGoneOn = LeaveRace();
            course += IsAdOpen ? "A" : "-";
            // The game must be held up exactly when an advertisement is open.
            Assert.Equal(!IsAdOpen, hasGoneOn());
            if (IsAdOpen)
            {
                CloseAd();
            }

            Assert.True(hasGoneOn());
            Seconds(10);
        }

        return course;
    }
}
