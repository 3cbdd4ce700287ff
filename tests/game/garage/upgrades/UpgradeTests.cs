/*
 * Follows upgrades from the order to the arrival: prices, skips for gold or videos, the effect on
 * rating and race time, and the offer of all levels at once. DriveCar returns the car it prepares,
 * so a further stage can be ordered on it straight away. An owned stage becomes a used one only
 * when its delivery ends, and many checks rest on that gap. Time passes through Seconds with the
 * screen running, or through StayAway with the player gone. RaceOn, Figure and ReadScreen turn a
 * race, a label and a screen into values to compare.
 */
using System.Numerics;
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Game.Tests;

/// <summary>Making cars faster, at once or after a delivery.</summary>
public sealed class UpgradeTests : GarageFixture
{
    private const string FastCar = "35";

    [Theory]
    [InlineData(CurrencyType.Cash)]
    [InlineData(CurrencyType.Premium)]
    public void The_next_race_runs_on_the_stats_that_the_screen_announced(CurrencyType currency)
    {
        DriveCar(FastCar, levels: 3);
        // The lesson gives the first engine level away.
        TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.UpgradeBought);
        Open(PaneType.Garage);
        Answer("popup_okay");
        // The race before the purchase gives the rating, power and time that the second race is
        // measured against.
        var (before, timeBefore) = RaceOn();
        OpenEngine();
        // Both figures are read before buying, because the purchase changes what the labels say.
        // The second shows only the gain, so it is added to the old power at the end.
        var announced = Figure(Upgrades.statDisplay.ratingDisplay!.toDisplay!);
        var more = Figure(((ChangeableStatDisplay)Upgrades.statDisplay.power).changeDisplay);
        Assert.Equal(before.Rating, Figure(Upgrades.statDisplay.ratingDisplay.display));
        Assert.Equal(before.Stats.power, Figure(Upgrades.statDisplay.power.valueDisplay));

        var prices = Upgrades.priceButtonGroup;
        Buy(currency == CurrencyType.Cash ? prices.cashButton : prices.premiumButton);
        // Only cash leads to a delivery. The rating must not move until it has been waited for,
        // while gold fits the level at once.
        if (currency == CurrencyType.Cash)
        {
            Assert.Equal(before.Rating, Car.GetRating());
            Tap(DeliveryWindow.instance!.Object.GetComponentInChildren<ButtonElement>()!);
            StayAway(Car.UpgradeDeliverySeconds(UpgradeType.Engine));
        }

