using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>The Ring Road: open sky over low hills, the lights of a far city, and signs above the road.</summary>
internal static class HighwayScenery
{
    private static readonly ByteColor Hill = new(26, 22, 26), Metal = new(86, 84, 84), Sign = new(18, 84, 58);

    public static void Add(Stretch stretch)
    {
        var chance = stretch.Chance;
        for (int side = -1; side <= 1; side += 2)
        {
            AddHills(stretch, side);
            for (int light = 0; light < 10; light++)
            {
                // Windows and street lamps of the far city.
                var place = new Vector3(side * chance.Range(30f, 52f), chance.Range(1.5f, 5f), chance.Range(0, stretch.Length));
                stretch.AddLight(place, place + new Vector3(0.25f, 0.25f, 0.25f), Color.Hex("FFCE8A"), chance.Range(1f, 3f));
            }
        }
        AddSignBridge(stretch, 55);
    }

    private static void AddHills(Stretch stretch, int side)
    {
        const int Steps = 10;
        float length = stretch.Length;
        stretch.AddSolid(Matrix4x4.Identity, Hill, 0, builder =>
        {
            for (int step = 0; step < Steps; step++)
            {
                // Waves of whole periods, so that stretches join.
                float from = length * step / Steps, to = length * (step + 1) / Steps;
                Vector3 a = new(side * 18, 0, from), b = new(side * 58, HeightAt(from), from);
                Vector3 c = new(side * 58, HeightAt(to), to), d = new(side * 18, 0, to);
                if (side > 0)
                {
                    builder.AddQuad(a, d, c, b);
                }
                else
                {
                    builder.AddQuad(a, b, c, d);
                }
            }
        });

        float HeightAt(float z) => 7 + 3 * MathF.Sin(z / length * MathF.Tau) + 1.5f * MathF.Sin(z / length * MathF.Tau * 3 + side);
    }

    private static void AddSignBridge(Stretch stretch, float z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            stretch.AddBox(new(side * 7.8f, 0, z - 0.2f), new(side * 8.2f, 8.6f, z + 0.2f), Metal, 0.3f);
            float left = side * 3.6f - 2.4f;
            stretch.AddBox(new(left, 6.5f, z - 0.28f), new(left + 4.8f, 8.9f, z - 0.2f), Sign, 0.2f);
            AddArrow(stretch, new(side * 3.6f, 6.8f, z - 0.33f));
        }
        stretch.AddBox(new(-8, 8.1f, z - 0.15f), new(8, 8.4f, z + 0.15f), Metal, 0.3f);
    }

    private static void AddArrow(Stretch stretch, Vector3 foot)
    {
        var white = Color.Hex("E8F2EC");
        stretch.AddLight(foot + new Vector3(-0.1f, 0, 0), foot + new Vector3(0.1f, 1.4f, 0.04f), white, 0.9f);
        stretch.AddLit(Matrix4x4.CreateTranslation(foot), white, 0.9f, static builder =>
            builder.AddQuad(new(-0.5f, 1.2f, 0), new(0, 1.85f, 0), new(0.5f, 1.2f, 0), new(0, 1.4f, 0)));
    }
}
