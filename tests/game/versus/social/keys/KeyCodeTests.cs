/*
 * Checks the way to the free car, which takes keys from three different friends, and the answers
 * to friends who ask for a key themselves. Keys and requests reach the game through the network
 * checks but are told only on the main screen with nothing else open, so tests often press Escape
 * before they wait for the next check. Popups are answered by the text key of the button. Some
 * tests start the game again or load another saved game to see what is kept. Others set the three
 * keys directly and skip the friends.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game.Tests;

/// <summary>The car for three friends' key codes.</summary>
public sealed class KeyCodeTests : SocialFixture
{
    private static SocialPromotionWindow Window => ((MainPane)Menu.mainPane!).socialPromotionWindow!;

    [Fact]
    public void Three_keys_bring_the_car_and_open_the_garage_on_it()
    {
        LogIn();
        for (var i = 0; i < 3; i++)
        {
            // Run before each key, this shows that none, one and two keys aren't enough.
            Assert.False(Garage.IsCarOwned(SocialPromotion.CarId));
            Network.SendFrom(Friend(i), "SEND|KC");
            // The same friend's second key must not count: six messages make three keys, and the
            // car comes in the third round, not in the second.
            Network.SendFrom(Friend(i), "SEND|KC");
            Checks(1);
            Assert.Contains(Friend(i).Name, TopText);
            // The first two keys are only acknowledged. The third popup has another button, the
            // one that takes the car.
            Answer(i < 2 ? "fc_face_ppup_key_received_2" : "fc_face_btn_3");
            Assert.True(Window.IsActive());
            Seconds(0.5f);
            if (i < 2)
            {
                // The window has to be closed before the next key can be told. After the third key
                // it stays open, because the way to the garage starts from there.
                Hand.Hold(Key.Escape);
            }
        }
        Seconds(2);
        Assert.Equal("Main Garage", Stack);
        Assert.Equal(SocialPromotion.CarId, Menu.garagePane!.currentCar?.carId);
        // The garage shows the new car while the player's chosen car is still the first one.
        Assert.Equal(FirstCar, Car.carId);
        Checks(2);
        Assert.Null(TopPopup);
    }

    [Fact]
    public void Keys_that_come_elsewhere_are_told_one_by_one_on_the_main_screen()
    {
        LogIn();
        Open(PaneType.Garage);
        Network.SendFrom(Friend(0), "SEND|KC");
        Network.SendFrom(Friend(1), "SEND|KC");
        Checks(2);
        // Both keys have arrived by now, but the garage is open, so they are held back.
        Assert.Null(TopPopup);
        Hand.Hold(Key.Escape);
        var told = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            Checks(1);
            told.Add(TopText);
            Answer("fc_face_ppup_key_received_2");
            Hand.Hold(Key.Escape);
        }
        // Which friend is told first isn't fixed. Each name must stand in exactly one of the two
        // texts.
        Assert.All([Friend(0), Friend(1)], friend => Assert.Single(told, text => text.Contains(friend.Name)));
        Checks(1);
        Assert.Null(TopPopup);
    }

    [Fact]
    public void A_key_that_is_sent_before_the_friends_screen_was_opened_counts_for_the_day()
    {
        LogIn();
        Send(0, 1);
        StayAway(TimeSpan.FromDays(1));
        Network.SendFrom(Friend(2), "ASK|KC");
        Checks(1);
        Answer("fc_face_ppup_request_received_btn_1");
        Seconds(1);
        OpenFriends();
        // The two sendings of the day before no longer count, and the key does: 1, not 3. Opening
        // the friends' screen must not wipe it out.
        Assert.Equal(1, DailySends.Count);
    }

    [Fact]
    public void Whoever_has_the_car_is_still_asked_about_a_friend_who_waits()
    {
        LogIn();
        Network.SendFrom(Friend(0), "ASK|KC");
        Checks(1);
        // This button puts the friend off, so the request is still unanswered when the car is
        // awarded and the game starts again.
        Answer("fc_face_ppup_request_received_btn_2");
        Garage.AwardCar(SocialPromotion.CarId);

        StartAgain(isKilled: false);
        LogIn();
        Hand.Press("Free car");
        Seconds(0.5f);
        // Closes the popup that comes first for an owner of the car. Only then is the waiting
        // friend's request shown.
        Answer("popup_ok");
        Seconds(0.5f);
        Assert.Contains(Friend(0).Name, TopText);
        Answer("fc_face_ppup_request_received_btn_1");
        Seconds(1);
        Hand.Hold(Key.Escape);
        Open(PaneType.Garage);
        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        // The main screen was left and entered again. With the car owned and the friend served,
        // nothing keeps the pin there.
        Assert.False(((MainPane)Menu.mainPane!).freeCarPin.IsActive);
    }

    [Fact]
    public void A_car_that_was_not_taken_is_offered_again()
    {
        LogIn();
        SocialPromotion.Keys.Set(["1", "2", "3"]);
        Checks(1);
        Answer("fc_face_btn_3");
        // Leaving right after the answer breaks off the handover before the car is awarded.
        Hand.Hold(Key.Escape);
        Seconds(2);
        Assert.False(Garage.IsCarOwned(SocialPromotion.CarId));
        StartAgain(isKilled: true);
        Checks(1);
        // The keys aren't set again after the game was killed, so the offer must come from what
        // was stored.
        Answer("fc_face_btn_3");
        Seconds(2);
        Assert.True(Garage.IsCarOwned(SocialPromotion.CarId));
    }

    [Fact]
    public void A_saved_game_that_lacks_the_car_gets_it_though_another_one_had_it()
    {
        LogIn();
        TutorialManager.Instance.Save();
        SaveManager.Instance.ForceSave();
        // Taken before the keys are set, so this saved game knows nothing of the car. Both saves
        // have to run first, or the text would be out of date.
        var other = GameEngine.Preferences.GetText(SaveManager.PrefsKey);
        SocialPromotion.Keys.Set(["1", "2", "3"]);
        TakeCar();

        Assert.True(SaveManager.Instance.ForceLoadFromString(other));
        Global.ForceReload(loadFromManager: false);
        Assert.False(Garage.IsCarOwned(SocialPromotion.CarId));
        OpenMenu();
        // No new keys are set here: those from before outlast the loading of the other saved game
        // and bring the car a second time.
        TakeCar();

        static void TakeCar()
        {
            Checks(1);
            Answer("fc_face_btn_3");
            Seconds(2);
            Assert.True(Garage.IsCarOwned(SocialPromotion.CarId));
        }
    }

    [Fact]
    public void Who_owns_the_car_is_told_once()
    {
        LogIn();
        // A friend who waits keeps the way open.
        Network.SendFrom(Friend(0), "ASK|KC");
        Checks(1);
        Answer("fc_face_ppup_request_received_btn_2");
        Garage.AwardCar(SocialPromotion.CarId);
        SocialPromotion.Keys.Set(["1", "2", "3"]);
        Checks(1);
        // Even with three keys at hand an owner isn't offered the car. The popup waits until the
        // player opens the window.
        Assert.Null(TopPopup);
        Hand.Press(((MainPane)Menu.mainPane!).ToggleSocialPromoWindowAction);
        Frames(3);
        Answer("popup_ok");
        Hand.Hold(Key.Escape);
        Hand.Press(((MainPane)Menu.mainPane!).ToggleSocialPromoWindowAction);
        Frames(3);
        Assert.Null(TopPopup);
        // The second opening brings no popup. The window itself shows that the car is complete.
        Assert.True(Window.complete.Object.IsActive);
    }

    [Fact]
    public void Without_a_network_the_way_to_the_car_is_closed()
    {
        var pane = (MainPane)Menu.mainPane!;
        // Switched on by hand, so the test doesn't depend on whether the game would show the pin
        // now.
        pane.freeCarPin.SetActive(true);
        var (label, button) = (pane.freeCarPin.GetComponentInChildren<TMProLocalizedLabel>()!, pane.freeCarPin.GetComponent<MenuButton>()!);
        GameEngine.Network.IsConnected = false;
        // The label follows the connection with a delay, and 5.1 seconds are enough for it to
        // change.
        Seconds(5.1f);
        Assert.Equal("No internet", label.text);
        Tap(button);
        Frames(3);
        Assert.False(Window.IsActive());

        GameEngine.Network.IsConnected = true;
        Seconds(5.1f);
        Assert.Equal("Free car", label.text);
        Tap(button);
        Frames(3);
        Assert.True(Window.IsActive());
    }

    [Fact]
    public void A_friend_who_asks_is_put_off_until_the_next_run_and_kept_until_the_key_is_sent()
    {
        LogIn();
        Network.SendFrom(Friend(0), "ASK|KC");
        Checks(1);
        Answer("fc_face_ppup_request_received_btn_2");
        Checks(2);
        // Putting a friend off holds for the rest of this run. The request comes up again only
        // after the restart below.
        Assert.Null(TopPopup);

        StartAgain(isKilled: false);
        LogIn();
        Assert.True(SocialMedia.IsNewFreeCarNotif());
        Hand.Press(((MainPane)Menu.mainPane!).ToggleSocialPromoWindowAction);
        Frames(3);
        Seconds(0.5f);
        Network.Control.Mode = ServiceMode.Refuse;
        Answer("fc_face_ppup_request_received_btn_1");
        Seconds(0.5f);
        Seconds(1);
        // The network refused the key, so the request stays open and the indicator must stay lit.
        Assert.True(Window.sendIndicator.Object.IsActive);

        Network.Control.Mode = ServiceMode.Succeed;
        SendTo(SocialMedia.RewardType.RewardKeyCode, 0);
        Seconds(1);
        Assert.False(Window.sendIndicator.Object.IsActive);
        // Friend 0 got a key a moment ago and is named as already reached. Friend 1 is new and
        // isn't.
        SendTo(SocialMedia.RewardType.RewardKeyCode, 0, 1);
        Assert.Contains(Friend(0).Name, TopText);
        Assert.DoesNotContain(Friend(1).Name, TopText);
    }

    [Fact]
    public void A_friend_who_asks_waits_until_nothing_else_is_open()
    {
        LogIn();
        Menu.ShowVipOfferWindow();
        Network.SendFrom(Friend(0), "ASK|KC");
        Checks(1);
        Assert.Null(TopPopup);
        Hand.Hold(Key.Escape);
        Open(PaneType.Garage);
        Checks(1);
        Assert.Null(TopPopup);
        Hand.Hold(Key.Escape);
        Checks(1);
        Answer("fc_face_ppup_request_received_btn_2");

        Network.SendFrom(Friend(0), "ASK|KC");
        Checks(1);
        Hand.Press(((MainPane)Menu.mainPane!).ToggleSocialPromoWindowAction);
        Seconds(1);
        // The same friend was put off earlier in this run, so neither the new request nor opening
        // the window may ask again.
        Assert.Null(TopPopup);
    }

    [Fact]
    public void Asking_without_a_login_logs_in_and_asks()
    {
        Hand.Press(((MainPane)Menu.mainPane!).ToggleSocialPromoWindowAction);
        Frames(3);
        Hand.Press(Window.RequestCode);
        Seconds(1);
        // One press was enough. The friend's id in the stored list shows that the request went out
        // after the login.
        Assert.Contains(Network.Friends[0].Id, new IdList("EXCLUDED_ASK_KC_IDS").Ids);
    }
}
