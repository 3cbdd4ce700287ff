/*
 * Holds a colour as four floats that nothing here clamps, reads it from hex text through one
 * packed 32-bit number, and blends or tints it part by part.
 */
using System.Globalization;

namespace VortaRun.Engine;

/// <summary>A colour with alpha, each part from 0 to 1 (above 1 for what shines).</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading "#"; anything else is black.</summary>
    public static Color Hex(string text) => TryHex(text, out var color) ? color : Black;

    public static bool TryHex(ReadOnlySpan<char> text, out Color color)
    {
        color = Black;
        // Drops all leading # signs, so the length test below counts digits alone.
        text = text.TrimStart('#');
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
        {
            return false;
        }
        if (text.Length == 6)
        {
            // Moves the six digits up one byte and fills in full alpha: FF8000 becomes FF8000FF,
            // so both lengths unpack alike.
            bits = (bits << 8) | 0xFF;
        }
        color = new Color((bits >> 24) / 255f, ((bits >> 16) & 0xFF) / 255f, ((bits >> 8) & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// A t outside 0 to 1 runs past the ends: from 0 to 1 at 1.5 gives 1.5.
    /// </summary>
    public static Color Lerp(Color from, Color to, float t) => new(
        from.R + ((to.R - from.R) * t),
        from.G + ((to.G - from.G) * t),
        from.B + ((to.B - from.B) * t),
        from.A + ((to.A - from.A) * t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
