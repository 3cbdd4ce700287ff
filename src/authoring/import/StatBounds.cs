/*
 * Finds the lowest and highest stats within each car tier by folding every car's stats, at several
 * upgrade states, into a running minimum and maximum. The result replaces data.statDisplayBounds,
 * so the cars and their tiers must be loaded first.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Import;

/// <summary>Works out how far the stats of a tier's cars reach, for the stat bars.</summary>
internal static class StatBounds
{
    public static void CalcCarStatBounds(GameData data) =>
        data.statDisplayBounds = [.. data.cars.GroupBy(car => car.tier).Select(GetBounds)];

    private static StatDisplayBounds GetBounds(IGrouping<int, CarData> tier)
    {
        // The bounds start inverted, so the first car's stats replace both ends; a group holds at
        // least one car.
        var bounds = new StatDisplayBounds { tier = tier.Key, min = All(int.MaxValue), max = All(int.MinValue) };
        foreach (var car in tier)
        {
            Log.Info($"car.id: {car.displayName}");
            var stock = new UpgradeVals();
            var maxed = UpgradeVals.GetMaxPossible();
            var onlyBody = stock with { body = maxed.body };
            var allParts = SubPartGroup.GetMaxPossible();

            var stockStats = car.GetUpgradedStats(stock);
            var fullStats = car.GetUpgradedStats(maxed, allParts);
            var worstGearbox = Math.Min(stockStats.gearbox, fullStats.gearbox);
            if (worstGearbox < 0)
            {
                ImportContext.Warn($"Negative gearbox stat for car: {car.id} => {worstGearbox}");
            }

            // Stock and full stats stand in both lists because an upgrade may also lower a stat.
            // Body alone is tried for the low end, everything except body for the high end.
            StatGroup[] low = [stockStats, fullStats, car.GetUpgradedStats(onlyBody), car.GetUpgradedStats(onlyBody, allParts)];
            StatGroup[] high = [fullStats, stockStats, car.GetUpgradedStats(maxed with { body = 0 })];
            bounds.min = low.Aggregate(bounds.min, StatGroup.Min);
            bounds.max = high.Aggregate(bounds.max, StatGroup.Max);
        }
        return bounds;
    }

    private static StatGroup All(int value) => new(value, value, value, value, value, value);
}
