/*
 * Lets the wall clock of a running game jump eight hours ahead or back and expects one pause
 * followed by one resume. Both the jump and the quit are calls that the game itself makes while it
 * runs.
 */
using VortaRun.Engine;

namespace VortaRun.Desktop.Tests;

public sealed class SleepTests
{
    [WindowTheory]
    [InlineData(8)]
    [InlineData(-8)]
    public void A_game_whose_computer_has_slept_hears_of_a_break(int hours)
    {
        TestDisplay.Open();
        var clock = new ManualClock(new DateTime(2026, 5, 4));
        using var game = new WindowedGame(clock);
        var player = new SceneObject("player").AddComponent<Player>();
        player.Invoke(() => clock.SetUtc(clock.UtcNow.AddHours(hours)), 0.3f);
        // Comes after the jump, so that the frames between have time to report the break.
        player.Invoke(GameEngine.RequestQuit, 0.6f);

        game.Host.Run();

        Assert.Equal([true, false], player.Pauses);
    }

    private sealed class Player : Component
    {
        public List<bool> Pauses { get; } = [];

        protected override void OnPause(bool isPaused) => Pauses.Add(isPaused);
    }
}
