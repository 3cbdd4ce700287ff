/*
 * Builds the sounds of gear changes, nitro, skidding tyres and exhaust, plus a siren and braking,
 * as a table of recordings. Each entry gives a name, a length in seconds, a loudness and a
 * function that lays layers on a tape; the longer functions are helpers below the table. A layer
 * that outlasts its tape is cut at the end, unless the tape is a loop. A room takes in only what
 * was laid before it, so AddRoom comes last.
 */
namespace VortaRun.Sound;

/// <summary>What a car does beside its engine: shifting, burning nitro and rubber, and the law behind it.</summary>
internal static class CarSounds
{
    /// <summary>
    /// Counts the recordings, exhaust1 to exhaust5, and not the bangs in each, which Pop works out
    /// from the number.
    /// </summary>
    private const int ExhaustPops = 5;

    public static readonly Recording[] All =
    [
        new("Sounds/gear_shift", 0.35, Loudness.Car, tape =>
        {
            Clack(tape, 0, 1);
            Clack(tape, 0.055, 0.7f);
            tape.Air(0.02, 0.25f, (2600, 900), 0.3f, top: 0.2f);
        }),
        new("Sounds/gear_shift_perfect", 0.6, Loudness.Car, tape =>
        {
            Clack(tape, 0, 1.2f);
            tape.Air(0.015, 0.5f, (900, 5200), 0.55f, top: 0.35f, resonance: 4);
            tape.Note(0.02, 81, 0.4f, 0.16f, glass: 0.3f);
        }),
        new("Sounds/gear_shift_late", 0.5, Loudness.Car, tape =>
        {
            Scrape(tape);
            Clack(tape, 0.24, 1);
        }),
        new("Sounds/gear_shift_early", 0.55, Loudness.Car, tape =>
        {
            Clack(tape, 0, 0.6f);
            Bog(tape);
        }),
        Nitro("Sounds/snd_nitro2sec", 2),
        Nitro("Sounds/snd_nitro3sec", 3),
        new("Sounds/wheelspin1", 1.1, Loudness.Tyres, tape => tape.Squeal(0, 1.1f, (620, 540), 1, top: 0.15f)),
        new("Sounds/wheelspin2", 1.7, Loudness.Tyres, tape =>
        {
            tape.Squeal(0, 1.6f, (760, 600), 1, top: 0.12f, pan: -0.2f);
            tape.Squeal(0.03, 1.4f, (905, 660), 0.6f, top: 0.1f, pan: 0.2f);
        }),
        .. Enumerable.Range(1, ExhaustPops).Select(number => new Recording($"Sounds/exhaust{number}", 0.5, Loudness.Car, tape => Pop(tape, number))),
        new("Sounds/siren", 4, Loudness.Race, Wail, isLoop: true),
        new("Sounds/braking1", 1.5, Loudness.Race, tape => tape.Squeal(0, 1.45f, (1150, 780), 1, top: 0.3f, pan: -0.15f)),
        new("Sounds/braking2", 1.3, Loudness.Race, tape => tape.Squeal(0, 1.25f, (980, 700), 1, top: 0.25f, pan: 0.15f)),
    ];

    /// <summary>
    /// The level scales all three layers alike, so a clack gets harder or softer without changing
    /// its pitch or length.
    /// </summary>
    private static void Clack(Tape tape, double start, float level)
    {
        tape.Thump(start, (330, 105), 0.07f, 1.1f * level);
        tape.Metal(start, 1180, 0.05f, 0.6f * level);
        tape.Metal(start + 0.004, 1910, 0.035f, 0.35f * level);
    }

