namespace VortaRun.Services.Tests;

public sealed class GamesServiceTests : ServicesFixture
{
    private const string Times = "Tier_3_BestTimeQuarterMile";

    [Fact]
    public void A_player_who_signed_out_is_not_signed_in_silently()
    {
        // The first silent sign-in works without any earlier step, so the failure after SignOut
        // comes from the player's choice and not from a new installation.
        Assert.NotEmpty(Result(Hosted.Games.SignIn(silent: true)).UserName);
        Hosted.Games.SignOut();
        // The sign-out has to outlive the restart; a flag held in memory alone would let the next
        // silent attempt succeed.
        Restart();
        Assert.NotNull(Error(Hosted.Games.SignIn(silent: true)));
        Assert.False(Hosted.Games.IsSignedIn);
        // Signing in openly lifts the refusal, and that is stored as well: after another restart
        // the silent way works again.
        Result(Hosted.Games.SignIn(silent: false));
        Restart();
        Assert.Null(Error(Hosted.Games.SignIn(silent: true)));
    }

    [Fact]
    public void The_account_has_the_name_that_the_player_goes_by_now()
    {
        var account = Result(Hosted.Games.SignIn(silent: true));
        // The account was handed out before the name changed, so UserName has to be looked up on
        // reading rather than copied at sign-in.
        StandIns.Environment.ChosenName = static () => "Nadia";
        Assert.Equal("Nadia", account.UserName);
    }

    [Fact]
    public void The_better_score_stands_among_at_least_sixty_players()
    {
        Result(Hosted.Games.SignIn(silent: true));
        // Without a posted time there is no player score, even on a page centered on the player.
        Assert.Null(Result(Hosted.Games.LoadScores(new BoardQuery(Times, BoardStart.CenteredOnPlayer, 1))).PlayerScore);
        // A lower time is better on this board: 11500 replaces 12000, and the later 13000 must not
        // replace 11500.
        foreach (var time in new[] { 12000, 11500, 13000 })
        {
            Result(Hosted.Games.PostScore(Times, time));
        }
        // Here the higher number is better, so the 3 posted after the 4 changes nothing.
        Result(Hosted.Games.PostScore("CollectedCars", 4));
        Result(Hosted.Games.PostScore("CollectedCars", 3));

        var own = Result(Hosted.Games.LoadScores(new BoardQuery(Times, BoardStart.CenteredOnPlayer, 1)));
        Assert.Equal(11500, own.PlayerScore!.Value);
        // A centered page of one entry leaves room for the player alone.
        Assert.Equal([own.PlayerScore], own.Scores);
        Assert.Equal(4, Result(Hosted.Games.LoadScores(new BoardQuery("CollectedCars"))).PlayerScore!.Value);

        var ranks = new List<int>();
        var page = Result(Hosted.Games.LoadScores(new BoardQuery(Times)));
        // Follows Next until it is null. The ranks joined in page order must be 1, 2, 3 and so on,
        // which shows that no page overlaps another or leaves a gap.
        while (true)
        {
            ranks.AddRange(page.Scores.Select(score => score.Rank));
            if (page.Next is null)
            {
                break;
            }
            page = Result(Hosted.Games.LoadMoreScores(page.Next));
        }
        Assert.True(ranks.Count > 60);
        Assert.Equal(Enumerable.Range(1, ranks.Count), ranks);
    }

    [Fact]
    public void The_page_before_a_centered_one_ends_where_that_begins()
    {
        Result(Hosted.Games.SignIn(silent: true));
        Result(Hosted.Games.PostScore(Times, 11500));
        var centered = Result(Hosted.Games.LoadScores(new BoardQuery(Times, BoardStart.CenteredOnPlayer)));
        Assert.Contains(centered.PlayerScore, centered.Scores);
        var before = Result(Hosted.Games.LoadMoreScores(centered.Previous!));
        // If the centered page begins with rank 8, for example, the page before it has to end with
        // rank 7.
        Assert.Equal(centered.Scores[0].Rank - 1, before.Scores[^1].Rank);
        Assert.Equal(before.Scores.Count, Result(Hosted.Games.LoadProfiles([.. before.Scores.Select(score => score.UserId)])).Count);
    }

    [Fact]
    public void Only_this_weeks_results_count_on_a_weekly_board()
    {
        Result(Hosted.Games.SignIn(silent: true));
        Result(Hosted.Games.PostScore(Times, 11500));
        var query = new BoardQuery(Times) { FriendsOnly = true, ThisWeekOnly = true };
        Assert.Equal(11500, Result(Hosted.Games.LoadScores(query)).PlayerScore!.Value);
        // The friends' results are kept before the clock moves, for comparison with those of the
        // following week.
        var friends = Result(Hosted.Games.LoadScores(query)).Scores;
        Clock.Advance(TimeSpan.FromDays(7));
        Assert.Null(Result(Hosted.Games.LoadScores(query)).PlayerScore);
        // The board does not just empty itself: at least one friend from last week is listed again
        // with a different value.
        Assert.Contains(
            Result(Hosted.Games.LoadScores(query)).Scores,
            score => friends.Any(last => last.UserId == score.UserId && last.Value != score.Value));
    }

    [Fact]
    public void Of_several_writes_at_once_the_last_one_stays()
    {
        Result(Hosted.Games.SignIn(silent: true));
        // Both handles are opened before either is written, so the second write starts from a
        // state that the first has already replaced.
        var first = Result(Hosted.Games.OpenSavedGame("Main"));
        var second = Result(Hosted.Games.OpenSavedGame("Main"));
        Result(Hosted.Games.WriteSavedGame(first, [1]));
        // The older handle must stay readable after the other write, and writing through it must
        // succeed without a conflict.
        Result(Hosted.Games.ReadSavedGame(second));
        Result(Hosted.Games.WriteSavedGame(second, [2]));
        Assert.Equal([2], Result(Hosted.Games.ReadSavedGame(Result(Hosted.Games.OpenSavedGame("Main")))));
        Assert.Single(Result(Hosted.Games.ListSavedGames()));
    }

    [Fact]
    public void Saved_games_are_kept_and_a_conflict_is_decided_once()
    {
        Result(Hosted.Games.SignIn(silent: true));
        var game = Result(Hosted.Games.OpenSavedGame("Main"));
        Result(Hosted.Games.WriteSavedGame(game, [1, 2], playedTime: TimeSpan.FromHours(1)));
        // The save from the other device has the longer played time, 2 hours against 1, so
        // choosing the first one below goes against what a rule by played time would pick.
        StandIns.Games.AddFromOtherDevice(new SavedGame("Main") { PlayedTime = TimeSpan.FromHours(2) }, [3]);

        Restart();
        Result(Hosted.Games.SignIn(silent: true));
        var choices = 0;
        var chosen = Result(Hosted.Games.OpenSavedGame("Main", (first, _) =>
        {
            choices++;
            return first;
        }));
        Assert.Equal([1, 2], Result(Hosted.Games.ReadSavedGame(chosen)));
        // A decided conflict is not put forward again. This callback throws if it is asked, and
        // the counter stays at 1.
        Result(Hosted.Games.OpenSavedGame("Main", (_, second) => throw new InvalidOperationException()));
        Assert.Equal(1, choices);

        Assert.Equal("Main", Result(Hosted.Games.PickSavedGame("Pick", 5)).Name);
        Result(Hosted.Games.DeleteSavedGame(chosen));
        Assert.Empty(Result(Hosted.Games.ListSavedGames()));
    }
}
