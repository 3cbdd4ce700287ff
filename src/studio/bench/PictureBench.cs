using System.Diagnostics;
using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Game.RaceScene;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Measures the pictures of a race from the start to the finish line.</summary>
internal static class PictureBench
{
    /// <summary>Processor time does not depend on what else the machine does, unlike the time on the clock.</summary>
    /// <param name="FirstUses">What pictures had to wait for because nobody had prepared it.</param>
    public readonly record struct Result(
        double OwnThread, double DrawingThreads, double MedianTime, double LateTime, double BytesPerFrame, IReadOnlyList<string> FirstUses)
    {
        /// <summary>Pictures a second when the drawing threads have all cores for themselves.</summary>
        public double PerSecond(int cores) => 1000 / (OwnThread + (DrawingThreads / cores));
    }

    public static Result Measure()
    {
        using var folder = new TemporaryFolder();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), HasSound = false, Seed = 1 });
        var stage = new Stage(session.Host);
        FirstUses.Noted += stage.NoteFirstUse;
        Scenarios.Scenarios.All.First(item => item.Name == "race").Play(new Robot(stage));
        FirstUses.Noted -= stage.NoteFirstUse;
        GameEngine.Quit();
        return stage.Result;
    }

    /// <summary>What the drawing thread and the whole program have worked until now.</summary>
    public static (TimeSpan Own, TimeSpan All) ProcessorTime()
    {
        using var process = Process.GetCurrentProcess();
        // The first thread of the process draws.
        return (process.Threads.Cast<ProcessThread>().First(thread => thread.Id == process.Id).TotalProcessorTime, process.TotalProcessorTime);
    }

    /// <summary>Shows and measures only the race itself.</summary>
    private sealed class Stage(DesktopHost host) : IStage
    {
        private const int FramesToSettle = 60;
        private readonly List<double> times = new(4000);
        private readonly List<long> garbage = new(4000);
        private readonly List<string> firstUses = [];
        private RaceControl? control;
        private int frames;
        private (TimeSpan Own, TimeSpan All) start;

        public Result Result { get; private set; }

        public void Frame()
        {
            control ??= SceneObject.FindFirst<RaceControl>();
            if (control is not { state: RaceControl.State.Started } || Result.MedianTime > 0)
            {
                host.RunFrames(1, Robot.FrameTime, isShown: false);
                if (times.Count > 0 && Result.MedianTime == 0)
                {
                    Conclude();
                }
                return;
            }
            if (++frames == FramesToSettle)
            {
                start = ProcessorTime();
            }
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            var watch = Stopwatch.GetTimestamp();
            host.RunFrames(1, Robot.FrameTime);
            if (frames >= FramesToSettle)
            {
                times.Add(Stopwatch.GetElapsedTime(watch).TotalMilliseconds);
                garbage.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
            }
        }

        public void NoteFirstUse(string name)
        {
            if (control is { state: RaceControl.State.Started } && times.Count > 0)
            {
                firstUses.Add(name);
            }
        }

        public void TakePicture(string name)
        {
        }

        private void Conclude()
        {
            var (own, all) = ProcessorTime();
            times.Sort();
            garbage.Sort();
            Result = new(
                (own - start.Own).TotalMilliseconds / times.Count,
                (all - start.All - (own - start.Own)).TotalMilliseconds / times.Count,
                times[times.Count / 2],
                times[times.Count * 99 / 100],
                garbage[garbage.Count / 2],
                firstUses);
        }
    }
}
