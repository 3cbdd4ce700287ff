namespace VortaRun.Sound;

/// <summary>What speed itself sounds like to the driver: air that tears at the body, and tyres on a wet road.</summary>
internal static class RoadSounds
{
    private const float Length = 5;
    private const float Seam = 0.8f;

    public static readonly Recording[] All =
    [
        new("Sounds/wind", Length, Loudness.Road, static tape => Flow(tape, (240, 0.7f, 1), (620, 0.9f, 0.7f), (1700, 0.8f, 0.16f)), isLoop: true),
        new("Sounds/tyres", Length, Loudness.Road, static tape => Flow(tape, (135, 2.2f, 1), (330, 1.4f, 0.6f), (2300, 0.9f, 0.11f)), isLoop: true),
    ];

    /// <summary>Noise in some bands that never repeats for the ear: each end fades into its own beginning.</summary>
    private static void Flow(Tape tape, params (float Hertz, float Resonance, float Level)[] bands)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            var noise = tape.NewNoise();
            var gusts = new Filter(2.5f, 0.7f);
            var filters = bands.Select(band => new Filter(band.Hertz, band.Resonance)).ToArray();
            var ear = side * 0.8f;
            tape.Add(
                0,
                Length + Seam,
                time =>
                {
                    var sound = 0f;
                    for (var i = 0; i < bands.Length; i++)
                    {
                        sound += filters[i].RunBand(noise.Next()) * bands[i].Level;
                    }
                    var (rise, fall) = (MathF.Min(time / Seam, 1), MathF.Min((Length + Seam - time) / Seam, 1));
                    return sound * (1 + gusts.RunLow(noise.Next()) * 25) * MathF.Sin(MathF.Min(rise, fall) * MathF.PI / 2);
                },
                _ => ear);
        }
    }
}
