/*
 * Moves through the menu as a player would, leaving screens and returning to them, and checks what
 * is still selected. `Choose` changes the selection on a pane and `Read` reports it, so the two
 * must agree for each pane under test. `ComeBack` returns with Escape and has to find the
 * selection intact, while `Open` starts a new visit that has to forget it. Further tests follow
 * the chosen race or car across several screens, and the day's reward after a race. The waits
 * between steps let one screen settle before the next press.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>Whoever comes back to a screen finds it as it was left; a new visit begins anew.</summary>
public sealed class ComingBackTests : GarageFixture
{
    private const string SecondCar = "2";
    private const string FastCar = "35";

    protected override string PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    private static GaragePane Own => Menu.garagePane!;

    [Theory]
    [InlineData(PaneType.Customize)]
    [InlineData(PaneType.CarShop)]
    [InlineData(PaneType.Blueprints)]
    [InlineData(PaneType.Shop)]
    [InlineData(PaneType.RaceMap)]
    [InlineData(PaneType.GameEvents)]
    [InlineData(PaneType.DailyTasks)]
    public void What_was_chosen_lasts_as_long_as_the_visit(PaneType pane)
    {
        // The events pane needs a published event, since `Choose` taps the first event card there.
        // It has to exist before the pane opens.
        LiveEventScenario.Publish("rain", "tier_1");
        GameSessionInfo.wasVersionChecked = true;
        Open(pane);
        Seconds(2);
        var first = Read(pane);
        Choose(pane);
        Seconds(0.5f);
        var chosen = Read(pane);
        // Guards the test itself: if choosing changed nothing, the comparisons below would pass
        // without proving anything.
        Assert.NotEqual(first, chosen);

        foreach (var way in new[] { InfoBar.instance!.fuelDisplay.PressedAction, InfoBar.instance.carDisplay.PressedAction, InfoBar.instance.ShopAction })
        {
            // The shop's own button doesn't lead away from the shop, so there would be nothing to
            // come back from.
            if (pane != PaneType.Shop || way != InfoBar.instance.ShopAction)
            {
                Hand.Press(way);
                ComeBack();
                Assert.Equal((pane, chosen), (Menu.GetCurrentPaneType(), Read(pane)));
            }
        }

        // Opening the pane anew, rather than returning to it, must bring back the first state.
        Open(pane);
        Seconds(1);
        Assert.Equal(first, Read(pane));
    }

    [Theory]
    [InlineData(TutorialStep.InfluenceRace, RaceVariant.Influence)]
    [InlineData(TutorialStep.BossRace, RaceVariant.Boss)]
    public void A_lesson_leaves_the_race_that_was_chosen_selected(TutorialStep step, RaceVariant taught)
    {
        TutorialManager.Instance.Lessons.FinishAll();
        TutorialManager.Instance.ChangeStep(step);
        Walk.GoTo(PaneType.RaceMap);
        // The lesson picks its own race on arrival. The player then picks the zone race, and the
        // trip to the shop must not let the lesson pick again.
        Assert.Equal(taught, Map.raceInfoBar.currentRaceVariant);
        Choose(PaneType.RaceMap);
        GoShopping();
        Assert.Equal(RaceVariant.Zone, Map.raceInfoBar.currentRaceVariant);
        // Relies on the order of the enum: a step before `BossRace` ends here.
        if (step < TutorialStep.BossRace)
        {
            return; // There are no tasks yet.
        }

        Open(PaneType.DailyTasks);
        Tap(SceneObject.FindAll<DailyTaskDisplay>().Last(task => task.type == DailyTaskType.QuickRace).row);
        Hand.Press(((DailyTasksPane)Menu.dailyTasksPane!).GoToAction);
        Seconds(1);
        // The task leads to the map by another road than Escape, and there too the lesson must not
        // put its race in front.
        Assert.Equal((PaneType.RaceMap, RaceVariant.Zone), (Menu.GetCurrentPaneType(), Map.raceInfoBar.currentRaceVariant));
    }

    [Fact]
    public void An_upgrade_on_its_way_is_in_sight_again_after_the_shop()
    {
        // `forceNoDelivery: false` lets the gearbox go through delivery instead of being fitted at
        // once.
        DriveCar(FastCar, levels: 3).SetOwnedUpgradeStage(UpgradeType.Gearbox, 4, forceNoDelivery: false);
        Open(PaneType.Upgrades);
        Tap(Upgrades.buttonGroup.buttons.Single(button => button.upgradeType == UpgradeType.Gearbox));
        GoShopping();
        Assert.Equal(UpgradeType.Gearbox, Upgrades.currentUpgradeType);
    }

    [Fact]
    public void A_list_of_parts_closes_with_its_screen()
    {
        DriveCar(FastCar, levels: 5);
        Open(PaneType.Upgrades);
        Tap(Upgrades.sockets.socketDisplays[0].socket);
        // Makes sure the list was open, or the last check would hold for a list that never opened.
        Assert.True(Upgrades.sockets.IsChoosing);
        GoShopping();
        Assert.False(Upgrades.sockets.IsChoosing);
    }

    [Fact]
    public void A_car_that_was_chosen_at_the_dealers_does_not_wait_in_the_garage()
    {
        Garage.AwardCar(SecondCar);
        Open(PaneType.Garage);
        Hand.Press(Own.DealerAction);
        Seconds(1);
        // Ends only when the car turns up, so it must be among those the arrow can reach.
        while (Dealer.currentCar!.id != SecondCar)
        {
            TapArrow(Dealer.carCycler.nextArrow);
        }
        Hand.Press(Dealer.UseAction);
        ComeBack();
        // A car put to use at the dealer's is the one shown on the way back to the garage.
        Assert.Equal(SecondCar, Own.currentCar!.carId);

        Open(PaneType.CarShop);
        Hand.Press(Dealer.ChooseCurrentFilterAction);
        while (Dealer.currentCar!.id != FirstCar)
        {
            TapArrow(Dealer.carCycler.nextArrow);
        }
        Hand.Press(Dealer.UseAction);
        // The dealer's last choice was the first car, but the current car changes afterwards
        // without the dealer. A new visit to the garage must follow the current car and not that
        // older choice.
        Garage.CurrentPlayerCarId = SecondCar;
        Open(PaneType.Garage);
        Assert.Equal(SecondCar, Own.currentCar!.carId);
    }

    [Fact]
    public void Whoever_changes_cars_for_a_race_comes_back_to_it()
    {
        Races.UnlockedTier = 3;
        Garage.AwardCar("20");
        Garage.AwardCar(FastCar);
        TryRace(RaceVariant.Boss, tier: 3);
        Answer("popup_car_select");
        Seconds(1);
        // Car 20 stands under tier 2, and using it must not give up the tier 3 boss race that sent
        // the player here.
        Tap(Own.tiers.Object.GetComponentsInChildren<TierTab>().Single(tab => tab.tier == 2));
        Hand.Press(Own.UseAction);
        Assert.Equal("20", Garage.CurrentPlayerCarId);
        // A detour through the upgrades and back: the garage still has to know which race was
        // being prepared.
        Hand.Press(Own.UpgradesAction);
        Seconds(1);
        Hand.Press(InfoBar.instance!.carDisplay.PressedAction);
        Seconds(1);
        Hand.Press(Own.RaceAction);
        Seconds(1);
        Assert.Equal((3, RaceVariant.Boss), (Map.raceInfoBar.currentTier, Map.raceInfoBar.currentRaceVariant));

        // Races that a new car may not enter make way for its own.
        Walk.GoToMap(tier: 1);
        Hand.Press(InfoBar.instance.carDisplay.PressedAction);
        Seconds(1);
        Tap(Own.tiers.Object.GetComponentsInChildren<TierTab>().Single(tab => tab.tier == 3));
        Hand.Press(Own.UseAction);
        ComeBack();
        // The map was left on tier 1, so a 3 can only come from the change to a tier 3 car.
        Assert.Equal(3, Map.raceInfoBar.currentTier);
    }

    [Fact]
    public void A_new_visit_to_the_live_events_does_not_open_on_the_last_race()
    {
        var details = OpenEvent("tier_1");
        Hand.Press(details.RaceAction);
        RaceAnyway();
        FinishRace();
        Seconds(8);
        Open(PaneType.Main);
        Open(PaneType.GameEvents);
        // `Read` gives null when no event details are open, so the pane shows its list again.
        Assert.Null(Read(PaneType.GameEvents));
    }

    [Theory]
    [InlineData(false, RaceVariant.Zone)]
    [InlineData(true, RaceVariant.Zone)]
    [InlineData(false, RaceVariant.Daily)]
    public void The_days_reward_waits_on_the_way_home_from_a_race(bool isByEscape, RaceVariant kind)
    {
        TutorialManager.Instance.Lessons.UpgradeStep = UpgradeTutorialStep.Finished;
        Races.GetDailyRaceGroup().isUnlocked = true;
        if (kind == RaceVariant.Daily)
        {
            Open(PaneType.SpecialRacesPane);
            Hand.Press(Menu.specialRacesWindow!.DailyAction);
            Seconds(1);
            Hand.Press(((DailyPane)Menu.dailyPane!).RaceAction);
            RaceAnyway();
        }
        else
        {
            Go(kind);
        }
        FinishRace();
        Seconds(8);
        // The race has ended, but the reward must not have pushed itself in front of the result
        // yet.
        Assert.False(DailyRewardsManager.Instance.hasRedirectedToday);
        if (!isByEscape)
        {
            Hand.Press("Next");
            Seconds(1);
        }
        // One Escape may not be enough to get home. The limit of four makes a reward that never
        // opens fail the check below instead of looping forever.
        for (var steps = 0; Menu.GetCurrentPaneType() != PaneType.DailyRewards && steps < 4; steps++)
        {
            Hand.Hold(Key.Escape);
            Seconds(1);
        }
        // Only the main pane may lie beneath the reward, so nothing of the race is left to return
        // to.
        Assert.Equal("Main DailyRewards", Stack);
    }

    [Fact]
    public void The_days_reward_opens_by_itself_once_a_day()
    {
        TutorialManager.Instance.Lessons.UpgradeStep = UpgradeTutorialStep.Finished;
        var opened = new List<bool>();
        for (var race = 0; race < 4; race++)
        {
            // Races 0 and 1 fall on one day, 2 and 3 on the next. The first of each pair brings
            // the reward and the second doesn't, hence true, false, true, false.
            if (race == 2)
            {
                StayAway(TimeSpan.FromDays(1));
            }
            Go(RaceVariant.Zone);
            FinishRace();
            Seconds(8);
            // Read before Next is pressed, as the reward is already in the stack while the result
            // is still being shown.
            opened.Add(Stack.Contains("DailyRewards", StringComparison.Ordinal));
            Hand.Press("Next");
            Seconds(1);
            Open(PaneType.Main);
        }
        Assert.Equal([true, false, true, false], opened);
    }

    /// <summary>
    /// The first wait lets the screen just opened settle, so that Escape closes that one; the
    /// second lets the earlier screen return.
    /// </summary>
    private static void ComeBack()
    {
        Seconds(1);
        Hand.Hold(Key.Escape);
        Seconds(1);
    }

    /// <summary>
    /// Every branch must change something that `Read` reports for the same pane. The default branch
    /// is meant for the daily tasks, so a new pane needs its own case in both methods.
    /// </summary>
    private static void Choose(PaneType pane)
    {
        switch (pane)
        {
            case PaneType.Customize:
                // The decals have to be opened first, because the arrows below belong to their
                // window.
                Tap(Menu.carPane!.lowerBar.decalsBlend);
                TapArrow(Menu.carPane.paintAndDecalsWindow.decalCycler.nextArrow);
                TapArrow(Menu.carPane.paintAndDecalsWindow.decalColorPicker.nextArrow);
                break;
            case PaneType.CarShop:
                // Confirming the filter brings up the cars; before that there is no car or color
                // to step through.
                Hand.Press(Dealer.ChooseCurrentFilterAction);
                TapArrow(Dealer.carCycler.nextArrow);
                TapArrow(Dealer.colorPicker.nextArrow);
                break;
            case PaneType.Blueprints:
                TapArrow(Menu.blueprintsWindow!.carCycler.nextArrow);
                break;
            case PaneType.Shop:
                Hand.Press(Menu.shopPane!.ShowCashAction);
                break;
            case PaneType.RaceMap:
                TapPin(MapItem.Type.RaceZone);
                break;
            case PaneType.GameEvents:
                Tap(SceneObject.FindFirst<GameEventItem>()!.card);
                break;
            default:
                Tap(SceneObject.FindAll<DailyTaskDisplay>().Last(task => task.type == DailyTaskType.Upgrade).row);
                break;
        }
    }

    /// <summary>
    /// Tuples compare by value, so two readings are equal when all their parts are. At the
    /// dealer's, car and color count only while a car is shown; otherwise a default stands in, so
    /// that a leftover car doesn't make two visits look different. Events give null while no
    /// details are open, and tasks give null when none is focused.
    /// </summary>
    private static object? Read(PaneType pane) => pane switch
    {
        PaneType.Customize when Menu.carPane!.paintAndDecalsWindow is var look => (Menu.carPane.lowerBar.optionChosen, look.ShownId, look.ShownDecalColor),
        PaneType.CarShop => (Dealer.currentState, Dealer.currentState == DealerPane.State.ShowCar ? (Dealer.currentCar, Dealer.currentColorIndex) : default),
        PaneType.Blueprints => Menu.blueprintsWindow!.currentCar,
        PaneType.Shop => Menu.shopPane!.currentWindow,
        PaneType.RaceMap => Map.raceInfoBar.currentRaceVariant,
        PaneType.GameEvents => ((GameEventsPane)Menu.gameEventsPane!).detailsGroup is { IsActive: true } details ? details.currentEvent : null,
        _ => ((DailyTasksPane)Menu.dailyTasksPane!).focusedTask?.type,
    };
}
