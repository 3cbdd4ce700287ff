/*
 * Plays through the obstacles before a race: missing fuel, a hopeless opponent, a required or
 * better car, an unpaid stake and a rating limit. Most tests choose a race with TryRace, answer
 * the popup by its text key and then look at Race.current, which stays null until a race has
 * really started. Stack names the open screens from the bottom up and so shows where an answer has
 * led. Target times are set by hand to make a race easy or hopeless for the player's car.
 */
using VortaRun.Engine;
using VortaRun.Game;

namespace VortaRun.Rules.Tests;

/// <summary>What stands between the player and a race, and the way out of it.</summary>
public sealed class RaceStartTests : CareerScreensFixture
{
    /// <summary>Signed out, the player meets the rivals of the content, whose times the tests set.</summary>
    public RaceStartTests() => GameServices.LogOut();

    protected override string PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    [Fact]
    public void Without_fuel_the_mechanic_opens()
    {
        Walk.SelectRace(tier: 1, MapItem.Type.RaceZone);
        PlayerData.Fuel = 0;
        Hand.Press(Map.RaceAction);
        Seconds(0.5f);

        Assert.Equal("Main RaceMap Mechanic", Stack);
        // The mechanic must open on its fuel page, and the refused attempt may leave no race
        // behind.
        Assert.Equal(MechanicPane.Mode.Fuel, Menu.mechanicPane!.currentMode);
        Assert.Null(Race.current);
    }

    [Fact]
    public void A_hopeless_race_is_warned_of_once_for_each_choice()
    {
        var race = Tier(1).influenceRaceGroup.GetCurrentRace();
        race.targetTime = 5000;
        Tier(1).bossRaceGroup.CurrentTotalStep = 8;
        TryRace(RaceVariant.Influence);
        Answer("popup_no_thanks");
        Assert.Null(Race.current);

        // Choosing another race in between makes the influence race a new choice, so its warning
        // has to appear a second time.
        TryRace(RaceVariant.Boss);
        Answer("popup_no_thanks");
        TryRace(RaceVariant.Influence);
        Answer("popup_race_impossible_race_anyway");
        Assert.Same(race, Race.current!.raceData);
    }

    [Fact]
    public void A_half_mile_is_hopeless_for_a_car_that_would_win_only_the_quarter()
    {
        Garage.AwardCar("8");
        Garage.CurrentPlayerCarId = "8";
        Car.SetAllUpgrades(5);
        Races.UnlockedTier = 2;
        Tier(2).bossRaceGroup.CurrentTotalStep = 4;
        var race = Tier(2).bossRaceGroup.GetCurrentRace();
        // Makes sure of the precondition: over the quarter mile the car beats the target, so the
        // warning below can only come from reckoning with the longer distance.
        Assert.True(Car.GetSimdQuarterTime(isBoss: true) < race.targetTime);

        TryRace(RaceVariant.Boss, tier: 2);

        Assert.Null(Race.current);
        Answer("popup_race_impossible_race_anyway");
        Assert.Same(race, Race.current!.raceData);
    }

    [Theory]
    [InlineData(0, null, "popup_race_impossible_upg", "Main RaceMap Upgrades")]
    [InlineData(5, "13", "popup_car_select", "Main RaceMap Garage")]
    [InlineData(5, null, "popup_car_buy", "Main RaceMap CarShop")]
    public void The_mechanic_names_what_gives_the_player_a_chance(int upgrades, string? other, string answer, string way)
    {
        Car.SetAllUpgrades(upgrades);
        if (other != null)
        {
            Garage.AwardCar(other);
        }
        var race = Tier(1).influenceRaceGroup.GetCurrentRace();
        // Without upgrades the target lies just 100 below the car's own time, which upgrades can
        // make good. A fully upgraded car cannot reach 13000, so the advice becomes another car:
        // one from the garage if 13 is owned, otherwise one from the dealer.
        race.targetTime = upgrades == 0 ? Car.GetSimdQuarterTime() - 100 : 13000;
        TryRace(RaceVariant.Influence);
        Answer(answer);
        Seconds(1);

        Assert.Equal(way, Stack);
        // Choosing the other car also makes it the current one; the other two answers leave the
        // first car in use.
        Assert.Equal(other ?? FirstCar, Garage.CurrentPlayerCarId);
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal("Main RaceMap", Stack);
    }

    [Theory]
    [InlineData("popup_no_thanks", RaceVariant.Zone)]
    [InlineData("popup_sure", RaceVariant.Daily)]
    public void The_last_fuel_may_go_to_the_daily_race(string answer, RaceVariant raced)
    {
        Races.GetDailyRaceGroup().isUnlocked = true;
        PlayerData.Fuel = 1;
        TryRace(RaceVariant.Zone);
        Assert.Null(Race.current);

        // Declining spends the last fuel on the zone race as chosen, agreeing starts the daily
        // race in its place.
        Answer(answer);

        Assert.Equal(raced, Race.current!.RaceVariant);
        // The daily race is used up only if it was the one started.
        Assert.Equal(raced == RaceVariant.Zone, DailyManager.Instance.CanRace);
    }

