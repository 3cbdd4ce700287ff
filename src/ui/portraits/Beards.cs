/*
 * Draws beards as filled vector paths in shades of the character's HairColor. Each method fits the
 * PortraitPart delegate, so a Character simply holds the method in its Beard property.
 */
namespace VortaRun.UI;

/// <summary>The cuts of beards.</summary>
internal static class Beards
{
    /// <summary>
    /// Only the upper edge is shaped; the sides and the bottom are straight lines at x = -60, x =
    /// 60 and y = 200.
    /// </summary>
    private const string WholeJaw =
        "M-60 108L-46 112C-44 130 -36 142 -24 143Q-12 140 0 143Q12 140 24 143C36 142 44 130 46 112L60 108V200H-60Z";

    public static void Full(PortraitSketch sketch, Character who)
    {
        sketch.Fill(who.HairColor.Darker(0.12f), WholeJaw);
        // Repeats the edge of WholeJaw from x = 24 to the right, so the two paths have to change
        // together.
        sketch.Fill(who.HairColor.Darker(0.54f), "M6 145Q14 141 24 143C36 142 44 130 46 112L60 108V200H4Z", 0.6f);
    }

    /// <summary>
    /// Uses the path and shade of Full's first layer, only much fainter, at 0.28.
    /// </summary>
    public static void Stubble(PortraitSketch sketch, Character who) => sketch.Fill(who.HairColor.Darker(0.12f), WholeJaw, 0.28f);

    public static void Goatee(PortraitSketch sketch, Character who) => sketch.Fill(
        who.HairColor.Darker(0.08f), "M-21 146Q-8 139 0 143Q8 139 21 146Q22 168 14 190H-14Q-22 168 -21 146Z");

    public static void Moustache(PortraitSketch sketch, Character who) => sketch.Fill(
        who.HairColor, "M-24 152Q-18 141 -4 143Q0 145 4 143Q18 141 24 152Q10 150 0 149Q-10 150 -24 152Z");

    public static void Chin(PortraitSketch sketch, Character who) =>
        sketch.Fill(who.HairColor, "M-9 165Q0 162 9 165L11 190H-11Z");
}
