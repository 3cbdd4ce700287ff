using System.Globalization;

namespace VortaRun.Authoring.Generators;

/// <summary>How rating, quarter-mile time and progress through a ladder belong together.</summary>
public static class Pace
{
    /// <summary>Milliseconds that a car of this rating needs for a quarter mile in perfect hands.</summary>
    public static int Milliseconds(double rating) => (int)Math.Round(1540 * Math.Pow(197 / rating, 1 / 3.15)) * 10;

    /// <summary>A time as the race sheets write it.</summary>
    public static string Seconds(int millis) => (millis / 1000.0).ToString("0.00#", CultureInfo.InvariantCulture);

    /// <summary>Rating at a step of a ladder that gets harder by the same share each time.</summary>
    public static int Rating(int[] range, int step, int steps) =>
        (int)Math.Round(range[0] * Math.Pow(range[1] / (double)range[0], step / (double)Math.Max(1, steps - 1)));
}
