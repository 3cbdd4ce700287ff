using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Cars;

/// <summary>Makes what is screwed to a car's body: mirrors, bumpers, exhausts, a splitter and a wing.</summary>
public static class CarFittings
{
    private static readonly ByteColor Black = new(20, 22, 26), Steel = new(122, 126, 134);

    public static Mesh Build(CarShape shape, CarStyle style)
    {
        var builder = new MeshBuilder();
        AddMirrors(builder, shape);
        if (!style.IsElectric)
        {
            AddExhausts(builder, shape, style);
        }
        if (style.Tier == 1)
        {
            AddBumpers(builder, shape);
        }
        if (style.Tier >= 4)
        {
            Paint(builder, Black, 0.1f);
            float half = shape.HalfWidth - 0.2f;
            builder.AddBox(new(-half, shape.Ride, shape.ZAt(0.08f)), new(half, shape.Ride + 0.018f, shape.ZAt(0.012f)));
        }
        if (style.HasWing)
        {
            AddWing(builder, shape, style);
        }
        return builder.Build("Fittings");
    }

    private static void Paint(MeshBuilder builder, ByteColor color, float gloss) =>
        (builder.Color, builder.TexturePoint) = (color, new(gloss, 0));

    private static void AddMirrors(MeshBuilder builder, CarShape shape)
    {
        Paint(builder, Black, 0.3f);
        float part = shape.ScreenStart + 0.05f, y = shape.TopLine().Evaluate(shape.ZAt(part)) + 0.04f;
        for (int side = -1; side <= 1; side += 2)
        {
            // An egg that is wider than high, cut flat behind.
            builder.Placement = Matrix4x4.CreateScale(1, 0.6f, 0.9f) * Matrix4x4.CreateRotationY(-MathF.PI / 2)
                * Matrix4x4.CreateScale(1.5f, 1, 1)
                * Matrix4x4.CreateTranslation(side * (shape.HalfWidth + 0.03f), y, shape.ZAt(part));
            builder.AddLathe([(0.085f, -0.03f), (0.09f, 0.01f), (0.07f, 0.06f), (0.035f, 0.085f), (0.001f, 0.095f)], 14);
            builder.AddLathe([(0.001f, -0.031f), (0.085f, -0.03f)], 14);
            builder.Placement = Matrix4x4.Identity;
            builder.AddBox(
                new(side * shape.HalfWidth - 0.11f, y - 0.035f, shape.ZAt(part) - 0.02f),
                new(side * shape.HalfWidth + 0.11f, y - 0.015f, shape.ZAt(part) + 0.02f));
        }
    }

    private static void AddBumpers(MeshBuilder builder, CarShape shape)
    {
        Paint(builder, Steel, 0.75f);
        float y = shape.Ride + 0.2f, half = shape.HalfWidth - 0.07f, bow = 0.08f + 0.16f * shape.Roundness;
        foreach (int end in new[] { 1, -1 })
        {
            float z = end * (shape.Length / 2 + 0.03f);
            // Five plates follow the bow of nose and tail.
            for (int plate = 0; plate < 5; plate++)
            {
                float from = half * (plate * 0.4f - 1), to = half * ((plate + 1) * 0.4f - 1);
                Vector3 a = new(from, y, z - end * bow * from * from), b = new(to, y, z - end * bow * to * to), up = new(0, 0.1f, 0);
                if (end > 0)
                {
                    (a, b) = (b, a);
                }
                builder.AddQuad(a, a + up, b + up, b);
                builder.AddQuad(a + up, a + up - new Vector3(0, 0, end * 0.08f), b + up - new Vector3(0, 0, end * 0.08f), b + up);
            }
        }
    }

    private static void AddExhausts(MeshBuilder builder, CarShape shape, CarStyle style)
    {
        Paint(builder, Steel, 0.9f);
        for (int side = style.Tier == 1 ? 1 : -1; side <= 1; side += 2)
        {
            builder.Placement = Matrix4x4.CreateRotationY(MathF.PI / 2)
                * Matrix4x4.CreateTranslation(side * shape.HalfWidth * 0.58f, shape.Ride + 0.12f, shape.ZAt(0.985f));
            float radius = 0.03f + 0.006f * style.Tier;
            builder.AddLathe([(radius, -0.08f), (radius, 0.07f), (radius * 0.8f, 0.07f), (radius * 0.75f, -0.06f)], 18);
        }
        builder.Placement = Matrix4x4.Identity;
    }

    private static void AddWing(MeshBuilder builder, CarShape shape, CarStyle style)
    {
        Paint(builder, Black, 0.35f);
        float rise = 0.10f + 0.02f * style.Tier, y = shape.Deck + rise, z = shape.ZAt(0.94f), half = shape.HalfWidth - 0.08f;
        Vector3 front = new(0, 0, 0.14f), back = new(0, 0.045f, -0.13f), thick = new(0, 0.022f, 0), left = new(-half, y, z), right = new(half, y, z);
        builder.AddQuad(left + back, left + front, right + front, right + back);
        builder.AddQuad(right + back - thick, right + front - thick, left + front - thick, left + back - thick);
        builder.AddQuad(right + back, right + back - thick, left + back - thick, left + back);
        builder.AddQuad(left + front, left + front - thick, right + front - thick, right + front);
        for (int side = -1; side <= 1; side += 2)
        {
            builder.AddBox(new(side * half - 0.01f, y - 0.03f, z - 0.15f), new(side * half + 0.01f, y + 0.065f, z + 0.12f));
            float strut = side * half * 0.6f;
            builder.AddBox(new(strut - 0.012f, shape.Deck - 0.08f, z - 0.05f), new(strut + 0.012f, y, z + 0.05f));
        }
    }
}
