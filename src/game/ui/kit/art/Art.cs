using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>The drawn surfaces of the interface; each is made for the height it is shown at and stretches sideways.</summary>
public static class Art
{
    /// <summary>How far a leaning side moves in over the height: twelve degrees.</summary>
    public const float Lean = 0.2126f;

    private const float Middle = 8;

    private static readonly PerRun<Dictionary<(string Kind, int Height), Sprite>> Made = new(() => []);

    /// <summary>A plain surface with round corners, lit along its upper edge.</summary>
    public static Func<float, Sprite> Surface(string kind, float radius, Color top, Color bottom, float light = 0) => height =>
        Make(kind, height, radius + 2, edge =>
        {
            var width = (2 * edge) + Middle;
            return $"""
                <defs>{Gradient(top, bottom)}</defs>
                <rect width="{width}" height="{height}" rx="{Math.Min(radius, height / 2)}" fill="url(#g)"/>
                <path d="M{radius} .75H{width - radius}" fill="none" stroke="#fff" stroke-width="1.5" opacity="{light}"/>
                """;
        });

    /// <summary>A surface that leans forward, for what moves the player on.</summary>
    public static Func<float, Sprite> Leaning(string kind, Color top, Color bottom, float light = 0) => height =>
        Make(kind, height, (Lean * height) + 12, edge => LeaningShape((2 * edge) + Middle, height, top, bottom, light));

    /// <summary>A surface in one colour with an outline.</summary>
    public static Func<float, Sprite> Outlined(string kind, float radius, Color fill, Color line, float thickness) => height =>
        Make(kind, height, radius + 4, edge =>
        {
            var inset = thickness / 2;
            return $"""
                <rect x="{inset}" y="{inset}" width="{(2 * edge) + Middle - thickness}" height="{height - thickness}" rx="{radius}"
                  fill="{Hex(fill)}" fill-opacity="{fill.A}" stroke="{Hex(line)}" stroke-width="{thickness}"/>
                """;
        });

    /// <summary>A round pool of light, to be stretched over the ground below what shines.</summary>
    public static Sprite Glow(Color color)
    {
        var kind = "glow" + Hex(color);
        return Make(kind, 128, 0, _ => $"""
            <defs><radialGradient id="r"><stop offset="0" stop-color="{Hex(color)}" stop-opacity=".55"/>
              <stop offset=".5" stop-color="{Hex(color)}" stop-opacity=".14"/><stop offset="1" stop-color="{Hex(color)}" stop-opacity="0"/></radialGradient></defs>
            <circle cx="64" cy="64" r="64" fill="url(#r)"/>
            """, width: 128);
    }

    /// <summary>A surface that fades from one colour to another, from left to right.</summary>
    public static Sprite Fade(Color left, Color right) => Make($"fade{Hex(left)}{left.A}{Hex(right)}{right.A}", 8, 0, _ => $"""
        <defs><linearGradient id="f"><stop offset="0" stop-color="{Hex(left)}" stop-opacity="{left.A}"/>
          <stop offset="1" stop-color="{Hex(right)}" stop-opacity="{right.A}"/></linearGradient></defs>
        <rect width="256" height="8" fill="url(#f)"/>
        """, width: 256);

    /// <summary>A plain white square, to be tinted and stretched.</summary>
    public static Sprite White => Make("white", 8, 0, _ => """<rect width="8" height="8" fill="#fff"/>""", width: 8);

    /// <summary>Any drawing of the game's own, kept under its kind; the text is what stands inside the svg element.</summary>
    public static Sprite Drawing(string kind, float width, float height, Func<string> draw) =>
        Make(kind, height, 0, _ => draw(), width);

    public static string Hex(Color color) =>
        $"#{(int)MathF.Round(color.R * 255):X2}{(int)MathF.Round(color.G * 255):X2}{(int)MathF.Round(color.B * 255):X2}";

    private static string Gradient(Color top, Color bottom) => $"""
        <linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{Hex(top)}" stop-opacity="{top.A}"/>
          <stop offset="1" stop-color="{Hex(bottom)}" stop-opacity="{bottom.A}"/></linearGradient>
        """;

    private static string LeaningShape(float width, float height, Color top, Color bottom, float light)
    {
        // Corners are cut by a round stroke of the same gradient, so that they stay round at any lean.
        const float Radius = 7;
        var lean = Lean * height;
        var (left, right) = (Radius / 2, width - (Radius / 2));
        return $"""
            <defs>{Gradient(top, bottom).Replace("<linearGradient", "<linearGradient gradientUnits=\"userSpaceOnUse\"").Replace("y2=\"1\"", $"y2=\"{height}\"")}</defs>
            <path d="M{left + lean} {Radius / 2}H{right}L{right - lean} {height - (Radius / 2)}H{left}Z" fill="url(#g)" stroke="url(#g)"
              stroke-width="{Radius}" stroke-linejoin="round"/>
            <path d="M{left + lean} 1H{right - 1}" fill="none" stroke="#FFE0B5" stroke-width="2" opacity="{light}"/>
            """;
    }

    private static Sprite Make(string kind, float height, float edge, Func<float, string> draw, float? width = null)
    {
        var key = (kind, (int)MathF.Round(height));
        if (!Made.Value.TryGetValue(key, out var sprite))
        {
            var full = MathF.Ceiling(width ?? ((2 * edge) + Middle));
            var svg = $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {full} {height}" width="{full}" height="{height}">{draw(edge)}</svg>""";
            var texture = Texture.FromSvg(svg, kind);
            sprite = new Sprite(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f), border: new SpriteBorder(edge, 0, edge, 0));
            Made.Value[key] = sprite;
        }
        return sprite;
    }
}
