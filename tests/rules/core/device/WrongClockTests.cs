/*
 * Starts a career game on a date ahead, uses up things that have a waiting time, returns to the
 * right date and checks the waits that are left. The managers are asked through their singletons
 * after each start, so what they answer has come through a restart. StartOn does the change of
 * date for the tests, and SetClock uses it for a fixed day in a given year. The limits are mostly
 * ranges, since some seconds of play pass on the way.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>One start with a date years ahead, in which the player uses whatever has to be waited for, and then the right date again.</summary>
public sealed class WrongClockTests : CareerFixture
{
    private const string ImportedCar = "5";
    private const string OwnCar = "1";

    public WrongClockTests() => Clock.ReadingTime = TimeSpan.FromMilliseconds(1);

    private static LootboxData FreeBox => LootboxManager.Instance.GetLootboxData(VevaroziredizController.FreeChestId)!;

    [Fact]
    public void Nothing_waits_for_a_date_that_a_wrong_clock_has_set()
    {
        SetClock(2030);
        Garage.AwardCar(OwnCar);
        Garage.CurrentPlayerCarId = OwnCar;
        Garage.BuyCar(ImportedCar, skipDelivery: false, colorId: 0, setAsUsedIfSkipped: false);
        Garage.GetPlayerCar(OwnCar)!.SetOwnedUpgradeStage(UpgradeType.Engine, 3, forceNoDelivery: false);
        Races.GetDailyRaceGroup().isUnlocked = true;
        Win(DailyManager.Instance.GetCurrentRace());
        DailyRewardsManager.Instance.ClaimCurrentReward();
        Assert.True(LootboxManager.Instance.TryPay(FreeBox, out _));
        VersusManager.Instance.Refresh();
        MinigameController.IncrementRace();
        (AdRewards.AdMechanicRacesReset, AdRewards.LastFreeHardAdWatched) = (Clock.LocalNow.AddDays(1), Clock.LocalNow);
        // Both deliveries must be under way here, or the ranges checked after the return would
        // prove nothing.
        Assert.True(Garage.GetPlayerCar(ImportedCar)!.IsBeingDelivered);
        Assert.NotEmpty(Garage.GetPlayerCar(OwnCar)!.GetPendingDeliveries());

        SetClock(2026);
        Races.GetDailyRaceGroup().isUnlocked = true;

        // The lower limit of 1 shows that the car is still on its way, the upper one that the wait
        // is no longer than a delivery ordered now, instead of four years.
        Assert.InRange(Garage.GetPlayerCar(ImportedCar)!.DeliverySeconds, 1, Garage.GetCar(ImportedCar)!.deliveryTime);
        var (now, day) = (Clock.LocalNow, TimeSpan.FromDays(1));
        Assert.InRange(DailyManager.Instance.CooldownSeconds, 1, day.TotalSeconds);
        Assert.False(DailyRewardsManager.Instance.CanClaimForToday);
        Assert.InRange(LootboxManager.Instance.GetSecondsUntilLootboxClaim(FreeBox.id), 1, day.TotalSeconds);
        Assert.InRange(DateTimeStore.Now, now, now + day);
        // The reset was set one day ahead of the wrong date, so after the return it may lie up to
        // two days ahead; the last ad may lie a day to either side.
        Assert.InRange(AdRewards.AdMechanicRacesReset, now, now + (2 * day));
        Assert.InRange(AdRewards.LastFreeHardAdWatched, now - day, now + day);
        Assert.InRange(DailyTasksManager.Instance.SecondsUntilReset, 0, day.TotalSeconds);
        Assert.InRange(VersusManager.Instance.DailyStreakRemainingSeconds, 0, day.TotalSeconds);

        // What is begun now takes as long as it should, and no longer.
        Garage.GetPlayerCar(OwnCar)!.SetOwnedUpgradeStage(UpgradeType.Turbo, 3, forceNoDelivery: false);
        Assert.InRange(Garage.GetPlayerCar(OwnCar)!.UpgradeDeliverySeconds(UpgradeType.Turbo), 1, day.TotalSeconds);
        // A day and a second is past the upper limit of the waits checked above, so the race, the
        // reward and the box must be ready.
        Clock.Advance(day);
        Seconds(1);
        Assert.True(DailyManager.Instance.CanRace);
        Assert.True(DailyRewardsManager.Instance.CanClaimForToday);
        Assert.Equal(0, LootboxManager.Instance.GetSecondsUntilLootboxClaim(FreeBox.id));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(28)]
    [InlineData(1100)]
    public void A_start_ahead_leaves_the_days_chain_tasks_and_box_as_they_were(int days)
    {
        Races.GetDailyRaceGroup().isUnlocked = true;
        Win(DailyManager.Instance.GetCurrentRace());
        // A finished race moves the counters of the tasks, so that the day's tasks can be told
        // from those of another date.
        RaceManager.RaceCompletedEvent.Fire(new ZoneRaceData(), true);
        Assert.True(LootboxManager.Instance.TryPay(FreeBox, out _));
        var (today, tasks) = (Clock.UtcNow, ShowTasks());

        StartOn(today.AddDays(days));
        Assert.NotEqual(tasks, ShowTasks());
        Assert.True(LootboxManager.Instance.TryPay(FreeBox, out _));

        // The right date is an hour after the first start. The box was taken twice, so two waits
        // of GetCost(1) minutes remain, less that hour and up to ten seconds of play: 3610
        // seconds.
        StartOn(today.AddHours(1));
        Assert.Equal(tasks, ShowTasks());
        Assert.False(DailyManager.Instance.CanRace);
        // The box that was taken ahead of its time is the next one.
        Assert.InRange(LootboxManager.Instance.GetSecondsUntilLootboxClaim(FreeBox.id), (FreeBox.GetCost(1) * 2 * 60) - 3610, FreeBox.GetCost(1) * 2 * 60);
        // One day on, the chain stands at its second day: the start ahead has neither broken it
        // nor moved it on.
        StartOn(today.AddDays(1));
        Assert.Equal((2, true), (DailyManager.Instance.GetCurrentRace().day, DailyManager.Instance.CanRace));
    }

    [Fact]
    public void A_start_without_a_race_in_another_year_costs_no_daily_race()
    {
        // Nothing is raced in 2030, so merely having started there must not use up the race of the
        // right day.
        SetClock(2030);
        SetClock(2026);
        Races.GetDailyRaceGroup().isUnlocked = true;
        Assert.True(DailyManager.Instance.CanRace);
    }

    protected override void RegisterResources() => ContentRecords.RegisterBuiltIn(GameEngine.Resources);

    /// <summary>Ends the game and starts it at another date.</summary>
    private void SetClock(int year) => StartOn(new DateTime(year, 5, 4, 12, 0, 0));

    /// <summary>
    /// The counters are joined in the order of the tasks, so one comparison covers the whole set.
    /// </summary>
    private static string ShowTasks() => string.Join(' ', DailyTasksManager.Instance.Tasks.Select(task => task.counter));

    private void StartOn(DateTime date)
    {
        // The old run gets its last seconds on the old date. The date changes right before the
        // restart, so no play time passes on the new one until the new run has begun.
        Seconds(3);
        Clock.SetUtc(date);
        RestartGame();
        Seconds(2);
    }
}
