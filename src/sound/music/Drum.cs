namespace VortaRun.Sound;

/// <summary>The deep, soft beat.</summary>
internal sealed class Drum
{
    private Oscillator wave;
    private float drop;
    private float level;

    /// <summary>How near the last beat is, from 1 down to 0.</summary>
    public float Presence { get; private set; }

    public void Strike(float strength)
    {
        wave = new();
        drop = 1;
        level = strength;
        Presence = strength;
    }

    public float Run()
    {
        drop *= 0.9988f;
        level *= 0.99975f;
        Presence *= 0.99982f;
        return wave.Sine(44 + 95 * drop) * level * 1.1f;
    }
}
