/*
 * Drives MockAdSetter without AdManager and records its events as words, in the order they come.
 * The video is fetched, becomes ready after about three seconds, is shown, and ends by the overlay
 * button that the test presses.
 */
using ZLT.Ads;

namespace VortaRun.Rules.Tests;

/// <summary>Developers decide by a button how an advertisement ends.</summary>
public sealed class MockAdTests : CareerFixture
{
    [Theory]
    [InlineData("Success", "shown,reward,closed")]
    [InlineData("Failure", "shown,no reward,closed")]
    public void A_button_ends_the_video(string button, string expected)
    {
        var events = new List<string>();
        AdsListener.RewardedVideoShownEvent.Add(_ => events.Add("shown"));
        AdsListener.RewardedVideoReceivedRewardEvent.Add(_ => events.Add("reward"));
        AdsListener.RewardedVideoReceiveRewardFailedEvent.Add(_ => events.Add("no reward"));
        AdsListener.RewardedVideoDismissedEvent.Add(_ => events.Add("closed"));
        var module = new MockAdSetter();
        module.Init(AdParameters.current);
        module.FetchRewardedVideo(2);
        // The two checks at 2.9 and 3.1 seconds enclose the moment of loading, so a shorter or
        // longer wait fails.
        Seconds(2.9f);
        Assert.False(module.IsRewardedVideoLoaded(2));
        Seconds(0.2f);
        Assert.True(module.IsRewardedVideoLoaded(2));

        module.ShowRewardedVideo(2);
        // The button has to be on the overlay before it can be pressed.
        Frames(2);
        PressOverlay(button);
        Assert.Equal(expected, string.Join(',', events));
    }
}
