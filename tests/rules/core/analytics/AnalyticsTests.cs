using VortaRun.Engine;
using VortaRun.Services;
using static VortaRun.Rules.Analytics;

namespace VortaRun.Rules.Tests;

public class AnalyticsTests : PlayerFixture
{
    private static IReadOnlyCollection<string> ToEngine => Hosted.StandIns.EngineAnalytics.Journal;

    private static IReadOnlyCollection<string> ToPlatform => Hosted.StandIns.PlatformAnalytics.Journal;

    [Fact]
    public void Each_service_gets_the_values_meant_for_it()
    {
        // The engine gets i, b, e and n, but the platform just i and f: a bool or a null without a
        // target does not reach it.
        ReportEvent("a", new("i", 1), new("b", true), new(Target.EngineService, "e", "x"), new(Target.SdkService, "f", 0.5f), new("n", null));
        ReportEvent(Target.EngineService, "b");
        ReportEvent(Target.SdkService, "c");
        Assert.Equal(["a i=1 b=True e=x n=", "b"], ToEngine);
        Assert.Equal(["a i=1 f=0.5", "c"], ToPlatform);

        var lines = File.ReadLines(Path.Combine(Folders.Logs, "events.log")).Select(line => line.Split('\t', 2)[1]);
        Assert.Equal(["a\ti=1\tb=True\te=x\tf=0.5\tn=", "b", "c"], lines);
    }

    [Fact]
    public void An_hour_takes_81_ordinary_events_and_every_purchase()
    {
        Hosted.StandIns.EngineAnalytics.Control.Mode = ServiceMode.Fail;
        ReportEvent("refused");
        Hosted.StandIns.EngineAnalytics.Control.Mode = ServiceMode.Succeed;
        for (var i = 0; i < 85; i++)
        {
            ReportEvent("ordinary");
        }

        ReportImportantEvent(Target.All, "purchase");
        // 87 events were sent: refused, 85 ordinary ones and the purchase. The platform has them
        // all; the engine lacks five, the total that the warning names.
        Assert.Equal((82, 87), (ToEngine.Count, ToPlatform.Count));
        Assert.True(HasLogged(LogLevel.Warning, "Skipping normal event: ordinary due to normal limit | total skipped: 5"));

        // 3599 seconds still fall within the hour; the 1.1 seconds after them pass 3600 and make
        // room again.
        Clock.Advance(TimeSpan.FromSeconds(3599));
        GameEngine.Resume();
        ReportEvent("late");
        Assert.Equal(82, ToEngine.Count);
        Seconds(1.1f);
        ReportEvent("next hour");
        Assert.Equal(83, ToEngine.Count);

        Clock.Advance(TimeSpan.FromHours(1));
        GameEngine.Resume();
        Assert.Equal("next hour", ToEngine.Last());
    }

    [Theory]
    [InlineData("""{"Payload":"{\"signature\":\"secret\"}"}""", false)]
    [InlineData("""{"Payload":"{\"other\":\"secret\"}"}""", true)]
    [InlineData("""{"Payload":"secret"}""", true)]
    [InlineData("secret", false)]
    [InlineData("", false)]
    public void A_purchase_is_recorded_and_its_receipt_stays_out_of_the_log(string receipt, bool isReported)
    {
        // A payload that lacks a signature or is no JSON logs an error, while a receipt that is
        // itself no JSON, or is empty, logs none.
        ReportTransaction("gold", 4.99m, receipt);
        Assert.Equal("transaction gold 4.99 USD", Assert.Single(ToEngine));
        Assert.Equal(isReported, LogLines.Exists(line => line.Level == LogLevel.Error));
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("secret"));
    }
}
