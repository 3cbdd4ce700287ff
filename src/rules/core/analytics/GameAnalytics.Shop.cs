/*
 * Measures how often a shop page is opened before something is bought there. Openings go through
 * ReportEntry, which sends the page's counter and raises it; purchases go through ReportPurchase,
 * which sends the counter and clears it. Both take the counter by reference, so these must stay
 * fields and cannot become properties.
 */
using VortaRun.Game.Store;
using static VortaRun.Game.Core.Analytics;

namespace VortaRun.Game.Core;

// The shop: which pages are opened, and after how many visits something is bought.
public static partial class GameAnalytics
{
    public static void PlayerEnteredShopPage()
    {
        ReportEvent("entry_shop", "entry_shop_continue", Counts.mainShopEntryCount);
        Save();
    }

    public static void PlayerEnteredShopPage(PageType pageType)
    {
        switch (pageType)
        {
            case PageType.Cash:
                ReportEntry("entry_shop_soft", ref Counts.cashShopEntryCount);
                break;
            case PageType.Premium:
                ReportEntry("entry_shop_hard", ref Counts.premiumShopEntryCount);
                break;
            case PageType.Versus:
                ReportEntry("entry_shop_versus", ref Counts.versusShopEntryCount);
                break;
            case PageType.Lootbox:
                ReportEntry("entry_shop_lootbox", ref Counts.lootboxShopEntryCount);
                break;
            case PageType.SpecialOffers:
                ReportEntry("entry_shop_special_offer", ref Counts.specialOfferShopEntryCount);
                break;
        }
    }

    public static void PlayerLeftShopWithoutEnteringTabs()
    {
        Counts.mainShopEntryCount++;
        Save();
    }

    public static void PlayerPurchasedShopCurrency(CurrencyType currencyType)
    {
        // Other currencies report nothing and leave the counters as they are.
        switch (currencyType)
        {
            case CurrencyType.Cash:
                ReportPurchase("entry_shop_soft", ref Counts.cashShopEntryCount);
                break;
            case CurrencyType.Premium:
                ReportPurchase("entry_shop_hard", ref Counts.premiumShopEntryCount);
                break;
            case CurrencyType.Versus:
                ReportPurchase("entry_shop_versus", ref Counts.versusShopEntryCount);
                break;
        }
    }

    /// <summary>
    /// The page's name and counter must match those of the Lootbox case above, or openings and
    /// purchases drift apart.
    /// </summary>
    public static void PlayerPurchasedShopLootbox() =>
        ReportPurchase("entry_shop_lootbox", ref Counts.lootboxShopEntryCount);

    private static void ReportEntry(string page, ref int entryCount)
    {
        // Sent before it is raised, so the first opening reports 0. Three openings send 0, 1 and
        // 2, and a purchase then sends 3.
        ReportEvent(page, page + "_count", entryCount);
        entryCount++;
    }

    private static void ReportPurchase(string page, ref int entryCount)
    {
        ReportEvent(page + "_buy", page + "_purchase", entryCount);
        // Cleared only after sending, then saved so that the next count starts from 0.
        entryCount = 0;
        Save();
    }
}
