/*
 * Checks how the offer wall and the survey wall pay: how often in a day, in which order they
 * report it and what remains after a restart. Handlers and test steps write into the one list
 * events, so comparing that list checks the order as well as the content. The manual clock moves
 * the day on.
 */
namespace VortaRun.Services.Tests;

public sealed class EarningTests : ServicesFixture
{
    private readonly List<string> events = [];

    [Fact]
    public void Offers_pay_once_a_day_and_report_the_earning_before_the_balance()
    {
        var wall = Hosted.Offerwall;
        wall.Earned.Add(earned => events.Add($"earned {earned.Amount}"));
        Result(wall.Connect());
        // Runs until the day's offers are used up. There are four, paying 2, 5, 15 and 25, which
        // makes balances of 2, 7, 22 and 47.
        while (Result(wall.RequestContent("offerwall")))
        {
            Result(wall.ShowContent("offerwall"));
            var balance = Result(wall.GetCurrencyBalance()).Amount;
            events.Add($"balance {balance}");
        }
        Assert.Equal(["earned 2", "balance 2", "earned 5", "balance 7", "earned 15", "balance 22", "earned 25", "balance 47"], events);

        Clock.Advance(TimeSpan.FromDays(1));
        Restart();
        // The variable wall belongs to the run before the restart, so the service is fetched anew.
        Result(Hosted.Offerwall.Connect());
        Assert.Equal(47, Result(Hosted.Offerwall.GetCurrencyBalance()).Amount);
        Assert.True(Result(Hosted.Offerwall.RequestContent("offerwall")));
    }

    [Fact]
    public void One_survey_a_day_pays_after_its_screen_has_closed()
    {
        var wall = Hosted.SurveyWall;
        // Before Configure has been given a token, a placement answers with code -1.
        Assert.Equal(-1, Result(wall.InitPlacement("shop")).Code);
        wall.Configure("token");
        Assert.True(Result(wall.InitPlacement("shop")).IsAvailable);
        wall.Opened.Add(() => events.Add("opened"));
        wall.Dismissed.Add(() => events.Add("dismissed"));
        wall.RewardReceived.Add(reward => events.Add($"{reward.Payout}"));
        Result(wall.ShowSurveyWall("shop"));
        Assert.False(Result(wall.InitPlacement("shop")).IsAvailable);
        // It may have been opened twice.
        Result(wall.ShowSurveyWall("shop"));
        Clock.Advance(TimeSpan.FromDays(1));
        Assert.True(Result(wall.InitPlacement("shop")).IsAvailable);
        Result(wall.ShowSurveyWall("shop"));
        Clock.Advance(TimeSpan.FromDays(1));
        Decline();
        Result(wall.ShowSurveyWall("shop"));
        // Four openings but two payouts: the second on the first day and the declined one on the
        // third pay nothing.
        Assert.Equal(
            ["opened", "dismissed", "ProfileComplete", "opened", "dismissed", "opened", "dismissed", "SurveyComplete", "opened", "dismissed"],
            events);
    }
}
