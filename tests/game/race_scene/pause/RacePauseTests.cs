/*
 * Checks the pause window: its back steps, the question before a restart, the ways to get fuel,
 * and what becomes of time that passes meanwhile. Most tests open a paused race with OpenPaused,
 * press buttons by the name of their action and look at which group of the window is shown. The
 * fuel in PlayerData when restart or refill is pressed decides the next group, so tests change the
 * tank, the money or the clock before that press.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Game.Tests;

public sealed class RacePauseTests : RaceFixture
{
    private static RacePauseWindow Window => SceneObject.FindFirst<RacePauseWindow>()!;

    [Fact]
    public void The_back_key_steps_back_through_the_window_and_then_goes_on()
    {
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        PressButton(nameof(RacePauseWindow.RestartAction));
        Assert.True(IsShown(Window.confirmRestartGroup));

        // The first press leaves the question for the main group and keeps the pause; the second
        // closes the window.
        PressBack();
        Assert.True(IsShown(Window.mainGroup));
        Assert.True(Control.isPaused);

        PressBack();
        Assert.False(Control.isPaused);
    }

    [Fact]
    public void Arrows_choose_a_button_of_the_window_and_Enter_presses_it()
    {
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        Seconds(0.3f);
        Hand.Hold(Key.Down);
        Hand.Hold(Key.Enter);
        Assert.True(IsShown(Window.confirmRestartGroup));
    }

    [Fact]
    public void Without_fuel_the_window_offers_some_and_then_the_shop()
    {
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        EmptyTank();

        PressButton(nameof(RacePauseWindow.RestartAction));
        Assert.True(IsShown(Window.fuelGroup));
        // With no premium money, refilling leads to the shop question. Once there is enough, it
        // asks for confirmation first.
        PressButton(nameof(RacePauseWindow.RefillAction));
        Assert.True(IsShown(Window.confirmShopGroup));

        PlayerData.AddCurrency(CurrencyType.Premium, 1000, refresh: false);
        PressButton(nameof(RacePauseWindow.CancelShopAction));
        PressButton(nameof(RacePauseWindow.RefillAction));
        // Asking alone takes nothing: the money is whole and the tank still empty until the refill
        // is confirmed.
        Assert.Equal((1000, 0), (PlayerData.PremiumCurrency, PlayerData.Fuel));
        PressBack();
        Assert.True(IsShown(Window.fuelGroup));
        PressButton(nameof(RacePauseWindow.RefillAction));
        PressButton(nameof(RacePauseWindow.ConfirmRefillAction));
        Assert.True(IsShown(Window.confirmRestartGroup));
        Assert.True(FuelTank.IsFuelFull());
    }

    /// <summary>
    /// With a boost and one race left, the restart keeps the boost and leaves 0. With none left, it
    /// drops the boost. Without a boost, the one race left stays untouched.
    /// </summary>
    [Theory]
    [InlineData(false, 1, null)]
    [InlineData(true, 1, "pause_restart_boost")]
    [InlineData(true, 0, "pause_restart_no_boost")]
    public void The_question_before_a_restart_names_the_boost(bool isBoosted, int boostsLeft, string? named)
    {
        AdRewards.MechanicRaces = boostsLeft;
        var car = CarOf();
        car.isBoosted = isBoosted;
        Open(RaceAgainst<ZoneRaceData>("11"), car);
        PressBack();
        PressButton(nameof(RacePauseWindow.RestartAction));
        // The text counts only while it is visible, since a hidden one may still carry an id.
        Assert.Equal(named, Window.restartBoost.Object.IsActiveInHierarchy ? Window.restartBoost.localizationId : null);

        PressButton(nameof(RacePauseWindow.ConfirmRestartAction));
        Assert.Equal((isBoosted && boostsLeft > 0, isBoosted ? 0 : boostsLeft), (Race.current!.playerCarParams.isBoosted, AdRewards.MechanicRaces));
    }

    /// <summary>
    /// Six hours fill the tank while the fuel group or the refill question is open. Either button
    /// must then notice the full tank, go on to the restart question and leave the 100 premium
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tank_that_has_filled_during_the_pause_costs_nothing(bool isAskedAlready)
    {
        PlayerData.TrySpendingFuel(PlayerData.Fuel, refresh: true);
        PlayerData.PremiumCurrency = 100;
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        PressButton(nameof(RacePauseWindow.RestartAction));
        if (isAskedAlready)
        {
            PressButton(nameof(RacePauseWindow.RefillAction));
        }
        Clock.Advance(TimeSpan.FromHours(6));
        Seconds(1);
        PressButton(isAskedAlready ? nameof(RacePauseWindow.ConfirmRefillAction) : nameof(RacePauseWindow.RefillAction));
        Assert.True(IsShown(Window.confirmRestartGroup));
        Assert.Equal((100, true), (PlayerData.PremiumCurrency, FuelTank.IsFuelFull()));
    }

    [Fact]
    public void Without_a_network_the_larger_tank_says_why_it_cannot_be_bought()
    {
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        EmptyTank();
        GameEngine.Network.IsConnected = false;
        PressButton(nameof(RacePauseWindow.RestartAction));
        PressButton(nameof(RacePauseWindow.ExtendAction));
        Assert.True(IsShown(Window.noticeGroup));
        Assert.Equal("popup_no_net", Window.notice.localizationId);
        // Closing the notice leads back to the fuel choices, not out of the window.
        PressButton(nameof(RacePauseWindow.CloseNotice));
        Assert.True(IsShown(Window.fuelGroup));
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(3)]
    public void The_race_waits_for_a_video_that_is_slow_to_open(double delay)
    {
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        EmptyTank();
        OfferVideo(AdSlot.FUEL);
        // The delay holds the video back, so that the presses below fall into the time of waiting.
        Hosted.StandIns.AdNetwork.Control.Delay = delay;
        PressButton(nameof(RacePauseWindow.RestartAction));
        PressButton(nameof(RacePauseWindow.FreeFuelAction));
        // While the video is awaited, neither the back key nor the close button may leave the fuel
        // group, or the race would run on behind the video.
        PressBack();
        PressBack();
        PressButton(nameof(RacePauseWindow.CloseAction));
        Assert.True(IsShown(Window.fuelGroup));
        Seconds((float)delay + 0.5f);
        Assert.Equal((true, 1), (Control.isPaused, PlayerData.Fuel));
        // The keys work again after the video: one press leaves the question, the next ends the
        // pause.
        PressBack();
        PressBack();
        Assert.False(Control.isPaused);
    }

    [Fact]
    public void Only_the_windows_own_video_pays_fuel()
    {
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        EmptyTank();
        OfferVideo(AdSlot.FUEL);
        // The window hasn't asked for a video yet, so this reward isn't its own and pays nothing.
        AdsListener.RewardedVideoReceivedRewardEvent.Fire("test-video-3");
        Assert.Equal(0, PlayerData.Fuel);

        PressButton(nameof(RacePauseWindow.RestartAction));
        Assert.True(IsShown(Window.freeFuelbutton));
        PressButton(nameof(RacePauseWindow.FreeFuelAction));
        Seconds(1);
        // Another reward event after the window's own video must not bring the fuel above 1.
        AdsListener.RewardedVideoReceivedRewardEvent.Fire("test-video-3");

        Assert.Equal(1, PlayerData.Fuel);
        Assert.True(IsShown(Window.confirmRestartGroup));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_night_in_a_paused_race_all_is_as_after_a_fresh_start(bool isInOtherWindow)
    {
        var garage = CarManager.Instance;
        garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        // This car and the engine stage below are left in delivery. With the streak and the empty
        // tank, they are what the hours of the pause have to change.
        garage.BuyCar("21", skipDelivery: false, colorId: 0, setAsUsedIfSkipped: false);
        garage.CurrentPlayerCar!.SetOwnedUpgradeStage(UpgradeType.Engine, 1, forceNoDelivery: false);
        VersusManager.Instance.GetOrCreateProgress(1).streakStep = 3;
        PlayerData.TrySpendingFuel(PlayerData.Fuel, refresh: true);
        Open(RaceAgainst<ZoneRaceData>("11"));
        if (isInOtherWindow)
        {
            // Losing focus pauses the race as the back key does, but focus has to be regained
            // before a key is pressed.
            GameEngine.LoseFocus();
        }
        else
        {
            PressBack();
        }
        Seconds(1);
        Assert.True(Control.isPaused);
        Clock.Advance(TimeSpan.FromHours(20));
        Seconds(1);
        if (isInOtherWindow)
        {
            GameEngine.RegainFocus();
        }
        PressBack();
        Assert.False(Control.isPaused);

        // The scene hasn't been loaded again, so ending the pause must be enough to find
        // deliveries made, the tank full, the streak over and the daily tasks reset.
        Assert.Equal(1, garage.CurrentPlayerCar.GetUsedUpgradeStage(UpgradeType.Engine));
        Assert.True(garage.GetPlayerCar("21")!.isNew);
        Assert.True(FuelTank.IsFuelFull());
        Assert.Equal(0, VersusManager.Instance.GetStreakStep(1));
        Assert.False(DailyTasksManager.Instance.IsResetPending);
        Assert.Equal(DailyState.Active, DailyManager.Instance.GetStateForDay(DailyManager.Instance.DaysFromStart));
    }

    [Fact]
    public void Fuel_that_came_during_the_pause_is_there_for_starting_over()
    {
        PlayerData.TrySpendingFuel(PlayerData.Fuel, refresh: true);
        OpenPaused(RaceAgainst<ZoneRaceData>("11"));
        // An hour brings some fuel, so the restart button skips the fuel group and asks its
        // question directly.
        Clock.Advance(TimeSpan.FromHours(1));
        PressButton(nameof(RacePauseWindow.RestartAction));
        Assert.True(IsShown(Window.confirmRestartGroup));
    }

    [Fact]
    public void An_event_race_cannot_be_started_over()
    {
        OpenPaused(RaceAgainst<EventRaceData>("11"));

        Assert.False(IsShown(Window.restartButton));
    }

    private static void OpenPaused(RaceData race)
    {
        Open(race);
        PressBack();
        // Fails here if the race didn't pause, before a missing window confuses the test. A versus
        // race can't be opened this way, as it has no pause.
        Assert.True(Control.isPaused);
    }

    /// <summary>
    /// Spends exactly what is there, so it works for any amount the fixture starts with.
    /// </summary>
    private static void EmptyTank() => PlayerData.TrySpendingFuel(PlayerData.Fuel, refresh: false);

    /// <summary>
    /// Looks at the whole hierarchy, because a part can be active itself while the group around it
    /// is hidden.
    /// </summary>
    private static bool IsShown(Element part) => part.Object.IsActiveInHierarchy;
}
