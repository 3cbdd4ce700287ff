/*
 * Sends the test's own process a signal in the middle of a game and checks that a preference set
 * just before is on disk afterwards.
 */
using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Desktop.Tests;

public sealed class SystemEndTests
{
    [WindowTheory]
    [InlineData("TERM")]
    [InlineData("HUP")]
    [InlineData("INT")]
    public void Whatever_ends_the_program_from_outside_lets_it_save(string signal)
    {
        TestDisplay.Open();
        using var game = new WindowedGame();
        var player = new SceneObject("player").AddComponent<Player>();
        var isHeard = true;
        player.Invoke(() =>
        {
            GameEngine.Preferences.SetText("earned", "just now");
            Process.Start("kill", $"-{signal} {Environment.ProcessId}");
        }, 0.5f);
        // Whoever starts the tests may have told them to ignore the signal.
        player.Invoke(() =>
        {
            // Reached only if no signal has ended the run within 30 seconds; the quit then lets
            // the test fail instead of running on.
            isHeard = false;
            GameEngine.RequestQuit();
        }, 30);

        game.Host.Run();

        Assert.True(isHeard);
        // Read through new Preferences, so the text must come from the folder and not from memory,
        // and before the game's disposal deletes that folder.
        Assert.Equal("just now", new Preferences(game.Folders.Data).GetText("earned"));
    }

    private sealed class Player : Component;
}
