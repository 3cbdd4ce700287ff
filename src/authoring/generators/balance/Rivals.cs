using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Generators;

/// <summary>The times that the career's rivals drive.</summary>
internal sealed class Rivals
{
    private readonly Dictionary<RaceData, int> halfMiles = [];

    public Rivals(GameData data)
    {
        var tiers = data.raceTiers;
        foreach (var race in tiers.SelectMany(tier => tier.influenceRaceGroup.races.Concat<RaceData>(tier.bossRaceGroup.races)))
        {
            if (race.distance == RaceDistance.Half)
            {
                halfMiles[race] = Simulate(data, race);
            }
        }
    }

    /// <summary>Rivals are tuned to their time over the quarter mile; over the half mile it shows what that has made of them.</summary>
    public int GetTime(RaceData race) => halfMiles.GetValueOrDefault(race, race.targetTime);

    private static int Simulate(GameData data, RaceData race)
    {
        var rival = race.opponent!;
        var car = rival.carParams!.Clone();
        car.SetCarData(data.cars.First(entry => entry.id == car.id));
        var simulator = new GameSimulator();
        simulator.Setup(car, race.distance, rival.rating);
        return simulator.SimulateCompletionTime(rival.baseEngineMultPercent);
    }
}
