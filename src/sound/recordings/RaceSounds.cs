/*
 * Builds the sounds of the countdown, the finish, winning and losing as a table of recordings.
 * Most are layers of notes, thumps and air, while the two endings run an engine voice through
 * PassBy, which steers its speed, place and volume as the tape advances. Several cars or layers
 * can share a tape, since each is added to what is there. The room comes last, so that it echoes
 * all of them.
 */
namespace VortaRun.Sound;

/// <summary>What belongs to a race as a whole: its lights, its end and the way out of it.</summary>
internal static class RaceSounds
{
    public static readonly Recording[] All =
    [
        new("Sounds/countdown", 0.3, Loudness.Race, tape => Lamp(tape, key: 64, ring: 0.25f)),
        new("Sounds/countdown_go", 0.9, Loudness.Race, tape =>
        {
            Lamp(tape, key: 76, ring: 0.8f);
            tape.Thump(0, (160, 50), 0.3f, 0.9f);
        }),
        new("Sounds/even_ending", 3.6, Loudness.Finish, tape =>
        {
            PassBy(tape, 0.1f, 1, rpm: 4300, drop: 0.72f, length: 3.2f);
            // The second car is nearest 0.2 s after the first and turns at other revs, so the two
            // are heard apart.
            PassBy(tape, -0.3f, 1.2f, rpm: 4700, drop: 0.7f, length: 3.4f);
            tape.Thump(0, (90, 36), 1.5f, 0.5f);
            tape.AddRoom(1, 2.4f, 0.35f, brightness: 0.35f);
        }),
        new("Sounds/uneven_ending", 3, Loudness.Finish, tape =>
        {
            PassBy(tape, 0.2f, 0.55f, rpm: 7200, drop: 0.62f, length: 2.6f);
            tape.Air(0.25, 0.8f, (2600, 420), 0.25f, top: 0.35f, pan: (-0.7f, 0.7f));
            tape.AddRoom(0.9f, 1.3f, 0.2f, brightness: 0.4f);
        }),
        new("Sounds/finish", 1.8, Loudness.Engine, tape =>
        {
            tape.Air(0.05, 0.6f, (300, 3600), 0.8f, top: 0.7f, pan: (-0.8f, 0.8f));
            tape.Thump(0.25, (190, 42), 0.8f, 1.1f);
            tape.Metal(0.25, 392, 0.7f, 0.25f);
            tape.AddRoom(1, 1.6f, 0.3f);
        }),
        new("Sounds/won", 4.4, Loudness.Finish, tape =>
        {
            tape.Thump(0, (170, 40), 0.9f, 0.8f);
            ReadOnlySpan<float> chord = [50, 62, 69, 74, 78, 81];
            for (var i = 0; i < chord.Length; i++)
            {
                // Six seconds is more than the tape holds: the length sets how slowly a note dies
                // away, and the tape's end cuts it off while it still sounds.
                tape.Note(0.06 * i, chord[i], 6, 0.3f, i % 2 == 0 ? -0.3f : 0.3f);
            }
            Cheer(tape);
            tape.AddRoom(1, 2, 0.3f);
        }),
        new("Sounds/lost", 4, Loudness.Engine, tape =>
        {
            tape.Thump(0, (95, 34), 1.2f, 0.25f);
            ReadOnlySpan<float> steps = [57, 53, 50];
            for (var i = 0; i < steps.Length; i++)
            {
                // Three falling notes move from left over the middle to right, at -0.2, 0 and 0.2;
                // a fourth would go on further right.
                tape.Note(0.35 * i, steps[i], 7, 0.35f, 0.2f * (i - 1), glass: 0.2f);
            }
            tape.Air(0.1, 3.6f, (900, 170), 0.8f, top: 0.15f);
            tape.AddRoom(1, 2, 0.3f, brightness: 0.2f);
        }),
    ];

    /// <summary>The people behind the barriers, who have seen who was first.</summary>
    private static void Cheer(Tape tape)
    {
        // Each side gets layers with noise of their own, so the crowd sounds wide and not like one
        // source in the middle.
        for (var side = -1; side <= 1; side += 2)
        {
            tape.Air(0, 4.2f, (620, 480), 1.4f, top: 0.15f, pan: (side, side * 0.5f), resonance: 2);
            tape.Air(0.05, 3.8f, (1150, 980), 1.2f, top: 0.2f, pan: (side * 0.5f, side), resonance: 2.5f);
            tape.Air(0.2, 3, (2300, 1900), 0.5f, top: 0.2f, pan: (side, side), resonance: 3);
        }
    }

    /// <summary>A relay closes and a big lamp hums up.</summary>
    private static void Lamp(Tape tape, float key, float ring)
    {
        tape.Metal(0, 1500, 0.03f, 0.35f);
        tape.Note(0.003, key, ring, 0.6f, glass: 0.5f);
        // The same note an octave lower, with less glass, gives the lamp its body.
        tape.Note(0.003, key - 12, ring, 0.4f, glass: 0.2f);
    }

    /// <summary>A car goes past the listener: loudest in the middle, and lower from there on.</summary>
    private static void PassBy(Tape tape, float side, float nearest, float rpm, float drop, float length)
    {
        // The revs are also the seed, so cars with different revs differ in their chance as well.
        var motor = new CombustionVoice(new() { Firing = "LRRLRLLR" }, seed: (uint)rpm) { Load = 1.2f };
        tape.Add(motor, time =>
        {
            // Runs from -1 at the start through 0 when the car is nearest, and on beyond; nearest
            // must therefore be above zero.
            var way = (time - nearest) / nearest;
            // A smooth step from full revs to the dropped share: 4300 with a drop of 0.72 is
            // nearly 4300 at first, 3698 as the car passes and close to 3096 after it.
            motor.Rpm = rpm * (1 - (1 - drop) / (1 + MathF.Exp(-way * 9)));
            motor.Pan = Math.Clamp(way, -0.8f, 0.8f) + side;
            // The volume is 0.375 at the start and 1 at the nearest point; the clamp fades the
            // last second before length and keeps silence after it.
            return 0.6f / (0.6f + way * way) * Math.Clamp(length - time, 0, 1);
        });
    }
}
