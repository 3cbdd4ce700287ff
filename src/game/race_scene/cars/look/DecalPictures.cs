/*
 * Turns the fragments of DecalDrawings into whole SVG documents and these into textures and
 * sprites. Register adds a source that knows two kinds of path, the icon sheet and a decal's name
 * behind the folder, and has to run before either is asked for. It returns a delegate that does
 * the drawing, or null for other paths.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Makes the decals loadable: as textures for cars and as icons for menus.</summary>
public static class DecalPictures
{
    public const string IconSheet = "Sprites/spritesheet_decals_icons";

    private const string Folder = "Decals/";
    private const int TextureSize = 1024;

    public static IEnumerable<string> Names => DecalDrawings.Names;

    /// <summary>Whether a decal lies on roof and bonnet alone, where it can't be seen from the side.</summary>
    public static bool IsOnlyOnTop(string? name) => name != null && Names.Contains(name) && DecalDrawings.Find(name).Side.Length == 0;

    public static void Register() => GameEngine.Resources.AddSource(path =>
    {
        if (path == IconSheet)
        {
            // The icon for "none" comes first, so a decal's icon stands one place after its
            // position in Names.
            return () => Names.Select(MakeIcon).Prepend(MakeIcon("none")).ToArray();
        }
        return path.StartsWith(Folder, StringComparison.Ordinal) && Names.Contains(path[Folder.Length..])
            ? () => MakeTexture(path[Folder.Length..])
            : null;
    });

    /// <summary>The upper half covers the car's sides, the lower half what is seen of it from above; the nose is at the left.</summary>
    private static Texture MakeTexture(string name)
    {
        var (side, top) = DecalDrawings.Find(name);
        const float Half = TextureSize / 2f, Across = TextureSize / DecalDrawings.Length;
        // Each view is stretched to 1024 by 512, by about 2.28 along the car and 3.94 (side) or
        // 2.84 (top) across it. The clips lie inside the scaled groups and so count in
        // centimetres; without them a side drawing taller than 130 would spill into the top half's
        // area. Invariant keeps the fractions in the scales readable as SVG.
        var texture = Texture.FromSvg(FormattableString.Invariant($"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{TextureSize}" height="{TextureSize}" fill="#fff" stroke="none">
              <clipPath id="s"><rect width="{DecalDrawings.Length}" height="{DecalDrawings.Height}"/></clipPath>
              <clipPath id="t"><rect width="{DecalDrawings.Length}" height="{DecalDrawings.Width}"/></clipPath>
              <g transform="scale({Across} {Half / DecalDrawings.Height})"><g clip-path="url(#s)">{side}</g></g>
              <g transform="translate(0 {Half}) scale({Across} {Half / DecalDrawings.Width})"><g clip-path="url(#t)">{top}</g></g>
            </svg>
            """), name);
        texture.HasMipmaps = true;
        return texture;
    }

    private static Sprite MakeIcon(string name)
    {
        string drawing = """<path d="M18 46L62 10" stroke="#5E6C7B" stroke-width="5" stroke-linecap="round"/>""";
        if (name != "none")
        {
            var (side, top) = DecalDrawings.Find(name);
            // Prefers the side view and falls back on the top one. At .205 the 450 of length
            // become about 92, so nose and tail are cut off by the icon's width of 80.
            drawing = side.Length > 0
                ? $"""<g transform="translate(-6 -16) scale(.205 .5)" fill="#F3F7FA">{side}</g>"""
                : $"""<g transform="translate(-6 -8) scale(.205 .4)" fill="#F3F7FA">{top}</g>""";
        }
        return new Sprite(Texture.FromSvg($"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 56" width="80" height="56">
              <clipPath id="c"><rect width="80" height="56" rx="8"/></clipPath>
              <g clip-path="url(#c)"><rect width="80" height="56" fill="#2C3742"/>{drawing}</g>
            </svg>
            """, name)) { Name = name };
    }
}
