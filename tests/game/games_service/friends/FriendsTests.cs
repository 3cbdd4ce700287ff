using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Game.Tests;

/// <summary>The best times of the player's friends beside the map.</summary>
public sealed class FriendsTests : CareerScreensFixture
{
    private const int OwnTime = 14321;

    /// <summary>
    /// xUnit builds the class anew for each test, so each starts on the map with this time already
    /// stored.
    /// </summary>
    public FriendsTests()
    {
        ProfileData.tierBestTimes[0].TrySetBest(RaceDistance.Quarter, OwnTime);
        OpenMap();
    }

    private static LeaderboardsPane Friends => Map.leaderboards;

    private static GamesServiceStandIn Service => Hosted.StandIns.Games;

    [Fact]
    public void Friends_are_listed_by_their_times_with_the_players_own_before_it_is_posted()
    {
        Hand.Press(Friends.ButtonAction);
        Seconds(1);
        Assert.Equal(16, Friends.shown.Count);
        var own = Friends.shown.Single(user => user.isLocal);
        Assert.Equal((OwnTime, Friends.playerInfo.nameDisplay.Text), (own.score, own.name));
        Assert.Equal(Friends.shown.OrderBy(user => user.score), Friends.shown);
        Assert.Contains(Friends.shown, user => !user.isLocal && user.HasTime);
        Assert.False(Friends.loadingSpinner.Object.IsActive);
    }

    [Fact]
    public void The_back_key_closes_the_list_before_the_map_and_the_map_takes_it_along()
    {
        Hand.Press(Friends.ButtonAction);
        Seconds(1.5f);
        Hand.Hold(Key.Escape);
        Seconds(1.5f);
        Assert.Equal((false, "Main RaceMap"), (Friends.isOpen, Stack));

        Hand.Press(Friends.ButtonAction);
        // The map is left 0.3 seconds after the press, with the list open; on return it must stand
        // at its closed position, so that one Escape leaves the map.
        Seconds(0.3f);
        Hand.Press(Menu.newBar!.BackAction);
        Seconds(1.5f);
        Assert.Equal("Main", Stack);
        OpenMap();
        Assert.Equal((false, Friends.closedWay), (Friends.isOpen, Friends.body.Slide.X));
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal("Main", Stack);
    }

    [Fact]
    public void A_time_of_somebody_unknown_is_reported()
    {
        var known = new LeaderboardsUsers { users = [new LeaderboardsUser { isLocal = true }] };
        // The score belongs to a player who is not in the list, which has to be reported to
        // analytics.
        known.Update([], [new BoardScore("stranger", 1, OwnTime)]);
        Assert.Contains("leaderboards_unknown_player", Hosted.StandIns.EngineAnalytics.Journal);
    }

    [Fact]
    public void A_quick_change_of_the_distance_mixes_no_times()
    {
        Hand.Press(Friends.ButtonAction);
        // With a delay of one second the three requests can overlap. The last choice is the half
        // distance, and a quarter time such as 14321 would fall below the limit of 17000.
        Service.Control.Delay = 1;
        Hand.Press(Friends.HalfDistanceAction);
        Seconds(0.5f);
        Hand.Press(Friends.QuorterDistanceAction);
        Hand.Press(Friends.HalfDistanceAction);
        Seconds(5);
        Assert.All(Friends.shown, user => Assert.Equal(RaceDistance.Half, user.raceDistance));
        Assert.All(Friends.shown.Where(user => user.HasTime), user => Assert.True(user.score > 17000));
    }

    [Fact]
    public void Times_of_last_week_stay_known_after_a_look_at_another_leaderboard()
    {
        Hand.Press(Friends.ButtonAction);
        Seconds(1);
        var known = Times();
        Assert.NotEmpty(known);
        Clock.Advance(TimeSpan.FromDays(7));
        Hand.Press(Friends.HalfDistanceAction);
        Seconds(1);
        Hand.Press(Friends.QuorterDistanceAction);
        Seconds(1);
        // Assert.Subset takes the larger set first: whoever had a time a week ago must still have
        // one.
        Assert.Subset(Times(), known);

        static HashSet<string> Times() => [.. Friends.shown.Where(user => user.HasTime).Select(user => user.userID)];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_the_service_the_known_times_are_shown(bool isSignedOut)
    {
        Hand.Press(Friends.ButtonAction);
        Seconds(1);
        var known = Friends.shown.Select(user => (user.name, user.score)).ToArray();
        if (isSignedOut)
        {
            Service.SignOut();
        }
        else
        {
            Service.Control.Mode = ServiceMode.Fail;
        }
        // Pressing the distance asks the service anew, which now gives no times; the list must
        // keep its names and scores and the spinner must stop.
        Hand.Press(Friends.QuorterDistanceAction);
        Seconds(1);
        Assert.Equal(known.Length, Friends.shown.Count);
        Assert.Subset(known.ToHashSet(), Friends.shown.Where(user => !user.isLocal).Select(user => (user.name, user.score)).ToHashSet());
        Assert.False(Friends.loadingSpinner.Object.IsActive);
    }

    /// <summary>
    /// Times are in milliseconds, and below one second the zero before the point is left out: 950
    /// gives .950 s.
    /// </summary>
    [Theory]
    [InlineData(12345, "12.345 s")]
    [InlineData(950, ".950 s")]
    public void A_time_is_written_in_seconds(long time, string text) =>
        Assert.Equal(text, LeaderboardsItemDisplay.FormatScoreValue(time));
}
