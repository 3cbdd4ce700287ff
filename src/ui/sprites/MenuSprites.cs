/*
 * Keeps the menu's pictures and colours as fields of one scene component and finds them by enum,
 * number or path. Instance gives the living component, or calls Create, which spawns it from the
 * template registered at TemplatePath; that registration must have run before. Instance methods
 * index the arrays, whose order has to follow the enums. Static methods build resource paths and
 * load them through GetSprite, GetTemplate or LoadSheet. When a picture is missing, errorSprite of
 * the catalogue usually stands in, so even a static lookup may bring the catalogue to life.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>The one catalogue of pictures, colours and templates for the things of the game.</summary>
public sealed class MenuSprites : Component
{
    /// <summary>
    /// GamePictures.Register registers the builder under this same path; Create finds nothing if
    /// the two differ.
    /// </summary>
    public const string TemplatePath = "MenuSprites";

    private const string MapFolder = "Sprites/Map/";
    private const string MapPrefabFolder = "Sprites/Map/Prefabs/";

    /// <summary>
    /// Empty until Create fills it, and emptied again by CleanUp. The component in it may also have
    /// been destroyed elsewhere, so readers ask IsAlive and not just for null.
    /// </summary>
    private static readonly PerRun<MenuSprites?> Live = new(() => null);

    /// <summary>The tags that stand for currencies' icons in texts: three currencies in three renderings.</summary>
    private static readonly CurrencyTextTag[] currencyTextTags =
    [
        .. RichLabels.CurrencyTags.Select((name, i) => new CurrencyTextTag(name, CurrenciesOfTags[i % 3], i / 3)),
    ];

    /// <summary>
    /// Returned in place of pictures that cannot be found, so it must itself be there without a
    /// lookup that falls back on it.
    /// </summary>
    public required Sprite errorSprite;
    public required Sprite cashIcon;
    public required Sprite distanceQuarter;
    public required Sprite distanceHalf;
    public required Sprite checkSprite;
    public required Sprite crossSprite;
    public required Sprite iconUnlock;
    public required Sprite policeBadge;
    public required Sprite blueprintIcon;
    public required Sprite subPartSocketLockSprite;
    public required Sprite subPartSocketAllSprite;

    /// <summary>By upgrade type.</summary>
    public required Sprite[] upgradeIcons;

    /// <summary>From easy to impossible.</summary>
    public required Sprite[] difficultySprites;

    /// <summary>Cash, premium currency, versus currency.</summary>
    public required Sprite[] currencyIcons;

    /// <summary>The larger pictures of the three currencies, then the same three in their other form.</summary>
    public required Sprite[] currencyPics;

    /// <summary>By tier, from tier 1 on, as all that follows a tier.</summary>
    public required Sprite[] tierIcons;

    /// <summary>
    /// Its length is the limit that GetTierIconBig tests, so a shorter array makes the higher tiers
    /// give null.
    /// </summary>
    public required Sprite[] tierIconsBig;
    public required Sprite[] tierLoaderBackgrounds;
    public required Sprite[] dailyCharacters;

    /// <summary>From power to nitro power.</summary>
    public required Sprite[] subPartIconSprites;

    public required Color currencyCashColor;
    public required Color currencyPremiumColor;
    public required Color currencyVersusColor;
    public required Color lockedSocketPremiumColor;
    public required Color blueprintDropRarityColor;
    /// <summary>
    /// Not required, so a catalogue built without naming these two colours shows white.
    /// </summary>
    public Color normalCarTextColor = Color.White;
    public Color specialCarTextColor = Color.White;

    /// <summary>From common to elite.</summary>
    public required Color[] rarityColors;

    /// <summary>The same rarities on things that were won.</summary>
    public required Color[] dropRarityColors;

    /// <summary>The currencies' icons in colour.</summary>
    public enum CurrencySpriteType
    {
        /// <summary>
        /// The numbers must equal those of CurrencyType, because GetCurrencyIcon casts from one to
        /// the other.
        /// </summary>
        CashColor = 0,
        PremiumColor = 1,
        VersusColor = 2,
    }

    /// <summary>The catalogue, made anew when it was cleared away on the way into a race.</summary>
    public static MenuSprites Instance => Live.Value.IsAlive() ? Live.Value : Create();

    /// <summary>
    /// The order of the tags, which is the reverse of the order in currencyIcons. Tag i takes
    /// currency i % 3 and variant i / 3, so tag 4 is Premium in variant 1. As a property it can be
    /// read by the initializer of currencyTextTags above; a static field declared down here would
    /// still be null at that moment.
    /// </summary>
    private static CurrencyType[] CurrenciesOfTags => [CurrencyType.Versus, CurrencyType.Premium, CurrencyType.Cash];

    public static MenuSprites Create()
    {
        // Clearing first means that an older catalogue is destroyed before a new one is spawned,
        // so two never live side by side through Live.
        CleanUp();
        // Live is set only after the spawn has returned. A missing template throws here, as no
        // lookup could do its work without a catalogue.
        return Live.Value = CreationHelper.SpawnLocal<MenuSprites>(TemplatePath, PersistentAnchor.Get())
            ?? throw new InvalidOperationException($"There is no picture catalogue at {TemplatePath}");
    }

    /// <summary>Lets the pictures go, so that they can be unloaded.</summary>
    public static void CleanUp()
    {
        // A component that is already gone must not be destroyed again, but the reference is
        // dropped in either case.
        if (Live.Value.IsAlive())
        {
            Live.Value.Object.Destroy();
        }
        Live.Value = null;
    }

    /// <summary>
    /// With the builder's five icons, tiers 1 to 5 are at indexes 0 to 4; anything else throws.
    /// </summary>
    public Sprite GetTierIcon(int tierNum) => tierIcons[tierNum - 1];

    /// <summary>
    /// Tier 6 with five pictures gives null, so the caller can leave the picture out.
    /// </summary>
    public Sprite? GetTierIconBig(int tierNum) => tierNum > tierIconsBig.Length ? null : tierIconsBig[tierNum - 1];

    public Sprite GetTierLoaderSprite(int tier)
    {
        // With five backgrounds, tier 5 takes index 4 and tier 6 is logged and gets the error
        // picture. Tiers below 1 are not caught by this test.
        if (tier <= tierLoaderBackgrounds.Length)
        {
            return tierLoaderBackgrounds[tier - 1];
        }
        Log.Warning($"No background for tier: {tier}");
        return errorSprite;
    }

    /// <summary>
    /// There is no range check: each upgrade type needs its place in upgradeIcons, in the order of
    /// the enum.
    /// </summary>
    public Sprite GetUpgradeIcon(UpgradeType upgradeType) => upgradeIcons[(int)upgradeType];

    /// <summary>
    /// Every distance other than Quarter shows the half.
    /// </summary>
    public Sprite GetDistanceSprite(RaceDistance distance) => distance == RaceDistance.Quarter ? distanceQuarter : distanceHalf;

    /// <summary>
    /// A value outside the known difficulties takes the first picture instead of failing on the
    /// index.
    /// </summary>
    public Sprite GetDifficultySprite(RaceDifficulty difficulty) =>
        difficultySprites[difficulty is >= RaceDifficulty.Easy and <= RaceDifficulty.Impossible ? (int)difficulty : 0];

    /// <summary>
    /// Throws for a value that is no currency, since IndexOf checks the range before the array is
    /// read.
    /// </summary>
    public Sprite GetCurrencyIcon(CurrencyType type) => currencyIcons[IndexOf(type)];

    public Sprite GetCurrencyIcon(CurrencySpriteType type) => GetCurrencyIcon((CurrencyType)type);

    /// <summary>
    /// Three is the number of currencies, so it leads to the second run of the array: the value 2
    /// gives index 2 for variant 0 and index 5 for any other.
    /// </summary>
    public Sprite GetCurrencyPic(CurrencyType type, int variant) => currencyPics[IndexOf(type) + (variant == 0 ? 0 : 3)];

    /// <summary>
    /// Unlike the pictures, an unknown currency does not throw here; it is logged and shown in the
    /// colour (1, 0, 0).
    /// </summary>
    public Color GetCurrencyColor(CurrencyType type) => type switch
    {
        CurrencyType.Cash => currencyCashColor,
        CurrencyType.Premium => currencyPremiumColor,
        CurrencyType.Versus => currencyVersusColor,
        _ => Undefined(type, new Color(1, 0, 0)),
    };

    public Sprite? GetSubPartIcon(SubPartType subPartType)
    {
        switch (subPartType)
        {
            case SubPartType.All:
                return subPartSocketAllSprite;
            case SubPartType.Locked:
                return subPartSocketLockSprite;
            // Power is at index 0, so a new kind inside this range needs a sprite at the matching
            // place in subPartIconSprites.
            case >= SubPartType.Power and <= SubPartType.NitroPower:
                return subPartIconSprites[(int)subPartType - 1];
            default:
                Log.Error($"Unhandled sub part type: {subPartType}");
                return null;
        }
    }

    /// <summary>
    /// The rarity decides first; premium is looked at only when the rarity is None.
    /// </summary>
    public Color GetRarityColor(SubPartRarity rarity, bool premium) =>
        rarity != SubPartRarity.None ? GetByRarity(rarityColors, rarity, Color.White)
        : premium ? lockedSocketPremiumColor
        : Color.White;

    /// <summary>
    /// None is answered before GetByRarity, which would log it as an unhandled rarity.
    /// </summary>
    public Color GetDropRarityColor(SubPartRarity rarity) =>
        rarity == SubPartRarity.None ? Color.White : GetByRarity(dropRarityColors, rarity, Color.White);

    /// <summary>The tag by which a text shows a currency's icon; variant 0 is the usual rendering.</summary>
    public static string GetCurrencyTextTag(CurrencyType currency, int variant)
    {
        // CurrencyTextTag is a struct, so a search without a match gives its default value, whose
        // name is null. That null is what the test below detects.
        var tag = Array.Find(currencyTextTags, tag => tag.currency == currency && tag.variant == variant).name;
        if (tag == null)
        {
            Log.Warning($"No tag for currency: {currency} and variant: {variant}");
        }
        return tag ?? "";
    }

    /// <summary>
    /// The event's kind supplies the file name, and a sign without a picture ends in the error
    /// picture through GetSprite.
    /// </summary>
    public static Sprite GetGameEventSprite(string eventId) => GetSprite("icons/" + GameEventKind.Of(eventId).Sign);

    public static Sprite GetGameEventRaceInfoBarPic(string eventId) => GetSprite("icons/" + GameEventKind.Of(eventId).RaceSign);

    /// <summary>The picture of a path; the error picture when there is none.</summary>
    public static Sprite GetSprite(string path)
    {
        // The pattern fails on null, so a path that no source answers falls through to the
        // warning.
        if (GameEngine.Resources.Load<Sprite>(path) is { } sprite)
        {
            return sprite;
        }
        Log.Warning($"Sprite not found for path:{path}");
        // Reading Instance here creates the catalogue if none is alive.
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
    /// Turbo at stage 2 loads Sprites/Upgrades/turbo_2.
    /// </summary>
    public static Sprite GetUpgradeSprite(UpgradeType upgrade, int stage) =>
        GetSprite($"Sprites/Upgrades/{GetUpgradePrefix(upgrade)}{stage}");

    /// <summary>
    /// Same file name as the picture, one folder deeper; the template is renamed to turbo_2 or the
    /// like on the way out.
    /// </summary>
    public static Template? GetUpgradeTemplate(UpgradeType upgrade, int stage) =>
        GetNamedTemplate("Sprites/Upgrades/Prefabs/", $"{GetUpgradePrefix(upgrade)}{stage}");

    /// <summary>The picture of a race's pin; none without an id.</summary>
    public static Sprite? GetMapSprite(string id) => id == "" ? null : GetSprite(MapFolder + id + GetMapSuffix(id));

    public static Template? GetMapTemplate(string id) => GetNamedTemplate(MapPrefabFolder, id + GetMapSuffix(id));

    /// <summary>
    /// An empty id is an expected case here and gets the error picture without a warning.
    /// </summary>
    public static Sprite GetBigCharacterSprite(string id) => id == "" ? Instance.errorSprite : GetSprite($"{MapFolder}{id}_big");

    public static Template? GetBigCharacterTemplate(string id) => id == "" ? null : GetTemplate($"{MapPrefabFolder}{id}_big");

    /// <summary>
    /// The id cash_1 is looked up as Sprites/Shop/silver_1.
    /// </summary>
    public static Sprite GetIAPSprite(string id) => GetSprite("Sprites/Shop/" + ToShopPicture(id));

    public static Template? GetIAPTemplate(string id) => GetTemplate("Sprites/Shop/Prefabs/" + ToShopPicture(id));

    public static Sprite? GetDecalIcon(string iconName)
    {
        if (iconName == "")
        {
            return Instance.errorSprite;
        }
        // The name must match exactly, case included; a missing sheet acts like one without
        // pictures and ends in the same warning.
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
        var names = id == "" ? [] : LoadSheet("Sprites/spritesheet_name_boss");
        // The first picture in sheet order whose name begins with the id wins, so an id that
        // begins another id can meet the other's picture.
        return Array.Find(names, sprite => sprite.Name.StartsWith(id, StringComparison.Ordinal)) ?? Instance.errorSprite;
    }

    /// <summary>
    /// The number is used as an index, so the currencies have to run from 0 in the order cash,
    /// premium, versus.
    /// </summary>
    private static int IndexOf(CurrencyType type) =>
        type is >= CurrencyType.Cash and <= CurrencyType.Versus
            ? (int)type
            : throw new ArgumentOutOfRangeException(nameof(type), type, "There is no such currency");

    /// <summary>
    /// The rarity Common, numbered 1, takes index 0. The array must reach up to Elite, since only
    /// the rarity is checked and not the length.
    /// </summary>
    private static T GetByRarity<T>(T[] fromCommonToElite, SubPartRarity rarity, T neutral) =>
        rarity is >= SubPartRarity.Common and <= SubPartRarity.Elite
            ? fromCommonToElite[(int)rarity - 1]
            : Unhandled(rarity, neutral);

    /// <summary>
    /// Logs and returns its argument, so that a fallback can stand inside an expression.
    /// </summary>
    private static T Unhandled<T>(Enum rarity, T neutral)
    {
        Log.Error($"Unhandled rarity: {rarity}");
        return neutral;
    }

    private static T Undefined<T>(CurrencyType type, T neutral)
    {
        Log.Warning($"Currency undefined: {type}");
        return neutral;
    }

    /// <summary>
    /// An empty array in place of null lets callers search without a test of their own.
    /// </summary>
    private static Sprite[] LoadSheet(string path) => GameEngine.Resources.Load<Sprite[]>(path) ?? [];

    private static Template? GetNamedTemplate(string folder, string name)
    {
        var template = GetTemplate(folder + name);
        if (template != null)
        {
            // Changes the loaded template itself and not only the returned reference.
            template.Name = name;
        }
        return template;
    }

    /// <summary>
    /// Case counts, and either word may stand anywhere in the id.
    /// </summary>
    private static string GetMapSuffix(string id) => id.Contains("boss") || id.Contains("rivalrace") ? "_big" : "_small";

    private static string ToShopPicture(string id) => id.Replace("cash", "silver");

    /// <summary>
    /// Intake is stored under exhaust, the same word by which PartDrawings.Find reaches the drawing
    /// of the intake. The underscore belongs to the prefix because the stage is added straight
    /// after it.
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

    /// <summary>A tag that texts carry in place of a currency's icon.</summary>
    private readonly record struct CurrencyTextTag(string name, CurrencyType currency, int variant);
}
