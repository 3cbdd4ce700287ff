/*
 * Shows the main screen for each tier and the windows opened from it. Every entry of All goes
 * through Show, which creates the sample player, builds the menu and leaves a Visitor that runs
 * the entry's step half a second later. A step can thus open panes on a menu that already stands.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Studio;

/// <summary>The standing screens of the menu.</summary>
internal static class MenuSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("menu-main", () => Show(static _ => { })),
        .. Enumerable.Range(1, RaceTier.Count).Select(tier => ($"menu-tier-{tier}", (Action)(() => Show(static _ => { }, tier)))),
        ("menu-options", () => Show(menu => menu.ShowPane(PaneType.Options, true))),
        ("menu-profile", () => Show(menu => menu.ShowPane(PaneType.Profile, true))),
        ("menu-profile-times", () => Show(menu =>
        {
            var car = CarManager.Instance.CurrentPlayerCar!.carId;
            // Both times are recorded before the profile opens, so that it has them to show.
            ProfileData.RaceCompleted(RaceDistance.Quarter, 11_342, tier: 3, car);
            ProfileData.RaceCompleted(RaceDistance.Half, 17_905, tier: 2, car);
            menu.ShowPane(PaneType.Profile, true);
        })),
        ("menu-name", () => Show(menu => menu.initialNameWindow!.Show())),
        ("menu-credits", () => Show(menu => menu.creditsWindow!.Show())),
        ("menu-notices", () => Show(menu => menu.notifPromptWindow!.ShowFor(Notifications.Place.Fuel))),
        ("menu-level", () => Show(menu => menu.levelPopup!.Show(15, new PlayerLevelData { reward = 5 }, null))),
    ];

    /// <summary>
    /// The player comes before the menu, which is then built with that player's tier; entries that
    /// name no tier get 3.
    /// </summary>
    private static void Show(Action<MenuControl> open, int tier = 3)
    {
        SamplePlayer.Create(tier);
        new SceneObject("visitor").AddComponent(new Visitor(MenuScene.Build(), open));
    }

    /// <summary>Goes on from the main screen once that has come to rest.</summary>
    private sealed class Visitor(MenuControl menu, Action<MenuControl> open) : Component
    {
        protected override void OnStarted() => Invoke(Open, 0.5f);

        private void Open() => open(menu);
    }
}
