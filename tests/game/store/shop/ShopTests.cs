using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

public sealed class ShopTests : StandingScreensFixture
{
    private const string FreeBox = "0";
    private const string PremiumBox = "3";

    private static ShopPane Shop => Menu.shopPane!;

    /// <summary>
    /// Read anew at each use from the window that is current, so Cards[0] means another card after
    /// a change of tab. The shop must be open first, because there is no current window to search
    /// before that.
    /// </summary>
    private static ShopItem[] Cards => [.. Shop.currentWindow!.GetComponentsInChildren<ShopItem>()];

    private static IReadOnlyCollection<string> Reports => Hosted.StandIns.EngineAnalytics.Journal;

    [Fact]
    public void It_opens_on_gold_and_leads_to_every_other_window()
    {
        Open(PaneType.Shop);
        Assert.Equal((true, 6), (Shop.IsInMain, Cards.Length));
        // Opening on gold is not reported as a visit to the gold window, whereas the change to
        // cash below is reported.
        Assert.DoesNotContain(Reports, line => line.StartsWith("entry_shop_hard", StringComparison.Ordinal));

        Tap(Shop, nameof(ShopPane.ShowCashAction));
        Assert.Equal((Shop.cashWindow, "0.99 USD"), (Shop.currentWindow, Cards[0].card.Price.Text));
        Assert.Contains("entry_shop_soft entry_shop_soft_count=0", Reports);
        Tap(Shop, nameof(ShopPane.ShowVersusAction));
        Assert.Equal(Shop.versusWindow, Shop.currentWindow);

        GoBack();
        // With no cash the decal can't be paid for, which brings up the question that leads to the
        // shop's cash window.
        PlayerData.SetCurrencyAmount(CurrencyType.Cash, 0);
        Open(PaneType.Customize);
        Tap(Menu.carPane!.lowerBar.decalsBlend);
        TapArrow(Menu.carPane.paintAndDecalsWindow.decalCycler.nextArrow);
        Tap(Menu.carPane.paintAndDecalsWindow.priceButtons.cashButton);
        Answer("popup_go_shop");
        Seconds(0.6f);
        Assert.Equal(Shop.cashWindow, Shop.currentWindow);
        // The detour ended on the cash window. Opening the shop afresh must land on gold again and
        // not where the detour stopped.
        GoBack();
        Open(PaneType.Shop);
        Assert.True(Shop.IsInMain);
    }

    [Fact]
    public void A_pack_is_bought_with_a_press_and_a_thank_you()
    {
        Open(PaneType.Shop);
        var before = PlayerData.PremiumCurrency;
        Tap(Cards[1].card);
        Frames(10);
        Assert.Equal(before + 140, PlayerData.PremiumCurrency);
        // The tabs are hidden while the thanks are on screen and come back only with the answer.
        Assert.Equal(("popup_iap_label", false), (TopPopup!.labelDisplay!.localizationId, Shop.tabCanvas.IsActive));
        Answer("popup_ok");
        Assert.True(Shop.tabCanvas.IsActive);
    }

    [Fact]
    public void Nobody_buys_with_a_double_click()
    {
        ServiceDialogs.Register();
        Open(PaneType.Shop);
        var before = PlayerData.PremiumCurrency;
        // The price's place in the world is turned into screen coordinates, so that the presses
        // land on a spot, whatever lies there, and not on a chosen object.
        var price = Menu.mainCam!.WorldToScreen(Cards[1].card.Price.Transform.Position);
        var place = new Vector2(price.X, price.Y);
        Hand.PressAt(place);
        Seconds(0.1f);
        // Two presses 0.1 seconds apart leave the gold as it was, even a second later. The single
        // press that follows this pause adds the 140.
        Hand.PressAt(place);
        Seconds(1);
        Assert.Equal(before, PlayerData.PremiumCurrency);
        Hand.PressAt(place);
        Seconds(1);
        Assert.Equal(before + 140, PlayerData.PremiumCurrency);
    }

    [Fact]
    public void A_product_that_the_gate_holds_back_is_given_without_a_word()
    {
        // Set on the loaded popup resource before the shop opens. The first card still pays its 40
        // gold, but no thanks appear because its entry is not active.
        GameEngine.Resources.Load<PopupIAP>(PopupIAP.ResourcePath)!.items.Find(item => item.name == "gold_1")!.active = false;
        Open(PaneType.Shop);
        var before = PlayerData.PremiumCurrency;
        Tap(Cards[0].card);
        Frames(10);
        Assert.Equal((before + 40, null), (PlayerData.PremiumCurrency, TopPopup));
    }

