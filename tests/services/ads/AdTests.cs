/*
 * Checks the two sources of ads, which differ in how they call back and load. The ad network
 * reports on a thread other than the test's and has its video loaded by hand. The mediation needs
 * only Start and then keeps a video ready itself. Both tests collect event names in one list to
 * check their order.
 */
namespace VortaRun.Services.Tests;

public sealed class AdTests : ServicesFixture
{
    private readonly List<string> events = [];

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
        // Showing uses the video up at once, before a frame has run.
        Assert.False(video.IsLoaded);
        Frames();
        // Nothing has been loaded since, so this one ends in "show failed".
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
        // No load was asked for: the next video came by itself within the frames that closed the
        // first.
        Assert.True(mediation.IsRewardedAvailable);
    }
}
