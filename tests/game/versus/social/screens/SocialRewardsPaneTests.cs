using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The friends' screen: answering those who gave and those who asked.</summary>
public sealed class SocialRewardsPaneTests : SocialFixture
{
    private static ReturnFavorWindow Donors => Pane.returnFavorWindow;

    private static ReturnFavorWindow Askers => Pane.returnAskRequestsWindow;

    [Fact]
    public void Everybody_ticked_is_served_and_the_others_are_listed_once()
    {
        OpenDonors(count: 4);
        Assert.Equal(4, Donors.PlayerBoxes.Count);
        var rest = Donors.PlayerBoxes[3].Friend;
        Hand.Press(Donors.checkAllFuel.PressAction);
        // In this list a friend gets one kind of gift, so ticking the boost takes the fuel tick
        // away. That also clears the box for ticking everybody, and sending fuel then serves three
        // of the four.
        Hand.Press(Donors.PlayerBoxes[3].TickOf(SocialMedia.PowerBoost).PressAction);
        Assert.False(Donors.checkAllFuel.IsTicked);
        Hand.Press(Donors.SendFuel);
        Seconds(0.5f);
        Assert.Equal([rest], Donors.PlayerBoxes.Select(box => box.Friend));

        Checks(2);
        // Checked again after two questions to the network, which must not put the three served
        // friends back on the list.
        Assert.Equal([rest.Id], SocialMedia.Donors);
    }

    [Fact]
    public void What_sending_pays_is_said_until_it_has_paid()
    {
        OpenDonors(count: 3);
        Assert.Contains(FormatHelper.FormatAmount(4750), Words());
        Hand.Press(Donors.checkAllFuel.PressAction);
        Hand.Press(Donors.SendFuel);
        Seconds(0.5f);
        // Sending to three friends has earned the day's 4750, so the header has nothing more to
        // promise.
        Assert.Equal("", Words());

        static string Words() => Donors.header.GetComponent<Label>()!.Text;
    }

    [Fact]
    public void Each_new_gift_can_be_returned_and_only_once()
    {
        LogIn();
        for (var day = 0; day < 4; day++)
        {
            // Friends ask for keys wherever the player is free to answer.
            Open(PaneType.Garage);
            Network.SendFrom(Friend(0), "SEND|FUEL");
            Checks(1);
            Assert.Contains(Friend(0).Id, SocialMedia.Donors);
            OpenFriends();
            Hand.Press(Pane.ReturnFavorAction);
            Seconds(0.5f);
            Hand.Press(Donors.checkAllFuel.PressAction);
            Hand.Press(Donors.SendFuel);
            Hand.Press(Donors.CloseAction);
            Open(PaneType.Garage);
            Clock.Advance(TimeSpan.FromDays(1));
            // The returned gift must stay gone on the new day as well. The next round then shows
            // that a fresh gift from the same friend makes a donor again.
            Checks(2);
            Assert.DoesNotContain(Friend(0).Id, SocialMedia.Donors);
        }
    }

    [Fact]
    public void Who_gives_after_getting_something_can_get_more_on_the_next_day()
    {
        LogIn();
        Send(0);
        Network.SendFrom(Friend(0), "SEND|FUEL");
        Checks(2);
        // The player has already sent this friend something today, so the gift can't be returned
        // yet. It is kept and listed the next day.
        Assert.DoesNotContain(Friend(0).Id, SocialMedia.Donors);
        Clock.Advance(TimeSpan.FromDays(1));
        Checks(1);
        Assert.Contains(Friend(0).Id, SocialMedia.Donors);
    }

    [Fact]
    public void Requests_that_an_older_game_has_answered_are_gone_and_new_ones_count()
    {
        // Written before the login, so the game finds these values when it starts to ask. Both
        // friends stand in the old lists, but only Friend 0 carries the mark of having been
        // answered.
        GameEngine.Preferences.SetText("FUEL_ASK_IDS", $"{Friend(0).Id}|{Friend(1).Id}|");
        GameEngine.Preferences.SetText("Requesters", $"{Friend(0).Id}|{Friend(1).Id}|");
        GameEngine.Preferences.SetInt($"SAF{Friend(0).Id}", 1);
        foreach (var friend in new[] { 0, 1, 0 })
        {
            Network.SendFrom(Friend(friend), "ASK|FUEL", TimeSpan.FromDays(9));
        }
        LogIn();
        Checks(2);
        // Friend 0's two requests of nine days ago are covered by the mark, so only Friend 1 is
        // left.
        Assert.Equal([Friend(1).Id], SocialMedia.Requesters);
        Network.SendFrom(Friend(0), "ASK|FUEL");
        Checks(1);
        // Sorted because the order of requesters isn't fixed. The expected list relies on Friend
        // 0's id sorting before Friend 1's.
        Assert.Equal([Friend(0).Id, Friend(1).Id], SocialMedia.Requesters.Order());
    }

