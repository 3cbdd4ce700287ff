/*
 * Pairs scene names with actions that show the panes following a race: results, ranking on the
 * map, and mechanic. ShowResults, ShowRanking and ShowMechanic each wrap their setup in a delegate
 * that also returns the pane to open. Prepare builds the player and menu and leaves the delegate
 * to a Visitor, which calls it some frames later, shows the returned pane and then either skips
 * its animation or freezes it midway. The setup works through static game state such as
 * Race.current and PlayerData, so it has to be finished before the pane is shown.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>What comes after a race, in the states that players meet.</summary>
internal static class ResultsSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("results-won", () => ShowResults(Race.SetDebugWithWinResult)),
        ("results-best", () => ShowResults(Race.SetDebugWithWinResult, race => race.isPlayerBest = true)),
        ("results-lost", () => ShowResults(Race.SetDebugWithLoseResult)),
        ("results-ranking", () => ShowRanking(wonRaces: 18)),
        ("results-versus", () => ShowResults(Race.SetDebugVersusWithWinResult)),
        ("results-pack", () => ShowResults(Race.SetDebugWithWinResult, _ => GameSessionInfo.totalGameCount = 1)),
        ("results-mechanic-races", () => ShowMechanic(MechanicPane.Mode.Race, fuel: 6)),
        ("results-mechanic-used", () => ShowMechanic(
            MechanicPane.Mode.Race, fuel: 6, () => (AdRewards.AdMechanicRacesUsed, AdRewards.MechanicRaces) = (5, 3))),
        ("results-mechanic-fuel", () => ShowMechanic(MechanicPane.Mode.Fuel, fuel: 0)),
        ("results-mechanic-full", () => ShowMechanic(MechanicPane.Mode.Fuel, fuel: 10)),
        ("results-mechanic-video", () => ShowMechanic(MechanicPane.Mode.Fuel, fuel: 0, () => MenuControl.instance!.mechanicPane!.FreeFuelAction())),
        ("results-running-won", () => ShowResults(Race.SetDebugWithWinResult, isRunning: true)),
        ("results-running-lost", () => ShowResults(Race.SetDebugWithLoseResult, isRunning: true)),
        ("results-running-versus", () => ShowResults(Race.SetDebugVersusWithWinResult, isRunning: true)),
    ];

    /// <param name="isRunning">Shows the racers side by side, before the player's car has the street for itself.</param>
    private static void ShowResults(Action setRace, Action<Race>? prepare = null, bool isRunning = false) => Prepare(isRunning, menu =>
    {
        // Must come first: the next line reads the race that this call leaves in Race.current.
        setRace();
        var race = Race.current!;
        race.raceData.opponent!.name = "Teo Marsh";
        (race.playerResult!.perfectShifts, race.playerResult.finishSpeed) = (4, 118.42f);
        // Both times grow, the player's by 1482 ms and the opponent's by 905 ms, so the gap
        // between them shifts by 577 ms against the player.
        race.playerResult.timeMillis += 1482;
        race.opponentResult!.timeMillis += 905;
        PlayerData.RefillFuel();
        GameSessionInfo.totalGameCount = 3;
        // Reported only after the names, times and shifts are in place, so the session is told of
        // the finished figures.
        GameSessionInfo.RaceCompleted(race.raceData, race.HasPlayerWon());
        // Runs last so that an entry can override what was set above: results-pack replaces the
        // game count of 3 with 1.
        prepare?.Invoke(race);
        return menu.resultsPane!;
    });

    private static void ShowRanking(int wonRaces) => Prepare(isRunning: false, menu =>
    {
        PlayerData.Name = "Nadia";
        // The step is set before SetForTier, so that the window is set up with the given number of
        // won races, 18 for the one entry that uses it.
        RaceManager.Instance.GetTierData(1).influenceRaceGroup.CurrentStep = wonRaces;
        menu.rankingWindow!.SetForTier(1, offsetForAnim: true);
        menu.rankingWindow.AnimateForNext();
        menu.rankingWindow.Show();
        // The ranking is a window and not a pane, so the map pane is returned for the Visitor to
        // show along with it.
        return menu.mapPane!;
    });

    private static void ShowMechanic(MechanicPane.Mode mode, int fuel, Action? prepare = null) => Prepare(isRunning: false, menu =>
    {
        PlayerData.Fuel = fuel;
        FreeFuelTimer.Instance.StartTimer();
        PlayerData.Refresh();
        menu.mechanicPane!.currentMode = mode;
        // Comes after fuel, timer and mode are set but before the pane is shown, so
        // results-mechanic-video presses for free fuel on a pane that already has its mode.
        prepare?.Invoke();
        return menu.mechanicPane;
    });

    private static void Prepare(bool isRunning, Func<MenuControl, Pane> choose)
    {
        SamplePlayer.Create();
        var menu = MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor { Menu = menu, Choose = choose, IsRunning = isRunning });
    }

    private sealed class Visitor : Component
    {
        public required MenuControl Menu { get; init; }

        public required Func<MenuControl, Pane> Choose { get; init; }

        public required bool IsRunning { get; init; }

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Frames(3);
            var pane = Choose(Menu);
            Menu.ShowPane(pane.type, canBackToPrevious: true);
            // The pane may not be active as soon as ShowPane returns, and both the freeze and the
            // skip below count from the moment it is.
            yield return Wait.Until(() => pane.Object.IsActive);
            if (IsRunning)
            {
                const float FastForward = 6;
                GameEngine.Time.Scale = FastForward;
                // Versus races are stopped after 2.5 seconds and others after 4.8, at a point
                // where the racers are still side by side.
                yield return Wait.Seconds(Race.current!.RaceVariant == RaceVariant.Versus ? 2.5f : 4.8f);
                // A scale of 0 holds the picture at this moment, and leaving the routine here
                // keeps SkipAction from jumping to the final figures.
                GameEngine.Time.Scale = 0;
                yield break;
            }
            // Gives the pane twenty frames before skipping. The cast yields null for the map and
            // mechanic panes, so only results are skipped.
            yield return Wait.Frames(20);
            (pane as ResultsPane)?.SkipAction();
        }
    }
}
