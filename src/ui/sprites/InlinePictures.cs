using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The little pictures that stand among the words of rich texts, by number.</summary>
public static class InlinePictures
{
    /// <summary>The currencies in colour, in white and in black, then fuel and the mechanic's boost.</summary>
    private static readonly (string Icon, Color Color)[] All =
    [
        ("chips", Palette.Versus), ("gold", Palette.Gold), ("cash", Palette.Cash),
        ("chips", Palette.Headlight), ("gold", Palette.Headlight), ("cash", Palette.Headlight),
        ("chips", Palette.Ink), ("gold", Palette.Ink), ("cash", Palette.Ink),
        ("fuel", Palette.Fuel), ("boost", Palette.Act),
    ];

    public static void Register(string assetsFolder) => GameEngine.Options.Text.InlinePictures = Array.ConvertAll(All, picture =>
    {
        var svg = File.ReadAllText(Path.Combine(assetsFolder, "icons", picture.Icon + ".svg"));
        return Texture.FromSvg(svg.Replace("currentColor", Art.Hex(picture.Color)), picture.Icon);
    });
}