    [Fact]
    public void Without_a_network_nothing_is_sold()
    {
        Open(PaneType.Shop);
        Hosted.StandIns.Environment.Network.IsConnected = false;
        // A paid card, the button for free gold and the tab for free gold must all refuse. Each
        // message is answered before the next tap, so that every offer has to raise its own.
        foreach (var offer in new Component[] { Cards[0].card, Shop.freeHardTimer.button, Shop.tabs[PageType.FreeGold] })
        {
            Tap(offer);
            Frames(5);
            Assert.Equal("network_conn_error_vs", TopPopup!.labelDisplay!.localizationId);
            Answer("popup_ok");
        }
        Assert.DoesNotContain(Hosted.StandIns.Store.Journal, line => line.StartsWith("purchase", StringComparison.Ordinal));
    }

    [Fact]
    public void A_drag_turns_the_page_and_buys_nothing()
    {
        Open(PaneType.Shop);
        var roller = Shop.premiumPage.shelf.Roller;
        var place = Menu.mainCam!.WorldToScreen(Cards[1].Transform.Position);
        // The swipe starts on a card that could be bought, so a drag mistaken for a press would
        // show up as a popup.
        var start = new Vector2(place.X, place.Y);
        Swipe(start, start - new Vector2(200, 0));
        Seconds(1);
        Assert.Equal((1, null), (roller.currentPageIndex, TopPopup));
        // After a second the roller has settled, within 1 unit of its resting place, on page 1.
        // The swipe back returns it to page 0.
        Assert.Equal(roller.start, roller.currentCoord, 1f);
        Swipe(start, start + new Vector2(200, 0));
        Assert.Equal(0, roller.currentPageIndex);
    }

    [Fact]
    public void A_box_costs_what_its_card_says()
    {
        OpenBoxes();
        // One gold short of the price: the box is refused and the 59 stay untouched.
        PlayerData.SetCurrencyAmount(CurrencyType.Premium, 59);
        TapBox(PremiumBox);
        Assert.Equal("popup_not_enough_gold_label", TopPopup!.labelDisplay!.localizationId);
        Assert.Equal(59, PlayerData.PremiumCurrency);
        Answer("popup_no_thanks");

        PlayerData.SetCurrencyAmount(CurrencyType.Premium, 60);
        TapBox(PremiumBox);
        // With exactly 60 the question comes up, but nothing is taken until it is answered with
        // buy.
        Assert.Equal(60, PlayerData.PremiumCurrency);
        Answer("popup_buy");
        Assert.True(Menu.lootboxUnpackWindow!.IsActive());
        Assert.Contains(Reports, line => line.StartsWith("entry_shop_lootbox_buy", StringComparison.Ordinal));
    }

    [Fact]
    public void A_free_box_has_its_time()
    {
        OpenBoxes();
        TapBox(FreeBox);
        Assert.True(LootboxManager.Instance.GetSecondsUntilLootboxClaim(FreeBox) > 0);
        Assert.False(HasLogged(LogLevel.Warning, "couldnt be bought"));
        // The unpacking window has to be skipped and left before the box can be tapped again. The
        // second tap comes within the waiting time, so it ends in a warning and gives no box.
        Hand.Press(Menu.lootboxUnpackWindow!.SkipAction);
        Hand.Press(Menu.lootboxUnpackWindow.ExitAction);
        TapBox(FreeBox);
        Assert.True(HasLogged(LogLevel.Warning, $"Lootbox {FreeBox} couldnt be bought"));
    }