    /// <summary>Teeth that do not mesh.</summary>
    private static void Scrape(Tape tape)
    {
        var noise = tape.NewNoise();
        var steel = new Filter(1450, 3);
        var teeth = new Oscillator();
        // The saw, cut off below zero, lets the noise through in bursts that slow from 150 to
        // about 99 a second (150 - 190 * 0.27); the 0.35 keeps some hiss between them.
        tape.Add(0, 0.27, time =>
            steel.RunBand(noise.Next()) * (0.35f + MathF.Max(0, teeth.Saw(150 - 190 * time))) * Shape.Swell(time / 0.27f, 0.6f) * 2.4f);
    }

    /// <summary>The engine falls out of its power and gasps.</summary>
    private static void Bog(Tape tape)
    {
        var gasp = new Oscillator();
        var dull = new Filter(420, 1.2f);
        tape.Add(0.03, 0.5, time => dull.RunLow(gasp.Saw(Shape.Glide(120, 52, time / 0.5f))) * Shape.Swell(time / 0.5f, 0.15f) * 1.6f);
    }

    private static void Pop(Tape tape, int number)
    {
        // A seed made from the number gives each exhaust its own bangs, and the same ones on every
        // run.
        var chance = new Noise((uint)number * 31);
        // Numbers 1 to 5 give 2, 3, 1, 2 and 3 bangs.
        var pops = 1 + number % 3;
        for (var i = 0; i < pops; i++)
        {
            var weight = 1 - 0.3f * i;
            // Abs keeps the shift from going below zero: a first bang before the start would give
            // Tape.Add a negative index.
            var start = 0.065 * i + 0.01 * Math.Abs(chance.Next());
            tape.Thump(start, (chance.Between(190, 280), 60), 0.1f, weight);
            tape.Air(start, 0.13f, (chance.Between(1300, 2400), 280), weight, top: 0.03f, resonance: 0.7f);
        }
        tape.AddRoom(0.5f, 0.5f, 0.25f, brightness: 0.3f);
    }

    /// <summary>A valve opens, gas burns as long as the bottle lasts, the valve shuts.</summary>
    private static Recording Nitro(string name, float length) => new(name, length, Loudness.Car, tape =>
    {
        var noise = tape.NewNoise();
        var flutter = new Filter(22, 1);
        var roar = new Filter(420, 1.1f);
        var jet = new Filter(2300, 2.2f);
        Oscillator scream = new();
        // With a length of 2 the gas burns for 1.75 s, from 0.02 to 1.77, and so still overlaps
        // the closing hiss that starts at 1.7.
        var burning = length - 0.25f;
        tape.Thump(0, (240, 48), 0.35f, 0.6f);
        tape.Air(0, 0.22f, (6500, 1500), 0.5f, top: 0.05f);
        tape.Add(0.02, burning, time =>
        {
            float progress = time / burning, white = noise.Next();
            jet.Tune(Shape.Glide(1500, 2700, progress), 2.2f);
            var gas = roar.RunBand(white) * 1.6f + jet.RunBand(white) * 0.8f + scream.Sine(Shape.Glide(610, 900, progress)) * 0.05f;
            // Rises within 60 ms, sinks towards 60% during the burn and falls to nothing over the
            // last 120 ms.
            var pressure = MathF.Min(time / 0.06f, 1) * (1 - 0.4f * progress) * MathF.Min((burning - time) / 0.12f, 1);
            return gas * (1 + flutter.RunLow(noise.Next()) * 6) * pressure;
        });
        tape.Air(length - 0.3, 0.25f, (5200, 1400), 0.3f, top: 0.1f);
    });

    /// <summary>Two whole rises and falls, so that the end meets the beginning.</summary>
    private static void Wail(Tape tape)
    {
        var horn = new Filter(1300, 1.2f);
        var wave = new Oscillator();
        // The cosine takes 2 s a turn, so 4 s hold two, from 620 Hz up to 1280 and back. Another
        // length must be a multiple of 2 s, or the pitch jumps where the loop closes.
        tape.Add(0, 4, time => horn.RunBand(wave.Saw(950 - 330 * MathF.Cos(time * MathF.PI))));
        tape.AddRoom(1, 1.4f, 0.2f);
    }
}
