namespace VortaRun.Engine;

/// <summary>A point of a curve with its slopes on both sides; an endless slope holds the value up to the next key.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

/// <summary>A number that changes along a line of keys; before the first and after the last it stands.</summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>The time of the last key.</summary>
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public float LargestKeyValue => keys.Length == 0 ? 0 : keys.Max(key => key.Value);

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    /// <summary>Straight lines from point to point.</summary>
    public static Curve Linear(params ReadOnlySpan<(float Time, float Value)> points) => Through(points, static (before, after) => (before, after));

    /// <summary>A soft line through all points that rests at its ends and never swings past a highest or lowest point.</summary>
    public static Curve Smooth(params ReadOnlySpan<(float Time, float Value)> points) => Through(points, static (before, after) =>
    {
        var slope = before * after <= 0 ? 0 : 2 * before * after / (before + after);
        return (slope, slope);
    });

    /// <summary>Jumps from value to value.</summary>
    public static Curve Steps(params ReadOnlySpan<(float Time, float Value)> points) =>
        Through(points, static (_, _) => (0, float.PositiveInfinity));

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
        {
            return 0;
        }
        if (time <= keys[0].Time)
        {
            return keys[0].Value;
        }
        for (var i = 1; i < keys.Length; i++)
        {
            if (time < keys[i].Time)
            {
                return Between(keys[i - 1], keys[i], time);
            }
        }
        return keys[^1].Value;
    }

    private static float Between(CurveKey from, CurveKey to, float time)
    {
        if (float.IsInfinity(from.SlopeOut) || float.IsInfinity(to.SlopeIn))
        {
            return from.Value;
        }
        var width = to.Time - from.Time;
        var t = (time - from.Time) / width;
        var rest = 1 - t;
        return (rest * rest * (((1 + (2 * t)) * from.Value) + (t * width * from.SlopeOut)))
            + (t * t * (((3 - (2 * t)) * to.Value) - (rest * width * to.SlopeIn)));
    }

    /// <summary>Makes keys whose slopes follow from the slopes of the straight lines before and after each point.</summary>
    private static Curve Through(ReadOnlySpan<(float Time, float Value)> points, Func<float, float, (float In, float Out)> slopes)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var before = i == 0 ? 0 : Slope(points[i - 1], points[i]);
            var after = i == points.Length - 1 ? 0 : Slope(points[i], points[i + 1]);
            var (slopeIn, slopeOut) = slopes(before, after);
            keys[i] = new CurveKey(points[i].Time, points[i].Value, slopeIn, slopeOut);
        }
        return new Curve(keys);
    }

    private static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
        to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
}
