/*
 * Measures one part of the game, or all of them in child processes, and prints each figure beside
 * its limit. The Measure methods here take their numbers from the bench classes, decide whether
 * the limit holds and leave the layout to Print. Nothing is returned, so a missed limit shows only
 * in the printed line.
 */
using System.Diagnostics;
using VortaRun.Desktop;

namespace VortaRun.Studio;

/// <summary>Prints the figures that the game is held to, all measured one after the other.</summary>
internal static class BenchCommand
{
    /// <param name="only">Names one part to measure: race, start, menu or evening; empty for all.</param>
    /// <param name="races">How many an evening has.</param>
    public static void Run(string only, int races)
    {
        ScreenCheck.Demand();
        switch (only)
        {
            case "race":
                MeasureRace();
                break;
            case "start":
                MeasureStart();
                break;
            case "menu":
                MeasureMenu();
                break;
            case "evening":
                MeasureEvening(races);
                break;
            default:
                RunAll(races);
                break;
        }
    }

    /// <summary>Each part has a process of its own, or it would be charged with what those before it have left in memory.</summary>
    private static void RunAll(int races)
    {
        // These words must match the cases in Run. A child given an unknown one would fall into
        // the default branch there and start children of its own, without end.
        foreach (var part in new[] { "race", "start", "menu", "evening" })
        {
            using var process = Process.Start(Environment.ProcessPath!, ["bench", part, $"{races}"]);
            process.WaitForExit();
        }
    }

    private static void MeasureRace()
    {
        var steps = RaceBench.MeasureStepsPerSecond(TimeSpan.FromSeconds(2));
        Print("two-car race steps a second", steps, "at least 2,000,000", steps >= 2e6);
        var race = PictureBench.Measure();
        // Adds the drawing thread's time to an eighth of the other threads' time: 10 ms and 80 ms
        // make 20 ms a picture, or 50 a second.
        var pictures = race.PerSecond(cores: 8);
        Print("race pictures a second", pictures, $"at least 30 on 8 cores ({race.OwnThread:F1} + {race.DrawingThreads:F1} ms)", pictures >= 30);
        var late = race.LateTime / race.MedianTime;
        Print("late / typical race picture", late, "at most 1.50", late <= 1.5);
        Print("race frame, bytes", race.BytesPerFrame, "0", race.BytesPerFrame < 1);
        Print("first uses in a race", race.FirstUses.Count, $"0 {string.Join(", ", race.FirstUses)}", race.FirstUses.Count == 0);
    }

    private static void MeasureStart()
    {
        var (window, game) = StartBench.Measure();
        Print("first picture / empty window", game / window, $"at most 1.50 ({game:F2} s / {window:F2} s)", game / window <= 1.5);
    }

    private static void MeasureMenu()
    {
        var menu = MenuBench.Measure();
        Print("start to menu, s", menu.SecondsLate, "under 2 beyond the start's own waits", menu.SecondsLate < 2);
        PrintFrame("idle menu frame", menu.Idle);
        PrintFrame("frame behind a window", menu.BehindWindow);
    }

    private static void MeasureEvening(int races)
    {
        var evening = EveningBench.Measure(races);
        // Needs at least one finished race, since an empty list has no first entry. With a single
        // race both are the same figure and the growth is 1.
        var (first, last) = (evening.Held[0], evening.Held[^1]);
        Print($"after {races} races, MB", last, "at most 400", last <= 400);
        Print($"after {races} races / after one", last / first, "at most 1.20", last <= 1.2 * first);
        // Measure sorts the stills with the longest first, so the first entry is the maximum.
        var longest = evening.Stills[0].Milliseconds;
        Print("longest picture, ms", longest, "at most 100 on 8 cores", longest <= 100);
        foreach (var still in evening.Stills.Take(8))
        {
            // The width of 44 is the 30 of the name and the 14 of the value in Print, so these
            // times line up under its figures.
            Console.WriteLine($"{still.Milliseconds,44:N2}   {still.Place}");
        }
    }

    private static void PrintFrame(string name, MenuBench.FrameCost cost)
    {
        Print($"{name}, ms", cost.Milliseconds, "under 8 on 8 cores", cost.Milliseconds < 8);
        // The figure is an average over 600 frames, so anything below 600 bytes in total still
        // counts as none.
        Print($"{name}, bytes", cost.Bytes, "0", cost.Bytes < 1);
    }

    private static void Print(string name, double value, string limit, bool holds) =>
        Console.WriteLine($"{name,-30}{value,14:N2}   {(holds ? "holds" : "MISSED"),-6}   {limit}");
}
