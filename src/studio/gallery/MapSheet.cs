/*
 * Shows the race map, its special races and the screens after a boss race, each at a chosen point
 * of a career. Most entries go through Prepare, which builds the menu; the boss entries build
 * AfterBossScreen instead. Both ways lead to RunLater, whose Player component waits for the game
 * to start, writes the wanted progress into the shared managers and then calls the entry's own
 * step. Steps that read tiers, cars or races must therefore stay inside that callback and not run
 * while the scene is being built.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>The race map and the screens around it, on their way through a career.</summary>
internal static class MapSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("map-rivals", () => ShowMap(wonBossRaces: 1, MapItem.Type.RaceInfluence)),
        ("map-street", () => ShowMap(wonBossRaces: 0, MapItem.Type.RaceZone)),
        ("map-boss", () => ShowMap(wonBossRaces: 7, MapItem.Type.RaceBoss)),
        ("map-tier-2", () => ShowMap(wonBossRaces: 9, MapItem.Type.RaceBoss, tier: 2)),
        ("map-tier-5", () => ShowMap(wonBossRaces: 9, MapItem.Type.RaceMaster, tier: 5, unlocked: 6)),
        ("map-locked", () => ShowMap(wonBossRaces: 2, MapItem.Type.RaceBoss, tier: 3)),
        ("map-special-races", () => ShowSpecialRaces(wonBossRaces: 4)),
        ("map-sponsored-race", () => Prepare(9, 1, () =>
        {
            var special = MenuControl.instance!.specialRacesWindow!;
            special.SetUp(RaceManager.Instance.GetTierData(1));
            Show(special);
            special.SponsoredAction();
        })),
        ("map-wrong-car", () => Prepare(9, 1, () =>
        {
            var race = RaceManager.Instance.GetTierData(1).limitedRaceGroup.GetCurrentRace();
            Show(MenuControl.instance!.mapPane!);
            MenuControl.instance.GoRace(race);
        })),
        ("map-rating-cap", () => Prepare(9, 1, () =>
        {
            var race = RaceManager.Instance.GetTierData(1).modifiedGroup.GetCurrentRace();
            CarManager.Instance.CurrentPlayerCar!.SetAllUpgrades(3);
            // The cap counts from the base rating, not from the rating after the upgrades above: a
            // base of 300 gives a cap of 305. It is written into the race itself, so it has to
            // come before GoRace.
            race.maxRating = CarManager.Instance.CurrentPlayerCar.Data.ratingBase + 5;
            Show(MenuControl.instance!.mapPane!);
            MenuControl.instance.GoRace(race);
        })),
        ("map-after-boss-won", () => ShowAfterBoss(wonBossRaces: 3, playerTime: 10000)),
        ("map-next-boss", ShowNextBoss),
        ("map-after-boss-lost", () => ShowAfterBoss(wonBossRaces: 8, playerTime: 12000)),
    ];

    private static void ShowMap(int wonBossRaces, MapItem.Type selected, int tier = 1, int unlocked = 2) =>
        Prepare(wonBossRaces, unlocked, () =>
        {
            var map = (MapPane)MenuControl.instance!.mapPane!;
            // Set before the pane is shown, so that the map opens on this tier.
            MapPane.lastChosenTier = tier;
            Show(map);
            // A locked tier gets no selection, and the argument is then ignored: map-locked asks
            // for tier 3 with 2 unlocked, while map-tier-5 passes with 6.
            if (tier <= RaceManager.Instance.UnlockedTier)
            {
                map.ForceSelect(selected);
            }
        });

    private static void ShowSpecialRaces(int wonBossRaces) => Prepare(wonBossRaces, 1, () =>
    {
        MenuControl.instance!.specialRacesWindow!.SetUp(RaceManager.Instance.GetTierData(1));
        Show(MenuControl.instance.specialRacesWindow);
    });

    /// <summary>
    /// The opponent always takes 11000 milliseconds, so playerTime decides the outcome: 10000 wins
    /// by one second and 12000 loses by one. No menu is built here, which is why Player has to cope
    /// without one.
    /// </summary>
    private static void ShowAfterBoss(int wonBossRaces, int playerTime)
    {
        AfterBossScreen.Build();
        RunLater(wonBossRaces, 1, () =>
        {
            var race = RaceManager.Instance.GetTierData(1).bossRaceGroup.GetCurrentRace();
            // SetNew has to come first, because the results below are written into Race.current.
            Race.SetNew(race, CarManager.Instance.CurrentPlayerCar!.GetParams(withSubParts: true, isBoss: true));
            Race.current!.playerResult = new Race.Result { timeMillis = playerTime };
            Race.current.opponentResult = new Race.Result { timeMillis = 11000 };
        });
    }

    /// <summary>Goes on from a decisive win until the next boss stands there; faster, as the gallery waits only a moment.</summary>
    private static void ShowNextBoss()
    {
        ShowAfterBoss(wonBossRaces: 3, playerTime: 10000);
        GameEngine.Time.Scale = 6;
        // The loader can be found only after ShowAfterBoss has built the screen.
        var loader = SceneObject.FindFirst<BossMenuLoader>()!;
        loader.Invoke(loader.ContinueAction, 3);
    }

    private static void Prepare(int wonBossRaces, int unlocked, Action show)
    {
        MenuScene.Build();
        RunLater(wonBossRaces, unlocked, show);
    }

    private static void RunLater(int wonBossRaces, int unlocked, Action show)
    {
        new SceneObject("exhibit").AddComponent(new Player { WonBossRaces = wonBossRaces, UnlockedTier = unlocked, Show = show });
    }

    /// <summary>
    /// Does the menu's bookkeeping by hand: the pane goes on the stack, and the back button follows
    /// the pane's own flag. It needs a MenuControl, so the boss screens cannot use it.
    /// </summary>
    private static void Show(Pane pane)
    {
        MenuControl.instance!.paneStack.Push(pane);
        pane.Show();
        MenuControl.instance.ToggleBackButton(pane.hasBackOnTopBar);
    }

    /// <summary>Gives the new player of the exhibit a past, as soon as there is one.</summary>
    private sealed class Player : Component
    {
        public required int WonBossRaces { get; init; }

        public required int UnlockedTier { get; init; }

        public required Action Show { get; init; }

        /// <summary>After the menu, which stacks its own panes first, but before the last word of a boss.</summary>
        public override int Order => -100;

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Until(() => Global.Initialized);
            // There is no menu on the screens after a boss race, and then this wait is left out.
            if (MenuControl.instance != null)
            {
                // Two frames give the menu time to put up its first panes, so that the name window
                // can be hidden after it has come and does not cover the exhibit.
                yield return Wait.Frames(2);
                MenuControl.instance.initialNameWindow?.Hide();
            }
            CarManager.Instance.AwardCar(GameData.instance.cars.First(car => car.tier == 1 && car.buyable).id);
            // Chooses a car only if none is chosen yet. The award above makes sure that there is
            // one to take.
            CarManager.Instance.CurrentPlayerCar ??= CarManager.Instance.GetPlayerCars()[0];
            TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
            RaceManager.Instance.UnlockedTier = UnlockedTier;
            foreach (var tier in RaceManager.Instance.tiers)
            {
                // The requested number of boss wins applies to tier 1 alone; the other tiers get
                // 2. So the 9 given for map-tier-2 does not change the tier it shows.
                tier.bossRaceGroup.CurrentTotalStep = tier.tier == 1 ? WonBossRaces : 2;
                tier.influenceRaceGroup.CurrentStep = 3;
            }
            // Comes last, as the steps read the unlocked tier, the car and the current races set
            // above.
            Show();
        }
    }
}
