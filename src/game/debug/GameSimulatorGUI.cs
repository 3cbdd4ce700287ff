/*
 * Puts simulator buttons on the screen and logs what they return. One shared simulator, created
 * once the game is initialized, serves the single run and the upgrade search, which take their
 * settings from the public fields. The catalogue run leaves it alone: each car id goes through
 * eight calls of Sim, each with a simulator of its own, and comes back as one SimResult, a line of
 * the final table. All of this runs inside the frame that handles the click, so a catalogue run
 * holds that frame until it ends.
 */
using System.Collections;
using Extensions.Printables;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.Json;

namespace VortaRun.Game;

/// <summary>Runs the balancing simulator over single cars or the whole catalogue and logs what comes out.</summary>
public sealed class GameSimulatorGUI : Component
{
    /// <summary>
    /// The last id that is tried, inclusive; a car with a higher id would be missing from the
    /// table.
    /// </summary>
    private const int HighestCarId = 76;
    private const string ModelOfNone = "Car_";

    public GameSimulator? gameSimulator;
    public CarAIOptions aiOpts = new();
    public int engineMultPercent = 100;
    public int targetTime = 10000;
    public int maxDeltaTime = 50;

    /// <summary>How many combinations of upgrades are tried; -1 for all.</summary>
    public int iterationLimit = -1;

    /// <summary>Logs the times of every car: over both distances, stock and with all upgrades, after a perfect and a late start.</summary>
    public void SimulateAllCars()
    {
        var results = new List<SimResult>();
        for (var number = 1; number <= HighestCarId; number++)
        {
            var id = number.ToString();
            // Ids are text, so the counter is compared as a string. A number without a car gives
            // null and fails the pattern, as does a car whose model is empty or only the bare
            // prefix; both are passed over without a log line.
            if (Array.Find(GameData.instance.cars, car => car.id == id) is { modelId: not ("" or ModelOfNone) })
            {
                Log.Info("Car: " + id);
                results.Add(SimulateCar(id));
            }
        }
        Log.Info("Result:\n" + string.Concat(results.Select(result => $"{result}\n")));
    }

    /// <summary>The time of one car as it is, in milliseconds.</summary>
    public static int Sim(CarParams carParams, RaceDistance distance, CarAIOptions options)
    {
        var simulator = new GameSimulator();
        simulator.Setup(carParams, distance, GameSimulator.NoRaceRating);
        return simulator.SimulateCompletionTime(100, options);
    }

    protected override IEnumerator StartedRoutine()
    {
        yield return Global.EnsureInitialized();
        gameSimulator ??= new GameSimulator();
    }

    protected override void OnFrame()
    {
        // Frames can come before StartedRoutine has finished waiting, and until then there is
        // nothing to run.
        if (gameSimulator == null)
        {
            return;
        }
        if (GUIGrid.Button(0, 0, "SIM"))
        {
            gameSimulator.ForceRefreshStats();
            Log.Info($"Time: {gameSimulator.SimulateCompletionTime(engineMultPercent, aiOpts)}");
            // SimCar is read only after the run above, since the replay consists of the input
            // frames of a simulated car.
            Log.Info("Replay: " + JsonMapper.ToJson(gameSimulator.SimCar!.inputFrames, prettyPrint: true));
        }
        if (GUIGrid.Button(0, 1, "SIM\nCars"))
        {
            SimulateAllCars();
        }
        if (GUIGrid.Button(12, 0, "SIM\nUPG"))
        {
            var found = gameSimulator.FindUpgrades(targetTime, maxDeltaTime, iterationLimit);
            Log.Info("Upgrades: " + found.ToPrintableString(PrintDir.Vertical));
        }
    }

    private static SimResult SimulateCar(string id)
    {
        var perfect = new CarAIOptions();
        var late = new CarAIOptions { perfectStart = false, maxRPMStart = true };
        var stock = new CarParams { id = id };
        // A second object is needed because SetUpgrades changes the one it is called on; with a
        // shared one the stock times would be measured with upgrades.
        var maxed = new CarParams { id = id };
        maxed.SetUpgrades(UpgradeVals.GetMaxPossible());
        return new SimResult(
            id,
            Sim(stock, RaceDistance.Quarter, perfect),
            Sim(stock, RaceDistance.Quarter, late),
            Sim(maxed, RaceDistance.Quarter, perfect),
            Sim(maxed, RaceDistance.Quarter, late),
            Sim(stock, RaceDistance.Half, perfect),
            Sim(stock, RaceDistance.Half, late),
            Sim(maxed, RaceDistance.Half, perfect),
            Sim(maxed, RaceDistance.Half, late));
    }

    /// <summary>What a car reaches, in milliseconds.</summary>
    public sealed record SimResult(
        string carId,
        int perfectStartQuarterTime,
        int lateStartQuarterTime,
        int perfectStartQuarterMaxUpgradesTime,
        int lateStartQuarterMaxUpgradesTime,
        int perfectStartHalfTime,
        int lateStartHalfTime,
        int perfectStartHalfMaxUpgradesTime,
        int lateStartHalfMaxUpgradesTime)
    {
        /// <summary>
        /// Replaces the record's own text with nine tab-separated columns in the order of the
        /// parameters. The times are all int, so the compiler won't notice if this list, the
        /// parameters and the call in SimulateCar get out of step.
        /// </summary>
        public override string ToString() => string.Join(
            '\t',
            carId,
            perfectStartQuarterTime,
            lateStartQuarterTime,
            perfectStartQuarterMaxUpgradesTime,
            lateStartQuarterMaxUpgradesTime,
            perfectStartHalfTime,
            lateStartHalfTime,
            perfectStartHalfMaxUpgradesTime,
            lateStartHalfMaxUpgradesTime);
    }
}
