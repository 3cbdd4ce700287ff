using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using PlayFabAuthentication = ZLT.PlayFabPhotonPlugin.PlayFabAuthentication;

namespace VortaRun.Game.Tests;

/// <summary>From the opponents over the bet into the race, and back with its result.</summary>
public sealed class VersusRaceTests : VersusFixture
{
    [Fact]
    public void The_boss_opens_the_mode()
    {
        Assert.False(Versus.IsModeUnlocked(1));
        Tier(1).bossRaceGroup.CurrentTotalStep = 9;
        Assert.True(Versus.IsModeUnlocked(1));
        Tier(3).bossRaceGroup.isUnlocked = true;
        Assert.True(Versus.IsModeUnlocked(3));
        Assert.Equal(Tier(3).bossRaceGroup.races[0], Versus.GetRequiredBossRace(3));
    }

    [Fact]
    public void A_friend_who_asks_waits_until_the_bargaining_is_over()
    {
        EnterVersus();
        Challenge();
        var network = Hosted.StandIns.SocialNetwork;
        network.SendFrom(network.Friends[0], "ASK|KC");
        Seconds(6);
        Assert.True(Betting.IsActive());
        Assert.Null(TopPopup);

        Walk.Enter(PaneType.Main);
        Seconds(6);
        Assert.NotNull(TopPopup);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_race_costs_fuel_and_stake_and_pays_by_its_result(bool hasWon)
    {
        EnterVersus();
        var opponent = Challenge();
        var stake = Betting.betValue;
        var (fuel, chips) = (PlayerData.Fuel, PlayerData.VersusCurrency);
        Hand.Press(Betting.AcceptBetAction);
        var race = Race.current!;
        Assert.Equal((fuel - 1, chips - stake), (PlayerData.Fuel, PlayerData.VersusCurrency));
        Assert.Equal((opponent.replay.time, opponent.replay.inputs), (race.raceData.targetTime, race.opponent!.ReplayInputFrames));
        Assert.Equal(FirstCar, race.playerCarParams.id);

        // The bargaining is over, whatever happens while the screen changes.
        Hosted.StandIns.Environment.Network.IsConnected = false;
        Seconds(0.5f);
        Assert.True(Betting.IsActive());
        Hosted.StandIns.Environment.Network.IsConnected = true;
        Seconds(20);
        Assert.Null(TopPopup);
        FinishRace(hasWon);
        // Two perfect shifts and a perfect start pay in a lost race too.
        var earned = (hasWon ? 100 + (2 * stake) : 10) + 20 + 20;
        Assert.Equal(chips - stake + earned, PlayerData.VersusCurrency);
        Assert.Equal(earned - (hasWon ? stake : 0), Versus.GetVersusPoints(1));
        Assert.Equal(hasWon ? [0] : [], Versus.GetRewardsToClaim(1));
        Assert.Equal("Main RaceMap Versus Results", Stack);

        var results = (ResultsPane)Menu.resultsPane!;
        Hand.Press(results.SkipAction);
        Hand.Press(results.NextAction);
        Seconds(1);
        Assert.Equal("Main RaceMap Versus", Stack);
        Assert.True(Versus.foundReplays.Count >= VersusManager.MinReplayCount);
        if (hasWon)
        {
            Assert.DoesNotContain(Versus.foundReplays, found => found.playfabId == opponent.playfabId);
        }
    }

    [Fact]
    public void Opponents_fit_the_versus_car_whatever_was_driven_last()
    {
        EnterVersus();
        var rating = Versus.GetCarParams(1)!.Rating;
        Versus.SaveLocalPlayerReplay(GameData.instance.versusReplayGroups[^1].replays[0].replay);
        Hand.Press(Pane.RefreshReplayListAction);
        Seconds(0.5f);
        Assert.Contains(Versus.foundReplays, found => found.playfabId != null);
        Assert.All(Versus.foundReplays, found => Assert.InRange(found.replay.rating, rating - 100, rating + 100));
    }

    [Fact]
    public void Others_meet_a_drive_as_it_was_driven_or_an_older_one()
    {
        EnterVersus();
        foreach (var race in Races.GetDailyRaceGroup().races)
        {
            Race.SetNewDailyRace(race);
            Assert.Equal(race.opponent!.carParams!.id, FindStoredDrive().carDescriptor!.id);
        }
        var rain = new EventRaceData { Tier = 1, opponent = null, weatherType = WeatherTypes.RAIN, wheelspinModifier = 80 };
        Race.SetNew(rain, Car.GetParams(withSubParts: true, isBoss: false));
        Assert.NotEqual(FirstCar, FindStoredDrive().carDescriptor!.id);
    }

    [Fact]
    public void Without_fuel_the_agreement_leads_to_the_mechanic_and_costs_nothing()
    {
        EnterVersus();
        Challenge();
        var chips = PlayerData.VersusCurrency;
        while (PlayerData.Fuel > 0)
        {
            PlayerData.TrySpendingFuel(1, refresh: false);
        }
        Hand.Press(Betting.AcceptBetAction);
        Seconds(20);
        Assert.Null(Race.current);
        Assert.Equal((PaneType.Mechanic, chips), (Menu.GetCurrentPaneType(), PlayerData.VersusCurrency));
        Assert.Null(TopPopup);

        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.True(Pane.mainGroup.Object.IsActiveInHierarchy);
        Assert.False(Betting.IsActive());
    }

    [Fact]
    public void Without_fuel_the_mechanic_comes_before_any_agreement()
    {
        EnterVersus();
        PlayerData.Fuel = 0;
        Choose(Versus.foundReplays[0]);
        Seconds(1);
        Assert.Equal(PaneType.Mechanic, Menu.GetCurrentPaneType());
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal((PaneType.Versus, false), (Menu.GetCurrentPaneType(), Betting.IsActive()));
    }

    [Fact]
    public void The_garage_chooses_the_car_of_the_tier_and_no_other()
    {
        Garage.AwardCar("2");
        EnterVersus();
        Hand.Press(Pane.ChooseCarAction);
        Seconds(1);
        var garage = Menu.garagePane!;
        Assert.Equal(FirstCar, garage.currentCar!.carId);
        TapArrow(garage.carCycler.nextArrow);
        Hand.Press(garage.UseAction);
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal(("2", FirstCar), (Versus.GetCarId(1), Garage.CurrentPlayerCarId));
        Assert.Equal(("Main RaceMap SpecialRacesPane Versus", true), (Stack, Pane.mainGroup.Object.IsActiveInHierarchy));
    }

    [Fact]
    public void Garage_and_upgrades_go_on_with_the_car_of_the_tier_whoever_comes_back()
    {
        Garage.AwardCar("2");
        Garage.GetPlayerCar("2")!.SetAllUpgrades(4);
        EnterVersus();
        Hand.Press(Pane.ChooseCarAction);
        Seconds(1);
        var (garage, upgrades) = (Menu.garagePane!, Menu.upgradePane!);
        GoAndComeBack(
            InfoBar.instance!.ShopAction, garage.DealerAction, garage.UpgradesAction, garage.SubpartsAction, garage.SubpartBoxesAction);
        TapArrow(garage.carCycler.nextArrow);
        Hand.Press(garage.UseAction);
        Assert.Equal(("2", FirstCar), (Versus.GetCarId(1), Garage.CurrentPlayerCarId));
        GoAndComeBack(garage.DealerAction);
        Assert.Equal("2", InfoBar.instance.carDisplay.currentCar!.id);

        Hand.Press(garage.UpgradesAction);
        Seconds(1);
        GoAndComeBack(InfoBar.instance.ShopAction, InfoBar.instance.carDisplay.PressedAction);
        Tap(upgrades.sockets.socketDisplays[0].socket);
        GoAndComeBack(upgrades.GoToCombiningLootboxWindow);
        Assert.Equal("2", upgrades.playerCar.carId);
    }

    [Fact]
    public void The_garage_goes_on_choosing_for_versus_whichever_way_leads_back()
    {
        Garage.AwardCar("2");
        EnterVersus();
        Hand.Press(Pane.ChooseCarAction);
        Seconds(1);
        var (garage, bar) = (Menu.garagePane!, InfoBar.instance!);
        foreach (var way in new[] { bar.ShopAction, garage.DealerAction, garage.UpgradesAction, garage.SubpartsAction, garage.SubpartBoxesAction })
        {
            Hand.Press(way);
            Seconds(1);
            Hand.Press(bar.carDisplay.PressedAction);
            Seconds(1);
            var old = Versus.GetCarId(1);
            TapArrow(garage.carCycler.nextArrow);
            Hand.Press(garage.UseAction);
            Assert.NotEqual(old, Versus.GetCarId(1));
            Assert.Equal(FirstCar, Garage.CurrentPlayerCarId);
        }
    }

    [Fact]
    public void The_top_bar_names_the_car_that_is_worked_on()
    {
        Garage.AwardCar("2");
        PlayerData.SetCurrencyAmount(CurrencyType.Premium, 1_000_000);
        Versus.SetCarId(1, "2");
        EnterVersus();
        Hand.Press(Pane.ChooseCarAction);
        Seconds(1);
        Hand.Press(Menu.garagePane!.UpgradesAction);
        Seconds(1);
        var bar = InfoBar.instance!.carDisplay;
        Assert.Equal("2", bar.currentCar!.id);
        Hand.Hold(Key.Escape);
        Seconds(1);
        Hand.Press(Menu.garagePane.ShowMaxUpgrade);
        Seconds(0.5f);
        Hand.Press(Menu.iAPUpgradeWindow!.ButtonAccept);
        Answer("popup_buy");
        Assert.Equal(("2", $"{Garage.GetPlayerCar("2")!.GetRating()}"), (bar.currentCar.id, bar.rankDisplay.Text));
    }

    [Fact]
    public void A_race_that_is_asked_about_keeps_its_car()
    {
        Garage.AwardCar("2");
        Garage.CurrentPlayerCarId = "2";
        Races.GetDailyRaceGroup().isUnlocked = true;
        EnterVersus();
        Versus.SetCarId(1, FirstCar);
        Challenge();
        PlayerData.Fuel = 1;
        Hand.Press(Betting.AcceptBetAction);
        Assert.Null(Race.current);
        Answer("popup_no_thanks");
        Assert.Equal(FirstCar, Race.current!.playerCarParams.id);
    }

    /// <summary>Settles the current race as driven, and gives what other players' games then read.</summary>
    private static SimCarReplay FindStoredDrive()
    {
        var race = Race.current!;
        var drive = SimCarReplay.Parse(Versus.foundReplays[0].replay.ToJson());
        drive.carDescriptor = race.playerCarParams.GetDescriptor();
        race.playerResult = new Race.Result { timeMillis = 12000, replay = drive };
        race.opponentResult = new Race.Result { timeMillis = 11000 };
        RaceSettlement.Apply(race);
        Seconds(1);
        var stored = "";
        PlayFabManager.Instance.GetReplay(PlayFabAuthentication.PlayFabId!, found => stored = found);
        Seconds(1);
        return SimCarReplay.Parse(stored!);
    }

    private static void GoAndComeBack(params Action[] ways)
    {
        foreach (var way in ways)
        {
            Hand.Press(way);
            Seconds(1);
            Hand.Hold(Key.Escape);
            Seconds(1);
        }
    }
}
