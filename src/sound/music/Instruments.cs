/*
 * Holds the instruments of the band, each making one sample per call of Run. Striking or playing
 * only sets state, and the sound and its decay come from the Run calls that follow, so Run has to
 * be called once for each sample, even in silence. Decay factors are per sample and therefore
 * depend on the sample rate. The echo differs in that it takes a signal in and returns only its
 * repeats.
 */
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
        // A fresh oscillator starts each beat at the same point of the wave, so that beats sound
        // alike.
        wave = new();
        drop = 1;
        level = strength;
        Presence = strength;
    }

    public float Run()
    {
        drop *= 0.9988f;
        level *= 0.99975f;
        // Falls more slowly than the level, so whatever is ducked by it recovers after the drum
        // itself has mostly faded.
        Presence *= 0.99982f;
        // The pitch drops from about 139 Hz at the strike towards 44 Hz, which gives the beat its
        // thump.
        return wave.Sine(44 + 95 * drop) * level * 1.1f;
    }
}

/// <summary>Small metal, struck lightly.</summary>
internal sealed class Ticks
{
    private readonly Noise noise = new(77);
    private readonly Filter body = new(5200, 2);
    private float level;
    private float fade = 0.999f;

    public void Strike(float strength, Noise chance)
    {
        level = strength;
        // Length and colour are drawn anew from the caller's generator, so repeated ticks differ;
        // the hiss itself comes from the private one.
        fade = chance.Between(0.9985f, 0.9993f);
        body.Tune(chance.Between(3600, 7200), 2.2f);
    }

    public float Run()
    {
        level *= fade;
        return body.RunBand(noise.Next()) * level * 0.22f;
    }
}

/// <summary>A round bass that slides a little into each note.</summary>
internal sealed class Bass
{
    private readonly Filter filter = new(220, 0.8f);
    private Oscillator deep;
    private Oscillator edge;
    private float hertz = 40;
    private float wanted = 40;
    private float level;
    private float wantedLevel;

    public void Play(float key)
    {
        wanted = Shape.Hertz(key);
        wantedLevel = 1;
    }

    public float Run()
    {
        hertz += (wanted - hertz) * 0.002f;
        wantedLevel *= 0.999965f;
        // The level follows a target that is itself fading, so a new note swells over a few
        // hundred samples where a jump would click.
        level += (wantedLevel - level) * 0.004f;
        return (deep.Sine(hertz) * 0.6f + filter.RunLow(edge.Saw(hertz)) * 0.45f) * level;
    }
}

/// <summary>Slow chords, each fading in while the last one fades out.</summary>
internal sealed class Pad
{
    private const int Notes = 4;
    private const float Fade = 1 / (1.4f * Format.Rate);

    private readonly Chord[] chords = [new(0), new(0.37f)];
    private readonly Filter left = new(900, 0.7f);
    private readonly Filter right = new(900, 0.7f);
    private Oscillator drift;
    private int current;
    private int untilTuning;

    public void Play(int[] keys)
    {
        // The two chords take turns: the one fading out is retuned and becomes the current one. It
        // has fallen silent only if 1.4 seconds have passed since the last change; sooner, its
        // pitch jumps audibly.
        current = 1 - current;
        // Entry 0 is left out, so the array needs at least five keys; further ones are ignored.
        chords[current].Tune(keys.AsSpan(1));
    }

    public (float Left, float Right) Run()
    {
        if (--untilTuning < 0)
        {
            untilTuning = 64;
            // The drift moves once per retuning, not once per sample, so its 0.07 Hz is multiplied
            // by about the samples between. The sides open and close in opposition, between 430
            // and 1270 Hz.
            float light = drift.Sine(0.07f * 64);
            left.Tune(850 + 420 * light, 0.7f);
            right.Tune(850 - 420 * light, 0.7f);
        }
        var (ownLeft, ownRight) = chords[current].Run(Fade);
        var (oldLeft, oldRight) = chords[1 - current].Run(-Fade);
        return (left.RunLow(ownLeft + oldLeft), right.RunLow(ownRight + oldRight));
    }

