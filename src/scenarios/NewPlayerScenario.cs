/*
 * Lets one Newcomer play from goal to goal, each with its own limit in seconds. A goal picks up
 * where the last one stopped, and missing one throws, which ends the road there.
 */
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>A new player's road from the first start to the first boss.</summary>
internal static class NewPlayerScenario
{
    public static void Play(Robot robot)
    {
        var player = new Newcomer(robot);
        player.PlayUntil("the first race against somebody is won", () => Has(TutorialStep.BuyCar), atMost: 180);
        player.PlayUntil("the player has a car", () => Has(TutorialStep.ZoneRace), atMost: 60);
        player.PlayUntil("a street race is over", () => Has(TutorialStep.ZoneRaceWon), atMost: 120);
        player.PlayUntil("a rival race is over", () => Has(TutorialStep.InfluenceRaceWon), atMost: 120);
        player.PlayUntil("the first boss is beaten", () => RaceManager.Instance.GetBossGroup(0).CurrentBoss > 0, atMost: 900);
        player.PlayUntil("the tutorial is over", () => TutorialManager.Instance.IsDone, atMost: 60);
    }

    /// <summary>
    /// Before the tutorial manager exists a step counts as not done, so goals can be checked from
    /// the start.
    /// </summary>
    private static bool Has(TutorialStep step) => TutorialManager.HasInstance && TutorialManager.Instance.StepIsDone(step);
}
