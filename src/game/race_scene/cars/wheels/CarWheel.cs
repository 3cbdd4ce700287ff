/*
 * Builds the mesh of one wheel around the x axis, with its outer face near x = half. Build is the
 * way in: it makes an instance that holds the builder and the two measures shared by the steps,
 * adds tyre, brake and spokes, and returns the mesh. Paint sets the colour and gloss for the
 * shapes that follow, so it has to come before them.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Makes a wheel that stands at the origin with its outer face to the right: tyre, rim, brake and spokes.</summary>
public sealed class CarWheel
{
    private const float SpokeDepth = 0.045f;

    private static readonly ByteColor Rubber = new(15, 16, 18), Well = new(20, 21, 24), Disc = new(104, 104, 108), Caliper = new(190, 34, 26);

    private readonly MeshBuilder builder = new();
    private readonly float rim;
    private readonly float half;

    private CarWheel(float rim, float half) => (this.rim, this.half) = (rim, half);

    /// <param name="half">Half the width of the tyre.</param>
    /// <param name="detail">1 for a wheel close by, 3 for one in the mirror of the road.</param>
    public static Mesh Build(float radius, float rim, RimStyle style, float half, int detail = 1)
    {
        var wheel = new CarWheel(rim, half);
        // Whole-number division: 30 segments close by, 10 at detail 3. The hub's cap likewise goes
        // from 16 to 5.
        wheel.AddTyre(radius, style, 30 / detail);
        if (detail == 1)
        {
            wheel.AddBrake();
        }
        wheel.AddSpokes(style, detail);
        return wheel.builder.Build("Wheel");
    }

    private void AddTyre(float radius, RimStyle style, int segments)
    {
        Paint(Rubber, 0.12f);
        // The profile pairs a radius with an x and runs from the inner side over the tread to the
        // outer side. The next profiles start where the one before ended, so tyre, rim lip and
        // well join without a gap.
        builder.AddLathe(
            [(rim, -half), (radius - 0.025f, -half), (radius - 0.004f, -half + 0.025f), (radius, 0), (radius - 0.004f, half - 0.025f),
                (radius - 0.022f, half - 0.004f), (float.Lerp(rim, radius, 0.45f), half + 0.006f), (rim + 0.01f, half)], segments);
        Paint(style.Color, 0.7f);
        builder.AddLathe([(rim + 0.01f, half), (rim + 0.012f, half + 0.007f), (rim, half + 0.009f), (rim - 0.012f, half - 0.012f)], segments);
        Paint(Well, 0.35f);
        builder.AddLathe([(rim - 0.012f, half - 0.012f), (rim - 0.02f, half - 0.1f), (0.001f, half - 0.11f)], segments);
        builder.AddLathe([(0.001f, 0.01f - half), (rim + 0.01f, 0.01f - half)], segments);
    }

    private void AddBrake()
    {
        // Lies at least 0.005 in front of the well's floor, which would otherwise hide the disc.
        float face = half - 0.095f;
        Paint(Disc, 0.55f);
        builder.AddLathe([(rim * 0.78f, face), (rim * 0.36f, face)], 20);
        Paint(Caliper, 0.3f);
        builder.AddBox(new(face - 0.02f, rim * 0.34f, -rim * 0.34f), new(face + 0.03f, rim * 0.8f, rim * 0.2f));
    }

    private void AddSpokes(RimStyle style, int detail)
    {
        float pitch = MathF.Tau / style.Spokes, cap = rim * style.Cap;
        for (int spoke = 0; spoke < style.Spokes; spoke++)
        {
            float at = spoke * pitch;
            if (style.Split == 0)
            {
                AddArm(style, cap, at, at + style.Twist, pitch, detail);
                continue;
            }
            for (int arm = -1; arm <= 1; arm += 2)
            {
                // With 5 spokes and a Split of 0.5 the pitch is 72 degrees and the arms end 18 to
                // either side; with Fork they start at just 5.4. Twist has no effect on pairs.
                float aside = arm * style.Split * pitch / 2;
                AddArm(style, cap, at + (style.Fork ? aside * 0.3f : aside), at + aside, pitch, detail);
            }
        }
        // The cap covers the arms' inner ends, which start at 0.85 of its radius.
        Paint(style.Color, 0.6f);
        builder.AddLathe([(cap, half - 0.06f), (cap, half - 0.02f), (cap * 0.8f, half - 0.008f), (0.001f, half - 0.004f)], 16 / detail);
    }

    /// <summary>An arm from the hub to the rim, with a ridge along its middle that catches the light.</summary>
    private void AddArm(RimStyle style, float cap, float from, float to, float pitch, int detail)
    {
        float inner = cap * 0.85f, outer = rim - 0.006f;
        // Radius times pitch is the arc that one spoke has to itself. At the hub it is limited to
        // 0.16, so that few spokes don't grow too broad; the halves are measured from the arm's
        // middle line.
        float wide = MathF.Min(inner * pitch, 0.16f) * style.Inner / 2, end = outer * pitch * style.Outer / 2;
        Vector3 innerLeft = At(half - 0.026f, inner, from, -wide), innerRight = At(half - 0.026f, inner, from, wide);
        Vector3 outerLeft = At(half - 0.008f, outer, to, -end), outerRight = At(half - 0.008f, outer, to, end);
        Paint(style.Color, 0.6f);
        if (detail > 1)
        {
            builder.AddQuad(innerRight, innerLeft, outerLeft, outerRight);
            return;
        }
        // The middle stands 0.012 further out than the edges at the hub and 0.009 at the rim, so
        // the two faces tilt apart.
        Vector3 innerRidge = At(half - 0.014f, inner, from, 0), outerRidge = At(half + 0.001f, outer, to, 0);
        builder.AddQuad(innerRidge, innerLeft, outerLeft, outerRidge);
        builder.AddQuad(innerRight, innerRidge, outerRidge, outerRight);
        var back = new Vector3(-SpokeDepth, 0, 0);
        Paint(Well, 0.3f);
        builder.AddQuad(innerLeft, innerLeft + back, outerLeft + back, outerLeft);
        builder.AddQuad(innerRight + back, innerRight, outerRight, outerRight + back);
    }

    /// <summary>
    /// Angle 0 points straight up; aside shifts the point sideways before the turn about the axle.
    /// </summary>
    private static Vector3 At(float x, float radius, float angle, float aside) =>
        Vector3.Transform(new(x, radius, aside), Matrix4x4.CreateRotationX(angle));

    /// <summary>
    /// Gloss travels as the x of the texture point, not as part of the colour.
    /// </summary>
    private void Paint(ByteColor color, float gloss) => (builder.Color, builder.TexturePoint) = (color, new(gloss, 0));
}
