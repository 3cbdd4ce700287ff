using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The way to the opponents, and what stands in it.</summary>
public sealed class VersusLoginTests : VersusFixture
{
    [Fact]
    public void The_first_login_pays_once_and_brings_opponents()
    {
        var gold = PlayerData.PremiumCurrency;
        OpenVersus();
        Assert.True(Pane.fbWindow.IsActive());
        Assert.InRange(Versus.foundReplays.Count, 1, 4);
        Assert.All(Versus.foundReplays, placeholder => Assert.Empty(placeholder.replay.inputs!));

        Hand.Press(Pane.LoginFBAction);
        Seconds(1);
        Assert.False(Pane.fbWindow.IsActive() || Pane.loadingWindow.IsActive());
        Assert.Null(TopPopup);
        Assert.Equal(gold + 50, PlayerData.PremiumCurrency);
        Assert.True(Versus.foundReplays.Count >= VersusManager.MinReplayCount);
        Assert.Contains(Versus.foundReplays, opponent => !string.IsNullOrEmpty(opponent.facebookId));

        SocialMedia.LoginToFb(null);
        Seconds(1);
        Assert.Equal(gold + 50, PlayerData.PremiumCurrency);
        StartAgain(isKilled: false);
        OpenVersus();
        Assert.False(Pane.fbWindow.IsActive());
        Assert.True(Pane.CanSearchForReplays());
    }

    [Fact]
    public void A_start_without_a_network_logs_nobody_out()
    {
        EnterVersus();
        Restart();
        GameEngine.Network.IsConnected = false;
        StartGame();
        Seconds(3);
        GameEngine.Network.IsConnected = true;
        Seconds(3);
        OpenVersus();
        Assert.False(Pane.fbWindow.IsActive());
    }

    [Fact]
    public void A_slow_network_hears_once_that_the_game_has_started()
    {
        EnterVersus();
        Restart();
        Hosted.StandIns.SocialNetwork.Control.Delay = 5;
        StartGame();
        Seconds(15);
        Assert.Single(Hosted.StandIns.SocialNetwork.Journal, "activate");
        Assert.True(SocialMedia.FBIsLoggedIn);
    }

    [Fact]
    public void A_declined_login_leads_out_without_a_word_and_a_failed_or_endless_one_with_a_popup()
    {
        OpenVersus();
        Hosted.StandIns.SocialNetwork.Control.Mode = ServiceMode.Refuse;
        Hand.Press(Pane.LoginFBAction);
        Seconds(2);
        Assert.Equal((null, "Main RaceMap SpecialRacesPane"), (TopPopup, Stack));

        Hosted.StandIns.SocialNetwork.Control.Mode = ServiceMode.Fail;
        OpenVersusAgain();
        Hand.Press(Pane.LoginFBAction);
        Seconds(1);
        Answer("popup_ok");
        Seconds(1);
        Assert.Equal("Main RaceMap SpecialRacesPane", Stack);

        Hosted.StandIns.SocialNetwork.Control.Mode = ServiceMode.Succeed;
        Hosted.StandIns.SocialNetwork.Control.Delay = 100;
        OpenVersusAgain();
        Hand.Press(Pane.LoginFBAction);
        Seconds(14);
        Assert.True(Pane.loadingWindow.IsActive());
        Hand.Hold(Key.Escape);
        Assert.Equal("Main RaceMap SpecialRacesPane Versus", Stack);
        Seconds(2);
        Assert.False(Pane.loadingWindow.IsActive());
        Answer("popup_ok");
        Seconds(1);
        Assert.Equal("Main RaceMap SpecialRacesPane", Stack);
    }

    [Fact]
    public void Without_a_connection_nobody_can_be_chosen_through_the_notice()
    {
        EnterVersus();
        Assert.Contains(Eyes.FindButtons(), IsOpponent);
        GameEngine.Network.IsConnected = false;
        Seconds(6);
        Assert.True(Pane.opponents.noNetOverlay.Object.IsActiveInHierarchy);
        Assert.DoesNotContain(Eyes.FindButtons(), IsOpponent);

        static bool IsOpponent(Sight sight) => sight.Button.GetComponent<VersusReplayItem>() != null;
    }

