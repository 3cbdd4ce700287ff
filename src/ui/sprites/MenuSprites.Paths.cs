/*
 * Turns ids, tiers and upgrade stages into resource paths and loads the picture or template found
 * there. Single pictures go through GetSprite and templates through GetTemplate; both log a
 * missing path, but the first then gives the catalogue's error picture and the second gives null.
 * Pictures that lie together on a sheet are loaded by LoadSheet and picked by name. The private
 * helpers at the end hold the naming rules of the paths, so a renamed resource has to be matched
 * there.
 */
using VortaRun.Engine;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.UI;

// Pictures and templates that are found by a path made from an id of the content.
public sealed partial class MenuSprites
{
    private const string MapFolder = "Sprites/Map/";
    private const string MapPrefabFolder = "Sprites/Map/Prefabs/";

    /// <summary>The picture of a path; the error picture when there is none.</summary>
    public static Sprite GetSprite(string path)
    {
        if (GameEngine.Resources.Load<Sprite>(path) is { } sprite)
        {
            return sprite;
        }
        Log.Warning($"Sprite not found for path:{path}");
        return Instance.errorSprite;
    }

    public static Template? GetTemplate(string path)
    {
        var template = GameEngine.Resources.Load<Template>(path);
        if (template == null)
        {
            Log.Warning($"Prefab not found for path: {path}");
        }
        return template;
    }

    public static Sprite GetTierSprite(int tierNum) => GetTierSprite($"{tierNum}");

    public static Sprite GetTierSprite(string id) => GetSprite("Sprites/Tiers/tier_" + id);

    public static Sprite GetManufacturerSprite(string id) => GetSprite("Sprites/Manufacturers/" + id);

    /// <summary>
    /// The stage follows the prefix directly: Intake at stage 3 loads Sprites/Upgrades/exhaust_3.
    /// </summary>
    public static Sprite GetUpgradeSprite(UpgradeType upgrade, int stage) =>
        GetSprite($"Sprites/Upgrades/{GetUpgradePrefix(upgrade)}{stage}");

    public static Template? GetUpgradeTemplate(UpgradeType upgrade, int stage) =>
        GetNamedTemplate("Sprites/Upgrades/Prefabs/", $"{GetUpgradePrefix(upgrade)}{stage}");

    /// <summary>The picture of a race's pin; none without an id.</summary>
    public static Sprite? GetMapSprite(string id) => id == "" ? null : GetSprite(MapFolder + id + GetMapSuffix(id));

    public static Template? GetMapTemplate(string id) => GetNamedTemplate(MapPrefabFolder, id + GetMapSuffix(id));

    public static Sprite GetBigCharacterSprite(string id) => id == "" ? Instance.errorSprite : GetSprite($"{MapFolder}{id}_big");

    public static Template? GetBigCharacterTemplate(string id) => id == "" ? null : GetTemplate($"{MapPrefabFolder}{id}_big");

    public static Sprite GetIAPSprite(string id) => GetSprite("Sprites/Shop/" + ToShopPicture(id));

    public static Template? GetIAPTemplate(string id) => GetTemplate("Sprites/Shop/Prefabs/" + ToShopPicture(id));

    public static Sprite? GetDecalIcon(string iconName)
    {
        // An empty name gives the error picture without a log, while a name that the sheet lacks
        // is logged and gives null, so callers must expect both.
        if (iconName == "")
        {
            return Instance.errorSprite;
        }
        var icon = Array.Find(LoadSheet("Sprites/spritesheet_decals_icons"), sprite => sprite.Name == iconName);
        if (icon == null)
        {
            Log.Warning($"No decal icon for name: {iconName}");
        }
        return icon;
    }

    /// <summary>The written name of a character; pictures of a sheet are named after the characters' ids, with more behind.</summary>
    public static Sprite GetCharacterNameSprite(string id)
    {
        // StartsWith is true for an empty prefix, so an empty id would take the first name on the
        // sheet; the empty list prevents that.
        var names = id == "" ? [] : LoadSheet("Sprites/spritesheet_name_boss");
        return Array.Find(names, sprite => sprite.Name.StartsWith(id, StringComparison.Ordinal)) ?? Instance.errorSprite;
    }

    private static Sprite[] LoadSheet(string path) => GameEngine.Resources.Load<Sprite[]>(path) ?? [];

    private static Template? GetNamedTemplate(string folder, string name)
    {
        // The name is written onto the object that Load returned, without the folder, so that it
        // tells which picture it shows.
        var template = GetTemplate(folder + name);
        if (template != null)
        {
            template.Name = name;
        }
        return template;
    }

    /// <summary>
    /// The words may stand anywhere in the id, and case counts: an id such as x_boss_1 gets _big,
    /// x_race_1 gets _small.
    /// </summary>
    private static string GetMapSuffix(string id) => id.Contains("boss") || id.Contains("rivalrace") ? "_big" : "_small";

    private static string ToShopPicture(string id) => id.Replace("cash", "silver");

    /// <summary>
    /// An upgrade that is not listed gets no prefix, so its path ends in the bare stage number.
    /// </summary>
    private static string GetUpgradePrefix(UpgradeType upgrade) => upgrade switch
    {
        UpgradeType.Engine => "engine_",
        UpgradeType.Turbo => "turbo_",
        UpgradeType.Intake => "exhaust_",
        UpgradeType.Nitro => "nitro_",
        UpgradeType.Body => "body_",
        UpgradeType.Tires => "tires_",
        UpgradeType.Gearbox => "gearbox_",
        _ => "",
    };
}
