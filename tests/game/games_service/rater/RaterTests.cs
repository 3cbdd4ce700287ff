/*
 * Checks when the game asks for a rating, when it stops asking and what sending feedback does.
 * IsAsked brings about the usual occasion, three wins and a visit to the map, and tells whether
 * the window came up; Result asks the rater directly for its reason. Most steps follow StartAgain,
 * because the question doesn't come in the session in which the tests begin and comes once at most
 * in a later one.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Rater;
using ZLT.Rater.Controller;

namespace VortaRun.Game.Tests;

/// <summary>The question whether the player likes the game.</summary>
public sealed class RaterTests : CareerScreensFixture
{
    private static ImprovedRaterWindow Window => (ImprovedRaterWindow)Menu.improvedRaterWindow!;

    private static RaterShowResult Result => Rater.Instance.CanShowRaterForTrigger(Rater.MapTrigger);

    [Fact]
    public void The_third_later_is_the_last()
    {
        StartAgain(isKilled: false);
        OpenMap();
        Seconds(1);
        Assert.False(Window.IsActive());
        // Runs 0, 1 and 2 are asked and put off with Escape; run 3 has to stay silent, with
        // SkippedTooManyTimes as the reason.
        for (var run = 0; run < 4; run++)
        {
            Assert.Equal(run < 3, IsAsked());
            if (run < 3)
            {
                Hand.Hold(Key.Escape);
                // Three more wins in the same session must not bring the question back.
                Assert.False(IsAsked());
            }
            StartAgain(isKilled: false);
        }
        Assert.Equal(RaterShowResult.SkippedTooManyTimes, Result);
    }

    [Theory]
    [InlineData(ConditionOperator.Equal, "=")]
    [InlineData(ConditionOperator.NotEqual, "<>")]
    [InlineData(ConditionOperator.LessThan, "<")]
    [InlineData(ConditionOperator.LEqualThan, "<=")]
    [InlineData(ConditionOperator.GreaterThan, ">")]
    [InlineData(ConditionOperator.GEqualThan, "=>")]
    public void Any_value_can_be_a_condition(ConditionOperator comparison, string satisfied)
    {
        StartAgain(isKilled: false);
        // Values of 100 satisfy the conditions on games, balance and wins, so that the session
        // condition alone decides below.
        foreach (var key in new[] { RaterConfig.SessionKey, RaterConfig.GamesKey, RaterConfig.BalanceKey, RaterConfig.WinsKey })
        {
            Rater.Instance.SetCondition(key, static () => 100, ConditionOperator.GEqualThan);
        }
        Assert.Equal(RaterShowResult.Ok, Result);
        // The session value becomes 1, 2 and 3 against the configured 2. With "<=" the first two
        // must give Ok and the third must not; the text is searched sign by sign, so the order of
        // its signs is of no matter.
        foreach (var (sign, difference) in new[] { ('<', -1), ('=', 0), ('>', 1) })
        {
            // The operators' own number of sessions.
            Rater.Instance.SetCondition(RaterConfig.SessionKey, () => 2 + difference, comparison);
            Assert.Equal(satisfied.Contains(sign) ? RaterShowResult.Ok : RaterShowResult.ConditionsNotSatisfied, Result);
        }

        // A key for which nothing is configured fails with each of the operators, even where 1
        // would satisfy many a number.
        Rater.Instance.SetCondition("apprater_cond_unset", static () => 1, comparison);
        Assert.Equal(RaterShowResult.ConditionsNotSatisfied, Result);
    }

    [Fact]
    public void Feedback_is_sent_paid_once_and_ends_the_asking()
    {
        const string Wish = "The races are good but I would like to hear some more music between them and longer songs";
        StartAgain(isKilled: false);
        Assert.True(IsAsked());
        var cash = PlayerData.Cash;
        Hand.Press(Window.LowAction);
        Assert.False(Window.thanksGroup.Object.IsActive);
        Hand.Press(Window.TypeAction);
        Hand.Type(Wish);
        // The wish is longer than the field, which drops its beginning and keeps the end in view,
        // where the player types.
        Assert.StartsWith("...", Window.feedback.display.display.Text);
        Assert.EndsWith("longer songs", Window.feedback.display.display.Text);
        Hand.Press(Window.FeedbackSubmitAction);
        Assert.True(HasLogged(LogLevel.Information, $"mailto:feedback@standin.invalid?subject=Feedback&body={Wish}"));
        Assert.Equal(cash + ImprovedRaterWindow.Reward, PlayerData.Cash);
        Hand.Hold(Key.Escape);
        // The reward was paid on submitting; closing the window must not pay it a second time.
        Assert.Equal((cash + ImprovedRaterWindow.Reward, false), (PlayerData.Cash, Window.IsActive()));

        Seconds(2);
        StartAgain(isKilled: true);
        Assert.False(IsAsked());
        Assert.Equal(RaterShowResult.AlreadyRated, Result);
    }

    /// <summary>Goes to the map after three races won.</summary>
    private static bool IsAsked()
    {
        // Goes back from an open pane first, so that the map is entered anew.
        if (Menu.paneStack.Count > 1)
        {
            Hand.Hold(Key.Escape);
            Seconds(1);
        }
        for (var race = 0; race < 3; race++)
        {
            // No race is driven here, so the count of games is raised by hand next to the reported
            // win.
            GameSessionInfo.totalGameCount++;
            GameSessionInfo.RaceCompleted(Tier(1).influenceRaceGroup.races[0], true);
        }
        OpenMap();
        // The window comes up with a delay after the map, so an immediate look would miss it.
        Seconds(1.2f);
        return Window.IsActive();
    }
}
