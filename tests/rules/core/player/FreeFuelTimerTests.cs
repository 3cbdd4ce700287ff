/*
 * Checks that fuel returns with time, whether the game is closed, paused or being played, and that
 * the device announces a full tank. The waiting time depends on the fuel left: 300 seconds for the
 * first and second unit, 360 for each later one up to 10. The tests move the fixture's clock and
 * then call Reopen or Resume, which is when the missed time is counted.
 */
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

public class FreeFuelTimerTests : PlayerFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    private static FreeFuelTimer Timer => FreeFuelTimer.Instance;

    /// <summary>
    /// Second row: 300 + 300 + 360 = 960 seconds pay three units, 40 more run into the next 360,
    /// and the expected 319 is one second below the remaining 320. In the last row the tank fills
    /// up and the timer stops.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 0, 200)]
    [InlineData(0, 1000, 3, 319)]
    [InlineData(1, 301, 2, 358)]
    [InlineData(8, 100_000_000, 10, null)]
    public void Fuel_comes_back_while_the_game_is_closed(int fuel, int closedFor, int expected, int? secondsToNext)
    {
        SetFuel(fuel);
        Reopen(TimeSpan.FromSeconds(closedFor));
        Assert.Equal(expected, PlayerData.Fuel);
        Assert.Equal(secondsToNext, Timer.IsRunning ? Timer.NextRefillSeconds : null);
    }

    [Fact]
    public void Fuel_comes_back_while_the_player_plays()
    {
        SetFuel(8);
        Clock.Advance(TimeSpan.FromSeconds(100));
        GameEngine.Resume();
        Assert.Equal(260, Timer.NextRefillSeconds);
        // One second more than the 260 that were left brings the ninth unit.
        Seconds(261);
        Assert.Equal(9, PlayerData.Fuel);

        PlayerData.RefillFuel();
        Assert.False(Timer.IsRunning);
        PlayerData.Fuel = 1;
        PlayerData.Refresh();
        Assert.Equal(300, Timer.NextRefillSeconds);
    }

    [Fact]
    public void Coming_back_pays_nothing_from_a_timer_that_stood_still()
    {
        Clock.Advance(TimeSpan.FromHours(5));
        // The tank was full during the five hours, so no wait was running. Spending without a
        // refresh leaves it so, and Resume starts a full wait of 360 instead of paying for the
        // past.
        PlayerData.TrySpendingFuel(6, refresh: false);
        GameEngine.Resume();
        Assert.Equal((4, 360), (PlayerData.Fuel, Timer.NextRefillSeconds));
    }

    [Fact]
    public void Setting_the_clock_back_costs_at_most_one_unit_of_waiting()
    {
        SetFuel(5);
        Clock.SetUtc(Clock.UtcNow.AddDays(-1));
        GameEngine.Resume();
        // The wait starts again at 360 and does not grow by the day the clock lost.
        Assert.Equal(360, Timer.NextRefillSeconds);
    }

    [Theory]
    [InlineData("soon")]
    [InlineData("-5")]
    public void An_unreadable_start_counts_as_none(string stored)
    {
        SetFuel(3);
        FreeFuelTimer.Instance.StopTimer();
        GameEngine.Preferences.SetText("FFT", stored);
        Reopen();
        // Fuel is below the capacity, yet the timer stands still until the refresh, which starts a
        // full wait.
        Assert.False(Timer.IsRunning);
        PlayerData.Refresh();
        Assert.Equal(360, Timer.NextRefillSeconds);
    }

    /// <summary>
    /// From 8 units, 2 * 360 - 260 = 460 seconds remain. From 0, 40 seconds are left of the first
    /// wait, then come 300 and eight times 360.
    /// </summary>
    [Theory]
    [InlineData(8, 460)]
    [InlineData(0, 300 - 260 + 300 + (8 * 360))]
    public void The_device_tells_when_the_tank_is_full(int fuel, int seconds)
    {
        SetFuel(fuel);
        Clock.Advance(TimeSpan.FromSeconds(260));
        GameEngine.Pause();
        Notification notice = Assert.Single(Hosted.StandIns.Notifications.Scheduled);
        Assert.Equal(Clock.UtcNow.AddSeconds(seconds), notice.FiresAtUtc);

        // Clears the first notice, which would otherwise still be listed after the second pause.
        Hosted.Notifications.RemoveAll();
        Options.NotificationsEnabled = false;
        GameEngine.Pause();
        Assert.Empty(Hosted.StandIns.Notifications.Scheduled);
    }

    private static void SetFuel(int amount)
    {
        // Saving makes the amount available to a later Reopen, and the refresh starts the wait at
        // the current clock time.
        PlayerData.Fuel = amount;
        PlayerData.Save();
        PlayerData.Refresh();
    }
}
