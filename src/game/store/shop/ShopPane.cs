/*
 * Runs the shop from the moment it is shown until it is hidden: which window is open, what can be
 * bought, and which rows and marks are visible. WillShow subscribes to purchase and popup events
 * and opens the main window; StartShow, which has to come after it, moves on to a forced window if
 * there is one. HideFinished remembers the open window, and WillResume asks for it again. Window
 * changes go through ShowWindow, which ends in ShowTabs. Purchases and popups switch tabCanvas off
 * and on, so the order of those calls matters.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The shop: one window at a time, chosen at the left; offers that always hold stand below it.</summary>
public sealed class ShopPane : Pane
{
    /// <summary>By this name the tutorial lets players shop while it sends them to buy a car.</summary>
    public const string ItemActionName = "shop_item";

    private readonly FreeGoldVideo freeHardVideo;
    /// <summary>
    /// Set together with currentWindow in ShowWindow. It keeps its last value after the shop is
    /// hidden, while currentWindow becomes null.
    /// </summary>
    private PageType currentPageType;

    /// <summary>The window that was open when the player left.</summary>
    private SceneObject? lastWindow;

    /// <summary>Whether the player has looked at more than the first window.</summary>
    private bool enteredAnyTabs;

    /// <summary>
    /// A field initializer cannot refer to an instance method, so the video gets its callback in
    /// the constructor.
    /// </summary>
    public ShopPane() => freeHardVideo = new FreeGoldVideo(FreeGoldEarned);

    public required ShopPage cashPage { get; init; }

    public required ShopPage premiumPage { get; init; }

    public required ShopPage versusPage { get; init; }

    public required LootboxShopPage lootboxPage { get; init; }

    public required SpecialOffersPane specialOffersPage { get; init; }

    public required ListRow unlimitedFuelButton { get; init; }

    public required ListRow vipOfferButton { get; init; }

    /// <summary>Says that a free box is ready.</summary>
    public required SceneObject lootboxOfferIndicator { get; init; }

    /// <summary>Counts down on the tab of the boxes while one of them is on offer.</summary>
    public required TimerDisplay lootboxSpecialOfferTimer { get; init; }

    /// <summary>What only a game with versus mode has.</summary>
    public required SceneObject[] versusElements { get; init; }

    public required FreeHardButtonTimer freeHardTimer { get; init; }

    public required SceneObject cashWindow { get; init; }

    public required SceneObject premiumWindow { get; init; }

    public required SceneObject versusWindow { get; init; }

    public required SceneObject lootboxWindow { get; init; }

    public required SceneObject specialOffersWindow { get; init; }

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

    public override void Init()
    {
        base.Init();
        var shop = GameData.instance.shopData;
        cashPage.InitItems(shop.GetNormalItemsByType(CurrencyType.Cash, extended: false));
        premiumPage.InitItems(shop.GetNormalItemsByType(CurrencyType.Premium, extended: false));
        versusPage.InitItems(shop.GetNormalItemsByType(CurrencyType.Versus, extended: false));
    }

    /// <summary>
    /// Reopens the window that was left by passing it to StartShow as the forced one. The packs
    /// window is dropped if its offers have ended meanwhile; null then makes StartShow fall back to
    /// the main window.
    /// </summary>
    public override void WillResume() =>
        forcedWindow = lastWindow == specialOffersWindow && !SpecialOfferController.specialOffersEnabled ? null : lastWindow;

    public override void WillShow()
    {
        base.WillShow();
        InfoBar.instance?.SetBackButtonActionName("escape_shop");
        InfoBar.instance?.SetShopOfferIndicatorSuppressed(true);
        // These handlers are matched by Unsubscribe; one that is added here must be removed there
        // too.
        FuelTank.UnlimitedFuelBoughtEvent.Add(RefreshOffers);
        Subscription.SubscriptionBoughtEvent.Add(RefreshOffers);
        StoreManager.ItemGrantedEvent.Add(IAPPurchased);
        Popup.ClosedEvent.Add(PopupClosed);
        Array.ForEach(versusElements, element => element.SetActive(VersusManager.Instance.modeEnabled));
        RefreshOffers();
        RefreshIAPPrices();
        RefreshLootboxes();
        TapjoyManager.Instance.offerwall.CheckTapjoyBalance();
        TapResearchController.Instance.ReInitPlacement();
        // Reset for this visit before a window opens. The main window does not set it, so it stays
        // false until the player goes elsewhere.
        enteredAnyTabs = false;
        // Opened without a page report. If StartShow then picks the main window as well,
        // ShowWindow returns early and no page report is sent for it.
        ShowWindow(mainWindow, shouldDoAnalytics: false);
    }

    public override void StartShow()
    {
        base.StartShow();
        // A forced window is used once. Clearing it lets a later visit start on the main window
        // unless something asks for another.
        ShowWindow(forcedWindow ?? mainWindow);
        forcedWindow = null;
    }

    public override void ShowFinished()
    {
        base.ShowFinished();
        AdditionalAnalyticsData.TotalShopVisits++;
        SocialMedia.ReportEvent(
            "shop_entry", new Dictionary<string, object> { ["total_shop_entries"] = AdditionalAnalyticsData.TotalShopVisits });
        GameAnalytics.PlayerEnteredShopPage();
        // Added later than the other handlers, but removed along with them in Unsubscribe.
        LootboxManager.TimeLootboxStatusChangedEvent.Add(RefreshLootboxes);
        // The pattern also fails when there is no tutorial manager, so the event is sent just for
        // an unfinished tutorial at one of the two car steps.
        if (TutorialManager.Instance is { IsDone: false, Step: TutorialStep.BuyCar or TutorialStep.BuyCarReceivedMoney })
        {
            Analytics.ReportEvent("shop_enter_tutorial");
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        RefreshLootboxes();
        TapjoyManager.Instance.offerwall.CheckTapjoyBalance();
        if (currentWindow == specialOffersWindow)
        {
            ShowWindow(premiumWindow);
        }
    }

    public override void WillHide()
    {
        base.WillHide();
        InfoBar.instance?.SetBackButtonActionName("escape");
        InfoBar.instance?.SetShopOfferIndicatorSuppressed(false);
        Unsubscribe();
        PromotionManager.Instance.LootboxOffer.PruneEndedSpecialLootboxOffer();
        if (!enteredAnyTabs)
        {
            GameAnalytics.PlayerLeftShopWithoutEnteringTabs();
        }
    }

    public override void HideFinished()
    {
        base.HideFinished();
        // Clearing currentWindow matters: if it still held the main window, the next WillShow
        // would take it as open already and leave it hidden.
        currentWindow?.SetActive(false);
        (lastWindow, currentWindow) = (currentWindow, null);
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        Unsubscribe();
    }

    /// <summary>
    /// Covers the two offer rows and the cards of the three currency pages; the box page is
    /// refreshed by RefreshLootboxes.
    /// </summary>
    public void RefreshIAPPrices()
    {
        unlimitedFuelButton.Value.Text = StoreManager.GetPriceStringFor(ShopData.UnlimitedFuelId);
        vipOfferButton.Value.Text = StoreManager.GetPriceStringFor(ShopData.GetSubscriptionId(SubscriptionType.WEEKLY));
        cashPage.RefreshIAPPrices();
        premiumPage.RefreshIAPPrices();
        versusPage.RefreshIAPPrices();
    }

    public void ItemClicked(ShopItem item)
    {
        SocialMedia.ReportEvent("shop_item_clicked", new Dictionary<string, object> { ["item_id"] = item.itemId });
        PurchaseOnline(item.itemId);
    }

    public void UnlimitedFuelAction() => PurchaseOnline(ShopData.UnlimitedFuelId);

    public void OfferVipAction()
    {
        MenuControl.instance?.ShowVipOfferWindow();
        tabCanvas.SetActive(false);
    }

    /// <summary>Sells a box at the price that its card shows, or gives a free one whose time has come.</summary>
    public void BuyLootbox(string id, bool isSpecialOffer)
    {
        var boxes = LootboxManager.Instance;
        if (boxes.GetLootboxData(id) is not { } lootbox)
        {
            return;
        }
        var isForGold = lootbox.reqCurrencyType == LootboxPurchaseCurrency.CurrencyPremium;
        // The question is about gold alone. An offer passes its own price and a gold box its
        // current one, while a box for cash, chips or time passes 0 and leaves its cost to TryPay.
        var price = isSpecialOffer ? PromotionManager.Instance.LootboxOffer.Price : isForGold ? boxes.GetPrice(lootbox) : 0;
        // Payment waits in the callback, so nothing has been charged by the time the question is
        // asked.
        PopupManager.AskBeforeSpendingGold(price, () => BuyLootbox(lootbox, isSpecialOffer));
    }

    private void BuyLootbox(LootboxData lootbox, bool isSpecialOffer)
    {
        var boxes = LootboxManager.Instance;
        // TryPay both checks and pays. Whichever branch runs fills missing, which names the
        // currency that fell short, or is null when the payment failed for another reason.
        if (!(isSpecialOffer ? PromotionManager.Instance.LootboxOffer.TryPay(out var missing) : boxes.TryPay(lootbox, out missing)))
        {
            Log.Warning($"Lootbox {lootbox.id} couldnt be bought");
            // This ends in ShowTabs, which switches the tabs on, so it has to come before they are
            // hidden for the popup.
            RefreshLootboxes();
            if (missing is { } currency)
            {
                tabCanvas.SetActive(false);
                PopupManager.CreateInsufficientFundsPopup(currency, onExit: null);
            }
            return;
        }
        tabCanvas.SetActive(false);
        boxes.AwardLootboxAndPlayAnimation(lootbox, () => tabCanvas.SetActive(true));
        RefreshLootboxes();
        GameAnalytics.PlayerPurchasedShopLootbox();
    }

    public void FreeHardAdAction()
    {
        if (IsOnline())
        {
            freeHardVideo.Start();
        }
    }

    public void FreeGoldAction()
    {
        if (IsOnline())
        {
            TapjoyManager.Instance.ShowOffers();
        }
    }

    public void TapResearchAction()
    {
        if (IsOnline())
        {
            TapResearchController.Instance.Show();
        }
    }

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

    /// <summary>
    /// Does nothing when the offers are off, as a tap can still arrive after they end;
    /// RefreshSpecialOffers is what hides the tab.
    /// </summary>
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
        if (currentWindow == specialOffersWindow && !SpecialOfferController.specialOffersEnabled)
        {
            ShowWindow(premiumWindow);
        }
    }

    /// <summary>Offers the ways to earn gold without buying it.</summary>
    public void ShowTapJoyResearchPopup()
    {
        if (IsOnline())
        {
            MenuControl.instance?.tapJoyResearchWindow?.Show();
        }
    }

    /// <summary>Shows a window as one that the player has entered.</summary>
    public void ShowWindow(SceneObject window)
    {
        // Has to be tested before the other overload changes currentWindow. A move from gold to
        // cash resets the count; a move back to gold does not.
        if (window != currentWindow && window != mainWindow)
        {
            GameAnalytics.Counts.mainShopEntryCount = 0;
        }
        ShowWindow(window, shouldDoAnalytics: true);
    }

    /// <summary>
    /// The single place where currentWindow gets a new window. The old one is hidden first, so two
    /// windows are not left on top of each other.
    /// </summary>
    public void ShowWindow(SceneObject window, bool shouldDoAnalytics)
    {
        if (window == currentWindow)
        {
            return;
        }
        enteredAnyTabs |= window != mainWindow;
        if (shouldDoAnalytics)
        {
            GameAnalytics.PlayerEnteredShopPage(GetPageType(window));
        }
        currentWindow?.SetActive(false);
        (currentWindow, currentPageType) = (window, GetPageType(window));
        window.SetActive(true);
        ShowTabs();
    }

    protected override void OnDestroyed() => Unsubscribe();

    /// <summary>
    /// The events belong to other types and outlive this pane, so handlers left behind would still
    /// be called on a hidden or destroyed shop. Hiding, a scene change and destruction all lead
    /// here, and each also cancels the video.
    /// </summary>
    private void Unsubscribe()
    {
        FuelTank.UnlimitedFuelBoughtEvent.Remove(RefreshOffers);
        Subscription.SubscriptionBoughtEvent.Remove(RefreshOffers);
        StoreManager.ItemGrantedEvent.Remove(IAPPurchased);
        LootboxManager.TimeLootboxStatusChangedEvent.Remove(RefreshLootboxes);
        Popup.ClosedEvent.Remove(PopupClosed);
        freeHardVideo.Cancel();
    }

    /// <summary>Endless fuel is sold by itself or as a part of the subscription.</summary>
    private void RefreshOffers()
    {
        var config = RemoteConfig.Instance;
        // The two rows need opposite values of SubscriptionEnabled, so they are not shown
        // together. With subscriptions on, a player without one sees vip; with them off, fuel
        // appears if it is enabled and not yet owned. An active subscription hides both.
        vipOfferButton.Object.SetActive(config.SubscriptionEnabled && !PlayerData.isSubscriptionActive);
        unlimitedFuelButton.Object.SetActive(
            !config.SubscriptionEnabled && config.UnlimitedFuelEnabled && !PlayerData.UnlimitedFuel && !PlayerData.isSubscriptionActive);
    }

    private void RefreshLootboxes()
    {
        lootboxPage.RefreshItems();
        var boxes = LootboxManager.Instance;
        lootboxOfferIndicator.SetActive(boxes.AreLootboxesEnabled && boxes.AnyTimeLootboxClaimable);
        var offer = PromotionManager.Instance.LootboxOffer;
        lootboxSpecialOfferTimer.SetActive(offer.IsSpecialLootboxOfferActive);
        // The active flag guards the offer object, which is read without a null check.
        if (offer.IsSpecialLootboxOfferActive)
        {
            lootboxSpecialOfferTimer.Set(offer.activeSpecialLootboxOffer!.GetSecondsUntilEnd());
        }
        // Whether boxes are enabled also decides the state of their tab, so the tabs are redrawn
        // too. This makes tabCanvas visible as a side effect.
        ShowTabs();
    }

    /// <summary>
    /// Brings the tabs back after the popups that this pane hides them for, such as missing funds
    /// or no connection.
    /// </summary>
    private void PopupClosed(Popup popup) => tabCanvas.SetActive(true);

    private void IAPPurchased(string id)
    {
        Log.Info($"IAP {id} purchased on page: {currentPageType}");
        // A granted item may come with a popup; the tabs then stay hidden until PopupClosed shows
        // them.
        tabCanvas.SetActive(!PopupManager.HasActivePopups());
    }

    /// <summary>
    /// The result of Start sets the tabs directly: true shows them, false hides them.
    /// </summary>
    private void PurchaseOnline(string itemId) => tabCanvas.SetActive(new PurchaseRequest(itemId).Start());

    /// <summary>Without a connection, the player is told so.</summary>
    private bool IsOnline()
    {
        if (Device.IsConnected())
        {
            return true;
        }
        tabCanvas.SetActive(false);
        PopupManager.CreateNoNetPopup(null);
        return false;
    }

    /// <summary>
    /// Called by the video with the reward it gave. This method just shows it: the timer is
    /// refreshed, then the tabs make room for the popup.
    /// </summary>
    private void FreeGoldEarned(Reward reward)
    {
        freeHardTimer.Refresh();
        tabCanvas.SetActive(false);
        PopupManager.CreateIAPSuccessPopup(reward, null);
    }

    private void ForceWindow(SceneObject window)
    {
        // If the shop is the current pane, the window changes at once. Otherwise, or with no menu,
        // it waits in forcedWindow for StartShow.
        if (MenuControl.instance?.GetCurrentPaneType() == type)
        {
            ShowWindow(window);
        }
        else
        {
            forcedWindow = window;
        }
    }

    /// <summary>
    /// Also switches tabCanvas on, so a caller that wants the tabs hidden must hide them after
    /// this.
    /// </summary>
    private void ShowTabs()
    {
        tabCanvas.SetActive(true);
        tabs[PageType.SpecialOffers].Object.SetActive(SpecialOfferController.specialOffersEnabled);
        foreach (var (page, tab) in tabs)
        {
            tab.State = page == currentPageType ? RowState.Selected
                : page == PageType.Lootbox && !LootboxManager.Instance.AreLootboxesEnabled ? RowState.Disabled
                : RowState.Normal;
        }
    }

    /// <summary>
    /// FreeGold is not among the results, because its tab opens a popup and not a window; that tab
    /// is therefore not marked as selected by a window change. Any window not named here counts as
    /// the packs page.
    /// </summary>
    private PageType GetPageType(SceneObject window) =>
        window == cashWindow ? PageType.Cash
        : window == premiumWindow ? PageType.Premium
        : window == versusWindow ? PageType.Versus
        : window == lootboxWindow ? PageType.Lootbox
        : PageType.SpecialOffers;
}
