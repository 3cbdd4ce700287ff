/*
 * Serves the engine's requests for paths under Sprites/ and registers the menu catalogue's
 * template. The source that Register adds returns a maker for a path it knows and null otherwise.
 * FindTemplate first asks FindSprite for the matching picture, so a template is offered just where
 * its picture is. The template's build function then loads that picture through
 * MenuSprites.GetSprite, which goes back to the engine's resources.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Finds the game's pictures by the paths that code and content use, and makes templates of them.</summary>
public static class GamePictures
{
    private const string Root = "Sprites/";
    private const string Prefabs = "/Prefabs/";
    private const string BigSuffix = "_big";

    public static void Register()
    {
        GameEngine.Resources.RegisterTemplate(MenuSprites.TemplatePath, MenuSpritesBuilder.Build);
        GameEngine.Resources.AddSource(path =>
            !path.StartsWith(Root, StringComparison.Ordinal) ? null
            : path.Contains(Prefabs) ? FindTemplate(path)
            : FindSprite(path[Root.Length..]));
    }

    /// <summary>Beside each folder of pictures lies one of the same pictures as objects.</summary>
    private static Func<object>? FindTemplate(string path)
    {
        // Sprites/Map/Prefabs/x_big becomes Sprites/Map/x_big, the path of the picture itself.
        var sprite = path.Replace(Prefabs, "/");
        return FindSprite(sprite[Root.Length..]) == null ? null : () => MakeTemplate(sprite);
    }

    private static Template MakeTemplate(string sprite) => new(sprite[(sprite.LastIndexOf('/') + 1)..], () =>
    {
        var picture = new SceneObject(sprite);
        picture.AddComponent(new SpriteRenderer(MenuSprites.GetSprite(sprite)));
        return picture;
    });

    private static Func<object>? FindSprite(string path)
    {
        // Without a slash LastIndexOf gives -1, so the whole path is the name and the folder is
        // empty, which matches no case. Tiers/tier_2 splits into Tiers/ and tier_2 and asks for
        // the icon tier-2.
        var name = path[(path.LastIndexOf('/') + 1)..];
        return path[..^name.Length] switch
        {
            "Tiers/" => FindIcon(name.Replace('_', '-')),
            "Upgrades/" => PartPictures.Find(name) is { } part ? () => part : null,
            "Map/" when name.EndsWith(BigSuffix, StringComparison.Ordinal) => FindPortrait(name[..^BigSuffix.Length]),
            _ => null,
        };
    }

    private static Func<object>? FindIcon(string name) => ArtFiles.Icon(name) is { } icon ? () => icon : null;

    private static Func<object>? FindPortrait(string id) =>
        Portraits.Find(id) is { } svg ? () => new Sprite(Texture.FromSvg(svg, id)) { Name = id } : null;
}
