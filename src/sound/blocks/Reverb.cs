namespace VortaRun.Sound;

/// <summary>The sound of a room: a net of echoes that feed each other.</summary>
internal sealed class Reverb
{
    private const int Lines = 8;

    private static readonly int[] Lengths = [1187, 1361, 1597, 1811, 2083, 2411, 2707, 3041];

    private readonly DelayLine[] lines = new DelayLine[Lines];
    private readonly float[] gains = new float[Lines];
    private readonly float[] heard = new float[Lines];
    private readonly float dampening;

    /// <param name="size">1 is a hall; a garage is about 0.5.</param>
    /// <param name="seconds">Until nothing is left.</param>
    /// <param name="brightness">From 0, cloth, to 1, bare steel.</param>
    public Reverb(float size, float seconds, float brightness = 0.5f)
    {
        dampening = 0.15f + 0.8f * brightness;
        for (var i = 0; i < Lines; i++)
        {
            var length = (int)(Lengths[i] * size);
            lines[i] = new DelayLine(length);
            gains[i] = MathF.Pow(0.001f, length / (seconds * Format.Rate));
        }
    }

    /// <summary>What the room answers to the next frame.</summary>
    public (float Left, float Right) Run(float left, float right)
    {
        float sum = 0;
        for (var i = 0; i < Lines; i++)
        {
            heard[i] += (lines[i].Oldest * gains[i] - heard[i]) * dampening;
            sum += heard[i];
        }
        var shared = sum * 2 / Lines;
        float outLeft = 0, outRight = 0;
        for (var i = 0; i < Lines; i += 2)
        {
            lines[i].Put(left + heard[i] - shared + 1e-18f);
            lines[i + 1].Put(right + heard[i + 1] - shared + 1e-18f);
            outLeft += heard[i];
            outRight += heard[i + 1];
        }
        return (outLeft * 0.35f, outRight * 0.35f);
    }
}
