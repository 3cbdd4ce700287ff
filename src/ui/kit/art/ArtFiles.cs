using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The drawings and pictures that come with the game, as sprites under their folder and name.</summary>
public static class ArtFiles
{
    /// <summary>Makes every one below the assets folder loadable, such as "icons/cash" or "portraits/mechanic".</summary>
    public static void Register(string assetsFolder) => GameEngine.Resources.AddSource(path =>
    {
        var file = Path.Combine(assetsFolder, path);
        return File.Exists(file + ".svg") ? () => ReadDrawing(file + ".svg", path)
            : File.Exists(file + ".jpg") ? () => new Sprite(Texture.FromFile(File.ReadAllBytes(file + ".jpg"), path))
            : null;
    });

    public static Sprite? Icon(string name) => GameEngine.Resources.Load<Sprite>("icons/" + name);

    public static Sprite? Backdrop(string name) => GameEngine.Resources.Load<Sprite>("backdrops/" + name);

    // Icons are drawn in the current colour; white ones can be tinted.
    private static Sprite ReadDrawing(string file, string path) =>
        new(Texture.FromSvg(File.ReadAllText(file).Replace("currentColor", "#fff"), path)) { Name = path };
}
