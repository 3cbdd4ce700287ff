using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>How a colour changes between the lit and the shaded side of a figure.</summary>
internal static class Shades
{
    /// <summary>The light behind the people of a tier, the first tier first.</summary>
    public static readonly IReadOnlyList<Color> TierLight =
        [Color.Hex("5CC4FF"), Color.Hex("A9E64A"), Color.Hex("FFC44D"), Color.Hex("FF5B52"), Color.Hex("BFD6D8")];

    private static readonly Color Night = Color.Hex("06080B");

    public static Color Darker(this Color color, float by = 0.48f) => Color.Lerp(color, Night, by);

    public static Color Lighter(this Color color, float by = 0.13f) => Color.Lerp(color, Color.White, by);
}
