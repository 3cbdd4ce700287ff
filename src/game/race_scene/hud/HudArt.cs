/*
 * Draws the pictures of the race display as SVG text, which Art.Drawing turns into sprites. Round
 * pictures go through Centered, which moves the origin to the middle, so Ring, DrawDisc, Arc and
 * the button methods can place their shapes around 0,0. Angles follow one convention: degrees from
 * the right and upwards, turned into points by PointAt with y up, and y is negated only where a
 * point is written into a path. The dial's track, its red end and its marks all take their angles
 * from AngleOf or its two ends, so needle and picture agree only while they share these numbers.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The drawings of the race display.</summary>
internal static class HudArt
{
    /// <summary>
    /// The side of the square picture. Half of it, 190, has to hold the widest stroke on the dial:
    /// 158 plus half of 46 gives 181.
    /// </summary>
    public const float DialSize = 380;
    public const float DialRadius = 158;

    /// <summary>Degrees of the dial's two ends, counted from the right and upwards.</summary>
    public const float DialStart = 212;

    /// <summary>
    /// Below zero because the scale runs clockwise past the right: from 212 down to -32 it covers
    /// 244 degrees, with 90, the top, at half scale.
    /// </summary>
    public const float DialEnd = -32;

    /// <summary>
    /// The nitro ring covers 300 degrees, from 240 over the top to -60, and leaves a gap at the
    /// bottom.
    /// </summary>
    public const float NitroStart = 240;
    public const float NitroEnd = -60;
    public const float NitroRadius = 78;

    public const float ButtonRadius = 84;
    /// <summary>
    /// Thousands of revolutions at full scale. It has to agree with the 9000 that RaceClock takes
    /// as its default for maxRPM, or the marks and the needle would tell different values.
    /// </summary>
    public const int Scale = 9;

    /// <summary>
    /// In thousands: AngleOf(8) is about -4.9 degrees, so the red end runs from just below the
    /// right down to -32.
    /// </summary>
    private const int RedFrom = 8;
    private const float ButtonSize = 200;
    private const float NeedleLength = 200;

    /// <summary>
    /// Has no fill of its own, so it takes the ink of the group that DrawShift puts around it.
    /// </summary>
    private const string Chevrons = """
        <path fill-rule="evenodd" d="M32 4L58 26L48 26L32 13L16 26H6ZM32 24L58 46H48L32 33L16 46H6Z"/><path d="M32 44L50 59H14Z" opacity=".45"/>
        """;

    /// <summary>
    /// The cap is a stroke in currentColor, which a group's fill does not reach. DrawNitro
    /// therefore replaces that word with the ink.
    /// </summary>
    private const string Bottle = """
        <path fill-rule="evenodd" d="M22 18Q22 12 32 12Q42 12 42 18V22Q48 24 48 32V56H16V32Q16 24 22 22ZM35 29L24 43H31L29 52L41 37H33Z"/>
        <path fill="none" stroke="currentColor" stroke-width="6" stroke-linecap="round" d="M26 7H38"/>
        """;

    /// <summary>
    /// The order is shared with ShiftGlows: index 0 is plain, then early, perfect and late. A face
    /// added or moved here needs the same change there, or a button would glow in the colour of
    /// another result.
    /// </summary>
    private static readonly (string Name, string Top, string Bottom, string Ink)[] Faces =
    [
        ("plain", "#475461", "#2A333C", "#F3F7FA"),
        ("early", "#7CC8FF", "#2384D6", "#0A0D11"),
        ("perfect", "#5BFFAE", "#14B868", "#0A0D11"),
        ("late", "#FFA063", "#E0561A", "#0A0D11"),
    ];

    /// <summary>Dark ground, track, marks and the red end.</summary>
    public static Sprite Dial => Centered("dial", DialSize, () => $"""
        <defs><radialGradient id="d"><stop offset="0" stop-color="#06080B" stop-opacity=".88"/><stop offset=".72" stop-color="#06080B" stop-opacity=".8"/>
          <stop offset="1" stop-color="#06080B" stop-opacity="0"/></radialGradient></defs>
        <circle r="183" fill="url(#d)"/>
        <path d="{Arc(DialRadius, DialStart, DialEnd)}" fill="none" stroke="#fff" stroke-width="14" opacity=".13"/>
        <path d="{Arc(DialRadius, AngleOf(RedFrom), DialEnd)}" fill="none" stroke="#FF3F55" stroke-width="14" opacity=".85"/>
        {string.Concat(Enumerable.Range(0, Scale + 1).Select(DrawMark))}
        """);

    /// <summary>White rings, to be coloured in bands.</summary>
    public static Sprite RevRing => Ring("rev ring", DialSize, DialRadius, (14, 1));

    /// <summary>
    /// Strokes are drawn in the order given, the later ones on top: two wide, faint ones make a
    /// soft edge around the solid line of 22.
    /// </summary>
    public static Sprite ShiftRing => Ring("shift ring", DialSize, DialRadius, (46, 0.1f), (32, 0.16f), (22, 1));

    public static Sprite NitroRing => Ring("nitro ring", 180, NitroRadius, (10, 1));

    public static Sprite Burst => Ring("burst", DialSize, DialRadius, (5, 1), (16, 0.3f));

    public static Sprite Needle => Pointing("needle", (16, 0.14f), (9, 0.25f), (5, 1));

    public static Sprite NeedleTrail => Pointing("needle trail", (18, 0.5f), (10, 0.5f));

    public static Sprite[] ShiftReleased => [.. Faces.Select(face => DrawShift(face, isPressed: false))];

    public static Sprite[] ShiftPressed => [.. Faces.Select(face => DrawShift(face, isPressed: true))];

    /// <summary>
    /// One glow for each entry of Faces, in the same order. The plain face gets an empty drawing,
    /// so that all four indexes have a sprite.
    /// </summary>
    public static Sprite[] ShiftGlows =>
        [Art.Drawing("no glow", 128, 128, () => ""), Art.Glow(Palette.Shift(1)), Art.Glow(Palette.Shift(3)), Art.Glow(Palette.Shift(4))];

    /// <summary>
    /// Four bars, 16 apart, at y -38, -22, -6 and 10.
    /// </summary>
    public static Sprite Throttle => Centered("throttle", ButtonSize, () => $"""
        {DrawDisc("#FFA03A", "#F06A10", isPressed: false)}
        {string.Concat(Enumerable.Range(0, 4).Select(row => $"""<rect x="-26" y="{(16 * row) - 38}" width="52" height="9" rx="3" fill="#0A0D11"/>"""))}
        """);

    public static Sprite NitroReleased => DrawNitro("nitro", "#12314A", "#4FB4FF", "#DDF1FF");

    public static Sprite NitroPressed => DrawNitro("nitro pressed", "#2B6EA3", "#9AD4FF", "#FFFFFF");

    public static Sprite NitroInactive => DrawNitro("nitro used", "#1B232B", "#5E6C7B", "#7F8D9B");

    /// <summary>Start lights: some in amber, or all in green.</summary>
    public static Sprite Lights(int lit, bool isGo) => Centered($"lights {lit} {isGo}", 260, () => $"""
        <rect x="-122" y="-44" width="244" height="88" rx="44" fill="#06080B" opacity=".8"/>
        {string.Concat(Enumerable.Range(0, 3).Select(lamp => DrawLamp((lamp - 1) * 74, isGo ? "#2DF08C" : lamp < lit ? "#FF8A1E" : "#2C3742", isGo || lamp < lit)))}
        """);

    /// <summary>Lines that a fast word draws behind it, ending at the right.</summary>
    public static Sprite Streaks(Color color) => new(
        Art.Drawing($"streaks {Art.Hex(color)}", 340, 80, () => $"""
            <defs><linearGradient id="w"><stop offset="0" stop-color="{Art.Hex(color)}" stop-opacity="0"/><stop offset="1" stop-color="{Art.Hex(color)}" stop-opacity=".85"/></linearGradient></defs>
            <rect x="130" y="4" width="210" height="5" rx="2" fill="url(#w)"/><rect y="24" width="330" height="3" rx="1" fill="url(#w)"/>
            <rect x="60" y="46" width="260" height="6" rx="3" fill="url(#w)"/><rect x="150" y="66" width="160" height="3" rx="1" fill="url(#w)"/>
            """).Texture,
        new Rect(0, 0, 340, 80),
        new Vector2(1, 0.5f));

    public static Sprite ArrowDown => Art.Drawing("arrow down", 26, 20, () => """<path d="M0 0H26L13 20Z" fill="#fff"/>""");

    public static Sprite ArrowUp => Art.Drawing("arrow up", 22, 20, () => """<path d="M0 20H22L11 0Z" fill="#fff"/>""");

    /// <summary>The direction of a mark on the dial, in degrees.</summary>
    public static float AngleOf(float thousands) => DialStart + ((DialEnd - DialStart) * thousands / Scale);

    /// <summary>A point at an angle and a distance from the middle, y up.</summary>
    public static Vector2 PointAt(float angle, float radius)
    {
        // SinCos takes radians. An angle of 90 and a radius of 158 give about (0, 158), the top of
        // the dial.
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector2(cos, sin) * radius;
    }

    /// <summary>
    /// Draws inside a group moved by half the size, so 0,0 is the middle of the picture; without it
    /// three quarters of a circle around the origin would be cut off.
    /// </summary>
    private static Sprite Centered(string kind, float size, Func<string> draw) =>
        Art.Drawing(kind, size, size, () => $"""<g transform="translate({size / 2} {size / 2})">{draw()}</g>""");

    /// <summary>
    /// All strokes share one radius and differ only in width and opacity, so each spreads evenly
    /// inwards and outwards from the same circle.
    /// </summary>
    private static Sprite Ring(string kind, float size, float radius, params (float Width, float Opacity)[] strokes) => Centered(kind, size, () =>
        string.Concat(strokes.Select(stroke =>
            $"""<circle r="{radius}" fill="none" stroke="#fff" stroke-width="{stroke.Width}" opacity="{stroke.Opacity}"/>""")));

    /// <summary>
    /// The pivot is the middle of the left edge, so turning the sprite swings it around the dial's
    /// middle. The line itself runs from 73 to 167, which leaves the middle of the dial open and
    /// lets the tip cross the track at 158.
    /// </summary>
    private static Sprite Pointing(string kind, params (float Width, float Opacity)[] strokes) => new(
        Art.Drawing(kind, NeedleLength, 20, () => string.Concat(strokes.Select(stroke =>
            $"""<path d="M73 10H167" stroke="#fff" stroke-width="{stroke.Width}" opacity="{stroke.Opacity}" stroke-linecap="round"/>"""))).Texture,
        new Rect(0, 0, NeedleLength, 20),
        new Vector2(0, 0.5f));

    private static string DrawMark(int thousands)
    {
        // Both ends lie on one ray, at 144 and 134. That is inside the track, whose inner edge is
        // at 158 - 7 = 151.
        var (outer, inner) = (PointAt(AngleOf(thousands), 144), PointAt(AngleOf(thousands), 134));
        return $"""<path d="M{outer.X} {-outer.Y}L{inner.X} {-inner.Y}" stroke="#F3F7FA" stroke-width="3" opacity=".8"/>""";
    }

    /// <summary>An arc that runs clockwise.</summary>
    private static string Arc(float radius, float from, float to)
    {
        // Needs from to be larger than to, as clockwise means falling degrees here.
        var (start, end) = (PointAt(from, radius), PointAt(to, radius));
        // SVG counts y downwards, hence the minus signs. The large-arc flag must be 1 above 180
        // degrees: the whole track spans 244 and gets 1, the red end spans about 27 and gets 0.
        // With the wrong flag the arc would go round the other way of its circle.
        return $"M{start.X} {-start.Y}A{radius} {radius} 0 {(from - to > 180 ? 1 : 0)} 1 {end.X} {-end.Y}";
    }

    /// <summary>
    /// The name holds the face and the pressed state, so the eight pictures have eight names.
    /// </summary>
    private static Sprite DrawShift((string Name, string Top, string Bottom, string Ink) face, bool isPressed) =>
        Centered($"shift {face.Name} {isPressed}", ButtonSize, () => $"""
            {DrawDisc(face.Top, face.Bottom, isPressed)}
            <g transform="translate(-39 -47) scale(1.22)" fill="{face.Ink}">{Chevrons}</g>
            """);

    private static string DrawDisc(string top, string bottom, bool isPressed)
    {
        // A held disc shrinks from 84 to 79.8 and gets a white veil, while the dark ground of 96
        // keeps its size, so the button seems to sink in.
        var radius = isPressed ? ButtonRadius * 0.95f : ButtonRadius;
        return $"""
            <defs><linearGradient id="b" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{top}"/><stop offset="1" stop-color="{bottom}"/></linearGradient></defs>
            <circle r="96" fill="#06080B" opacity=".72"/><circle r="{radius}" fill="url(#b)"/>
            <circle r="{radius}" fill="#fff" opacity="{(isPressed ? 0.22f : 0)}"/>
            """;
    }

    /// <summary>
    /// Draws the same faint track that NitroRing covers, with the same radius, ends and width of
    /// 10; the ring fits over it only while these stay equal.
    /// </summary>
    private static Sprite DrawNitro(string kind, string fill, string line, string ink) => Centered(kind, 180, () => $"""
        <circle r="84" fill="#06080B" opacity=".93"/>
        <path d="{Arc(NitroRadius, NitroStart, NitroEnd)}" fill="none" stroke="#fff" stroke-width="10" opacity=".15"/>
        <circle r="60" fill="{fill}" stroke="{line}" stroke-width="2.5"/>
        <g transform="translate(-29 -35) scale(.906)" fill="{ink}">{Bottle.Replace("currentColor", ink)}</g>
        """);

    /// <summary>
    /// An unlit lamp keeps its disc but its halo gets opacity 0. Lights places the three at x -74,
    /// 0 and 74; with two lit, the first two are amber and the third is grey.
    /// </summary>
    private static string DrawLamp(int x, string color, bool isLit) => $"""
        <circle cx="{x}" r="36" fill="{color}" opacity="{(isLit ? 0.25f : 0)}"/><circle cx="{x}" r="27" fill="{color}"/>
        """;
}
