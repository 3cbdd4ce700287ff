namespace VortaRun.Sound;

/// <summary>What presses air into an engine: a turbocharger's whistle and sigh, or a compressor's howl.</summary>
internal sealed class Forcing(CombustionKind kind, Noise noise)
{
    private readonly Filter sigh = new(2600, 0.8f);
    private readonly Filter flutter = new(1700, 1.6f);
    private Oscillator surge;
    private Oscillator whistle;
    private Oscillator howl;
    private Oscillator overtone;
    private float speed;
    private float rpm;
    private float load;
    private float release;

    public void Update(float newRpm, float newLoad)
    {
        rpm = newRpm;
        load = newLoad;
        speed += (load * Math.Clamp(rpm / 5500, 0, 1) - speed) * 0.0025f;
        // Let go at full pressure, the air has to leave by another way.
        if (load < 0.25f && speed > 0.45f)
        {
            release = speed;
            speed *= 0.35f;
        }
    }

    public float Run()
    {
        float sound = 0;
        if (kind.Turbo > 0)
        {
            release *= 0.99993f;
            sound += whistle.Sine(1500 + 3200 * speed + rpm * 0.15f) * speed * speed * 0.012f * kind.Turbo;
            var air = noise.Next();
            // The air that finds no way out beats against the blades, ever more slowly.
            var beat = MathF.Max(surge.Sine(12 + 22 * release) + 0.2f, 0);
            sound += (sigh.RunBand(air) * (release * 0.05f + speed * 0.03f) + flutter.RunBand(air) * beat * release * 0.34f) * kind.Turbo;
        }
        if (kind.Compressor > 0)
        {
            var hertz = rpm / 60 * 12.4f;
            sound += (howl.Sine(hertz) + 0.5f * overtone.Sine(hertz * 2.01f)) * (0.2f + load) * 0.03f * kind.Compressor;
        }
        return sound;
    }
}
