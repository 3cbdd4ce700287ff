/*
 * Keeps each decal as a pair of SVG fragments, one for the side and one for the top, under the
 * name by which DecalPictures looks it up. Simple decals are written out as paths, while repeated
 * shapes come from the helpers below, which run once as the table is filled. The fragments are not
 * whole documents: DecalPictures wraps them in a scaled and clipped group and sets the fill that
 * they inherit. Numbers worked out here pass through Text, so that the machine's language can't
 * alter the paths.
 */
using System.Globalization;

namespace VortaRun.Game;

/// <summary>
/// The decals as drawings in centimetres on a car of 450 by 180, once from the side and once from above, the nose at the left.
/// They are white: the car gives them their colour.
/// </summary>
internal static class DecalDrawings
{
    /// <summary>
    /// Length and Height bound the side view, Length and Width the view from above. DecalPictures
    /// scales by these and clips textures to them, so a drawing may run over the edge: the last
    /// streak of "downpour" ends at 451.
    /// </summary>
    public const float Length = 450;
    public const float Width = 180;
    public const float Height = 130;

    /// <summary>
    /// The order in which the names come out of this table is also the order of the icons in
    /// DecalPictures' sheet.
    /// </summary>
    private static readonly Dictionary<string, (string Side, string Top)> All = new()
    {
        ["stripe_twin"] = ("", """<path d="M0 66H450V82H0ZM0 98H450V114H0Z"/>"""),
        ["stripe_centre"] = ("", """<path d="M0 70H450V110H0Z"/><path d="M0 62H450V66H0ZM0 114H450V118H0Z"/>"""),
        ["flash"] = (
            """<path d="M40 70L210 52L196 68L450 50V62L180 88L196 72L40 84Z"/>""", """<path d="M0 84L150 76L138 88L300 78V88L120 102L134 92L0 96Z"/>"""),
        ["low_line"] = ("""<path d="M0 104H450V112H0ZM0 98H450V100H0Z"/>""", ""),
        ["chequered_tail"] = (Checks(270, 34, 450, 118, 14), Checks(330, 0, 450, 180, 15)),
        ["race_number"] = (Roundel(205, 76, 27) + """<path d="M0 100H450V104H0Z"/>""", Roundel(70, 90, 30)),
        ["flames"] = (
            """<path d="M0 50Q60 44 110 60Q90 62 84 66Q140 60 190 74Q160 74 150 79Q200 78 250 90Q190 88 170 92Q210 96 232 106Q120 100 0 112Z"/>""",
            """<path d="M0 30Q80 34 120 52Q90 52 76 58Q130 66 150 90Q130 114 76 122Q90 128 120 128Q80 146 0 150Z"/>"""),
        ["splash"] = (
            Dots((120, 66, 24), (150, 82, 20), (92, 88, 17), (182, 62, 11), (206, 88, 13), (236, 70, 7), (262, 86, 9), (290, 66, 5), (318, 82, 6), (62, 64, 8)),
            Dots((60, 80, 26), (92, 108, 18), (116, 70, 12), (140, 96, 8))),
        ["honeycomb"] = (Grid(150, 46, 450, 118, 18, Hexagon), Grid(300, 10, 450, 170, 18, Hexagon)),
        ["circuit"] = (
            """<path d="M0 62H130L150 82H260L276 66H450V70H278L262 86H148L128 66H0ZM0 92H100L112 104H340L356 88H450V91H358L342 107H110L98 95H0Z"/>"""
                + Dots((150, 84, 6), (262, 84, 6), (112, 105, 5), (342, 105, 5)),
            """<path d="M0 70H80L96 90H200V94H94L78 74H0ZM0 112H60V108H0Z"/>""" + Dots((200, 92, 6), (60, 110, 5))),
        ["arrowheads"] = (Row(120, 56, 42, 7, "M0 0H22L38 20L22 40H0L16 20Z"), Row(20, 70, 44, 3, "M38 0H16L0 20L16 40H38L22 20Z")),
        ["shards"] = (
            """<path d="M170 118L250 50L230 118ZM244 118L300 46L290 118ZM304 118L372 40L350 118ZM366 118L450 36V118Z"/>""",
            """<path d="M240 0L330 70L300 0ZM320 180L400 96L380 180ZM390 0L450 80V0Z"/>"""),
        ["waves"] = (Lines(62, 10, 5, y => $"M0 {y}Q56 {y - 14} 112 {y}T225 {y}T337 {y}T450 {y}"), Lines(60, 20, 4, y => $"M0 {y}Q56 {y - 20} 112 {y}T225 {y}")),
        ["wings"] = (
            """<path d="M110 84Q220 40 400 44Q320 54 290 62Q350 60 380 64Q300 70 262 78Q310 78 330 82Q220 92 110 96Z"/>""",
            """<path d="M20 90Q60 40 150 20Q110 50 100 62Q130 54 150 56Q90 78 60 90Q90 102 150 124Q130 126 100 118Q110 130 150 160Q60 140 20 90Z"/>"""),
        ["tiger"] = (
            Row(60, 44, 46, 8, "M0 0L22 4Q10 26 20 44Q8 60 14 74Q-6 50 4 32Z"), Row(10, 0, 50, 4, "M0 0H18Q4 30 16 60Q-4 40 0 0ZM0 180H18Q4 150 16 120Q-4 140 0 180Z")),
        ["halftone"] = (Halftone(130, 44, 450, 118), Halftone(260, 0, 450, 180)),
        ["downpour"] = (Row(30, 44, 23, 18, "M26 0H30L6 72H2Z"), Row(10, 40, 30, 5, "M24 0H28L10 96H6Z")),
        ["skyline"] = (
            """<path d="M0 118V96H24V80H44V92H60V70H86V98H100V84H124V62H140V88H166V76H184V98H204V58H226V82H250V94H266V72H290V88H312V64H330V96H352V80H376V90H396V66H420V86H450V118Z"/>""",
            ""),
        ["contours"] = (
            Lines(56, 9, 7, y => $"M0 {y}C80 {y - 20} 130 {y + 24} 220 {y}S360 {y - 18} 450 {y + 6}"),
            Lines(40, 16, 7, y => $"M0 {y}C60 {y - 24} 110 {y + 26} 220 {y}")),
        ["barcode"] = (Bars(180, 60, 54), Bars(30, 66, 48)),
        ["two_tone"] = ("""<path d="M0 80Q220 70 450 62V130H0Z"/>""", ""),
        ["compass"] = (Star(206, 78, 34), Star(74, 90, 42)),
        ["paper_crane"] = (
            """<path d="M120 96L206 52L224 82L300 44L262 92L330 100L240 108L206 98L176 110Z"/><path d="M206 52L224 82L206 98Z" opacity=".55"/>""",
            """<path d="M30 96L92 56L104 84L150 60L128 96L160 112L100 110Z"/>"""),
        ["fangs"] = (
            """<path d="M0 74H150L130 96L118 80L104 102L92 80L76 104L62 80L46 102L34 80L18 98L0 80Z"/><path d="M150 74H450V78H146Z"/>""",
            Dots((46, 50, 14), (46, 130, 14))),
        ["comet"] = (Dots((104, 76, 20)) + """<path d="M104 56Q280 52 450 74Q280 74 200 78Q320 84 400 92Q220 98 104 96Z"/>""", Dots((60, 90, 22)) + """<path d="M60 68Q160 70 240 88Q160 110 60 112Z"/>"""),
        ["grid"] = (Grid(0, 44, 450, 118, 15, (x, y, size) => $"M{x} {y}H{x + size}V{y + 1.6f}H{x + 1.6f}V{y + size}H{x}Z"), Grid(0, 0, 230, 180, 18, (x, y, size) => $"M{x} {y}H{x + size}V{y + 2}H{x + 2}V{y + size}H{x}Z")),
        ["race_tape"] = (
            """<path d="M150 118L190 44H214L174 118ZM186 118L226 44H232L192 118Z"/><path d="M0 74H150V80H0Z"/>""", """<path d="M0 80H240V100H0Z"/><path d="M90 60H96V120H90ZM160 60H166V120H160Z"/>"""),
        ["feathers"] = (
            Row(120, 52, 30, 9, "M0 28Q20 -4 60 0Q46 24 4 40Z"), Row(16, 64, 34, 4, "M0 26Q20 -2 56 2Q40 30 2 44Z")),
        ["vorta"] = (
            """<path d="M150 52H186L220 96L254 52H290L232 118H208Z"/><path d="M0 84H164L176 98H0ZM276 98L288 84H450V98Z"/>""",
            """<path d="M30 50H64L100 94L136 50H170L112 126H88Z" transform="rotate(90 100 88)"/>"""),
    };

