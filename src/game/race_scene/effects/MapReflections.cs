/*
 * Supplies one small repeating picture per map for a car's sides, drawn from two colours when it
 * is asked for and not read from a file. Register adds a source to the resource system that
 * answers names under Folder. Find turns a tier into such a name and loads it, so Register has to
 * run before Find can get a drawn picture.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Draws what passes by in the sides of a driven car: the lights along the road of each map.</summary>
internal static class MapReflections
{
    private const string Folder = "MapSpecificTextures/env_";
    private const int Width = 256;

    /// <summary>Maps by tier.</summary>
    private static readonly string[] Maps = ["factory", "ghetto", "highway", "chinatown", "vegas"];

    /// <summary>
    /// The keys must match the names in Maps: for a name without an entry the source returns null,
    /// and nothing is drawn.
    /// </summary>
    private static readonly Dictionary<string, (string First, string Second)> Lights = new()
    {
        ["factory"] = ("9FCBFF", "FFB060"),
        ["ghetto"] = ("C8F0B0", "FFD9A0"),
        ["highway"] = ("FFC070", "FFE2B0"),
        ["chinatown"] = ("FF6A48", "FFB63F"),
        ["vegas"] = ("FFCF8A", "6FE0F0"),
    };

    public static void Register() => GameEngine.Resources.AddSource(path =>
        path.StartsWith(Folder, StringComparison.Ordinal) && Lights.TryGetValue(path[Folder.Length..], out var lights)
            ? () => Draw(lights.First, lights.Second)
            : null);

    public static Texture? Find(int mapTier)
    {
        // Tiers count from 1, so tier 2 gives Maps[1] and loads env_ghetto. Any tier outside 1 to
        // 5 is logged and gets the last map, vegas.
        if (mapTier < 1 || mapTier > Maps.Length)
        {
            Log.Warning($"Env textures unset for: {mapTier}");
            mapTier = Maps.Length;
        }
        return GameEngine.Resources.Load<Texture>(Folder + Maps[mapTier - 1]);
    }

    // One wide light for each length of the picture: narrow ones would flicker at speed.
    private static Texture Draw(string first, string second)
    {
        var texture = Texture.FromSvg(
            $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{Width}" height="4">
              <defs><linearGradient id="g"><stop offset="0" stop-color="#000"/><stop offset=".38" stop-color="#{first}"/>
                <stop offset=".62" stop-color="#{second}"/><stop offset="1" stop-color="#000"/></linearGradient></defs>
              <rect width="{Width}" height="4" fill="url(#g)"/>
            </svg>
            """,
            "Passing lights");
        // Both ends of the gradient are black, so the repeats join without a seam.
        texture.Wrap = TextureWrap.Repeat;
        texture.HasMipmaps = true;
        return texture;
    }
}
