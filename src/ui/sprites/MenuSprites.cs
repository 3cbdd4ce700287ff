using VortaRun.Engine;
using VortaRun.Game.Core;
using ZLT.Localization;

namespace VortaRun.Game.UI;

/// <summary>The one catalogue of pictures, colours and templates for the things of the game.</summary>
public sealed partial class MenuSprites : Component
{
    public const string TemplatePath = "MenuSprites";

    private static readonly PerRun<MenuSprites?> Live = new(() => null);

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

    public required Sprite[] tierIconsBig;
    public required Sprite[] tierLoaderBackgrounds;
    public required Sprite[] dailyCharacters;

    /// <summary>From power to nitro power.</summary>
    public required Sprite[] subPartIconSprites;

    public required Sprite[] gameEventSprites;
    public required Sprite[] gameEventRaceInfoBarSprites;
    public required Sprite[] weatherSprites;

    public required Color currencyCashColor;
    public required Color currencyPremiumColor;
    public required Color currencyVersusColor;
    public required Color lockedSocketPremiumColor;
    public required Color blueprintDropRarityColor;
    public Color normalCarTextColor = Color.White;
    public Color specialCarTextColor = Color.White;

    /// <summary>From common to elite.</summary>
    public required Color[] rarityColors;

    /// <summary>The same rarities on things that were won.</summary>
    public required Color[] dropRarityColors;

    /// <summary>The tags that stand for currencies' icons in texts: three currencies in three renderings.</summary>
    private static readonly CurrencyTextTag[] currencyTextTags =
    [
        .. RichLabels.CurrencyTags.Select((name, i) => new CurrencyTextTag(name, CurrenciesOfTags[i % 3], i / 3)),
    ];

    private static CurrencyType[] CurrenciesOfTags => [CurrencyType.Versus, CurrencyType.Premium, CurrencyType.Cash];

    /// <summary>The currencies' icons in colour.</summary>
    public enum CurrencySpriteType
    {
        CashColor = 0,
        PremiumColor = 1,
        VersusColor = 2,
    }

    /// <summary>The catalogue, made anew when it was cleared away on the way into a race.</summary>
    public static MenuSprites Instance => Live.Value.IsAlive() ? Live.Value : Create();

    public static MenuSprites Create()
    {
        CleanUp();
        return Live.Value = CreationHelper.SpawnLocal<MenuSprites>(TemplatePath, PersistentAnchor.Get())
            ?? throw new InvalidOperationException($"There is no picture catalogue at {TemplatePath}");
    }

    /// <summary>Lets the pictures go, so that they can be unloaded.</summary>
    public static void CleanUp()
    {
        if (Live.Value.IsAlive())
        {
            Live.Value.Object.Destroy();
        }
        Live.Value = null;
    }

    /// <summary>A tag that texts carry in place of a currency's icon.</summary>
    private readonly record struct CurrencyTextTag(string name, CurrencyType currency, int variant);
}
