namespace VortaRun.Rules;

/// <summary>Two whole numbers that bound a range.</summary>
public sealed class IntRange
{
    public int min;
    public int max;

    public IntRange()
    {
    }

    public IntRange(int min, int max)
    {
        this.min = min;
        this.max = max;
    }

    public bool ContainsValue(int value, bool inclusive) =>
        inclusive ? min <= value && value <= max : min < value && value < max;

    public int ClampValue(int value) => value > max ? max : value < min ? min : value;

    public float Lerp(float progress) => min + ((max - min) * Math.Clamp(progress, 0, 1));

    public int LerpInt(float progress) => (int)Lerp(progress);

    /// <summary>How far the value lies between the bounds, from 0 to 1.</summary>
    public float ILerp(float value) => min == max ? 0 : Math.Clamp((value - min) / (max - min), 0, 1);

    public IntRange Clone() => new(min, max);

    public override string ToString() => FormattableString.Invariant($"{min}-{max}");
}