    private sealed class Chord
    {
        private readonly Oscillator[] left = new Oscillator[Notes];
        private readonly Oscillator[] right = new Oscillator[Notes];
        private readonly float[] hertz = new float[Notes];
        private float level;

        public Chord(float phase)
        {
            for (int i = 0; i < Notes; i++)
            {
                left[i] = new(phase + 0.21f * i);
                right[i] = new(phase + 0.5f + 0.17f * i);
            }
        }

        public void Tune(ReadOnlySpan<int> keys)
        {
            for (int i = 0; i < Notes; i++)
            {
                hertz[i] = Shape.Hertz(keys[i]);
            }
        }

        public (float Left, float Right) Run(float fade)
        {
            level = Math.Clamp(level + fade, 0, 1);
            // A silent chord skips its eight oscillators, whose phases simply wait.
            if (level == 0)
            {
                return default;
            }
            float ownLeft = 0, ownRight = 0;
            for (int i = 0; i < Notes; i++)
            {
                ownLeft += left[i].Saw(hertz[i] * 0.9975f);
                ownRight += right[i].Saw(hertz[i] * 1.0025f);
            }
            // An S-shaped curve: levels 0.25 and 0.75 give 0.156 and 0.844 before the last factor,
            // so two chords in mid-change still add up to a steady whole.
            float strength = level * level * (3 - 2 * level) * 0.16f;
            return (ownLeft * strength, ownRight * strength);
        }
    }
}

/// <summary>The melody's instrument: glass bars over a long echo.</summary>
internal sealed class Bells(float glass)
{
    private const int Most = 6;

    private readonly Bell[] bells = new Bell[Most];
    private int next;

    public void Play(float key, float strength, float pan)
    {
        // The seventh note replaces the first, even if that one still rings.
        bells[next] = new() { Hertz = Shape.Hertz(key), Level = strength * 0.3f, Brightness = glass * strength, Pan = pan };
        next = (next + 1) % Most;
    }

    public (float Left, float Right) Run()
    {
        float left = 0, right = 0;
        for (int i = 0; i < Most; i++)
        {
            ref var bell = ref bells[i];
            if (bell.Level > 0.0001f)
            {
                float sound = bell.Run();
                left += sound * (1 - bell.Pan);
                right += sound * (1 + bell.Pan);
            }
        }
        return (left, right);
    }

    private struct Bell
    {
        public float Hertz;
        public float Level;
        public float Brightness;
        public float Pan;
        private float phase;
        private float attack;

        public float Run()
        {
            phase += Hertz / Format.Rate;
            phase -= MathF.Floor(phase);
            attack = MathF.Min(attack + 0.006f, 1);
            Level *= 0.99994f;
            Brightness *= 0.9998f;
            float turn = phase * MathF.Tau;
            // A second sine at four times the pitch bends the phase; as Brightness dies away, a
            // plain sine remains.
            return MathF.Sin(turn + Brightness * MathF.Sin(turn * 4)) * Level * attack;
        }
    }
}

/// <summary>Repeats that wander from side to side and grow duller.</summary>
internal sealed class Echo(int length)
{
    private readonly DelayLine left = new(length);
    private readonly DelayLine right = new(length);
    private float dullLeft;
    private float dullRight;

    public (float Left, float Right) Run(float ownLeft, float ownRight)
    {
        // Oldest is read before Put adds the new sample. Smoothing on the way round takes off more
        // treble with each repeat.
        dullLeft += (left.Oldest - dullLeft) * 0.3f;
        dullRight += (right.Oldest - dullRight) * 0.3f;
        // Each side feeds the other: a bell on the left returns there at 0.45, then on the right
        // at about 0.25. The factor 0.55 must stay below 1, or the repeats would grow.
        left.Put(ownLeft * 0.45f + dullRight * 0.55f);
        right.Put(ownRight * 0.45f + dullLeft * 0.55f);
        return (dullLeft, dullRight);
    }
}
