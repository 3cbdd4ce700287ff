/*
 * Builds engine sound sample by sample. Render smooths speed and load with Follow, lets Turn drop
 * explosions into one of two exhausts as they fall due, then mixes both pipes with the forced air.
 * Follow has to run before Turn, which divides by a step made from the smoothed speed. The pipes,
 * the forcing and the strengths draw from one noise generator, so the order of those draws shapes
 * the sound.
 */
namespace VortaRun.Sound;

/// <summary>An engine from its explosions on: each cylinder fires once in two turns into one of two pipes.</summary>
internal sealed class CombustionVoice : MotorVoice
{
    /// <summary>Samples after which what changes slowly is worked out anew.</summary>
    private const int Pause = 32;

    private readonly CombustionKind kind;
    private readonly Noise noise;
    private readonly Exhaust left;
    private readonly Exhaust right;
    private readonly Forcing forcing;
    private readonly float[] strengths;
    private float cycle;
    private int next;
    private int untilUpdate;

    public CombustionVoice(CombustionKind kind, uint seed)
    {
        this.kind = kind;
        noise = new(seed);
        left = new(kind, kind.Pipe, noise);
        // No two pipes are quite alike.
        right = new(kind, kind.Pipe * 1.13f, noise);
        forcing = new(kind, noise);
        strengths = new float[kind.Firing.Length];
        for (var i = 0; i < strengths.Length; i++)
        {
            strengths[i] = 1 + noise.Next() * kind.Roughness;
        }
    }

    protected internal override bool Render(Span<float> frames)
    {
        for (var i = 0; i < frames.Length; i += 2)
        {
            Follow();
            // The count starts at zero, so the very first sample tunes the pipes; Fire needs the
            // decay factors that Update sets.
            if (--untilUpdate <= 0)
            {
                untilUpdate = Pause;
                left.Update(SmoothRpm, SmoothLoad);
                right.Update(SmoothRpm, SmoothLoad);
                forcing.Update(SmoothRpm, SmoothLoad);
            }
            Turn();
            float ownLeft = left.Run(), ownRight = right.Run(), air = forcing.Run();
            frames[i] = (ownLeft + ownRight * 0.45f) * kind.Gain + air;
            frames[i + 1] = (ownRight + ownLeft * 0.45f) * kind.Gain + air;
        }
        return true;
    }

    private void Turn()
    {
        var step = SmoothRpm / (120f * Format.Rate);
        cycle += step;
        // The cycle runs from 0 to 1 in two turns, 50 times a second at 6000 rpm; four cylinders
        // fall due at 0.25, 0.5, 0.75 and 1.
        var due = (float)(next + 1) / strengths.Length;
        if (cycle < due)
        {
            return;
        }
        var strength = strengths[next] * (0.6f + 0.4f * SmoothLoad) * (1 + noise.Next() * kind.Roughness * 0.5f);
        // When coasting fast, fuel burns late and only now and then.
        if (SmoothLoad < 0.25f && SmoothRpm > 3000 && noise.Chance(0.06f))
        {
            strength *= 2.5f;
        }
        (kind.Firing[next] == 'L' ? left : right).Fire(strength, late: (cycle - due) / step);
        if (++next == strengths.Length)
        {
            next = 0;
            // Taking 1 away, not setting zero, keeps the overshoot, so the firing rate stays
            // exact.
            cycle -= 1;
        }
    }
}
