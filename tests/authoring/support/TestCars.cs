/*
 * Builds a complete car in code for tests that need one in the game data, with round numbers that
 * are easy to follow.
 */
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Tests;

/// <summary>Cars that can race, without the sheets that real ones come from.</summary>
internal static class TestCars
{
    /// <summary>A car rated 100 to which every level of every upgrade adds 10.</summary>
    public static CarData Make(string id)
    {
        // Level 5 of an upgrade gives 50, so the 350 between ratingBase and ratingMax is seven
        // upgrades at their top level.
        var car = new CarData
        {
            id = id,
            tier = 1,
            ratingBase = 100,
            ratingMax = 450,
            stats = new StatGroup(250, 2700, 3174, 510, 0, 0),
            engineProfiles = [new EngineProfile { gearData = [Gear(0, 45), Gear(0, 45), Gear(22, 72), Gear(22, 100), Gear(36, 128), Gear(50, 155)] }],
        };
        foreach (var kind in car.upgradeGroupsRaw)
        {
            kind.upgrades =
                [.. Enumerable.Range(0, 6).Select(level => new Upgrade { level = level, rankModifier = level * 10, statChange = new StatGroup(2, 0, 0, 0, 0, 0) })];
        }
        // Init comes last, once the profiles and upgrades are in place.
        car.Init();
        return car;
    }

    /// <summary>
    /// Speeds are given in hundredths, and the division drops its remainder before the factor of
    /// 100: Gear(0, 45) gets 1300, 3100, 3300 and 3600.
    /// </summary>
    private static EngineProfile.GearData Gear(int from, int to) => new(0, from * 100, to * 100)
    {
        earlySpeed = (from + (to - from) * 3 / 10) * 100,
        goodSpeed = (from + (to - from) * 7 / 10) * 100,
        perfectSpeed = (from + (to - from) * 3 / 4) * 100,
        overSpeed = (from + (to - from) * 4 / 5) * 100,
        minRPM = 1000,
        maxRPM = 8000,
    };
}
