/*
 * Checks the daily tasks: which deeds they count, what they pay and when they start again. Finish
 * and Shift fire the game's events without a race being run, and Counters shows the result as one
 * line of text. A completed task waits for CollectReward, and what is still waiting when the day
 * changes is paid then. The day turns just after 01:00, either through GoTo or a restart or while
 * the game runs.
 */
using VortaRun.Game;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

/// <summary>The small tasks of each day.</summary>
public class DailyTaskTests : DailyFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    [Fact]
    public void Each_task_counts_its_own_deeds()
    {
        Finish(new ZoneRaceData(), hasWon: true);
        Finish(new ZoneRaceData(), hasWon: false);
        // The first counter wants a win, while the third takes a zone race whether won or lost.
        Assert.Equal("1 0 2 0 0 0 0 0", Counters);
        Finish(new VersusRaceData(), hasWon: false);
        // A lost versus race moves the second counter alone.
        Assert.Equal("1 1 2 0 0 0 0 0", Counters);

        PlayerData.UnlimitedFuel = true;
        // Fuel that costs nothing still counts as spent.
        PlayerData.TrySpendingFuel(1, refresh: false);
        // The three shifts add two counts: a perfect one from gear 0 is a start, a perfect one
        // from gear 1 is a shift, and the good one is neither.
        Shift(0, Car.ShiftType.Perfect);
        Shift(0, Car.ShiftType.Good);
        Shift(1, Car.ShiftType.Perfect);
        Garage.MarkPlayerCarUpgraded();
        Garage.MarkPlayerCarCustomized();
        Assert.Equal("1 1 2 1 1 1 1 1", Counters);
    }

    [Fact]
    public void Nothing_counts_before_the_first_street_race()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.ZoneRace);
        Finish(new ZoneRaceData(), hasWon: true);
        Assert.Equal("0 0 0 0 0 0 0 0", Counters);
    }

    [Fact]
    public void A_completed_task_pays_once_and_counts_towards_the_last_one()
    {
        var completed = new List<DailyTaskType>();
        DailyTasksManager.TaskCompletedEvent.Add(completed.Add);
        // Two wins are enough for both race tasks, so the third round also shows that a completed
        // task is not told again.
        for (var i = 0; i < 3; i++)
        {
            Finish(new ZoneRaceData(), hasWon: true);
            Garage.MarkPlayerCarUpgraded();
        }
        // The last task is told first: it is completed within the other one's completion.
        Assert.Equal([DailyTaskType.AnyRace, DailyTaskType.QuickRace, DailyTaskType.TasksCompleted, DailyTaskType.Upgrade], completed);

        RestartGame();
        Assert.True(Tasks.AnyRewardsToCollect);
        // At level 5 a task pays 150 cash, where the tests that leave the level alone see 110.
        PlayerData.Level = 5;
        var (cash, gold, fuel) = (PlayerData.Cash, PlayerData.PremiumCurrency, PlayerData.Fuel);
        Tasks.CollectReward(DailyTaskType.QuickRace);
        // The second call finds the reward collected, and PerfectStart was not completed, so
        // neither may pay.
        Tasks.CollectReward(DailyTaskType.QuickRace);
        Tasks.CollectReward(DailyTaskType.PerfectStart);
        Assert.Equal((cash + 150, fuel + 10), (PlayerData.Cash, PlayerData.Fuel));

        PlayerData.UnlimitedFuel = true;
        Tasks.CollectReward(DailyTaskType.AnyRace);
        Tasks.CollectReward(DailyTaskType.Upgrade);
        Tasks.CollectReward(DailyTaskType.TasksCompleted);
        // Cash was noted before the first collection, so the sum still includes the 150 of
        // QuickRace.
        Assert.Equal((cash + (3 * 150) + (2 * 750), gold + 7), (PlayerData.Cash, PlayerData.PremiumCurrency));
        Assert.False(Tasks.AnyRewardsToCollect);
    }

    [Fact]
    public void Waiting_rewards_come_first_and_collected_ones_last()
    {
        // Two versus wins complete both VersusRace and AnyRace. Collecting the first sends it to
        // the end, and AnyRace, which still waits, leads the unfinished ones.
        Finish(new VersusRaceData(), hasWon: true);
        Finish(new VersusRaceData(), hasWon: true);
        Tasks.CollectReward(DailyTaskType.VersusRace);
        Assert.Equal(
            [DailyTaskType.AnyRace, DailyTaskType.QuickRace, DailyTaskType.SpendFuel],
            Tasks.Tasks.Order(DailyTask.DefaultComparer).Take(3).Select(task => task.type));
        Assert.Equal(DailyTaskType.VersusRace, Tasks.Tasks.Order(DailyTask.DefaultComparer).Last().type);
    }

    /// <summary>
    /// The three starts lie in one task day, which runs from just after 01:00 on the 5th to 01:00
    /// on the 6th.
    /// </summary>
    [Theory]
    [InlineData("2026-05-05 23:59:00")]
    [InlineData("2026-05-05 01:00:01")]
    [InlineData("2026-05-06 00:30:00")]
    public void Tasks_start_again_after_one_o_clock(string started)
    {
        Clock.SetUtc(DateTime.Parse(started));
        RestartWith("DailyT", "");
        Tasks.MarkPaneSeen();
        Finish(new ZoneRaceData(), hasWon: true);

        GoTo("2026-05-06 01:00:00");
        // At exactly 01:00:00 the old day still holds, with its counters and its seen mark.
        Assert.Equal(("1 0 1 0 0 0 0 0", true), (Counters, Tasks.HasSeenToday));
        // With the game open, the tasks look at the clock themselves.
        Seconds(2);
        Assert.Equal(("0 0 0 0 0 0 0 0", false), (Counters, Tasks.HasSeenToday));
    }

    [Theory]
    [InlineData("2026-05-05 12:00")]
    [InlineData("2026-06-04 12:00")]
    public void What_was_finished_is_paid_when_the_day_changes(string next)
    {
        Finish(new ZoneRaceData(), hasWon: true);
        Finish(new ZoneRaceData(), hasWon: true);
        // AnyRace is collected by hand, so the change of day has one reward left to pay, the 110
        // of QuickRace.
        Tasks.CollectReward(DailyTaskType.AnyRace);
        var cash = PlayerData.Cash;
        GoTo(next);
        Assert.Equal((cash + 110, "0 0 0 0 0 0 0 0"), (PlayerData.Cash, Counters));

        // The new date was a wrong one.
        GoTo("2026-05-04 13:00");
        Tasks.CollectReward(DailyTaskType.QuickRace);
        // The old day returns with its counters, but its reward was paid when the date changed and
        // must not be paid twice.
        Assert.Equal((cash + 110, "2 0 2 0 0 0 0 0"), (PlayerData.Cash, Counters));
    }

    [Fact]
    public void What_was_finished_is_paid_by_the_first_start_of_the_next_day()
    {
        Finish(new VersusRaceData(), hasWon: true);
        Finish(new VersusRaceData(), hasWon: true);
        var cash = PlayerData.Cash;
        RestartGame(secondsClosed: 86400);
        // The two completed tasks pay 110 each during the start, which leaves nothing to collect.
        Assert.Equal((cash + 220, false), (PlayerData.Cash, Tasks.AnyRewardsToCollect));
    }

    [Theory]
    [InlineData("2026-04-04 12:00")]
    [InlineData("2026-06-04 12:00")]
    public void A_wrong_date_leaves_the_tasks_as_they_were(string wrong)
    {
        RaceManager.RaceCompletedEvent.Fire(new ZoneRaceData(), true);
        var counted = Tasks.Tasks.Sum(task => task.counter);
        GoTo(wrong);
        Tasks.Refresh();
        // Proves that the wrong date did put other counters in place; otherwise the comparison
        // below would show nothing.
        Assert.NotEqual(counted, Tasks.Tasks.Sum(task => task.counter));

        GoTo("2026-05-04 13:00");
        Tasks.Refresh();
        Assert.Equal(counted, Tasks.Tasks.Sum(task => task.counter));
    }

    /// <summary>
    /// The last case is well-formed, but its one task holds a state of 9, which is refused.
    /// </summary>
    [Theory]
    [InlineData("x")]
    [InlineData("{}")]
    [InlineData("""{"seen":true,"ts":"05/04/2026 12:00:00","t":[{"t":0,"st":9,"c":1}]}""")]
    public void Damaged_tasks_start_again(string damaged)
    {
        RestartWith("DailyT", damaged);
        Assert.Equal(("0 0 0 0 0 0 0 0", damaged), (Counters, Save.GetString("DailyT_bad")));
    }

    /// <summary>
    /// TasksCompleted is left out because it counts other tasks instead of deeds. The other eight
    /// stand in the order of the list.
    /// </summary>
    private static string Counters => string.Join(' ', Tasks.Tasks.Where(task => task.type != DailyTaskType.TasksCompleted).Select(task => task.counter));

    private static void Finish(RaceData race, bool hasWon) => RaceManager.RaceCompletedEvent.Fire(race, hasWon);

    private static void Shift(int gear, Car.ShiftType quality) => RaceControl.PlayerGearShiftedEvent.Fire(gear, quality);
}
