using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The drawn surfaces of the interface. What has a gradient is made for the height it is shown at; all stretch sideways.</summary>
public static class Art
{
    /// <summary>How far a leaning side moves in over the height: twelve degrees.</summary>
    public const float Lean = 0.2126f;

    private const float Middle = 8;

    private static readonly PerRun<Dictionary<(string Kind, int Height), Sprite>> Made = new(() => []);

    /// <summary>A plain white square, to be tinted and stretched.</summary>
    public static Sprite White => Painted("white", 8, 8, static (_, _) => Color.White);

    /// <summary>A plain white disc, to be tinted.</summary>
    public static Sprite Disc => Drawing("disc", 64, 64, () => """<circle cx="32" cy="32" r="32" fill="#fff"/>""");

    /// <summary>A white surface with round corners, to be tinted and stretched both ways.</summary>
    public static Sprite Round(float radius)
    {
        var (edge, size) = (radius + 1, (2 * radius) + 10);
        return Make($"round {radius}", size, new SpriteBorder(edge), size, $"""<rect width="{size}" height="{size}" rx="{radius}" fill="#fff"/>""");
    }

    /// <summary>A surface with round corners, lit along its upper edge.</summary>
    public static Func<float, Sprite> Surface(string kind, float radius, Color top, Color bottom, float light = 0, float lightHeight = 1.5f) =>
        height => Stretching(kind, height, radius + 2, width => $"""
            <defs>{Gradient(top, bottom)}</defs>
            <rect width="{width}" height="{height}" rx="{Math.Min(radius, height / 2)}" fill="url(#g)"/>
            <path d="M{radius} {lightHeight / 2}H{width - radius}" fill="none" stroke="#fff" stroke-width="{lightHeight}" opacity="{light}"/>
            """);

    /// <summary>A surface that leans forward, for what moves the player on.</summary>
    public static Func<float, Sprite> Leaning(string kind, Color top, Color bottom, float light = 0, float radius = 7) =>
        height => Stretching(kind, height, (Lean * height) + radius + 5, width => LeaningShape(width, height, top, bottom, light, radius));

    /// <summary>A surface in one colour with an outline.</summary>
    public static Func<float, Sprite> Outlined(string kind, float radius, Color fill, Color line, float thickness) =>
        height => Stretching(kind, height, radius + 4, width => $"""
            <rect x="{thickness / 2}" y="{thickness / 2}" width="{width - thickness}" height="{height - thickness}" rx="{radius}"
              fill="{Hex(fill)}" fill-opacity="{fill.A}" stroke="{Hex(line)}" stroke-width="{thickness}"/>
            """);

    /// <summary>A line of light with round corners.</summary>
    public static Sprite Ring(float height) => Stretching("ring", height, 20, width => Shining(
        $"""<rect x="5" y="5" width="{width - 10}" height="{height - 10}" rx="{Math.Min(13, (height - 10) / 2)}"/>"""));

    /// <summary>The same around a surface that leans forward.</summary>
    public static Sprite LeaningRing(float height) => Stretching("leaning ring", height, (Lean * height) + 12, width => Shining(
        $"""<path d="M{5 + (Lean * (height - 10))} 5H{width - 5}L{width - 5 - (Lean * (height - 10))} {height - 5}H5Z" stroke-linejoin="round"/>"""));

    /// <summary>A round pool of light, to be stretched over the ground below what shines.</summary>
    public static Sprite Glow(Color color) => Drawing($"glow {Hex(color)}", 128, 128, () => $"""
        <defs><radialGradient id="r"><stop offset="0" stop-color="{Hex(color)}" stop-opacity=".55"/>
          <stop offset=".5" stop-color="{Hex(color)}" stop-opacity=".14"/><stop offset="1" stop-color="{Hex(color)}" stop-opacity="0"/></radialGradient></defs>
        <circle cx="64" cy="64" r="64" fill="url(#r)"/>
        """);

    /// <summary>A surface that fades from one colour to another, from left to right.</summary>
    public static Sprite Fade(Color left, Color right) =>
        Painted($"fade {left} {right}", 256, 1, (x, _) => Color.Lerp(left, right, x));

