namespace VortaRun.Game.Career;

/// <summary>What a finished race means to the tutorial.</summary>
public static class TutorialRaces
{
    /// <summary>The event that the step waits for; the boss is the one that stood before the race counted.</summary>
    public static TutorialEvent? GetEvent(TutorialStep step, RaceVariant race, bool hasWon, int currentBoss) => step switch
    {
        TutorialStep.SoloRace => TutorialEvent.SoloRaceFinished,
        TutorialStep.InitialOpponentRace or TutorialStep.InitialOpponentRaceLost =>
            hasWon ? TutorialEvent.FirstRaceFinishedWin : TutorialEvent.FirstRaceFinishedLoss,
        TutorialStep.ZoneRace or TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted when race == RaceVariant.Zone =>
            hasWon ? TutorialEvent.ZoneRaceWon : TutorialEvent.ZoneRaceLost,
        TutorialStep.InfluenceRace or TutorialStep.InfluenceRaceExplained when race == RaceVariant.Influence =>
            hasWon ? TutorialEvent.InfluenceRaceWon : TutorialEvent.InfluenceRaceLost,
        TutorialStep.BossRace or TutorialStep.BossRaceExplained when race == RaceVariant.Boss =>
            hasWon ? TutorialEvent.BossRaceWon : TutorialEvent.BossRaceLost,
        TutorialStep.BossRaceWon when race == RaceVariant.Boss && hasWon && currentBoss == 0 =>
            TutorialEvent.FinishedRaceAfterRanking,
        TutorialStep.BossRaceLost when race == RaceVariant.Boss && hasWon => TutorialEvent.BossRaceWon,
        TutorialStep.ZeroRacesAfterRanking or TutorialStep.OneRaceAfterRanking or TutorialStep.TwoRacesAfterRanking =>
            TutorialEvent.FinishedRaceAfterRanking,
        _ => null,
    };
}
