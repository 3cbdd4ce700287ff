/*
 * Picks the catalogue's pictures and colours by the game's enums, tier numbers and event ids. Most
 * lookups turn the value into an index of an array, so the order of the arrays has to follow the
 * order of the enums. Values out of range are treated differently: IndexOf throws, GetByRarity and
 * GetCurrencyColor log and give a neutral colour, and some lookups give null. Events go through
 * EventPictures, which holds one index for the event's icon and one for the information bar.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.UI;

// What the catalogue itself holds, by the game's own kinds and numbers.
public sealed partial class MenuSprites
{
    /// <summary>The events in the order of their pictures on the information bar; the seventh place is not used.</summary>
    private static readonly Dictionary<string, (int Icon, int InfoBar)> EventPictures = new()
    {
        ["tier_1"] = (0, 0),
        ["tier_2"] = (0, 1),
        ["tier_3"] = (0, 2),
        ["rain"] = (0, 3),
        ["tier_4"] = (0, 4),
        ["tier_5"] = (0, 5),
        ["parts"] = (2, 7),
        ["subparts"] = (3, 7),
        ["premium_car"] = (0, 7),
        ["alltier"] = (1, 8),
        ["snow"] = (0, 9),
        ["perfect_shifts"] = (4, 10),
    };

    /// <summary>
    /// Tiers count from 1, so tier 1 is at index 0; a tier of 0 or past the end throws.
    /// </summary>
    public Sprite GetTierIcon(int tierNum) => tierIcons[tierNum - 1];

    /// <summary>
    /// Only a tier past the end gives null; a tier below 1 still fails on the index.
    /// </summary>
    public Sprite? GetTierIconBig(int tierNum) => tierNum > tierIconsBig.Length ? null : tierIconsBig[tierNum - 1];

    public Sprite GetTierLoaderSprite(int tier)
    {
        // Guards the upper end alone, so a tier is expected to be 1 or more.
        if (tier <= tierLoaderBackgrounds.Length)
        {
            return tierLoaderBackgrounds[tier - 1];
        }
        Log.Warning($"No background for tier: {tier}");
        return errorSprite;
    }

    public Sprite GetUpgradeIcon(UpgradeType upgradeType) => upgradeIcons[(int)upgradeType];

    public Sprite GetDistanceSprite(RaceDistance distance) => distance == RaceDistance.Quarter ? distanceQuarter : distanceHalf;

    public Sprite GetDifficultySprite(RaceDifficulty difficulty) =>
        difficultySprites[difficulty is >= RaceDifficulty.Easy and <= RaceDifficulty.Impossible ? (int)difficulty : 0];

    public Sprite GetCurrencyIcon(CurrencyType type) => currencyIcons[IndexOf(type)];

    /// <summary>
    /// The cast goes by number, so both enums must give a currency the same value.
    /// </summary>
    public Sprite GetCurrencyIcon(CurrencySpriteType type) => GetCurrencyIcon((CurrencyType)type);

    /// <summary>
    /// The array holds two runs of three: the currency with value 1 is at index 1 for variant 0 and
    /// at index 4 for any other variant.
    /// </summary>
    public Sprite GetCurrencyPic(CurrencyType type, int variant) => currencyPics[IndexOf(type) + (variant == 0 ? 0 : 3)];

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
            // The kinds from Power on count from 1, hence the step back by one. The two socket
            // states have sprites of their own and no place in the array.
            case >= SubPartType.Power and <= SubPartType.NitroPower:
                return subPartIconSprites[(int)subPartType - 1];
            default:
                Log.Error($"Unhandled sub part type: {subPartType}");
                return null;
        }
    }

    /// <summary>
    /// The premium flag matters only without a rarity, where it tells a premium socket from a plain
    /// one.
    /// </summary>
    public Color GetRarityColor(SubPartRarity rarity, bool premium) =>
        rarity != SubPartRarity.None ? GetByRarity(rarityColors, rarity, Color.White)
        : premium ? lockedSocketPremiumColor
        : Color.White;

    public Color GetDropRarityColor(SubPartRarity rarity) =>
        rarity == SubPartRarity.None ? Color.White : GetByRarity(dropRarityColors, rarity, Color.White);

    /// <summary>The tag by which a text shows a currency's icon; variant 0 is the usual rendering.</summary>
    public static string GetCurrencyTextTag(CurrencyType currency, int variant)
    {
        var tag = Array.Find(currencyTextTags, tag => tag.currency == currency && tag.variant == variant).name;
        if (tag == null)
        {
            Log.Warning($"No tag for currency: {currency} and variant: {variant}");
        }
        return tag ?? "";
    }

    public Sprite GetGameEventSprite(string eventId) =>
        FindEvent(eventId) is { } found ? gameEventSprites[found.Icon] : gameEventSprites[0];

    public Sprite GetGameEventRaceInfoBarPic(string eventId) =>
        FindEvent(eventId) is { } found ? gameEventRaceInfoBarSprites[found.InfoBar] : gameEventSprites[0];

    private static (int Icon, int InfoBar)? FindEvent(string eventId)
    {
        // For parts this gives icon 2 and bar picture 7. Several events share a picture, so an
        // index does not lead back to one event.
        if (EventPictures.TryGetValue(eventId, out var found))
        {
            return found;
        }
        Log.Error($"Unhandled event: {eventId}");
        return null;
    }

    /// <summary>
    /// Throwing here keeps a wrong currency from silently showing the picture of another.
    /// </summary>
    private static int IndexOf(CurrencyType type) =>
        type is >= CurrencyType.Cash and <= CurrencyType.Versus
            ? (int)type
            : throw new ArgumentOutOfRangeException(nameof(type), type, "There is no such currency");

    /// <summary>
    /// Common is taken from index 0. None lies outside the range and would be logged as an error,
    /// so callers deal with it first.
    /// </summary>
    private static T GetByRarity<T>(T[] fromCommonToElite, SubPartRarity rarity, T neutral) =>
        rarity is >= SubPartRarity.Common and <= SubPartRarity.Elite
            ? fromCommonToElite[(int)rarity - 1]
            : Unhandled(rarity, neutral);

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
}
