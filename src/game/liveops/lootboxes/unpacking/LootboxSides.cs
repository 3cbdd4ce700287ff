/*
 * Makes the sprites that LootboxModel joins into a box, each written as SVG text in the colours,
 * size and kind of one LootboxDrawing. The sprite properties hand their shapes to Draw, which adds
 * the rim and the name; the walls share Wall, and the lid's upright sides share Strip. Width comes
 * from the drawing and Depth from Width, while the heights are fixed. LootboxModel places the
 * sides by these same measures, so that their edges meet.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Draws the sides of a lootbox, each as if seen from straight ahead, in the light of the tunnel's lamps: warm from the left, cool from the right.</summary>
internal sealed class LootboxSides(LootboxDrawing box)
{
    /// <summary>
    /// LootboxModel also hinges the lid at this height, so a change here moves the lid along with
    /// the top of the walls.
    /// </summary>
    public const float Height = 72;
    public const float LidHeight = 29;

    private const string Warm = "#FFD6B0";
    private const string Cool = "#BAD6FF";

    public float Width => 2 * box.Half;

    public float Depth => Width * 0.62f;

    /// <summary>
    /// The front has twice as many ribs as the side: 2 and 1 for kind 0, 4 and 2 for kind 1.
    /// </summary>
    public Sprite Front => Draw("front", Width, Height, () => Wall(Width, 0.42f, 0.14f, 2 + (2 * box.Kind)));

    public Sprite Side => Draw("side", Depth, Height, () => Wall(Depth, 0.24f, 0.06f, 1 + box.Kind));

    public Sprite LidFront => Draw("lid front", Width, LidHeight, () => Strip(Width, 0.58f, 0.34f));

    public Sprite LidSide => Draw("lid side", Depth, LidHeight, () => Strip(Depth, 0.34f, 0.2f));

    /// <summary>
    /// The dark field starts 34 from the left and right edges, clear of the bands, which end at 30.
    /// The id given to Paint must match the one in url(#t), or the lid loses its fill.
    /// </summary>
    public Sprite LidTop => Draw("lid top", Width, Depth, () => $"""
        {box.Paint("t", 0.72f, 0.42f)}<rect width="{Width}" height="{Depth}" rx="3" fill="url(#t)"/>
        {Bands(Width, Depth)}
        <rect x="34" y="14" width="{Width - 68}" height="{Depth - 28}" rx="8" fill="#000" opacity=".12"/>
        <path d="M2 2V{Depth - 2}" stroke="{Warm}" stroke-width="2.5" opacity=".8"/><path d="M{Width - 2} 2V{Depth - 2}" stroke="{Cool}" stroke-width="2.5" opacity=".8"/>
        """);

    /// <summary>The lid from below.</summary>
    public Sprite Lining => Draw("lining", Width, Depth, () => $"""
        <rect width="{Width}" height="{Depth}" rx="3" fill="{box.Shade(0.3f)}"/><rect x="7" y="7" width="{Width - 14}" height="{Depth - 14}" rx="4" fill="{box.Shade(0.12f)}"/>
        """);

    /// <summary>What shines out of the open box.</summary>
    public Sprite Mouth => Draw("mouth", Width, Depth, () => $"""
        <defs><radialGradient id="m"><stop offset=".2" stop-color="#fff"/><stop offset="1" stop-color="{box.Shade(0.6f)}"/></radialGradient></defs>
        <rect width="{Width}" height="{Depth}" fill="{box.Shade(0.25f)}"/><rect x="6" y="6" width="{Width - 12}" height="{Depth - 12}" fill="url(#m)"/>
        """);

    /// <summary>The game's sign, which closes the lid.</summary>
    public Sprite Lock => Draw("lock", 42, 44, () => $"""
        <rect x="2" y="2" width="38" height="40" rx="6" fill="#1C242D" stroke="{box.Trim}" stroke-width="2.5"/>
        <g transform="translate(9 12.5) scale(.51)">{GameSign.DrawStrokes(Palette.Headlight, Palette.Act)}</g>
        """);

    /// <summary>A clear rim keeps the edges smooth when the side is seen at an angle.</summary>
    private Sprite Draw(string side, float width, float height, Func<string> draw) => Art.Drawing(
        $"lootbox {side} {box.Name}", width + 2, height + 2, () => $"<g transform='translate(1 1)'>{draw()}</g>");

    private string Wall(float width, float top, float bottom, int ribs)
    {
        // Keeps 26 units free at both ends and centres each rib in its share of the rest. At a
        // width of 152 with 2 ribs, a step is 50 and the ribs, 12 wide, begin at 45 and 95.
        var step = (width - 52) / ribs;
        // SVG paints later shapes over earlier ones, so the order counts: wall, ribs, trimmed
        // lower corners, and last the warm and cool edges, which stay visible over the trim.
        return $"""
            {box.Paint("w", top, bottom)}<rect width="{width}" height="{Height}" fill="url(#w)"/>
            {string.Concat(Enumerable.Range(0, ribs).Select(rib => $"""<rect x="{26 + ((rib + 0.5f) * step) - 6}" y="18" width="12" height="{Height - 32}" rx="4" fill="#000" opacity=".3"/>"""))}
            <path d="M0 {Height - 24}Q12 {Height - 10} 30 {Height - 8}V{Height}H0Z" fill="{box.Trim}"/>
            <path d="M{width} {Height - 24}Q{width - 12} {Height - 10} {width - 30} {Height - 8}V{Height}H{width}Z" fill="{box.Trim}"/>
            <path d="M1 0V{Height}" stroke="{Warm}" stroke-width="2" opacity=".55"/><path d="M{width - 1} 0V{Height}" stroke="{Cool}" stroke-width="2" opacity=".55"/>
            """;
    }

    /// <summary>
    /// The light upper line and the dark lower one come after the bands, so that they run across
    /// them unbroken.
    /// </summary>
    private string Strip(float width, float top, float bottom) => $"""
        {box.Paint("l", top, bottom)}<rect width="{width}" height="{LidHeight}" fill="url(#l)"/>
        {Bands(width, LidHeight)}
        <path d="M0 1H{width}" stroke="#fff" stroke-width="2" opacity=".6"/><path d="M0 {LidHeight - 1}H{width}" stroke="#000" stroke-width="2" opacity=".35"/>
        """;

    /// <summary>
    /// Kind 0 has no bands. Otherwise each is 12 wide and begins 18 from its edge: at a width of
    /// 100 they cover 18 to 30 and 70 to 82. The lid's top and front pass the same width, so their
    /// bands line up where the two meet.
    /// </summary>
    private string Bands(float width, float height) => box.Kind == 0 ? "" : $"""
        <rect x="18" width="12" height="{height}" fill="{box.Trim}" opacity=".85"/><rect x="{width - 30}" width="12" height="{height}" fill="{box.Trim}" opacity=".85"/>
        """;
}
