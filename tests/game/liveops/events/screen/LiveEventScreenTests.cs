/*
 * Publishes live events, enters their screen from the main pane and follows them through racing,
 * prizes, repeats and their end. Open publishes and enters, Choose taps the card of one event, and
 * after that Details and Steps show its races. Some tests report results straight to the events
 * manager instead of driving a race, which changes the data behind the screen, so the details have
 * to be opened or refreshed afterwards. The clock, the network and the file service are switched
 * to bring about endings, failures and late downloads.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game.Tests;

/// <summary>The screen of the live events with the game's own races, pressed through the real input.</summary>
public class LiveEventScreenTests : CareerScreensFixture
{
    /// <summary>
    /// Lies beside the running tests, so the event files have to be in the build output.
    /// </summary>
    protected override string PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    private static GameEventsManager Events => GameEventsManager.Instance;

    private static GameEventsPane Pane => (GameEventsPane)Menu.gameEventsPane!;

    private static GameEventDetails Details => Pane.detailsGroup;

    /// <summary>
    /// The id and not the text, so it holds in any language. The same display also says that the
    /// car is not valid.
    /// </summary>
    private static string? Difficulty => Details.raceInfoBar.infoDisplays.difficultyDisplay.localizationId;

    /// <summary>
    /// Collected again on each use. Keep the array in a variable to find out whether the same tiles
    /// are still there.
    /// </summary>
    private static GameEventStepItem[] Steps => [.. Details.Object.GetComponentsInChildren<GameEventStepItem>()];

    [Fact]
    public void Every_kind_finds_its_texts_and_its_signs()
    {
        Assert.All(GameEventKind.All, static kind =>
        {
            // The id is passed as the message too, so a failure names the text that is missing.
            Assert.All([kind.TitleId, kind.NameId, kind.DescriptionId], static id => Assert.True(LocalizationManager.Has(id), id));
            Assert.All([kind.Sign, kind.RaceSign], static sign => Assert.NotNull(ArtFiles.Icon(sign)));
        });
    }

    [Fact]
    public void An_event_is_raced_and_pays()
    {
        Open("tier_1", "rain");
        Assert.Equal("Main GameEvents", Stack);
        Choose("tier_1");
        var first = Steps[0];
        // The button on a tile is for taking the prize and stays hidden until the race is won.
        Assert.False(first.button.Object.IsActive);
        Tap(Details.raceInfoBar.raceButton);
        Frames(3);
        RaceAnyway();
        Assert.Equal(0, ((EventRaceData)Race.current!.raceData).step);
        FinishRace();
        // Leaves the results time to be told before their Next button is looked for.
        Seconds(8);
        Tap(Menu.resultsPane!.Object.GetComponentsInChildren<ButtonElement>().Single(static button => button.Words.Text == "Next"));
        Seconds(1);

        // Back at the same event, the prize in view.
        Assert.Equal("tier_1", Details.currentEvent!.eventId);
        var cash = PlayerData.Cash;
        Tap(Steps[0].button);
        Frames(3);
        // The prize is paid by the tap and not by the win, so the cash was read after the race.
        Assert.Equal(cash + Steps[0].race!.eventReward.amount, PlayerData.Cash);
        Assert.Equal((false, true), (Steps[0].button.Object.IsActive, Steps[0].checkmark.Object.IsActive));

        // Back leads to the cards first, then out of the screen.
        Hand.Hold(Key.Escape);
        // Details close while the pane stays on top of the stack.
        Assert.Equal((false, "GameEvents"), (Details.IsActive, Stack.Split(' ')[^1]));
    }

    [Fact]
    public void Each_tier_has_its_own_races()
    {
        Open("rain");
        Choose("rain");
        var tiles = Steps;
        // The buttons count from zero, so the third one stands for tier 3.
        Tap(Details.allTierPickerBar.tierButtons[2].tab);
        Frames(3);
        Assert.Equal(3, Details.currentRaceSetId);
        // The tiles are the same objects as before; only the race they hold has changed, which the
        // next check reads from the old array.
        Assert.Equal(tiles, Steps);
        Assert.Equal("3", tiles[0].race!.allowedTiers);
    }

    [Fact]
    public void Without_events_the_player_is_told_and_led_back()
    {
        Hosted.StandIns.StaticFiles.Control.Mode = ServiceMode.Fail;
        Open("rain");
        Assert.Equal("liveops_popup_error", TopPopup!.bodyDisplay!.localizationId);
        // The message is left open for a minute away. One answer must then lead back to the main
        // screen with no second message beneath it.
        StayAway(TimeSpan.FromMinutes(1));
        Seconds(2);
        Answer("popup_ok");
        Seconds(1);
        Assert.Equal(("Main", null), (Stack, TopPopup));

        GameEngine.Network.IsConnected = false;
        Frames(3);
        // Answers the message that the lost connection brings up by itself; the events are asked
        // for after that.
        Answer("popup_ok");
        Hand.Press(((MainPane)Menu.mainPane!).GameEventsAction);
        Seconds(1);
        Assert.Equal("please_try_again_later_vs", TopPopup!.bodyDisplay!.localizationId);
        Answer("popup_ok");
        Seconds(1);
        Assert.Equal("Main", Stack);

        GameEngine.Network.IsConnected = true;
        Frames(3);
        // The return of the connection asks a question of its own, which would cover the screen.
        Answer("popup_yes");
        Hosted.StandIns.StaticFiles.Control.Mode = ServiceMode.Succeed;
        // Publishes an empty list. The download succeeds, yet there is nothing to show, and that
        // has a message different from a failure.
        Open();
        Assert.Equal("liveops_unavailable", TopPopup!.bodyDisplay!.localizationId);
        Answer("popup_ok");
        Seconds(1);
        Assert.Equal("Main", Stack);
    }

    [Fact]
    public void Whoever_leaves_during_the_download_finds_the_events_later()
    {
        // Long enough to outlast the wait in Open, so the pane is still found working.
        Hosted.StandIns.StaticFiles.Control.Delay = 3;
        Open("rain");
        Assert.True(Pane.workingGroup.Object.IsActive);
        Hand.Hold(Key.Escape);
        Seconds(15);
        Assert.True(Events.IsDataValid);
        // Enters the pane without publishing again. The events must be there from the download
        // that went on after the player had left.
        Open(PaneType.GameEvents);
        Assert.False(Pane.workingGroup.Object.IsActive);
        Assert.Single(Events.GetActiveEvents());
    }

    [Fact]
    public void A_repeated_race_costs_gold_when_it_starts_and_no_fuel()
    {
        Open("perfect_shifts");
        var race = Events.GetActiveEvents()[0].GetCurrentRace(1)!;
        // The first step is won and its prize taken without a drive, as the restart button belongs
        // to a step that is done.
        Events.RaceFinished(race, hasWon: true, perfectShifts: 1);
        Events.ClaimRaceReward("perfect_shifts", "now", 1, 0);
        Choose("perfect_shifts");
        PlayerData.PremiumCurrency = 5;
        Tap(Steps[0].restartButton);
        Frames(3);
        // Five gold is less than the price, so the question about a restart must not be asked.
        Assert.NotEqual("pause_restart_question", TopPopup!.bodyDisplay!.localizationId);
        PopupManager.ClearAll();
        Frames(3);

        (PlayerData.PremiumCurrency, PlayerData.Fuel) = (10, 0);
        Tap(Steps[0].restartButton);
        Frames(3);
        // The question alone costs nothing. Agreeing takes 6, from 10 to 4, and the race starts on
        // an empty tank.
        Assert.Equal(10, PlayerData.PremiumCurrency);
        Answer("ok_pay_gold_for_restart");
        Assert.Equal((4, 0, 0), (PlayerData.PremiumCurrency, PlayerData.Fuel, ((EventRaceData)Race.current!.raceData).step));
        // The race keeps its fuel cost in its data, though none was taken for the repeat.
        Assert.Equal(race.fuelCost, Race.current.raceData.fuelCost);
        FinishRace();
        // The repeat leaves the main score at 1, as the step had been won before, but brings its
        // perfect shifts from 1 to 2.
        Assert.Equal((1, 2), (Events.GetActiveEvents()[0].GetMainScore(1), Events.GetActiveEvents()[0].Goal!.GetPerfectShiftsInRacesInStep(0)));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(99, true)]
    public void Perfect_shifts_are_finished_once_their_goal_is_reached(int shiftsInEachRace, bool isReached)
    {
        Open("perfect_shifts");
        var held = Events.GetActiveEvents()[0];
        // Runs until no race is left. Each prize is taken on the way except the last, whose button
        // is tapped on the screen below.
        while (held.GetCurrentRace(1) is { } race)
        {
            Events.RaceFinished(race, hasWon: true, shiftsInEachRace);
            if (held.GetCurrentRace(1) != null)
            {
                Events.ClaimRaceReward("perfect_shifts", "now", 1, race.step);
            }
        }
        OpenMenu();
        Open("perfect_shifts");
        Choose("perfect_shifts");
        Tap(Steps[^1].button);
        Frames(3);
        // The two exclude each other: with the goal reached the event is finished, otherwise its
        // steps can be repeated for more shifts.
        Assert.Equal((isReached, !isReached), (Details.finishedSign.Object.IsActive, Steps[0].restartButton.Object.IsActive));
        // Reaching the goal is also reported to analytics, and falling short of it must leave no
        // such line.
        Assert.Equal(isReached, Hosted.StandIns.PlatformAnalytics.Journal.Any(line => line.Contains("perfect_shift_goal")));
    }

    [Fact]
    public void The_dealer_shows_cars_that_may_enter()
    {
        Open("tier_3");
        Choose("tier_3");
        Tap(Details.raceInfoBar.raceButton);
        Frames(3);
        Answer("popup_car_buy");
        Seconds(1);
        // The way to the dealer from a tier 3 event must end at a tier 3 car, not at the one the
        // dealer would show otherwise.
        Assert.Equal(3, ((DealerPane)Menu.dealerPane!).currentCar!.tier);
    }

    [Fact]
    public void In_a_lent_car_the_players_own_cars_and_boosts_do_not_matter()
    {
        PlayerOffers.IsStarterIapBought = true; // It would be offered in between.
        AdRewards.SetMechanicRaces(2);
        Open("perfect_shifts");
        Choose("perfect_shifts");
        var lent = Events.GetActiveEvents()[0].GetCurrentRace(1)!.GetPlayer().carParams!.id;
        // The player owns the very model that is lent, so a time booked to the wrong car would
        // show up in the garage.
        Garage.AwardCar(lent);
        for (var loss = 1; loss <= 3; loss++)
        {
            Tap(Details.raceInfoBar.raceButton);
            Frames(3);
            RaceAnyway();
            FinishRace(hasWon: false);
            var results = (ResultsPane)Menu.resultsPane!;
            Hand.Press(results.SkipAction);
            Seconds(1);
            // Losses are counted from one race to the next, but even the third must bring no popup
            // in between.
            Assert.Equal((loss, null), (GameSessionInfo.timesLostLastRace, TopPopup));
            Assert.Equal(nameof(ResultsPane.IAPAction), results.buttons.middleButton.methodToCall);
            Hand.Press(results.NextAction);
            Seconds(2);
        }
        // Both mechanic races are left, and a best time of 0 means that none was recorded, neither
        // for the car nor overall nor for a tier.
        Assert.Equal((2, 0), (AdRewards.MechanicRaces, Garage.GetPlayerCar(lent)!.BestTime.BestQuarterTime));
        Assert.Equal((0, 0), (Garage.GetPlayerCar(lent)!.BestTime.BestHalfTime, ProfileData.overallBestTime.BestQuarterTime));
        Assert.All(ProfileData.tierBestTimes, static best => Assert.Equal((0, 0), (best.BestQuarterTime, best.BestHalfTime)));
    }

    [Fact]
    public void Snow_makes_a_race_harder_and_is_warned_of()
    {
        GameServices.LogOut(); // Among other players nobody is warned.
        Open("snow");
        var race = Events.GetActiveEvents()[0].GetCurrentRace(1)!;
        // Set relative to the car's own simulated time, so that the same target is out of reach in
        // snow and merely hard in normal weather.
        race.targetTime = Car.GetSimdQuarterTime() + 50;
        Choose("snow");
        Assert.Equal("difficulty_impossible", Difficulty);
        Tap(Details.raceInfoBar.raceButton);
        Frames(3);
        // The last button offers upgrades, and no race has begun behind the question.
        Assert.Equal(("popup_race_impossible_upg", null), (TopPopup!.buttonParams[^1].labelId, Race.current));

        race.weatherType = WeatherTypes.NORMAL;
        // The race was changed behind the screen, so the difficulty has to be worked out again.
        Details.Refresh();
        Assert.Equal("difficulty_hard", Difficulty);
    }

    [Fact]
    public void A_race_says_when_the_car_in_use_may_not_enter()
    {
        Open("premium_car");
        Choose("premium_car");
        Assert.Equal("popup_car_invalid_label", Difficulty);

        var wanted = Events.GetActiveEvents()[0].GetCurrentRace(1)!.reqCarId;
        Garage.AwardCar(wanted);
        // Owning the car is not enough; it also has to be the one in use. Which difficulty then
        // appears does not matter here.
        Garage.CurrentPlayerCarId = wanted;
        Details.Refresh();
        Assert.StartsWith("difficulty_", Difficulty);
    }

    [Fact]
    public void A_car_that_only_lacks_upgrades_is_not_called_the_wrong_one()
    {
        Open("parts");
        Choose("parts");
        var requirement = Details.raceInfoBar.requirementDisplay;
        // The right car with too few upgrades still gets a difficulty, and the lack is told by the
        // colour of the requirement.
        Assert.StartsWith("difficulty_", Difficulty);
        Assert.Equal(Palette.Stop, requirement.Color);

        Car.SetAllUpgrades(5);
        Details.Refresh();
        Assert.Equal(Palette.Soft, requirement.Color);
    }

    [Fact]
    public void A_car_without_sockets_is_not_told_to_fill_them()
    {
        var bossCar = GameData.instance.cars.First(car => !car.subparts_socket_visibility).id;
        Garage.AwardCar(bossCar);
        Garage.CurrentPlayerCarId = bossCar;
        Open("subparts");
        Choose("subparts");
        Assert.Equal("popup_car_invalid_label", Difficulty);
        Tap(Details.raceInfoBar.raceButton);
        Frames(3);
        // Sockets cannot be filled on this car, so the advice must be to get another one.
        Assert.Equal("popup_car_invalid_buy", TopPopup!.bodyDisplay!.localizationId);
    }

    [Fact]
    public void A_repeat_that_is_agreed_to_after_the_end_costs_nothing()
    {
        Open("perfect_shifts");
        Events.RaceFinished(Events.GetActiveEvents()[0].GetCurrentRace(1)!, hasWon: true, perfectShifts: 1);
        Events.ClaimRaceReward("perfect_shifts", "now", 1, 0);
        Choose("perfect_shifts");
        PlayerData.PremiumCurrency = 10;
        Tap(Steps[0].restartButton);
        // The event ends while the question is open. The end has to be checked again at the
        // answer, before the gold is taken.
        Clock.Advance(TimeSpan.FromDays(2.1));
        Answer("ok_pay_gold_for_restart");
        Seconds(1);
        Assert.Equal((10, "liveops_over"), (PlayerData.PremiumCurrency, TopPopup!.bodyDisplay!.localizationId));
    }

    [Fact]
    public void A_question_that_is_answered_after_the_end_starts_no_race()
    {
        Races.GetDailyRaceGroup().isUnlocked = true;
        Open("tier_1");
        Choose("tier_1");
        // Fuel for exactly this race, together with an unlocked daily race, brings up the question
        // about the last fuel.
        PlayerData.Fuel = Events.GetActiveEvents()[0].GetCurrentRace(1)!.fuelCost;
        Tap(Details.raceInfoBar.raceButton);
        Frames(3);
        Assert.Equal("popup_last_fuel_daily_prompt", TopPopup!.bodyDisplay!.localizationId);
        Clock.Advance(TimeSpan.FromDays(2.1));
        Answer("popup_no_thanks");
        // Declining the offer must not carry on to a race that has ended meanwhile.
        Seconds(1);
        Assert.Equal((null, "liveops_over"), (Race.current, TopPopup!.bodyDisplay!.localizationId));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_events_of_the_next_days_come_without_a_new_start(bool isOpenMeanwhile)
    {
        Open("rain");
        if (!isOpenMeanwhile)
        {
            Hand.Hold(Key.Escape);
            Seconds(1);
        }
        // Time and the published events change while the game is paused, so it can learn of them
        // only after resuming.
        GameEngine.Pause();
        Clock.Advance(TimeSpan.FromDays(4));
        LiveEventScenario.Publish("snow");
        GameEngine.Resume();
        if (!isOpenMeanwhile)
        {
            // The old event has ended meanwhile, the new one is called out.
            Assert.False(((MainPane)Menu.mainPane!).eventsMark.IsActive);
            // The mark is not yet lit right after resuming; the new event needs a moment to
            // arrive.
            Seconds(3);
            Assert.True(((MainPane)Menu.mainPane!).eventsMark.IsActive);
            Open(PaneType.GameEvents);
        }
        Seconds(3);
        // The pane that was left open has to drop the old card and show the new one without being
        // entered again.
        Assert.Equal("snow", Pane.Object.GetComponentsInChildren<GameEventItem>().Single().shown!.eventId);
        Assert.Null(TopPopup);
    }

    /// <summary>Operators have published an event with a new car, which the game takes at its next start.</summary>
    [Fact]
    public void Events_that_wait_for_the_next_start_are_not_missing_without_a_word()
    {
        Open("premium_car");
        var car = Events.GetActiveEvents()[0].GetCurrentRace(1)!.reqCarId;
        OpenMenu();
        StartAgain(isKilled: false);
        // Taken out after the start, so the running game does not know the car that the event asks
        // for.
        GameData.instance.cars = [.. GameData.instance.cars.Where(known => known.id != car)];
        Open("premium_car");
        Assert.Equal("liveops_popup_error", TopPopup!.bodyDisplay!.localizationId);
        Answer("popup_ok");
        Seconds(1);
        Assert.Equal("Main", Stack);
    }

    [Fact]
    public void The_main_screen_calls_for_a_prize_until_it_is_taken()
    {
        Open("tier_1");
        var held = Events.GetActiveEvents()[0];
        Events.RaceFinished(held.GetCurrentRace(1)!, hasWon: true, perfectShifts: 0);
        Hand.Hold(Key.Escape);
        // Nine hours past the end the prize is still to be had, and the mark has to survive a new
        // start.
        Clock.SetUtc(held.endDate.AddHours(9));
        StartAgain(isKilled: false);
        Events.RefreshConfig();
        Events.Refresh();
        Assert.True(((MainPane)Menu.mainPane!).eventsMark.IsActive);

        // Publishes nothing, so the card that is chosen next comes from what the player still has
        // to collect.
        Open();
        Choose("tier_1");
        Tap(Steps[0].button);
        Hand.Hold(Key.Escape);
        Seconds(1);
        // With the last prize taken no event remains, and the pane says so before it leads back.
        Answer("popup_ok");
        Seconds(1);
        Assert.Equal("Main", Stack);
        Assert.False(((MainPane)Menu.mainPane!).eventsMark.IsActive);
    }

    [Fact]
    public void The_map_tells_of_events_before_they_are_downloaded()
    {
        LiveEventScenario.Publish("rain");
        Frames(3);
        // Fetches the config alone. That is enough for the pin to show news, though no event has
        // been opened.
        Events.RefreshConfig();
        OpenMap();
        Map.tiers[0].CreateEvent(-150, -100, unlocked: true, scale: 1);
        var pin = Map.tiers[0].GetItem(MapItem.Type.GameEvent)!;
        Assert.Equal((true, false), (pin.Pin.HasNews, pin.grayedOut));

        Events.eventsEnabled = false;
        Events.eventsDisabledMessage = "Back on Monday";
        // The pin is created once and takes on the new state only when its tier is refreshed.
        Map.tiers[0].Refresh();
        Assert.Equal((false, true), (pin.Pin.HasNews, pin.grayedOut));
        TapPin(MapItem.Type.GameEvent);
        // Compared as text and not as an id, since the message is written by hand and has no
        // translation.
        Assert.Equal("Back on Monday", TopPopup!.bodyDisplay!.text);
    }

    [Fact]
    public void Who_has_an_event_keeps_it_and_its_prizes_when_events_are_switched_off()
    {
        Open("tier_1");
        var held = Events.GetActiveEvents()[0];
        Events.RaceFinished(held.GetCurrentRace(1)!, hasWon: true, perfectShifts: 0);
        // Switched off after the win, so a prize is still owed when the events go.
        Events.eventsEnabled = false;
        Events.eventsDisabledMessage = "Back on Monday";
        Clock.SetUtc(held.endDate.AddHours(20));
        OpenMenu();

        Open("tier_1", "rain");
        // Rain is published as well but not taken up while events are off; what the player already
        // has stays.
        Assert.Equal("tier_1", Events.GetActiveEvents().Single().eventId);
        Choose("tier_1");
        var cash = PlayerData.Cash;
        Tap(Steps[0].button);
        Frames(3);
        Assert.Equal(cash + Steps[0].race!.eventReward.amount, PlayerData.Cash);

        // Past the clear date the event and its prizes are dropped for good.
        Clock.SetUtc(held.clearDate.AddHours(1));
        Events.Refresh();
        OpenMenu();
        // With nothing left the pin disappears from the main screen, and the special races still
        // explain why.
        Assert.False(((MainPane)Menu.mainPane!).eventsPin.IsActive);
        Open(PaneType.SpecialRacesPane);
        Tap(Menu.specialRacesWindow!.GetItemFromType(MapItem.Type.GameEvent)!);
        Frames(3);
        Assert.Equal("Back on Monday", TopPopup!.bodyDisplay!.text);
    }

    private static void Open(params string[] events)
    {
        // Replaces what is published, so a call without names clears it. To enter without
        // publishing, use the overload that takes a pane. The main pane has to be in front, as its
        // action is pressed.
        LiveEventScenario.Publish(events);
        Frames(3);
        GameSessionInfo.wasVersionChecked = true;
        Hand.Press(((MainPane)Menu.mainPane!).GameEventsAction);
        Seconds(2);
    }

    private static void Choose(string eventId)
    {
        // Fails if the event has no card or more than one. The frames after the tap let the
        // details fill before Steps is read.
        Tap(Pane.Object.GetComponentsInChildren<GameEventItem>().Single(item => item.shown!.eventId == eventId).card);
        Frames(5);
    }
}
