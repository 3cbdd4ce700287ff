/*
 * Pairs scene names with actions that show the weekend packs on one of four Fridays. Show sets the
 * clock, creates the player and starts a Visitor that outlives the scene. The Visitor fetches and
 * parses the remote configuration, loads the menu scene, waits for the offers to be enabled, opens
 * the shop and runs the entry's action.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Studio;

/// <summary>The packs of the weekends, each set in the state of its shop.</summary>
internal static class SuperPackSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("super-packs-first", () => Show(5, menu => menu.shopPane!.ShowSpecialOffersAction())),
        ("super-packs-second", () => Show(12, menu => menu.shopPane!.ShowSpecialOffersAction())),
        ("super-packs-third", () => Show(19, menu => menu.shopPane!.ShowSpecialOffersAction())),
        ("super-packs-fourth", () => Show(26, menu => menu.shopPane!.ShowSpecialOffersAction())),
        ("super-packs-sold-out", () => Show(5, menu =>
        {
            // The car is awarded and the purchases are counted, one of pack 0 and two of pack 1,
            // before the offers are opened, so the page is shown with them used up.
            CarManager.Instance.AwardCar("26");
            SpecialOfferController.offerPrefs.CountPurchase(0);
            SpecialOfferController.offerPrefs.CountPurchase(1);
            SpecialOfferController.offerPrefs.CountPurchase(1);
            menu.shopPane!.ShowSpecialOffersAction();
        })),
        ("super-packs-popup", () => Show(5, menu => menu.ShowSpecialOfferWindow())),
        ("super-packs-popup-tank", () => Show(12, menu => menu.ShowSpecialOfferWindow())),
    ];

    /// <param name="friday">A Friday in June 2026.</param>
    private static void Show(int friday, Action<MenuControl> open)
    {
        ((ManualClock)GameEngine.Clock).SetUtc(new DateTime(2026, 6, friday, 15, 0, 0));
        // Follows the setting of the clock, so the managers started here already see that Friday
        // at 15:00.
        SamplePlayer.Create();
        // Persist keeps the Visitor alive when it loads the menu scene; otherwise its routine
        // would end with the old scene.
        new SceneObject("visitor").AddComponent(new Visitor { open = open }).Object.Persist();
    }

    /// <summary>Opens the menu once the operators' configuration is there, and the shop once the packs are on sale.</summary>
    private sealed class Visitor : Component
    {
        public required Action<MenuControl> open;

        protected override IEnumerator StartedRoutine()
        {
            var fetch = Hosted.RemoteConfiguration.FetchAndActivate();
            yield return Wait.Until(() => fetch.IsDone);
            // Parsed before the menu loads, so that the menu starts with the fetched values.
            RemoteConfig.Instance.ParseFetchedValues();
            GameEngine.Scenes.Load(SceneNames.Menu);
            // Has no time limit: if the offers are not enabled for the date set, the routine stays
            // here and the shop does not open.
            yield return Wait.Until(() => SpecialOfferController.specialOffersEnabled);
            MenuControl.instance!.ShowShop();
            yield return Wait.Seconds(0.8f);
            open(MenuControl.instance);
        }
    }
}
