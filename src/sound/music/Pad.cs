/*
 * Crossfades between two four-note chords of detuned saws, one oscillator per note and side. Play
 * swaps the chords and retunes the incoming one; Run raises it, lowers the other and sends both
 * through filters that wander slowly. Play has to come first, as the notes have no pitch until
 * then.
 */
namespace VortaRun.Sound;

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
        current = 1 - current;
        // Skips entry 0 and reads the next four, so a shorter array than five throws.
        chords[current].Tune(keys.AsSpan(1));
    }

    public (float Left, float Right) Run()
    {
        if (--untilTuning < 0)
        {
            untilTuning = 64;
            var light = drift.Sine(0.07f * 64);
            // Left and right swing oppositely between 650 and 1850 Hz, which moves the brightness
            // across the stereo field.
            left.Tune(1250 + 600 * light, 0.7f);
            right.Tune(1250 - 600 * light, 0.7f);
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
            for (var i = 0; i < Notes; i++)
            {
                left[i] = new(phase + 0.21f * i);
                // Staggered phases keep the saws from jumping together, which would make a sharp
                // edge.
                right[i] = new(phase + 0.5f + 0.17f * i);
            }
        }

        public void Tune(ReadOnlySpan<int> keys)
        {
            for (var i = 0; i < Notes; i++)
            {
                hertz[i] = Shape.Hertz(keys[i]);
            }
        }

        public (float Left, float Right) Run(float fade)
        {
            // The clamp lets Run be called with the same fade for ever: a chord rests at 1 or 0
            // after 1.4 seconds.
            level = Math.Clamp(level + fade, 0, 1);
            if (level == 0)
            {
                return default;
            }
            float ownLeft = 0, ownRight = 0;
            for (var i = 0; i < Notes; i++)
            {
                // A note of 200 Hz sounds at 199.5 on the left and 200.5 on the right, which
                // widens it.
                ownLeft += left[i].Saw(hertz[i] * 0.9975f);
                ownRight += right[i].Saw(hertz[i] * 1.0025f);
            }
            // Eases in and out; at level 0.5 the result is half of 0.16, so crossing chords keep
            // an even strength.
            var strength = level * level * (3 - 2 * level) * 0.16f;
            return (ownLeft * strength, ownRight * strength);
        }
    }
}