        var (after, timeAfter) = RaceOn();
        Assert.Equal((announced, before.Stats.power + more), (after.Rating, after.Stats.power));
        Assert.True(timeAfter < timeBefore, $"{timeAfter} ms after {timeBefore} ms");
    }

    [Fact]
    public void The_skip_gets_cheaper_while_time_passes_and_with_every_video()
    {
        // The car uses stage 3 and owns stage 4, so the engine is on its way from here on.
        DriveCar(FastCar, levels: 3).SetOwnedUpgradeStage(UpgradeType.Engine, 4, forceNoDelivery: false);
        OfferVideo(AdSlot.SKIP);
        OpenEngine();
        var offer = Upgrades.deliveryButtonGroup;
        var (price, seconds) = (offer.skipPremium, Car.UpgradeDeliverySeconds(UpgradeType.Engine));
        Assert.Equal(2, price);

        Seconds(10);
        Assert.InRange(offer.secondsToGo, seconds - 11, seconds - 9);
        // A reward that no one asked for must not shorten the delivery; only the ten seconds that
        // have passed may be missing.
        AdsListener.RewardedVideoReceivedRewardEvent.Fire("");
        Assert.InRange(Car.UpgradeDeliverySeconds(UpgradeType.Engine), seconds - 11, seconds - 10);

        Tap(offer.adTimeButton!.GetComponent<ButtonElement>()!);
        Frames(20);
        // The video has already paid, so a second reward for it must count for nothing. About 10
        // seconds of waiting and 300 from one video make 310, with up to two more for the frames.
        AdsListener.RewardedVideoReceivedRewardEvent.Fire("");
        Assert.InRange(Car.UpgradeDeliverySeconds(UpgradeType.Engine), seconds - 312, seconds - 310);
        Assert.Equal(1, offer.skipPremium);
    }

    [Theory]
    [InlineData(1000)]
    [InlineData(100)]
    public void A_video_hurries_the_part_that_it_was_asked_for_whatever_is_shown_when_it_opens(int secondsLeft)
    {
        OrderEngine(FastCar, secondsLeft);
        OfferVideo(AdSlot.SKIP);
        // The delay holds the video back, so that the swipe can bring up the gearbox before it
        // opens.
        Hosted.StandIns.AdNetwork.Control.Delay = 2;
        OpenEngine();
        Tap(Upgrades.deliveryButtonGroup.adTimeButton!.GetComponent<ButtonElement>()!);
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Swipe(middle, middle + new Vector2(Screen.Width / 10f, 0));
        Assert.Equal(UpgradeType.Gearbox, Upgrades.currentUpgradeType);
        Seconds(4);

        // The gearbox is on the screen when the reward comes, yet it must stay at 3.
        Assert.Equal((3, 3), (Car.GetUpgradeLevel(UpgradeType.Gearbox), Car.GetUsedUpgradeStage(UpgradeType.Gearbox)));
        // A video takes off 300 seconds. Of 1000 about 700 remain, less the few that pass in the
        // test, and the engine stays at 3. Of 100 nothing remains, so stage 4 is fitted.
        Assert.Equal(secondsLeft > 300 ? 3 : 4, Car.GetUsedUpgradeStage(UpgradeType.Engine));
        Assert.InRange(Car.UpgradeDeliverySeconds(UpgradeType.Engine), secondsLeft > 300 ? 690 : 0, Math.Max(secondsLeft - 300, 0));
    }

    [Theory]
    [InlineData(30, 1)]
    [InlineData(0, 0)]
    public void An_open_question_about_the_skip_charges_what_is_left_when_the_player_comes_back(int secondsLeft, int price)
    {
        DriveCar(FastCar, levels: 3).SetOwnedUpgradeStage(UpgradeType.Engine, 4, forceNoDelivery: false);
        OpenEngine();
        Hand.Press(Upgrades.deliveryButtonGroup.SkipDeliveryAction);
        // The question was opened at the full delivery time and stays open meanwhile. With 30
        // seconds left the answer costs 1, the price of the rest and not that of the opening. With
        // 0 left the question is gone unanswered and no gold is taken.
        StayAway(Car.UpgradeDeliverySeconds(UpgradeType.Engine) - secondsLeft);
        if (secondsLeft > 0)
        {
            Answer("popup_buy");
        }
        Assert.Null(TopPopup);
        Assert.Equal((Plenty - price, 0), (PlayerData.PremiumCurrency, Car.UpgradeDeliverySeconds(UpgradeType.Engine)));
        Assert.Equal(4, Car.GetUsedUpgradeStage(UpgradeType.Engine));
    }

    [Fact]
    public void The_question_about_the_skip_goes_when_the_part_arrives()
    {
        OrderEngine(FastCar, secondsLeft: 20);
        OpenEngine();
        Hand.Press(Upgrades.deliveryButtonGroup.SkipDeliveryAction);
        Assert.NotNull(TopPopup);
        // Two seconds more than the delivery needs, with the game running, so the popup has to
        // close by itself.
        Seconds(22);
        Assert.Equal((null, Plenty), (TopPopup, PlayerData.PremiumCurrency));
    }

    [Theory]
    [InlineData(PaneType.Garage)]
    [InlineData(PaneType.RaceMap)]
    [InlineData(PaneType.Profile)]
    public void A_part_that_arrives_changes_what_the_open_screen_says(PaneType pane)
    {
        OrderEngine(FirstCar, secondsLeft: 5);
        Open(pane);
        // The screen is read three times: before the arrival, after it, and once more when opened
        // afresh. The fresh one is the measure for the second, and the difference from the first
        // rules out a screen that simply never changes.
        var before = ReadScreen();
        Seconds(7);
        var after = ReadScreen();
        Open(PaneType.Main);
        Open(pane);
        Assert.Equal(ReadScreen(), after);
        Assert.NotEqual(before, after);
    }

    [Fact]
    public void A_part_that_arrives_in_sight_is_fitted()
    {
        OrderEngine(FastCar, secondsLeft: 5);
        OpenEngine();
        Seconds(7);
        // The arrived level is the one shown, and the fit button is off because the level is in
        // use already. The info bar must have followed with the new rating.
        Assert.Equal((4, false), (Upgrades.currentUpgradeStage, Upgrades.fitButton.buttonEnabled));
        Assert.Equal($"{Car.GetRating()}", InfoBar.instance!.carDisplay.rankDisplay.Text);
    }

    [Fact]
    public void A_part_is_compared_on_the_car_as_it_is_though_a_level_has_just_arrived()
    {
        OrderEngine(FastCar, secondsLeft: 5);
        OpenEngine();
        var part = $"sp_{Garage.GetCar(FastCar)!.upgradeGroups[UpgradeType.Engine].sockets[0].partType:D}_3";
        PlayerData.AddItem(part, 1);
        // The socket is opened before the wait, so the engine level arrives while the picker is
        // open.
        Tap(Upgrades.sockets.socketDisplays[0].socket);
        Seconds(7);
        Tap(Upgrades.sockets.subPartPicker.Object.GetComponentsInChildren<SubPartDisplay>().First(card => card.subPart!.invId == part));
        // Read before installing. The promise has to include the level that has just arrived, or
        // it would differ from the rating afterwards.
        var promised = Figure(Upgrades.statDisplay.ratingDisplay!.toDisplay!);
        Hand.Press(Upgrades.InstallSelectedSubPartAction);
        Assert.Equal(Car.GetRating(), promised);
    }

    [Fact]
    public void The_screen_opens_on_something_to_buy_while_a_part_is_on_its_way()
    {
        DriveCar(FastCar, levels: 3).SetOwnedUpgradeStage(UpgradeType.Engine, 4, forceNoDelivery: false);
        Open(PaneType.Upgrades);
        Assert.NotEqual(UpgradeType.Engine, Upgrades.currentUpgradeType);
        Assert.True(Upgrades.priceButtonGroup.Object.IsActiveInHierarchy);
    }

    /// <summary>
    /// A quarter of an hour that has begun counts in full: 900 seconds are one quarter, and 901 are
    /// two.
    /// </summary>
    [Theory]
    [InlineData(59, 1)]
    [InlineData(900, 1)]
    [InlineData(901, 2)]
    public void Every_quarter_of_an_hour_costs_one(int seconds, int price) =>
        Assert.Equal(price, DeliveryPrice.OfTime(seconds, isCar: false));

    [Fact]
    public void Levels_taken_off_for_a_race_come_back()
    {
        DriveCar(FirstCar, levels: 3);
        // Only races without a place on the map lead here.
        Menu.ShowQuickUpgrades(Car.GetRating() - 1, targetTime: 15000, tier: 1);
        Seconds(0.5f);
        var window = Menu.quickUpgradesWindow!;
        // The race allows one point less than the car's rating, so it can't be entered until a
        // level is taken off.
        Assert.False(window.raceButton.buttonEnabled);

        // Item 0 stands for stage 0, so the tap takes the engine from 3 down to nothing.
        Tap(window.GetItem(UpgradeType.Engine, 0));
        Assert.Equal(0, Car.GetUsedUpgradeStage(UpgradeType.Engine));
        Assert.True(window.raceButton.buttonEnabled);

        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        // Leaving the window restores the used stage. The flag below has to be down again too, so
        // that later deliveries are fitted by themselves.
        Assert.Equal(3, Car.GetUsedUpgradeStage(UpgradeType.Engine));
        Assert.False(Garage.Deliveries.suppressAutomaticFitting);
    }

    [Fact]
    public void All_levels_at_once_cost_by_what_is_missing_and_end_deliveries()
    {
        DriveCar(FastCar, levels: 4).SetOwnedUpgradeStage(UpgradeType.Engine, 5, forceNoDelivery: false);
        var window = Menu.iAPUpgradeWindow!;
        Open(PaneType.Garage);
        Hand.Press(Menu.garagePane!.ShowMaxUpgrade);
        Frames(5);
        var price = window.newHard;
        // The window is closed and opened again around the change, so that its price is worked out
        // for the new levels. First six kinds lack one level and the engine's last is on its way;
        // then each kind lacks one more.
        Hand.Hold(Key.Escape);
        Car.SetAllUpgrades(3);
        Car.SetOwnedUpgradeStage(UpgradeType.Engine, 4, forceNoDelivery: false);
        Open(PaneType.Garage);
        Hand.Press(Menu.garagePane!.ShowMaxUpgrade);
        Frames(5);
        Assert.True(window.newHard > price, $"{window.newHard} for more levels than those for {price}");

        price = window.newHard;
        // Read before buying, because the purchase raises the player's level and pays this reward,
        // which the balance below must include.
        var present = GameData.instance.GetLevelData(PlayerData.Level).reward;
        Hand.Press(window.ButtonAccept);
        Answer("popup_buy");
        Assert.Equal(Plenty - price + present, PlayerData.PremiumCurrency);
        // One digit for each of the seven kinds of upgrade, all at stage 5.
        Assert.Equal("5555555", Car.GetUsedUpgrades().ToShortString());
        Assert.Empty(Car.GetPendingDeliveries());
    }

    [Fact]
    public void All_levels_at_once_count_like_single_ones()
    {
        DriveCar(FastCar, levels: 4);
        var level = PlayerData.Level;
        Open(PaneType.Garage);
        Hand.Press(Menu.garagePane!.ShowMaxUpgrade);
        Frames(5);
        Hand.Press(Menu.iAPUpgradeWindow!.ButtonAccept);
        Answer("popup_buy");

        // The single purchase must raise the level, add its whole price to the gold spent on
        // upgrades and complete the daily task.
        Assert.Equal(
            (level + 1, (long)Menu.iAPUpgradeWindow.newHard, DailyTaskStatus.Completed),
            (PlayerData.Level, ProfileData.TotalUpgradePremium, DailyTasksManager.Instance.GetTask(DailyTaskType.Upgrade)!.status));
        // The seven achievements have consecutive numbers from EngineTweaker on. They are handled
        // as integers, so the key is the number as text and not the enum's name.
        Assert.All(
            Enumerable.Range((int)AchievID.EngineTweaker, 7),
            id => Assert.True(AchievementManager.Instance.achievements[$"{id}"].unlocked));
    }

    [Theory]
    [InlineData("1")]
    [InlineData("40")]
    [InlineData("53")]
    public void All_levels_at_once_cost_no_more_gold_than_one_by_one(string car)
    {
        // Without a single level the offer covers all of them, so it can be compared with the sum
        // of their gold prices. The lower bound of 1 rules out a free offer.
        DriveCar(car, levels: 0);
        Open(PaneType.Garage);
        Hand.Press(Menu.garagePane!.ShowMaxUpgrade);
        Frames(5);
        var singly = Car.Data.upgradeGroupsRaw.SelectMany(group => group.upgrades).Sum(upgrade => upgrade.price.PremiumCurrency);
        Assert.InRange(Menu.iAPUpgradeWindow!.newHard, 1, singly);
    }

    [Fact]
    public void Who_buys_the_gold_for_all_levels_is_thanked_before_spending_it()
    {
        DriveCar(FastCar, levels: 4);
        PlayerData.PremiumCurrency = 0;
        Open(PaneType.Garage);
        Hand.Press(Menu.garagePane!.ShowMaxUpgrade);
        Frames(5);
        Hand.Press(Menu.iAPUpgradeWindow!.ButtonAccept);
        // The answers follow the order in which the popups have to come: the achievement, the
        // thanks for the gold, and only then the question about spending it.
        Answer("achievements_claim");
        Seconds(1);
        Answer("popup_ok");
        Answer("popup_buy");
        Assert.True(Car.IsUpgradedToMax);
    }

    [Theory]
    [InlineData(PaneType.Upgrades)]
    [InlineData(PaneType.Garage)]
    public void All_levels_at_once_go_to_the_car_on_the_screen(PaneType screen)
    {
        Garage.AwardCar("2");
        var garage = Menu.garagePane!;
        if (screen == PaneType.Upgrades)
        {
            // Only versus races have a car of their own to upgrade.
            VersusManager.Instance.SetCarId(1, "2");
            VersusFixture.EnterVersus();
            Hand.Press(Menu.versusPane!.UpgradesAction);
            Seconds(1);
        }
        else
        {
            Open(screen);
            TapArrow(garage.carCycler.nextArrow);
        }
        var button = screen == PaneType.Upgrades
            ? Upgrades.carUpgradeButton.GetComponent<ButtonElement>()!
            : garage.maxUpgradeButton.GetComponent<ButtonElement>()!;
        if (screen == PaneType.Garage)
        {
            // The car is on show but not the one being driven, so the first tap must not open the
            // offer. It does so once the car is in use.
            Tap(button);
            Assert.False(Menu.iAPUpgradeWindow!.IsActive());
            Tap(garage.useButton);
        }
        Tap(button);
        Seconds(0.5f);
        Hand.Press(Menu.iAPUpgradeWindow!.ButtonAccept);
        Answer("popup_buy");

        // Both cars are checked, because an upgrade that went to the first car by mistake would
        // otherwise go unnoticed.
        Assert.True(Garage.GetPlayerCar("2")!.IsUpgradedToMax);
        Assert.False(Garage.GetPlayerCar(FirstCar)!.IsUpgradedToMax);
        Assert.False(button.Object.IsActiveInHierarchy);
    }

    [Fact]
    public void A_bought_socket_is_still_open_the_next_day()
    {
        DriveCar(FastCar, levels: 5);
        OpenEngine();
        // The last visible socket is the one for sale, so tapping it brings up a question about
        // buying.
        Tap(Upgrades.sockets.socketDisplays.Last(display => display.Object.IsActiveInHierarchy));
        Answer("popup_buy");
        Assert.True(PlayerData.PremiumCurrency < Plenty);

        // The game is started anew, so the socket is found only if the purchase was saved.
        StartAgain(isKilled: false);
        Assert.True(Garage.GetCar(FastCar)!.additional_sockets.ContainsKey(UpgradeType.Engine));
    }

    /// <summary>Puts the player into a car whose next engine level is about to arrive.</summary>
    private static void OrderEngine(string car, int secondsLeft)
    {
        DriveCar(car, levels: 3).SetOwnedUpgradeStage(UpgradeType.Engine, 4, forceNoDelivery: false);
        // Takes off all but the wanted rest: with 1200 seconds to go and 5 wanted, 1195 are
        // subtracted.
        Car.SubstractDeliveryTime(UpgradeType.Engine, Car.UpgradeDeliverySeconds(UpgradeType.Engine) - secondsLeft);
        // Comes last, so that the pending deliveries are renewed with the shortened time.
        Garage.Deliveries.RefreshPendingUpgradeDeliveries();
    }

    /// <summary>
    /// Joins the texts of the top pane and the info bar in the order they are found, so two
    /// readings are equal only if each text is.
    /// </summary>
    private static string ReadScreen() => string.Join('|', new Component[] { Menu.paneStack[^1], InfoBar.instance! }
        .SelectMany(part => part.Object.GetComponentsInChildren<TextRenderer>())
        .Select(text => text.Text));

    private static void OpenEngine()
    {
        Open(PaneType.Upgrades);
        // The screen may open on another kind, above all while an engine level is on its way, so
        // the engine is picked by hand.
        Tap(Upgrades.buttonGroup.buttons.Single(button => button.upgradeType == UpgradeType.Engine));
    }

    /// <summary>
    /// Keeps the digits alone, so "+1,234" becomes 1234. A minus sign is lost as well, and a label
    /// without digits makes the parsing throw.
    /// </summary>
    private static int Figure(Label label) => int.Parse(new string([.. label.Text.Where(char.IsAsciiDigit)]));

    /// <summary>Starts a race and drives it in the simulation.</summary>
    private static (CarParams Car, int Time) RaceOn()
    {
        // The car's own tier has to be open before a race in it can be entered.
        Races.UnlockedTier = Car.Data.tier;
        Go(Tier(Car.Data.tier).zoneRaceGroup.GetCurrentRace());
        // Taken while the race is still the current one. The time is then worked out from these
        // parameters and not from how FinishRace got to the end.
        var car = Race.current!.playerCarParams;
        FinishRace();
        return (car, car.GetSimTime());
    }
}