    public static IEnumerable<string> Names => All.Keys;

    /// <summary>
    /// Throws for a name that is not in the table, so callers check against Names first or take the
    /// name from there.
    /// </summary>
    public static (string Side, string Top) Find(string name) => All[name];

    private static string Dots(params ReadOnlySpan<(float X, float Y, float Radius)> dots)
    {
        var drawing = "";
        foreach (var (x, y, radius) in dots)
        {
            drawing += Text($"<circle cx='{x}' cy='{y}' r='{radius}'/>");
        }
        return drawing;
    }

    /// <summary>The same shape again and again, one behind the other.</summary>
    private static string Row(float x, float y, float pitch, int count, string shape) =>
        string.Concat(Enumerable.Range(0, count).Select(i => Text($"<path transform='translate({x + (i * pitch)} {y})' d='{shape}'/>")));

    /// <summary>
    /// Draws count open curves, each pitch below the last: "waves" has its side lines at 62, 72,
    /// 82, 92 and 102. The group turns the inherited fill off, which would otherwise fill the bows
    /// of the curves, and so has to name its own stroke colour. The callback returns a
    /// FormattableString because a plain string would already hold numbers in the current culture.
    /// </summary>
    private static string Lines(float y, float pitch, int count, Func<float, FormattableString> line) =>
        $"<g fill='none' stroke='#fff' stroke-width='3'>{string.Concat(Enumerable.Range(0, count).Select(i => $"<path d='{Text(line(y + (i * pitch)))}'/>"))}</g>";

