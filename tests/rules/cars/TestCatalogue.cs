/*
 * Builds the one-car content that the car and simulator tests calculate with. Load replaces the
 * global GameData.instance and returns its car; Params describes that car by id, so Load has to
 * run before anything looks the car up.
 */
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

/// <summary>A content database of one car, whose numbers are easy to add up.</summary>
internal static class TestCatalogue
{
    /// <summary>Each level adds 10 power and gives 5 rating in all; each kind has a socket for power and one for grip.</summary>
    public static CarData Load()
    {
        SubPart[] parts = [.. PartsOf(SubPartType.Power), .. PartsOf(SubPartType.Grip)];
        var car = new CarData
        {
            id = "7",
            stats = new StatGroup(300, 2700, 3174, 510, 0, 0),
            ratingBase = 100,
            engineProfiles = [EngineProfile.ForTopSpeeds(52, 84, 116, 148, 180, 210)],
            colorIds = [1, 0],
        };
        foreach (var group in car.upgradeGroupsRaw)
        {
            group.upgrades = [.. Enumerable.Range(0, 6).Select(Level)];
            // The order fixes the digits of SubPartGroup: power is socket 0, the ones digit, and
            // grip is socket 1, the tens digit.
            group.sockets = [SocketFor(SubPartType.Power, parts), SocketFor(SubPartType.Grip, parts)];
        }

        GameData.instance = new GameData
        {
            cars = [car],
            carColors = [new CarColorPreset(Color.White, Color.White), new CarColorPreset(Color.Black, Color.White)],
        };
        // SetupCars works on the content just assigned, so it comes after the new instance is in
        // place.
        GameData.instance.SetupCars();
        return car;
    }

    public static CarParams Params(UpgradeVals levels = default) => new() { id = "7", colorId = 0, upgradeLevels = levels };

    /// <summary>
    /// Power is a step that adds up over the levels, while rankModifier is already the total: level
    /// 3 gives 30 power but 15 rating. Level 0 carries power too, yet a stock car stays at 300.
    /// </summary>
    private static Upgrade Level(int level) => new()
    {
        level = level,
        statChange = new StatGroup { power = 10 },
        rankModifier = 5 * level,
    };

    private static SubPartSocket SocketFor(SubPartType type, SubPart[] parts) =>
        new() { partType = type, matchingSubParts = Array.FindAll(parts, part => part.type == type) };

    private static IEnumerable<SubPart> PartsOf(SubPartType type) =>
        Enumerable.Range(1, 6).Select(rarity => new SubPart
        {
            type = type,
            rarity = (SubPartRarity)rarity,
            bonus = rarity * 100,
            rating = rarity,
        });
}
