using VortaRun.Engine;
using VortaRun.Vector;

namespace VortaRun.Desktop.Tests;

public sealed class SleepTests
{
    [WindowTheory]
    [InlineData(8)]
    [InlineData(-8)]
    public void A_game_whose_computer_has_slept_hears_of_a_break(int hours)
    {
        TestDisplay.Open();
        var folder = Directory.CreateTempSubdirectory("vorta-sleep-");
        var art = new VectorArt(Path.Combine(AppContext.BaseDirectory, "assets"));
        using var host = new DesktopHost(() => art);
        var clock = new ManualClock(new DateTime(2026, 5, 4));
        GameEngine.Start(new EngineOptions { BackEnd = host.BackEnd, Text = art.Text, Folders = DataFolders.Under(folder.FullName), Clock = clock });
        var player = new SceneObject("player").AddComponent<Player>();
        player.Invoke(() => clock.SetUtc(clock.UtcNow.AddHours(hours)), 0.3f);
        player.Invoke(GameEngine.RequestQuit, 0.6f);

        host.Run();

        Assert.Equal([true, false], player.Pauses);
        folder.Delete(recursive: true);
    }

    private sealed class Player : Component
    {
        public List<bool> Pauses { get; } = [];

        protected override void OnPause(bool isPaused) => Pauses.Add(isPaused);
    }
}