    /// <summary>Fills an area with cells, thinner towards the nose.</summary>
    private static string Grid(float left, float top, float right, float bottom, float size, Func<float, float, float, FormattableString> cell)
    {
        var drawing = "";
        for (var (x, column) = (left, 0); x < right; x += size, column++)
        {
            // Odd columns start half a cell lower, which staggers the cells: with a size of 18
            // they begin 9 below the even ones. Just the start of a cell is tested against the
            // limits, so the last ones can reach past right and bottom.
            for (float y = top + (column % 2 * size / 2); y < bottom; y += size)
            {
                // Opacity grows with the distance from left, held between 0.15 and 1. For the side
                // of "honeycomb", 300 long, the first column works out at 0.1 and is raised to
                // 0.15, the second gets 0.16, and the last, at x = 438, is held at 1.
                drawing += Text($"<path opacity='{Math.Clamp((x - left + 30) / (right - left), 0.15f, 1)}' d='{Text(cell(x, y, size))}'/>");
            }
        }
        return drawing;
    }

    /// <summary>
    /// A cell is 1.05 sizes wide and 0.9 high, which leaves a tenth of the size between cells of a
    /// column. Its right corner pokes into the next column, where the half-cell stagger of Grid
    /// leaves a gap for it; without the stagger the corners would overlap.
    /// </summary>
    private static FormattableString Hexagon(float x, float y, float size) =>
        $"M{x} {y + (size * 0.45f)}L{x + (size * 0.25f)} {y}H{x + (size * 0.8f)}L{x + (size * 1.05f)} {y + (size * 0.45f)}L{x + (size * 0.8f)} {y + (size * 0.9f)}H{x + (size * 0.25f)}Z";

    private static string Checks(float left, float top, float right, float bottom, float size)
    {
        var path = "";
        for (var (x, column) = (left, 0); x < right; x += size, column++)
        {
            // Odd columns begin one square lower and both kinds skip every second square, which
            // makes the chequers. With top 34 and size 14, even columns have squares at 34, 62 and
            // 90, odd ones at 48, 76 and 104.
            for (float y = top + (column % 2 * size); y < bottom; y += 2 * size)
            {
                path += Text($"M{x} {y}h{size}v{size}h{-size}Z");
            }
        }
        return $"<path d='{path}'/>";
    }

    private static string Halftone(float left, float top, float right, float bottom)
    {
        const float Pitch = 12;
        var drawing = "";
        for (var (x, column) = (left, 0); x < right; x += Pitch, column++)
        {
            for (float y = top + (column % 2 * Pitch / 2); y < bottom; y += Pitch)
            {
                // The radius grows evenly from 1 at the left edge towards 7.5 at the right. Once
                // it passes 6, half the pitch, the dots of a column run into each other: on the
                // side view, which starts at 130, that happens from x = 382.
                drawing += Dots((x, y, 1 + (6.5f * (x - left) / (right - left))));
            }
        }
        return drawing;
    }

    private static string Bars(float x, float y, float height)
    {
        ReadOnlySpan<int> widths = [3, 2, 6, 2, 3, 8, 2, 4, 2, 2, 7, 3, 2, 5, 2, 3];
        var path = "";
        foreach (int width in widths)
        {
            // Traces each bar as a closed box with relative steps. The widths add up to 56 and the
            // 15 gaps between bars to 60, so the code is 116 long whatever its start: from 180 to
            // 296 on the side.
            path += Text($"M{x} {y}h{width}v{height}h{-width}Z");
            x += width + 4;
        }
        return $"<path d='{path}'/>";
    }

    /// <summary>A field for a starting number, with a made-up sign in it.</summary>
    private static string Roundel(float x, float y, float radius) => Text(
        $"<path fill-rule='evenodd' d='M{x - radius} {y}a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 {-2 * radius} 0ZM{x - 8} {y - 14}H{x + 10}L{x - 2} {y + 16}H{x - 11}L{x - 1} {y - 6}H{x - 8}Z'/>");

    private static string Star(float x, float y, float radius)
    {
        // The four inner corners lie on the diagonals, 0.22 of the radius out along each axis,
        // which makes the points slender. For a radius of 34 that is 7.48, and the ring around the
        // middle has a radius of 23.8, so the tips stand out beyond it.
        float inner = radius * 0.22f;
        return Text($"<path d='M{x} {y - radius}L{x + inner} {y - inner}L{x + radius} {y}L{x + inner} {y + inner}L{x} {y + radius}L{x - inner} {y + inner}L{x - radius} {y}L{x - inner} {y - inner}Z'/>")
            + Text($"<circle cx='{x}' cy='{y}' r='{radius * 0.7f}' fill='none' stroke='#fff' stroke-width='3'/>");
    }

    /// <summary>
    /// A culture with decimal commas would write 9.5 as "9,5", which a path reads as two numbers.
    /// The parameter type makes an interpolated string arrive unformatted, so the culture can still
    /// be chosen here.
    /// </summary>
    private static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
