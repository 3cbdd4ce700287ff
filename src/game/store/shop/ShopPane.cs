using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Garage;
using VortaRun.Game.LiveOps;
using VortaRun.Game.UI;
using VortaRun.Game.Versus;
using VortaRun.Services;

namespace VortaRun.Game.Store;

/// <summary>The shop: one window at a time, chosen at the left; offers that always hold stand below it.</summary>
public sealed partial class ShopPane : Pane
{
    private readonly VideoRequest freeHardVideo;

    public ShopPane() => freeHardVideo = new VideoRequest(AdSlot.DAILY, FreeHardAdReward);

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

    public override void Init()
    {
        base.Init();
        var shop = GameData.instance.shopData;
        cashPage.InitItems(shop.GetNormalItemsByType(CurrencyType.Cash, extended: false));
        premiumPage.InitItems(shop.GetNormalItemsByType(CurrencyType.Premium, extended: false));
        versusPage.InitItems(shop.GetNormalItemsByType(CurrencyType.Versus, extended: false));
    }

    public override void WillShow()
    {
        base.WillShow();
        InfoBar.instance?.SetBackButtonActionName("escape_shop");
        InfoBar.instance?.SetShopOfferIndicatorSuppressed(true);
        PlayerData.UnlimitedFuelBoughtEvent.Add(RefreshOffers);
        PlayerData.SubscriptionBoughtEvent.Add(RefreshOffers);
        StoreManager.ItemPurchasedEvent.Add(IAPPurchased);
        Popup.ClosedEvent.Add(PopupClosed);
        Array.ForEach(versusElements, element => element.SetActive(VersusManager.Instance.modeEnabled));
        RefreshOffers();
        RefreshIAPPrices();
        RefreshLootboxes();
        TapjoyManager.Instance.CheckTapjoyBalance();
        TapResearchController.Instance.ReInitPlacement();
        enteredAnyTabs = false;
        ShowWindow(mainWindow, shouldDoAnalytics: false);
    }

    public override void StartShow()
    {
        base.StartShow();
        ShowWindow(forcedWindow ?? mainWindow);
        forcedWindow = null;
    }

    public override void ShowFinished()
    {
        base.ShowFinished();
        AdditionalAnalyticsData.TotalShopVisits++;
        Hosted.SocialNetwork.LogEvent(
            "shop_entry", new Dictionary<string, object> { ["total_shop_entries"] = AdditionalAnalyticsData.TotalShopVisits });
        GameAnalytics.PlayerEnteredShopPage();
        LootboxManager.TimeLootboxStatusChangedEvent.Add(RefreshLootboxes);
        if (TutorialManager.Instance is { IsDone: false, Step: TutorialStep.BuyCar or TutorialStep.BuyCarReceivedMoney })
        {
            Analytics.ReportEvent("shop_enter_tutorial");
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        RefreshLootboxes();
        TapjoyManager.Instance.CheckTapjoyBalance();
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
        currentWindow?.SetActive(false);
        currentWindow = null;
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        Unsubscribe();
    }

    protected override void OnDestroyed() => Unsubscribe();

    public void RefreshIAPPrices()
    {
        unlimitedFuelButton.Value.Text = StoreManager.GetPriceStringFor(ShopData.UnlimitedFuelId);
        vipOfferButton.Value.Text = StoreManager.GetPriceStringFor(ShopData.GetSubscriptionId(SubscriptionType.WEEKLY));
        cashPage.RefreshIAPPrices();
        premiumPage.RefreshIAPPrices();
        versusPage.RefreshIAPPrices();
    }

    private void Unsubscribe()
    {
        PlayerData.UnlimitedFuelBoughtEvent.Remove(RefreshOffers);
        PlayerData.SubscriptionBoughtEvent.Remove(RefreshOffers);
        StoreManager.ItemPurchasedEvent.Remove(IAPPurchased);
        LootboxManager.TimeLootboxStatusChangedEvent.Remove(RefreshLootboxes);
        Popup.ClosedEvent.Remove(PopupClosed);
        freeHardVideo.Cancel();
    }

    /// <summary>Endless fuel is sold by itself or as a part of the subscription.</summary>
    private void RefreshOffers()
    {
        var config = RemoteConfig.Instance;
        vipOfferButton.Object.SetActive(config.SubscriptionEnabled && !PlayerData.isSubscriptionActive);
        unlimitedFuelButton.Object.SetActive(!config.SubscriptionEnabled && config.UnlimitedFuelEnabled && !PlayerData.UnlimitedFuel);
    }

    private void RefreshLootboxes()
    {
        lootboxPage.RefreshItems();
        var boxes = LootboxManager.Instance;
        lootboxOfferIndicator.SetActive(boxes.AreLootboxesEnabled && boxes.AnyTimeLootboxClaimable);
        var offer = PromotionManager.Instance.LootboxOffer;
        lootboxSpecialOfferTimer.SetActive(offer.IsSpecialLootboxOfferActive);
        if (offer.IsSpecialLootboxOfferActive)
        {
            lootboxSpecialOfferTimer.Set(offer.activeSpecialLootboxOffer!.GetSecondsUntilEnd());
        }
        ShowTabs();
    }

    private void PopupClosed(Popup popup) => tabCanvas.SetActive(true);

    private void IAPPurchased(string id, int amount)
    {
        Log.Info($"IAP {id} purchased on page: {currentPageType}");
        tabCanvas.SetActive(!PopupManager.HasActivePopups());
        if (GameData.instance.shopData.GetNormalItem(id) is { } pack)
        {
            GameAnalytics.PlayerPurchasedShopCurrency(pack.type);
        }
    }
}
