/*
 * Builds the dial's parts as SVG paths around the origin, which Draw then moves to the middle of a
 * square two radii wide. All parts made with the same radius therefore share one centre.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The drawings of the lucky race's dial, which is the upper half of a circle.</summary>
internal static class MinigameArt
{
    private const float LineWidth = 16;

    public static Sprite Track(float radius) => Draw("lucky track", radius, HalfCircle(radius, "#fff", 0.13f));

    /// <summary>White, to be coloured in bands.</summary>
    public static Sprite Ring(float radius) => Draw("lucky ring", radius, HalfCircle(radius, "#fff", 1));

    /// <summary>
    /// Lies flat, pointing right: for a radius of 200 it runs from 148 to 199.
    /// </summary>
    public static Sprite Needle(float radius) => Draw("lucky needle", radius, $"""
        <path d="M{radius - 52} 0H{radius - 1}" stroke="#F3F7FA" stroke-width="7" stroke-linecap="round"/>
        """);

    private static string HalfCircle(float radius, string color, float opacity)
    {
        // A stroke spreads to both sides of its path, so a radius of 200 needs an arc at 192 to
        // end exactly at 200.
        var middle = radius - (LineWidth / 2);
        return $"""
            <path d="M{-middle} 0A{middle} {middle} 0 0 1 {middle} 0" fill="none" stroke="{color}" stroke-width="{LineWidth}" opacity="{opacity}"/>
            """;
    }

    private static Sprite Draw(string kind, float radius, string drawing) => Art.Drawing(
        kind, 2 * radius, 2 * radius, () => $"""<g transform="translate({radius} {radius})">{drawing}</g>""");
}
