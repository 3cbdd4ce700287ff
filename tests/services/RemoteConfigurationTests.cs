/*
 * Checks which value a remote setting has: the default, the published one once activated, or the
 * one kept from an earlier run. SetDefaults has to be called again after a restart, as the tests
 * do. Published values come from a file written before the restart or are changed directly in the
 * running service.
 */
namespace VortaRun.Services.Tests;

public sealed class RemoteConfigurationTests : ServicesFixture
{
    [Fact]
    public void Published_values_count_once_activated_and_survive_a_restart_offline()
    {
        File.WriteAllText(Path.Combine(PublishedFolder, "remote_configuration.json"), """{"fuel":"7","bad":"x","iap_a":"{}"}""");
        Restart();
        SetDefaults();
        Assert.Equal(3, Hosted.RemoteConfiguration.GetNumber("fuel"));
        Result(Hosted.RemoteConfiguration.Fetch());
        // Fetching alone changes nothing; the published 7 replaces the default 3 only on
        // activation.
        Assert.Equal(3, Hosted.RemoteConfiguration.GetNumber("fuel"));
        Assert.True(Result(Hosted.RemoteConfiguration.FetchAndActivate()));
        Assert.Equal(7, Hosted.RemoteConfiguration.GetNumber("fuel"));
        Assert.Equal(["iap_a"], Hosted.RemoteConfiguration.KeysWithPrefix("iap_"));

        Restart();
        SetDefaults();
        StandIns.RemoteConfiguration.Control.IsOffline = true;
        Assert.NotNull(Error(Hosted.RemoteConfiguration.FetchAndActivate()));
        // The fetch failed, so 7 can only come from what the earlier run stored.
        Assert.Equal(7, Hosted.RemoteConfiguration.GetNumber("fuel"));
    }

    [Fact]
    public void Values_that_are_no_number_give_way_to_the_default()
    {
        SetDefaults();
        StandIns.RemoteConfiguration.Published["bad"] = "x";
        Result(Hosted.RemoteConfiguration.FetchAndActivate());
        // The text "x" is active but is no number, so GetNumber falls back to 5 while GetText
        // still gives "x".
        Assert.Equal(5, Hosted.RemoteConfiguration.GetNumber("bad"));
        Assert.Equal("x", Hosted.RemoteConfiguration.GetText("bad"));
        Assert.True(Hosted.RemoteConfiguration.GetSwitch("on"));
        Assert.Equal(("", 0L, false), (Hosted.RemoteConfiguration.GetText("?"), Hosted.RemoteConfiguration.GetNumber("?"), Hosted.RemoteConfiguration.GetSwitch("?")));
    }

    /// <summary>
    /// The defaults mix long and int on purpose of neither test: GetNumber must accept both, 3L as
    /// well as 5.
    /// </summary>
    private static void SetDefaults() =>
        Hosted.RemoteConfiguration.SetDefaults(new Dictionary<string, object> { ["fuel"] = 3L, ["bad"] = 5, ["on"] = true });
}
