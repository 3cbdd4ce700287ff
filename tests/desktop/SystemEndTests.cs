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
        new SceneObject("player").AddComponent<Player>().Invoke(() =>
        {
            GameEngine.Preferences.SetText("earned", "just now");
            Process.Start("kill", $"-{signal} {Environment.ProcessId}");
        }, 0.5f);

        game.Host.Run();

        Assert.Equal("just now", new Preferences(game.Folders.Data).GetText("earned"));
    }

    private sealed class Player : Component;
}
