using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Generators;

/// <summary>A car of a pretended player, with the time it reaches in perfect hands.</summary>
internal sealed class TrialCar(CarData data)
{
    private readonly Dictionary<string, int> times = [];

    public CarData Data => data;

    public int Price => data.price.Cash;

    public UpgradeVals Levels { get; private set; }

    public int Time => GetTime(Levels);

    public int MaxedTime => GetTime(UpgradeVals.GetMaxPossible());

    /// <summary>The next level that brings the most time for its price, or none when the car is complete.</summary>
    public (UpgradeType Kind, int Cash)? FindBestUpgrade()
    {
        var now = Time;
        var offers = CarData.possibleUpgradeTypes
            .Where(kind => Levels[kind] < 5)
            .Select(kind => (Kind: kind, Cash: data.GetUpgrade(kind, Levels[kind] + 1).price.Cash))
            .OrderByDescending(offer => (now - GetTime(Raise(offer.Kind)) + 1) / (double)offer.Cash)
            .ToArray();
        return offers.Length > 0 ? offers[0] : null;
    }

    public void Fit(UpgradeType kind) => Levels = Raise(kind);

    private UpgradeVals Raise(UpgradeType kind)
    {
        var raised = Levels;
        raised[kind]++;
        return raised;
    }

    private int GetTime(UpgradeVals levels)
    {
        var key = levels.ToShortString();
        if (!times.TryGetValue(key, out var time))
        {
            var car = new CarParams { id = data.id, decalId = data.GetDefaultDecalId() };
            car.SetCarData(data);
            car.SetUpgrades(levels);
            var simulator = new GameSimulator();
            simulator.Setup(car, RaceDistance.Quarter, GameSimulator.NoRaceRating);
            times[key] = time = simulator.SimulateCompletionTime(100);
        }

        return time;
    }
}
