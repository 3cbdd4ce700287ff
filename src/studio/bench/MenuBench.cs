using System.Diagnostics;
using VortaRun.App;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Measures the way to the menu, and the frames of a menu in which nothing happens.</summary>
internal static class MenuBench
{
    private const int Frames = 600;
    private const int Cores = 8;

    /// <param name="SecondsLate">How much later than the start's own waits ask for the menu is there.</param>
    public readonly record struct Result(double SecondsLate, FrameCost Idle, FrameCost BehindWindow);

    /// <param name="Milliseconds">With all cores free for the drawing threads.</param>
    public readonly record struct FrameCost(double Milliseconds, double Bytes);

    public static Result Measure()
    {
        using var folder = new TemporaryFolder();
        var opening = Stopwatch.StartNew();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), HasSound = false });
        var stage = new Stage(session.Host) { SecondsLate = opening.Elapsed.TotalSeconds };
        var robot = new Robot(stage);
        Scenarios.Scenarios.Start(robot);
        var late = stage.SecondsLate;
        // Until then one advertisement after the other is fetched.
        robot.Wait(25);
        var idle = MeasureFrames(session.Host);
        MenuControl.instance!.creditsWindow!.Show();
        robot.Wait(1);
        var behindWindow = MeasureFrames(session.Host);
        GameEngine.Quit();
        return new Result(late, idle, behindWindow);
    }

    private static FrameCost MeasureFrames(Desktop.DesktopHost host)
    {
        var start = PictureBench.ProcessorTime();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            host.RunFrames(1);
        }
        var allocated = GC.GetAllocatedBytesForCurrentThread() - bytes;
        var end = PictureBench.ProcessorTime();
        var own = (end.Own - start.Own).TotalMilliseconds;
        var others = (end.All - start.All).TotalMilliseconds - own;
        return new FrameCost((own + (others / Cores)) / Frames, (double)allocated / Frames);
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
