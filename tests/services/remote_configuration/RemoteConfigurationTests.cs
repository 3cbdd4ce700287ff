/*
 * Checks how published settings reach the game: from files in the published folder, through
 * fetching and activation, to typed reads that fall back to defaults. Tests that publish through a
 * file write it first and restart afterwards. Defaults are set again after a restart where they
 * matter, and activated values must win over them.
 */
using System.Text.Json;

namespace VortaRun.Services.Tests;

public sealed class RemoteConfigurationTests : ServicesFixture
{
    [Fact]
    public void Published_values_count_once_activated_and_survive_a_restart_offline()
    {
        // Numbers may be published as text: "7" is read as the number 7 below.
        File.WriteAllText(Path.Combine(PublishedFolder, "remote_configuration.json"), """{"fuel":"7","bad":"x","iap_a":"{}"}""");
        Restart();
        SetDefaults();
        Assert.Equal(3, Hosted.RemoteConfiguration.GetNumber("fuel"));
        // Fetch alone must not change what the game reads; the value stays at the default 3 until
        // activation.
        Result(Hosted.RemoteConfiguration.Fetch());
        Assert.Equal(3, Hosted.RemoteConfiguration.GetNumber("fuel"));
        Assert.True(Result(Hosted.RemoteConfiguration.FetchAndActivate()));
        Assert.Equal(7, Hosted.RemoteConfiguration.GetNumber("fuel"));
        Assert.Equal(["iap_a"], Hosted.RemoteConfiguration.KeysWithPrefix("iap_"));

        Restart();
        SetDefaults();
        // With the service offline the fetch fails, so the 7 can only come from what was activated
        // and stored before the restart; the default would give 3.
        StandIns.RemoteConfiguration.Control.IsOffline = true;
        Assert.NotNull(Error(Hosted.RemoteConfiguration.FetchAndActivate()));
        Assert.Equal(7, Hosted.RemoteConfiguration.GetNumber("fuel"));
    }

    /// <summary>
    /// The cases are broken syntax, a list where an object belongs, half of a surrogate pair, which
    /// is no valid text, and an event that is not in a list of its own.
    /// </summary>
    [Theory]
    [InlineData("remote_configuration.json", """{"fuel":8,,}""")]
    [InlineData("remote_configuration.json", "[8]")]
    [InlineData("remote_configuration.json", """{"half_a_letter":"\ud800"}""")]
    [InlineData("live_events.json", """["a"]""")]
    public void An_unreadable_file_leaves_what_players_have(string file, string text)
    {
        // A readable file is activated first, so that there is something to keep. Its values are a
        // JSON number, switch and object instead of text.
        File.WriteAllText(Path.Combine(PublishedFolder, "remote_configuration.json"), """{"fuel":7,"on":false,"plan":{"a":[1]}}""");
        Restart();
        Result(Hosted.RemoteConfiguration.FetchAndActivate());

        File.WriteAllText(Path.Combine(PublishedFolder, file), text);
        Restart();
        // The defaults differ from the kept values, 3 against 7 and true against false, so falling
        // back to them would be noticed.
        SetDefaults();
        Assert.NotNull(Error(Hosted.RemoteConfiguration.FetchAndActivate()));
        Assert.Equal((7, false), (Hosted.RemoteConfiguration.GetNumber("fuel"), Hosted.RemoteConfiguration.GetSwitch("on")));
        // A nested object is handed out as its JSON text.
        Assert.Equal("""{"a":[1]}""", Hosted.RemoteConfiguration.GetText("plan"));
    }

    [Fact]
    public void Values_that_are_no_number_give_way_to_the_default()
    {
        SetDefaults();
        StandIns.RemoteConfiguration.Published["bad"] = "x";
        Result(Hosted.RemoteConfiguration.FetchAndActivate());
        // Only the reading as a number falls back to the default 5; as text the published "x"
        // still counts.
        Assert.Equal(5, Hosted.RemoteConfiguration.GetNumber("bad"));
        Assert.Equal("x", Hosted.RemoteConfiguration.GetText("bad"));
        Assert.True(Hosted.RemoteConfiguration.GetSwitch("on"));
        // A key that is neither published nor has a default gives empty text, zero and false
        // instead of an error.
        Assert.Equal(("", 0L, false), (Hosted.RemoteConfiguration.GetText("?"), Hosted.RemoteConfiguration.GetNumber("?"), Hosted.RemoteConfiguration.GetSwitch("?")));
    }

    [Fact]
    public void Live_events_take_turns_on_every_day()
    {
        // Three rows of two events each; one event per row is expected in the calendar at a time.
        File.WriteAllText(Path.Combine(PublishedFolder, "live_events.json"), """[["a","b"],["c","d"],["e","f"]]""");
        Restart();
        var seen = new HashSet<string>();
        for (var day = 0; day < 30; day++)
        {
            Result(Hosted.RemoteConfiguration.FetchAndActivate());
            using var calendar = JsonDocument.Parse(Hosted.RemoteConfiguration.GetText("liveops_main"));
            // Maps each event to the time until its start, which is negative once it runs.
            var runs = calendar.RootElement.GetProperty("active_ops_id").EnumerateObject().ToDictionary(
                run => run.Name, run => run.Value.GetProperty("date").GetDateTime() - Clock.UtcNow);
            // One that has ended gives way to the next, which is known a day before.
            Assert.Equal(3, runs.Count);
            // No event starts more than a day ahead, and none that began three days ago is still
            // listed.
            Assert.All(runs.Values, wait => Assert.InRange(wait.TotalDays, -2.999, 1));
            Assert.InRange(runs.Values.Count(wait => wait <= TimeSpan.Zero), 2, 3);
            seen.UnionWith(runs.Keys);
            Clock.Advance(TimeSpan.FromDays(1));
        }
        // Within the 30 days both events of each row have had their turn.
        Assert.Equal(6, seen.Count);
    }

    private static void SetDefaults() =>
        Hosted.RemoteConfiguration.SetDefaults(new Dictionary<string, object> { ["fuel"] = 3L, ["bad"] = 5, ["on"] = true });
}