    [Fact]
    public void A_race_for_one_car_leads_to_the_dealer_or_takes_that_car()
    {
        var details = OpenEvent("rain");
        var race = details.currentEvent!.GetCurrentRace(1)!;
        race.reqCarId = "3";
        Tap(details.raceInfoBar.raceButton);
        Answer("popup_car_buy");
        Seconds(0.5f);
        Assert.Equal("Main GameEvents CarShop", Stack);
        Assert.Equal("3", Menu.dealerPane!.currentCar!.id);

        // Owning the car changes the obstacle: the same button now offers to select it instead of
        // leading to the dealer.
        Garage.AwardCar("3");
        Hand.Hold(Key.Escape);
        Seconds(1);
        Tap(details.raceInfoBar.raceButton);
        Answer("popup_car_select");
        Assert.Equal("3", Garage.CurrentPlayerCarId);
        // Selecting the car does not start the race by itself, so the button has to be tapped
        // again.
        Tap(details.raceInfoBar.raceButton);
        RaceAnyway();
        Assert.Same(race, Race.current?.raceData);
    }

    [Fact]
    public void The_garage_leads_back_to_the_race_that_wanted_another_car()
    {
        Garage.AwardCar("30");
        Garage.CurrentPlayerCarId = "30";
        TryRace(RaceVariant.Zone);
        Answer("popup_car_select");
        Seconds(1);
        Assert.Equal("Main RaceMap Garage", Stack);
        Assert.Equal(FirstCar, Garage.CurrentPlayerCarId);
        // Car 30 was not admitted, and the answer has already put the first car in its place. The
        // garage's race button then returns to the map without starting anything.
        Tap(Menu.garagePane!.raceButton);
        Seconds(1);
        Assert.Equal("Main RaceMap", Stack);
    }

    [Fact]
    public void A_stake_that_cannot_be_paid_starts_no_race_and_costs_no_fuel()
    {
        var fuel = PlayerData.Fuel;
        PlayerData.VersusCurrency = 49;
        var race = new VersusRaceData { Tier = 1, betValue = 50, opponent = Tier(1).influenceRaceGroup.GetCurrentRace().opponent };
        var start = new RaceStart();
        // One coin short of the stake of 50. The stake must be checked before anything is taken,
        // so fuel and currency both stay as they were; with exactly 50 the race starts and leaves
        // 0.
        Assert.Equal(RaceObstacle.Stake, start.TryStart(race, RaceStart.ChooseCar(race)!));
        Assert.Equal((fuel, 49), (PlayerData.Fuel, PlayerData.VersusCurrency));
        Assert.Null(Race.current);

        PlayerData.VersusCurrency = 50;
        Assert.Equal(RaceObstacle.None, start.TryStart(race, RaceStart.ChooseCar(race)!));
        Assert.Equal((fuel - 1, 0), (PlayerData.Fuel, PlayerData.VersusCurrency));
        Assert.Same(race, Race.current!.raceData);
    }

    [Fact]
    public void A_car_is_lowered_for_the_race_only()
    {
        Tier(1).modifiedGroup.GetCurrentRace().targetTime = 30000;
        var race = StartLowered();
        Assert.InRange(Race.current!.playerCarParams.Rating, 1, race.maxRating);

        Garage.AwardCar("3");
        // The current car changes while the race is on. The upgrades must go back to the car that
        // was lowered, not to whichever is current at the end.
        Garage.CurrentPlayerCarId = "3";
        var other = Car.GetUsedUpgrades().ToShortString();
        FinishRace();

        Assert.Equal("3333333", Garage.GetPlayerCar(FirstCar)!.GetUsedUpgrades().ToShortString());
        Assert.Equal(other, Car.GetUsedUpgrades().ToShortString());
    }

    [Fact]
    public void A_lowered_car_is_as_before_when_the_race_is_refused()
    {
        Tier(1).modifiedGroup.GetCurrentRace().targetTime = 5000;
        StartLowered();
        Assert.Null(Race.current);
        // The car was already lowered when the warning stopped the start, so its stages must be
        // back while the popup waits. Racing anyway has to lower it again.
        Assert.Equal("3333333", Car.GetUsedUpgrades().ToShortString());

        Answer("popup_race_impossible_race_anyway");
        Assert.InRange(Race.current!.playerCarParams.Rating, 1, Tier(1).modifiedGroup.GetCurrentRace().maxRating);
    }

    private static ModifiedRaceData StartLowered()
    {
        Car.SetAllUpgrades(3);
        var race = Tier(1).modifiedGroup.GetCurrentRace();
        // A limit one above the bare car's rating is too low for a car with every upgrade at stage
        // 3, so the popup that offers to lower it appears.
        race.maxRating = Car.Data.ratingBase + 1;
        Menu.GoRace(race); // The map has no place for these races.
        Answer("popup_modified_auto");
        return race;
    }
}
