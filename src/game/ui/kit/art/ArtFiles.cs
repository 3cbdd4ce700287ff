using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>The vector drawings that come with the game, as sprites under their folder and name.</summary>
public static class ArtFiles
{
    /// <summary>Makes every drawing below the assets folder loadable, such as "icons/cash" or "portraits/mechanic".</summary>
    public static void Register(string assetsFolder) => GameEngine.Resources.AddSource(path =>
    {
        var file = Path.Combine(assetsFolder, path + ".svg");
        return File.Exists(file) ? () => Read(file, path) : null;
    });

    public static Sprite? Icon(string name) => GameEngine.Resources.Load<Sprite>("icons/" + name);

    public static Sprite? Portrait(string name) => GameEngine.Resources.Load<Sprite>("portraits/" + name);

    // Icons are drawn in the current colour; white ones can be tinted.
    private static Sprite Read(string file, string path) =>
        new(Texture.FromSvg(File.ReadAllText(file).Replace("currentColor", "#fff"), path)) { Name = path };
}
