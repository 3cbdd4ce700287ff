/*
 * Plays races from the menu to the results pane and checks what is told there, what is offered and
 * where the buttons lead. The usual path is Drive, or Go and FinishRace where something has to
 * change in between, and then Skip, which ends the telling and brings on levels and popups. Fuel,
 * experience, the game count and the decal counter are shared state, so a test must set them
 * before the step that reads them. The fixture sets the decal counter to 100, which keeps that
 * question away; tests that want it set the counter to 0.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Game.Tests;

/// <summary>What the player sees and can do after a race.</summary>
public sealed class ResultsTests : ResultsFixture
{
    protected override string PublishedFolder => VersusFixture.Published;

    /// <summary>
    /// Asks the race group at each use, so a test that needs the same race twice has to keep it in
    /// a variable.
    /// </summary>
    private static RaceData StreetRace => Tier(1).zoneRaceGroup.GetCurrentRace();

    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 4)]
    public void The_results_take_their_time_unless_they_are_skipped(bool isVersus, float seconds)
    {
        var start = 0d;
        // Each pane that loads overwrites the start, so the last one before the loop counts, which
        // is the results pane.
        MenuControl.PaneLoadedEvent.Add(_ => start = GameEngine.Time.Now);
        Go(isVersus);
        FinishRace();
        // The collider that takes the skipping tap is active as long as the telling runs. Single
        // frames keep the measured end within the tolerance of 0.1 seconds.
        while (Pane.skipCollider.IsActive)
        {
            Frames(1);
        }
        Assert.InRange(GameEngine.Time.Now - start, seconds - 0.1, seconds + 0.1);
        // Both runs wait this same second before they are described, so a difference in the texts
        // comes from skipping and not from the moment of reading.
        Seconds(1);
        var waited = Describe();

        Go(isVersus);
        FinishRace();
        Skip();
        Assert.False(Pane.skipCollider.IsActive);
        Seconds(1);
        Assert.Equal(waited, Describe());

        PressButton(nameof(ResultsPane.NextAction));
        Assert.Equal(isVersus ? PaneType.Versus : PaneType.RaceMap, Menu.GetCurrentPaneType());
        Assert.Null(Race.current);
    }

    [Fact]
    public void The_way_on_can_be_pressed_while_the_race_is_still_being_told()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.InfluenceRaceWon);
        Drive(StreetRace);
        Assert.Contains(Eyes.FindButtons(), sight => sight.Appeal == 2 && sight.Name == "Next");

        // The first press merely ends the telling and fills in the full amount; it takes a second
        // one to leave the pane.
        PressButton(nameof(ResultsPane.NextAction));
        Assert.Equal(PaneType.Results, Menu.GetCurrentPaneType());
        Assert.Equal(Race.current!.GetTotalReward().Cash, AmountOf(Pane.rewardDisplays.totalCashReward));
        PressButton(nameof(ResultsPane.NextAction));
        Assert.Equal(PaneType.RaceMap, Menu.GetCurrentPaneType());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_results_name_what_a_subscriber_would_have_got(bool hasWon)
    {
        Drive(StreetRace, hasWon);
        Skip();
        Seconds(2);
        var promised = AmountOf(Pane.rewardDisplays.totalVipCashIfVipEnabledButNotBought);
        // Switched on after the promise was read, so that GetTotalReward now gives a subscriber's
        // sum to compare it with. A lost race has to promise 0.
        Subscription.isSubscriptionActive = true;
        Assert.Equal(hasWon ? Race.current!.GetTotalReward().Cash : 0, promised);
    }

    [Fact]
    public void A_video_doubles_the_cash_three_times_a_day()
    {
        // Who has bought the starting pack is not offered it after some races.
        PlayerOffers.IsStarterIapBought = true;
        // Races 1 to 3 are doubled and race 4 meets the daily limit. Race 5 is driven 25 hours
        // later, when the count has begun anew, and is doubled again.
        for (var race = 1; race <= 5; race++)
        {
            if (race == 5)
            {
                Clock.Advance(TimeSpan.FromHours(25));
            }
            Drive(StreetRace);
            Skip();
            // The wallet holds the reward of this race already, so doubling adds it once more:
            // 1300 after a race that paid 300 becomes 1600.
            var (cash, reward) = (PlayerData.Cash, Race.current!.GetTotalReward().Cash);

            OfferVideo(AdSlot.DAILY, isLeftEarly: true);
            PressButton(nameof(ResultsPane.DoubleRewardAction));
            Frames(20);
            // A video that nobody here has asked for pays nothing here.
            AdsListener.RewardedVideoReceivedRewardEvent.Fire("");
            Assert.Equal(cash, PlayerData.Cash);

            // Both presses have a video to show, yet the second must not pay for the same race
            // again.
            for (var press = 0; press < 2; press++)
            {
                OfferVideo(AdSlot.DAILY);
                PressButton(nameof(ResultsPane.DoubleRewardAction));
                Frames(10);
            }
            Assert.Equal(race == 4 ? cash : cash + reward, PlayerData.Cash);
        }
    }

    [Fact]
    public void Boss_races_are_not_doubled()
    {
        Drive(Tier(1).bossRaceGroup.GetCurrentRace());
        Skip();
        Assert.False(Pane.raceRewardButton.Object.IsActive);
    }

    [Fact]
    public void The_wait_for_the_next_doubling_counts_all_its_hours_and_without_any_there_is_no_button()
    {
        // The first number is how many doublings are allowed, the second the hours to wait. A
        // hundred hours read a moment later begin with 99:59, so the hours must not wrap at a day;
        // with 0 doublings the button is gone.
        SetRemote("Double_reward_controller", "1;100");
        Drive(StreetRace);
        Skip();
        Assert.StartsWith("99:59:", Pane.raceRewardButton.timerText.Text);

        SetRemote("Double_reward_controller", "0;100");
        Drive(StreetRace);
        Skip();
        Assert.False(Pane.raceRewardButton.Object.IsActive);
    }

    [Fact]
    public void Without_a_video_the_player_is_told()
    {
        Drive(StreetRace);
        Skip();
        Assert.Null(TopPopup);
        // No video has been offered in this test, so the press has to end in a popup instead of in
        // silence.
        PressButton(nameof(ResultsPane.DoubleRewardAction));
        Assert.NotNull(TopPopup);
    }

    [Fact]
    public void A_won_place_is_shown_first_and_then_one_popup()
    {
        Drive(Tier(1).influenceRaceGroup.GetCurrentRace());
        var ranking = Menu.rankingWindow!;
        // The decal question is made due and a new level is reached, so more than one message
        // could want to follow the ranking.
        Car.decalPromptCounter = 0;
        TutorialManager.Instance.Lessons.CustomizeStep = CustomizeTutorialStep.Started;
        PlayerData.Xp = PlayerData.NextLevelXP();

        Skip();
        Assert.True(ranking.IsActive());
        // Popups wait until the ranking window has been closed.
        Assert.Null(TopPopup);

        Seconds(2);
        Hand.Press(ranking.ButtonAction);
        Assert.False(ranking.IsActive());
        Assert.Single(SceneObject.FindAll<Popup>());
        Answer("popup_sure");
        Seconds(1);
        Assert.Equal((PaneType.Customize, TabState.Selected), (Menu.GetCurrentPaneType(), Menu.carPane!.lowerBar.decalsBlend.State));
    }

    [Fact]
    public void A_refused_decal_is_not_offered_again_on_the_next_day()
    {
        Car.decalPromptCounter = 0;
        Drive(StreetRace);
        Skip();
        Answer("popup_no_thanks");
        // The refusal has to outlast a restart of the game. Two races follow, so a question put
        // off by just one race would be noticed too.
        StartAgain(isKilled: false);
        for (var race = 0; race < 2; race++)
        {
            Drive(StreetRace);
            Skip();
            Assert.Null(TopPopup);
        }
    }

    [Fact]
    public void A_level_reached_in_the_daily_race_comes_at_once()
    {
        Races.GetDailyRaceGroup().isUnlocked = true;
        Open(PaneType.Daily);
        Hand.Press(((DailyPane)Menu.dailyPane!).RaceAction);
        FinishRace();
        // Raised between the finish and Skip. The level read on the next line is still the old
        // one, because it is Skip that brings the new one.
        PlayerData.Xp = PlayerData.NextLevelXP();
        var level = PlayerData.Level;
        Skip();
        Assert.Equal((level + 1, true), (PlayerData.Level, Menu.levelPopup!.IsActive()));
    }

    [Theory]
    [InlineData(TutorialStep.ZoneRaceLost)]
    [InlineData(TutorialStep.BossRaceLost)]
    public void A_level_reached_during_the_lessons_fills_the_tank_at_once(TutorialStep step)
    {
        Go(StreetRace);
        // Set once the race is open and before it is finished, so the step is in force when the
        // results come.
        TutorialManager.Instance.ChangeStep(step);
        (PlayerData.Xp, PlayerData.Fuel) = (PlayerData.NextLevelXP(), 0);
        var level = PlayerData.Level;
        FinishRace(hasWon: false);
        Skip();
        Assert.Equal((level + 1, true, true), (PlayerData.Level, Menu.levelPopup!.IsActive(), FuelTank.IsFuelFull()));

        // Puts the level popup away, so that the next press tries the way out of the results
        // themselves.
        Hand.Hold(Key.Escape);
        Seconds(1);
        PressButton(nameof(ResultsPane.NextAction));
        Assert.NotEqual(PaneType.Results, Menu.GetCurrentPaneType());
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(6000, false)]
    public void Upgrades_are_advised_only_where_they_give_the_car_a_chance(int millisTooSlow, bool isAdvised)
    {
        var race = Tier(1).bossRaceGroup.GetCurrentRace();
        // The target lies below the car's simulated time: a car good for 12000 has to beat 11900
        // in the first case, which upgrades can reach, and 6000 in the second, which they cannot.
        race.targetTime = Car.GetSimdQuarterTime(isBoss: true) - millisTooSlow;
        // The popup speaks of consecutive losses, so the same race is lost three times in a row.
        for (var loss = 1; loss <= 3; loss++)
        {
            Drive(race, hasWon: false);
            Skip();
        }
        Assert.Equal(isAdvised, Pane.buttons.middleButton.methodToCall == nameof(ResultsPane.UpgradeAction));
        // Without a popup the left side of the comparison is null and gives false, so no popup
        // counts as no advice.
        Assert.Equal(isAdvised, TopPopup?.bodyDisplay!.localizationId == "popup_consecutive_losses");
    }

    [Fact]
    public void The_ranking_on_the_map_has_nothing_to_say_of_an_older_race()
    {
        Drive(Tier(1).influenceRaceGroup.GetCurrentRace());
        Skip();
        Seconds(2);
        Hand.Press(Menu.rankingWindow!.ButtonAction);
        PressButton(nameof(ResultsPane.NextAction));
        Walk.SelectRace(tier: 1, MapItem.Type.RaceInfluence);
        // The decal question is due again, but closing a ranking opened from the map must not
        // bring it up as closing one after a race does.
        Car.decalPromptCounter = 0;
        Hand.Press(Map.raceInfoBar.ShowRankWindowAction);
        Hand.Press(Menu.rankingWindow!.ButtonAction);
        Assert.Null(TopPopup);
    }

    [Fact]
    public void Who_puts_on_a_decal_after_a_race_finds_the_way_back_to_more_of_its_kind()
    {
        Go(isVersus: true);
        FinishRace();
        Car.decalPromptCounter = 0;
        Skip();
        Answer("popup_sure");
        Seconds(1);
        // Leaving the car pane has to lead to the versus screen, because the decal was put on
        // after a versus race.
        Hand.Press(Menu.carPane!.NextAction);
        Seconds(1);
        Assert.Equal(PaneType.Versus, Menu.GetCurrentPaneType());
    }

    /// <summary>
    /// With 3 fuel and a win the game count alone picks the offer: 3 gives upgrades, 2 the
    /// extension, 1 the purchase and 4 the special car, and a waiting video changes nothing at 1.
    /// With 2 fuel, count 3 turns to fuel, by video if there is one and by refill if not, while
    /// count 2 keeps the extension.
    /// </summary>
    [Theory]
    [InlineData(3, true, 3, false, nameof(ResultsPane.UpgradeAction))]
    [InlineData(3, true, 2, false, nameof(ResultsPane.ExtendAction))]
    [InlineData(3, true, 1, true, nameof(ResultsPane.IAPAction))]
    [InlineData(3, true, 4, false, nameof(ResultsPane.GoToSpecialPromotion))]
    [InlineData(3, false, 1, false, nameof(ResultsPane.UpgradeAction))]
    [InlineData(2, true, 3, true, nameof(ResultsPane.FreeFuelAction))]
    [InlineData(2, true, 3, false, nameof(ResultsPane.RefillAction))]
    [InlineData(2, false, 2, false, nameof(ResultsPane.ExtendAction))]
    public void The_offer_fits_fuel_outcome_and_turn(int fuel, bool hasWon, int games, bool hasVideo, string action)
    {
        if (hasVideo)
        {
            OfferVideo(AdSlot.FUEL);
        }
        (PlayerData.Fuel, GameSessionInfo.totalGameCount) = (fuel, games);
        // Called directly, without a race. The player's time is the better one even in the lost
        // cases, which keeps the mechanic's advice for slower cars out of these results.
        Pane.buttons.SetFor(isOwnCar: true, canUpgrade: true, hasWon, RaceVariant.Zone, playerMillis: 10000, opponentMillis: 11000);
        Assert.Equal(action, Pane.buttons.middleButton.methodToCall);
        Assert.Equal(!hasWon, Pane.buttons.restartButton.IsActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_fuel_is_offered_once_a_new_level_has_filled_the_tank(bool hasVideo)
    {
        if (hasVideo)
        {
            OfferVideo(AdSlot.FUEL);
        }
        (PlayerData.Fuel, PlayerData.Xp, GameSessionInfo.totalGameCount) = (2, PlayerData.NextLevelXP(), 2);
        Drive(StreetRace);
        // Before Skip the new level has not been given yet, so the tank is low and the fuel offer
        // still stands.
        Assert.Equal(
            (hasVideo ? nameof(ResultsPane.FreeFuelAction) : nameof(ResultsPane.RefillAction), true),
            (Pane.buttons.middleButton.methodToCall, Pane.buttons.middleGroup.IsActive));
        Skip();
        // Skip gives the level, which fills the tank, and the offer has to be withdrawn although
        // it was already on the screen.
        Assert.Equal((true, false), (FuelTank.IsFuelFull(), Pane.buttons.middleGroup.IsActive));
    }

    [Theory]
    [InlineData(RaceVariant.Zone, nameof(ResultsPane.MechanicAction))]
    [InlineData(RaceVariant.Boss, nameof(ResultsPane.UpgradeAction))]
    public void Who_is_slower_is_sent_to_the_mechanic_whose_boost_bosses_do_not_allow(RaceVariant variant, string action)
    {
        // The player is 1000 milliseconds slower here, which brings in the mechanic, except
        // against a boss.
        Pane.buttons.SetFor(isOwnCar: true, canUpgrade: true, playerWon: false, variant, playerMillis: 12000, opponentMillis: 11000);
        Assert.Equal(action, Pane.buttons.middleButton.methodToCall);
    }

    [Fact]
    public void The_advice_after_a_race_is_for_the_car_that_was_driven()
    {
        // Versus is entered while the first car is the current one. The garage then changes to car
        // 2, so the car driven and the car owned as current differ.
        VersusFixture.EnterVersus();
        OpenMenu();
        Garage.AwardCar("2");
        Garage.CurrentPlayerCarId = "2";
        VersusFixture.GoVersus();
        // The race is counted before the offer is chosen, so a count of 2 set here gives the
        // upgrade offer of turn 3.
        GameSessionInfo.totalGameCount = 2;
        FinishRace();
        Skip();
        Hand.Press(Pane.UpgradeAction);
        Seconds(1);
        Assert.Equal((PaneType.Upgrades, FirstCar), (Menu.GetCurrentPaneType(), Menu.upgradePane!.playerCar.carId));
    }

    [Fact]
    public void A_lost_race_can_be_driven_again_at_once()
    {
        var race = StreetRace;
        Drive(race, hasWon: false);
        Skip();
        // Read after the first race has taken its fuel, so the difference below is the price of
        // the second try alone.
        var fuel = PlayerData.Fuel;
        PressButton(nameof(ResultsPane.RestartAction));
        RaceAnyway();
        Assert.Same(race, Race.current!.raceData);
        Assert.Null(Race.current.playerResult);
        Assert.Equal(fuel - 1, PlayerData.Fuel);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_fetches_fuel_for_another_try_comes_back_to_the_races(bool isByGauge)
    {
        Drive(StreetRace, hasWon: false);
        Skip();
        (PlayerData.PremiumCurrency, PlayerData.Fuel) = (100, 0);
        // With an empty tank both the fuel gauge and the restart button lead to the mechanic.
        Hand.Press(isByGauge ? InfoBar.instance!.fuelDisplay.PressedAction : Pane.RestartAction);
        Seconds(0.5f);
        PressButton(nameof(MechanicPane.FullRefillAction));
        Answer("popup_buy");
        Seconds(0.5f);
        // Neither the results nor the mechanic may stay on the stack, or going back would lead to
        // a race that is over.
        Assert.Equal("Main RaceMap", Stack);
    }

    [Fact]
    public void A_car_offered_after_a_race_stands_on_its_stage_until_the_player_waives_the_special_price()
    {
        PlayerData.PremiumCurrency = 0;
        PromotionManager.Instance.PromotedCars.ChooseSpecialPromotions();
        // The race to come raises this to 4, the turn on which the special car is offered.
        GameSessionInfo.totalGameCount = 3;
        Drive(StreetRace);
        Skip();
        Hand.Press(Pane.GoToSpecialPromotion);
        Seconds(1);
        Assert.Equal(PaneType.CarShop, Menu.GetCurrentPaneType());
        Assert.Equal(CameraBackground.DepthOnly, Menu.mainCam!.Background);
        // Going back does not leave at once: a popup first warns that the special price will be
        // lost.
        Hand.Hold(Key.Escape);
        Assert.Contains("full price", TopPopup!.bodyDisplay!.Object.GetComponent<Label>()!.Text);
        Answer("popup_yes");
        Assert.NotEqual(PaneType.CarShop, Menu.GetCurrentPaneType());
    }

    /// <summary>
    /// Stands beside the inherited overloads; the call with a RaceData below goes to one of those.
    /// </summary>
    private static void Go(bool isVersus)
    {
        if (isVersus)
        {
            VersusFixture.GoVersus();
        }
        else
        {
            Go(StreetRace);
        }
    }

    /// <summary>All that can be read, without what changes from race to race: the offer, and whether it was the best one.</summary>
    private static string Describe()
    {
        // This changes the live pane: both marks for a new best are turned off before the labels
        // are read.
        Pane.playerDisplay.SetNewBest(false);
        Pane.versusPlayerDisplay.SetNewBest(false);
        return string.Join('|', Pane.Object.GetComponentsInChildren<Label>()
            .Where(label => label.Object.GetComponentInParent<ResultsButtonGroup>() == null)
            // Each stake is negotiated anew.
            .Where(label => label.Object.GetComponentInParent<ResultsReward>() is not { } row
                || (row != Pane.rewardDisplays.betReward && row != Pane.rewardDisplays.totalVersusReward))
            // Each street race draws its opponent anew.
            .Where(label => label.Object.GetComponentInParent<RacerInfoBadge>() == null)
            .Select(label => label.Text));
    }
}
