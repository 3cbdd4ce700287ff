/*
 * Turns a Character into SVG text by painting from back to front on one PortraitSketch. Draw fixes
 * the order: backdrop, back hair, body, face, eyes, nose, mouth, front hair, and then mark,
 * glasses and hat. The private methods each add their own shapes and hand nothing back, so a part
 * is hidden only by what is drawn after it. Shapes use x 0 as the middle of the face, with
 * negative x on the lit side.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>
/// Draws a character as an SVG picture of 240 x 280: lit from the left, the right half of the face in one clean shadow,
/// a thin line of coloured light along the right edge.
/// </summary>
internal static class Portrait
{
    private static readonly Color White = Color.Hex("F2ECE4");
    private static readonly Color ShadedWhite = Color.Hex("B9AEAC");
    private static readonly Color Pupil = Color.Hex("0B0A0D");

    public static string Draw(Character who)
    {
        var sketch = new PortraitSketch();
        // Backdrop, Mark, Glasses and Hat are optional and skipped when null, whereas Wears is
        // called without a check and must be set.
        who.Backdrop?.Invoke(sketch, who);
        if (who.Hair.Back.Length > 0)
        {
            sketch.Fill(who.HairColor.Darker(0.42f), who.Hair.Back);
        }
        DrawBody(sketch, who);
        DrawFace(sketch, who);
        DrawEye(sketch, who, -1);
        DrawEye(sketch, who, 1);
        sketch.Line(Ink(who), 2.4f, "M-8 135Q-5 139 -1 138Q4 141 9 135");
        DrawMouth(sketch, who);
        // This comes before the hair, so that long hair covers the light on the cheek.
        sketch.JawLight(who.Head.RightEdge);
        DrawHair(sketch, who);
        who.Mark?.Invoke(sketch, who);
        who.Glasses?.Invoke(sketch, who);
        who.Hat?.Invoke(sketch, who);
        return sketch.Finish(who.Rim);
    }

    /// <summary>The darkest tone of a skin, for the lines of eyes, nose and mouth.</summary>
    private static Color Ink(Character who) => who.Skin.Shade.Darker(0.44f);

    private static void DrawBody(PortraitSketch sketch, Character who)
    {
        var neck = who.NeckWidth;
        var chin = who.Head.Bottom;
        sketch.Fill(who.Skin.Between(0.45f), $"M-{neck} 140L-{neck + 3} 206Q0 236 {neck + 3} 206L{neck} 140Z");
        // The shadow follows the chin: with Bottom at 179 its edge bends through control points at
        // 195 and 189. The clothes come later and cover its lower end.
        sketch.Fill(
            Ink(who), $"M-{neck - 2} 160Q-6 {chin + 16} 10 {chin + 10}L4 228L{neck + 3} 206L{neck} 140Z", 0.85f);

        // Clothes are drawn for one build and fitted here. For a woman they move up 15 and shrink
        // to 0.86 of their width about the middle line, so x 100 becomes 86.
        sketch.BeginMoved(who.IsWoman ? -15 : -13, who.IsWoman ? 0.86f : 1);
        who.Wears(sketch, who);
        sketch.RimLight("M44 206C92 222 107 238 109 300");
        sketch.End();

        if (!who.Hair.CoversEars)
        {
            var temple = who.Head.Temple;
            // The doubled braces leave a literal {0} where a sign belongs, so one text serves both
            // ears. With Temple 45 it starts "42 100Q{0}55 92", and the left ear puts "-" in each
            // place. The inner ends lie inside the face, which is drawn over them.
            var ear = $"{temple - 3} 100Q{{0}}{temple + 10} 92 {{0}}{temple + 8} 110Q{{0}}{temple + 5} 128 {{0}}{temple - 4} 126Z";
            sketch.Fill(who.Skin.Between(0.3f), "M-" + ear.Replace("{0}", "-"));
            sketch.Fill(who.Skin.Shade, "M" + ear.Replace("{0}", ""));
        }
    }

    private static void DrawFace(PortraitSketch sketch, Character who)
    {
        var temple = who.Head.Temple;
        var halfShade = who.Skin.Between(0.45f);
        sketch.Fill(who.Skin.Light, who.Head.Outline);
        // Everything up to End is clipped to the face. The shade can therefore run out to x 80,
        // though the widest head ends at 50, and a beard cannot spill over the jaw.
        sketch.BeginCut(who.Head.Outline);
        sketch.Fill(
            who.Skin.Shade, "M12 30C18 58 14 82 17 95L6 103L8 128Q10 138 3 141Q12 142 15 148Q18 158 8 166L6 190H80V30Z");
        sketch.Fill(who.Skin.Between(0.25f), "M15 118Q27 122 34 116Q31 134 20 139Q14 130 15 118Z");
        sketch.Fill(halfShade, $"M-{temple + 2} 104Q-38 128 -30 150Q-22 170 -4 {who.Head.Bottom + 6}H-{temple + 8}Z", 0.55f);
        sketch.Fill(halfShade, "M-36 100Q-22 92 -8 101L-6 112Q-22 120 -36 110Z", 0.5f);
        if (who.IsOld)
        {
            sketch.Line(halfShade, 2, "M-19 66Q-6 63 6 66M-16 74Q-4 71 6 74M-15 140Q-23 146 -24 154M-39 118L-33 121");
            sketch.Line(Ink(who), 2, "M18 140Q24 146 25 154", 0.7f);
        }
        who.Beard?.Invoke(sketch, who);
        sketch.End();
    }

    /// <summary>
    /// The side is -1 for the lit left eye and 1 for the right one; multiplying x by it mirrors the
    /// lids, the lash and the brow.
    /// </summary>
    private static void DrawEye(PortraitSketch sketch, Character who, int side)
    {
        var isLit = side < 0;
        sketch.Fill(isLit ? White : ShadedWhite, $"M{11 * side} 109Q{21 * side} 101 {32 * side} 108Q{22 * side} 115 {11 * side} 109Z");
        // The pupils are not mirrored: both sit 1 to the right of the places that would be
        // symmetrical, at -21.5 and 21.5.
        var middle = isLit ? -20.5f : 22.5f;
        sketch.Dot(who.Eyes, middle, 108.5f, 4.6f);
        sketch.Dot(Pupil, middle, 108.5f, 2.2f);
        if (isLit)
        {
            sketch.Dot(Color.White, -22, 106.8f, 1.3f);
        }
        var lash = who.IsWoman ? $"L{36.5f * side} 104.5" : "";
        sketch.Line(Ink(who), who.IsWoman ? 3.4f : 2.8f, $"M{10 * side} 109.5Q{21 * side} 99.5 {33 * side} 107.5{lash}");

        var weight = who.BrowWeight;
        var inner = 94 + who.BrowTilt;
        var outer = 93.8f - (0.2f * who.BrowTilt);
        // With BrowTilt 4 and BrowWeight 6 the inner end is centred on 98 and spans 95 to 101,
        // while the outer end lies at 93, which gives a frown.
        sketch.Fill(
            who.HairColor.Darker(0.35f),
            $"M{36 * side} {outer}L{34 * side} {89.7f - (0.3f * who.BrowTilt) - (0.4f * weight)}"
            + $"Q{22 * side} {85 - (weight / 2)} {9 * side} {inner - (weight / 2)}L{9 * side} {inner + (weight / 2)}"
            + $"Q{22 * side} {90 + (weight / 4)} {36 * side} {outer}Z");
    }

    private static void DrawMouth(PortraitSketch sketch, Character who)
    {
        if (who.IsWoman)
        {
            // The corners rise as the middle of the line sinks: a Smile of 1 gives 150 at the
            // corners and 155.8 as the control point.
            var corner = 152 - (2 * who.Smile);
            sketch.Fill(who.Lips, $"M-15 {corner}Q-6 146 0 149Q6 146 15 {corner}Q8 161 0 161Q-8 161 -15 {corner}Z");
            sketch.Line(Ink(who), 2, $"M-15 {corner}Q0 {155 + (0.8f * who.Smile)} 15 {corner}");
        }
        else
        {
            var corner = 153 - (3 * who.Smile);
            sketch.Line(Ink(who), 3, $"M-15 {corner}Q0 {155 + (1.8f * who.Smile)} 15 {corner}");
            sketch.Line(who.Skin.Between(0.45f), 2.5f, "M-7 162Q0 164 6 162", 0.8f);
        }
    }

    private static void DrawHair(PortraitSketch sketch, Character who)
    {
        if (who.Hair.Front.Length == 0)
        {
            return;
        }
        sketch.Fill(who.HairColor, who.Hair.Front);
        sketch.Fill(who.HairColor.Lighter(0.2f), who.Hair.Shine, 0.7f);
        sketch.Line(who.HairColor.Darker(0.35f), 3, who.Hair.Strands);
        // The whole outline is stroked, but the rim gradient is transparent left of x 45, so only
        // the outer right edge lights up.
        sketch.RimLight(who.Hair.Front, 3);
    }
}
