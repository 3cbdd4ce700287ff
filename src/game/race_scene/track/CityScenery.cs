/*
 * Lines both sides of a stretch with houses, each beginning where the last one stopped. AddTowers
 * draws length, distance, height and colour, then passes the signed distance to AddShops and
 * AddSign, which read the side back from its sign. They share stretch.Chance, so the order of
 * draws shapes the later houses.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>Houses close to the road, with shops at their feet and signs on their walls.</summary>
internal static class CityScenery
{
    private static readonly Color[] Signs = [Color.Hex("FFC45A"), Color.Hex("39D6E8"), Color.Hex("FF4A6A"), Color.Hex("E8F2FF")];

    public static void AddTowers(Stretch stretch)
    {
        var chance = stretch.Chance;
        for (int side = -1; side <= 1; side += 2)
        {
            float z = 0;
            while (z < stretch.Length - 6)
            {
                float end = MathF.Min(z + chance.Range(9f, 21f), stretch.Length);
                // A rest shorter than 7 goes to this house: at length 100, an end drawn at 94
                // becomes 100, and no sliver is left over.
                end = stretch.Length - end < 7 ? stretch.Length : end;
                // Two draws multiplied make low houses common: 0.5 and 0.5 give a height of 17.
                float height = 10 + 28 * chance.Value * chance.Value, road = side * chance.Range(11.5f, 14.5f);
                byte wall = (byte)chance.Range(40, 95);
                stretch.AddHouse(road, 16, z + 0.4f, end - 0.4f, height, new(wall, wall, (byte)(wall * 1.1f)));
                AddShops(stretch, road, z, end);
                if (chance.Value > 0.5f)
                {
                    AddSign(stretch, road, z + 2, Signs[chance.Range(0, Signs.Length)]);
                }
                z = end;
            }
        }
    }

    private static void AddShops(Stretch stretch, float road, float from, float to)
    {
        float side = MathF.Sign(road), height = stretch.Chance.Range(3.2f, 4.6f);
        var color = Signs[stretch.Chance.Range(0, Signs.Length)];
        stretch.AddLight(new(road, height, from + 1.2f), new(road - side * 0.25f, height + 0.16f, to - 1.2f), color, 2.6f);
        stretch.AddShops(road - side * 0.1f, from + 1.5f, to - 1.5f, height - 0.3f, Stretch.ToBytes(color));
    }

    private static void AddSign(Stretch stretch, float road, float z, Color color)
    {
        float side = MathF.Sign(road), low = stretch.Chance.Range(5f, 7f), high = low + stretch.Chance.Range(2.5f, 5.5f);
        stretch.AddLight(new(road, low, z), new(road - side * 1.3f, high, z + 0.2f), color, 1.5f);
        // Thicker than the light but 0.12 smaller at each edge, so the light stays visible as a
        // frame.
        stretch.AddBox(new(road - side * 0.12f, low + 0.12f, z - 0.03f), new(road - side * 1.18f, high - 0.12f, z + 0.23f), new(16, 18, 24), 0);
    }
}
