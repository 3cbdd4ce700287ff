using System.Diagnostics;
using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Game.UI;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Measures what ten races leave in memory, and the longest picture on all the ways between screens.</summary>
internal static class EveningBench
{
    private const int Cores = 8;

    /// <param name="FirstRace">Megabytes that the program holds after its first race.</param>
    /// <param name="Pauses">The longest pictures, in milliseconds, and where they were.</param>
    public readonly record struct Result(double FirstRace, double LastRace, IReadOnlyList<(double Milliseconds, string Place)> Pauses);

    public static Result Measure()
    {
        using var folder = new TemporaryFolder();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), HasSound = false, Seed = 1 });
        var stage = new Stage(session.Host);
        Scenarios.Scenarios.All.First(item => item.Name == "long-evening").Play(new Robot(stage));
        GameEngine.Quit();
        return new(stage.Held[0], stage.Held[^1], [.. stage.Longest.Select(item => (item.Value, item.Key)).OrderDescending()]);
    }

    private sealed class Stage(DesktopHost host) : IStage
    {
        private int frames;

        /// <summary>Megabytes after each race.</summary>
        public List<double> Held { get; } = [];

        /// <summary>The longest picture of each scene and pane.</summary>
        public Dictionary<string, double> Longest { get; } = [];

        public void Frame()
        {
            var before = PictureBench.ProcessorTime();
            host.RunFrames(1, Robot.FrameTime, isShown: ++frames % 6 == 0);
            var after = PictureBench.ProcessorTime();
            var own = (after.Own - before.Own).TotalMilliseconds;
            var time = own + (((after.All - before.All).TotalMilliseconds - own) / Cores);
            var place = $"{GameEngine.Scenes.ActiveName} {MenuControl.instance?.GetCurrentPaneType()}".TrimEnd();
            Longest[place] = Math.Max(time, Longest.GetValueOrDefault(place));
        }

        public void TakePicture(string name)
        {
            if (name.StartsWith("race", StringComparison.Ordinal))
            {
                using var process = Process.GetCurrentProcess();
                Held.Add(process.WorkingSet64 / 1048576.0);
                Console.Error.WriteLine($"{name}: {Held[^1]:F0} MB, heap {GC.GetTotalMemory(false) / 1048576} MB, committed {GC.GetGCMemoryInfo().TotalCommittedBytes / 1048576} MB");
            }
        }
    }
}
