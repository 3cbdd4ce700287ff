namespace VortaRun.Rules;

/// <summary>The game's leaderboards; the names are those under which they are registered with the games service.</summary>
public enum LeaderboardID
{
    AllPerfectStarts = 1,
    AllPerfectShifts = 2,
    TotalDistance = 3,
    TotalCashEarned = 4,
    CollectedCars = 5,
    Tier_1_BestTimeQuarterMile = 6,
    Tier_1_BestTimeHalfMile = 7,
    Tier_2_BestTimeQuarterMile = 8,
    Tier_2_BestTimeHalfMile = 9,
    Tier_3_BestTimeQuarterMile = 10,
    Tier_3_BestTimeHalfMile = 11,
    Tier_4_BestTimeQuarterMile = 12,
    Tier_4_BestTimeHalfMile = 13,
    Tier_5_BestTimeQuarterMile = 14,
    Tier_5_BestTimeHalfMile = 15,
    PersonalBestTimeQuarterMile = 16,
    PersonalBestTimeHalfMile = 17,
}
