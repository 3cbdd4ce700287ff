using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

public class OfferTests : PlayerFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    [Fact]
    public void A_subscription_runs_until_its_own_kind_ends()
    {
        Subscription.SetSubscriptionActive("subscription4");
        Subscription.SetSubscriptionActive("subscription1");
        Assert.DoesNotContain(Reports, line => line.Contains("vip_resign"));
        Subscription.SetSubscriptionActive("subscription5");
        Assert.Single(Reports, line => line.Contains("vip_resign resign_mode=1"));

        // The end of an earlier subscription must not close the current one; only the end of
        // subscription5 does.
        Subscription.DeactivateSubscription("subscription1");
        Assert.Equal((true, SubscriptionType.MONTHLY), (PlayerData.isSubscriptionActive, Subscription.SubscritpionType));
        Subscription.DeactivateSubscription("subscription5");
        Assert.Equal((false, SubscriptionType.NONE), (PlayerData.isSubscriptionActive, Subscription.SubscritpionType));
        // A single line also proves that the ignored expiry above reported nothing.
        Assert.Single(Reports, line => line.Contains("vip_resign resign_mode=0"));
    }

    /// <summary>
    /// Day 2 is asked for on days 1, 2 and 3. Before the purchase it is NORMAL on each of them;
    /// afterwards it is still to come, open or missed. Once received it stays so, whatever the day.
    /// </summary>
    [Theory]
    [InlineData(1, RewardState.NORMAL)]
    [InlineData(2, RewardState.ACTIVE)]
    [InlineData(3, RewardState.MISSED)]
    public void A_day_of_the_calendar_is_open_once(int today, RewardState expected)
    {
        Assert.Equal(RewardState.NORMAL, PlayerOffers.GetIapRetState(2, today));
        PlayerOffers.SetIapRetStats(new() { boughtOrPending = true });
        Assert.Equal(expected, PlayerOffers.GetIapRetState(2, today));
        PlayerOffers.SetIapRetReward(2, RewardState.RECEIVED);
        Assert.Equal(RewardState.RECEIVED, PlayerOffers.GetIapRetState(2, today));
    }

    [Fact]
    public void A_boosted_race_earned_with_a_video_is_used_by_the_next_race()
    {
        // The assignment alone does not switch the race on here.
        AdRewards.AdMechanicRaceActive = true;
        Assert.False(AdRewards.AdMechanicRaceActive);

        AdRewards.SetMechanicRaces(2);
        AdRewards.SetAdMechanicRace();
        // The race from the video goes first: the two others remain and the use is counted.
        AdRewards.SpendMechanicRace();
        Assert.Equal((2, false, 1), (AdRewards.MechanicRaces, AdRewards.AdMechanicRaceActive, AdRewards.AdMechanicRacesUsed));
    }

    [Fact]
    public void The_period_of_video_races_begins_when_first_asked_for()
    {
        // Reading the property starts the period and stores its end one day ahead, so a read five
        // hours later returns the same time instead of a new one.
        DateTime end = AdRewards.AdMechanicRacesReset;
        Assert.Equal(GameEngine.Clock.LocalNow.AddDays(1), end);
        Reopen(TimeSpan.FromHours(5));
        Assert.Equal(end, AdRewards.AdMechanicRacesReset);
    }

    private static IEnumerable<string> Reports => Hosted.StandIns.PlatformAnalytics.Journal;
}
