using System.Diagnostics;
using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Measures the pictures of a race from the start to the finish line.</summary>
internal static class PictureBench
{
    private const int Races = 2;
    private const int Cores = 8;

    /// <summary>Processor time does not depend on what else the machine does, unlike the time on the clock.</summary>
    /// <param name="LateTime">One picture in a hundred takes longer.</param>
    /// <param name="FirstUses">What pictures had to wait for because nobody had prepared it.</param>
    public readonly record struct Result(
        double OwnThread, double DrawingThreads, double MedianTime, double LateTime, double BytesPerFrame, IReadOnlyList<string> FirstUses)
    {
        /// <summary>Pictures a second when the drawing threads have all cores for themselves.</summary>
        public double PerSecond(int cores) => 1000 / (OwnThread + (DrawingThreads / cores));
    }

    public static Result Measure()
    {
        var races = Enumerable.Range(0, Races).Select(_ => Play()).ToArray();
        var pictures = races.Min(race => race.Pictures.Count);
        // Every race is driven alike: a picture that is late by itself is late in all of them.
        var times = Enumerable.Range(0, pictures).Select(i => races.Min(race => race.Pictures[i].Time)).Order().ToArray();
        var all = races.SelectMany(race => race.Pictures).ToArray();
        return new(
            all.Average(picture => picture.Own),
            all.Average(picture => picture.Others),
            times[pictures / 2],
            times[pictures * 99 / 100],
            all.Select(picture => picture.Garbage).Order().ElementAt(all.Length / 2),
            [.. races.SelectMany(race => race.FirstUses).Distinct()]);
    }

    private static Stage Play()
    {
        using var folder = new TemporaryFolder();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), HasSound = false, Seed = 1 });
        session.Host.Quality = QualityLevel.Medium;
        var stage = new Stage(session.Host);
        FirstUses.Noted += stage.NoteFirstUse;
        Scenarios.Scenarios.All.First(item => item.Name == "race").Play(new Robot(stage));
        FirstUses.Noted -= stage.NoteFirstUse;
        GameEngine.Quit();
        return stage;
    }

    /// <summary>What the drawing thread, which asks, and the whole program have worked until now.</summary>
    public static (TimeSpan Own, TimeSpan All) ProcessorTime()
    {
        var all = Environment.CpuUsage.TotalTime;
        if (OperatingSystem.IsLinux())
        {
            // The only place that knows it to less than a hundredth of a second.
            var nanoseconds = File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0];
            return (TimeSpan.FromMicroseconds(long.Parse(nanoseconds) / 1000.0), all);
        }
        using var process = Process.GetCurrentProcess();
        // The first thread of the process draws.
        return (process.Threads.Cast<ProcessThread>().First(thread => thread.Id == process.Id).TotalProcessorTime, all);
    }

    /// <summary>What one picture has cost, in milliseconds of processor time and in bytes.</summary>
    private readonly record struct Picture(double Own, double Others, long Garbage)
    {
        public double Time => Own + (Others / Cores);
    }

    /// <summary>Shows and measures only the race itself.</summary>
    private sealed class Stage(DesktopHost host) : IStage
    {
        private const int FramesToSettle = 60;

        private RaceControl? control;
        private int frames;

        public List<Picture> Pictures { get; } = new(4000);

        public List<string> FirstUses { get; } = [];

        private bool IsRacing => control is { state: RaceControl.State.Started };

        public void Frame()
        {
            control ??= SceneObject.FindFirst<RaceControl>();
            if (!IsRacing || ++frames < FramesToSettle)
            {
                host.RunFrames(1, Robot.FrameTime, isShown: IsRacing);
                // Frames that nobody sees run faster than time, but services and questions take theirs.
                Thread.Sleep(control == null ? 4 : 0);
                return;
            }
            var before = ProcessorTime();
            var garbage = GC.GetAllocatedBytesForCurrentThread();
            host.RunFrames(1, Robot.FrameTime);
            garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
            var after = ProcessorTime();
            var own = after.Own - before.Own;
            Pictures.Add(new(own.TotalMilliseconds, (after.All - before.All - own).TotalMilliseconds, garbage));
        }

        public void NoteFirstUse(string name)
        {
            if (IsRacing && Pictures.Count > 0)
            {
                FirstUses.Add(name);
            }
        }

        public void TakePicture(string name)
        {
        }
    }
}
