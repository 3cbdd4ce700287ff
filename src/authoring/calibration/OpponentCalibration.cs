using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring;

/// <summary>The engine multiplier that was found for a car, and how near it comes to the target time.</summary>
internal sealed record CalibrationResult(string Sheet, int Line, int TargetTime, int EngineMultPercent, int Time)
{
    /// <summary>Finds how far the car stays from another time, in milliseconds.</summary>
    public required Func<int, int> GetGap { get; init; }
}

/// <summary>Finds by simulated races how strong an opponent's engine must be to finish in its race's target time.</summary>
/// <remarks>The searches of a sheet are collected first, so that all cores can share them.</remarks>
internal sealed class OpponentCalibration
{
    private readonly List<Search> pending = [];

    /// <summary>What was found, in the order in which it was asked for.</summary>
    public List<CalibrationResult> Results { get; } = [];

    /// <summary>Asks for the multiplier in percent with which the car drives the quarter mile in the target time.</summary>
    public void GetEngineMult(CarParams car, int raceRating, int targetTime, string sheet, int line, Action<int> store) =>
        pending.Add(new Search(car, raceRating, targetTime, sheet, line, store));

    /// <summary>Answers everything that was asked for since the last time.</summary>
    public void Run()
    {
        var results = new CalibrationResult[pending.Count];
        Parallel.For(0, results.Length, i => results[i] = pending[i].Find());
        foreach (var (search, result) in pending.Zip(results))
        {
            search.Store(result.EngineMultPercent);
        }
        pending.Clear();
        Results.AddRange(results);

        Log.Info("Mults:\n" + string.Concat(results.Select(result => $"{result.EngineMultPercent}\n")));
        Log.Info("Times:\n" + string.Concat(results.Select(result => $"{result.Time}\n")));
    }

    /// <summary>Forgets what was asked for but not answered.</summary>
    public void Drop() => pending.Clear();

    private sealed record Search(CarParams Car, int RaceRating, int TargetTime, string Sheet, int Line, Action<int> Store)
    {
        public CalibrationResult Find()
        {
            var (mult, time) = Find(TargetTime);
            return new CalibrationResult(Sheet, Line, TargetTime, mult, time) { GetGap = other => Math.Abs(Find(other).Time - other) };
        }

        private (int EngineMultPercent, int Time) Find(int targetTime)
        {
            var simulator = new GameSimulator();
            simulator.Setup(Car, RaceDistance.Quarter, RaceRating);
            var mult = simulator.FindBestEngineMult(targetTime);
            return (mult, simulator.SimulateCompletionTime(mult));
        }
    }
}
