using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>Gifts that friends send: each counts once, whatever the network does.</summary>
public sealed class SocialGiftTests : SocialFixture
{
    [Fact]
    public void Gifts_of_several_friends_can_be_used_after_two_checks()
    {
        LogIn();
        Network.SendFrom(Friend(0), "SEND|FUEL");
        Network.SendFrom(Friend(1), "SEND|PB");
        Checks(2);
        OpenFriends();
        Assert.Equal(("1", "1"), (Pane.fuelIndicatorDisplay.Text, Pane.powerBoostIndicatorDisplay.Text));

        // Spending first makes room in the tank, so that the gift can show as one more unit of
        // fuel.
        PlayerData.TrySpendingFuel(3, refresh: false);
        var (fuel, races) = (PlayerData.Fuel, AdRewards.MechanicRaces);
        Hand.Press(Pane.UseFuel);
        // There was one fuel gift, so this press finds nothing: fuel rises by 1, not by 2.
        Hand.Press(Pane.UseFuel);
        Hand.Press(Pane.UsePowerBoost);
        Assert.Equal((fuel + 1, races + 1), (PlayerData.Fuel, AdRewards.MechanicRaces));
        // Further checks must not bring the used gifts back from the network.
        Checks(3);
        Assert.Equal((0, 0), (SocialMedia.Fuel.Count, SocialMedia.PowerBoost.Count));
    }

    [Fact]
    public void A_friend_counts_once_a_day_also_after_the_first_gift_was_used()
    {
        LogIn();
        Network.SendFrom(Friend(0), "SEND|FUEL", TimeSpan.FromMinutes(3));
        Network.SendFrom(Friend(0), "SEND|PB", TimeSpan.FromMinutes(2));
        Network.SendFrom(Friend(1), "SEND|FUEL", TimeSpan.FromDays(1));
        Network.SendFrom(Friend(1), "SEND|FUEL");
        Checks(3);
        // Friend 0 counts with the earlier gift only, so the boost sent a minute later is dropped.
        // Friend 1 gave on two days and counts twice: 1 + 2 = 3 fuel and 0 boosts.
        Assert.Equal((3, 0), (SocialMedia.Fuel.Count, SocialMedia.PowerBoost.Count));

        while (SocialMedia.Fuel.TryUse())
        {
        }
        Network.SendFrom(Friend(0), "SEND|FUEL");
        Checks(3);
        Assert.Equal(0, SocialMedia.Fuel.Count);
    }

    [Fact]
    public void A_used_gift_stays_used_while_its_deletion_fails()
    {
        LogIn();
        Network.SendFrom(Friend(0), "SEND|FUEL");
        Checks(2);
        // From here the network can't delete the request, yet using the gift must still work.
        Network.Control.Mode = ServiceMode.Fail;
        Assert.True(SocialMedia.Fuel.TryUse());
        Seconds(1);
        StartAgain(isKilled: true);
        LogIn();
        Network.SendFrom(Friend(1), "SEND|FUEL");
        Checks(3);
        // The one gift is Friend 1's. Friend 0's was used before the game was killed, so the use
        // must have been stored by then.
        Assert.Equal(1, SocialMedia.Fuel.Count);
        Assert.True(SocialMedia.Fuel.TryUse());
        Checks(2);
        Assert.Equal(0, SocialMedia.Fuel.Count);
    }

    [Theory]
    [InlineData("SEND")]
    [InlineData("SEND|GOLD")]
    [InlineData("send|fuel")]
    public void What_the_game_does_not_know_is_left_alone(string data)
    {
        LogIn();
        Network.SendFrom(Friend(0), data);
        Network.SendFrom(Friend(1), "SEND|FUEL");
        Checks(2);
        Assert.Equal(1, SocialMedia.Fuel.Count);
        // A sender whose text is incomplete, of an unknown kind or in small letters doesn't become
        // a donor either.
        Assert.Equal([Friend(1).Id], SocialMedia.Donors);
    }

    [Fact]
    public void Three_friends_a_day_pay_once_and_only_those_reached_before_are_named()
    {
        LogIn();
        OpenFriends();
        var cash = PlayerData.Cash;
        Send(0, 1);
        Assert.Equal(cash, PlayerData.Cash);
        // Friend 1 was reached before and adds nothing. With Friend 2 the day has three different
        // friends, 0, 1 and 2, which pays 4750.
        Send(1, 2);
        Assert.Equal(cash + 4750, PlayerData.Cash);
        Assert.Contains(Friend(1).Name, TopText);
        Assert.DoesNotContain(Friend(2).Name, TopText);
        Answer("popup_ok");

        Send(3, 4, 5);
        Assert.Equal(cash + 4750, PlayerData.Cash);
        // Twelve hours reach the next day here: the same three friends pay again, and none is
        // named as already reached.
        Clock.Advance(TimeSpan.FromHours(12));
        Seconds(1.5f);
        Send(0, 1, 2);
        Assert.Null(TopPopup);
        Assert.Equal(cash + (2 * 4750), PlayerData.Cash);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Only_who_has_given_today_is_named_when_the_player_asks(int daysAgo, bool isNamed)
    {
        LogIn();
        Network.SendFrom(Friend(0), "SEND|FUEL", TimeSpan.FromDays(daysAgo));
        Checks(2);
        // With the gift used up, only the day on which it was given can decide whether the friend
        // is named.
        Assert.True(SocialMedia.Fuel.TryUse());
        SocialMedia.CreateRequest(SocialMedia.RequestType.AskFor, SocialMedia.RewardType.Fuel, [Friend(0).Id, Friend(1).Id]);
        Seconds(1);
        Assert.Equal(isNamed, TopPopup != null);
    }

    [Fact]
    public void A_dialog_that_is_left_sends_nothing()
    {
        LogIn();
        Network.Control.Mode = ServiceMode.Refuse;
        Send(0, 1, 2);
        Network.Control.Mode = ServiceMode.Succeed;
        // Had the refused sending counted, Friend 0 would now be named in a popup and the day's
        // count would be 3 instead of 1.
        Send(0);
        Assert.Null(TopPopup);
        Assert.Equal(1, DailySends.Count);
    }
}
