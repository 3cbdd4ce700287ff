namespace VortaRun.Sound;

/// <summary>One exhaust pipe: explosions go in, what stands behind the car hears the rest.</summary>
internal sealed class Exhaust(CombustionKind kind, float length, Noise noise)
{
    private const float SpeedOfHotSound = 480;
    private const float Reflection = -0.3f;

    private readonly DelayLine pipe = new((int)(2 * length / SpeedOfHotSound * Format.Rate));
    private readonly Filter body = new();
    private readonly Filter bark = new();
    private readonly Filter muffler = new();
    private readonly Filter rumble = new(28, 0.7f);
    private float rise;
    private float fall;
    private float riseKept;
    private float fallKept;
    private float echo;
    private float drive;
    private float hiss;
    private float loudness;

    /// <summary>An explosion, by so many samples before this one.</summary>
    public void Fire(float strength, float late)
    {
        rise += strength * MathF.Pow(riseKept, late);
        fall += strength * MathF.Pow(fallKept, late);
    }

    public void Update(float rpm, float load)
    {
        // The valve opens by the turn of the shaft, so its pulse shortens with speed.
        var pulse = Math.Clamp(10f / rpm, 0.001f, 0.006f);
        fallKept = MathF.Exp(-1 / (pulse * Format.Rate));
        riseKept = MathF.Exp(-1 / (pulse * (0.25f - 0.2f * load * kind.Edge) * Format.Rate));
        body.Tune(kind.Body + rpm * 0.006f, 1.6f);
        bark.Tune(kind.Bark * 1.5f + rpm * 0.08f, 0.8f);
        muffler.Tune((1300 + rpm * 0.25f + load * 2800) * (0.6f + 0.8f * kind.Edge), 0.6f);
        drive = 0.8f + load * (0.3f + 0.8f * kind.Edge);
        // Explosions that run into each other would otherwise grow weaker.
        loudness = 0.95f + rpm / 50000;
        hiss = 0.04f + 0.1f * load;
    }

    public float Run()
    {
        var pulse = fall - rise;
        rise *= riseKept;
        fall *= fallKept;
        var gas = pulse * (1 + noise.Next() * hiss);
        echo += (pipe.Oldest - echo) * 0.55f;
        var sound = gas + echo * Reflection;
        pipe.Put(sound);
        sound = sound * 0.45f + body.RunBand(sound) * 0.6f + bark.RunBand(sound) * (0.8f + 1.6f * kind.Edge);
        return muffler.RunLow(Shape.Saturate(rumble.RunHigh(sound) * drive)) * loudness;
    }
}
