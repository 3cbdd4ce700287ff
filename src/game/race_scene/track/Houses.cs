using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>One house of a row along the road.</summary>
/// <param name="Side">-1 left of the road, 1 right of it.</param>
/// <param name="Road">x of the front at the road.</param>
internal readonly record struct House(int Side, float Road, float From, float To, float Height)
{
    public float Length => To - From;
}

/// <summary>Puts rows of houses on both sides of a stretch, and the shops and signs that they share.</summary>
internal static class Houses
{
    private const float ShopWidth = 3;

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

    /// <summary>Lit shops along the foot of a house, under a tube of light.</summary>
    /// <param name="goods">What their windows show; each town sells something else.</param>
    public static void AddShops(Stretch stretch, in House house, Texture goods, Color color)
    {
        float height = stretch.Chance.Range(3.3f, 4.2f), first = stretch.Chance.Range(0, 8) / 8f;
        float count = MathF.Max(1, MathF.Round((house.Length - 1.4f) / ShopWidth));
        stretch.AddLight(
            new(house.Road, height, house.From + 0.7f), new(house.Road - house.Side * 0.25f, height + 0.13f, house.To - 0.7f), color, 2.4f);
        stretch.AddFront(
            (goods, first, first + (count / 8)), house.Road - house.Side * 0.1f, house.From + 0.7f, house.To - 0.7f, 0.1f, height - 0.15f,
            Stretch.ToBytes(color));
    }

    /// <summary>A lit sign that stands out from the wall, towards the cars that come.</summary>
    public static void AddSign(Stretch stretch, in House house, Color color, float low, float high, float width = 1.3f)
    {
        float z = house.From + 1.5f, at = house.Road, outer = at - house.Side * width;
        float sign = stretch.Chance.Range(0, HouseFronts.SignCount);
        stretch.AddBox(new(at, low, z + 0.02f), new(outer, high, z + 0.22f), new(22, 24, 30), 0);
        stretch.AddWall(
            HouseFronts.Signs, new(MathF.Min(at, outer), low, z), new(MathF.Max(at, outer), low, z), high - low,
            new(sign / HouseFronts.SignCount, 0), new((sign + 1) / HouseFronts.SignCount, 1), Stretch.ToBytes(color));
    }
}
