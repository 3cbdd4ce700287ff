/*
 * Checks the calendar that pays rewards for watched videos: what it pays, how its days turn, what
 * replaces a useless reward and how it loads unusual text. WatchForReward plays a video, after
 * which the tests read PlayerData and Calendar. Calendar.currentReward counts the rewards taken
 * today, so it is also the index of the next one in todaysRewards. RestartGame and RestartWith
 * send that state through the saved game.
 */
using ZLT.Ads;

namespace VortaRun.Rules.Tests;

/// <summary>Four rewards a day, each for a video.</summary>
public class AdCalendarTests : DailyFixture
{
    [Fact]
    public void Four_videos_pay_four_rewards()
    {
        var cash = PlayerData.Cash;
        WatchForReward();
        Assert.Equal((cash + 500, 1), (PlayerData.Cash, Calendar.currentReward));
        WatchForReward();
        WatchForReward();
        WatchForReward();
        // The first reward gave 500 and a later one 33, with a part and a larger tank between
        // them.
        Assert.Equal((1, 15, cash + 533), (CountParts(rarity: 3), PlayerData.MaxFuel, PlayerData.Cash));
        Assert.False(Calendar.IsAnyRewardLeftToClaim());
        WatchForReward();
        Assert.Equal(cash + 533, PlayerData.Cash);

        // Single fails if a second part was awarded. The id is kept to show that the restart does
        // not pick another part.
        var part = PlayerData.GetItems(item => item.id.StartsWith("sp_", StringComparison.Ordinal)).Single().id;
        RestartGame();
        Assert.Equal((4, part), (Calendar.currentReward, ((FreeRewardSubPart)Calendar.todaysRewards[1]).subPart?.invId));
        // The tank is full-grown now, yet its taken reward stays what it was.
        Assert.IsType<FreeRewardTankExpansion>(Calendar.todaysRewards[2]);
    }

    [Fact]
    public void A_video_pays_only_what_it_was_asked_for()
    {
        var cash = PlayerData.Cash;
        WatchForReward(isLeftEarly: true);
        // This event has no fully watched video behind it, so it must not pay either.
        AdsListener.RewardedVideoReceivedRewardEvent.Fire("");
        Assert.Equal((cash, 0), (PlayerData.Cash, Calendar.currentReward));
        WatchForReward();
        Assert.Equal((cash + 500, 1), (PlayerData.Cash, Calendar.currentReward));
    }

    [Fact]
    public void A_day_lasts_twelve_hours_and_an_absence_is_one_day()
    {
        Assert.Equal(0, Calendar.currentDay);
        GoTo("2026-05-04 23:59:50");
        Assert.Equal(0, Calendar.currentDay);
        Seconds(12);
        // Twelve seconds after 23:59:50 the new day is two seconds old, which the + 2 makes up
        // for.
        Assert.Equal((1, 12 * 3600), (Calendar.currentDay, Calendar.SecondsUntilNextCycle + 2), new WithinSeconds(3));

        // Five days hold ten cycles, yet the calendar moves one step, from day 1 round to day 0.
        RestartGame(secondsClosed: 5 * 86400);
        Assert.Equal((0, 12 * 3600), (Calendar.currentDay, Calendar.SecondsUntilNextCycle), new WithinSeconds(1));
    }

    [Fact]
    public void Useless_rewards_are_replaced()
    {
        var chips = PlayerData.VersusCurrency;
        WatchForReward();
        WatchForReward();
        FuelTank.SetTankExtended();
        WatchForReward();
        Assert.Equal(chips + 70, PlayerData.VersusCurrency);

        // The car is owned before its day comes, so that day offers 900 of a currency in its
        // place.
        Garage.AwardCar("52");
        GoTo("2026-05-06 12:00:00");
        Assert.Equal(900, Assert.IsType<FreeRewardCurrency>(Calendar.todaysRewards[1]).amount);
    }

    [Theory]
    [InlineData("x")]
    [InlineData("0;1;2")]
    [InlineData("0;-1;2;0;")]
    [InlineData("0;1;2;9999999999999999999;")]
    public void A_damaged_calendar_starts_again(string damaged)
    {
        RestartWith("VEVAROZIREDIZ", damaged);
        Assert.Equal((0, 0, true), (Calendar.currentDay, Calendar.currentReward, Calendar.IsAnyRewardLeftToClaim()));
        Assert.Equal(damaged, Save.GetString("VEVAROZIREDIZ_bad"));
    }

    [Fact]
    public void A_calendar_that_became_shorter_goes_on()
    {
        // Day 5 is past the end of the calendar and comes back as day 1, while the count of taken
        // rewards stays.
        RestartWith("VEVAROZIREDIZ", $"0;5;1;{Clock.UtcNow.AddHours(1).Ticks};;;;;");
        Assert.Equal((1, 1), (Calendar.currentDay, Calendar.currentReward));
    }

    /// <summary>Compares a day and seconds, of which some frames may be missing.</summary>
    private sealed class WithinSeconds(int most) : IEqualityComparer<(int Day, int Seconds)>
    {
        public bool Equals((int Day, int Seconds) one, (int Day, int Seconds) other) =>
            one.Day == other.Day && Math.Abs(one.Seconds - other.Seconds) <= most;

        /// <summary>
        /// Values that Equals accepts must share a hash, and their seconds may differ, so the day
        /// alone is hashed.
        /// </summary>
        public int GetHashCode((int Day, int Seconds) value) => value.Day;
    }
}
