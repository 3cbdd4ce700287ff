/*
 * Draws the clothes of a portrait as layered vector paths, in the character's ClothesColor and,
 * for some cuts, TrimColor. Later shapes cover earlier ones, so the order of calls within a method
 * decides what lies on top. The figure is centred on x = 0, y grows downwards to 300, and the
 * right half is kept darker. RacingSuit, Parka, Hoodie, Sweater and RollNeck start from
 * DrawShoulders, while Jacket, Suit and Overall build their own base.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The cuts of clothes.</summary>
internal static class Clothes
{
    private const string Shoulders = "M-110 300C-108 236 -92 220 -44 204Q0 226 44 204C92 220 108 236 110 300Z";
    private const string ShadedShoulder = "M30 212C60 236 58 262 56 300H110C108 236 92 220 44 204Z";

    private static readonly Color Shirt = Color.Hex("E6EAEE");
    private static readonly Color Button = Color.Hex("C9D2DA");

    public static void Jacket(PortraitSketch sketch, Character who)
    {
        // The trim reaches x = -30 and 30 at the bottom, while the jacket's fronts end at -14 and
        // 14. The overlap hides the edges of the trim and leaves a strip 28 wide in view.
        sketch.Fill(who.TrimColor, "M-40 206L0 250L40 206L30 300H-30Z");
        sketch.Fill(who.TrimColor.Darker(), "M0 250L40 206L30 300H2Z");
        sketch.Fill(who.ClothesColor, "M-110 300C-108 236 -92 220 -44 202L-14 300Z");
        sketch.Fill(who.ClothesColor.Darker(), "M110 300C108 236 92 220 44 202L14 300Z");
        sketch.Fill(who.ClothesColor.Lighter(), "M-46 200L-60 224L-34 240L-14 300L-30 226Z");
        // Lightened from the darkened colour, not from ClothesColor itself, so that this lapel
        // matches the shaded side it lies on.
        sketch.Fill(who.ClothesColor.Darker().Lighter(), "M46 200L60 224L34 240L14 300L30 226Z");
    }

    public static void Suit(PortraitSketch sketch, Character who)
    {
        sketch.Fill(Shirt, "M-36 204L0 246L36 204L22 300H-22Z");
        sketch.Fill(Shirt.Darker(0.4f), "M0 246L36 204L22 300H0Z");
        // The tie is 18 wide at the bottom and the gap between the fronts 24, so 3 of shirt show
        // on either side.
        sketch.Fill(who.TrimColor, "M-7 240L7 240L5 250L9 300H-9L-5 250Z");
        sketch.Fill(who.ClothesColor, "M-110 300C-108 236 -92 220 -42 202L-12 300Z");
        sketch.Fill(who.ClothesColor.Darker(), "M110 300C108 236 92 220 42 202L12 300Z");
        sketch.Fill(who.ClothesColor.Lighter(), "M-42 202L-54 230L-40 232L-12 300L-32 214Z");
        sketch.Fill(who.ClothesColor.Darker().Lighter(), "M42 202L54 230L40 232L12 300L32 214Z");
    }

    public static void Overall(PortraitSketch sketch, Character who)
    {
        // TrimColor is what shows under the overall, and ClothesColor the overall itself.
        sketch.Fill(who.TrimColor, Shoulders);
        sketch.Fill(who.TrimColor.Darker(), "M10 214L44 204C92 220 108 236 110 300H10Z", 0.8f);
        sketch.Fill(who.ClothesColor, "M-68 212L-46 205L-30 250H30L46 205L68 212L58 300H-58Z");
        sketch.Fill(who.ClothesColor.Darker(), "M8 250H30L46 205L68 212L58 300H8Z", 0.8f);
        // The buttons sit where the straps meet the bib: at y = 250 the left strap runs from about
        // x = -64 to -30, and a button at -37 with radius 4 stays within it.
        sketch.Dot(Button, -37, 250, 4);
        sketch.Dot(Button.Darker(0.34f), 37, 250, 4);
    }

    public static void RacingSuit(PortraitSketch sketch, Character who)
    {
        var dark = DrawShoulders(sketch, who);
        sketch.Fill(dark, "M-40 196Q0 222 40 196L44 212Q0 240 -44 212Z");
        sketch.Fill(who.TrimColor, "M-74 214L-58 208L-48 300H-66Z");
        sketch.Fill(who.TrimColor.Darker(0.45f), "M74 214L58 208L48 300H66Z");
        sketch.Line(dark, 3, "M0 230V300");
    }

    public static void Parka(PortraitSketch sketch, Character who)
    {
        var dark = DrawShoulders(sketch, who);
        sketch.Fill(who.ClothesColor.Lighter(), "M-46 192Q0 226 46 192L52 216Q0 246 -52 216Z");
        sketch.Fill(dark, "M4 211Q28 208 46 192L52 216Q28 232 4 232Z", 0.8f);
        sketch.Line(dark, 3, "M-104 250Q-60 238 -6 252M104 250Q60 238 6 252M0 232V300");
    }

    public static void Hoodie(PortraitSketch sketch, Character who)
    {
        var dark = DrawShoulders(sketch, who);
        sketch.Fill(
            who.ClothesColor.Lighter(),
            "M-48 202C-64 214 -40 246 0 250C40 246 64 214 48 202L38 196C42 214 20 232 0 232C-20 232 -42 214 -38 196Z");
        // Follows the right half of the hood's outline above, so a change to one path has to be
        // made in the other.
        sketch.Fill(dark, "M0 232C20 232 42 214 38 196L48 202C64 214 40 246 0 250Z", 0.8f);
        sketch.Line(who.TrimColor, 3, "M-14 246V272M14 246V268");
    }

    public static void Sweater(PortraitSketch sketch, Character who)
    {
        DrawShoulders(sketch, who);
        sketch.Fill(who.ClothesColor.Lighter(), "M-44 204Q0 246 44 204L38 200Q0 234 -38 200Z");
    }

    public static void RollNeck(PortraitSketch sketch, Character who)
    {
        var dark = DrawShoulders(sketch, who);
        // The collar fits the neck. If Head.Neck were 36, a man's collar would reach 42 at the top
        // and 46 at the bottom, a woman's 35 and 39, as NeckWidth takes off 7. The minus signs are
        // part of the path text, so top must not be negative.
        var top = who.NeckWidth + 6;
        var bottom = top + 4;
        sketch.Fill(who.ClothesColor.Lighter(), $"M-{top} 186Q0 206 {top} 186L{bottom} 212Q0 236 -{bottom} 212Z");
        sketch.Fill(dark, $"M6 196Q20 194 {top} 186L{bottom} 212Q20 224 6 224Z", 0.8f);
    }

    /// <summary>
    /// Lays the base that collars and seams are drawn over, and returns the dark shade so that
    /// callers use the same one for their details.
    /// </summary>
    private static Color DrawShoulders(PortraitSketch sketch, Character who)
    {
        var dark = who.ClothesColor.Darker();
        sketch.Fill(who.ClothesColor, Shoulders);
        sketch.Fill(dark, ShadedShoulder, 0.75f);
        return dark;
    }
}
