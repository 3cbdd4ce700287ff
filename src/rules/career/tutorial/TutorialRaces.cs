/*
 * Describes the two staged races and decides which tutorial event a finished race stands for.
 * SetSoloRace and SetFirstRace go through SetRace, which registers the race but loads nothing;
 * that is left to the caller. GetEvent works from its arguments alone, so the step and boss must
 * be passed as they were before the result counted. It returns null when the step waits for
 * nothing or for another kind of race; a further defeat at BossRaceLost, for example, gives null,
 * while a win over a boss gives BossRaceWon.
 */
namespace VortaRun.Rules;

/// <summary>The races of the tutorial, and what a finished race means to it.</summary>
public static class TutorialRaces
{
    private const string PlayerCarId = "13";
    private const string RivalCarId = "11";

    /// <summary>Makes the first drive, alone on the road, the race to be loaded next.</summary>
    public static void SetSoloRace() => SetRace("tutorial_race", rival: null, new UpgradeVals());

    /// <summary>
    /// Unlike the solo race, this one has an opponent and gives the player's car a nitro upgrade of
    /// 1.
    /// </summary>
    public static void SetFirstRace() => SetRace(
        "tutorial_first_race",
        new Opponent { baseEngineMultPercent = 70, carParams = new CarParams { id = RivalCarId, colorId = 10, neonColorId = 4 } },
        new UpgradeVals { nitro = 1 });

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

    /// <summary>
    /// Both text ids are built from textId: "tutorial_race" becomes "tutorial_race_label" and
    /// "tutorial_race_desc", so both texts must exist under those names. A null rival leaves the
    /// race without an opponent.
    /// </summary>
    private static void SetRace(string textId, Opponent? rival, UpgradeVals upgrades)
    {
        var race = new TutorialRaceData
        {
            Tier = 4,
            nameId = textId + "_label",
            descriptionId = textId + "_desc",
            opponent = rival,
        };
        Race.SetNew(race, new CarParams { id = PlayerCarId, colorId = 2, decalId = "4", neonColorId = 1, upgradeLevels = upgrades });
    }
}
