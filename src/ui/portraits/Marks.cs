/*
 * Adds one distinguishing detail to a finished face. Portrait.Draw calls the chosen method after
 * the hair and before glasses and hat, so a mark lies over hair but can be hidden by headgear.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Small things on a face by which a character is known.</summary>
internal static class Marks
{
    /// <summary>
    /// The places all lie on the left cheek, in the light, where dots in the skin's shade tone
    /// stand out.
    /// </summary>
    private static readonly (float X, float Y)[] FrecklePlaces = [(-30, 122), (-24, 126), (-18, 121), (-12, 126), (-35, 128), (-22, 131)];

    public static void Freckles(PortraitSketch sketch, Character who)
    {
        foreach (var (x, y) in FrecklePlaces)
        {
            sketch.Dot(who.Skin.Shade, x, y, 1.3f, 0.6f);
        }
    }

    /// <summary>
    /// The two strokes leave a gap from y 99 to 118, so the scar passes the eye without crossing
    /// it.
    /// </summary>
    public static void Scar(PortraitSketch sketch, Character who) =>
        sketch.Line(who.Skin.Light.Lighter(0.45f), 2.6f, "M-33 86L-25 99M-24 118L-18 132");

    public static void Earring(PortraitSketch sketch, Character who) => sketch.Ring(Color.Hex("F5CF74"), -51, 130, 4, 2.5f);

    public static void Grease(PortraitSketch sketch, Character who) =>
        sketch.Fill(Color.Hex("1A1512"), "M-38 130Q-28 124 -20 130Q-28 133 -36 136Z", 0.45f);

    public static void Plaster(PortraitSketch sketch, Character who)
    {
        sketch.Line(Color.Hex("F1DCC4"), 9, "M-8.5 119L8.5 116.6");
        // The pad is a stroke only about 1 long; its round ends make it about 9.
        sketch.Line(Color.Hex("D8BFA3"), 8, "M-0.5 117.9L0.5 117.7");
    }

    public static void Tattoo(PortraitSketch sketch, Character who) =>
        sketch.Line(Color.Hex("26313D"), 2.6f, "M-24 168V200M-18 172L-12 200M-24 182L-14 186", 0.75f);

    public static void Earpiece(PortraitSketch sketch, Character who)
    {
        var metal = Color.Hex("DCE4EA");
        // The wire goes first so that the earpiece covers its upper end.
        sketch.Line(metal, 3, "M-44 112Q-48 134 -36 146");
        sketch.Dot(Color.Hex("1A2028"), -44, 110, 5);
        sketch.Ring(metal, -44, 110, 5, 2);
    }
}
