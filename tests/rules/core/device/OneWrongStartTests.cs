/*
 * Plays a game on the right date, moves it to wrong ones and back, and checks that live events,
 * login rewards and the clock itself end up where they would have been. StartIn changes the date
 * between two runs, Turn can also change it within a run. The helpers below open the same
 * calendar, win races and claim whatever can be claimed, so a payment too many or too few shows in
 * the player's cash or in an event's score. Times are compared exactly, hence the reading time of
 * zero.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>What lives by the calendar for longer than a day outlives a start in another year, however busy the player is in it.</summary>
public sealed class OneWrongStartTests : LiveEventsFixture
{
    /// <summary>
    /// Lengths are in hours, as the theories pass whole hours. A year has 365 days without leap
    /// days, so 56 of them before Today lead to 18 May 1970.
    /// </summary>
    private const int Day = 24;
    private const int Year = 365 * Day;

    private static readonly DateTime Today = new(2026, 5, 4, 12, 0, 0);

    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    /// <summary>Everything that the player can earn until the day after tomorrow: two events and three login rewards.</summary>
    private const int FullPay = 600 + 600 + 3;

    public static TheoryData<int, bool> WrongDates
    {
        get
        {
            // Twelve offsets, each once across a restart and once within a run, make 24 cases. The
            // offset 0 shows the same course of play with a right date.
            var dates = new TheoryData<int, bool>();
            foreach (var hours in new[] { 0, 3, 3 * Day, 10 * Day, 28 * Day, 3 * Year, -3, -3 * Day, -10 * Day, -28 * Day, -3 * Year, -56 * Year })
            {
                dates.Add(hours, true);
                dates.Add(hours, false);
            }
            return dates;
        }
    }

    [Theory]
    [MemberData(nameof(WrongDates))]
    public void A_wrong_date_costs_nothing_and_pays_nothing(int hours, bool isAtStart)
    {
        Turn(Today, isAtStart: true);
        Publish(Create("rain"), Create("snow"), Create("perfect_shifts"));
        var cash = PlayerData.Cash;
        OpenCalendar();
        WinAndClaim("rain", races: 3);
        WinAndClaim("perfect_shifts", races: 1);
        // This second win is left unclaimed on purpose: the score of 2 has to outlast the wrong
        // date, and the third win on the last day completes the event.
        WinNext("perfect_shifts");

        Turn(Today.AddHours(hours), isAtStart);
        // The calendar starts on the wrong day itself, so that an event is running there. The
        // closing braces are spaced because two together would end a hole in a $$ string.
        PublishCalendar($$"""{"active_ops_id":{"snow":{"sub_id":"z","date":"{{Clock.UtcNow:yyyy-MM-dd}}","dur":4} } }""");
        Open();
        ClaimAll();

        Turn(Today.AddHours(1), isAtStart);
        OpenCalendar();
        Assert.Equal((3, 2), (Held("rain").GetMainScore(1), Held("perfect_shifts").GetMainScore(1)));
        ClaimAll();
        Turn(Today.AddDays(1), isAtStart);
        ClaimAll();
        Turn(Today.AddDays(2), isAtStart);
        OpenCalendar();
        WinAndClaim("perfect_shifts", races: 1);
        // Two events at 600 and three login rewards of 1 make 1203. A reward paid twice on the
        // wrong date, or lost through it, would change the sum.
        Assert.Equal(cash + FullPay, PlayerData.Cash);
    }

    [Fact]
    public void An_event_goes_on_before_anybody_opens_its_screen()
    {
        StartIn(Today);
        Publish(Create("rain"), Create("snow"), Create("alltier"), Create("tier_5"));
        OpenCalendar();
        WinAndClaim("rain", races: 1);
        StartIn(Today.AddDays(28));
        // 28 days on is 1 June, and nine days from the 25th still include it, so these three
        // events are active while rain is not among them.
        Schedule("snow|c|25|9", "alltier|d|25|9", "tier_5|e|25|9");
        Open();
        Assert.Equal(3, Events.GetActiveEvents().Count);
        StartIn(Today.AddHours(1));
        // The score is read without calling Open after the start, so it must be back by then.
        Assert.Equal(1, Held("rain").GetMainScore(1));
    }

    [Fact]
    public void An_event_that_was_won_pays_once_though_it_comes_again()
    {
        Clock.SetUtc(Today);
        Publish(Create("rain"));
        Schedule("rain|a|03|3");
        Open();
        WinAndClaim("rain", races: 3);
        StartIn(Today.AddDays(20));
        Assert.Equal("", Show());

        // The event returns under the same sub id "a", which brings back its score of 3 along with
        // the fact that its reward was claimed.
        Schedule("rain|a|20|9");
        Open();
        Assert.Equal("rain:a:Ongoing:3", Show());
        Assert.False(Held("rain").CanClaimReward(1, 0));
    }

    [Theory]
    [InlineData(34 * Day, 3 * Year)]
    [InlineData(3 * Year, 28 * Day)]
    [InlineData(3 * Year, 34 * Day, 65 * Day)]
    [InlineData(3, 28 * Day)]
    [InlineData(-3 * Year, -28 * Day, 28 * Day)]
    public void Several_wrong_dates_in_a_row_are_forgotten_with_the_right_one(params int[] hours)
    {
        StartIn(Today);
        Rewards.ClaimCurrentReward();
        foreach (var error in hours)
        {
            StartIn(Today.AddHours(error));
            Rewards.ClaimCurrentReward();
            // The game stays open for 14 hours on each wrong date. With an error of 3 hours this
            // runs past midnight, to 05:00 on 5 May, and the next right start must still be on the
            // 4th with the claims made meanwhile not counted.
            Clock.Advance(TimeSpan.FromHours(14));
        }
        StartIn(Today.AddHours(1));
        Assert.Equal((Today.Date, 1), (Clock.UtcNow.Date, Rewards.currentDay));
    }

    [Fact]
    public void Days_that_were_played_do_not_come_again()
    {
        StartIn(Today);
        StartIn(Today.AddYears(3));
        StartIn(Today);
        // Nineteen starts on successive days lead to 23 May. The start on 14 May after them is not
        // believed, and the clock stays on the 23rd; the single start three years ahead has no
        // such weight.
        for (var day = 1; day < 20; day++)
        {
            StartIn(Today.AddDays(day));
        }
        StartIn(Today.AddDays(10));
        Assert.Equal(Today.AddDays(19).Date, Clock.UtcNow.Date);
    }

    [Fact]
    public void A_date_that_stands_is_believed()
    {
        // The first start in 2021 is not believed and the year stays 2026. When the next start
        // comes two days later by the same calendar, the date is taken over, by the gameplay time
        // too.
        StartIn(Today.AddYears(-5));
        Assert.Equal(2026, Clock.UtcNow.Year);
        StartIn(Today.AddYears(-5).AddDays(2));
        Assert.Equal((2021, 2021), (Clock.UtcNow.Year, DateTimeStore.Now.Year));
    }

    [Fact]
    public void A_device_that_finds_its_date_meanwhile_changes_nothing()
    {
        StartIn(new DateTime(1970, 1, 1));
        var time = Clock.UtcNow;
        // The running game keeps its time when the device changes its date; the next start takes
        // the new one.
        Clock.SetUtc(Today.AddDays(1));
        Assert.Equal(time, Clock.UtcNow);
        StartIn(Today.AddDays(1));
        Assert.Equal(Today.AddDays(1).Date, Clock.UtcNow.Date);
    }

    private static DailyRewardsManager Rewards => DailyRewardsManager.Instance;

    protected override GameData CreateContent()
    {
        var content = base.CreateContent();
        // Each login reward is 1 cash, so it shows in the sum beside the 600 of an event, and
        // seven days are more than the tests need.
        content.dailyRewardSets = [new DailyRewardSet
        {
            id = "month",
            dailyRewards = [.. Enumerable.Range(0, 7).Select(_ => new DailyReward { type = DailyRewardType.CurrencyCash, amount = 1 })],
        }];
        return content;
    }

    private void StartIn(DateTime date)
    {
        // The old run ends before the date changes, so that it never sees the new date; the
        // managers start after it and find it already set.
        Restart();
        Clock.SetUtc(date);
        StartManagers();
    }

    /// <summary>Changes the date while the game is closed, or while it runs.</summary>
    private void Turn(DateTime date, bool isAtStart)
    {
        if (isAtStart)
        {
            StartIn(date);
            return;
        }
        // The date changes under the running game, which then gets a pause, a resume and two
        // frames to take notice of it.
        Clock.SetUtc(date);
        GameEngine.Pause();
        GameEngine.Resume();
        Frames(2);
    }

    private static void OpenCalendar()
    {
        // The sub ids are the same at each call, so opening the calendar again goes on with the
        // events already held.
        Schedule("rain|a|03|5", "perfect_shifts|b|03|5");
        Open();
    }

    private static void WinAndClaim(string id, int races)
    {
        for (var i = 0; i < races; i++)
        {
            WinNext(id);
        }
        ClaimAll();
    }

    private static void ClaimAll()
    {
        Rewards.ClaimCurrentReward();
        foreach (var held in Events.GetActiveEvents())
        {
            // All three steps are tried whether they are reached or not. The sums in the tests
            // therefore also rely on early and repeated claims being refused.
            for (var step = 0; step < 3; step++)
            {
                Events.ClaimRaceReward(held.eventId, held.subId, 1, step);
            }
        }
    }
}
