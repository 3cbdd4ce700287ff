/*
 * Builds the content that career tests run on, with values derived from tier, level or rarity so
 * that a test can work out what to expect. Create makes the parts first, hands them to the cars
 * and then adds the race tiers. Every call builds new objects, so a change made by one test does
 * not reach the content of another.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Tests;

/// <summary>A small content of five tiers, whose numbers are easy to follow.</summary>
internal static class TestCareer
{
    /// <summary>
    /// Counts both the cars' tiers and the race tiers, which keeps the two in step.
    /// </summary>
    public const int Tiers = 5;

    /// <summary>Two cars in each tier, "11" and "12" to "51" and "52"; the second is delivered in a minute.</summary>
    public static GameData Create()
    {
        // Spread into an array once, so that the sockets of all cars and the content's own list
        // hold the same six part objects.
        SubPart[] parts = [.. Enumerable.Range(1, 6).Select(CreatePowerPart)];
        return new GameData
        {
            cars = [.. from tier in Enumerable.Range(1, Tiers) from number in new[] { 1, 2 } select CreateCar(tier, number, parts)],
            decals = [new DecalData(), new DecalData { id = "2" }],
            carColors = [new CarColorPreset(Color.White, Color.White), new CarColorPreset(Color.Black, Color.White)],
            subParts = parts,
            blueprints = [new BlueprintData { id = 1, invId = "bp_1", carId = "52" }],
            raceTiers = [.. Enumerable.Range(1, Tiers).Select(CreateTier)],
            opponentNames = new OpponentNames { names = ["Ash"], koNames = ["Ko"] },
        };
    }

    /// <summary>Level n costs 100 cash a step, gives 10 xp a step and from level 2 on comes after 100 seconds.</summary>
    private static CarData CreateCar(int tier, int number, SubPart[] parts)
    {
        // Tier 3, number 2 gives car "32" with a rating base of 300, a price of 3000 and 60
        // seconds of delivery; its neighbour "31" comes at once.
        var car = new CarData
        {
            id = $"{tier}{number}",
            modelId = $"model_{tier}{number}",
            displayName = $"Car {tier}{number}",
            tier = tier,
            buyable = true,
            stats = new StatGroup(200 * tier, 2700, 3174, 510, 0, 0),
            ratingBase = 100 * tier,
            price = new Price(1000 * tier, 0, 0),
            deliveryTime = number == 2 ? 60 : 0,
            engineProfiles = [EngineProfile.ForTopSpeeds(52, 84, 116, 148, 180, 210)],
            decals = [new CarDecalData(), new CarDecalData { decalId = "2" }],
            blueprintCount = 10,
            subparts_socket_visibility = true,
        };
        foreach (var group in car.upgradeGroupsRaw)
        {
            // Levels 0 to 5, made anew for each group, so that changing an upgrade in one group
            // leaves the others alone.
            group.upgrades = [.. Enumerable.Range(0, 6).Select(CreateUpgrade)];
            group.sockets = [new SubPartSocket { partType = SubPartType.Power, matchingSubParts = parts }];
        }

        return car;
    }

    /// <summary>
    /// Level 3 costs 300, adds 15 to the rank, gives 30 xp and takes 100 seconds. Level 0 is free,
    /// and levels 0 and 1 have no delay. The power gain is 10 whatever the level.
    /// </summary>
    private static Upgrade CreateUpgrade(int level) => new()
    {
        level = level,
        price = new Price(100 * level, 0, 0),
        statChange = new StatGroup { power = 10 },
        rankModifier = 5 * level,
        xp = 10 * level,
        deliveryDelay = level > 1 ? 100 : 0,
    };

    /// <summary>
    /// Rarity runs from 1 to 6 and doubles as the id: 4 gives "sp_1_4" with a bonus of 40 and a
    /// rating of 4.
    /// </summary>
    private static SubPart CreatePowerPart(int rarity) => new()
    {
        id = rarity,
        type = SubPartType.Power,
        rarity = (SubPartRarity)rarity,
        invId = $"sp_1_{rarity}",
        bonus = 10 * rarity,
        rating = rarity,
    };

    private static RaceTier CreateTier(int number)
    {
        var tier = new RaceTier { tier = number };
        tier.influenceRaceGroup.races = CreateLadder<InfluenceRaceData>(3);
        tier.modifiedGroup.races = CreateLadder<ModifiedRaceData>(2);
        tier.limitedRaceGroup.races = CreateLadder<LimitedRaceData>(2);
        tier.masterRaceGroup.races = CreateLadder<MasterRaceData>(2);
        // Boss ids run on through the tiers without overlap: tier 1 has 1 to 9, tier 2 has 10 to
        // 18 and tier 5 has 37 to 45. The order within the tier, from 1 to 9, goes into the
        // picture's id.
        tier.bossRaceGroup.races =
            [.. Enumerable.Range(1, 9).Select(order => new BossRaceData { id = (9 * number) - 9 + order, picIdOverride = $"boss_{number}_{order}" })];
        // Only the first tier is given daily races, for days 1 to 3.
        if (number == 1)
        {
            tier.dailyRaceGroup.races =
                [.. Enumerable.Range(1, 3).Select(day => new DailyRaceData { day = day, cooldownSeconds = 600 })];
        }

        return tier;
    }

    /// <summary>
    /// Steps count from zero, so a length of 3 gives 0, 1 and 2.
    /// </summary>
    private static T[] CreateLadder<T>(int length)
        where T : ProgressableRaceData, new() => [.. Enumerable.Range(0, length).Select(step => new T { step = step })];
}
