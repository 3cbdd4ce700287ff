namespace VortaRun.Rules;

/// <summary>What the player has just earned and may want to be shown the way to.</summary>
public enum NewFeatureTrigger
{
    CarBought_Garage = 0,
    CarBought_Dealer = 1,
    CarBought_RacePane = 2,
    RaceMap = 3,
    FirstRaceFinishedWin = 4,
    InfluenceRaceWon_FreeStuff = 5,
    InfluenceRaceWon_Vip = 6,
    BossRaceWon = 7,
    RaceMap2 = 8,
    SpecialRacesPane = 9,
    RaceDaily = 10,
    BossRaceWonID4 = 11,
    BossRaceWonID9 = 12,
    BossRaceWonID13 = 13,
    BossRaceWonID18 = 14,
}
