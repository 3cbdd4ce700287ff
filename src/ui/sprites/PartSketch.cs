/*
 * Builds the SVG text of part pictures from small string helpers. Finish wraps a drawing in its
 * canvas and defines the gradients m, d, c, h, o and b; shapes such as those of Gear refer to them
 * by id, so they get their fill only inside a finished picture. Numbers are formatted through
 * Text, and nothing is kept between calls.
 */
using System.Globalization;

namespace VortaRun.UI;

/// <summary>What all drawings of car parts share: metal in five steps of grey, lit from the upper left, with an orange edge at the lower right.</summary>
internal static class PartSketch
{
    private const int BestStage = 5;

    /// <summary>Puts a drawing on its canvas of 360 by 360 with the origin in the middle; better parts are made of brighter metal.</summary>
    public static string Finish(string drawing, int stage)
    {
        // Stage 1 gives 0.696 and stage 5 gives 1, at which the brightest grey, 0xF5, still fits
        // two hex digits in each channel.
        var light = 0.62f + (0.38f * stage / BestStage);
        return Text($"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="-180 -180 360 360" width="360" height="360">
              <defs>
                <linearGradient id="m" x1="0" y1="0" x2="1" y2="1">{Steps(light, (0, 0xF5), (0.28f, 0xA7), (0.55f, 0x58), (0.8f, 0x98), (1, 0x32))}</linearGradient>
                <linearGradient id="d" x1="0" y1="0" x2="1" y2="1">{Steps(light, (0, 0x65), (0.5f, 0x20), (1, 0x77))}</linearGradient>
                <linearGradient id="c" x1="0" y1="0" x2="1" y2="0">{Steps(light, (0, 0x3A), (0.22f, 0xE8), (0.5f, 0x86), (0.82f, 0x3E), (1, 0x8A))}</linearGradient>
                <radialGradient id="h"><stop offset="0" stop-color="#05070A"/><stop offset=".8" stop-color="#0B0F14"/><stop offset="1" stop-color="#27303A"/></radialGradient>
                <linearGradient id="o" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFA03A"/><stop offset="1" stop-color="#D85A0C"/></linearGradient>
                <linearGradient id="b" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#2C8FD6"/><stop offset=".3" stop-color="#8FD6FF"/><stop offset="1" stop-color="#123F66"/></linearGradient>
              </defs>
              {drawing}
            </svg>
            """);
    }

    /// <summary>
    /// Writes numbers with a decimal point whatever the machine's culture; a decimal comma would
    /// break SVG coordinates.
    /// </summary>
    public static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    /// <summary>Repeats a shape around the middle.</summary>
    public static string Around(int count, Func<int, string> draw) =>
        string.Concat(Enumerable.Range(0, count).Select(i => Text($"<g transform='rotate({360f * i / count})'>{draw(i)}</g>")));

    /// <summary>
    /// The callback hands over its string unformatted, so that Text formats the numbers in it too.
    /// Copies are not rotated as in Around; draw has to place them by their index.
    /// </summary>
    public static string Times(int count, Func<int, FormattableString> draw) =>
        string.Concat(Enumerable.Range(0, count).Select(i => Text(draw(i))));

    public static string If(bool isThere, string drawing) => isThere ? drawing : "";

    public static string Bolt(float x, float y, float radius = 7) =>
        Text($"<circle cx='{x}' cy='{y}' r='{radius}' fill='#1B2128' stroke='#AEBAC5' stroke-width='2'/>");

    /// <summary>A toothed wheel around the origin.</summary>
    public static string Gear(float radius, int teeth)
    {
        var path = "M";
        // Four points make a tooth: with 10 teeth they lie 9 degrees apart, points 0 and 3 at 86%
        // of the radius, 1 and 2 at the full radius. The Z added below closes the outline.
        for (var i = 0; i < teeth * 4; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 0.5f) * MathF.Tau / (teeth * 4));
            var at = i % 4 is 1 or 2 ? radius : radius * 0.86f;
            path += Text($"{(i > 0 ? "L" : "")}{cos * at:0.#} {sin * at:0.#}");
        }
        return Text($"""
            <path d="{path}Z" fill="url(#m)" stroke="#10151A" stroke-width="2"/>
            <circle r="{radius * 0.66f}" fill="url(#d)"/><circle r="{radius * 0.58f}" fill="url(#m)"/>
            <circle r="{radius * 0.24f}" fill="url(#h)" stroke="#C8D2DB" stroke-width="2"/>
            """) + Around(5, _ => Text($"<circle cx='{radius * 0.41f}' r='{radius * 0.1f}' fill='#12171D'/>"));
    }

    private static string Steps(float light, params ReadOnlySpan<(float Place, int Grey)> steps)
    {
        var stops = "";
        foreach (var (place, grey) in steps)
        {
            // Metal at night is a little blue.
            var (red, green, blue) = ((int)(grey * light * 0.94f), (int)(grey * light), (int)Math.Min(255, (grey * light * 1.06f) + 4));
            // Grey 0xA7 at light 1 becomes #9CA7B5. X2 pads dark channels with a zero, which keeps
            // the colour at six digits.
            stops += Text($"<stop offset='{place}' stop-color='#{red:X2}{green:X2}{blue:X2}'/>");
        }
        return stops;
    }
}
