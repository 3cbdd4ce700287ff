/*
 * Pairs scene names with actions that show the shop and the windows reached from it. Show creates
 * the player and menu and attaches a Visitor, which opens the shop, waits and then hands the shop
 * pane to the entry's action. Since the shop is open by then, actions that change game state must
 * do so before they open a page or window, or refresh the shop afterwards. Some entries ignore the
 * pane and open something else through MenuControl or PopupManager.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>The windows of the shop.</summary>
internal static class ShopSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("shop-gold", () => Show(static _ => { })),
        ("shop-cash", () => Show(shop => shop.ShowCashAction())),
        ("shop-cash-next", () => Show(shop =>
        {
            // The page is opened before its shelf is moved on, so the shelf that turns is the one
            // in view.
            shop.ShowCashAction();
            shop.cashPage.shelf.TurnOn();
        })),
        ("shop-chips", () => Show(shop => shop.ShowVersusAction())),
        ("shop-boxes", () => Show(shop => shop.ShowLootboxAction())),
        ("shop-boxes-next", () => Show(shop =>
        {
            shop.ShowLootboxAction();
            shop.lootboxPage.shelf.TurnOn();
        })),
        ("shop-boxes-offer", () => Show(shop =>
        {
            // Claiming the box and starting the offer change only the managers' state. The shop
            // was already open, so Refresh has to follow before the box page is shown.
            LootboxManager.Instance.MarkLootboxClaimed("0");
            PromotionManager.Instance.LootboxOffer.StartSpecialLootboxOffer(GameData.instance.shopData.specialLootboxOffers[2]);
            shop.Refresh();
            shop.ShowLootboxAction();
        })),
        ("shop-free", () => Show(shop =>
        {
            // Sets the last watched video to the present moment, so that the popup meets a player
            // who has only just had one.
            AdRewards.LastFreeHardAdWatched = GameEngine.Clock.LocalNow;
            shop.ShowTapJoyResearchPopup();
        })),
        ("shop-vip", () => Show(shop => shop.OfferVipAction())),
        ("shop-vip-running", () => Show(shop =>
        {
            // Activated before the offer is opened, so the same call as in shop-vip meets a
            // running subscription.
            Subscription.SetSubscriptionActive("subscription2");
            shop.OfferVipAction();
        })),
        ("shop-daily-offers", () => Show(_ => MenuControl.instance!.ShowPane(PaneType.BetweenVipPane, canBackToPrevious: true))),
        ("shop-calendar", () => Show(_ => MenuControl.instance!.ShowIapRetWindow())),
        ("shop-calendar-running", () => Show(_ =>
        {
            // Puts the first use two and a half days back, with only the reward of day 0 received.
            // The window opens afterwards, so it finds a calendar that is already under way.
            PlayerOffers.SetIapRetStats(new IapRetStat
            {
                boughtOrPending = true,
                firstUseDateTicks = GameEngine.Clock.UtcNow.AddDays(-2.5).Ticks,
                rewards = [new() { day = 0, rewardState = RewardState.RECEIVED }],
            });
            MenuControl.instance!.ShowIapRetWindow();
        })),
        ("shop-no-funds", () => Show(_ => MenuControl.instance!.noFundsIapWindow!.Show(NoFundsIapTypes.HARD, "4.99 USD"))),
        ("agent-window", () => Show(_ =>
        {
            var agent = AgentWindow.instance!;
            agent.SetText("popup_boss_hello_label", "tutorial_agent_youre_new");
            agent.SetButton("popup_okay", null);
            agent.Show();
        })),
        ("shop-thanks", () => Show(_ => PopupManager.CreateIAPSuccessPopup(Reward.WithPremium(1300), null))),
    ];

    private static void Show(Action<ShopPane> act)
    {
        SamplePlayer.Create();
        var menu = MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor { menu = menu, act = act });
    }

    /// <summary>Walks into the shop once the menu stands.</summary>
    private sealed class Visitor : Component
    {
        public required MenuControl menu;
        public required Action<ShopPane> act;

        protected override System.Collections.IEnumerator StartedRoutine()
        {
            // Leaves the menu three frames before the shop is opened, and the shop 0.8 seconds
            // before the action touches its pages.
            yield return Wait.Frames(3);
            menu.ShowShop();
            yield return Wait.Seconds(0.8f);
            act(menu.shopPane!);
        }
    }
}
