/*
 * Plays up to six struck notes at once from a ring of bell structs: Play overwrites the oldest
 * slot, and Run adds up those still loud enough to hear.
 */
namespace VortaRun.Sound;

/// <summary>The melody's instrument: glass bars over a long echo.</summary>
internal sealed class Bells(float glass)
{
    private const int Most = 6;

    private readonly Bell[] bells = new Bell[Most];
    private int next;

    public void Play(float key, float strength, float pan)
    {
        bells[next] = new() { Hertz = Shape.Hertz(key), Level = strength * 0.3f, Brightness = glass * strength, Pan = pan };
        next = (next + 1) % Most;
    }

    public (float Left, float Right) Run()
    {
        float left = 0, right = 0;
        for (var i = 0; i < Most; i++)
        {
            // By reference, since Run changes phase and levels inside the struct; a copy would
            // leave the bell standing still.
            ref var bell = ref bells[i];
            // Unused slots have level 0 and are skipped. A full strike starts at 0.3 and passes
            // this limit after about 133,000 samples.
            if (bell.Level > 0.0001f)
            {
                var sound = bell.Run();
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
            // Brightness fades faster than level, so the tone grows purer as it rings.
            Brightness *= 0.9998f;
            var turn = phase * MathF.Tau;
            return MathF.Sin(turn + Brightness * MathF.Sin(turn * 4)) * Level * attack;
        }
    }
}
