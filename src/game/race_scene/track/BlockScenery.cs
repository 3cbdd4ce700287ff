/*
 * Furnishes a stretch of road with brick houses, one ball court and cables overhead. Add walks the
 * rows of houses, lets chance choose between a painted wall and shops and whether a tank stands on
 * the roof, then places the court and the cables. Sizes and places come from the stretch's source
 * of chance, so another draw in between can change what comes after it.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The Low Blocks: brick houses with roof tanks, painted walls, fences, and cables across the road.</summary>
internal static class BlockScenery
{
    private static readonly ByteColor Brick = new(74, 58, 50), Dark = new(34, 38, 36), Wood = new(96, 78, 60), Fence = new(96, 108, 100);

    public static void Add(Stretch stretch)
    {
        var chance = stretch.Chance;
        foreach (var house in Houses.Rows(stretch, 11.5f, 8, 24, 12, 22))
        {
            stretch.AddHouse(house.Road, 14, house.From, house.To, house.Height, Brick);
            if (chance.Value > 0.5f)
            {
                AddMural(stretch, house);
            }
            else
            {
                Houses.AddShops(stretch, house, HouseFronts.Laundries, Color.Hex("E8F0D8"));
            }
            if (chance.Value > 0.5f)
            {
                // Side points away from the road, so the tank stands 5 behind the front, halfway
                // along the house.
                AddRoofTank(stretch, new(house.Road + house.Side * 5, house.Height, (house.From + house.To) / 2));
            }
        }
        AddCourt(stretch, chance.Value > 0.5f ? 1 : -1, chance.Range(10f, 90f));
        // The first cable hangs at 12, the next ones 14 to 30 further on, until the stretch ends.
        // At the extremes, a height of 9 with a sag of 2.2 still leaves 6.8 in the middle.
        for (float z = 12; z < stretch.Length; z += chance.Range(14f, 30f))
        {
            AddCable(stretch, z, chance.Range(9f, 11.5f), chance.Range(1f, 2.2f));
        }
    }

    private static void AddMural(Stretch stretch, in House house)
    {
        // The picture is twice as wide as high: a house 12 long gives a half of 5.4, so 10.8 by
        // 5.4, and long houses stop at 6.5.
        float mural = stretch.Chance.Range(0, HouseFronts.MuralCount), middle = (house.From + house.To) / 2, half = MathF.Min(house.Length / 2 - 0.6f, 6.5f);
        // Each mural is an equal slice of one image; index 2 of four would take 0.5 to 0.75. The
        // 0.08 towards the road keeps it in front of the wall.
        stretch.AddFront(
            (HouseFronts.Murals, mural / HouseFronts.MuralCount, (mural + 1) / HouseFronts.MuralCount), house.Road - house.Side * 0.08f,
            middle - half, middle + half, 0.3f, 0.3f + half, Brick);
        // A lamp shines down on it.
        stretch.AddLight(new(house.Road, half + 0.9f, middle - 0.4f), new(house.Road - house.Side * 0.7f, half + 1, middle + 0.4f), Color.Hex("F3F7FA"), 4);
    }

    /// <summary>The high fence of a ball court, with its basket.</summary>
    private static void AddCourt(Stretch stretch, float side, float z)
    {
        for (float at = 0; at <= 12; at += 2)
        {
            // The side mirrors the court: -1 turns 8.6 into -8.6, and the first corner then has
            // the larger x.
            stretch.AddBox(new(side * 8.6f, 0, z + at), new(side * 8.68f, 3.6f, z + at + 0.08f), Fence, 0.3f);
        }
        for (float high = 0.9f; high <= 3.6f; high += 0.9f)
        {
            stretch.AddBox(new(side * 8.6f, high - 0.04f, z), new(side * 8.66f, high, z + 12), Fence, 0.3f);
        }
        stretch.AddBox(new(side * 10.6f, 0, z + 9), new(side * 10.8f, 4.2f, z + 9.2f), Fence, 0.3f);
        stretch.AddBox(new(side * 9.9f, 3, z + 8.9f), new(side * 11.5f, 4.2f, z + 9), new(200, 204, 200), 0.1f, 0.1f);
        stretch.AddLight(new(side * 10.4f, 3.1f, z + 8.3f), new(side * 11f, 3.16f, z + 8.9f), Color.Hex("FF7A2E"), 1);
    }

    private static void AddRoofTank(Stretch stretch, Vector3 foot)
    {
        stretch.AddBox(foot - new Vector3(1.2f, 0, 1.2f), foot + new Vector3(1.2f, 1.6f, 1.2f), Dark, 0);
        // The pairs are radius and height: the barrel starts at 1.6, where the base ends, and
        // closes in a pointed lid between 4.2 and 5.2.
        stretch.AddUpright(foot, Wood, 0, [(1.5f, 1.6f), (1.5f, 4.2f), (0.01f, 5.2f)], 10);
    }

    private static void AddCable(Stretch stretch, float z, float height, float sag)
    {
        const int Pieces = 8;
        var last = new Vector3(-13, height, z);
        for (int piece = 1; piece <= Pieces; piece++)
        {
            float part = (float)piece / Pieces;
            // A parabola that is zero at both ends and reaches the full sag in the middle; with a
            // sag of 2, a quarter of the way hangs 1.5 lower.
            var next = new Vector3(-13 + 26 * part, height - sag * 4 * part * (1 - part), z);
            stretch.AddSolid(Matrix4x4.Identity, Dark, 0, builder =>
            {
                var thick = new Vector3(0, 0.05f, 0);
                builder.AddQuad(last, last + thick, next + thick, next);
                // The same face in reverse order, so that the cable shows from both directions.
                builder.AddQuad(next, next + thick, last + thick, last);
            });
            // The builder above captures this variable, not its value, so it has to have run
            // before the next piece begins.
            last = next;
        }
    }
}
