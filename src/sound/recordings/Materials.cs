namespace VortaRun.Sound;

/// <summary>What the game's sounds are made of: struck metal, moving air, dull weight, rubber and clear notes.</summary>
internal static class Materials
{
    /// <summary>The overtones of a struck bar and how much sooner than its lowest note they die away.</summary>
    private static readonly (float Ratio, float Level, float Fade)[] Bar = [(1, 1, 1), (2.756f, 0.6f, 1.9f), (5.404f, 0.35f, 3.4f), (8.933f, 0.2f, 6)];

    private const int SamplesPerTuning = 16;

    /// <summary>Two hard things meet; what is struck rings on.</summary>
    public static void Metal(this Tape tape, double start, float hertz, float ring, float level, float pan = 0)
    {
        var noise = tape.NewNoise();
        var contact = new Filter(Math.Min(hertz * 2, 9000), 0.9f);
        tape.Add(
            start,
            ring,
            time =>
            {
                var sound = contact.RunBand(noise.Next()) * Shape.Decay(time, 0.006f) * 1.5f;
                foreach (var (ratio, strength, fade) in Bar)
                {
                    if (hertz * ratio < 16000)
                    {
                        sound += MathF.Sin(time * hertz * ratio * MathF.Tau) * strength * Shape.Decay(time, ring / fade);
                    }
                }
                return sound * level;
            },
            _ => pan);
    }

    /// <summary>Air that rushes past, its pitch and place moving from one value to another.</summary>
    /// <param name="top">The part of the time after which it is loudest.</param>
    public static void Air(
        this Tape tape, double start, float length, (float From, float To) hertz, float level, float top = 0.4f, (float From, float To) pan = default, float resonance = 1.3f)
    {
        var noise = tape.NewNoise();
        var filter = new Filter();
        var untilTuning = 0;
        tape.Add(
            start,
            length,
            time =>
            {
                var progress = time / length;
                if (--untilTuning < 0)
                {
                    // Tuning takes longer than all the rest, and nobody hears it pause.
                    untilTuning = SamplesPerTuning;
                    filter.Tune(Shape.Glide(hertz.From, hertz.To, progress), resonance);
                }
                return filter.RunBand(noise.Next()) * Shape.Swell(progress, top) * level * 2;
            },
            time => pan.From + (pan.To - pan.From) * time / length);
    }

    /// <summary>Something heavy lands: a low note that drops.</summary>
    public static void Thump(this Tape tape, double start, (float From, float To) hertz, float length, float level)
    {
        var wave = new Oscillator();
        tape.Add(start, length, time =>
            wave.Sine(hertz.To + (hertz.From - hertz.To) * Shape.Decay(time, length * 0.4f)) * Shape.Decay(time, length) * MathF.Min(time / 0.001f, 1) * level);
    }

    /// <summary>A clear note with a soft start; a little of a second one above it gives it glass.</summary>
    public static void Note(this Tape tape, double start, float key, float length, float level, float pan = 0, float glass = 0.8f)
    {
        var hertz = Shape.Hertz(key);
        tape.Add(
            start,
            length,
            time =>
            {
                var sparkle = MathF.Sin(time * hertz * 3.003f * MathF.Tau) * glass * Shape.Decay(time, length * 0.35f);
                return MathF.Sin(time * hertz * MathF.Tau + sparkle) * Shape.Decay(time, length) * MathF.Min(time / 0.004f, 1) * level;
            },
            _ => pan);
    }

    /// <summary>Tyres that slide: rubber sticks, lets go and sticks again, some hundred times a second.</summary>
    public static void Squeal(this Tape tape, double start, float length, (float From, float To) hertz, float level, float top = 0.2f, float pan = 0)
    {
        var noise = tape.NewNoise();
        var wander = new Filter(14, 0.7f);
        var voice = new Filter(1700, 1.1f);
        var smoke = new Filter(2600, 0.6f);
        Oscillator low = new(), high = new(0.3f);
        tape.Add(
            start,
            length,
            time =>
            {
                var progress = time / length;
                var pitch = Shape.Glide(hertz.From, hertz.To, progress) * (1 + wander.RunLow(noise.Next()) * 1.8f);
                var rubber = voice.RunBand(Shape.Saturate(low.Saw(pitch) + high.Saw(pitch * 1.493f) * 0.7f));
                return (rubber * 0.6f + smoke.RunBand(noise.Next()) * 0.5f) * Shape.Swell(progress, top) * level;
            },
            _ => pan);
    }
}
