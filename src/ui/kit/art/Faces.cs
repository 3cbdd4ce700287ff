using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Portraits cut to the shapes in which screens show them.</summary>
public static class Faces
{
    private const float PortraitWidth = 240;
    private const float PortraitHeight = 280;

    /// <summary>Head and shoulders, as drawn.</summary>
    public static Sprite? Whole(string id) => Portraits.Find(id) is { } svg
        ? Art.Drawing("portrait " + id, PortraitWidth, PortraitHeight, () => Sized(svg))
        : null;

    /// <summary>The face in a round plate.</summary>
    public static Sprite? InCircle(string id) => Portraits.Find(id) is { } svg
        ? Art.Drawing("face " + id, 88, 88, () => $"""
            <defs><clipPath id="round"><circle cx="44" cy="44" r="44"/></clipPath></defs>
            <g clip-path="url(#round)"><g transform="translate(-6 -4) scale(.417)">{Sized(svg)}</g></g>
            """)
        : null;

    // Inside another drawing a drawing without a size of its own would fill all of it.
    private static string Sized(string svg) => svg.Replace("<svg ", $"""<svg width="{PortraitWidth}" height="{PortraitHeight}" """);
}
