/*
 * Builds two meshes from a car's measures, with x across, y up and z growing towards the nose.
 * Build closes the body from below with a wheel house on each side of both axles and two floor
 * boxes. BuildTruckFrame stacks axles, coil springs and two long rails between the wheels and a
 * raised body. Both work through one MeshBuilder whose colour and placement hold for whatever is
 * added next.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Makes the dark wheel houses and the floor of a car, and the frame that holds a monster truck.</summary>
public static class CarUnderside
{
    private static readonly ByteColor Dark = new(7, 8, 10), Frame = new(60, 64, 72), Spring = new(200, 60, 40);

    public static Mesh Build(CarShape shape, CarBody body)
    {
        var builder = new MeshBuilder { Color = Dark };
        float low = shape.Ride, half = shape.HalfWidth;
        foreach (bool isFront in new[] { true, false })
        {
            AddWheelHouses(builder, shape, body, shape.AxleZ(isFront));
        }
        // The narrow floor runs nearly the whole length and overlaps the inner walls of the wheel
        // houses by 5 cm a side. ZAt falls towards the tail, so 0.95 gives the lower corner.
        builder.AddBox(new(-half + 0.45f, low, shape.ZAt(0.95f)), new(half - 0.45f, low + 0.14f, shape.ZAt(0.05f)));
        // The wide floor has to end 5 cm short of the wheel openings at both axles.
        builder.AddBox(
            new(-half + 0.12f, low - 0.01f, shape.AxleZ(false) + shape.ArchRadius + 0.05f),
            new(half - 0.12f, low + 0.08f, shape.AxleZ(true) - shape.ArchRadius - 0.05f));
        return builder.Build("Underside");
    }

    /// <summary>Axles and springs between high wheels and a body that stands at a height.</summary>
    public static Mesh BuildTruckFrame(CarShape shape, float wheel, float bodyHeight)
    {
        var builder = new MeshBuilder { TexturePoint = new(0.3f, 0) };
        foreach (bool isFront in new[] { true, false })
        {
            float z = shape.AxleZ(isFront);
            builder.Color = Frame;
            builder.AddBox(new(-shape.HalfWidth, wheel - 0.09f, z - 0.09f), new(shape.HalfWidth, wheel + 0.09f, z + 0.09f));
            for (int side = -1; side <= 1; side += 2)
            {
                builder.Color = Spring;
                // Coils start at the axle's centre, one each 0.09 m: a length of 0.5 gives six,
                // and zero or less gives none.
                float length = bodyHeight + shape.Ride - wheel + 0.15f;
                for (float at = 0; at < length; at += 0.09f)
                {
                    // A lathe turns about x, so the ring is first tipped upright and only then
                    // moved to its place.
                    builder.Placement = Matrix4x4.CreateRotationZ(MathF.PI / 2)
                        * Matrix4x4.CreateTranslation(side * shape.HalfWidth * 0.62f, wheel + at, z);
                    builder.AddLathe([(0.05f, 0), (0.1f, 0.02f), (0.1f, 0.04f), (0.05f, 0.06f)], 12);
                }
                // Without this reset the next axle and the rails would be placed like the last
                // coil.
                builder.Placement = Matrix4x4.Identity;
            }
        }
        builder.Color = Frame;
        for (int side = -1; side <= 1; side += 2)
        {
            float x = side * 0.42f;
            builder.AddBox(
                new(x - 0.06f, bodyHeight + shape.Ride - 0.12f, shape.ZAt(0.97f)), new(x + 0.06f, bodyHeight + shape.Ride + 0.03f, shape.ZAt(0.03f)));
        }
        return builder.Build("Truck frame");
    }

    private static void AddWheelHouses(MeshBuilder builder, CarShape shape, CarBody body, float z)
    {
        const int Segments = 32;
        float radius = shape.ArchRadius + 0.01f, inner = shape.HalfWidth - 0.5f;
        for (int side = -1; side <= 1; side += 2)
        {
            // They reach a little below the hubs, or the road would shine through.
            var rows = new Vector3[Segments + 1][];
            for (int i = 0; i <= Segments; i++)
            {
                // The arc runs from -27 to 207 degrees, where 0 points to the nose and 90 straight
                // up.
                var (sin, cos) = MathF.SinCos((MathF.PI * 1.3f * i / Segments) - (MathF.PI * 0.15f));
                float y = shape.WheelRadius + sin * radius, at = z + cos * radius, outer = body.SideAt(at, y) - 0.012f;
                // Each row goes from the skin to the inner wall and down it; the left side lists
                // its points in reverse, since mirroring alone would turn the faces round.
                rows[i] = side > 0
                    ? [new(outer, y, at), new(inner, y, at), new(inner, shape.Ride, at)]
                    : [new(-inner, shape.Ride, at), new(-inner, y, at), new(-outer, y, at)];
            }
            builder.AddSurface(rows);
        }
    }
}
