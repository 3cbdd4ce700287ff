/*
 * Shows the offers for real money: packs with their time limits, starting offers, trucks, a boss's
 * car and the piles of currency. All but the piles go through Show, which creates the sample
 * player and the menu and adds a Visitor that waits before running the entry's step. The steps
 * start offers in the shared PromotionManager first and then ask a window or pane to show what is
 * on, so that order matters.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>What is offered for real money, in the states that players meet.</summary>
internal static class OfferSheet
{
    /// <summary>
    /// In seconds, 86400 in all, as the packs and offers below are started with a number of
    /// seconds.
    /// </summary>
    private const int Day = 24 * 60 * 60;

    private static PromotionManager Promotions => PromotionManager.Instance;

    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("offers-currency-piles", ShowPiles),
        ("offers-pack-car", () => ShowPacks(() => Promotions.StarterPacks.MarkStarterPackStarted("starterpack_10", 2 * Day))),
        ("offers-pack-lootbox", () => ShowPacks(() =>
        {
            // Starts the pack with 50 minutes, or 3000 seconds. The offer after it gets one second
            // less than a day, 86399, which is 23:59:59.
            Promotions.StarterPacks.MarkStarterPackStarted("starterpack_39", 50 * 60);
            Promotions.OneTimeOffers.DebugStartOneTimeOffer("comeback_pack_3_1", Day - 1);
        })),
        ("offers-pack-streak", () => ShowPacks(
            () =>
            {
                Promotions.StarterPacks.MarkStarterPackStarted("starterpack_10", 0);
                Promotions.OneTimeOffers.DebugStartOneTimeOffer("comeback_pack_3_1", Day - 1);
                Promotions.OneTimeOffers.DebugStartOneTimeOffer("blueprint_pack_5", Day / 2);
            })),
        ("offers-pack-blueprint", () => ShowPacks(() => Promotions.OneTimeOffers.DebugStartOneTimeOffer("blueprint_pack_5", Day / 2))),
        ("offers-pack-none", () => ShowPacks(() => { })),
        ("offers-pack-leave", () => ShowPacks(
            () => Promotions.StarterPacks.MarkStarterPackStarted("starterpack_40", 0), menu => menu.promoPackWindow!.HideAction())),
        ("offers-main-screen", () => Show(menu =>
        {
            // The main pane was built before this pack was started, so it has to be refreshed to
            // take notice.
            Promotions.StarterPacks.MarkStarterPackStarted("starterpack_10", 2 * Day);
            ((MainPane)menu.mainPane!).RefreshOfferStatus();
        })),
        ("offers-start-lootbox", () => Show(menu => ShowStartingOffer(menu, 1))),
        ("offers-start-car", () => Show(menu => ShowStartingOffer(menu, 2))),
        ("offers-monster-single", () => ShowTrucks(MonsterOfferType.Single)),
        ("offers-monster-all", () => ShowTrucks(MonsterOfferType.Multi)),
        ("offers-boss-car", () => Show(menu =>
        {
            // The sample player has the second boss's car already.
            Promotions.MarkTierUnlocked(2);
            menu.ShowPendingBossCar();
        })),
    ];

    /// <summary>
    /// The pack number alone tells the two starting offers apart; the show case is the same for
    /// both, and the window is forced to show.
    /// </summary>
    private static void ShowStartingOffer(MenuControl menu, int pack) =>
        menu.specialStartingOffer!.Show(pack, StartOfferShowCases.STREET_RACE, forceShow: true);

    private static void ShowTrucks(MonsterOfferType offer) => Show(menu =>
    {
        // ShowMonsterOffer is told neither the tier nor the kind of offer, so both are set
        // beforehand.
        MapPane.lastChosenTier = 3;
        MonsterOffersManager.Instance.SetOfferToShow(offer);
        menu.ShowMonsterOffer("gallery");
    });

    /// <summary>
    /// Needs neither a player nor a menu, only a camera. There is one row for each currency, with
    /// its pile in sizes 1 to 6, so a new CurrencyType adds a row by itself.
    /// </summary>
    private static void ShowPiles()
    {
        MenuCamera.Create(Palette.Asphalt);
        var rows = Enum.GetValues<CurrencyType>().Select(type => Ui.Row(
            16, [.. Enumerable.Range(1, 6).Select(size => Ui.Picture(CurrencyPile.Draw(type, size), 180, 180))]));
        Ui.Screen("piles", Ui.Column(16, [.. rows]));
    }

    /// <summary>
    /// ShowAny is not told which pack to show, so start has to set the offers up first. The
    /// optional act comes last and finds the window already open, as when it is to be left again.
    /// </summary>
    private static void ShowPacks(Action start, Action<MenuControl>? act = null) => Show(menu =>
    {
        start();
        menu.promoPackWindow!.ShowAny();
        act?.Invoke(menu);
    });

    private static void Show(Action<MenuControl> open)
    {
        SamplePlayer.Create();
        new SceneObject("visitor").AddComponent(new Visitor { menu = MenuScene.Build(), open = open });
    }

    /// <summary>Opens a window once the menu stands.</summary>
    private sealed class Visitor : Component
    {
        public required MenuControl menu;
        public required Action<MenuControl> open;

        protected override IEnumerator StartedRoutine()
        {
            // The wait lets the menu finish its own opening, so that the entry's window comes up
            // after it.
            yield return Wait.Seconds(0.6f);
            open(menu);
        }
    }
}
