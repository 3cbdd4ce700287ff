/*
 * Sums sine waves at fixed multiples of the shaft's turns, one set for each side, and adds a hum
 * from the current and filtered noise as wind. Render calls Follow first in each frame, because
 * all pitches and levels there come from the smoothed speed and load.
 */
namespace VortaRun.Sound;

/// <summary>An electric motor: the poles that pass, the gears behind it and the switching of its current.</summary>
internal sealed class ElectricVoice(uint seed) : MotorVoice
{
    private static readonly (float Order, float Level)[] Orders =
        [(4, 0.5f), (8, 1), (12.02f, 0.45f), (16, 0.4f), (24, 0.3f), (37.1f, 0.14f)];

    private readonly Noise noise = new(seed);
    private readonly Filter air = new(900, 0.8f);
    private readonly Oscillator[] left = new Oscillator[Orders.Length];
    private readonly Oscillator[] right = new Oscillator[Orders.Length];
    /// <summary>
    /// Not readonly: Sine moves the oscillator's own state on, and a readonly struct would only
    /// advance a copy.
    /// </summary>
    private Oscillator current;

    protected internal override bool Render(Span<float> frames)
    {
        for (var i = 0; i < frames.Length; i += 2)
        {
            Follow();
            float turns = SmoothRpm / 60, strength = 0.12f + 0.88f * SmoothLoad;
            float ownLeft = 0, ownRight = 0;
            for (var order = 0; order < Orders.Length; order++)
            {
                var (multiple, level) = Orders[order];
                // Two motors, never quite at one speed.
                ownLeft += left[order].Sine(turns * multiple) * level;
                // At 6000 rpm the order 8 gives 800 Hz on the left and 803.2 Hz here, a slow
                // beating between the sides.
                ownRight += right[order].Sine(turns * multiple * 1.004f) * level;
            }
            var hum = current.Sine(3200 + turns * 2) * 0.018f * SmoothLoad;
            var wind = air.RunBand(noise.Next()) * 0.25f * Math.Clamp(SmoothRpm / 8000, 0, 1);
            frames[i] = (Shape.Saturate(ownLeft * strength * 0.9f) + hum) * 0.33f + wind * 0.3f;
            frames[i + 1] = (Shape.Saturate(ownRight * strength * 0.9f) + hum) * 0.33f + wind * 0.3f;
        }
        return true;
    }
}
