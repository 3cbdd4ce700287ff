using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Tests.Player;

public class OfferTests : PlayerFixture
{
    [Fact]
    public void A_subscription_runs_until_its_own_kind_ends()
    {
        PlayerData.SetSubscriptionActive("subscription4");
        PlayerData.SetSubscriptionActive("subscription1");
        Assert.DoesNotContain(Reports, line => line.Contains("vip_resign"));
        PlayerData.SetSubscriptionActive("subscription5");
        Assert.Single(Reports, line => line.Contains("vip_resign resign_mode=1"));

        PlayerData.DeactivateSubscription("subscription1");
        Assert.Equal((true, SubscriptionType.MONTHLY), (PlayerData.isSubscriptionActive, PlayerData.SubscritpionType));
        PlayerData.DeactivateSubscription("subscription5");
        Assert.Equal((false, SubscriptionType.NONE), (PlayerData.isSubscriptionActive, PlayerData.SubscritpionType));
        Assert.Single(Reports, line => line.Contains("vip_resign resign_mode=0"));
    }

    [Theory]
    [InlineData(1, RewardState.NORMAL)]
    [InlineData(2, RewardState.ACTIVE)]
    [InlineData(3, RewardState.MISSED)]
    public void A_day_of_the_calendar_is_open_once(int today, RewardState expected)
    {
        Assert.Equal(RewardState.NORMAL, PlayerData.GetIapRetState(2, today));
        PlayerData.SetIapRetStats(new() { boughtOrPending = true });
        Assert.Equal(expected, PlayerData.GetIapRetState(2, today));
        PlayerData.SetIapRetReward(2, RewardState.RECEIVED);
        Assert.Equal(RewardState.RECEIVED, PlayerData.GetIapRetState(2, today));
    }

    [Fact]
    public void A_boosted_race_earned_with_a_video_is_used_by_the_next_race()
    {
        PlayerData.AdMechanicRaceActive = true;
        PlayerData.SpendMechanicRace();
        Assert.True(PlayerData.AdMechanicRaceActive);

        PlayerData.SetMechanicRaces(2);
        PlayerData.SetAdMechanicRace();
        PlayerData.SpendMechanicRace();
        Assert.Equal((2, false, 1), (PlayerData.MechanicRaces, PlayerData.AdMechanicRaceActive, PlayerData.AdMechanicRacesUsed));
    }

    [Fact]
    public void The_period_of_video_races_begins_when_first_asked_for()
    {
        DateTime end = PlayerData.AdMechanicRacesReset;
        Assert.Equal(GameEngine.Clock.LocalNow.AddDays(1), end);
        Reopen(TimeSpan.FromHours(5));
        Assert.Equal(end, PlayerData.AdMechanicRacesReset);
    }

    private static IEnumerable<string> Reports => Hosted.StandIns.PlatformAnalytics.Journal;
}
