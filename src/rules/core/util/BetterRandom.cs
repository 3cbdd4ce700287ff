namespace VortaRun.Rules;

/// <summary>A seeded random generator that can be continued from its seed and the number of draws so far.</summary>
public sealed class BetterRandom
{
    private readonly Random generator;

    public BetterRandom()
        : this(Environment.TickCount)
    {
    }

    public BetterRandom(int seed, int state = 0)
    {
        Seed = seed;
        generator = new Random(seed);
        for (var i = 0; i < state; i++)
        {
            Next();
        }
    }

    public int Seed { get; }

    /// <summary>The number of draws so far.</summary>
    public int State { get; private set; }

    public int Next() => Draw().Next();

    public int Next(int maxExclusive) => Draw().Next(maxExclusive);

    public int Next(int min, int maxExclusive) => Draw().Next(min, maxExclusive);

    public void NextBytes(byte[] buffer) => Draw().NextBytes(buffer);

    public double NextDouble() => Draw().NextDouble();

    public float NextFloat() => (float)NextDouble();

    private Random Draw()
    {
        State++;
        return generator;
    }
}
