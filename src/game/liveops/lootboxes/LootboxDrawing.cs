/*
 * Draws the case, the inside and the lid of a lootbox as three separate SVG pictures, which
 * LootboxDisplay stacks and animates. All three share a square of 200 units and the same edges, so
 * they fit together without further measuring. The kind sets the width, the trim, the ribs and the
 * bands, and the paint sets the colours through Shade. Each picture goes through Draw, which names
 * it by part, kind and paint.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Draws a lootbox as a case of painted metal: the larger its kind, the more there is on it.</summary>
internal sealed class LootboxDrawing(int kind, Color paint)
{
    /// <summary>How far the hinges lie above the middle, in parts of the size.</summary>
    public const float Hinge = 0.14f;

    /// <summary>
    /// The drawings also hold plain numbers that rely on this size, such as the shadow's centre at
    /// 100 and the lock plate from 81 to 119. They have to change with it.
    /// </summary>
    private const float Size = 200;
    private const int Largest = 2;
    private const float Middle = Size / 2;
    /// <summary>
    /// SVG counts downwards, so the hinges at 0.14 above the middle lie at 100 - 28 = 72.
    /// </summary>
    private const float HingeY = Middle - (Hinge * Size);

    /// <summary>Where the lid lies on the case.</summary>
    private const float Rim = 104;

    private const float Floor = 176;

    /// <summary>
    /// Members read this clamped field, which hides the constructor parameter of the same name. A
    /// kind of 5 is drawn as 2, and -1 as 0.
    /// </summary>
    private readonly int kind = Math.Clamp(kind, 0, Largest);

    public int Kind => kind;

    /// <summary>Tells the drawings of one box from those of others.</summary>
    public string Name => $"{kind} {paint}";

    /// <summary>
    /// Half the width of the case: 64, 75 or 86. The widest case runs from 14 to 186, which leaves
    /// room in the 200 units for the lid's overhang of 4 and the shadow's of 8.
    /// </summary>
    public float Half => 64 + (11 * kind);

    public string Trim => Art.Hex(kind == Largest ? Palette.Gold : Palette.Soft);

    public Sprite Bottom => Draw("bottom", () => $"""
        {Paint("b", 0.42f, 0.12f)}
        <ellipse cx="100" cy="{Floor}" rx="{Half + 8}" ry="9" fill="#000" opacity=".55"/>
        <path d="M{Left} {Rim}H{Right}L{Right - 7} {Floor - 6}Q{Right - 8} {Floor} {Right - 14} {Floor}H{Left + 14}Q{Left + 8} {Floor} {Left + 7} {Floor - 6}Z" fill="url(#b)"/>
        {Ribs()}
        {Corner(Left, 1)}{Corner(Right, -1)}
        <path d="M{Left + 1.5f} {Rim + 2}L{Left + 8.5f} {Floor - 7}" stroke="#fff" stroke-width="2" opacity=".5"/>
        <path d="M{Right - 1.5f} {Rim + 2}L{Right - 8.5f} {Floor - 7}" stroke="{Art.Hex(Palette.Act)}" stroke-width="2" opacity=".6"/>
        """);

    /// <summary>
    /// The opening narrows from the rim at 104 to the hinges at 72, so that it seems to lead away
    /// from the viewer.
    /// </summary>
    public Sprite Inside => Draw("inside", () => $"""
        <defs><linearGradient id="i" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{Shade(0.5f)}"/>
          <stop offset="1" stop-color="#fff"/></linearGradient></defs>
        <path d="M{Left} {Rim}L{Left + 16} {HingeY}H{Right - 16}L{Right} {Rim}Z" fill="{Shade(0.25f)}"/>
        <path d="M{Left + 8} {Rim - 2}L{Left + 21} {HingeY + 5}H{Right - 21}L{Right - 8} {Rim - 2}Z" fill="url(#i)"/>
        """);

    /// <summary>Drawn so that the hinges lie in its middle.</summary>
    public Sprite Lid => Draw("lid", () => $"""
        {Paint("f", 0.56f, 0.34f)}{Paint("t", 0.3f, 0.6f)}
        <g transform="translate(0 {Middle - HingeY})">
        <path d="M{Left - 4} {Rim - 22}L{Left + 14} {HingeY - 18}H{Right - 14}L{Right + 4} {Rim - 22}Z" fill="url(#t)"/>
        <path d="M{Left + 14} {HingeY - 17}H{Right - 14}" stroke="#fff" stroke-width="1.5" opacity=".35"/>
        <rect x="{Left - 4}" y="{Rim - 23}" width="{(2 * Half) + 8}" height="27" rx="4" fill="url(#f)"/>
        <path d="M{Left} {Rim - 22}H{Right}" stroke="#fff" stroke-width="2" opacity=".6"/>
        {Bands()}
        <rect x="81" y="{Rim - 20}" width="38" height="40" rx="6" fill="#1C242D" stroke="{Trim}" stroke-width="2.5"/>
        <g transform="translate(88 {Rim - 9.5f}) scale(.51)">{GameSign.DrawStrokes(Palette.Headlight, Palette.Act)}</g>
        </g>
        """);

    private float Left => Middle - Half;

    private float Right => Middle + Half;

    /// <summary>The paint in some light; beyond half of it, the paint turns pale.</summary>
    public string Shade(float light) => Art.Hex(
        light < 0.5f ? Color.Lerp(Palette.Night, paint, light * 2) : Color.Lerp(paint, Color.White, (light - 0.5f) * 0.7f));

    /// <summary>
    /// The id has to be unique within one drawing, which is why the lid uses "f" and "t". Both
    /// lights go through Shade: 0.42 lies 84 per cent of the way from the night colour to the
    /// paint, and 0.6 is the paint with 7 per cent of white.
    /// </summary>
    public string Paint(string id, float top, float bottom) => $"""
        <defs><linearGradient id="{id}" x1="0" y1="0" x2="0.25" y2="1"><stop offset="0" stop-color="{Shade(top)}"/>
          <stop offset="1" stop-color="{Shade(bottom)}"/></linearGradient></defs>
        """;

    /// <summary>
    /// The key holds everything by which the drawings differ. A new input has to enter Name too, or
    /// two different boxes would share one key.
    /// </summary>
    private Sprite Draw(string part, Func<string> draw) => Art.Drawing($"lootbox {part} {Name}", Size, Size, draw);

    private string Ribs() => string.Concat(Enumerable.Range(0, 2 + (2 * kind)).Select(rib =>
    {
        // Spreads the ribs evenly, 26 in from both sides. For kind 0, the two ribs start at 62 and
        // 126; the second is 12 wide and ends at 138, which is 26 short of the right edge at 164.
        var x = Left + 26 + (rib * (((2 * Half) - 52 - 12) / (1 + (2 * kind))));
        return $"""<rect x="{x}" y="{Rim + 18}" width="12" height="{Floor - Rim - 32}" rx="4" fill="#000" opacity=".28"/><path d="M{x + 12.5f} {Rim + 21}V{Floor - 17}" stroke="#fff" stroke-width="1" opacity=".25"/>""";
    }));

    /// <summary>
    /// The smallest kind has no bands. The right one starts at 30 from the edge because it is 12
    /// wide, which leaves the same 18 as on the left.
    /// </summary>
    private string Bands() => kind == 0 ? "" : string.Concat(new[] { Left + 18, Right - 30 }.Select(x => $"""
        <rect x="{x}" y="{Rim - 23}" width="12" height="27" fill="{Trim}" opacity=".85"/>
        """));

    /// <summary>
    /// The side is 1 for the left corner and -1 for the right, which mirrors each horizontal offset
    /// so that one path serves both.
    /// </summary>
    private string Corner(float x, int side) => $"""
        <path d="M{x + (side * 5)} {Floor - 24}L{x + (side * 7)} {Floor - 6}Q{x + (side * 8)} {Floor} {x + (side * 14)} {Floor}H{x + (side * 32)}V{Floor - 8}Q{x + (side * 18)} {Floor - 9} {x + (side * 17)} {Floor - 24}Z" fill="{Trim}"/>
        """;
}
