/*
 * Checks what the mechanic charges and grants: boosted races and fuel, paid for with gold or with
 * a watched video. Visit starts from the main pane and picks the race or the fuel side; the tests
 * then press actions by method name, answer popups and read the balances from PlayerData and
 * AdRewards. A video has to be offered before the button that plays it is pressed, and a few
 * frames must pass before its reward is counted. Prices and amounts come from GameData, so the
 * expectations follow the balance data.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>Power and fuel, for gold and for videos.</summary>
public sealed class MechanicTests : ResultsFixture
{
    private static MechanicPane Mechanic => Menu.mechanicPane!;

    /// <summary>
    /// The number is the offer's index in the list of boosts. Only index 0 after the lesson is a
    /// gift; the third case shows that the lesson doesn't make index 2 free.
    /// </summary>
    [Theory]
    [InlineData(nameof(MechanicPane.MechanicHelp1Action), 0, true)]
    [InlineData(nameof(MechanicPane.MechanicHelp1Action), 0, false)]
    [InlineData(nameof(MechanicPane.MechanicHelp3Action), 2, true)]
    public void Boosted_races_cost_gold_but_for_the_first_in_the_tutorial(string offer, int number, bool isLesson)
    {
        PlayerData.PremiumCurrency = 100;
        if (isLesson)
        {
            // The order matters: the loss is reported while the influence race is the current
            // step, and the tutorial is finished only afterwards. The gift must outlast that end.
            TutorialManager.Instance.ChangeStep(TutorialStep.InfluenceRace);
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.InfluenceRaceLost);
            TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        }
        Visit(MechanicPane.Mode.Race);
        if (isLesson)
        {
            Answer("popup_ok");
        }
        PressButton(offer);
        var isGift = isLesson && number == 0;
        if (!isGift)
        {
            // Declining first proves that a mere look sends no report, so the single one counted
            // at the end belongs to the purchase.
            Answer("popup_no_thanks");
            Assert.Equal(0, CountReports());
            PressButton(offer);
            Answer("popup_buy");
        }

        var data = GameData.instance.mechanic.boosts[number];
        Assert.Equal(100 - (isGift ? 0 : data.premiumCost), PlayerData.PremiumCurrency);
        Assert.Equal(data.raceCount, AdRewards.MechanicRaces);
        Assert.Equal(1, CountReports());

        static int CountReports() => Hosted.StandIns.PlatformAnalytics.Journal.Count(line => line.StartsWith("hard_power_bonus_"));
    }

    [Fact]
    public void Without_gold_there_is_nothing_to_have()
    {
        // With one gold both offers end in a popup. The first is declined, the second is left
        // open, and neither may change gold, fuel or races.
        PlayerData.PremiumCurrency = 1;
        PlayerData.Fuel = 1;
        Visit(MechanicPane.Mode.Race);
        PressButton(nameof(MechanicPane.MechanicHelp1Action));
        Answer("popup_no_thanks");
        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        Visit(MechanicPane.Mode.Fuel);
        PressButton(nameof(MechanicPane.FullRefillAction));
        Assert.NotNull(TopPopup);
        Assert.Equal((1, 1, 0), (PlayerData.PremiumCurrency, PlayerData.Fuel, AdRewards.MechanicRaces));
    }

    [Fact]
    public void Videos_pay_for_five_races_a_day_one_at_a_time_and_for_no_fuel()
    {
        PlayerData.Fuel = 1;
        Visit(MechanicPane.Mode.Race);
        // In each round a video left early pays nothing, and two full ones together pay for one
        // race, because an unused race blocks the next. Spending it brings the count back to 0 for
        // the next round. Rounds 1 to 5 pay; round 6 must not.
        for (var race = 1; race <= 6; race++)
        {
            WatchForRace(isLeftEarly: true);
            Assert.Equal(0, AdRewards.MechanicRaces);
            WatchForRace();
            WatchForRace();
            Assert.Equal(race <= 5 ? 1 : 0, AdRewards.MechanicRaces);
            AdRewards.SpendMechanicRace();
        }
        Assert.Equal(1, PlayerData.Fuel);

        // More than 24 hours, so the date has changed at whatever hour the test runs. The game
        // then runs briefly before the next video.
        Clock.Advance(TimeSpan.FromDays(1.1));
        Seconds(1.5f);
        WatchForRace();
        Assert.Equal(1, AdRewards.MechanicRaces);
    }

    [Fact]
    public void The_fuel_gauge_turns_the_mechanics_own_page()
    {
        // The page is already open on its race side, so the gauge has to turn it and not merely
        // open it.
        Visit(MechanicPane.Mode.Race);
        Hand.Press(InfoBar.instance!.fuelDisplay.PressedAction);
        Assert.True(Mechanic.fuelGroup.IsActive);
    }

    [Fact]
    public void A_refill_fills_the_tank_and_leads_back()
    {
        (PlayerData.PremiumCurrency, PlayerData.Fuel) = (100, 0);
        Visit(MechanicPane.Mode.Fuel);
        PressButton(nameof(MechanicPane.FullRefillAction));
        // Pressing the button only asks. The gold goes with the answer to the popup.
        Assert.Equal(100, PlayerData.PremiumCurrency);
        Answer("popup_buy");
        Seconds(0.5f);
        Assert.Equal(100 - GameData.instance.mechanic.fullRefillCost, PlayerData.PremiumCurrency);
        Assert.True(FuelTank.IsFuelFull());
        Assert.Equal("Main", Stack);
    }

    [Fact]
    public void A_video_gives_fuel_and_the_way_back_goes_step_by_step()
    {
        PlayerData.Fuel = 1;
        Visit(MechanicPane.Mode.Fuel);
        PressButton(nameof(MechanicPane.FreeFuelAction));
        OfferVideo(AdSlot.FUEL);
        PressButton(nameof(MechanicPane.WatchAction));
        Frames(10);
        Assert.Equal(1 + GameData.instance.mechanic.fuelPerVidAd, PlayerData.Fuel);

        // The first step back only leaves the free fuel page, so the stack is unchanged and the
        // fuel group shows again. The second leaves the mechanic.
        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        Assert.Equal("Main Mechanic", Stack);
        Assert.True(Mechanic.fuelGroup.IsActive);
        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        Assert.Equal("Main", Stack);
    }

    [Fact]
    public void A_full_tank_cannot_be_refilled()
    {
        PlayerData.PremiumCurrency = 100;
        // One unit short, so a single video fills the tank. After that the free offer and the
        // countdown are hidden, and pressing the refill costs nothing.
        PlayerData.Fuel = PlayerData.MaxFuel - 1;
        Visit(MechanicPane.Mode.Fuel);
        PressButton(nameof(MechanicPane.FreeFuelAction));
        OfferVideo(AdSlot.FUEL);
        PressButton(nameof(MechanicPane.WatchAction));
        Frames(10);
        Assert.Equal((true, false), (Mechanic.fuelGroup.IsActive, Mechanic.freeFuelButton.IsActive));
        PressButton(nameof(MechanicPane.FullRefillAction));
        Assert.Equal(100, PlayerData.PremiumCurrency);
        Assert.False(Mechanic.fuelCountdownDisplay.Object.IsActive);
    }

    private static void Visit(MechanicPane.Mode mode)
    {
        // A known start is needed, because with the mechanic open the gauge would turn that page
        // instead of entering it anew.
        Walk.GoTo(PaneType.Main);
        if (mode == MechanicPane.Mode.Fuel)
        {
            Hand.Press(InfoBar.instance!.fuelDisplay.PressedAction);
        }
        else
        {
            Open(PaneType.Mechanic);
        }
        Seconds(0.5f);
    }

    private static void WatchForRace(bool isLeftEarly = false)
    {
        // Whether the viewer leaves early is settled with the offer, so this comes before the
        // press.
        OfferVideo(AdSlot.DAILY, isLeftEarly);
        PressButton(nameof(MechanicPane.MechanicHelpFreeAction));
        Frames(10);
    }
}
