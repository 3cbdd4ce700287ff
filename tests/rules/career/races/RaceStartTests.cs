using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.Garage;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceScene;

namespace VortaRun.Game.Tests.CareerScreens;

/// <summary>What stands between the player and a race, and the way out of it.</summary>
public sealed class RaceStartTests : CareerScreensFixture
{
    private static RaceData EasyRace => Tier(1).zoneRaceGroup.GetCurrentRace();

    private static RaceData HopelessRace
    {
        get
        {
            var race = Tier(1).influenceRaceGroup.GetCurrentRace();
            race.targetTime = 5000;
            return race;
        }
    }

    [Fact]
    public void Without_fuel_the_mechanic_opens()
    {
        PlayerData.Fuel = 0;
        Menu.GoRace(EasyRace);
        Seconds(0.5f);

        Assert.Equal("Main Mechanic", Stack);
        Assert.Equal(MechanicPane.Mode.Fuel, Menu.mechanicPane!.currentMode);
        Assert.Null(Race.current);
    }

    [Fact]
    public void A_hopeless_race_is_warned_of_once_for_each_choice()
    {
        Menu.GoRace(HopelessRace);
        Answer("popup_no_thanks");
        Assert.Null(Race.current);

        Menu.GoRace(Tier(1).bossRaceGroup.races[8]);
        Answer("popup_no_thanks");
        Menu.GoRace(HopelessRace);
        Answer("popup_race_impossible_race_anyway");
        Assert.Same(HopelessRace, Race.current!.raceData);
    }

    [Theory]
    [InlineData("popup_no_thanks", RaceVariant.Zone)]
    [InlineData("popup_sure", RaceVariant.Daily)]
    public void The_last_fuel_may_go_to_the_daily_race(string answer, RaceVariant raced)
    {
        Races.GetDailyRaceGroup().isUnlocked = true;
        PlayerData.Fuel = 1;
        Menu.GoRace(EasyRace);
        Assert.Null(Race.current);

        Answer(answer);

        Assert.Equal(raced, Race.current!.RaceVariant);
        Assert.Equal(raced == RaceVariant.Zone, DailyManager.Instance.CanRace);
    }

    [Fact]
    public void A_race_for_one_car_leads_to_the_dealer_or_takes_that_car()
    {
        var race = Tier(1).limitedRaceGroup.GetCurrentRace();
        race.requiredCarId = "3";
        Menu.GoRace(race);
        Answer("popup_car_buy");
        Seconds(0.5f);
        Assert.Equal("Main CarShop", Stack);
        Assert.Equal("3", Menu.dealerPane!.currentCar!.id);

        Garage.AwardCar("3");
        Menu.GoRace(race);
        Answer("popup_car_select");
        Assert.Equal("3", Garage.CurrentPlayerCarId);
        Go(race);
        Assert.NotNull(Race.current);
    }

    [Fact]
    public void The_garage_leads_back_to_the_race_that_wanted_another_car()
    {
        Garage.AwardCar("30");
        Garage.CurrentPlayerCarId = "30";
        OpenMap();
        Menu.GoRace(EasyRace);
        Answer("popup_car_select");
        Seconds(1);
        Assert.Equal("Main RaceMap Garage", Stack);
        Assert.Equal(FirstCar, Garage.CurrentPlayerCarId);
        Tap(Menu.garagePane!.raceButton);
        Seconds(1);
        Assert.Equal("Main RaceMap", Stack);
    }

    [Fact]
    public void A_car_is_lowered_for_the_race_only()
    {
        Tier(1).modifiedGroup.GetCurrentRace().targetTime = 30000;
        var race = StartLowered();
        Assert.InRange(Race.current!.playerCarParams.Rating, 1, race.maxRating);

        Garage.AwardCar("3");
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
        Assert.Equal("3333333", Car.GetUsedUpgrades().ToShortString());

        Answer("popup_race_impossible_race_anyway");
        Assert.InRange(Race.current!.playerCarParams.Rating, 1, Tier(1).modifiedGroup.GetCurrentRace().maxRating);
    }

    private static ModifiedRaceData StartLowered()
    {
        Car.SetAllUpgrades(3);
        var race = Tier(1).modifiedGroup.GetCurrentRace();
        race.maxRating = Car.Data.ratingBase + 1;
        Menu.GoRace(race);
        Answer("popup_modified_auto");
        return race;
    }
}
