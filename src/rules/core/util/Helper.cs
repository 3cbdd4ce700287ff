using System.Globalization;
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Small functions used everywhere: lists and maps packed into texts, and arithmetic.</summary>
public static class Helper
{
    /// <summary>Goes from one value towards another, and past both ends.</summary>
    public static float ULerp(float from, float to, float t) => from + ((to - from) * t);

    public static Vector3 ULerp(Vector3 from, Vector3 to, float t) => from + ((to - from) * t);

    /// <summary>Wraps a value that left the range by at most one length of it.</summary>
    public static int ClampRepeat(int value, int min, int max)
    {
        var length = max - min + 1;
        return min == max ? max
            : value > max ? value - length
            : value < min ? value + length
            : value;
    }

    /// <summary>The shorter way between two places on a ring.</summary>
    public static int CyclicDistance(int a, int b, int length)
    {
        var distance = Math.Abs(a - b);
        return Math.Min(distance, Math.Abs(length - distance));
    }

    public static float ProgressWithinBounds(float value, float min, float max) => (value - min) / (max - min);

    public static float ProgressWithinBoundsClamped(float value, float min, float max) =>
        ProgressWithinBounds(Math.Clamp(value, min, max), min, max);

    public static List<int> GetOrderedIntList(int from, int toExclusive) =>
        [.. Enumerable.Range(from, Math.Max(0, toExclusive - from))];

    /// <summary>Rounds to a multiple of the step: the first third of a step goes towards zero, the rest away from it.</summary>
    public static int RoundTo(float number, int step)
    {
        var rounded = (int)MathF.Round(number);
        var rest = rounded % step;
        if (Math.Abs(rest) <= step / 3)
        {
            return rounded - rest;
        }

        return rounded - rest + (rounded > 0 ? step : -step);
    }

    public static int NthPowerOfTwo(int n) => n <= 0 ? 1 : n < 32 ? 1 << n : 0;

    public static Color ColorFromInt(int rgb) =>
        new((rgb / 65536) / 255f, ((rgb / 256) - (rgb / 65536 * 256)) / 255f, (rgb % 256) / 255f, 1);

    public static int IntFromColor(Color color) =>
        ((int)(color.R * 255) * 65536) + ((int)(color.G * 255) * 256) + (int)(color.B * 255);

    /// <summary>1 at both outer ends, falling in a straight line to the middle value inside the target range.</summary>
    public static float GetInwardTaperedValue(
        float value, float minValue, float targetRangeStart, float targetRangeEnd, float maxValue, float middle)
    {
        if (value < targetRangeStart)
        {
            return 1 - ((1 - middle) * ProgressWithinBoundsClamped(value, minValue, targetRangeStart));
        }

        return value < targetRangeEnd
            ? middle
            : middle + ((1 - middle) * ProgressWithinBoundsClamped(value, targetRangeEnd, maxValue));
    }

    public static float GetGaussianRandom(float mean, float standardDeviation)
    {
        // The source may give 0, whose logarithm is infinite.
        var distance = MathF.Sqrt(-2 * MathF.Log(MathF.Max(GameEngine.Random.Value, float.Epsilon)));
        return (distance * MathF.Sin(MathF.Tau * GameEngine.Random.Value) * standardDeviation) + mean;
    }

    public static string IntArrayToString(int[] numbers, char separator) => string.Join(separator, numbers);

    public static int[] ParseStringToIntArray(string text, char delimiter) =>
        [.. text.Split(delimiter).Select(piece => int.Parse(piece, CultureInfo.InvariantCulture))];

    /// <summary>One number for each digit of the text.</summary>
    public static int[] ParseStringToIntArray(string text) => [.. text.Select(digit => digit - '0')];

    public static string BoolArrayToString(bool[] flags) => string.Concat(flags.Select(flag => flag.ToBitString()));

    public static bool[] ParseStringToBoolArray(string text) => [.. text.Select(flag => flag == '1')];

    public static string DictionaryToString<T>(IReadOnlyDictionary<string, T> map, char separator) => string.Join(
        separator,
        map.Select(entry => FormattableString.Invariant($"{entry.Key}{separator}{entry.Value}")));

    /// <summary>Reads key, value, key, value and so on; the first value of a repeated key stays.</summary>
    public static Dictionary<string, string> ParseStringToDictionary(string? text, char delimiter)
    {
        var map = new Dictionary<string, string>();
        var pieces = string.IsNullOrEmpty(text) ? [] : text.Split(delimiter);
        for (var i = 0; i + 1 < pieces.Length; i += 2)
        {
            if (!map.TryAdd(pieces[i], pieces[i + 1]))
            {
                Log.Warning("Duplicate key: " + pieces[i]);
            }
        }

        return map;
    }

    public static string PrintDictionary<T>(IReadOnlyDictionary<string, T>? map) => map == null
        ? ""
        : string.Concat(map.Select(entry => FormattableString.Invariant($"{entry.Key} => {entry.Value}\n")));

    public static int? ParseNullableInt(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static int? ParseNullableInt(char digit) => char.IsAsciiDigit(digit) ? digit - '0' : null;
}
