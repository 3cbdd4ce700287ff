/*
 * Builds the scene object with the MenuSprites component that GamePictures registers as a
 * template. Single pictures come from ArtFiles by name through Icon, and Icons keeps the order of
 * the names it is given. That order is a contract, because MenuSprites turns enum values and tier
 * numbers into indexes of these arrays.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Fills the catalogue of pictures, colours and templates.</summary>
internal static class MenuSpritesBuilder
{
    /// <summary>
    /// In the order cash, premium, versus, as the currency's number is the index. Listed twice in
    /// currencyPics, so both forms show the same icons.
    /// </summary>
    private static readonly string[] Currencies = ["cash", "gold", "chips"];

    public static SceneObject Build()
    {
        var catalogue = new SceneObject("MenuSprites");
        catalogue.AddComponent(new MenuSprites
        {
            errorSprite = Icon("info"),
            cashIcon = Icon("cash"),
            distanceQuarter = Icon("quarter"),
            distanceHalf = Icon("half"),
            checkSprite = Icon("check"),
            crossSprite = Icon("close"),
            iconUnlock = Icon("unlock"),
            policeBadge = Icon("race-daily"),
            blueprintIcon = Icon("blueprint"),
            subPartSocketLockSprite = Icon("part-locked"),
            subPartSocketAllSprite = Icon("part-all"),
            upgradeIcons = Icons("engine", "turbo", "intake", "nitro", "body", "tires", "gearbox"),
            difficultySprites = Icons("difficulty-1", "difficulty-2", "difficulty-3", "difficulty-4"),
            currencyIcons = Icons(Currencies),
            currencyPics = Icons([.. Currencies, .. Currencies]),
            tierIcons = Tiers,
            tierIconsBig = Tiers,
            tierLoaderBackgrounds = Tiers,
            dailyCharacters = [.. Portraits.Ids.Where(IsSuspect).Select(id => MenuSprites.GetBigCharacterSprite(id))],
            subPartIconSprites = Icons("part-power", "part-weight", "part-grip", "part-gearbox", "part-nitro"),
            currencyCashColor = Palette.Cash,
            currencyPremiumColor = Palette.Gold,
            currencyVersusColor = Palette.Versus,
            lockedSocketPremiumColor = Palette.Gold,
            blueprintDropRarityColor = Palette.Blueprint,
            specialCarTextColor = Palette.Blueprint,
            rarityColors = Rarities,
            dropRarityColors = Rarities,
        });
        return catalogue;
    }

    /// <summary>
    /// Makes a new array at each reading, so the three fields filled from it do not share one.
    /// </summary>
    private static Sprite[] Tiers => Icons("tier-1", "tier-2", "tier-3", "tier-4", "tier-5");

    /// <summary>
    /// Ranks 1 to 6 land at indexes 0 to 5, which fits the step back by one in GetByRarity.
    /// </summary>
    private static Color[] Rarities => [.. Enumerable.Range(1, 6).Select(Palette.Rarity)];

    /// <summary>
    /// Leaves only the suspects among the portraits; their large pictures are loaded by path, so
    /// the source of the Sprites/ paths has to be in place when Build runs.
    /// </summary>
    private static bool IsSuspect(string id) => id.StartsWith("suspect_", StringComparison.Ordinal);

    private static Sprite[] Icons(params string[] names) => Array.ConvertAll(names, Icon);

    // Without any files, as in tests of the rules alone, a plain square stands in.
    private static Sprite Icon(string name) => ArtFiles.Icon(name) ?? Art.White;
}
