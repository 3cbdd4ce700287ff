/*
 * Starts the game with published advertisement rules and checks by IsAdOpen whether leaving a race
 * opens an advertisement. Rules go in through StartAdsBy or StartAds, and LeaveRace then supplies
 * the game_exit trigger that the shared config Always waits for. Tests that span several starts
 * put RestartGame between them, so what they see afterwards depends on what the previous start
 * kept.
 */
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

/// <summary>What the operators publish about advertisements holds from the next start; nonsense changes nothing.</summary>
public sealed class AdDocumentTests : AdFixture
{
    /// <summary>
    /// Its trigger fires on leaving a race, so an open advertisement proves that this config is the
    /// one in force.
    /// </summary>
    private const string Always = """{"showTriggers":["game_exit"]}""";

    [Theory]
    [InlineData("")]
    [InlineData("<html>")]
    [InlineData("{}")]
    [InlineData("""{"countryGroups":null}""")]
    [InlineData("""{"countryGroups":[null]}""")]
    [InlineData("""{"countryGroups":[{"subconfigs":[{"counters":[{"triggers":null}]}]}]}""")]
    [InlineData("""{"countryGroups":[{"countries":["xx-XX"]}]}""")]
    [InlineData("""{"countryGroups":[{"countries":["de-DE",null]},{}]}""")]
    [InlineData("""{"countryGroups":[{"defaultConfig":{"counters":[{"name":"session","sessionOnly":true}]}}]}""")]
    public void The_last_good_document_holds(string published)
    {
        StartAdsBy($$"""{"defaultConfig":{{Always}}}""");
        // The second round shows that a refused document was not stored in place of the good one,
        // which might come to light one start later.
        for (var start = 0; start < 2; start++)
        {
            RestartGame();
            Hosted.StandIns.Environment.Screens = this;
            StartAds(published);
            LeaveRace();
            Assert.True(IsAdOpen);
            CloseAd();
        }
    }

    /// <summary>
    /// The region decides: en-AT matches de-AT, while de-AT misses de-DE and falls to the empty
    /// group without triggers. The first match wins, so {} hides es-BR from pt-BR. The three-part
    /// zh-Hans-CN is expected to pass by zh-CN.
    /// </summary>
    [Theory]
    [InlineData("de-DE", """{"countries":["de-DE"],"defaultConfig":$},{}""", true)]
    [InlineData("de-AT", """{"countries":["de-DE"],"defaultConfig":$},{}""", false)]
    [InlineData("en-AT", """{"countries":["de-AT"],"defaultConfig":$},{}""", true)]
    [InlineData("pt-BR", """{},{"countries":["es-BR"],"defaultConfig":$}""", false)]
    [InlineData("zh-Hans-CN", """{"countries":["zh-CN"]},{"defaultConfig":$}""", true)]
    public void The_country_chooses_the_rules(string locale, string groups, bool hasAds)
    {
        Hosted.StandIns.Device.Locale = locale;
        StartAdsBy(groups.Replace("$", Always));
        LeaveRace();
        Assert.Equal(hasAds, IsAdOpen);
    }

    [Fact]
    public void The_player_grows_into_other_rules()
    {
        // At the first start the session counter is below 2, which picks the subconfig without
        // triggers. After the restart the condition fails and defaultConfig applies.
        var rules = $$"""{"subconfigs":[{"requiredCounters":[{"counterName":"session","condition":"<","value":2}]}],"defaultConfig":{{Always}}}""";
        StartAdsBy(rules);
        LeaveRace();
        Assert.False(IsAdOpen);
        RestartGame();
        StartAdsBy(rules);
        LeaveRace();
        Assert.True(IsAdOpen);
    }

    [Fact]
    public void A_late_document_holds_from_the_next_start()
    {
        Hosted.StandIns.StaticFiles.Control.Delay = 7;
        StartAdsBy($$"""{"defaultConfig":{{Always}}}""");
        LeaveRace();
        Assert.False(IsAdOpen);
        RestartGame();
        Hosted.StandIns.Environment.Screens = this;
        // No rules are passed here, so the advertisement comes from those that arrived too late
        // for the previous start.
        StartAds();
        LeaveRace();
        Assert.True(IsAdOpen);
    }
}
