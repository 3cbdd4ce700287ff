namespace VortaRun.Sound;

/// <summary>Turns the whole mix down for a moment rather than letting it clip.</summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.95f;
    private const float Release = 1 / (0.25f * Format.Rate);

    private float gain = 1;

    /// <summary>Limits the frames while the master volume goes from one value to another.</summary>
    public void Run(Span<float> frames, float fromVolume, float toVolume)
    {
        float volume = fromVolume, step = (toVolume - fromVolume) * 2 / frames.Length;
        for (var i = 0; i < frames.Length; i += 2)
        {
            volume += step;
            float left = frames[i] * volume, right = frames[i + 1] * volume;
            var peak = MathF.Max(MathF.Abs(left), MathF.Abs(right));
            gain = MathF.Min(gain + (1 - gain) * Release, peak > Ceiling ? Ceiling / peak : 1);
            frames[i] = left * gain;
            frames[i + 1] = right * gain;
        }
    }
}
