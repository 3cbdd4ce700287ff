namespace VortaRun.Studio;

/// <summary>Prints the figures that the game is held to, all measured in one run.</summary>
internal static class BenchCommand
{
    public static void Run()
    {
        Console.WriteLine($"two-car race steps a second     {RaceBench.MeasureStepsPerSecond(TimeSpan.FromSeconds(2)),12:N0}   at least 2,000,000");
        var race = PictureBench.Measure();
        Console.WriteLine($"race pictures a second          {race.PerSecond(cores: 8),12:F0}   at least 30 on 8 cores ({race.OwnThread:F1} + {race.DrawingThreads:F1} ms)");
        Console.WriteLine($"late / typical race picture     {race.LateTime / race.MedianTime,12:F2}   at most 1.50");
        Console.WriteLine($"race frame, bytes               {race.BytesPerFrame,12:F0}   0");
        var (window, game) = StartBench.Measure();
        Console.WriteLine($"first picture / empty window    {game / window,12:F2}   at most 1.50 ({game:F2} s / {window:F2} s)");
        var menu = MenuBench.Measure();
        Console.WriteLine($"start to menu, s                {menu.SecondsToMenu,12:F2}   under 2 beyond the start's own waits");
        Console.WriteLine($"idle menu frame, ms             {menu.MillisecondsPerFrame,12:F2}   under 8");
        Console.WriteLine($"idle menu frame, bytes          {menu.BytesPerFrame,12:F0}   0");
    }
}
