/*
 * Checks the gameplay time that DateTimeStore derives from the device clock, and the app state
 * events passed on by AppStateEventDispatcher. The time tests move the fixture's clock or its
 * zone, sometimes across a restart, and compare DateTimeStore.Now with the clock itself. A first
 * reading is needed before such a move, because later readings are held against it.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class AppStateTests : GameFixture
{
    /// <summary>
    /// The tests compare times for equality, so reading the clock must take no time.
    /// </summary>
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    [Fact]
    public void The_gameplay_clock_runs_back_only_when_it_was_wrong_by_days()
    {
        DateTime noon = DateTimeStore.Now;
        Assert.Equal(Clock.LocalNow, noon);

        Clock.Advance(TimeSpan.FromMinutes(1));
        DateTime latest = DateTimeStore.Now;
        Assert.Equal(noon.AddMinutes(1), latest);

        // Set back by exactly one day, the gameplay time stays at the latest reading, even after a
        // restart. Further down the clock goes back by a day and one second, and there the
        // gameplay time follows it.
        Clock.SetUtc(Clock.UtcNow.AddDays(-1));
        Assert.Equal(latest, DateTimeStore.Now);
        Restart();
        Assert.Equal(latest, DateTimeStore.Now);

        Clock.Advance(TimeSpan.FromDays(2));
        Assert.Equal(Clock.LocalNow, DateTimeStore.Now);

        Clock.SetUtc(Clock.UtcNow.AddDays(-1).AddSeconds(-1));
        Assert.Equal(Clock.LocalNow, DateTimeStore.Now);
    }

    [Fact]
    public void The_gameplay_clock_follows_the_player_to_the_west_but_no_clock_that_is_set_back()
    {
        _ = DateTimeStore.Now;
        Restart();
        // A change of zone moves the local time but not UTC, so it is followed. Below, UTC itself
        // goes back five hours, and the gameplay time stays five hours ahead of the clock.
        Clock.ZoneOffset = TimeSpan.FromHours(-5);
        Assert.Equal(Clock.LocalNow, DateTimeStore.Now);
        Restart();
        Clock.SetUtc(Clock.UtcNow.AddHours(-5));
        Assert.Equal(Clock.LocalNow.AddHours(5), DateTimeStore.Now);
    }

    [Theory]
    [InlineData("soon")]
    [InlineData("-1")]
    [InlineData("9223372036854775807")]
    public void A_stored_time_that_is_none_counts_as_missing(string stored)
    {
        // The cases are a text, a negative number and the largest long, which is more ticks than a
        // DateTime can hold.
        GameEngine.Preferences.SetText("DTS", stored);
        Assert.Equal(Clock.LocalNow, DateTimeStore.Now);
    }

    [Theory]
    [InlineData("Menu", "lose focus, pause, resume, regain focus, quit")]
    [InlineData("Loader", "quit")]
    public void Changes_are_told_but_not_while_loading(string scene, string expected)
    {
        GameEngine.Scenes.Register(new Scene(scene, () => { }));
        GameEngine.Scenes.Load(scene);
        // The scene has to be the current one before anything is told, as its name decides whether
        // pausing and focus are passed on. Quitting is told in either scene.
        Frames(1);
        AppStateEventDispatcher.Create();
        var told = new List<string>();
        AppStateEventDispatcher.WillPause.Add(() => told.Add("pause"));
        AppStateEventDispatcher.WillResume.Add(() => told.Add("resume"));
        AppStateEventDispatcher.WillLoseFocus.Add(() => told.Add("lose focus"));
        AppStateEventDispatcher.WillRegainFocus.Add(() => told.Add("regain focus"));
        AppStateEventDispatcher.WillQuit.Add(() => told.Add("quit"));

        GameEngine.Pause();
        GameEngine.Resume();
        GameEngine.Quit();
        Assert.Equal(expected, string.Join(", ", told));
    }
}
