using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

/// <summary>The shop's screen with a page for each currency.</summary>
public sealed class ShopPane : Pane
{
    /// <summary>The pages of the shop.</summary>
    public enum PageType
    {
        Main = 0,
        Cash = 1,
        Premium = 2,
        Versus = 3,
        Lootbox = 4,
        SpecialOffers = 5,
        FreeGold = 6,
    }

    /// <summary>The page that another screen asked for.</summary>
    public CurrencyType? forcedWindow { get; private set; }

    public void ForceWindow(CurrencyType currencyType) => forcedWindow = currencyType;
}
