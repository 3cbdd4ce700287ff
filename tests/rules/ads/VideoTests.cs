/*
 * Follows rewarded videos from the request to the reward, the reports and the settings sent to the
 * network. VideoRequest starts a video for a slot, CloseAd ends it watched or not, and the
 * listeners and journals show what happened in between. The same steps run against the modules by
 * name, so their behaviour has to agree. The last two tests check how the player's age and the
 * document about ages decide whether the network treats the player as a child.
 */
using System.Text;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Ads;

namespace VortaRun.Rules.Tests;

/// <summary>A video pays the one who has asked for it, once, whoever serves it.</summary>
public sealed class VideoTests : AdFixture
{
    /// <summary>
    /// Both requests add to this one sum, 1 for fuel and 100 for the skip, so its value tells which
    /// of them was paid.
    /// </summary>
    private int rewards;

    [Theory]
    [InlineData("admob")]
    [InlineData("ironsource")]
    [InlineData("nobody knows")]
    public void Only_a_whole_video_pays_and_the_next_one_is_there_soon(string module)
    {
        StartAdsBy("{}", $"\"mediationSwitch\":\"{module}\",");
        var events = new List<string>();
        AdsListener.RewardedVideoShownEvent.Add(_ => events.Add("shown"));
        AdsListener.RewardedVideoReceivedRewardEvent.Add(_ => events.Add("reward"));
        AdsListener.RewardedVideoDismissedEvent.Add(_ => events.Add("closed"));
        var other = new VideoRequest(AdSlot.SKIP, () => rewards += 100);
        var video = new VideoRequest(AdSlot.FUEL, () => rewards++);

        video.Start();
        // Started while the first request is under way, it must neither show a video nor be paid
        // later: the events list just one "shown" before the first "closed".
        other.Start();
        Seconds(60);
        CloseAd();
        Assert.Equal(0, rewards);

        // Leaves time for the next video to load after the first was used up.
        Seconds(10);
        var lastWatched = AdRewards.LastAdWatched;
        video.Start();
        Seconds(1);
        CloseAd(isWatched: true);
        Seconds(1);
        Assert.Equal(1, rewards);
        Assert.True(AdRewards.LastAdWatched > lastWatched);
        Assert.Equal(["shown", "closed", "shown", "reward", "closed"], events);
        // A module name that is not known behaves like admob here and leaves the mediation journal
        // empty.
        Assert.Equal(module == "ironsource", Hosted.StandIns.AdMediation.Journal.Count > 0);
    }

    [Theory]
    [InlineData("admob")]
    [InlineData("ironsource")]
    public void A_video_that_failed_to_load_is_asked_for_again(string module)
    {
        foreach (StandIn service in new StandIn[] { Hosted.StandIns.AdNetwork, Hosted.StandIns.AdMediation })
        {
            service.Control.Mode = ServiceMode.Fail;
        }

        StartAdsBy("{}", $"\"mediationSwitch\":\"{module}\",");
        Assert.False(AdManager.Instance.IsVideoReady(AdSlot.DAILY));
        Hosted.StandIns.AdNetwork.Control.Mode = Hosted.StandIns.AdMediation.Control.Mode = ServiceMode.Succeed;
        // Nobody asks for a video in this time, so readiness in every slot comes from the module's
        // own repeated attempts.
        Seconds(20);
        Assert.All(Enum.GetValues<AdSlot>(), slot => Assert.True(AdManager.Instance.IsVideoReady(slot)));
    }

    [Fact]
    public void What_was_shown_is_reported()
    {
        StartAdsBy("""{"defaultConfig":{"showTriggers":["game_exit"]}}""", "\"mediationSwitch\":\"ironsource\",");
        new VideoRequest(AdSlot.SKIP, static () => { }).Start();
        Frames(5);
        CloseAd(isWatched: true);
        LeaveRace();
        CloseAd();
        // The summary of the session is written on quitting, so the journal is read after this.
        GameEngine.Quit();

        string[] expected = ["show_rewarded", "show_interstitial", "exit_app_session_rewarded rewarded_video_amount=1"];
        var journal = Hosted.StandIns.PlatformAnalytics.Journal;
        // Filtering by the expected lines ignores other entries, but a line that is missing,
        // doubled or out of order still fails.
        Assert.Equal(expected, journal.Where(expected.Contains));
        // One impression for the video and one for the interstitial.
        Assert.Equal(2, journal.Count(line => line.StartsWith("custom_ad_impression ad_platform=ironSource ad_source=")));
        Assert.Equal(2, File.ReadLines(Path.Combine(Folders.Logs, "events.log")).Count(line => line.Contains("\tcustom_ad_impression\t") && line.Contains("\tvalue=")));
    }

    /// <summary>
    /// The player is 12. A readable limit of 10 makes that no child, while the built-in limit does.
    /// One bad field discards the whole document: with "perhaps" beside it, even the valid 10 has
    /// no effect.
    /// </summary>
    [Theory]
    [InlineData("""{ "TagForChildDirectedTreatment": 10 }""", false)]
    [InlineData("""{ "TagForChildDirectedTreatment": "13 years" }""", true)]
    [InlineData("""{ "TagForChildDirectedTreatment": 10, "AutoComplete": "perhaps" }""", true)]
    [InlineData("""{ "TagForChildren": 10 }""", true)]
    [InlineData("[]", true)]
    [InlineData("<html>", true)]
    public void A_slip_in_the_document_about_ages_leaves_children_protected(string published, bool isChild)
    {
        Restart();
        Hosted.StandIns.StaticFiles.Serve("/age_tags.json", _ => WebReply.Ok(Encoding.UTF8.GetBytes(published)));
        // The second start repeats the check with whatever the first one stored, so a bad document
        // must not do harm later either.
        for (var start = 0; start < 2; start++)
        {
            StartManagers();
            AgeTagManager.SetAge(12);
            AdManager.Instance.SetConfigUrl("");
            Seconds(1);
            Assert.Equal(isChild, Hosted.StandIns.AdNetwork.Settings.IsChildDirected);
            Restart();
        }
    }

    /// <summary>
    /// These two ages lie on either side of the built-in limit. The content rating stays G for
    /// both.
    /// </summary>
    [Theory]
    [InlineData(13, true)]
    [InlineData(14, false)]
    public void The_network_hears_whether_the_player_is_a_child(int age, bool isChild)
    {
        AgeTagManager.SetAge(age);
        AdManager.Instance.SetConfigUrl("");
        Seconds(1);
        AdRequestSettings settings = Hosted.StandIns.AdNetwork.Settings;
        Assert.Equal((isChild, isChild, "G"), (settings.IsChildDirected, settings.IsUnderAgeOfConsent, settings.MaxContentRating));
    }
}
