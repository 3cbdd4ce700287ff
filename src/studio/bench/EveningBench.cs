using System.Diagnostics;
using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Measures what each race of an evening leaves in memory, and how long pictures stand still on all the ways between screens.</summary>
internal static class EveningBench
{
    /// <param name="Held">Megabytes that the program holds after each race.</param>
    /// <param name="Stills">The longest picture of each screen, the worst first.</param>
    public readonly record struct Result(IReadOnlyList<double> Held, IReadOnlyList<Still> Stills);

    public readonly record struct Still(double Milliseconds, string Place);

    public static Result Measure(int races)
    {
        using var folder = new TemporaryFolder();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), Seed = 1 });
        var stage = new Stage(session.Host);
        LongEveningScenario.Play(new Robot(stage), races);
        GameEngine.Quit();
        return new(stage.Held, [.. stage.Longest.Select(item => new Still(item.Value, item.Key)).OrderByDescending(still => still.Milliseconds)]);
    }

    private sealed class Stage : IStage
    {
        // What is new is seen picture by picture; the rest of the evening passes more quickly.
        private const int NewFrames = 30;
        private const int FramesPerPicture = 6;

        private readonly DesktopHost host;

        private string place = "";
        private int frames;

        public Stage(DesktopHost host)
        {
            this.host = host;
            GameEngine.Scenes.Loaded.Add(_ => frames = 0);
        }

        /// <summary>Megabytes after each race.</summary>
        public List<double> Held { get; } = [];

        /// <summary>The longest picture of each screen.</summary>
        public Dictionary<string, double> Longest { get; } = [];

        public void Frame()
        {
            frames++;
            var watch = Stopwatch.StartNew();
            var before = PictureBench.ProcessorTime();
            host.RunFrames(1, Robot.FrameTime, isShown: frames < NewFrames || frames % FramesPerPicture == 0);
            var after = PictureBench.ProcessorTime();
            // On a busy machine the clock goes on while others work.
            var time = Math.Min(watch.Elapsed.TotalMilliseconds, (after.All - before.All).TotalMilliseconds);
            var current = $"{GameEngine.Scenes.ActiveName} {MenuControl.instance?.GetCurrentPaneType()}".TrimEnd();
            if (current != place)
            {
                (place, frames) = (current, 0);
            }
            Longest[place] = Math.Max(time, Longest.GetValueOrDefault(place));
        }

        public void TakePicture(string name)
        {
            if (name.StartsWith("race", StringComparison.Ordinal))
            {
                using var process = Process.GetCurrentProcess();
                Held.Add(process.WorkingSet64 / 1048576.0);
                Console.Error.WriteLine($"{name}: {Held[^1]:F0} MB, {GC.GetGCMemoryInfo().TotalCommittedBytes / 1048576} MB of them in the heap");
            }
        }
    }
}
