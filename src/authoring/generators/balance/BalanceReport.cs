using System.Globalization;
using VortaRun.Game.Content;

namespace VortaRun.Authoring.Generators;

/// <summary>Prints how cars, rivals, prices and rewards of the tiers fit together.</summary>
internal static class BalanceReport
{
    private const int GoodDriverLoses = 220;
    private const int BadDriverLoses = 1000;

    public static void Write(GameData data, TextWriter output)
    {
        output.WriteLine("tier  stock 1/4 mile  maxed 1/4 mile  ladder         bosses         cars               one car maxed");
        foreach (var tier in data.raceTiers)
        {
            var cars = data.cars.Where(car => car.tier == tier.tier && car.price.Cash > 0).Select(car => new TrialCar(car)).ToArray();
            var ladder = tier.influenceRaceGroup.races;
            var bosses = tier.bossRaceGroup.races;
            var upgrades = cars.Select(car => car.Data.upgradeGroupsRaw.Sum(group => group.upgrades.Sum(level => level.price.Cash)));
            output.WriteLine(
                $"{tier.tier,-6}{Span(cars.Select(car => car.Time)),-16}{Span(cars.Select(car => car.MaxedTime)),-16}"
                + $"{Span(ladder.Select(race => race.targetTime)),-15}{Span(bosses.Select(race => race.targetTime)),-15}"
                + $"{cars.Min(car => car.Data.price.Cash),7} - {cars.Max(car => car.Data.price.Cash),-9}{upgrades.Min()} - {upgrades.Max()}");
        }

        output.WriteLine();
        WriteCareer(output, "who shifts well", new CareerTrial(data, GoodDriverLoses, goodShifts: 3).Run());
        WriteCareer(output, "who shifts badly", new CareerTrial(data, BadDriverLoses, goodShifts: 0).Run());
    }

    private static void WriteCareer(TextWriter output, string player, CareerTrial career)
    {
        output.WriteLine($"A player {player} can pay for a second car after {career.RacesToSecondCar} races.");
        output.WriteLine($"  races per tier: {string.Join(", ", career.RacesPerTier)}; rivals beaten: {string.Join(", ", career.RivalsBeaten)}");
    }

    private static string Span(IEnumerable<int> millis)
    {
        var times = millis.ToArray();
        return string.Create(CultureInfo.InvariantCulture, $"{times.Max() / 1000.0:0.00} - {times.Min() / 1000.0:0.00}");
    }
}
