/*
 * Fills one stretch of road with houses that carry shops, a crown of light and at times a sign,
 * then lines both sides with palms. Add hands the colour drawn for a house to its shops and its
 * crown, while a sign draws its own. The draws made here share the stretch's one source of chance,
 * so adding or removing one changes what later houses and palms get.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The Neon Mile: towers with crowns of light, and palms with lit trunks.</summary>
internal static class TowerScenery
{
    private static readonly Color[] Signs = [Color.Hex("FFC45A"), Color.Hex("39D6E8"), Color.Hex("FFD98A"), Color.Hex("FFC45A"), Color.Hex("39D6E8"), Color.Hex("FF7AA8")];

    public static void Add(Stretch stretch)
    {
        var chance = stretch.Chance;
        foreach (var house in Houses.Rows(stretch, 13, 12, 46, 12, 24))
        {
            var color = Signs[chance.Range(0, Signs.Length)];
            stretch.AddHouse(house.Road, 18, house.From, house.To, house.Height, new(58, 60, 76));
            Houses.AddShops(stretch, house, HouseFronts.Arcades, color);
            AddCrown(stretch, house, color);
            if (chance.Value > 0.6f)
            {
                Houses.AddSign(stretch, house, Signs[chance.Range(0, Signs.Length)], 5.5f, chance.Range(8f, 11f));
            }
        }
        for (int side = -1; side <= 1; side += 2)
        {
            // With a length of 110, z takes 5.5, 27.5, 49.5, 71.5 and 93.5, so palms stand at 10.5
            // to 98.5. As 110 is five steps of 22, the spacing runs on evenly into the next
            // stretch.
            for (float z = 5.5f; z < stretch.Length; z += 22)
            {
                AddPalm(stretch, new(side * 8.6f, 0, z + 5), chance);
            }
        }
    }

    private static void AddCrown(Stretch stretch, in House house, Color color)
    {
        for (int step = 0; step < 3; step++)
        {
            // The bands start 0.6, 1.5 and 2.4 below the roof and stand out 0.15, 0.1 and 0.05
            // towards the road, so the crown narrows downwards.
            float high = house.Height - 0.6f - step * 0.9f, inset = 0.15f - step * 0.05f;
            stretch.AddLight(
                new(house.Road, high, house.From + 0.2f), new(house.Road - house.Side * inset, high + 0.3f, house.To - 0.2f), color, 2.2f);
            stretch.AddLight(
                new(house.Road, high, house.From), new(house.Road + house.Side * 17.8f, high + 0.3f, house.From - 0.15f), color, 2.2f);
        }
    }

    private static void AddPalm(Stretch stretch, Vector3 foot, RandomSource chance)
    {
        const int Leaves = 9;
        float height = chance.Range(6.2f, 7.6f);
        // Lit from below, so the trunk darkens on its way up.
        for (int piece = 0; piece < 4; piece++)
        {
            // Each piece ends as wide as the next begins (0.19, 0.165, 0.14, 0.115), which keeps
            // the trunk free of steps.
            float low = height * piece / 4, high = height * (piece + 1) / 4, wide = 0.19f - (0.025f * piece);
            stretch.AddUpright(foot, new(188, 140, 82), 0, [(wide, low), (wide - 0.025f, high)], 8, 0.75f / (1 + (piece * piece * 1.6f)));
        }
        stretch.AddLight(foot + new Vector3(-0.35f, 0, -0.35f), foot + new Vector3(0.35f, 0.12f, 0.35f), Color.Hex("FFB84A"), 4);
        var top = foot + new Vector3(0, height, 0);
        for (int leaf = 0; leaf < Leaves; leaf++)
        {
            // Turned first, moved second: the other order would swing the leaf around the
            // stretch's origin instead of the trunk.
            var placement = Matrix4x4.CreateRotationY(leaf * MathF.Tau / Leaves) * Matrix4x4.CreateTranslation(top);
            stretch.AddSolid(placement, new(58, 96, 62), 0.1f, static builder =>
            {
                // A leaf rises a little, then hangs; both of its sides are seen.
                Vector3 a = new(-0.2f, 0.35f, 1.1f), b = new(0.2f, 0.35f, 1.1f), end = new(0, -0.7f, 2.6f);
                builder.AddQuad(Vector3.Zero, a, end, b);
                builder.AddQuad(Vector3.Zero, b, end, a);
            });
        }
    }
}
