using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>Bargaining for the stake.</summary>
public sealed class VersusBettingTests : VersusFixture
{
    private static readonly IntRange NoRise = new(0, 0);

    [Fact]
    public void An_impatient_bidder_leaves_and_a_patient_one_counters_first()
    {
        var impatient = Opened(2, NoRise);
        Assert.Equal(new Bid(BidKind.Leave), impatient.Answer(500));
        Assert.Equal(new Bid(BidKind.Accept), Opened(2, NoRise).Answer(200));

        var patient = Opened(4, NoRise);
        Assert.Equal(new Bid(BidKind.Propose, 200), patient.Answer(500));
        Assert.Equal(new Bid(BidKind.Propose, 100), patient.Answer(99));
        Assert.Equal(new Bid(BidKind.Leave), patient.Answer(500));
    }

    [Fact]
    public void A_rising_limit_never_falls_back()
    {
        var allowed = new IntRange(10, 60);
        var bidder = Opened(20, allowed);
        var last = 210;
        for (var i = 0; i < 10; i++)
        {
            var limit = bidder.Answer(1000).Value;
            Assert.InRange(limit, last, 260);
            last = limit;
        }
        Assert.Equal(10, allowed.min);
    }

    [Theory]
    [InlineData(100, 105, 3)]
    [InlineData(100, 80, 1)]
    [InlineData(100, 120, 2)]
    public void The_stakes_follow_the_better_car(int player, int opponent, int expected)
    {
        var row = new VersusBetData
        {
            ratingsCloseLimit = 5,
            playerBetterBetRange = new(1, 1),
            opponentBetterBetRange = new(2, 2),
            ratingsCloseBetRange = new(3, 3),
        };
        Assert.Equal(expected, row.GetAIBetRange(player, opponent).min);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bargaining_ends_with_its_screen_and_costs_nothing(bool hasBid)
    {
        EnterVersus();
        var before = (PlayerData.VersusCurrency, PlayerData.Fuel);
        Challenge();
        if (hasBid)
        {
            Hand.Press(Betting.IncrementBetAction);
            Hand.Press(Betting.AcceptBetAction);
        }
        Hand.Press(InfoBar.instance!.ShopAction);
        Seconds(30);
        Assert.Equal((PaneType.Shop, true), (Menu.GetCurrentPaneType(), Menu.IsAtRest));

        Hand.Hold(Key.Escape);
        Seconds(2);
        Assert.Equal(before, (PlayerData.VersusCurrency, PlayerData.Fuel));
        Challenge();
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Who_lacks_the_least_bet_is_told_so_at_once(int missing, bool isTold)
    {
        EnterVersus();
        PlayerData.SetCurrencyAmount(CurrencyType.Versus, Versus.GetBetData(1)!.betRange.min - missing);
        Choose(Versus.foundReplays[0]);
        Assert.Equal((isTold, !isTold), (Hand.Sees("Not enough versus chips"), Betting.IsActive()));
    }

    [Fact]
    public void The_player_proposes_in_the_own_turn_only_and_no_chip_gets_lost()
    {
        EnterVersus();
        Choose(Versus.foundReplays[0]);
        Assert.False(Hand.CanPress(Betting.AcceptBetAction) || Hand.CanPress(Betting.IncrementBetAction));
        // An Enter too many is no reason to leave.
        Hand.Hold(Key.Enter);
        Seconds(7.5f);
        var proposed = Betting.lastProposedBetValue;
        Assert.Equal(proposed, Betting.betValue);

        Hand.Press(Betting.IncrementBetAction);
        Assert.NotEqual(proposed, Betting.betValue);
        Hand.Press(Betting.DecrementBetAction);
        Assert.Equal(proposed, Betting.betValue);
        Betting.slider.Progress = 0;
        Assert.Equal(Versus.GetBetData(1)!.betRange.min, Betting.betValue);

        PlayerData.SetCurrencyAmount(CurrencyType.Versus, 0);
        Hand.Press(Betting.AcceptBetAction);
        Assert.True(Betting.isPlayerBetting);
    }

    [Fact]
    public void Clicking_on_takes_no_higher_stake()
    {
        EnterVersus();
        Challenge();
        Betting.slider.Progress = 0;
        var (least, bet) = (Betting.betValue, Eyes.FindButtons().Single(static sight => sight.Does(Betting.AcceptBetAction)));
        for (var click = 0; click < 40; click++)
        {
            Hand.PressAt(bet.Point);
            Seconds(0.2f);
        }
        Assert.InRange(Betting.lastProposedBetValue, least + 1, int.MaxValue);
        Assert.True(Betting.isPlayerBetting && Betting.IsActive());
    }

    [Fact]
    public void Nobody_bets_more_than_they_have()
    {
        EnterVersus();
        var least = Versus.GetBetData(1)!.betRange.min;
        PlayerData.SetCurrencyAmount(CurrencyType.Versus, least + 1);
        Challenge();
        Assert.InRange(Betting.betValue, least, least + 1);
        Assert.Equal(ButtonState.Normal, Betting.acceptBetButton.State);
        Betting.slider.Progress = 1;
        Assert.Equal(least + 1, Betting.betValue);
    }

    [Fact]
    public void Who_has_too_few_chips_hears_how_many_were_wanted()
    {
        EnterVersus();
        PlayerData.SetCurrencyAmount(CurrencyType.Versus, Versus.GetBetData(1)!.betRange.min + 1);
        Challenge();
        Assert.Contains("only", Betting.chipsDisplay.Object.GetComponent<Label>()!.Text);
        for (var turn = 0; turn < 20 && TopPopup == null; turn++)
        {
            Hand.Press(Betting.AcceptBetAction);
            Seconds(7.5f);
        }
        Assert.Equal("versus_bet_too_low", TopPopup!.bodyDisplay!.localizationId);
    }

    [Fact]
    public void A_turn_that_runs_out_brings_the_list_back()
    {
        EnterVersus();
        Challenge();
        Seconds(15.2f);
        Assert.False(Betting.IsActive());
        Assert.True(Pane.mainGroup.Object.IsActiveInHierarchy);
        Answer("popup_ok");
        Seconds(16);
        Assert.Null(TopPopup);
    }

    [Fact]
    public void Leaving_and_a_lost_connection_end_the_bargaining_quietly()
    {
        EnterVersus();
        Challenge();
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal(("Main RaceMap SpecialRacesPane Versus", false), (Stack, Betting.IsActive()));

        Challenge();
        Hosted.StandIns.Environment.Network.IsConnected = false;
        Seconds(20);
        Assert.False(Betting.IsActive());
        Assert.Null(TopPopup);
    }

    /// <summary>Somebody who takes 100 to 200 and has made the first proposal.</summary>
    private static VersusBidder Opened(int patience, IntRange allowedRise)
    {
        var bidder = new VersusBidder(new IntRange(100, 200), patience, allowedRise);
        Assert.InRange(bidder.Answer(0).Value, 100, 199);
        return bidder;
    }
}
