/*
 * Walks through the special races pane: which entries are locked, hidden or finished, how
 * sponsored races start, and where the way back leads. A test sets boss progress, the sponsor's
 * required car or the garage, then usually enters through Open(int), which goes over the map.
 * Sponsored races take two steps: SponsoredAction opens the offer, and its button leads on to the
 * race, the dealer or the upgrades. Stack is the trail of open panes that the back key walks.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The races beside the career.</summary>
public sealed class SpecialRacesTests : CareerScreensFixture
{
    private const string CarOfTier3 = "27";

    private static SpecialRacesPane Special => Menu.specialRacesWindow!;

    /// <summary>
    /// The boss is race number openFrom, so at step 8 the popup names the opponent in races[8], the
    /// ninth, and step 9 opens the entry. Modified races depend on the boss of tier 1, versus on
    /// that of tier 2.
    /// </summary>
    [Theory]
    [InlineData(MapItem.Type.RaceModified, 1, 8, 9)]
    [InlineData(MapItem.Type.Versus, 2, 8, 9)]
    public void A_boss_keeps_races_closed(MapItem.Type type, int tier, int lockedUntil, int openFrom)
    {
        Tier(tier).bossRaceGroup.CurrentTotalStep = lockedUntil;
        Open(tier: 1);
        var item = Special.GetItemFromType(type)!;
        Assert.True(item.isGrayedOut);
        Tap(item);
        Frames(2);
        Assert.Equal("to_unlock_this_mode_vs", TopPopup!.bodyDisplay!.localizationId);
        Assert.Equal(Tier(tier).bossRaceGroup.races[openFrom - 1].opponent!.Name, TopPopup.labelDisplay!.text);

        Tier(tier).bossRaceGroup.CurrentTotalStep = openFrom;
        Answer("popup_ok");
        Open(tier: 1);
        Assert.False(item.isGrayedOut);
    }

    [Theory]
    [InlineData(MapItem.Type.Minigame, PaneType.Minigame)]
    [InlineData(MapItem.Type.GameEvent, PaneType.GameEvents)]
    public void What_the_main_screen_leads_to_is_open_here_too(MapItem.Type type, PaneType races)
    {
        GameSessionInfo.wasVersionChecked = true;
        Open(races);
        // Reached directly, the pane goes back to the main screen; reached through the special
        // races, it must go back to those.
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal("Main", Stack);

        Open(tier: 1);
        Tap(Special.GetItemFromType(type)!);
        Seconds(1);
        Assert.Equal($"Main RaceMap SpecialRacesPane {races}", Stack);
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal("Main RaceMap SpecialRacesPane", Stack);
    }

    [Fact]
    public void Races_that_are_switched_off_are_gone()
    {
        VersusManager.Instance.modeEnabled = false;
        SetRemote("Lucky_race_controller", "0;12;3");
        // With both bosses beaten no lock interferes; the versus and lucky race entries are gone
        // because they are switched off.
        Tier(1).bossRaceGroup.CurrentTotalStep = Tier(2).bossRaceGroup.CurrentTotalStep = 9;
        Open(tier: 1);
        Assert.Equal(
            [MapItem.Type.RaceModified, MapItem.Type.GameEvent],
            Special.raceItems.Where(item => item.Object.IsActive).Select(item => item.type));

        Open(PaneType.DailyTasks);
        Assert.DoesNotContain(
            SceneObject.FindAll<DailyTaskDisplay>(), row => row.Object.IsActiveInHierarchy && row.type == DailyTaskType.VersusRace);
    }

    /// <summary>
    /// Both cars are missing from the dealer's list for tier 1, as the last check shows. The note
    /// must not mention the dealer for such a car, yet the button still shows it there, with buying
    /// for cash disabled.
    /// </summary>
    [Theory]
    [InlineData("10")]
    [InlineData("75")]
    public void A_sponsor_may_want_a_car_that_nobody_sells(string car)
    {
        VersusManager.Instance.modeEnabled = false;
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        Tier(1).limitedRaceGroup.GetCurrentRace().requiredCarId = car;
        Open(tier: 1);
        Hand.Press(Special.SponsoredAction);
        Seconds(0.5f);
        Assert.DoesNotContain("The dealer", Special.sponsoredRace.note.GetComponent<Label>()!.Text);
        Tap(Special.sponsoredRace.button);
        Seconds(0.5f);
        Assert.Equal(car, Menu.dealerPane!.currentCar!.id);
        Assert.False(Hand.CanPress(Menu.dealerPane.priceButtonGroup.BuyWithCashAction));

        Assert.DoesNotContain(Garage.GetCarsByTier("1", excludeOwned: false), listed => listed.id == car);
    }

    [Fact]
    public void A_sponsor_names_what_the_dealer_asks_today()
    {
        Races.UnlockedTier = 2;
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        Tier(1).limitedRaceGroup.GetCurrentRace().requiredCarId = PromotionManager.Instance.PromotedCars.GetNormalPromoCar(1)!;
        Open(tier: 1);
        Hand.Press(Special.SponsoredAction);
        Seconds(0.5f);
        // Read before the tap, as the price it names must equal the one the dealer then shows with
        // the discount.
        var note = Special.sponsoredRace.note.GetComponent<Label>()!.Text;
        Tap(Special.sponsoredRace.button);
        Seconds(0.5f);
        Assert.True(Menu.dealerPane!.offer.discountGroup.IsActive);
        Assert.Contains(FormatHelper.FormatAmount(Menu.dealerPane.currentCarPrice.Cash), note);
    }

    [Fact]
    public void Sponsored_races_start_until_all_are_won()
    {
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        var group = Tier(1).limitedRaceGroup;
        group.GetCurrentRace().requiredCarId = FirstCar;
        // At MaxStep the sponsored races are won: the press starts nothing and the entry shows as
        // completed. Back at step 0 the press opens the offer, and only its button leads to
        // races[0].
        group.CurrentStep = group.MaxStep;
        Open(tier: 1);
        Hand.Press(Special.SponsoredAction);
        Assert.Null(Race.current);
        Assert.True(Special.GetItemFromType(MapItem.Type.RaceModified)!.completed.Object.IsActive);

        group.CurrentStep = 0;
        Hand.Press(Special.SponsoredAction);
        Seconds(0.5f);
        Assert.Null(Race.current);
        Tap(Special.sponsoredRace.button);
        Frames(3);
        RaceAnyway();
        Assert.Same(group.races[0], Race.current?.raceData);
    }

    /// <summary>
    /// The target time of 5000 is out of reach for the car, which brings up the popup that leads to
    /// the upgrades. The sponsor's car is used there, in the race and in its restart, while
    /// CurrentPlayerCarId stays at FirstCar.
    /// </summary>
    [Fact]
    public void The_sponsors_car_is_driven_for_the_sponsor_only()
    {
        const string sponsors = "2";
        Garage.AwardCar(sponsors);
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        var race = Tier(1).limitedRaceGroup.GetCurrentRace();
        (race.requiredCarId, race.targetTime) = (sponsors, 5000);
        Open(tier: 1);
        Hand.Press(Special.SponsoredAction);
        Seconds(0.5f);
        Tap(Special.sponsoredRace.button);
        Answer("popup_race_impossible_upg");
        Seconds(0.5f);
        Assert.Equal(sponsors, Menu.upgradePane!.playerCar.carId);

        Hand.Hold(Key.Escape);
        Seconds(1);
        Hand.Press(Special.SponsoredAction);
        Seconds(0.5f);
        Tap(Special.sponsoredRace.button);
        RaceAnyway();
        FinishRace(hasWon: false);
        Assert.Equal((sponsors, FirstCar), (Race.current!.DrivenCar?.carId, Garage.CurrentPlayerCarId));

        var results = (ResultsPane)Menu.resultsPane!;
        Hand.Press(results.SkipAction);
        Hand.Press(results.RestartAction);
        Seconds(0.5f);
        RaceAnyway();
        Assert.Equal((sponsors, FirstCar), (Race.current.playerCarParams.id, Garage.CurrentPlayerCarId));
    }

    [Fact]
    public void Who_lacks_the_sponsors_car_comes_back_with_it_to_the_race()
    {
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        var race = Tier(1).limitedRaceGroup.GetCurrentRace();
        race.requiredCarId = "2";
        Open(tier: 1);
        Hand.Press(Special.SponsoredAction);
        Seconds(0.5f);
        Tap(Special.sponsoredRace.button);
        Seconds(0.5f);
        Assert.Equal("Main RaceMap SpecialRacesPane CarShop", Stack);

        // The car arrives while the shop is open. One step back must show the offer again without
        // a new press, now with the costs of the race.
        Garage.AwardCar("2");
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.True(Special.sponsoredRace.IsActive());
        Assert.True(Special.sponsoredRace.costs.Object.IsActive);
    }

    [Fact]
    public void The_way_back_leads_to_the_same_tier_also_after_a_restart()
    {
        Open(tier: 3);
        Hand.Press(Special.DailyAction);
        Seconds(2);
        Assert.Equal("Main RaceMap SpecialRacesPane Daily", Stack);

        StartAgain(isKilled: true);
        Open(PaneType.Minigame);
        // Going back from here leads to the special races without the map in between; tier 3 must
        // come from what was stored before the kill.
        Hand.Press(InfoBar.instance!.BackAction);
        Seconds(0.5f);

        Assert.Equal("Main SpecialRacesPane", Stack);
        Assert.Equal(3, Special.currentTier);
    }

    [Fact]
    public void After_a_daily_race_from_the_main_screen_the_races_are_those_of_the_cars_tier()
    {
        Races.UnlockedTier = 3;
        Races.GetDailyRaceGroup().isUnlocked = true;
        Garage.AwardCar(CarOfTier3);
        Garage.CurrentPlayerCarId = CarOfTier3;
        // Daily is opened from the main screen, so no tier was chosen on the way; the 3 at the end
        // follows from the current car.
        Open(PaneType.Daily);
        Hand.Press(((DailyPane)Menu.dailyPane!).RaceAction);
        FinishRace();
        var results = (ResultsPane)Menu.resultsPane!;
        Hand.Press(results.SkipAction);
        Hand.Press(results.NextAction);
        Seconds(1);
        Assert.Equal((PaneType.SpecialRacesPane, 3), (Menu.GetCurrentPaneType(), Special.currentTier));
    }

    /// <summary>
    /// Unlocks only upwards: with tier 2 unlocked, Open(1) leaves 2, while Open(3) raises it to 3.
    /// The map's tiers count from 0, so tier 3 is tiers[2].
    /// </summary>
    private static void Open(int tier)
    {
        Races.UnlockedTier = Math.Max(Races.UnlockedTier, tier);
        Walk.GoToMap(tier);
        Tap(Map.tiers[tier - 1].GetItem(MapItem.Type.SpecialRaces)!.Pin);
        Seconds(0.5f);
    }
}
