/*
 * Keeps one window of the shop open and the tabs in step with it. The tab actions and ForceWindow
 * lead to ShowWindow, which hides the old window, records the new one with its page type, and lets
 * ShowTabs mark the matching tab. A window asked for while another pane is on screen waits in
 * forcedWindow. The page type is derived from the window object, so a new window also needs a case
 * in GetPageType.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

// The shop's windows and the tabs that open them.
public sealed partial class ShopPane
{
    private PageType currentPageType;

    /// <summary>Whether the player has looked at more than the first window.</summary>
    private bool enteredAnyTabs;

    public required SceneObject cashWindow { get; init; }

    public required SceneObject premiumWindow { get; init; }

    public required SceneObject versusWindow { get; init; }

    public required SceneObject lootboxWindow { get; init; }

    public required SceneObject specialOffersWindow { get; init; }

    public required SceneObject freeGoldWindow { get; init; }

    /// <summary>The window that the shop opens on.</summary>
    public SceneObject mainWindow => premiumWindow;

    public SceneObject? currentWindow { get; private set; }

    /// <summary>The window that another screen asked for.</summary>
    public SceneObject? forcedWindow { get; private set; }

    /// <summary>Carries the tabs; hidden while something lies over the shop.</summary>
    public required SceneObject tabCanvas { get; init; }

    /// <summary>The tabs by <see cref="PageType"/>.</summary>
    public required Dictionary<PageType, ListRow> tabs { get; init; }

    public bool IsInMain => currentWindow == mainWindow;

    /// <summary>
    /// Currencies other than premium and cash lead to the versus window.
    /// </summary>
    public void ForceWindow(CurrencyType currencyType) => ForceWindow(currencyType switch
    {
        CurrencyType.Premium => premiumWindow,
        CurrencyType.Cash => cashWindow,
        _ => versusWindow,
    });

    public void ForceWindowLootbox() => ForceWindow(lootboxWindow);

    public void ShowCashAction()
    {
        Analytics.ReportStoreEntry();
        ShowWindow(cashWindow);
    }

    public void ShowPremiumAction()
    {
        Analytics.ReportStoreEntry();
        ShowWindow(premiumWindow);
    }

    public void ShowVersusAction() => ShowWindow(versusWindow);

    public void ShowLootboxAction()
    {
        if (LootboxManager.Instance.AreLootboxesEnabled)
        {
            ShowWindow(lootboxWindow);
        }
        else
        {
            Log.Warning("Lootboxes arent enabled");
        }
    }

    public void ShowSpecialOffersAction()
    {
        if (SpecialOfferController.specialOffersEnabled)
        {
            ShowWindow(specialOffersWindow);
        }
    }

    /// <summary>Shows or hides the way to the weekend's packs; who is there when they end sees gold instead.</summary>
    public void RefreshSpecialOffers()
    {
        tabs[PageType.SpecialOffers].Object.SetActive(SpecialOfferController.specialOffersEnabled);
        // Runs after the tab is switched, because ending offers must also move a player who is
        // already inside the packs window.
        if (currentWindow == specialOffersWindow && !SpecialOfferController.specialOffersEnabled)
        {
            ShowWindow(premiumWindow);
        }
    }

    public void ShowFreeGoldAction() => ShowWindow(freeGoldWindow);

    /// <summary>Shows a window as one that the player has entered.</summary>
    public void ShowWindow(SceneObject window)
    {
        // Compared before the other overload runs, since that one overwrites currentWindow.
        // Picking the open window again, or the main one, leaves the count alone.
        if (window != currentWindow && window != mainWindow)
        {
            GameAnalytics.Counts.mainShopEntryCount = 0;
        }
        ShowWindow(window, shouldDoAnalytics: true);
    }

    public void ShowWindow(SceneObject window, bool shouldDoAnalytics)
    {
        // Choosing the open window again does nothing at all: no report, and no refresh of the
        // tabs either.
        if (window == currentWindow)
        {
            return;
        }
        // Once true it stays true here, so going back to the main window does not undo it.
        enteredAnyTabs |= window != mainWindow;
        if (shouldDoAnalytics)
        {
            GameAnalytics.PlayerEnteredShopPage(GetPageType(window));
        }
        // Nothing is open before the first call, hence the null check. Window and page type are
        // then set together, because ShowTabs reads the page type.
        currentWindow?.SetActive(false);
        (currentWindow, currentPageType) = (window, GetPageType(window));
        window.SetActive(true);
        ShowTabs();
    }

    private void ForceWindow(SceneObject window)
    {
        // With no menu the left side is null and the test fails, so the window is remembered
        // instead of shown.
        if (MenuControl.instance?.GetCurrentPaneType() == type)
        {
            ShowWindow(window);
        }
        else
        {
            forcedWindow = window;
        }
    }

    private void ShowTabs()
    {
        tabCanvas.SetActive(true);
        tabs[PageType.SpecialOffers].Object.SetActive(SpecialOfferController.specialOffersEnabled);
        foreach (var (page, tab) in tabs)
        {
            // Selected is tested first, so the tab of the open page stays selected even when boxes
            // are disabled.
            tab.State = page == currentPageType ? RowState.Selected
                : page == PageType.Lootbox && !LootboxManager.Instance.AreLootboxesEnabled ? RowState.Disabled
                : RowState.Normal;
        }
    }

    /// <summary>
    /// A window that matches none of those named here counts as the free gold page.
    /// </summary>
    private PageType GetPageType(SceneObject window) =>
        window == cashWindow ? PageType.Cash
        : window == premiumWindow ? PageType.Premium
        : window == versusWindow ? PageType.Versus
        : window == lootboxWindow ? PageType.Lootbox
        : window == specialOffersWindow ? PageType.SpecialOffers
        : PageType.FreeGold;
}
