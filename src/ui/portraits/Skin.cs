/*
 * Pairs the lit and the shaded tone of a skin and blends between them for the softer shadows.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A skin in the light and in the shade.</summary>
internal sealed record Skin(Color Light, Color Shade)
{
    public static readonly Skin Pale = Of("F0C9AE", "A9706A");
    public static readonly Skin Fair = Of("E5B08C", "985F57");
    public static readonly Skin Honey = Of("D09A6C", "7F4E45");
    public static readonly Skin Tan = Of("BC8053", "6B3E38");
    public static readonly Skin Brown = Of("96603E", "4F2D2B");
    public static readonly Skin Dark = Of("6E4430", "341F22");
    public static readonly Skin Deep = Of("523324", "26171B");

    /// <summary>
    /// It has to stay below the named skins, since static fields are set in text order. MakeUp
    /// picks by index, so reordering changes made-up faces.
    /// </summary>
    public static readonly IReadOnlyList<Skin> All = [Pale, Fair, Honey, Tan, Brown, Dark, Deep];

    public Color Between(float shade) => Color.Lerp(Light, Shade, shade);

    private static Skin Of(string light, string shade) => new(Color.Hex(light), Color.Hex(shade));
}
