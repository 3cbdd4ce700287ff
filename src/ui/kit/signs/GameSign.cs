using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The sign of the game: two strokes of light that meet, one of them the way ahead.</summary>
public static class GameSign
{
    /// <summary>Width for each unit of height.</summary>
    public const float Proportion = Width / Height;

    private const float Width = 47;
    private const float Height = 38;

    public static Sprite Whole => Draw("whole", Palette.Headlight, Palette.Act);

    /// <summary>The white stroke alone, in the place that it has in the whole.</summary>
    public static Sprite Left => Draw("left", Palette.Headlight, null);

    public static Sprite Right => Draw("right", null, Palette.Act);

    public static string DrawStrokes(Color? left, Color? right) =>
        Stroke(left, "M0 0H12.35L18.05 26.6L15.2 38H9.5Z") + Stroke(right, "M32.3 0H46.55L23.75 38H18.05L20.9 26.6Z");

    private static Sprite Draw(string name, Color? left, Color? right) =>
        Art.Drawing($"sign {name}", Width, Height, () => DrawStrokes(left, right));

    private static string Stroke(Color? color, string path) =>
        color is { } shown ? $"""<path d="{path}" fill="{Art.Hex(shown)}"/>""" : "";
}
