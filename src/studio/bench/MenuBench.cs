using System.Diagnostics;
using VortaRun.App;
using VortaRun.Engine;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Measures the frames of a menu in which nothing happens.</summary>
internal static class MenuBench
{
    private const int Frames = 600;

    public readonly record struct Result(double SecondsToMenu, double MillisecondsPerFrame, double BytesPerFrame);

    public static Result Measure()
    {
        using var folder = new TemporaryFolder();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), HasSound = false });
        var stage = new WindowStage(session.Host, folder.Path);
        var robot = new Robot(stage);
        var toMenu = Stopwatch.StartNew();
        Scenarios.Scenarios.Start(robot);
        toMenu.Stop();
        robot.Wait(5);

        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++)
        {
            session.Host.RunFrames(1);
        }
        var result = new Result(
            toMenu.Elapsed.TotalSeconds,
            watch.Elapsed.TotalMilliseconds / Frames,
            (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)Frames);
        GameEngine.Quit();
        return result;
    }
}
