/*
 * Puts the shop's elements together and connects them to a ShopPane. Build makes the pages first,
 * stacks their shelves hidden in one room, then adds the tabs, the video button and the two offer
 * rows. The pane is created after these because it requires them, and the pages and buttons are
 * linked back to it last. Cards are not made here; ShopPane.Init fills the currency pages.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the shop: what there is to buy at the left, the goods beside it, and below them what always holds.</summary>
public static class ShopScreen
{
    private const float BelowBar = 92;
    private const float FootHeight = 76;

    /// <summary>The width of a window's goods.</summary>
    public static float RoomWidth => ScreenLayout.VisibleSize.X - (2 * Margin) - TabWidth - 24;

    /// <summary>
    /// RoomWidth gives the goods what the tabs leave, so a wider column here also narrows
    /// ShopCard.CardWidth.
    /// </summary>
    private static float TabWidth => ScreenLayout.IsWide ? 264 : 220;

    public static ShopPane Build()
    {
        var (premium, cash, versus) = (CurrencyPage("gold packs"), CurrencyPage("cash packs"), CurrencyPage("chip packs"));
        var (boxes, weekly) = (LootboxShopPage.Create(), SuperPackScreens.BuildPage());
        Element[] windows = [premium.shelf, cash.shelf, versus.shelf, boxes.shelf, weekly.GetComponent<Stack>()!];
        var room = Ui.Over().Sized(RoomWidth, 540).At(Anchor.UpperRight, -Margin, -BelowBar);
        // The windows share one place at the top of the room, so they start hidden and ShopPane
        // shows one at a time.
        foreach (var window in windows)
        {
            room.Add(window.At(Anchor.Top).Hidden());
        }

        var tabs = new Dictionary<PageType, ListRow>
        {
            [PageType.Premium] = Tab("gold", "ui_shop_gold"),
            [PageType.Cash] = Tab("cash", "ui_shop_cash"),
            [PageType.Versus] = Tab("chips", "ui_shop_versus"),
            [PageType.Lootbox] = Tab("box-middle", "ui_shop_boxes"),
            [PageType.SpecialOffers] = Tab("gift", "ui_shop_packs"),
            [PageType.FreeGold] = Tab("tasks", "free_gold"),
        };
        // The column takes its rows from the dictionary, so a new entry appears by itself, but it
        // still needs its own Calls line below.
        var column = Ui.Column(10, [.. tabs.Values]).Wide(TabWidth).At(Anchor.UpperLeft, Margin, -BelowBar);
        var boxTab = tabs[PageType.Lootbox];
        // Starts hidden; ShopPane.RefreshLootboxes shows it when a timed box can be claimed.
        var dot = Ui.Dot(38).At(Anchor.UpperRight, 12, 12).Hidden();
        boxTab.Add(dot);
        // The countdown reuses the note of the tab and gets its TimerDisplay when the pane is
        // built.
        var countdown = boxTab.Note;
        countdown.Style = TextStyles.Least.Running();

        var video = Ui.Button(ButtonColor.Ads, "", "video").PaidByVideo(AdSlot.DAILY).Sized(TabWidth, FootHeight).At(Anchor.LowerLeft, Margin, Bottom);
        var (fuel, vip) = (Offer("infinity", "shop_unlimited_fuel"), Offer("vip", "ui_vip"));
        var screen = Ui.Screen(
            "Shop",
            MapTown.BuildBackdrop(0.87f),
            column,
            room,
            video,
            Ui.Row(16, fuel, vip).Sized(RoomWidth, FootHeight).At(Anchor.LowerRight, -Margin, Bottom));
        // Each window is the object that carries its page, so switching it off hides the shelf and
        // its cards together.
        var pane = screen.AddPane(new ShopPane
        {
            type = PaneType.Shop,
            premiumWindow = premium.Object,
            cashWindow = cash.Object,
            versusWindow = versus.Object,
            lootboxWindow = boxes.Object,
            specialOffersWindow = weekly.Object,
            specialOffersPage = weekly,
            premiumPage = premium,
            lootboxPage = boxes,
            cashPage = cash,
            versusPage = versus,
            tabCanvas = column.Object,
            tabs = tabs,
            versusElements = [tabs[PageType.Versus].Object],
            lootboxOfferIndicator = dot.Object,
            lootboxSpecialOfferTimer = countdown.Object.AddComponent(new TimerDisplay { display = countdown }),
            unlimitedFuelButton = fuel,
            vipOfferButton = vip,
            freeHardTimer = video.Object.AddComponent(new FreeHardButtonTimer { button = video }),
        });
        // Pages and pane need each other. The pane requires the pages when it is made, so the
        // pages get their control afterwards, before the player can tap a card.
        premium.control = cash.control = versus.control = boxes.control = pane;
        tabs[PageType.Premium].Calls(pane.ShowPremiumAction, ShopPane.ItemActionName);
        tabs[PageType.Cash].Calls(pane.ShowCashAction, ShopPane.ItemActionName);
        tabs[PageType.Versus].Calls(pane.ShowVersusAction, ShopPane.ItemActionName);
        boxTab.Calls(pane.ShowLootboxAction, ShopPane.ItemActionName);
        tabs[PageType.SpecialOffers].Calls(pane.ShowSpecialOffersAction, ShopPane.ItemActionName);
        // Free gold leads to a popup, which is why the pane is given no window for this tab.
        tabs[PageType.FreeGold].Calls(pane.ShowTapJoyResearchPopup, ShopPane.ItemActionName);
        video.Calls(pane.FreeHardAdAction, ShopPane.ItemActionName);
        // A tap on fuel starts the purchase itself, while vip opens a window with the offer first.
        fuel.ForMoney().Calls(pane.UnlimitedFuelAction, ShopPane.ItemActionName);
        vip.Calls(pane.OfferVipAction, ShopPane.ItemActionName);
        return pane;
    }

    private static ShopPage CurrencyPage(string name)
    {
        var shelf = ShopShelf.Create().Named(name);
        // Page and shelf sit on the same object, so the page's Object can serve as the window
        // while its shelf is placed in the room.
        return shelf.Object.AddComponent(new ShopPage { shelf = shelf });
    }

    private static ListRow Tab(string icon, string textId)
    {
        var tab = Ui.ListRow(icon, "", leadsOn: false).Saying(textId).Sized(Length.Fill, 72);
        // An empty value would still take room from the name.
        tab.Value.Object.SetActive(false);
        return tab;
    }

    /// <summary>
    /// Unlike on a tab, the value stays visible, because ShopPane.RefreshIAPPrices writes the price
    /// there.
    /// </summary>
    private static ListRow Offer(string icon, string textId) => Ui.ListRow(icon, "").Saying(textId).Sized(Length.Fill, FootHeight);
}
