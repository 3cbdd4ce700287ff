/*
 * Builds a factory district along a stretch. Add walks the halls that Houses.Rows lays out and
 * gives each a chimney and either a tank or containers, then sets two pipe bridges at places that
 * do not depend on the halls. The helpers only add shapes to the Stretch and draw from its Chance,
 * so the order of the calls decides which draw each one gets. Hall fronts and gates are cut out of
 * the pictures in HouseFronts and rely on how those are divided.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The Works: halls with saw-tooth roofs, chimneys with red lamps, tanks, containers, and pipes across the road.</summary>
internal static class FactoryScenery
{
    private const float Depth = 20;

    private static readonly ByteColor Steel = new(84, 98, 112), Wall = new(58, 70, 84), Rust = new(120, 84, 62), Pale = new(150, 158, 166);
    private static readonly ByteColor[] Paints = [new(150, 74, 40), new(44, 96, 128), new(126, 116, 60), new(92, 100, 108)];
    private static readonly Color Sodium = Color.Hex("FFB566"), Cold = Color.Hex("9FD4FF"), Warning = Color.Hex("FF4A3A");

    public static void Add(Stretch stretch)
    {
        var chance = stretch.Chance;
        foreach (var hall in Houses.Rows(stretch, 14, 5.5f, 9, 18, 34))
        {
            AddHall(stretch, hall);
            AddChimney(stretch, new(hall.Side * chance.Range(26f, 40f), 0, (hall.From + hall.To) / 2), chance.Range(20f, 34f));
            // One or the other, since both use the same ground before the hall: the tank covers x
            // 9.3 to 12.7, the containers 9.6 to 12.
            if (chance.Value > 0.5f)
            {
                AddTank(stretch, new(hall.Side * 11f, 0, hall.From + 2.6f), 1.7f, chance.Range(3.4f, 5.4f));
            }
            else
            {
                AddContainers(stretch, hall);
            }
        }
        AddPipes(stretch, 16 + chance.Range(0f, 12f));
        AddPipes(stretch, 70 + chance.Range(0f, 14f));
    }

    private static void AddHall(Stretch stretch, in House hall)
    {
        float far = hall.Road + hall.Side * Depth, height = hall.Height;
        stretch.AddBox(new(hall.Road, 0, hall.From), new(far, height, hall.To), Wall, 0.05f);
        // The picture has 16 bays; first picks one, and the wall shows one bay per 5.5 of length.
        // At length 27.5 and first 14/16 the front runs from 0.875 to 1.1875, past the picture's
        // edge, which works because HouseFronts sets its pictures to repeat.
        float first = stretch.Chance.Range(0, 16) / 16f, bays = MathF.Round(hall.Length / 5.5f);
        stretch.AddFront(
            (HouseFronts.Halls, first, first + (bays / 16)), hall.Road - hall.Side * 0.06f, hall.From + 0.6f, hall.To - 0.6f, height * 0.34f, height * 0.9f, Wall);
        AddGate(stretch, hall);
        // A hall of 27.5 gets 5 teeth, each 5.5 wide, so that they fill its length; a short hall
        // still gets two.
        int teeth = Math.Max(2, (int)(hall.Length / 5));
        // Sorted, so that left is the smaller x on both sides of the road and the corner orders
        // below face the same way.
        float width = hall.Length / teeth, left = MathF.Min(hall.Road, far), right = MathF.Max(hall.Road, far);
        for (int tooth = 0; tooth < teeth; tooth++)
        {
            float from = hall.From + tooth * width, to = from + width;
            stretch.AddSolid(Matrix4x4.Identity, Steel, 0.1f, builder =>
            {
                Vector3 top = new(0, height + 2.4f, from), foot = new(0, height, from), end = new(0, height, to);
                builder.AddQuad(At(left, foot), At(left, top), At(right, top), At(right, foot));
                builder.AddQuad(At(left, top), At(left, end), At(right, end), At(right, top));
                // A repeated corner folds the quad into the triangle that closes one end of the
                // tooth.
                builder.AddQuad(At(left, end), At(left, top), At(left, top), At(left, foot));
                builder.AddQuad(At(right, foot), At(right, top), At(right, top), At(right, end));
            });
            // The glass of the teeth looks towards the start.
            stretch.AddWall(
                HouseFronts.Halls, new(left + 0.5f, height + 0.4f, from - 0.05f), new(right - 0.5f, height + 0.4f, from - 0.05f), 1.6f, new(first, 0.5f), new(first + 0.25f, 1), Steel);
        }

        static Vector3 At(float x, Vector3 point) => point with { X = x };
    }

    /// <summary>A roller gate under a lamp.</summary>
    private static void AddGate(Stretch stretch, in House hall)
    {
        float z = hall.From + hall.Length * 0.5f, wall = hall.Road - hall.Side * 0.1f;
        // From 3/8 to 4/8 lies the fourth shop of the picture, which DrawShops draws as a closed
        // shutter; it serves as the gate.
        stretch.AddFront((HouseFronts.Groceries, 3 / 8f, 4 / 8f), wall, z - 2.2f, z + 2.2f, 0.05f, hall.Height * 0.3f + 1.4f, Stretch.ToBytes(Sodium));
        stretch.AddLight(new(wall, hall.Height * 0.3f + 1.6f, z - 0.5f), new(wall - hall.Side * 0.4f, hall.Height * 0.3f + 1.72f, z + 0.5f), Sodium, 5);
    }

    private static void AddContainers(Stretch stretch, in House hall)
    {
        // The limit is drawn again before each level, as 1, 2 or 3: the lowest container always
        // stands, and the second and third each need a high enough draw of their own.
        for (int level = 0; level < stretch.Chance.Range(1, 4); level++)
        {
            float z = hall.From + 1 + stretch.Chance.Range(0f, 1.2f), x = hall.Side * 9.6f;
            stretch.AddBox(new(x, level * 2.5f, z), new(x + hall.Side * 2.4f, (level * 2.5f) + 2.4f, z + 6), Paints[stretch.Chance.Range(0, Paints.Length)], 0.12f);
        }
    }

    private static void AddChimney(Stretch stretch, Vector3 foot, float height)
    {
        const int Bands = 5;
        for (int band = 0; band < Bands; band++)
        {
            float low = height * band / Bands, high = height * (band + 1) / Bands;
            // Each band starts with the radius the one below ended with: 1.7 to 1.58, then 1.58 to
            // 1.46. The last pair turns inwards to 0.4 and covers the top.
            stretch.AddUpright(foot, band % 2 == 0 ? Pale : Rust, 0.05f, [(1.7f - (0.12f * band), low), (1.58f - (0.12f * band), high), (0.4f, high)], 8, 0.02f);
        }
        for (int ring = 1; ring <= 2; ring++)
        {
            float at = height * ring / 2 - 0.3f;
            stretch.AddLight(foot + new Vector3(-1.5f, at, -1.5f), foot + new Vector3(1.5f, at + 0.3f, -1.3f), Warning, 5);
        }
    }

    private static void AddTank(Stretch stretch, Vector3 foot, float radius, float height)
    {
        stretch.AddUpright(foot, Pale, 0.4f, [(radius, 0), (radius, height), (radius * 0.7f, height + 0.5f), (0.01f, height + 0.6f)], 12);
        stretch.AddLight(foot + new Vector3(-0.2f, height + 0.6f, -0.2f), foot + new Vector3(0.2f, height + 0.8f, 0.2f), Cold, 5);
    }

    private static void AddPipes(Stretch stretch, float z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            stretch.AddBox(new(side * 8.7f, 0, z - 0.2f), new(side * 9.1f, 9.4f, z + 0.2f), Steel, 0.3f);
            stretch.AddBox(new(side * 8.7f, 0, z + 1.8f), new(side * 9.1f, 9.4f, z + 2.2f), Steel, 0.3f);
        }
        stretch.AddBox(new(-14, 8.1f, z - 0.1f), new(14, 8.4f, z + 0.1f), Rust, 0.2f);
        for (int pipe = 0; pipe < 3; pipe++)
        {
            // The thick pipe lies 0.2 higher, so that the undersides are level: 9.1 - 0.5 and 8.9
            // - 0.3 both give 8.6, just above the beam that ends at 8.4.
            float radius = pipe == 1 ? 0.5f : 0.3f, y = 8.9f + pipe % 2 * 0.2f, at = z + 0.2f + pipe * 0.9f;
            stretch.AddSolid(Matrix4x4.CreateTranslation(0, y, at), pipe == 1 ? Rust : Pale, 0.5f, builder => builder.AddLathe([(radius, -14), (radius, 14)], 8));
        }
        stretch.AddLight(new(-8, 8.0f, z - 0.14f), new(8, 8.08f, z), Sodium, 2.8f);
    }
}
