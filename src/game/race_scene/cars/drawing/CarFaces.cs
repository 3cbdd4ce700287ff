/*
 * Draws the two ends of a car, with x the way from the middle and y the height, both in metres.
 * DrawFront and DrawRear choose openings and panels by the lamp sign, then let LampSigns put the
 * lamps over them, then add tape and the black underside. That order counts, because later shapes
 * cover earlier ones. Sizes given as shares of the half width grow with the car, while plain
 * numbers stay the same on each.
 */
using System.Numerics;

namespace VortaRun.Game;

/// <summary>Draws a car's front and rear: each maker has a face of its own around its lamps.</summary>
internal sealed class CarFaces(CarCanvas canvas, CarShape shape, CarStyle style)
{
    private readonly float half = shape.HalfWidth;
    private readonly float low = shape.Ride;

    public void DrawFront()
    {
        float y = shape.FrontLampHeight;
        switch (style.Lamps)
        {
            case LampSign.Rings:
                Grille(y - 0.045f, 0.3f, y - 0.145f, 0.22f);
                canvas.Stroke(Ink.Chrome, 0.018f, new Vector2(-0.28f, y - 0.045f), new Vector2(0.28f, y - 0.045f));
                break;
            case LampSign.Frames:
                // The slatted opening is 0.012 m smaller above and below than the chrome under it,
                // which leaves a bright rim. The Posts case works the same way with 0.014 m.
                Mouth(Ink.Chrome, y + 0.085f, half * 0.93f, y - 0.09f, half * 0.93f);
                Grille(y + 0.073f, half * 0.92f, y - 0.078f, half * 0.92f);
                break;
            case LampSign.Posts:
                Mouth(Ink.Chrome, y + 0.09f, 0.36f, y - 0.15f, 0.33f);
                // The opening is 0.69 m wide, which at the usual pitch of 0.034 m gives 20 gaps
                // and so 19 upright slats.
                Grille(y + 0.076f, 0.345f, y - 0.136f, 0.317f, upright: true);
                canvas.Stroke(Ink.Chrome, 0.02f, new Vector2(0.3f, y + 0.06f), new Vector2(-0.28f, y - 0.12f));
                break;
            case LampSign.Bars:
                Grille(y + 0.08f, half * 0.95f, y - 0.1f, half * 0.9f);
                Grille(low + 0.2f, half * 0.5f, low + 0.1f, half * 0.6f);
                break;
            case LampSign.Brow:
                Grille(y - 0.11f, half * 0.42f, low + 0.06f, half * 0.72f);
                break;
            case LampSign.Lash:
                // The 24 points stop one step short of a full turn, as the canvas joins the last
                // to the first.
                canvas.Grille([.. Enumerable.Range(0, 24).Select(i => OnLips(i / 24f, y - 0.12f))], upright: true);
                break;
            case LampSign.Arrows:
                Nostrils(half * 0.95f, y - 0.1f, half * 0.4f, low + 0.08f);
                Grille(low + 0.17f, half * 0.3f, low + 0.08f, half * 0.22f);
                break;
            case LampSign.Stroke:
                Nostrils(half * 0.9f, y - 0.1f, half * 0.22f, low + 0.09f);
                break;
            case LampSign.Dashes:
                Grille(low + 0.24f, half * 0.9f, low + 0.08f, half * 0.96f, upright: true);
                // Reaches down to 0.2 m above the ride height, 0.04 m into the grille drawn before
                // it, so no paint shows between them.
                Nostrils(half * 0.99f, y - 0.02f, half * 0.86f, low + 0.2f);
                break;
        }
        for (int side = -1; side <= 1; side += 2)
        {
            LampSigns.DrawFront(canvas, style, side, half * 0.68f, y);
        }
        // Uses the lamp's own centre, so the cross sits on it.
        TapeLamp(half * 0.68f, y);
        Below(low + 0.07f);
    }

    public void DrawRear()
    {
        float y = shape.RearLampHeight;
        // The seam comes before the panels, which hide it where they overlap. Rings, Posts and
        // Lash have no panel and sit straight on the body.
        DrawLid();
        switch (style.Lamps)
        {
            case LampSign.Frames:
                Mouth(Ink.Chrome, y + 0.085f, half * 0.96f, y - 0.095f, half * 0.96f);
                Mouth(Ink.Trim, y + 0.075f, half * 0.95f, y - 0.085f, half * 0.95f);
                break;
            case LampSign.Bars:
                Mouth(Ink.Glass, y + 0.08f, half, y - 0.08f, half);
                break;
            case LampSign.Brow:
                Mouth(Ink.Trim, y + 0.06f, half, y - 0.075f, half);
                break;
            case LampSign.Arrows:
                canvas.Fill(Ink.Trim, [new(-half, y + 0.1f), new(half, y + 0.1f), new(half, y - 0.14f), new(half * 0.45f, y - 0.05f), new(-half * 0.45f, y - 0.05f), new(-half, y - 0.14f)]);
                break;
            case LampSign.Stroke:
                Mouth(Ink.Trim, y - 0.05f, half * 0.62f, low + 0.1f, half * 0.9f);
                break;
            case LampSign.Line:
                Mouth(Ink.Glass, y + 0.045f, half, y - 0.045f, half);
                break;
            case LampSign.Dashes:
                Mouth(Ink.Trim, y + 0.07f, half, low + 0.1f, half * 0.8f);
                break;
        }
        LampSigns.DrawRear(canvas, style, half * 0.93f, y);
        TapeLamp(half * 0.74f, y);
        DrawDiffuser();
    }

