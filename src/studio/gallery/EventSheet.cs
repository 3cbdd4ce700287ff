/*
 * Publishes three live events for the sample player and shows either their cards or the details of
 * one of them. The events are published before the menu is built; a Visitor then opens the events
 * pane, waits for the chosen event to become active, and reports won races straight to
 * GameEventsManager. Rewards are claimed along the way, except for the last two wins.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>The live events in the states that players meet.</summary>
internal static class EventSheet
{
    /// <summary>
    /// The ids passed as opened must be among those published with it, as the Visitor waits for
    /// that event.
    /// </summary>
    private static readonly string[] Open = ["alltier", "premium_car", "tier_3"];

    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("event-cards", () => Show(Open, null, 0)),
        ("event-all-tiers", () => Show(Open, "alltier", 4)),
        ("event-premium-car", () => Show(Open, "premium_car", 0)),
        ("event-won", () => Show(Open, "tier_3", 10)),
        ("event-tuned-cars", () => Show(["parts", "subparts", "rain"], "parts", 2)),
        ("event-perfect-shifts", () => Show(["perfect_shifts", "snow", "rain"], "perfect_shifts", 6)),
    ];

    private static void Show(string[] events, string? opened, int wins)
    {
        SamplePlayer.Create();
        GameSessionInfo.wasVersionChecked = true;
        LiveEventScenario.Publish(events);
        MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor { Opened = opened, Wins = wins });
    }

    /// <summary>Opens the screen once the menu stands, and wins some races of an event.</summary>
    private sealed class Visitor : Component
    {
        public required string? Opened { get; init; }

        public required int Wins { get; init; }

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Frames(3);
            MenuControl.instance!.ShowGameEvents();
            // Without a chosen event the pane stays on its cards.
            if (Opened == null)
            {
                yield break;
            }
            // The event may not be active yet when the pane opens, and the lines below need it.
            yield return Wait.Until(() => GameEventsManager.Instance.GetActiveEvent(Opened, "now") != null);
            var chosen = GameEventsManager.Instance.GetActiveEvent(Opened, "now")!;
            var set = chosen.GetDefaultRaceSetId();
            for (var i = 0; i < Wins; i++)
            {
                // The race is asked for anew each time, as a win moves the event on. Perfect
                // shifts alternate between 2 and 3.
                GameEventsManager.Instance.RaceFinished(chosen.GetCurrentRace(set)!, hasWon: true, perfectShifts: 2 + (i % 2));
                // Leaves the last two wins unclaimed: ten wins claim races 0 to 7, four claim 0
                // and 1, and two claim none.
                if (i < Wins - 2)
                {
                    GameEventsManager.Instance.ClaimRaceReward(chosen.eventId, chosen.subId, set, i);
                    // Keeps the lootbox window from covering the event's details.
                    MenuControl.instance.lootboxUnpackWindow!.Hide();
                }
            }
            ((GameEventsPane)MenuControl.instance.gameEventsPane!).ShowDetailsForEvent(chosen);
        }
    }
}
