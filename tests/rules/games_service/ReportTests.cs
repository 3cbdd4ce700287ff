using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

/// <summary>What the games service is told about the player.</summary>
public sealed class ReportTests : CareerScreensFixture
{
    private const string QuarterMile = "Tier_1_BestTimeQuarterMile";

    private static GamesServiceStandIn Service => Hosted.StandIns.Games;

    [Fact]
    public void The_best_results_wait_for_the_next_sign_in()
    {
        Service.SignOut();
        // The text is compared whole below, so results kept earlier have to go first.
        GameEngine.Preferences.SetText("SavedReportScoreData", "");
        foreach (var time in new[] { 15000, 14000, 16000 })
        {
            GameServices.TryReportTimeAndDistance(time, 1, RaceDistance.Quarter, totalDistance: 12.75f, overallBest: false);
        }
        GameServices.TryReportTotalCash(0);
        // The shortest time wins, so 14000 outlasts the later 16000. 12.75 is kept as 1275, in
        // hundredths, and a total cash of 0 leaves no entry.
        Assert.Equal($"{QuarterMile}|14000|TotalDistance|1275|", GameEngine.Preferences.GetText("SavedReportScoreData"));

        var main = (MainPane)Menu.mainPane!;
        Hand.Press(main.ToggleButtonBarAction);
        // Asking for the leaderboards while signed out brings the sign-in, which sends the kept
        // results before the second is over.
        Hand.Press(main.LeaderboardsAction);
        Seconds(1);
        Assert.Equal("", GameEngine.Preferences.GetText("SavedReportScoreData"));
        Assert.Contains($"post {QuarterMile} 14000", Service.Journal);
        Assert.Contains("show leaderboards", Service.Journal);
    }

    [Fact]
    public void A_better_result_outlives_the_post_of_a_worse_one()
    {
        Service.Control.Delay = 1;
        // The post of 15000 takes a second and is still under way when 14000 is reported and
        // fails. Its end must not clear the better time kept under the same name.
        GameServices.TryReportTimeAndDistance(15000, 1, RaceDistance.Quarter, 1, overallBest: false);
        Service.Control.Mode = ServiceMode.Fail;
        GameServices.TryReportTimeAndDistance(14000, 1, RaceDistance.Quarter, 1, overallBest: false);
        Seconds(2);
        Assert.Contains($"{QuarterMile}|14000|", GameEngine.Preferences.GetText("SavedReportScoreData"));
    }
}