    [Fact]
    public void Who_asked_gets_what_was_asked_for_and_is_gone_until_the_next_time()
    {
        LogIn();
        Network.SendFrom(Friend(0), "ASK|FUEL");
        Network.SendFrom(Friend(1), "ASK|FUEL");
        Network.SendFrom(Friend(1), "ASK|PB");
        Checks(1);
        OpenFriends();
        Hand.Press(Pane.ReturnAskRequestsAction);
        Seconds(0.5f);
        var (one, both) = (BoxOf(0), BoxOf(1));
        // Friend 0 asked for fuel only, so the boost can't be ticked.
        Assert.False(one.TickOf(SocialMedia.PowerBoost).CanTick);
        Hand.Press(one.TickOf(SocialMedia.Fuel).PressAction);
        Hand.Press(both.TickOf(SocialMedia.Fuel).PressAction);
        Hand.Press(both.TickOf(SocialMedia.PowerBoost).PressAction);
        // Unlike in the donors' list, both ticks can stand together here, because this friend
        // asked for both.
        Assert.True(both.TickOf(SocialMedia.Fuel).IsTicked);
        Hand.Press(Askers.SendFuel);
        Seconds(0.5f);
        // Friend 0 has got everything asked for and is gone. Friend 1 still waits for the boost.
        Assert.Equal([Friend(1).Id], Askers.PlayerBoxes.Select(box => box.Friend.Id));

        // Her game takes one gift a day.
        SendBoost();
        // The boost is turned down with a popup, since Friend 1 got fuel today, and the request
        // stays open.
        Answer("popup_ok");
        Assert.Equal([Friend(1).Id], SocialMedia.Requesters);
        Clock.Advance(TimeSpan.FromDays(1));
        // Gives the game a moment to notice the new day before the boost is tried again.
        Seconds(1.5f);
        SendBoost();
        Assert.Null(TopPopup);
        Assert.Empty(SocialMedia.Requesters);
        Checks(2);
        Network.SendFrom(Friend(0), "ASK|FUEL");
        Checks(1);
        Assert.Contains(Friend(0).Id, SocialMedia.Requesters);

        void SendBoost()
        {
            Hand.Press(BoxOf(1).TickOf(SocialMedia.PowerBoost).PressAction);
            Hand.Press(Askers.SendPowerBoost);
            Seconds(0.5f);
        }
    }

    [Fact]
    public void A_lost_connection_is_told_once_and_leaves_the_screen_once()
    {
        OpenFriends();
        // The connection is lost twice, yet one answer must clear the popups, and the screen must
        // be left just once, down to the main one.
        foreach (var isConnected in new[] { false, true, false })
        {
            Hosted.StandIns.Environment.Network.IsConnected = isConnected;
            Seconds(2);
        }
        Answer("popup_ok");
        Seconds(1);
        Assert.Null(TopPopup);
        Assert.Equal("Main", Stack);
    }

    [Fact]
    public void The_main_screen_shows_news_until_the_screen_was_opened()
    {
        // The mark is there before the first visit, even though no friend has sent anything.
        Assert.True(SocialMedia.IsNewNotificationCenterNotif());
        LogIn();
        OpenFriends();
        Assert.False(SocialMedia.IsNewNotificationCenterNotif());
        Network.SendFrom(Friend(0), "SEND|FUEL");
        Checks(1);
        Assert.True(SocialMedia.IsNewNotificationCenterNotif());
    }

    /// <summary>Opens the list of the friends whose gifts can be returned.</summary>
    private static void OpenDonors(int count)
    {
        LogIn();
        for (var i = 0; i < count; i++)
        {
            Network.SendFrom(Friend(i), "SEND|FUEL");
        }
        Checks(1);
        OpenFriends();
        Hand.Press(Pane.ReturnFavorAction);
        Seconds(0.5f);
    }

    /// <summary>
    /// Throws unless the friend has exactly one box, so a friend with two requests must share one.
    /// </summary>
    private static ReturnFavorPlayerBox BoxOf(int friend) => Askers.PlayerBoxes.Single(box => box.Friend.Id == Friend(friend).Id);

    [Fact]
    public void A_lost_connection_is_told_only_while_the_screen_stands()
    {
        OpenFriends();
        GameEngine.Scenes.Register(new Scene("Elsewhere", () => { }));
        // Loading another scene takes the screen away without closing it. The loss of connection
        // fired afterwards must not bring up its popup.
        GameEngine.Scenes.Load("Elsewhere");
        Frames(3);
        Connectivity.networkStateChange.Fire(false);
        Assert.Null(TopPopup);
    }
}
