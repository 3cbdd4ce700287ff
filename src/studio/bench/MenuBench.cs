using System.Diagnostics;
using VortaRun.App;
using VortaRun.Engine;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Measures the way to the menu, and the frames of a menu in which nothing happens.</summary>
internal static class MenuBench
{
    private const int Frames = 600;
    private const int Cores = 8;

    /// <param name="SecondsLate">How much later than the start's own waits ask for the menu is there.</param>
    /// <param name="MillisecondsPerFrame">With all cores free for the drawing threads.</param>
    public readonly record struct Result(double SecondsLate, double MillisecondsPerFrame, double BytesPerFrame);

    public static Result Measure()
    {
        using var folder = new TemporaryFolder();
        var opening = Stopwatch.StartNew();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), HasSound = false });
        var stage = new Stage(session.Host) { SecondsLate = opening.Elapsed.TotalSeconds };
        var robot = new Robot(stage);
        Scenarios.Scenarios.Start(robot);
        var late = stage.SecondsLate;
        robot.Wait(5);

        var start = PictureBench.ProcessorTime();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            session.Host.RunFrames(1);
        }
        var allocated = GC.GetAllocatedBytesForCurrentThread() - bytes;
        var end = PictureBench.ProcessorTime();
        var own = (end.Own - start.Own).TotalMilliseconds;
        var others = (end.All - start.All).TotalMilliseconds - own;
        GameEngine.Quit();
        return new Result(late, (own + (others / Cores)) / Frames, (double)allocated / Frames);
    }

    /// <summary>Adds up by how much frames last longer than the time that passes in them.</summary>
    private sealed class Stage(Desktop.DesktopHost host) : IStage
    {
        public double SecondsLate { get; set; }

        public void Frame()
        {
            var start = Stopwatch.GetTimestamp();
            host.RunFrames(1, Robot.FrameTime);
            SecondsLate += Math.Max(Stopwatch.GetElapsedTime(start).TotalSeconds - Robot.FrameTime, 0);
        }

        public void TakePicture(string name)
        {
        }
    }
}
