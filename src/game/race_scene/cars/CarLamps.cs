/*
 * Writes lamp shapes as SVG paths into the view that a CarDrawing has open, in metres with y
 * upwards. In front, the maker's sign selects the figure and the tier its thickness; behind, the
 * tier alone selects it.
 */
namespace VortaRun.Game.RaceScene.Cars;

/// <summary>Draws the lamps: the maker's sign in front, the tier's lights behind.</summary>
internal static class CarLamps
{
    /// <param name="side">-1 for the left lamp, 1 for the right one.</param>
    public static void DrawFront(CarDrawing drawing, CarStyle style, int side, float x, float y)
    {
        // Lamps grow thinner from tier to tier.
        float line = 0.05f - 0.006f * style.Tier;
        // Measures from the lamp's middle, positive away from the car's middle, so one path serves
        // both sides. With x = 0.6, Out(0.1) is 0.7 on the right and -0.7 on the left.
        float Out(float distance) => side * (x + distance);
        switch (style.Lamps)
        {
            case LampSign.Rings:
                drawing.StrokeLamp(line, Ring(side * x, y, 0.075f));
                break;
            case LampSign.Frames:
                drawing.StrokeLamp(line, $"M{Out(-0.13f)} {y + 0.06f}H{Out(0.13f)}V{y - 0.06f}H{Out(-0.13f)}Z");
                break;
            case LampSign.Posts:
                drawing.StrokeLamp(line, $"M{Out(-0.1f)} {y + 0.06f}V{y - 0.07f}M{Out(0)} {y + 0.06f}V{y - 0.07f}M{Out(0.1f)} {y + 0.06f}V{y - 0.07f}");
                break;
            case LampSign.Bars:
                drawing.StrokeLamp(line, $"M{Out(-0.15f)} {y + 0.035f}H{Out(0.15f)}M{Out(-0.15f)} {y - 0.045f}H{Out(0.15f)}");
                break;
            case LampSign.Brow:
                drawing.StrokeLamp(line, $"M{Out(0.17f)} {y + 0.045f}H{Out(-0.1f)}L{Out(-0.17f)} {y - 0.04f}");
                break;
            case LampSign.Lash:
                drawing.StrokeLamp(line, $"M{Out(0.2f)} {y + 0.055f}Q{Out(0.05f)} {y - 0.07f} {Out(-0.2f)} {y - 0.02f}");
                break;
            case LampSign.Arrows:
                drawing.StrokeLamp(line, $"M{Out(0.17f)} {y + 0.05f}L{Out(-0.12f)} {y}L{Out(0.13f)} {y - 0.05f}");
                break;
            case LampSign.Stroke:
                drawing.StrokeLamp(line + 0.012f, $"M{Out(0.2f)} {y + 0.055f}L{Out(-0.18f)} {y - 0.045f}");
                break;
            case LampSign.Line:
                // Starts at the car's middle instead of the lamp's, so the two sides meet in one
                // strip across the nose.
                drawing.StrokeLamp(line * 0.8f, $"M0 {y}H{Out(0.22f)}");
                break;
            // Three dashes, for LampSign.Dashes and for a sign without a case of its own.
            default:
                drawing.StrokeLamp(line, $"M{Out(-0.17f)} {y}H{Out(-0.09f)}M{Out(-0.04f)} {y}H{Out(0.04f)}M{Out(0.09f)} {y}H{Out(0.17f)}");
                break;
        }
    }

    public static void DrawRear(CarDrawing drawing, CarStyle style, float half, float y)
    {
        // With a half width of 0.9 the lamps end at 0.83, a little inside the body's edge.
        float outer = half * 0.92f;
        switch (style.Tier)
        {
            case 1:
                for (int side = -1; side <= 1; side += 2)
                {
                    drawing.FillLamp($"M{side * outer} {y + 0.06f}H{side * (outer - 0.24f)}V{y - 0.06f}H{side * outer}Z");
                }
                break;
            // Longer lamps with a slanted inner end, joined by a thin line across the tail.
            case 2 or 3:
                for (int side = -1; side <= 1; side += 2)
                {
                    drawing.FillLamp($"M{side * outer} {y + 0.045f}H{side * (outer - 0.42f)}L{side * (outer - 0.38f)} {y - 0.03f}H{side * outer}Z");
                }
                drawing.StrokeLamp(0.012f, $"M{-outer} {y + 0.03f}H{outer}");
                break;
            // From tier 4 a single strip replaces the separate lamps.
            default:
                drawing.StrokeLamp(0.03f, $"M{-outer} {y + 0.01f}H{outer}");
                break;
        }
    }

    /// <summary>
    /// Two half circles, there and back by twice the radius, because an SVG arc that ends where it
    /// starts draws nothing.
    /// </summary>
    private static string Ring(float x, float y, float radius) =>
        $"M{x - radius} {y}a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 {-2 * radius} 0";
}