    /// <summary>The seam of the boot around the number plate, and two reflectors below it.</summary>
    private void DrawLid()
    {
        float foot = shape.PlateHeight - 0.09f, reflectors = low + 0.27f;
        canvas.Stroke(Ink.Trim, 0.009f, new(-half * 0.72f, shape.Deck), new(-half * 0.6f, foot), new(half * 0.6f, foot), new(half * 0.72f, shape.Deck));
        for (int side = -1; side <= 1; side += 2)
        {
            // The glass is 0.034 m thick and the glimmer on it 0.014, which leaves a dark edge of
            // 0.01 m all round.
            canvas.Stroke(Ink.Glass, 0.034f, new(side * half * 0.7f, reflectors), new(side * half * 0.84f, reflectors));
            canvas.Stroke(Ink.FaintLamp, 0.014f, new(side * half * 0.7f, reflectors), new(side * half * 0.84f, reflectors));
        }
    }

    private void TapeLamp(float x, float y)
    {
        // Only the lamp at negative x is taped, with two strips that cross at its middle.
        if (style.HasTapedLamp)
        {
            canvas.Stroke(Ink.Chrome, 0.035f, new Vector2(-x - 0.1f, y - 0.09f), new Vector2(-x + 0.1f, y + 0.09f));
            canvas.Stroke(Ink.Chrome, 0.035f, new Vector2(-x - 0.1f, y + 0.09f), new Vector2(-x + 0.1f, y - 0.09f));
        }
    }

    private void DrawDiffuser()
    {
        if (style.Tier <= 2)
        {
            Below(low + 0.17f);
            return;
        }
        // Rises with the tier, from 0.245 m above the ride height at tier 3 to 0.275 at tier 5.
        float high = low + 0.2f + (0.015f * style.Tier);
        canvas.Fill(Ink.Trim, [new(-half, low + 0.12f), new(-half * 0.7f, high), new(half * 0.7f, high), new(half, low + 0.12f), new(half, 0), new(-half, 0)]);
        if (style.Tier >= 4)
        {
            for (int fin = -2; fin <= 2; fin++)
            {
                // Five fins spread towards the ground, from steps of 0.2 to steps of 0.23 of the
                // half width; the middle one stays upright.
                canvas.Stroke(Ink.Glass, 0.02f, new Vector2(fin * half * 0.2f, high - 0.02f), new Vector2(fin * half * 0.23f, low + 0.05f));
            }
        }
    }

    private void Grille(float high, float wideAbove, float bottom, float wideBelow, bool upright = false) =>
        canvas.Grille([new(-wideAbove, high), new(wideAbove, high), new(wideBelow, bottom), new(-wideBelow, bottom)], upright: upright);

    /// <summary>A point on the way around a mouth that is bent like a bow.</summary>
    private Vector2 OnLips(float part, float high)
    {
        // The upper half bulges by just 0.03 m, while the lower half is stretched so that its
        // deepest point lies 0.08 m above the ride height: with sin at -1 the sum is low + 0.08.
        // This needs a high above that level, or the lower lip would turn upwards.
        var (sin, cos) = MathF.SinCos(part * MathF.Tau);
        return new(half * 0.42f * cos, sin > 0 ? high + (0.03f * sin) : high + ((high - low - 0.08f) * sin));
    }

    private void Mouth(Ink ink, float high, float wideAbove, float bottom, float wideBelow) =>
        canvas.Fill(ink, [new(-wideAbove, high), new(wideAbove, high), new(wideBelow, bottom), new(-wideBelow, bottom)]);

    /// <summary>Two openings, each from an upper outer corner to a lower inner one.</summary>
    private void Nostrils(float outer, float high, float inner, float bottom)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            // The second point lies 55% of the way inwards: from 0.95 to 0.4 of the half width
            // that is about 0.65. From there the edge falls steeply to the inner corner.
            canvas.Grille([new(side * outer, high), new(side * float.Lerp(outer, inner, 0.55f), high - 0.02f), new(side * inner, bottom), new(side * outer, bottom)]);
        }
    }

    /// <summary>
    /// A fixed reach to both sides instead of a share of the width; the canvas clips what leaves
    /// the view.
    /// </summary>
    private void Below(float height) => Mouth(Ink.Trim, height, 1.2f, 0, 1.2f);
}
