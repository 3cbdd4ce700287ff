/*
 * Checks TutorialRaces.GetEvent, which maps the waiting tutorial step, the kind of race, its
 * outcome and the current boss to the event to raise, or to null if the race doesn't matter. It
 * works from its arguments alone, so no fixture is needed.
 */
namespace VortaRun.Rules.Tests;

public class TutorialRaceTests
{
    /// <summary>
    /// The boss number separates rows that are otherwise equal: after BossRaceWon, a win counts
    /// with boss 0 but not with boss 1. At ZoneRaceStarted, an influence race is ignored.
    /// </summary>
    [Theory]
    [InlineData(TutorialStep.SoloRace, RaceVariant.Tutorial, false, 0, TutorialEvent.SoloRaceFinished)]
    [InlineData(TutorialStep.InitialOpponentRaceLost, RaceVariant.Tutorial, true, 0, TutorialEvent.FirstRaceFinishedWin)]
    [InlineData(TutorialStep.ZoneRaceStarted, RaceVariant.Zone, false, 0, TutorialEvent.ZoneRaceLost)]
    [InlineData(TutorialStep.ZoneRaceStarted, RaceVariant.Influence, false, 0, null)]
    [InlineData(TutorialStep.InfluenceRace, RaceVariant.Influence, true, 0, TutorialEvent.InfluenceRaceWon)]
    [InlineData(TutorialStep.BossRaceWon, RaceVariant.Boss, true, 0, TutorialEvent.FinishedRaceAfterRanking)]
    [InlineData(TutorialStep.BossRaceWon, RaceVariant.Boss, true, 1, null)]
    [InlineData(TutorialStep.BossRaceLost, RaceVariant.Boss, true, 1, TutorialEvent.BossRaceWon)]
    [InlineData(TutorialStep.BossRaceLost, RaceVariant.Boss, false, 0, null)]
    [InlineData(TutorialStep.TutorialFinished, RaceVariant.Boss, true, 0, null)]
    public void A_race_counts_when_the_tutorial_waits_for_it(
        TutorialStep step, RaceVariant race, bool hasWon, int currentBoss, TutorialEvent? expected) =>
        Assert.Equal(expected, TutorialRaces.GetEvent(step, race, hasWon, currentBoss));
}
