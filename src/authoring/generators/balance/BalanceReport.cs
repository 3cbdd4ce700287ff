/*
 * Writes two plain-text tables that set the tiers of a game database side by side. The first
 * drives the cars of each tier with skilled hands and puts their times beside the target times of
 * ladder and boss races, then adds prices. The second has a row for each career that CareerTrial
 * plays through. Column widths in the rows repeat the spacing of the header texts, so both must
 * change together.
 */
using System.Globalization;
using VortaRun.Rules;

namespace VortaRun.Authoring.Generators;

/// <summary>Prints how cars, rivals, prices and rewards of the tiers fit together.</summary>
internal static class BalanceReport
{
    public static void Write(GameData data, TextWriter output)
    {
        output.WriteLine("tier  stock 1/4 mile  maxed 1/4 mile  ladder         bosses         cars               one car maxed");
        foreach (var tier in data.raceTiers)
        {
            // Cars without a cash price are left out; a tier needs at least one that has it, since
            // Min and Max throw on an empty sequence.
            var cars = data.cars.Where(car => car.tier == tier.tier && car.price.Cash > 0).Select(car => new TrialCar(car, Hands.Skilled)).ToArray();
            var ladder = tier.influenceRaceGroup.races;
            var bosses = tier.bossRaceGroup.races;
            // Sums the cash for every level of every upgrade group, per car.
            var upgrades = cars.Select(car => car.Data.upgradeGroupsRaw.Sum(group => group.upgrades.Sum(level => level.price.Cash)));
            output.WriteLine(
                $"{tier.tier,-6}{Span(cars.Select(car => car.Time)),-16}{Span(cars.Select(car => car.Complete.Time)),-16}"
                + $"{Span(ladder.Select(race => race.targetTime)),-15}{Span(bosses.Select(race => race.targetTime)),-15}"
                + $"{cars.Min(car => car.Data.price.Cash),7} - {cars.Max(car => car.Data.price.Cash),-9}{upgrades.Min()} - {upgrades.Max()}");
        }

        output.WriteLine();
        output.WriteLine("hands     behind perfect  races per tier      in all  of them lost  usual gap  2nd car after  fastest car's lead over the last rivals");
        foreach (var career in CareerTrial.RunAll(data))
        {
            output.WriteLine(
                $"{career.Hands.Name,-10}{Seconds(career.UsualLag),-16}{string.Join(' ', career.RacesPerTier),-20}{career.Races,-8}"
                + $"{career.Losses,-14}{Seconds(career.UsualGap),-11}{career.RacesToSecondCar,-15}"
                + string.Join(' ', data.raceTiers.Select(tier => Seconds(career.GetFinalLead(tier)))));
        }
    }

    private static string Seconds(int millis) => (millis / 1000.0).ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>
    /// Puts the slowest time first: 14200 and 12050 give "14.20 - 12.05".
    /// </summary>
    private static string Span(IEnumerable<int> millis)
    {
        var times = millis.ToArray();
        return $"{Seconds(times.Max())} - {Seconds(times.Min())}";
    }
}
