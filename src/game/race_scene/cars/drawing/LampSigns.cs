/*
 * Draws the lamps of both ends, one pattern for each lamp sign, as dark glass first and light on
 * top of it. DrawFront draws one lamp and must be called for each side, whereas DrawRear draws
 * both and the strip between them. A local At mirrors each pattern through the side's sign, so it
 * is written once: in front it measures outwards from the lamp's centre, behind it measures
 * inwards from the lamp's outer end. Strokes get thinner as the tier rises.
 */
using System.Numerics;

namespace VortaRun.Game;

/// <summary>Draws each maker's sign with light: white in front and, larger, red behind.</summary>
internal static class LampSigns
{
    /// <param name="side">-1 for the left lamp, 1 for the right one.</param>
    public static void DrawFront(CarCanvas canvas, CarStyle style, int side, float x, float y)
    {
        // Lamps grow thinner from tier to tier.
        float line = 0.052f - (0.006f * style.Tier);
        // With side -1 and x at 0.6, 0.2 outwards gives -0.8, and with side 1 it gives 0.8.
        Vector2 At(float outwards, float up) => new(side * (x + outwards), y + up);
        void Lens(float outwards, float up, float radius)
        {
            var middle = At(outwards, up);
            canvas.Dot(Ink.FaintLamp, middle.X, middle.Y, radius * 0.6f);
            canvas.Ring(Ink.Chrome, 0.007f, middle.X, middle.Y, radius);
        }
        switch (style.Lamps)
        {
            case LampSign.Rings:
                canvas.Dot(Ink.Glass, side * x, y, 0.11f);
                // Even at tier 1 the ring is about 0.037 m thick and spans 0.062 to 0.098 m, so it
                // clears the lens inside it and stays within the glass.
                canvas.Ring(Ink.Lamp, line * 0.8f, side * x, y, 0.08f);
                Lens(0, 0, 0.04f);
                break;
            case LampSign.Frames:
                canvas.Fill(Ink.Glass, [At(-0.16f, 0.073f), At(0.16f, 0.073f), At(0.16f, -0.073f), At(-0.16f, -0.073f)]);
                Lens(-0.055f, 0, 0.026f);
                Lens(0.055f, 0, 0.026f);
                // The first point is repeated because a stroke does not close its outline.
                canvas.Stroke(Ink.Lamp, line * 0.5f, At(-0.13f, 0.05f), At(0.13f, 0.05f), At(0.13f, -0.05f), At(-0.13f, -0.05f), At(-0.13f, 0.05f));
                break;
            case LampSign.Posts:
                canvas.Fill(Ink.Glass, [At(-0.15f, 0.09f), At(0.2f, 0.09f), At(0.2f, -0.1f), At(-0.15f, -0.1f)]);
                for (int post = -1; post <= 1; post++)
                {
                    canvas.Stroke(Ink.Lamp, line * 0.7f, At(post * 0.095f, 0.06f), At(post * 0.095f, -0.07f));
                }
                break;
            case LampSign.Bars:
                canvas.Fill(Ink.Glass, [At(-0.2f, 0.08f), At(0.2f, 0.08f), At(0.2f, -0.09f), At(-0.2f, -0.09f)]);
                canvas.Stroke(Ink.Lamp, line * 0.7f, At(-0.16f, 0.035f), At(0.16f, 0.035f));
                canvas.Stroke(Ink.Lamp, line * 0.7f, At(-0.16f, -0.045f), At(0.16f, -0.045f));
                break;
            case LampSign.Brow:
                canvas.Fill(Ink.Glass, [At(0.26f, 0.075f), At(-0.14f, 0.06f), At(-0.22f, -0.06f), At(0.2f, -0.02f)]);
                canvas.Stroke(Ink.Lamp, line * 0.8f, At(0.2f, 0.05f), At(-0.1f, 0.04f), At(-0.18f, -0.04f));
                Lens(-0.06f, -0.008f, 0.024f);
                Lens(0.03f, 0, 0.024f);
                break;
            case LampSign.Lash:
                // A path takes bare numbers, so At serves only to mirror x and the heights are
                // added to y directly. Two curves that meet at the upper outer tip enclose the
                // glass.
                canvas.Fill(Ink.Glass, $"M{At(0.26f, 0).X} {y + 0.1f}Q{At(-0.02f, 0).X} {y + 0.07f} {At(-0.24f, 0).X} {y - 0.02f}Q{At(0.05f, 0).X} {y - 0.12f} {At(0.26f, 0).X} {y + 0.1f}Z");
                Lens(0.02f, 0.02f, 0.022f);
                canvas.Stroke(Ink.Lamp, line * 0.8f, $"M{At(0.22f, 0).X} {y + 0.055f}Q{At(0.05f, 0).X} {y - 0.07f} {At(-0.2f, 0).X} {y - 0.02f}");
                break;
            case LampSign.Arrows:
                canvas.Fill(Ink.Glass, [At(0.24f, 0.085f), At(-0.2f, 0.01f), At(-0.2f, -0.01f), At(0.18f, -0.09f)]);
                canvas.Stroke(Ink.Lamp, line * 0.8f, At(0.18f, 0.05f), At(-0.14f, 0), At(0.13f, -0.055f));
                Lens(0.07f, 0, 0.02f);
                break;
            case LampSign.Stroke:
                canvas.Fill(Ink.Glass, [At(0.25f, 0.1f), At(-0.06f, 0.03f), At(-0.23f, -0.055f), At(-0.16f, -0.07f), At(0.2f, -0.01f)]);
                canvas.Stroke(Ink.Lamp, line, At(0.2f, 0.065f), At(-0.03f, 0.01f), At(-0.18f, -0.048f));
                Lens(0.12f, 0.012f, 0.017f);
                break;
            case LampSign.Line:
                // The light starts 0.05 m beyond the middle, on the other side, and the glass 0.05
                // m before it. So the lamp drawn second hides the first one's light only on its
                // own half, and its own light then closes the line again.
                canvas.Stroke(Ink.Glass, 0.07f, new Vector2(side * 0.05f, y), At(0.23f, 0));
                canvas.Stroke(Ink.Lamp, line * 0.6f, new Vector2(-side * 0.05f, y), At(0.22f, 0));
                break;
            default:
                canvas.Stroke(Ink.Glass, 0.085f, At(-0.17f, 0), At(0.18f, 0));
                // Also serves any sign without a case above. The ends are round, so the gap
                // between dashes is 0.06 m less the line's width: 0.014 at tier 1 and 0.038 at
                // tier 5. A line of 0.06 would join them.
                for (int dash = -1; dash <= 1; dash++)
                {
                    canvas.Stroke(Ink.Lamp, line, At((dash * 0.13f) - 0.035f, 0), At((dash * 0.13f) + 0.035f, 0));
                }
                break;
        }
    }

