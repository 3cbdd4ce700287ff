using System.Diagnostics;
using Raylib_cs;
using VortaRun.App;
using VortaRun.Engine;

namespace VortaRun.Studio;

/// <summary>Measures how long the game takes to its first picture, against an empty window of the same library.</summary>
internal static class StartBench
{
    public const string EmptyWindowCommand = "bench-empty-window";
    public const string FirstPictureCommand = "bench-first-picture";

    private const int Runs = 9;

    /// <summary>The best of several runs of each, in seconds from the start of the process; in turns, as the machine may be busy with more.</summary>
    public static (double EmptyWindow, double Game) Measure()
    {
        var (window, game) = (double.MaxValue, double.MaxValue);
        for (var run = 0; run < Runs; run++)
        {
            window = Math.Min(window, Time(EmptyWindowCommand));
            game = Math.Min(game, Time(FirstPictureCommand));
        }
        return (window, game);
    }

    public static void ShowEmptyWindow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitWindow(1280, 720, "empty");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.EndDrawing();
        ReportTimeSinceStart();
        Raylib.CloseWindow();
    }

    public static void ShowFirstPicture()
    {
        using var folder = new TemporaryFolder();
        using var session = new GameSession(new SessionOptions { Folders = DataFolders.Under(folder.Path), HasSound = false });
        ReportTimeSinceStart();
    }

    private static void ReportTimeSinceStart() =>
        Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);

    private static double Time(string command)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, command) { RedirectStandardOutput = true, RedirectStandardError = true };
        using var process = Process.Start(start)!;
        process.BeginErrorReadLine();
        var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return double.Parse(lines[^1]);
    }
}
