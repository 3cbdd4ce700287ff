namespace VortaRun.Engine;

/// <summary>A value that each particle is born with: fixed, by chance between two, or following one or two curves over the effect's time.</summary>
public sealed class ParticleRange
{
    private readonly Curve low;
    private readonly Curve high;

    private ParticleRange(Curve low, Curve high)
    {
        (this.low, this.high) = (low, high);
        Largest = MathF.Max(low.LargestKeyValue, high.LargestKeyValue);
    }

    /// <summary>The largest value that a particle can get, judged by the curves' keys.</summary>
    public float Largest { get; }

    public static ParticleRange Between(float low, float high) => new(Curve.Constant(low), Curve.Constant(high));

    public static ParticleRange Along(Curve curve) => new(curve, curve);

    public static ParticleRange Between(Curve low, Curve high) => new(low, high);

    public static implicit operator ParticleRange(float value) => Between(value, value);

    /// <param name="progress">Part of the effect's time that has passed.</param>
    /// <param name="chance">0 gives the lower, 1 the higher of two values.</param>
    public float Choose(float progress, float chance) => float.Lerp(low.Evaluate(progress), high.Evaluate(progress), chance);
}
