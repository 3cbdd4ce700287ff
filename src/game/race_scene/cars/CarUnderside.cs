using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Cars;

/// <summary>Makes the dark wheel houses, the floor, the splitter and the exhausts of a car.</summary>
public static class CarUnderside
{
    private static readonly ByteColor Dark = new(7, 8, 10), Steel = new(122, 124, 130);

    public static Mesh Build(CarShape shape, CarStyle style)
    {
        var builder = new MeshBuilder { Color = Dark };
        float low = shape.Ride, half = shape.HalfWidth;
        foreach (bool isFront in new[] { true, false })
        {
            AddWheelHouses(builder, shape, shape.AxleZ(isFront));
        }
        builder.AddBox(new(-half + 0.45f, low, shape.ZAt(0.95f)), new(half - 0.45f, low + 0.14f, shape.ZAt(0.05f)));
        builder.AddBox(
            new(-half + 0.12f, low - 0.01f, shape.AxleZ(false) + shape.ArchRadius + 0.05f),
            new(half - 0.12f, low + 0.08f, shape.AxleZ(true) - shape.ArchRadius - 0.05f));
        if (style.Tier >= 4)
        {
            builder.TexturePoint = new(0.3f, 0);
            builder.AddBox(new(-half + 0.2f, low, shape.ZAt(0.08f)), new(half - 0.2f, low + 0.018f, shape.ZAt(0.012f)));
        }
        if (!style.IsElectric)
        {
            AddExhausts(builder, shape, style);
        }
        return builder.Build("Underside");
    }

    private static void AddWheelHouses(MeshBuilder builder, CarShape shape, float z)
    {
        const int Segments = 20;
        float radius = shape.ArchRadius + 0.01f, inner = shape.HalfWidth - 0.5f, outer = shape.HalfWidth - 0.09f;
        for (int side = -1; side <= 1; side += 2)
        {
            // Only the upper half is ever seen, from inside.
            var rows = new Vector3[Segments + 1][];
            for (int i = 0; i <= Segments; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * i / Segments);
                float y = shape.WheelRadius + sin * radius, at = z + cos * radius;
                rows[i] = side > 0
                    ? [new(outer, y, at), new(inner, y, at)]
                    : [new(-inner, y, at), new(-outer, y, at)];
            }
            builder.AddSurface(rows);
            float wall = side * inner;
            builder.AddBox(
                new(MathF.Min(wall, wall - side * 0.02f), shape.Ride, z - radius * 0.9f),
                new(MathF.Max(wall, wall - side * 0.02f), shape.WheelRadius + radius * 0.9f, z + radius * 0.9f));
        }
    }

    private static void AddExhausts(MeshBuilder builder, CarShape shape, CarStyle style)
    {
        (builder.Color, builder.TexturePoint) = (Steel, new(0.9f, 0));
        for (int side = style.Tier == 1 ? 1 : -1; side <= 1; side += 2)
        {
            builder.Placement = Matrix4x4.CreateRotationY(MathF.PI / 2)
                * Matrix4x4.CreateTranslation(side * shape.HalfWidth * 0.58f, shape.Ride + 0.12f, shape.ZAt(0.985f));
            float radius = 0.03f + 0.006f * style.Tier;
            builder.AddLathe([(radius, -0.08f), (radius, 0.07f), (radius * 0.8f, 0.07f), (radius * 0.75f, -0.06f)], 18);
        }
        builder.Placement = Matrix4x4.Identity;
    }
}
