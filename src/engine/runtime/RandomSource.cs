using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The shared source of chance for everything but the race itself; seedable so that tests repeat.</summary>
public sealed class RandomSource(int seed)
{
    private Random random = new(seed);

    public void Seed(int newSeed) => random = new Random(newSeed);

    /// <summary>A whole number from <paramref name="min"/> up to, but without, <paramref name="max"/>.</summary>
    public int Range(int min, int max) => max > min ? random.Next(min, max) : min;

    /// <summary>A number between both ends, which may come up themselves.</summary>
    public float Range(float min, float max) => min + ((max - min) * Value);

    /// <summary>A number from 0 to 1, both included.</summary>
    public float Value => random.Next(0, 1 << 24) / (float)((1 << 24) - 1);

    public Vector3 InsideUnitSphere
    {
        get
        {
            while (true)
            {
                var point = new Vector3(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
                if (point.LengthSquared() <= 1)
                {
                    return point;
                }
            }
        }
    }
}
