namespace VortaRun.Rules.Tests;

/// <summary>What lives by the calendar for longer than a day outlives a start in another year, however busy the player is in it.</summary>
public sealed class OneWrongStartTests : LiveEventsFixture
{
    private static readonly DateTime Today = new(2026, 5, 10, 12, 0, 0);

    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    [Theory]
    [InlineData(2031)]
    [InlineData(2021)]
    [InlineData(1970)]
    public void Nothing_is_lost_and_nothing_paid_twice(int year)
    {
        Clock.SetUtc(Today);
        Publish(Create("rain"), Create("perfect_shifts"));
        Schedule("rain|a|09|3", "perfect_shifts|b|09|5");
        Open();
        WinNext("rain");
        WinNext("rain");
        Events.ClaimRaceReward("rain", "a", 1, 0);
        WinNext("perfect_shifts");
        Rewards.ClaimCurrentReward();
        var before = Describe();

        StartIn(Today.AddYears(year - Today.Year));
        PublishCalendar($$"""{"active_ops_id":{"rain":{"sub_id":"z","date":"{{year}}-05-09","dur":4} } }""");
        Open();
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Rewards.ClaimCurrentReward();

        StartIn(Today.AddHours(1));
        Schedule("rain|a|09|3", "perfect_shifts|b|09|5");
        Open();
        Assert.Equal(before, Describe());
        var cash = PlayerData.Cash;
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Assert.Equal(cash, PlayerData.Cash);
        Events.ClaimRaceReward("rain", "a", 1, 1);
        Assert.Equal(cash + 200, PlayerData.Cash);
    }

    [Fact]
    public void A_date_that_stands_is_believed()
    {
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
        Clock.SetUtc(Today.AddDays(1));
        Assert.Equal(time, Clock.UtcNow);
        StartIn(Today.AddDays(1));
        Assert.Equal(Today.AddDays(1).Date, Clock.UtcNow.Date);
    }

    private static DailyRewardsManager Rewards => DailyRewardsManager.Instance;

    protected override GameData CreateContent()
    {
        var content = base.CreateContent();
        content.dailyRewardSets = [new DailyRewardSet
        {
            id = "month",
            dailyRewards = [.. Enumerable.Range(0, 7).Select(_ => new DailyReward { type = DailyRewardType.CurrencyCash, amount = 1 })],
        }];
        return content;
    }

    private void StartIn(DateTime date)
    {
        Restart();
        Clock.SetUtc(date);
        StartManagers();
    }

    private static string Describe() =>
        $"{Show()} {string.Join(',', Events.PerfectShifts.alreadyClaimedRewardsSteps)} {Events.PerfectShifts.GetPerfectShiftsInRacesInStep(0)} {Rewards.currentDay}";
}
