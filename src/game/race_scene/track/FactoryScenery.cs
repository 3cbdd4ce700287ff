using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>The Works: halls with saw-tooth roofs, chimneys with red lamps, tanks, and pipes across the road.</summary>
internal static class FactoryScenery
{
    private static readonly ByteColor Steel = new(64, 78, 92), Wall = new(44, 54, 66), Rust = new(88, 66, 52);
    private static readonly Color Sodium = Color.Hex("FFB566"), Cold = Color.Hex("9FD4FF"), Warning = Color.Hex("FF4A3A");

    public static void Add(Stretch stretch)
    {
        var chance = stretch.Chance;
        foreach (var hall in Houses.Rows(stretch, 12.5f, 7, 12, 18, 34))
        {
            AddHall(stretch, hall);
            if (chance.Value > 0.55f)
            {
                AddChimney(stretch, new(hall.Side * chance.Range(24f, 34f), 0, (hall.From + hall.To) / 2), chance.Range(22f, 36f));
            }
            if (chance.Value > 0.6f)
            {
                AddTank(stretch, new(hall.Side * 10.3f, 0, hall.From + 2.4f), 1.6f, chance.Range(3.2f, 5f));
            }
        }
        AddPipes(stretch, 38 + chance.Range(0f, 20f));
    }

    private static void AddHall(Stretch stretch, in House hall)
    {
        float far = hall.Road + hall.Side * 20;
        stretch.AddBox(new(hall.Road, 0, hall.From), new(far, hall.Height, hall.To), Wall, 0.05f);
        stretch.AddLight(
            new(hall.Road - hall.Side * 0.05f, hall.Height * 0.62f, hall.From + 1.5f),
            new(hall.Road, hall.Height * 0.62f + 0.9f, hall.To - 1.5f), stretch.Chance.Value > 0.5f ? Cold : Sodium, 0.5f);
        int teeth = Math.Max(2, (int)((hall.To - hall.From) / 5));
        float width = (hall.To - hall.From) / teeth, height = hall.Height;
        for (int tooth = 0; tooth < teeth; tooth++)
        {
            float from = hall.From + tooth * width, to = from + width;
            float left = MathF.Min(hall.Road, far), right = MathF.Max(hall.Road, far);
            stretch.AddSolid(Matrix4x4.Identity, Steel, 0.1f, builder =>
            {
                builder.AddQuad(new(left, height, from), new(left, height + 2.4f, from), new(right, height + 2.4f, from), new(right, height, from));
                builder.AddQuad(new(left, height + 2.4f, from), new(left, height, to), new(right, height, to), new(right, height + 2.4f, from));
                builder.AddQuad(new(left, height, to), new(left, height + 2.4f, from), new(left, height + 2.4f, from), new(left, height, from));
                builder.AddQuad(new(right, height, from), new(right, height + 2.4f, from), new(right, height + 2.4f, from), new(right, height, to));
            });
        }
    }

    private static void AddChimney(Stretch stretch, Vector3 foot, float height)
    {
        Upright(stretch, foot, Rust, 0.05f, [(1.5f, 0), (1.0f, height), (0.8f, height)], 12);
        for (int ring = 1; ring <= 2; ring++)
        {
            float at = height * ring / 2 - 0.4f;
            stretch.AddLight(foot + new Vector3(-1.35f, at, -1.35f), foot + new Vector3(1.35f, at + 0.25f, -1.15f), Warning, 4);
        }
    }

    private static void AddTank(Stretch stretch, Vector3 foot, float radius, float height) =>
        Upright(stretch, foot, Steel, 0.4f, [(radius, 0), (radius, height), (radius * 0.7f, height + 0.5f), (0.01f, height + 0.6f)], 16);

    private static void AddPipes(Stretch stretch, float z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            stretch.AddBox(new(side * 8.9f, 0, z - 0.2f), new(side * 9.3f, 9.4f, z + 0.2f), Steel, 0.3f);
            stretch.AddBox(new(side * 8.9f, 0, z + 1.8f), new(side * 9.3f, 9.4f, z + 2.2f), Steel, 0.3f);
        }
        for (int pipe = 0; pipe < 3; pipe++)
        {
            float radius = pipe == 1 ? 0.42f : 0.24f, y = 8.6f + pipe % 2 * 0.2f, at = z + 0.2f + pipe * 0.8f;
            stretch.AddSolid(Matrix4x4.CreateTranslation(0, y, at), pipe == 1 ? Rust : Steel, 0.5f, builder =>
                builder.AddLathe([(radius, -14), (radius, 14)], 10));
        }
        stretch.AddLight(new(-8, 8.02f, z + 0.9f), new(8, 8.1f, z + 1.05f), Sodium, 2.4f);
    }

    /// <summary>A round thing that stands on the ground, from pairs of radius and height.</summary>
    private static void Upright(Stretch stretch, Vector3 foot, ByteColor color, float gloss, (float, float)[] profile, int segments) =>
        stretch.AddSolid(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(foot), color, gloss, builder =>
            builder.AddLathe(profile, segments));
}