    [Fact]
    public void Turning_the_login_down_leaves_the_screen()
    {
        OpenVersus();
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal("Main RaceMap SpecialRacesPane", Stack);
    }

    [Fact]
    public void A_backend_that_fails_is_slow_or_talks_nonsense_is_replaced_by_the_games_own_opponents()
    {
        EnterVersus();
        Hosted.StandIns.Backend.Control.Mode = ServiceMode.Fail;
        Search();
        Assert.Equal(VersusManager.MinReplayCount, Versus.foundReplays.Count);
        Assert.All(Versus.foundReplays, opponent => Assert.Null(opponent.playfabId));

        Hosted.StandIns.Backend.Control.Mode = ServiceMode.Succeed;
        Hosted.StandIns.Backend.Control.Delay = 9;
        Search(8.2f);
        var found = Versus.foundReplays;
        Assert.False(Versus.searchingForReplays);
        Assert.Equal(VersusManager.MinReplayCount, found.Count);
        Seconds(2);
        Assert.Same(found, Versus.foundReplays);
    }

    [Fact]
    public void Whoever_lacks_a_car_is_led_to_the_dealer_and_goes_on_once_it_is_there()
    {
        OpenVersus();
        Hand.Press(Pane.LoginFBAction);
        Seconds(1);
        Pane.tier = 3;
        Pane.WillShow();
        Seconds(0.5f);
        Tap(Pane.opponents.noCarOverlay.Object.GetComponentInChildren<ButtonElement>()!);
        Seconds(1);
        Assert.Equal(PaneType.CarShop, Menu.GetCurrentPaneType());

        var car = Menu.dealerPane!.currentCars.First(car => car.deliveryTime > 0);
        Garage.BuyCar(car.id, skipDelivery: false, colorId: null, setAsUsedIfSkipped: false);
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.True(Pane.opponents.noCarOverlay.Object.IsActiveInHierarchy);
        var words = Pane.opponents.noCarLabel.GetComponent<Label>()!;
        Assert.Equal($"Arrives in {FormatHelper.FormatSeconds(Garage.GetPlayerCar(car.id)!.DeliverySeconds)}.", words.Text);
        StayAway(TimeSpan.FromSeconds(car.deliveryTime));
        Seconds(0.5f);
        Assert.False(Pane.opponents.noCarOverlay.Object.IsActiveInHierarchy);
    }

    [Fact]
    public void Only_the_newest_search_counts()
    {
        EnterVersus();
        Hosted.StandIns.Backend.Control.Delay = 2;
        Versus.SearchForReplays(1, null);
        Hosted.StandIns.Backend.Control.Delay = 0;
        Search();
        var found = Versus.foundReplays;
        Seconds(3);
        Assert.Same(found, Versus.foundReplays);
    }

    [Fact]
    public void A_lost_connection_covers_the_list_and_a_new_one_searches_again()
    {
        EnterVersus();
        var found = Versus.foundReplays;
        Hosted.StandIns.Environment.Network.IsConnected = false;
        Seconds(1);
        Assert.True(Pane.opponents.noNetOverlay.Object.IsActive);
        Assert.Same(found, Versus.foundReplays);
        Hosted.StandIns.Environment.Network.IsConnected = true;
        Seconds(1);
        Assert.False(Pane.opponents.noNetOverlay.Object.IsActive);
        Assert.NotSame(found, Versus.foundReplays);
    }

    private static void Search(float seconds = 0.5f)
    {
        Hand.Press(Pane.RefreshReplayListAction);
        Seconds(seconds);
    }

    private static void OpenVersusAgain()
    {
        Open(PaneType.Versus);
        Seconds(0.5f);
    }
}
