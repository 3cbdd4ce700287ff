/*
 * Checks the pages of the career map, the pins on them, and what the info bar, the popups and the
 * main screen tell about a race. The tests write the state of the career straight into Races,
 * PlayerData, Garage and the race groups, then open the map or menu so that the screens take it
 * up. Swipes, taps and answers to popups follow, and the outcome is read from Map, TopPopup and
 * Stack. Where something may be said only once, the menu and map are opened again.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game.Tests;

/// <summary>The pages of the map, its places and what is told about a race.</summary>
public sealed class RaceMapTests : CareerScreensFixture
{
    /// <summary>
    /// From tier 1, a way of -90 is too short and -150 turns to tier 2. 150 is long enough but
    /// leads back past the first page, so the tier stays 1.
    /// </summary>
    [Theory]
    [InlineData(-90, 1)]
    [InlineData(-150, 2)]
    [InlineData(150, 1)]
    public void A_swipe_turns_the_page_when_it_is_long_enough(float way, int tier)
    {
        Races.UnlockedTier = 2;
        MapPane.lastChosenTier = 1;
        OpenMap();
        var middle = new Vector2(Screen.Width / 2, Screen.Height * 0.85f);

        Swipe(middle, middle + new Vector2(way, 0));
        Seconds(1);

        Assert.Equal(tier, MapPane.lastChosenTier);
        // The list must have come to rest on its page; the 1 is the number of decimal places
        // compared.
        Assert.Equal(Map.list.GetCurrentElementPosition(), Map.list.currentCoord, 1);
        Assert.Equal(tier, Map.raceInfoBar.currentTier);
    }

    [Fact]
    public void A_locked_tier_shows_its_face_and_no_places()
    {
        OpenMap();
        // A locked page can still be turned to. Its places are hidden all together through
        // itemsAnchor, and the info bar says what opens the tier.
        Hand.Press(Map.list.ShowNext);
        Seconds(1);

        Assert.True(Map.raceInfoBar.isLocked);
        Assert.False(Map.tiers[1].itemsAnchor.IsActive);
        Assert.Equal("Beat the boss of tier 1", Map.raceInfoBar.tierLockedInfoDisplay.text);
    }

    [Fact]
    public void A_car_ahead_of_its_time_does_not_open_the_map_on_a_locked_tier()
    {
        Races.UnlockedTier = 1;
        // The remembered tier lies beyond the unlocked one, so the map has to fall back to tier 1.
        MapPane.lastChosenTier = 2;
        OpenMap();
        Assert.Equal(1, Map.raceInfoBar.currentTier);
        Assert.False(Map.raceInfoBar.isLocked);
    }

    [Fact]
    public void A_race_for_other_cars_says_so_before_it_is_pressed()
    {
        Garage.AwardCar("30");
        Garage.CurrentPlayerCarId = "30";
        var tier = Car.Data.tier;
        // Guards the premise of the test: if the data ever put this car into tier 1, it would fail
        // here and not in the checks of the warning.
        Assert.NotEqual(1, tier);
        Walk.GoToMap(tier: 1);
        Assert.True(Map.raceInfoBar.requirementGroup.Object.IsActiveInHierarchy);
        Assert.Equal("A car of tier 1", Map.raceInfoBar.requirementDisplay.Text);
        Assert.Equal("Wrong car", Map.raceInfoBar.infoDisplays.difficultyDisplay.text);

        // With the first car back, the next opening must clear both the requirement and the words
        // about the wrong car.
        Garage.CurrentPlayerCarId = FirstCar;
        OpenMap();
        Assert.False(Map.raceInfoBar.requirementGroup.Object.IsActiveInHierarchy);
        Assert.NotEqual("Wrong car", Map.raceInfoBar.infoDisplays.difficultyDisplay.text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ninth_boss_win_rolls_the_map_to_the_new_tier_once(bool isNextDay)
    {
        Tier(1).bossRaceGroup.CurrentTotalStep = 8;
        Go(Tier(1).bossRaceGroup.GetCurrentRace());
        FinishRace();
        // The win takes the boss step from 8 to 9, and the tier is unlocked before the map has
        // shown it.
        Assert.Equal(2, Races.UnlockedTier);
        if (isNextDay)
        {
            // The roll to the new tier must still be due after an ordinary restart, so it has to
            // be kept with the saved game.
            StartAgain(isKilled: false);
        }

        // The help for an empty tank waits until the way is free.
        PlayerData.Fuel = 0;
        OpenMap();
        Assert.Null(TopPopup);
        Assert.Equal(1, MapPane.lastChosenTier);
        // Input stays blocked while the map rolls. The page is still 1 here and 2 after 5.5
        // seconds, and only then do the two popups come, one after the other.
        Assert.False(MenuControl.InputEnabled);
        Seconds(5.5f);
        Assert.Equal(2, MapPane.lastChosenTier);
        Answer("popup_ok");
        Assert.Equal("popup_unlocked_limited", TopPopup!.bodyDisplay!.localizationId);
        Answer("popup_ok");

        // On the second opening nothing rolls, so input is free at once and the help for the empty
        // tank gets its turn.
        OpenMenu();
        OpenMap();
        Assert.True(MenuControl.InputEnabled);
        Assert.Equal("popup_free_refill", TopPopup!.bodyDisplay!.localizationId);
    }

    [Fact]
    public void The_main_screen_names_the_race_on_which_the_map_opens()
    {
        // At step 9 the bosses of tier 1 are beaten, which leaves the rival ladder as the next
        // race.
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        Races.UnlockedTier = 2;
        MapPane.lastChosenTier = 1;
        OpenMenu();
        AssertNamed("The Works · Rival ladder 21", RaceVariant.Influence);

        // With the ladder at its end as well, the street race is what remains.
        Tier(1).influenceRaceGroup.CurrentStep = Tier(1).influenceRaceGroup.MaxStep;
        OpenMenu();
        AssertNamed("The Works · Street race", RaceVariant.Zone);

        // A car of another tier changes the page on which the map opens, and there the boss is
        // still to be beaten.
        Garage.AwardCar("30");
        Garage.CurrentPlayerCarId = "30";
        OpenMenu();
        AssertNamed("Low Blocks · Boss", RaceVariant.Boss);

        Races.UnlockedTier = 6;
        OpenMenu();
        AssertNamed("Low Blocks · Masters", RaceVariant.Master);

        // Compares the main screen's words with the race that the map then selects, so the two
        // cannot drift apart. It leaves the map open, which is why each case opens the menu again
        // first.
        static void AssertNamed(string words, RaceVariant selected)
        {
            Assert.Equal(words, ((MainPane)Menu.mainPane!).texts.nextRace.Text);
            OpenMap();
            Assert.Equal(selected, Map.raceInfoBar.currentRaceVariant);
        }
    }

    [Fact]
    public void A_page_of_special_races_has_no_places_for_the_career()
    {
        var tier = Tier(1);
        var page = new SceneObject("page").AddComponent(new SpecialRacesMapTier { itemsAnchor = new SceneObject("items") });
        page.CreateItems(tier);
        page.CreateRaceItem(MapItem.Type.RaceLimited, tier.limitedRaceGroup);
        page.MoveItem(MapItem.Type.RaceLimited, 30, 40, 2);

        // Order sorts by the numeric values of MapItem.Type, so the expected list must follow
        // those and not the order of creation.
        Assert.Equal(
            [MapItem.Type.RaceLimited, MapItem.Type.RaceMaster, MapItem.Type.Mechanic, MapItem.Type.SpecialRaces],
            page.Items.Keys.Order());
        // The first two numbers given to MoveItem are x and y; the final 2 does not enter the
        // position.
        Assert.Equal(new Vector3(30, 40, 0), page.GetRaceItem(MapItem.Type.RaceLimited)!.initialPosition);
    }

    [Fact]
    public void Masters_take_the_places_of_beaten_bosses()
    {
        Races.UnlockedTier = 6;
        OpenMap();
        foreach (var page in Map.tiers)
        {
            // Both pins exist on each page, and only their active state is exchanged.
            Assert.True(page.GetItem(MapItem.Type.RaceMaster)!.IsActive());
            Assert.False(page.GetItem(MapItem.Type.RaceBoss)!.IsActive());
        }
    }

    [Fact]
    public void A_versus_place_names_the_boss_until_he_is_beaten()
    {
        OpenMap();
        // A pin is put on the first page by hand, as locked, so the test does not depend on where
        // the map would place one.
        Map.tiers[0].CreateVersus(-150, -100, unlocked: false, scale: 1);
        TapPin(MapItem.Type.Versus);
        Assert.Equal("to_unlock_this_mode_vs", TopPopup!.bodyDisplay!.localizationId);
        Answer("popup_ok");

        // The pin is not created again: the boss step is looked at when it is tapped, so the same
        // pin now leads on.
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        TapPin(MapItem.Type.Versus);
        Seconds(0.5f);
        Assert.Equal("Main RaceMap Versus", Stack);
    }

    [Fact]
    public void Only_ranks_within_reach_can_be_chosen()
    {
        var streets = Tier(1).zoneRaceGroup;
        var time = Car.GetSimdQuarterTime();
        // A target time one second faster than the car can manage puts the third rank out of
        // reach.
        streets.races[2].targetTime = time - 1000;
        // The middle race is a half mile, for which the rivals themselves count.
        Array.ForEach(streets.races[1].opponents, rival => rival.baseEngineMultPercent = 50);
        OpenMap();
        TapPin(MapItem.Type.RaceZone);
        var ranks = Map.raceInfoBar.rankChooser.items;

        // A tap on a rank out of reach changes nothing, so Rookie stays chosen; the middle rank is
        // then accepted.
        Tap(ranks[2]);
        Assert.Equal(ZoneRaceData.Rank.Rookie, streets.currentRank);
        Tap(ranks[1]);
        Assert.Equal(ZoneRaceData.Rank.Amateur, streets.currentRank);

        Tap(Map.raceInfoBar.raceButton);
        // The chosen rank also decides which race starts: index 1, the half mile.
        Assert.Same(streets.races[1], Race.current!.raceData);
        Assert.Equal(RaceDistance.Half, Race.current.raceData.distance);
    }

    /// <summary>
    /// Street races show 30 percent more: 1000 becomes 1 300, and 1001 becomes 1301.3, which is
    /// rounded up to 1 302. A rival race shows its 1 001 unchanged.
    /// </summary>
    [Theory]
    [InlineData(RaceVariant.Zone, 1000, "1 300")]
    [InlineData(RaceVariant.Zone, 1001, "1 302")]
    [InlineData(RaceVariant.Influence, 1001, "1 001")]
    public void Subscribers_see_their_street_bonus(RaceVariant variant, int cash, string shown)
    {
        PlayerData.isSubscriptionActive = true;
        RaceData race = variant == RaceVariant.Zone ? new ZoneRaceData() : new InfluenceRaceData();
        (race.Tier, race.winReward) = (1, Reward.WithCash(cash));
        OpenMap();

        Map.raceInfoBar.infoDisplays.SetInfo(race, RaceDifficulty.Easy);

        Assert.Equal(shown, Map.raceInfoBar.infoDisplays.cashRewardDisplay.Text);
        Assert.False(Map.raceInfoBar.infoDisplays.premiumRewardGroup.Object.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lost_first_rival_race_is_spoken_of_once_and_not_after_a_win(bool hasWonSince)
    {
        var tutorial = TutorialManager.Instance;
        tutorial.ChangeStep(TutorialStep.InfluenceRace);
        // Ends the open lessons, so that a popup seen later can only be about the lost race.
        tutorial.Lessons.FinishAll();
        tutorial.RaceFinished(RaceVariant.Influence, hasWon: false);
        if (hasWonSince)
        {
            // A later win cancels the words even when it is in another kind of race.
            tutorial.RaceFinished(RaceVariant.Zone, hasWon: true);
        }
        OpenMap();
        Assert.Equal(!hasWonSince, TopPopup != null);
        if (!hasWonSince)
        {
            Answer("popup_ok");
        }
        // On the next opening there is no popup in either case, whether the words were spoken or
        // cancelled.
        OpenMenu();
        OpenMap();
        Assert.Null(TopPopup);
    }

    [Fact]
    public void The_first_empty_tank_of_a_saved_game_is_filled_for_nothing()
    {
        PlayerData.Fuel = 0;
        OpenMap();
        Answer("popup_ok");
        Assert.Equal(PlayerData.MaxFuel, PlayerData.Fuel);

        PlayerData.Fuel = 0;
        StartAgain(isKilled: false);
        // Emptied once more after the restart, so the check does not depend on the fuel that the
        // start brings.
        PlayerData.Fuel = 0;
        OpenMap();
        // The used refill is remembered across the restart, so this time opening the map leaves
        // the tank at 0.
        Assert.True(PromotionManager.Instance.FreeFuelRefillUsed);
        Assert.Equal(0, PlayerData.Fuel);
    }
}
