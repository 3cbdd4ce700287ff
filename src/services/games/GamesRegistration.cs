/*
 * Holds the fixed achievements and leaderboards, with the boards indexed by id for lookup. The
 * boards are built once, on first use of the class, from plain counters and from the table of
 * times per tier. GamesBoards takes each board's title, sort direction and range of invented
 * results from here.
 */
namespace VortaRun.Services;

/// <summary>A leaderboard with the range in which people's results lie.</summary>
internal sealed record BoardDefinition(string Id, string Title, long Best, long Worst)
{
    /// <summary>
    /// The order of the two limits sets the direction: 12600 to 17400 is a time, where less is
    /// better, while 4200 to 3 is a count, where more is better.
    /// </summary>
    public bool IsLowerBetter => Best < Worst;
}

/// <summary>What the game has registered with the games service; ids are the names that the game uses.</summary>
internal static class GamesRegistration
{
    /// <summary>
    /// One row per tier, tier 1 first. Adding a row adds two boards and, as the new last row, also
    /// sets the best limit of the personal boards.
    /// </summary>
    private static readonly (int Best, int Worst)[] QuarterMileTimes =
    [
        (12600, 17400),
        (11700, 15600),
        (10600, 13900),
        (9600, 12400),
        (8700, 11200),
    ];

    public static IReadOnlyList<string> Achievements { get; } =
    [
        "ShiftingMaster", "StartingMaster", "IKnowHowToShift", "IKnowHowToStart", "LuckyDriver", "SkilledDriver", "MasterDriver",
        "SerialWinner", "ThisIsYourDay", "LoyalCustomer", "CarCollector", "ShoppingManiac", "UpgradesManiac",
        "DocksBossBattlesCompleted", "DocksAllRacesCompleted", "SuburbsBossBattlesCompleted", "SuburbsAllRacesCompleted",
        "HighwayBossBattlesCompleted", "HighwayAllRacesCompleted", "LittleAsiaBossBattlesCompleted", "LittleAsiaAllRacesCompleted",
        "DowntownBossBattlesCompleted", "DowntownAllRacesCompleted", "EngineTweaker", "NitrousTweaker", "IntakeTweaker",
        "TurboTweaker", "BodyTweaker", "TiresTweaker", "GearboxTweaker", "JustOneMoreRace", "Millionare", "CarOfYourDreams",
        "Master", "LoyalPlayer", "ModifiedRacer", "DocksKing", "SuburbsKing", "HighwayKing", "LittleAsiaKing", "DowntownKing",
    ];

    /// <summary>
    /// Static initializers run from top to bottom and this one reads QuarterMileTimes, so it must
    /// stay below that table. Two boards with the same id would make ToDictionary throw.
    /// </summary>
    public static IReadOnlyDictionary<string, BoardDefinition> Boards { get; } = MakeBoards().ToDictionary(board => board.Id);

    private static IEnumerable<BoardDefinition> MakeBoards()
    {
        yield return new("AllPerfectStarts", "Perfect starts", 4200, 3);
        yield return new("AllPerfectShifts", "Perfect shifts", 26000, 12);
        yield return new("TotalDistance", "Distance raced", 310000, 150);
        yield return new("TotalCashEarned", "Cash earned", 48_000_000, 9_000);
        yield return new("CollectedCars", "Collected cars", 88, 1);
        for (var tier = 1; tier <= QuarterMileTimes.Length; tier++)
        {
            var (best, worst) = QuarterMileTimes[tier - 1];
            yield return new($"Tier_{tier}_BestTimeQuarterMile", $"Tier {tier}, quarter mile", best, worst);
            yield return new($"Tier_{tier}_BestTimeHalfMile", $"Tier {tier}, half mile", HalfMile(best), HalfMile(worst));
        }
        // Personal bests span all tiers, from the best time of the last to the worst of the first:
        // 8700 to 17400.
        var (fastest, slowest) = (QuarterMileTimes[^1].Best, QuarterMileTimes[0].Worst);
        yield return new("PersonalBestTimeQuarterMile", "Best quarter mile", fastest, slowest);
        yield return new("PersonalBestTimeHalfMile", "Best half mile", HalfMile(fastest), HalfMile(slowest));
    }

    /// <summary>
    /// Multiplies before dividing, so that whole-number division doesn't cut the factor 1.55 down
    /// to 1: 12600 becomes 19530.
    /// </summary>
    private static long HalfMile(int quarterMile) => quarterMile * 155L / 100;
}
