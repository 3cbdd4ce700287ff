/*
 * Checks the login rewards, a set for each month of which one can be claimed a day. GoTo moves the
 * clock, ClaimCurrentReward takes the reward and raises currentDay, and the tests compare the
 * player's goods before and after. The day and the month both turn just after 01:00 UTC, so the
 * hour after midnight belongs to the day before. Other tests cover the notice that calls the
 * player back and the loading of damaged text.
 */
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

/// <summary>A reward for every day on which the player comes back.</summary>
public class LoginRewardTests : DailyFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    /// <summary>
    /// A claim at 00:30 belongs to the day before, so it waits half an hour, while one at 01:00:01
    /// waits almost a whole day.
    /// </summary>
    [Theory]
    [InlineData("2026-05-05 23:00:00", "2026-05-06 01:00:00")]
    [InlineData("2026-05-05 00:30:00", "2026-05-05 01:00:00")]
    [InlineData("2026-05-05 01:00:01", "2026-05-06 01:00:00")]
    public void The_next_reward_comes_after_one_o_clock(string claimed, string next)
    {
        GoTo(claimed);
        Rewards.ClaimCurrentReward();
        Assert.Equal((1, false), (Rewards.currentDay, Rewards.CanClaimForToday));
        // A second claim on the same day must change nothing.
        Rewards.ClaimCurrentReward();
        Assert.Equal(1, Rewards.currentDay);

        GoTo(next);
        // The limit is exclusive: at 01:00:00 there are 0 seconds left and the reward is still
        // closed. It opens one second later, when the count reads -1.
        Assert.Equal((false, 0), (Rewards.CanClaimForToday, Rewards.SecondsUntilNextClaim));
        RestartGame(secondsClosed: 1);
        Assert.Equal((true, -1), (Rewards.CanClaimForToday, Rewards.SecondsUntilNextClaim));
    }

    [Fact]
    public void A_month_pays_each_kind_of_reward_and_then_the_next_month_begins()
    {
        Races.UnlockedTier = 5;
        var (cash, gold, chips) = (PlayerData.Cash, PlayerData.PremiumCurrency, PlayerData.VersusCurrency);
        // Seven claims on seven days take the whole set.
        for (var day = 4; day <= 10; day++)
        {
            GoTo($"2026-05-{day:00} 12:00:00");
            Rewards.ClaimCurrentReward();
        }
        // Eight years and three months after the first rewards, of which there are five months.
        Assert.Equal((cash + 101 + 33, gold + 2, chips + 3), (PlayerData.Cash, PlayerData.PremiumCurrency, PlayerData.VersusCurrency));
        Assert.Equal((2, 2, true), (CountParts(rarity: 3), PlayerData.GetItemQuantity("bp_1"), Garage.IsCarOwned("21")));

        GoTo("2026-05-20 12:00:00");
        // From noon on the 20th, eleven days and thirteen hours lead to 01:00 on the 1st of June.
        // With the set used up, the wait is for the month and not for the next day.
        Assert.Equal((false, (11 * 86400) + (13 * 3600)), (Rewards.CanClaimForToday, Rewards.SecondsUntilNextClaim));
        GoTo("2026-06-01 00:59:00");
        // Day 7 is one past the last index of the set, which means that nothing is left.
        Assert.Equal(7, Rewards.currentDay);
        // The month turns with the game open.
        Seconds(62);
        Assert.Equal((0, 102), (Rewards.currentDay, Rewards.GetCurrentReward()!.amount));
    }

    [Fact]
    public void Blueprints_that_the_player_has_no_use_for_are_shown_as_blank_ones()
    {
        Races.UnlockedTier = 5;
        // With each car of the tier owned, its blueprints have no use.
        Array.ForEach(Garage.GetCarsByTier("5", excludeOwned: true), car => Garage.AwardCar(car.id));
        // The loop stops at the fifth claim, since lastAwardedItemIds tells of the latest one and
        // that is the reward with the two blueprints.
        for (var day = 4; day <= 8; day++)
        {
            GoTo($"2026-05-{day:00} 12:00:00");
            Rewards.ClaimCurrentReward();
        }
        Assert.Equal(["bp_blank", "bp_blank"], Rewards.lastAwardedItemIds);
    }

    [Fact]
    public void The_first_hour_of_a_month_is_the_old_months_last_day()
    {
        GoTo("2026-06-01 00:30:00");
        Rewards.ClaimCurrentReward();
        Assert.Equal((1, false), (Rewards.currentDay, Rewards.CanClaimForToday));
        // Half an hour after May's last claim June is open, as the two belong to different months.
        GoTo("2026-06-01 01:00:01");
        Assert.Equal((0, true), (Rewards.currentDay, Rewards.CanClaimForToday));
        Rewards.ClaimCurrentReward();
        GoTo("2026-06-02 01:00:00");
        Assert.False(Rewards.CanClaimForToday);
    }

    [Theory]
    [InlineData("2018-01-10", 100)]
    [InlineData("2020-01-10", 102)]
    [InlineData("2020-02-10", 102)]
    [InlineData("2020-03-10", 103)]
    [InlineData("2021-01-10", 103)]
    public void Each_month_has_its_rewards(string date, int firstReward)
    {
        Clock.SetUtc(DateTime.Parse(date));
        Save.SetString("DailyR", "");
        // The clock is set first because Load chooses the set by the month.
        Rewards.Load();
        Assert.Equal(firstReward, Rewards.GetCurrentReward()!.amount);
    }

    [Fact]
    public void The_player_is_called_back_to_the_next_reward()
    {
        Clock.ZoneOffset = TimeSpan.FromHours(-5);
        GameEngine.Pause();
        // A reward that can be claimed already is announced five minutes after the pause.
        Assert.Equal(Clock.UtcNow.AddMinutes(5), PlannedFor);
        GameEngine.Resume();
        Rewards.ClaimCurrentReward();
        GameEngine.Pause();
        // The next reward is due at 01:00 UTC even for a player five hours behind; unlike the
        // daily races, it does not follow the local midnight.
        Assert.Equal(new DateTime(2026, 5, 5, 1, 0, 0), PlannedFor);
    }

    [Fact]
    public void Nobody_is_called_to_what_is_not_open_yet()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.ChooseName);
        Races.GetDailyRaceGroup().isUnlocked = false;
        GameEngine.Pause();
        // Notice 8, the one for the login reward, must be missing from the list.
        Assert.Equal([7], Hosted.StandIns.Notifications.Scheduled.Select(notice => notice.Id));
    }

    /// <summary>
    /// The last two cases are readable but impossible: a negative day, and a claim on the last date
    /// that DateTime can hold, which has no next day.
    /// </summary>
    [Theory]
    [InlineData("x")]
    [InlineData("null")]
    [InlineData("""{"mss":"05/01/2026 12:00:00","lrd":"05/01/2026 12:00:00","cd":-3,"cs":"month 1"}""")]
    [InlineData("""{"mss":"05/01/2026 12:00:00","lrd":"12/31/9999 12:00:00","cd":1,"cs":"month 1"}""")]
    public void Damaged_rewards_start_again(string damaged)
    {
        RestartWith("DailyR", damaged);
        Assert.Equal((0, true, 7), (Rewards.currentDay, Rewards.CanClaimForToday, Rewards.currentRewards.Length));
        Assert.Equal(damaged, Save.GetString("DailyR_bad"));
    }

    [Fact]
    public void Rewards_that_were_renamed_go_on_at_the_same_day()
    {
        // No set has this name, yet the day is kept and nothing is put aside as damaged.
        RestartWith("DailyR", """{"mss":"05/01/2026 12:00:00","lrd":"05/01/2026 12:00:00","cd":3,"cs":"forgotten"}""");
        Assert.Equal((3, 7), (Rewards.currentDay, Rewards.currentRewards.Length));
        Assert.Null(Save.GetString("DailyR_bad"));
    }

    /// <summary>
    /// Single fails unless the notice is planned exactly once, so reading the time checks that too.
    /// </summary>
    private static DateTime PlannedFor => Hosted.StandIns.Notifications.Scheduled.Single(notice => notice.Id == 8).FiresAtUtc;
}
