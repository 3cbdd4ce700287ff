/*
 * Follows a player through lost devices, put-off questions, failed services and purchases, and
 * checks that neither the account's copy nor paid gold disappears. Most tests leave a copy with
 * 500 races, so that this number tells the copy from the local game with 0 or 3. Uploads follow
 * from a purchase or from Save in the options, and a copy with more races may be replaced only
 * after the player has said "No" to it. StandIns sets how late or how badly the services answer.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>What lies in the player's account, and what was paid for, outlasts the game on this device.</summary>
public sealed class AccountTests : AccountFixture
{
    /// <summary>
    /// What one purchase made by BuyGold adds; two of them give 80.
    /// </summary>
    private const int Gold = 40;

    /// <summary>
    /// The answer decides only about this device: "Yes" brings the 500 races, "No" goes on with 0.
    /// The copy keeps its 500 either way, as the lessons are not over yet.
    /// </summary>
    [Theory]
    [InlineData("Yes", 500)]
    [InlineData("No", 0)]
    public void On_a_new_device_the_accounts_copy_is_offered_at_once(string answer, int races)
    {
        LeaveCopy(races: 500);
        LoseGame();
        StartGame();
        Seconds(3);
        Assert.Contains("500 races", Question);
        Hand.Press(answer);
        Seconds(3);
        Assert.Equal((races, 500), (RaceManager.Instance.TotalRacesCompleted, ReadCopy()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void The_question_for_the_old_game_catches_up_with_whoever_hurries_on(double answersAfter)
    {
        LeaveCopy(races: 500);
        LoseGame();
        // Three starts in a row end unanswered, and the question has to come each time: having
        // been asked once must not count as a choice.
        for (var start = 0; start < 3; start++)
        {
            StandIns.Games.Control.Delay = answersAfter;
            // Without this, the line logged in the previous round would end the wait at once.
            LogLines.Clear();
            StartGame();
            new Newcomer(Hand).PlayUntil("the question for the old game", () => HasLogged(LogLevel.Information, "Resolving save conflict"), atMost: 60);
            // The program ends before there is an answer.
            RestartAfterKill();
        }
    }

    [Fact]
    public void A_game_that_was_preferred_to_the_accounts_copy_replaces_it_once_the_lessons_are_over()
    {
        LeaveCopy(races: 500);
        LoseGame();
        StartGame();
        Seconds(3);
        Hand.Press("No");
        Seconds(3);
        // The "No" must outlast a restart. When the lessons are over and a purchase leads to an
        // upload, the copy falls from 500 to 0 races without another question.
        Restart();
        StartGame();
        EndLessons();
        BuyGold();
        Assert.DoesNotContain("races", Question);
        Assert.Equal(0, ReadCopy());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(3)]
    public void Points_go_to_the_account_of_the_game_that_was_brought_back(double answersAfter)
    {
        LeaveCopy(races: 500);
        // Earned after the copy was made, so these points can't come from it. Only a game that
        // finds its old account again reaches 1000 + 500; a new account would end with 500.
        VersusManager.Instance.ChangeVersusPoints(tier: 1, 1000);
        Seconds(1);
        LoseGame();
        StandIns.Backend.Control.Delay = answersAfter;
        StartGame();
        Seconds(3);
        Hand.Press("Yes");
        // Long enough for the answers of the backend even at the largest delay, before more points
        // are added.
        Seconds(20);
        VersusManager.Instance.ChangeVersusPoints(tier: 1, 500);
        Seconds(5);
        var points = 0;
        // The rows arrive later through the callback, so points stays 0 until then. Single also
        // demands that exactly one row is the player's own.
        VersusManager.Instance.GetGlobalLeaderboardPlayers(tier: 1, (_, rows) => points = rows.Single(row => row.isLocal).points);
        Seconds(5);
        Assert.Equal(1500, points);
    }

    [Fact]
    public void After_a_loss_the_accounts_copy_follows_the_news()
    {
        LeaveCopy(races: 500);
        // The files remain but hold text that can't be read. The player is therefore told of the
        // loss first, and the copy is offered after OK.
        LoseGame("damaged");
        StartGame();
        Seconds(3);
        Assert.Contains("damaged", Question);
        Hand.Press("OK");
        Seconds(3);
        Hand.Press("Yes");
        Seconds(3);
        Assert.Equal(500, RaceManager.Instance.TotalRacesCompleted);
    }

    [Fact]
    public void A_copy_with_more_races_stays_until_the_player_has_chosen()
    {
        LeaveCopy(races: 500);
        LoseGame();
        StartGame();
        Seconds(3);
        PutOff();
        EndLessons();

        // Putting the question off is not a choice, so two purchases in a row must leave the 500
        // races in the account.
        BuyGold();
        BuyGold();
        Assert.Equal(500, ReadCopy());

        OpenOptions();
        // Saving by hand asks again instead of overwriting. Only the "No" below lets the game with
        // 0 races take the copy's place.
        Hand.Press("Save");
        Seconds(2);
        Assert.Contains("500 races", Question);
        Assert.Equal(500, ReadCopy());
        Hand.Press("No");
        Seconds(2);
        Assert.Equal(0, ReadCopy());
        Assert.Null(Question);
    }

    [Fact]
    public void After_a_purchase_the_choice_is_asked_for_once()
    {
        LeaveCopy(races: 500);
        // Fewer races than the copy has, so the upload after the purchase would lose progress and
        // has to ask first. Once put off, the second purchase doesn't ask again.
        SetRaces(3);
        BuyGold();
        Assert.Contains("500 races", Question);
        PutOff();
        BuyGold();
        Assert.DoesNotContain("races", Question);
        Assert.Equal(500, ReadCopy());
    }

    [Fact]
    public void What_was_bought_since_the_upload_comes_back_once()
    {
        LeaveCopy(races: 500);
        // Makes the uploads after both purchases fail, so the copy still stands at 500 races and
        // knows nothing of this gold.
        StandIns.Games.Control.Mode = ServiceMode.Fail;
        BuyGold();
        BuyGold();
        StandIns.Games.Control.Mode = ServiceMode.Succeed;
        SetRaces(3);
        var before = PlayerData.PremiumCurrency;

        OpenOptions();
        Hand.Press("Load");
        Seconds(1);
        // The program ends before the store has been asked.
        RestartAfterKill();
        StartGame();
        Seconds(3);
        // The races come from the copy, while the gold bought later is back although the program
        // ended in between.
        Assert.Equal((500, before), (RaceManager.Instance.TotalRacesCompleted, PlayerData.PremiumCurrency));
        // The game that was replaced, with its 3 races, is kept as a backup.
        Assert.Contains("\"totalraces\":\"3\"", GameEngine.Preferences.GetText("Main_backup"));

        // One more start must not hand out the same purchases again.
        Restart();
        StartGame();
        Seconds(3);
        Assert.Equal(before, PlayerData.PremiumCurrency);
    }

    [Fact]
    public void Restoring_purchases_answers_either_way()
    {
        Start(races: 3);
        BuyGold();
        BuyGold();
        Assert.Equal("There is nothing to restore. You have everything you bought.", PressInOptions("Restore purchases"));

        LoseGame();
        StartGame();
        Seconds(3);
        GoTo(TutorialStep.OneRaceAfterRanking);
        Assert.Equal("This opens together with the daily race.", PressInOptions("Restore purchases"));
        EndLessons();
        // Taken after the loss and before restoring, so the difference is just what the two
        // purchases bring back: 80.
        var poor = PlayerData.PremiumCurrency;
        Assert.Equal("Your purchases are back.", PressInOptions("Restore purchases"));
        Assert.Equal(poor + (2 * Gold), PlayerData.PremiumCurrency);
        // Both purchases are thanked for in one window.
        Assert.EndsWith($" {2 * Gold}.", Question);
        Hand.Press("OK");
        Seconds(1);
        Assert.Null(Question);

        // A store that fails must be told apart from one with nothing to restore.
        StandIns.Store.Control.Mode = ServiceMode.Fail;
        Assert.Equal("Not all purchases could be restored. Try again later.", PressInOptions("Restore purchases"));
    }

    [Fact]
    public void Saving_and_loading_sign_the_player_in_or_tell_why_not()
    {
        StartGame();
        GoTo(TutorialStep.OneRaceAfterRanking);
        Assert.Equal("The game saves by itself. A copy in the cloud can be made once the daily race is open.", PressInOptions("Save"));
        EndLessons();
        SetRaces(3);
        OpenOptions();
        Hand.Press("Sign out");
        Seconds(1);
        // Confirms the question about signing out.
        Hand.Hold(Key.Enter);
        Seconds(1);
        // The player is signed out and signing in is refused, so both buttons have to give the
        // reason.
        StandIns.Games.Control.Mode = ServiceMode.Refuse;
        foreach (var button in new[] { "Save", "Load" })
        {
            Assert.Equal("Your cloud saves can only be reached when you are signed in.", PressInOptions(button));
        }

        StandIns.Games.Control.Mode = ServiceMode.Succeed;
        // No message means that the save went through, including the sign-in it needs. The 3 races
        // in the account confirm it.
        Assert.Null(PressInOptions("Save"));
        Assert.Equal(3, ReadCopy());
    }
}
