using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Cars;

/// <summary>Makes a wheel that stands at the origin with its outer face to the right, with its tyre, rim and spokes.</summary>
public static class CarWheel
{
    private static readonly ByteColor Rubber = new(18, 19, 22), Metal = new(160, 166, 176), Shade = new(42, 45, 52);

    /// <param name="spokes">4 or 5 wide ones for plain cars, up to 12 blades for the fastest.</param>
    /// <param name="half">Half the width of the tyre.</param>
    public static Mesh Build(float radius, float rim, int spokes, int detail = 1, float half = 0.115f)
    {
        // The rim is drawn for a tyre of the usual width and moves out with a wider one.
        var builder = new MeshBuilder();
        int segments = 40 / detail;
        Paint(Rubber, 0.08f);
        builder.AddLathe([(rim, -half), (radius - 0.025f, -half), (radius - 0.004f, -half + 0.025f), (radius, 0),
            (radius - 0.004f, half - 0.025f), (radius - 0.025f, half), (rim + 0.012f, half + 0.002f)], segments);
        Paint(Metal, 0.85f);
        builder.AddLathe([(rim + 0.012f, half + 0.002f), (rim + 0.016f, half + 0.01f), (rim + 0.004f, half + 0.014f), (rim - 0.006f, half)], segments);
        Paint(Shade, 0.4f);
        builder.AddLathe([(rim - 0.006f, half), (rim - 0.015f, 0.02f), (rim - 0.018f, -0.08f)], segments);
        Paint(new(10, 11, 13), 0);
        builder.AddLathe([(rim - 0.015f, -0.03f), (0.001f, -0.03f)], segments);
        builder.AddLathe([(0.001f, 0.01f - half), (rim + 0.01f, 0.01f - half)], segments);
        builder.Placement = Matrix4x4.CreateTranslation(half - 0.115f, 0, 0);
        if (detail == 1)
        {
            Paint(new(92, 94, 100), 0.7f);
            builder.AddLathe([(rim * 0.76f, 0.01f), (rim * 0.38f, 0.01f)], 32);
        }
        AddSpokes(builder, rim, spokes);
        Paint(Metal, 0.8f);
        builder.AddLathe([(0.06f, 0.08f), (0.058f, 0.104f), (0.045f, 0.109f), (0.001f, 0.11f)], 20);
        return builder.Build("Wheel");

        void Paint(ByteColor color, float gloss) => (builder.Color, builder.TexturePoint) = (color, new(gloss, 0));
    }

    private static void AddSpokes(MeshBuilder builder, float rim, int spokes)
    {
        float inner = 0.045f, outer = rim - 0.004f, narrow = MathF.Min(0.05f, 0.5f * rim / spokes), wide = narrow * 1.25f;
        for (int i = 0; i < spokes; i++)
        {
            var turn = Matrix4x4.CreateRotationX(i * MathF.Tau / spokes);
            (builder.Color, builder.TexturePoint) = (Metal, new(0.6f, 0.05f));
            builder.AddQuad(At(0.096f, inner, wide), At(0.096f, inner, -wide), At(0.114f, outer, -narrow), At(0.114f, outer, narrow));
            (builder.Color, builder.TexturePoint) = (Shade, new(0.5f, 0));
            builder.AddQuad(At(0.114f, outer, narrow), At(0.06f, outer, narrow * 1.4f), At(0.05f, inner, wide * 1.3f), At(0.096f, inner, wide));
            builder.AddQuad(At(0.06f, outer, -narrow * 1.4f), At(0.114f, outer, -narrow), At(0.096f, inner, -wide), At(0.05f, inner, -wide * 1.3f));

            Vector3 At(float x, float radius, float aside) => Vector3.Transform(new(x, radius, aside), turn);
        }
    }
}
