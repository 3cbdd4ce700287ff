namespace VortaRun.Sound;

/// <summary>Chance for sounds: white noise and random choices that repeat with their seed.</summary>
internal sealed class Noise(uint seed)
{
    private uint state = seed * 2654435761 | 1;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state / 2147483648f;
    }

    public float Between(float min, float max) => min + (max - min) * (Next() + 1) / 2;

    public bool Chance(float share) => Between(0, 1) < share;

    public T Pick<T>(T[] choices) => choices[Math.Min((int)Between(0, choices.Length), choices.Length - 1)];
}
