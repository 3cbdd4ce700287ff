using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>One house of a row along the road.</summary>
/// <param name="Side">-1 left of the road, 1 right of it.</param>
/// <param name="Road">x of the front at the road.</param>
internal readonly record struct House(int Side, float Road, float From, float To, float Height);

/// <summary>Puts rows of houses on both sides of a stretch, and the shops and signs that they share.</summary>
internal static class Houses
{
    /// <param name="nearest">Way from the middle of the road to the nearest front.</param>
    public static IEnumerable<House> Rows(Stretch stretch, float nearest, float lowest, float highest, float narrow = 9, float wide = 21)
    {
        var chance = stretch.Chance;
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = 0; z < stretch.Length - 6;)
            {
                float end = MathF.Min(z + chance.Range(narrow, wide), stretch.Length);
                end = stretch.Length - end < 7 ? stretch.Length : end;
                // Few houses are high.
                float height = float.Lerp(lowest, highest, chance.Value * chance.Value);
                yield return new(side, side * chance.Range(nearest, nearest + 3), z + 0.3f, end - 0.3f, height);
                z = end;
            }
        }
    }

    public static void AddShops(Stretch stretch, in House house, Color color)
    {
        float height = stretch.Chance.Range(3.2f, 4.4f);
        stretch.AddLight(
            new(house.Road, height, house.From + 0.8f), new(house.Road - house.Side * 0.25f, height + 0.16f, house.To - 0.8f), color, 2.6f);
        stretch.AddShops(house.Road - house.Side * 0.1f, house.From + 1, house.To - 1, height - 0.3f, Stretch.ToBytes(color));
    }

    /// <summary>A frame of light that stands out from the wall.</summary>
    public static void AddSign(Stretch stretch, in House house, Color color, float low, float high, float width = 1.3f)
    {
        float z = house.From + 1.5f, at = house.Road, side = house.Side;
        stretch.AddLight(new(at, low, z), new(at - side * width, high, z + 0.2f), color, 1.7f);
        stretch.AddBox(new(at - side * 0.12f, low + 0.12f, z - 0.03f), new(at - side * (width - 0.12f), high - 0.12f, z + 0.23f), new(16, 18, 24), 0);
    }
}