    /// <summary>A surface that fades from one colour to another, from top to bottom.</summary>
    public static Sprite FadeDown(Color top, Color bottom) =>
        Painted($"fade down {top} {bottom}", 1, 256, (_, y) => Color.Lerp(top, bottom, y));

    /// <summary>A disc with a line around it.</summary>
    public static Sprite Plate(float size, Color fill, Color line, float thickness) =>
        Drawing($"plate {fill} {line} {thickness}", size, size, () => $"""
            <circle cx="{size / 2}" cy="{size / 2}" r="{(size - thickness) / 2}" fill="{Hex(fill)}" fill-opacity="{fill.A}"
              stroke="{Hex(line)}" stroke-width="{thickness}" stroke-opacity="{line.A}"/>
            """);

    /// <summary>Any drawing of the game's own, kept under its kind; the text is what stands inside the svg element.</summary>
    public static Sprite Drawing(string kind, float width, float height, Func<string> draw) =>
        Made.Value.TryGetValue(KeyOf(kind, height), out var sprite) ? sprite : Make(kind, height, default, width, draw());

    /// <summary>
    /// A picture given by the colour of each point, kept under its kind; places run from 0 to 1. It is there long before the
    /// first drawing is, so the first picture of the game consists of these.
    /// </summary>
    public static Sprite Painted(string kind, int width, int height, Func<float, float, Color> colorAt)
    {
        var key = KeyOf(kind, height);
        if (!Made.Value.TryGetValue(key, out var sprite))
        {
            var texture = Texture.Generate(width, height, () => PixelImage.Paint(width, height, colorAt), kind);
            Made.Value[key] = sprite = new Sprite(texture);
        }
        return sprite;
    }

    public static string Hex(Color color) =>
        $"#{(int)MathF.Round(color.R * 255):X2}{(int)MathF.Round(color.G * 255):X2}{(int)MathF.Round(color.B * 255):X2}";

    private static string Gradient(Color top, Color bottom, float height = 1) => $"""
        <linearGradient id="g" x1="0" y1="0" x2="0" y2="{height}"{(height == 1 ? "" : " gradientUnits=\"userSpaceOnUse\"")}>
          <stop offset="0" stop-color="{Hex(top)}" stop-opacity="{top.A}"/>
          <stop offset="1" stop-color="{Hex(bottom)}" stop-opacity="{bottom.A}"/></linearGradient>
        """;

    private static string Shining(string line) => $"""
        <g fill="none" stroke="{Hex(Palette.Headlight)}"><g stroke-width="9" opacity=".22">{line}</g><g stroke-width="3">{line}</g></g>
        """;

    private static string LeaningShape(float width, float height, Color top, Color bottom, float light, float radius)
    {
        // Corners are cut by a round stroke of the same gradient, so that they stay round at any lean.
        var inset = radius / 2;
        var lean = Lean * (height - radius);
        return $"""
            <defs>{Gradient(top, bottom, height)}</defs>
            <path d="M{inset + lean} {inset}H{width - inset}L{width - inset - lean} {height - inset}H{inset}Z" fill="url(#g)" stroke="url(#g)"
              stroke-width="{radius}" stroke-linejoin="round"/>
            <path d="M{inset + lean + 2} 1H{width - inset - 2}" fill="none" stroke="#FFE0B5" stroke-width="2" opacity="{light}"/>
            """;
    }

    /// <summary>A picture whose left and right edges keep their shape at any width.</summary>
    private static Sprite Stretching(string kind, float height, float edge, Func<float, string> draw)
    {
        edge = MathF.Ceiling(edge);
        var width = (2 * edge) + Middle;
        return Made.Value.TryGetValue(KeyOf(kind, height), out var sprite)
            ? sprite
            : Make(kind, height, new SpriteBorder(edge, 0, edge, 0), width, draw(width));
    }

    private static Sprite Make(string kind, float height, SpriteBorder border, float width, string drawing)
    {
        var key = KeyOf(kind, height);
        if (!Made.Value.TryGetValue(key, out var sprite))
        {
            var svg = $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} {height}" width="{width}" height="{height}">{drawing}</svg>""";
            Made.Value[key] = sprite = new Sprite(Texture.FromSvg(svg, kind), border: border);
        }
        return sprite;
    }

    private static (string Kind, int Height) KeyOf(string kind, float height) => (kind, (int)MathF.Round(height));
}
