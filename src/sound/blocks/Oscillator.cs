namespace VortaRun.Sound;

/// <summary>A wave that runs on smoothly while its pitch changes.</summary>
internal struct Oscillator(float phase = 0)
{
    private float phase = phase;

    public float Sine(float hertz)
    {
        Advance(hertz / Format.Rate);
        return MathF.Sin(phase * MathF.Tau);
    }

    public float Saw(float hertz)
    {
        var step = hertz / Format.Rate;
        Advance(step);
        var wave = 2 * phase - 1;
        // The jump is rounded off over two samples, or high notes would ring with false ones.
        if (phase < step)
        {
            var x = phase / step;
            wave -= x + x - x * x - 1;
        }
        else if (phase > 1 - step)
        {
            var x = (phase - 1) / step;
            wave -= x * x + x + x + 1;
        }
        return wave;
    }

    private void Advance(float step)
    {
        phase += step;
        phase -= MathF.Floor(phase);
    }
}
