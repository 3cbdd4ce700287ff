using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>The Low Blocks: brick houses with roof tanks, painted walls, fences, and cables across the road.</summary>
internal static class BlockScenery
{
    private static readonly ByteColor Brick = new(74, 58, 50), Dark = new(34, 38, 36), Wood = new(66, 56, 46);
    private static readonly Color[] Paints = [Color.Hex("5FA834"), Color.Hex("3F8FA0"), Color.Hex("C06A28"), Color.Hex("A8C030")];

    public static void Add(Stretch stretch)
    {
        var chance = stretch.Chance;
        foreach (var house in Houses.Rows(stretch, 11.5f, 8, 24, 12, 22))
        {
            stretch.AddHouse(house.Road, 14, house.From, house.To, house.Height, Brick);
            if (chance.Value > 0.5f)
            {
                AddPaintedWall(stretch, house, Paints[chance.Range(0, Paints.Length)]);
            }
            else
            {
                Houses.AddShops(stretch, house, Color.Hex("E8F0D8"));
            }
            if (chance.Value > 0.5f)
            {
                AddRoofTank(stretch, new(house.Road + house.Side * 5, house.Height, (house.From + house.To) / 2));
            }
        }
        for (float z = 12; z < stretch.Length; z += chance.Range(14f, 30f))
        {
            AddCable(stretch, z, chance.Range(9f, 11.5f), chance.Range(1f, 2.2f));
        }
    }

    private static void AddPaintedWall(Stretch stretch, in House house, Color paint)
    {
        float at = house.Road - house.Side * 0.08f;
        float from = house.From + 1, width = (house.To - house.From - 2) / 4;
        for (int piece = 0; piece < 4; piece++)
        {
            float low = 0.4f + piece % 2 * 0.5f, high = 4.2f + stretch.Chance.Range(-0.8f, 0.8f);
            stretch.AddLight(new(at, low, from), new(house.Road, high, from + width), paint, 0.22f + piece % 3 * 0.08f);
            from += width;
        }
    }

    private static void AddRoofTank(Stretch stretch, Vector3 foot)
    {
        stretch.AddBox(foot - new Vector3(1.2f, 0, 1.2f), foot + new Vector3(1.2f, 1.6f, 1.2f), Dark, 0);
        stretch.AddSolid(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(foot), Wood, 0, static builder =>
            builder.AddLathe([(1.5f, 1.6f), (1.5f, 4.2f), (0.01f, 5.2f)], 10));
    }

    private static void AddCable(Stretch stretch, float z, float height, float sag)
    {
        const int Pieces = 8;
        var last = new Vector3(-13, height, z);
        for (int piece = 1; piece <= Pieces; piece++)
        {
            float part = (float)piece / Pieces;
            var next = new Vector3(-13 + 26 * part, height - sag * 4 * part * (1 - part), z);
            stretch.AddSolid(Matrix4x4.Identity, Dark, 0, builder =>
            {
                var thick = new Vector3(0, 0.05f, 0);
                builder.AddQuad(last, last + thick, next + thick, next);
                builder.AddQuad(next, next + thick, last + thick, last);
            });
            last = next;
        }
    }
}
