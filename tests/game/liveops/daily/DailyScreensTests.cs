/*
 * Plays through the calendar, the rewards and the tasks of the day, and the daily races, by
 * tapping their buttons and reading the panes, the marks and the pane stack. The panes are looked
 * up in the menu on each use, so a test has to open one before it touches its parts. Time is moved
 * by setting the clock, by staying away or by letting seconds pass. Rewards change at 01:00 UTC in
 * these tests and the daily race at midnight, which explains the odd times.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>The three daily screens, pressed through the real input.</summary>
public class DailyScreensTests : CareerScreensFixture
{
    private static DailyVevarozirediz Calendar => (DailyVevarozirediz)Menu.dailyVevarozirediz!;

    private static DailyRewardsPane Rewards => (DailyRewardsPane)Menu.dailyRewardsPane!;

    private static DailyTasksPane Tasks => (DailyTasksPane)Menu.dailyTasksPane!;

    /// <summary>Those of the open screen.</summary>
    private static DailyTabs Tabs => Menu.paneStack.Peek()!.Object.GetComponentInChildren<DailyTabs>()!;

    /// <summary>
    /// Read from the tabs of whichever pane is on top, so the same three marks can be compared
    /// after each change of tab.
    /// </summary>
    private static (bool Calendar, bool Rewards, bool Tasks) Marks =>
        (Tabs.vevaroziredizTab.HasNews, Tabs.dailyRewardsTab.HasNews, Tabs.dailyTasksTab.HasNews);

    private static bool IsMarkedOnMain => ((MainPane)Menu.mainPane!).dailyMark.IsActive;

    [Fact]
    public void All_marks_go_out_when_everything_is_taken()
    {
        Assert.True(IsMarkedOnMain);
        Hand.Press(((MainPane)Menu.mainPane!).DailyAction);
        Seconds(1);
        Assert.Equal((true, true, true), Marks);

        for (var video = 0; video < 4; video++)
        {
            // A video is offered anew for each item, as the tap on it would otherwise end in the
            // message that there is none.
            OfferVideo(AdSlot.FREE_REWARD);
            Tap(Calendar.items[video].button);
            Seconds(0.2f);
            CloseBox();
        }
        Assert.Equal(4, VevaroziredizController.Instance.currentReward);
        Tap(Calendar.chest.button);
        CloseBox();
        // The calendar's mark goes out after the chest, the fifth thing to take, and the others
        // stay lit.
        Assert.Equal((false, true, true), Marks);

        Tap(Tabs.dailyRewardsTab);
        Seconds(1);
        Tap(Rewards.claimButton);
        Frames(2);
        // Input is locked while the reward is being shown and must come back by itself, or the
        // next tap would be lost.
        Assert.False(MenuControl.InputEnabled);
        Seconds(2);
        Assert.Equal((true, false), (MenuControl.InputEnabled, Rewards.claimButton.Object.IsActive));
        Tap(Tabs.dailyTasksTab);
        Seconds(1);
        // No task was collected here; having opened the tasks is enough for their mark.
        Assert.Equal((false, false, false), Marks);

        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal(("Main", false), (Stack, IsMarkedOnMain));
        // One second past the change of day. The mark is looked at again when the game regains
        // focus, so the event is fired by hand.
        Clock.SetUtc(new DateTime(2026, 5, 5, 1, 0, 1));
        AppStateEventDispatcher.WillRegainFocus.Fire();
        Assert.True(IsMarkedOnMain);
    }

    /// <summary>A prize of parts or cars comes in a box.</summary>
    private static void CloseBox()
    {
        // Does nothing but wait two frames when no box is open, so it can follow any prize. An
        // open box is skipped to its end first and then left.
        if (Menu.lootboxUnpackWindow!.IsActive())
        {
            Hand.Press(Menu.lootboxUnpackWindow.SkipAction);
            Hand.Press(Menu.lootboxUnpackWindow.ExitAction);
        }
        Frames(2);
    }

    [Fact]
    public void A_task_leads_to_its_place_and_pays()
    {
        // Fulfils the first task beforehand, so that the pane opens with something to collect. Its
        // two units of fuel are paid at once and the focus moves on to the quick race.
        Garage.MarkPlayerCarCustomized();
        Open(PaneType.DailyTasks);
        Seconds(0.5f);
        Assert.Equal(DailyTaskType.Customize, Tasks.focusedTask!.type);
        var fuel = PlayerData.Fuel;
        Tap(Tasks.collectButton);
        Frames(2);
        Assert.Equal((fuel + 2, DailyTaskType.QuickRace), (PlayerData.Fuel, Tasks.focusedTask.type));

        Tap(Tasks.taskList.Object.GetComponentsInChildren<DailyTaskDisplay>().Single(row => row.type == DailyTaskType.Upgrade).row);
        Frames(2);
        Tap(Tasks.gotoButton);
        Seconds(1);
        Assert.Equal("Main DailyTasks Upgrades", Stack);
        Hand.Hold(Key.Escape);
        Seconds(1);

        Tap(Tasks.taskList.Object.GetComponentsInChildren<DailyTaskDisplay>().Single(row => row.type == DailyTaskType.QuickRace).row);
        Tap(Tasks.gotoButton);
        Seconds(1);
        // The quick race task leads to the map with a zone race already chosen.
        Assert.Equal(RaceVariant.Zone, Map.raceInfoBar.currentRaceVariant);
    }

    /// <summary>
    /// With cars 9, 20 and 10 in the garage the task picks 20. Without another car there is nothing
    /// left to upgrade, and it leads to the shop.
    /// </summary>
    [Theory]
    [InlineData("Main DailyTasks Upgrades", "9", "20", "10")]
    [InlineData("Main DailyTasks CarShop")]
    public void From_a_finished_car_the_upgrade_task_leads_to_one_that_is_not(string place, params string[] others)
    {
        Array.ForEach(others, id => Garage.AwardCar(id));
        // Set after the awards, so that the car made complete below is the one in use.
        Garage.CurrentPlayerCarId = FirstCar;
        Car.SetAllUpgrades(CarUpgradeStatus.MaxLevel);
        Open(PaneType.DailyTasks);
        Seconds(0.5f);
        Tap(Tasks.taskList.Object.GetComponentsInChildren<DailyTaskDisplay>().Single(row => row.type == DailyTaskType.Upgrade).row);
        Frames(2);
        Tap(Tasks.gotoButton);
        Seconds(1);
        Assert.Equal(place, Stack);
        if (others.Length > 0)
        {
            // The upgrade pane shows another car without putting it in use.
            Assert.Equal(("20", FirstCar), (Menu.upgradePane!.playerCar.carId, Garage.CurrentPlayerCarId));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_every_car_complete_is_asked_for_no_upgrade(bool isOneLeft)
    {
        // Awards the tier 1 cars the player lacks, except the first of them when one is to be
        // left. That one car not yet owned is enough to keep the upgrade task in the list.
        foreach (var car in Garage.GetCars(_ => true, excludeOwned: true, tier: 1).Skip(isOneLeft ? 1 : 0))
        {
            Garage.AwardCar(car.id);
        }
        foreach (var car in Garage.GetPlayerCars())
        {
            car.SetAllUpgrades(CarUpgradeStatus.MaxLevel);
        }
        Open(PaneType.DailyTasks);
        var rows = Tasks.taskList.Object.GetComponentsInChildren<DailyTaskDisplay>().Where(row => row.Object.IsActive);
        Assert.Equal(isOneLeft, rows.Any(row => row.type == DailyTaskType.Upgrade));
    }

    [Fact]
    public void Open_screens_follow_the_clock()
    {
        DailyRewardsManager.Instance.ClaimCurrentReward();
        // Five seconds before the change, so the reward turns up while the pane is open and
        // without any tap.
        Clock.SetUtc(new DateTime(2026, 5, 5, 0, 59, 55));
        Open(PaneType.DailyRewards);
        Seconds(0.5f);
        Assert.False(Rewards.claimButton.Object.IsActive);
        Seconds(7);
        Assert.True(Rewards.claimButton.Object.IsActive);
    }

    [Fact]
    public void The_rewards_of_a_new_month_show_what_they_pay()
    {
        // The clock stands in June but still before 01:00, so the new month's list arrives with
        // the pane already open.
        Clock.SetUtc(new DateTime(2026, 6, 1, 0, 59, 55));
        Open(PaneType.DailyRewards);
        Seconds(7);
        Assert.Equal(FormatHelper.FormatAmount(DailyRewardsManager.Instance.currentRewards[0].amount), Rewards.currentDayRewardDisplay.rewardText.Text);

        // What is taken in a month's last hour is the old month's.
        Clock.SetUtc(new DateTime(2026, 7, 1, 0, 30, 0));
        Tap(Rewards.claimButton);
        Seconds(2);
        Clock.SetUtc(new DateTime(2026, 7, 1, 2, 0, 0));
        AppStateEventDispatcher.WillRegainFocus.Fire();
        // Half past midnight on 1 July still counted for June, so July's first reward must be open
        // and without a checkmark.
        Assert.True(Rewards.claimButton.Object.IsActive);
        Assert.False(Rewards.currentDayRewardDisplay.checkmark.Object.IsActive);
    }

    [Fact]
    public void A_reward_that_came_while_the_last_one_was_shown_can_be_taken()
    {
        Open(PaneType.DailyRewards);
        Tap(Rewards.claimButton);
        // The day passes right after the tap, while the claimed reward is still on show.
        StayAway(TimeSpan.FromDays(1));
        Seconds(2);
        Assert.True(Rewards.claimButton.Object.IsActive);
    }

    [Fact]
    public void The_next_daily_race_lights_up_at_midnight()
    {
        Races.GetDailyRaceGroup().isUnlocked = true;
        // Today's race is won first, which makes the second one next in line but not yet open.
        Races.RaceFinished(DailyManager.Instance.GetCurrentRace(), hasWon: true, doesRaceCount: true);
        // Comes back ten seconds before midnight UTC; the 14 seconds below carry the open pane
        // across it.
        StayAway(Clock.UtcNow.Date.AddDays(1).AddSeconds(-10) - Clock.UtcNow);
        Open(PaneType.Daily);
        var pane = (DailyPane)Menu.dailyPane!;
        var next = pane.Object.GetComponentsInChildren<DailyListItem>().Single(item => item.element.itemId == "2").charPic;
        Assert.NotEqual(Color.White, next.Color);
        Seconds(14);
        Assert.Equal((Color.White, true), (next.Color, pane.raceButton.Object.IsActiveInHierarchy));
    }

    [Fact]
    public void Without_a_video_the_player_is_told()
    {
        Open(PaneType.Vevarozirediz);
        Seconds(0.5f);
        // No video was offered before this tap, so the item must not be counted as taken.
        Tap(Calendar.items[0].button);
        Frames(2);
        Assert.Equal("no_video", TopPopup!.bodyDisplay!.localizationId);
        Assert.Equal(0, VevaroziredizController.Instance.currentReward);
    }
}