    [Fact]
    public void A_box_on_offer_counts_down_and_is_sold_once()
    {
        PlayerData.SetCurrencyAmount(CurrencyType.Premium, 1000);
        var offer = GameData.instance.shopData.specialLootboxOffers[0];
        // The offer has to run before the box page is opened, as the page is expected to show its
        // countdown and card from the start.
        PromotionManager.Instance.LootboxOffer.StartSpecialLootboxOffer(offer);
        OpenBoxes();
        // Five seconds are allowed for opening the page: an offer of 24 hours would have to show
        // between 86395 and 86400 seconds.
        Assert.InRange(Shop.lootboxSpecialOfferTimer.SecondsRemaining, (offer.durationHours * 3600) - 5, offer.durationHours * 3600);
        TapBox(offer.lootboxId);
        Answer("popup_buy");
        // Once bought, the offer takes both its countdown and its special card off the page.
        Assert.False(Shop.lootboxSpecialOfferTimer.Object.IsActive);
        Assert.DoesNotContain(Shop.lootboxPage.Items, item => item is SpecialOfferLootboxShopItem);
    }

    [Fact]
    public void A_video_pays_some_gold_twice_a_day()
    {
        var before = PlayerData.PremiumCurrency;
        Open(PaneType.Shop);
        OfferVideo(AdSlot.DAILY);
        Hand.Press(Shop.FreeHardAdAction);
        Seconds(1);
        // The reward varies from 3 to 6 gold, so a range is tested and the wallet is read again
        // before the next attempt.
        Assert.InRange(PlayerData.PremiumCurrency, before + 3, before + 6);
        before = PlayerData.PremiumCurrency;

        StartAgain(isKilled: false);
        // The wait is twelve hours and outlasts a restart. After 11.9 hours about six minutes are
        // left, hence 0:05 or 0:06 on the button, and a press pays nothing. Another 0.2 hours make
        // 12.1 and the video pays again.
        Clock.Advance(TimeSpan.FromHours(11.9));
        Open(PaneType.Shop);
        Assert.Matches("^0:0[56]:", Shop.freeHardTimer.button.Words.Text);
        Hand.Press(Shop.FreeHardAdAction);
        Seconds(1);
        Assert.Equal(before, PlayerData.PremiumCurrency);
        Clock.Advance(TimeSpan.FromHours(0.2));
        OfferVideo(AdSlot.DAILY);
        Hand.Press(Shop.FreeHardAdAction);
        Seconds(1);
        Assert.InRange(PlayerData.PremiumCurrency, before + 3, before + 6);
    }

    [Fact]
    public void Without_versus_mode_no_chips_are_sold()
    {
        // Switched off before the shop opens; the tab for chips must then be hidden.
        VersusManager.Instance.modeEnabled = false;
        Open(PaneType.Shop);
        Assert.False(Shop.tabs[PageType.Versus].Object.IsActive);
    }

    [Fact]
    public void A_running_plan_can_only_be_changed_for_a_longer_one()
    {
        Open(PaneType.Shop);
        Tap(Shop, nameof(ShopPane.OfferVipAction));
        var window = (VipOfferWindow)Menu.vipOfferWindow!;
        Assert.Equal(["−16 %", "−30 %"], window.offerPanels.Skip(1).Select(panel => panel.card.Praise.Text));
        Assert.Equal("2.08 USD", window.offerPanels[2].pricePerWeek.Text);
        Tap(window.offerPanels[1].card);
        Frames(10);
        Assert.Equal((SubscriptionType.MONTHLY, false), (Subscription.SubscritpionType, window.IsActive()));
        Assert.False(Shop.vipOfferButton.Object.IsActive);

        // The shop's own button is gone once a plan runs, so the same window is reached by way of
        // the main screen.
        GoBack();
        Hand.Press(Main.VipAction);
        Seconds(0.5f);
        Hand.Press(((BetweenVipPane)Menu.betweenVipWindow!).VipAction);
        // With the monthly plan running, only the first panel is shaded. Tapping it must change
        // nothing and leave the window usable, so that the tap on the third panel can still bring
        // the quarterly plan.
        Assert.Equal([true, false, false], window.offerPanels.Select(panel => panel.shade.IsActive));
        Tap(window.offerPanels[0].card);
        Tap(window.offerPanels[2].card);
        Frames(10);
        Assert.Equal(SubscriptionType.QUARTERLY, Subscription.SubscritpionType);
    }

    /// <summary>Presses the first card of a box; one on offer stands in front.</summary>
    private static void TapBox(string id)
    {
        // Throws if no card on the page has this id, so the box page must be open. The five frames
        // give the popup or the unpacking window time to appear.
        TapCard(Shop.lootboxPage.shelf, Shop.lootboxPage.Items.First(item => item.lootboxId == id).PressedAction);
        Frames(5);
    }
}
