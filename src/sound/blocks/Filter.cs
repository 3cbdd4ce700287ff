namespace VortaRun.Sound;

/// <summary>Splits a signal at a frequency into what lies below, around and above it.</summary>
internal sealed class Filter
{
    private float slope;
    private float damping;
    private float scale;
    private float first;
    private float second;

    public Filter(float hertz = 1000, float resonance = 0.7f) => Tune(hertz, resonance);

    public float Low { get; private set; }

    public float Band { get; private set; }

    public float High { get; private set; }

    /// <summary>Moves the frequency; may be done at any moment.</summary>
    public void Tune(float hertz, float resonance)
    {
        slope = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, Format.Rate * 0.45f) / Format.Rate);
        damping = 1 / resonance;
        scale = 1 / (1 + slope * (slope + damping));
    }

    public void Run(float input)
    {
        High = (input - (damping + slope) * first - second) * scale;
        Band = slope * High + first;
        Low = slope * Band + second;
        first = slope * High + Band;
        second = slope * Band + Low;
        // Denormal numbers would slow the processor down a hundredfold in every silence.
        first += 1e-18f;
        second += 1e-18f;
    }

    public float RunLow(float input)
    {
        Run(input);
        return Low;
    }

    /// <summary>What lies around the frequency, at the level that it came in with.</summary>
    public float RunBand(float input)
    {
        Run(input);
        return Band * damping;
    }

    public float RunHigh(float input)
    {
        Run(input);
        return High;
    }
}
