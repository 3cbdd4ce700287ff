namespace VortaRun.Sound;

/// <summary>Gives back what was put in a fixed number of samples ago.</summary>
internal sealed class DelayLine(int length)
{
    private readonly float[] samples = new float[Math.Max(length, 1)];
    private int place;

    /// <summary>The oldest sample, whose place the next one takes.</summary>
    public float Oldest => samples[place];

    public void Put(float sample)
    {
        samples[place] = sample;
        place = place + 1 == samples.Length ? 0 : place + 1;
    }
}
