/*
 * Dresses a stretch as a highway at night. Add puts hills and scattered far lights on both sides,
 * then a sign bridge at a fixed place and a truck at a drawn one, both only if they are far enough
 * from the finish. The truck and the signs are put together from thin boxes, each set a few
 * hundredths before the surface behind it so that the two do not share a plane. Distances along
 * the road grow in the direction of travel, so low z is what drivers see first.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The Ring Road: open sky over low hills, the lights of a far city, and signs above the road.</summary>
internal static class HighwayScenery
{
    /// <summary>
    /// Kept free before and behind the finish: with the finish at 100 the bridge at 55 is only 45
    /// away and is left out.
    /// </summary>
    private const float AroundFinish = 70;

    private static readonly ByteColor Hill = new(26, 22, 26), Metal = new(86, 84, 84), Sign = new(24, 128, 84), Tank = new(150, 148, 146), Back = new(58, 58, 60), Cab = new(116, 44, 30), Seam = new(60, 58, 58), Glass = new(12, 14, 18);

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
        // Both are drawn before the check, so the number of draws is the same whether or not the
        // truck is built.
        var (sideOfTruck, truck) = (chance.Value > 0.4f ? 1 : -1, chance.Range(10f, 90f));
        if (IsFarFromFinish(stretch, 55))
        {
            AddSignBridge(stretch, 55);
        }
        if (IsFarFromFinish(stretch, truck))
        {
            AddTruck(stretch, sideOfTruck, truck);
        }
    }

    /// <summary>Nothing large stands where the cars are looked at from all sides.</summary>
    private static bool IsFarFromFinish(Stretch stretch, float z) => MathF.Abs(z - stretch.Finish) > AroundFinish;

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
                // Mirroring x reverses the way round the corners go, so the order is swapped to
                // keep the slope facing the road on both sides.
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

        // The heights stay between 2.5 and 11.5. One and three whole waves fit the length, so both
        // ends agree: about 8.3 where side is 1 and 5.7 where it is -1. Adding side shifts the
        // short wave, which keeps the two ranges from mirroring each other.
        float HeightAt(float z) => 7 + 3 * MathF.Sin(z / length * MathF.Tau) + 1.5f * MathF.Sin(z / length * MathF.Tau * 3 + side);
    }

    private static void AddSignBridge(Stretch stretch, float z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            stretch.AddBox(new(side * 7.8f, 0, z - 0.2f), new(side * 8.2f, 8.6f, z + 0.2f), Metal, 0.3f);
            // Measured from the panel's centre, so left is the smaller x on both sides: 1.2 to 6
            // and -6 to -1.2.
            float left = side * 3.6f - 2.4f;
            stretch.AddBox(new(left, 6.5f, z - 0.28f), new(left + 4.8f, 8.9f, z - 0.2f), Sign, 0.1f, 0.35f);
            AddArrow(stretch, new(side * 3.6f, 6.8f, z - 0.33f));
            // Bare metal and ribs for whoever looks back.
            stretch.AddBox(new(left, 6.5f, z - 0.2f), new(left + 4.8f, 8.9f, z - 0.16f), Back, 0.2f);
            // Gives four ribs per panel, at 0.5, 1.73, 2.96 and 4.19 from its left edge.
            for (float rib = left + 0.5f; rib < left + 4.8f; rib += 1.23f)
            {
                stretch.AddBox(new(rib, 6.4f, z - 0.16f), new(rib + 0.1f, 9, z - 0.06f), Metal, 0.3f);
            }
        }
        stretch.AddBox(new(-8, 8.1f, z - 0.15f), new(8, 8.4f, z + 0.15f), Metal, 0.3f);
    }

    private static void AddArrow(Stretch stretch, Vector3 foot)
    {
        var white = Color.Hex("E8F2EC");
        stretch.AddLight(foot + new Vector3(-0.1f, 0, 0), foot + new Vector3(0.1f, 1.4f, 0.04f), white, 0.9f);
        // The head's lower corner is notched up to 1.4, where the shaft ends, so the two parts
        // meet.
        stretch.AddLit(Matrix4x4.CreateTranslation(foot), white, 0.9f, static builder =>
            builder.AddQuad(new(-0.5f, 1.2f, 0), new(0, 1.85f, 0), new(0.5f, 1.2f, 0), new(0, 1.4f, 0)));
    }

    /// <summary>A truck that rests beside the road with its lamps on.</summary>
    private static void AddTruck(Stretch stretch, float side, float z)
    {
        // inner is the face towards the road, whichever side the truck stands on. The truck points
        // along the road: tail lamps at z, cab from z + 10.5.
        float inner = side * 8.2f, outer = side * 10.7f, middle = side * 9.45f;
        stretch.AddBox(new(inner, 1.1f, z), new(outer, 4, z + 10), Tank, 0.15f);
        stretch.AddBox(new(inner, 0.6f, z + 10.5f), new(outer, 3.2f, z + 12.7f), Cab, 0.4f);
        AddCabFace(stretch, middle, inner, side, z + 12.7f);
        for (float seam = 2.5f; seam < 10; seam += 2.5f)
        {
            stretch.AddBox(new(inner - (side * 0.03f), 1.1f, z + seam), new(inner, 4, z + seam + 0.07f), Seam, 0.1f);
        }
        // Steps by 1.2 until 3 is passed, then by 4.3: the axles come at 1.2, 2.4, 3.6 and 7.9,
        // and 12.2 ends the loop.
        for (float axle = 1.2f; axle < 12; axle += axle < 3 ? 1.2f : 4.3f)
        {
            stretch.AddSolid(Matrix4x4.CreateTranslation(middle, 0.5f, z + axle), new(16, 16, 18), 0, static builder => builder.AddLathe([(0.01f, -1.2f), (0.5f, -1.2f), (0.5f, 1.2f), (0.01f, 1.2f)], 12));
        }
        for (int end = -1; end <= 1; end += 2)
        {
            float lamp = middle + (end * 1.05f);
            stretch.AddLight(new(lamp - 0.12f, 1.15f, z - 0.05f), new(lamp + 0.12f, 1.3f, z), Color.Hex("FF3A2A"), 4);
            stretch.AddLight(new(lamp - 0.1f, 3.9f, z - 0.05f), new(lamp + 0.1f, 3.98f, z), Color.Hex("FFB040"), 4);
        }
        for (float at = 1; at < 10; at += 1.8f)
        {
            stretch.AddLight(new(inner - (side * 0.03f), 1.1f, z + at), new(inner, 1.18f, z + at + 0.14f), Color.Hex("FFB040"), 4);
        }
    }

    /// <summary>What those who look back see of a truck: panes, grille, lamps, and a door at the side of the road.</summary>
    private static void AddCabFace(Stretch stretch, float middle, float inner, float side, float front)
    {
        stretch.AddBox(new(middle - 1.1f, 1.9f, front), new(middle + 1.1f, 2.95f, front + 0.03f), Glass, 0.9f);
        stretch.AddBox(new(middle - 0.7f, 0.95f, front), new(middle + 0.7f, 1.6f, front + 0.03f), Glass, 0.2f);
        stretch.AddBox(new(middle - 1.25f, 0.5f, front), new(middle + 1.25f, 0.8f, front + 0.12f), Metal, 0.3f);
        for (int end = -1; end <= 1; end += 2)
        {
            float lamp = middle + (end * 0.98f);
            stretch.AddLight(new(lamp - 0.17f, 1, front), new(lamp + 0.17f, 1.2f, front + 0.05f), Color.Hex("FFE2B0"), 5);
        }
        // Subtracting side moves this towards the road, so the pane and the gap of the door lie
        // 0.03 outside the cab's wall.
        float door = inner - (side * 0.03f);
        stretch.AddBox(new(door, 1.9f, front - 1.5f), new(inner, 2.8f, front - 0.3f), Glass, 0.9f);
        stretch.AddBox(new(door, 0.8f, front - 1.62f), new(inner, 3, front - 1.56f), Glass, 0.1f);
    }
}
