namespace VortaRun.Services.Tests;

public sealed class AdTests : ServicesFixture
{
    private static readonly AdPlace Video = new(AdKind.RewardedVideo, 2);

    private readonly List<string> events = [];

    [Theory]
    [InlineData("watched", "loaded,reward,dismissed")]
    [InlineData("left early", "loaded,no reward,dismissed")]
    [InlineData("not shown", "loaded,show failed")]
    [InlineData("not loaded", "show failed")]
    public void A_rewarded_video_ends_as_the_player_and_the_network_decide(string course, string expected)
    {
        var ads = Hosted.Ads;
        ads.Loaded.Add(_ => events.Add("loaded"));
        ads.RewardEarned.Add(_ => events.Add("reward"));
        ads.RewardMissed.Add(_ => events.Add("no reward"));
        ads.Dismissed.Add(_ => events.Add("dismissed"));
        ads.ShowFailed.Add(_ => events.Add("show failed"));
        if (course != "not loaded")
        {
            ads.Load(Video);
            ads.Load(Video);
            Frames();
        }
        StandIns.Ads.Control.Mode = course switch
        {
            "left early" => ServiceMode.Refuse,
            "not shown" => ServiceMode.Fail,
            _ => ServiceMode.Succeed,
        };
        ads.Show(Video);
        Frames();
        Assert.Equal(expected, string.Join(',', events));
        Assert.False(ads.IsLoaded(Video));
    }

    [Fact]
    public void The_network_calls_back_on_a_thread_of_its_own()
    {
        var threads = new HashSet<int>();
        void Note(string name)
        {
            threads.Add(Environment.CurrentManagedThreadId);
            events.Add(name);
        }
        var video = Hosted.AdNetwork.CreateRewarded("unit");
        video.Loaded += () => Note("loaded");
        video.Opening += () => Note("opening");
        video.RewardEarned += () => Note("reward");
        video.Closed += () => Note("closed");
        video.ShowFailed += _ => Note("show failed");
        video.Load();
        Frames();
        Assert.True(video.IsLoaded);
        video.Show();
        Assert.False(video.IsLoaded);
        Frames();
        video.Show();
        Frames();
        Assert.Equal(["loaded", "opening", "reward", "closed", "show failed"], events);
        Assert.DoesNotContain(Environment.CurrentManagedThreadId, threads);
    }

    [Fact]
    public void The_mediation_loads_its_next_video_by_itself()
    {
        var mediation = Hosted.AdMediation;
        mediation.RewardEarned.Add(placement => events.Add($"reward {placement}"));
        mediation.RewardedClosed.Add(() => events.Add("closed"));
        mediation.Start("key");
        Frames();
        mediation.ShowRewarded("fuel");
        Assert.False(mediation.IsRewardedAvailable);
        Frames();
        Assert.Equal(["reward fuel", "closed"], events);
        Assert.True(mediation.IsRewardedAvailable);
    }
}
