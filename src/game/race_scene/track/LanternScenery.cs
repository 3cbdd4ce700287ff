/*
 * Dresses one stretch of road with close-set houses and strings of paper lanterns. Add walks the
 * houses that Houses.Rows yields, gives each its walls, roof, shops and sign, and then hangs
 * lanterns over the road. The shapes go into the Stretch, which gathers them by material. Rows
 * yields lazily from the same random source that the loop draws on, so an added, dropped or moved
 * draw changes what comes after it.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The Lantern Quarter: close walls under curved roofs, upright signs, and paper lanterns across the road.</summary>
internal static class LanternScenery
{
    private static readonly ByteColor Wall = new(58, 40, 42), Roof = new(84, 58, 62);
    private static readonly Color[] Signs = [Color.Hex("FFB63F"), Color.Hex("FF5A50"), Color.Hex("3FBFB0")];

    private static readonly Color[] Shops = [Color.Hex("FFC070"), Color.Hex("FFA050"), Color.Hex("FF7A58")];

    public static void Add(Stretch stretch)
    {
        var chance = stretch.Chance;
        foreach (var house in Houses.Rows(stretch, 9.6f, 7, 15, 8, 15))
        {
            stretch.AddHouse(house.Road, 12, house.From, house.To, house.Height, Wall);
            AddRoof(stretch, house);
            Houses.AddShops(stretch, house, HouseFronts.Groceries, Shops[chance.Range(0, Shops.Length)]);
            // The sign stays 0.7 below the top of the wall: a house 7 high gets one from 4.4 to
            // 6.3, whatever the draw.
            Houses.AddSign(stretch, house, Signs[chance.Range(0, Signs.Length)], 4.4f, MathF.Min(house.Height - 0.7f, chance.Range(7.6f, 9.6f)), 1.15f);
        }
        for (float z = 9; z < stretch.Length; z += 18.3f)
        {
            AddLanterns(stretch, z);
        }
    }

    private static void AddRoof(Stretch stretch, in House house)
    {
        // A lambda can't capture an "in" parameter, so the values it needs are copied first.
        float height = house.Height, from = house.From - 0.5f, to = house.To + 0.5f, road = house.Road, side = house.Side;
        stretch.AddLight(new(road - side * 0.5f, height - 0.3f, from + 1), new(road - side * 0.6f, height - 0.2f, to - 1), Color.Hex("FF8A3C"), 0.7f);
        stretch.AddSolid(Matrix4x4.Identity, Roof, 0.15f, builder =>
        {
            // The eaves reach out over the street and turn up at their ends.
            Vector3 eaveA = new(road - side * 1.1f, height + 0.5f, from), eaveB = new(road - side * 1.1f, height + 0.5f, to);
            Vector3 middle = new(road - side * 0.9f, height - 0.1f, (from + to) / 2), ridge = new(road + side * 4, height + 2.6f, (from + to) / 2);
            Both(eaveA, middle, ridge);
            Both(middle, eaveB, ridge);
            Both(eaveA, ridge, ridge + new Vector3(side * 4, -2.6f, from - (from + to) / 2));
            Both(eaveB, ridge, ridge + new Vector3(side * 4, -2.6f, to - (from + to) / 2));

            // Adds a triangle as a quad whose fourth corner lies halfway between a and c, then
            // again with the opposite winding, because mirroring by side turns the winding round.
            void Both(Vector3 a, Vector3 b, Vector3 c)
            {
                builder.AddQuad(a, b, c, a + (c - a) / 2);
                builder.AddQuad(a, a + (c - a) / 2, c, b);
            }
        });
    }

    private static void AddLanterns(Stretch stretch, float z)
    {
        const int Count = 7;
        float height = stretch.Chance.Range(7f, 8f);
        for (int i = 0; i < Count; i++)
        {
            float part = (i + 0.5f) / Count;
            // The string sags as a parabola: lantern 3 has part 0.5, so it hangs at x 0, 1.375
            // below height.
            var place = new Vector3(-9 + 18 * part, height - 5.5f * part * (1 - part), z);
            var color = i % 3 == 1 ? Color.Hex("FFB050") : Color.Hex("FF5038");
            stretch.AddLit(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(place), color, 2.4f, static builder =>
                builder.AddLathe([(0.14f, -0.34f), (0.34f, -0.13f), (0.34f, 0.13f), (0.14f, 0.34f)], 8));
        }
    }
}
