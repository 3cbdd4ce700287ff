/*
 * Follows the sign-in through starts, lost networks, races and returns to the game. A missing
 * network must count as a delay and not as a refusal, so the game tries again by itself. When the
 * service has to ask, the question waits for a suitable pane, and closing it counts as an answer.
 * SignOutElsewhere and ComeBack bring about the situation in which the service asks.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Rules.Tests;

/// <summary>When the game signs the player in by itself, and when it asks.</summary>
public sealed class SignInTests : CareerScreensFixture
{
    private const string Achievement = nameof(AchievID.StartingMaster);

    private static GamesServiceStandIn Service => Hosted.StandIns.Games;

    /// <summary>
    /// Searches the scene at each use, so it is null whenever no dialog is open.
    /// </summary>
    private static ServiceDialog? Question => SceneObject.FindFirst<ServiceDialog>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_start_without_a_network_signs_nobody_out(bool isBackInTheSameRun)
    {
        Restart();
        // The network has to be gone before StartGame, or the sign-in of the start would succeed.
        GameEngine.Network.IsConnected = false;
        StartGame();
        Seconds(5);
        Assert.False(GameServices.IsPlayerAuthenticated);

        // The player is signed in again either within the same run, once the network returns, or
        // by the next start.
        if (isBackInTheSameRun)
        {
            GameEngine.Network.IsConnected = true;
            Seconds(3);
        }
        else
        {
            StartAgain(isKilled: false);
        }
        Assert.True(GameServices.IsPlayerAuthenticated);
    }

    [Fact]
    public void What_was_reached_without_a_network_arrives_when_it_is_back()
    {
        GameEngine.Network.IsConnected = false;
        Seconds(2);
        // The achievement and the count of cars are both reached offline. Nothing is reported
        // again later, so their arrival shows that both were kept.
        AchievementManager.Instance.achievements.Values.First(item => GameServices.GetAchieveBundleId(item.id) == Achievement).Unlock();
        GameServices.TryReportCollectedCars(7);
        Seconds(2);
        Assert.DoesNotContain(Achievement, Service.Achievements);

        GameEngine.Network.IsConnected = true;
        Seconds(3);
        Assert.Contains(Achievement, Service.Achievements);
        Assert.DoesNotContain("CollectedCars", GameEngine.Preferences.GetText("SavedReportScoreData"));
    }

    /// <summary>The player leaves for a race before or after a slow service has said that it must ask.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void The_question_comes_in_no_race_and_again_until_it_is_answered(float secondsInMenu)
    {
        // The answer takes 5 seconds and ComeBack uses up 3. With 0 more seconds it falls into the
        // race; with 4 it comes in the menu, after 7. In neither case may the question stand in
        // the race.
        SignOutElsewhere();
        Service.Control.Delay = 5;
        ComeBack();
        Seconds(secondsInMenu);
        Go(RaceVariant.Zone);
        Seconds(10);
        Assert.Null(Question);

        Service.Control.Delay = 0;
        FinishRace();
        Seconds(3);
        // The results still belong to the race for this purpose; the question waits until the
        // player is on the map.
        Assert.Null(Question);
        Hand.Press(((ResultsPane)Menu.resultsPane!).SkipAction);
        Walk.Enter(PaneType.RaceMap);
        Seconds(3);
        Assert.NotNull(Question);

        // In the next run somebody agrees.
        StartAgain(isKilled: true);
        Seconds(3);
        Assert.True(GameServices.IsPlayerAuthenticated);

        SignOutElsewhere();
        ComeBack();
        // Closing the question is an answer too, so the next return brings none.
        Hand.Press(Question!.CloseButton);
        ComeBack();
        Assert.Null(Question);
    }

    /// <summary>The service forgets the player, and has to ask from now on.</summary>
    private static void SignOutElsewhere()
    {
        Service.SignOut();
        // Sign-in goes through the dialogs from here on, so a question can appear.
        ServiceDialogs.Register();
    }

    private void ComeBack()
    {
        // A minute away makes the return count as a new chance to sign in; the three seconds give
        // the service time to reply.
        StayAway(TimeSpan.FromMinutes(1));
        Seconds(3);
    }
}
