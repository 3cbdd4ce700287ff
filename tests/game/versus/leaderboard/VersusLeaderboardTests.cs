using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>The leaderboards of versus points.</summary>
public sealed class VersusLeaderboardTests : VersusFixture
{
    private static VersusLeaderboardWindow Boards => Pane.leaderboardGroup;

    [Fact]
    public void The_players_own_points_are_found_on_both_boards()
    {
        EnterVersus();
        Versus.ChangeVersusPoints(1, 100_000);
        Hand.Press(Pane.ShowLeaderboardsAction);
        Assert.Equal(VersusLeaderboardWindow.Timeframe.CurrentWeek, Boards.currentTimeframe);
        Seconds(0.5f);
        CheckOwnRow();
        Hand.Press(Boards.TimeframeGlobalAction);
        Seconds(0.5f);
        CheckOwnRow();
        var held = Boards.players;
        Hand.Press(Boards.TimeframeGlobalAction);
        Assert.Same(held, Boards.players);

        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        Assert.Equal(("Main RaceMap SpecialRacesPane Versus", false), (Stack, Boards.IsActive()));
    }

    [Fact]
    public void Last_weeks_board_is_there_when_it_is_offered()
    {
        EnterVersus();
        Versus.ChangeVersusPoints(1, 100_000);
        Hand.Press(Pane.ShowLeaderboardsAction);
        Assert.False(Boards.timeframeButtons[^1].Object.IsActive);
        Seconds(0.5f);
        Hand.Hold(Key.Escape);
        Clock.Advance(TimeSpan.FromDays(7));
        Versus.previousWeekLeaderboardEnabled = true;
        Hand.Press(Pane.ShowLeaderboardsAction);
        Assert.True(Boards.timeframeButtons[^1].Object.IsActive);
        Seconds(0.5f);
        Assert.DoesNotContain(Boards.players, player => player.isLocal);
        Hand.Press(Boards.TimeframeLastAction);
        Seconds(1);
        CheckOwnRow();
    }

    [Fact]
    public void A_late_answer_changes_nothing()
    {
        EnterVersus();
        Hosted.StandIns.Backend.Control.Delay = 1;
        Hand.Press(Pane.ShowLeaderboardsAction);
        Hosted.StandIns.Backend.Control.Delay = 0;
        Hand.Press(Boards.TimeframeGlobalAction);
        Seconds(0.5f);
        var shown = Boards.players;
        Assert.NotEmpty(shown);
        Seconds(2);
        Assert.Same(shown, Boards.players);
    }

    [Theory]
    [InlineData(ServiceMode.Fail, 0, 0.5f)]
    [InlineData(ServiceMode.Succeed, 8, 5.2f)]
    public void Without_an_answer_the_opponents_come_back(ServiceMode mode, double delay, float seconds)
    {
        EnterVersus();
        (Hosted.StandIns.Backend.Control.Mode, Hosted.StandIns.Backend.Control.Delay) = (mode, delay);
        Hand.Press(Pane.ShowLeaderboardsAction);
        Seconds(seconds);
        Assert.False(Boards.IsActive());
        Answer("popup_ok");
        Seconds(10);
        Assert.Null(TopPopup);
        Assert.Equal("Main RaceMap SpecialRacesPane Versus", Stack);
    }

    private static void CheckOwnRow()
    {
        var own = Boards.players.Single(player => player.isLocal);
        Assert.Equal((0, 100_000), (own.pos, own.points));
    }
}
