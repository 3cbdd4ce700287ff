using System.Diagnostics;
using VortaRun.Engine;
using VortaRun.Vector;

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
        var folder = Directory.CreateTempSubdirectory("vorta-signal-");
        var art = new VectorArt(Path.Combine(AppContext.BaseDirectory, "assets"));
        using var host = new DesktopHost(() => art);
        var folders = DataFolders.Under(folder.FullName);
        GameEngine.Start(new EngineOptions { BackEnd = host.BackEnd, Text = art.Text, Folders = folders });
        new SceneObject("player").AddComponent<Player>().Invoke(() =>
        {
            GameEngine.Preferences.SetText("earned", "just now");
            Process.Start("kill", $"-{signal} {Environment.ProcessId}");
        }, 0.5f);

        host.Run();

        Assert.Equal("just now", new Preferences(folders.Data).GetText("earned"));
        folder.Delete(recursive: true);
    }

    private sealed class Player : Component;
}