    /// <param name="outer">Way from the middle to the outer ends of the lamps.</param>
    public static void DrawRear(CarCanvas canvas, CarStyle style, float outer, float y)
    {
        // From 0.045 m at tier 1 down to 0.025 at tier 5.
        float line = 0.05f - (0.005f * style.Tier);
        // Drawn before the lamps, so that their glass and light lie over its ends.
        if (style.Tier >= 2 && style.Lamps is not (LampSign.Rings or LampSign.Frames or LampSign.Lash))
        {
            // A strip of light joins the lamps, and outshines them on the fastest cars.
            canvas.Stroke(style.Tier == 5 ? Ink.Lamp : Ink.FaintLamp, 0.012f, new Vector2(-outer, y), new Vector2(outer, y));
        }
        for (int side = -1; side <= 1; side += 2)
        {
            DrawRearLamp(canvas, style, side, outer, y, line);
        }
    }

    private static void DrawRearLamp(CarCanvas canvas, CarStyle style, int side, float outer, float y, float line)
    {
        // With outer at 0.84 and side -1, 0.1 inwards gives -0.74; a negative value goes beyond
        // the outer end.
        Vector2 At(float inwards, float up) => new(side * (outer - inwards), y + up);
        switch (style.Lamps)
        {
            case LampSign.Rings:
                // Tier 1 has one ring a side, higher tiers two. The glass discs, 0.2 m apart,
                // overlap by 0.01 m and look like one piece. The second stops 0.095 m from the
                // first one's centre, and the first ring reaches only 0.088 at tier 2, so it stays
                // whole.
                for (int ring = 0; ring < Math.Min(style.Tier, 2); ring++)
                {
                    float x = At(0.1f + (ring * 0.2f), 0).X;
                    canvas.Dot(Ink.Glass, x, y, 0.105f);
                    canvas.Dot(Ink.FaintLamp, x, y, 0.05f);
                    canvas.Ring(Ink.Lamp, line * 0.8f, x, y, 0.072f);
                }
                break;
            case LampSign.Frames:
                canvas.Fill(Ink.FaintLamp, [At(0.02f, 0.045f), At(0.3f, 0.045f), At(0.3f, -0.055f), At(0.02f, -0.055f)]);
                canvas.Stroke(Ink.Lamp, line * 0.7f, At(0.02f, 0.045f), At(0.3f, 0.045f), At(0.3f, -0.055f), At(0.02f, -0.055f), At(0.02f, 0.045f));
                break;
            case LampSign.Posts:
                canvas.Fill(Ink.Glass, [At(-0.01f, 0.12f), At(0.245f, 0.12f), At(0.245f, -0.12f), At(-0.01f, -0.21f)]);
                for (int post = 0; post < 3; post++)
                {
                    // Each post further in ends 0.05 m higher, at -0.17, -0.12 and -0.07, to
                    // follow the slanted foot of the glass.
                    canvas.Stroke(Ink.Lamp, line, At(0.03f + (post * 0.085f), 0.08f), At(0.03f + (post * 0.085f), -0.17f + (post * 0.05f)));
                }
                break;
            case LampSign.Bars:
                canvas.Stroke(Ink.Lamp, line, At(0.02f, 0.04f), At(0.42f, 0.04f));
                canvas.Stroke(Ink.Lamp, line, At(0.02f, -0.04f), At(0.42f, -0.04f));
                break;
            case LampSign.Brow:
                canvas.Stroke(Ink.Lamp, line, At(0.44f, 0.025f), At(0.1f, 0.025f), At(0, -0.11f));
                break;
            case LampSign.Lash:
                // The same curve as the light but 0.05 m thicker, which leaves a dark border of
                // 0.025 m along it.
                canvas.Stroke(Ink.Glass, line + 0.05f, $"M{At(0, 0).X} {y + 0.06f}Q{At(0.2f, 0).X} {y - 0.09f} {At(0.5f, 0).X} {y - 0.05f}");
                canvas.Stroke(Ink.Lamp, line, $"M{At(0, 0).X} {y + 0.06f}Q{At(0.2f, 0).X} {y - 0.09f} {At(0.5f, 0).X} {y - 0.05f}");
                break;
            case LampSign.Arrows:
                canvas.Stroke(Ink.Lamp, line, At(0.02f, 0.065f), At(0.36f, 0), At(0.02f, -0.1f));
                break;
            case LampSign.Stroke:
                canvas.Stroke(Ink.Lamp, line + 0.014f, At(0.01f, 0.075f), At(0.38f, -0.045f));
                break;
            case LampSign.Line:
                // Each side draws its half from the middle outwards, and the two meet as one
                // unbroken bar.
                canvas.Stroke(Ink.Lamp, line * 0.8f, new Vector2(0, y), At(0, 0));
                break;
            default:
                for (int dash = 0; dash < 4; dash++)
                {
                    // Dashes of 0.07 m start every 0.14 m, so the four reach from 0.02 to 0.51 m
                    // inwards.
                    canvas.Stroke(Ink.Lamp, line, At(0.02f + (dash * 0.14f), 0), At(0.09f + (dash * 0.14f), 0));
                }
                break;
        }
    }
}
