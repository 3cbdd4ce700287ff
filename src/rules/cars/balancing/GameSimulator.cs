/*
 * Runs a race with one AI-driven car tick by tick and reads off its finish time; two searches
 * repeat such runs, one over engine percents, the other over upgrade levels. Setup comes first, as
 * it stores the car, distance and rating that each run reads. Each run builds a fresh race in
 * CreateRace and replaces SimCar. The upgrade search also writes to the stored car parameters,
 * which later runs then use.
 */
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Runs whole races of one car without a screen, to find its time or the tuning that reaches a time.</summary>
public sealed class GameSimulator
{
    /// <summary>For cars that are not matched to a race.</summary>
    public const int NoRaceRating = -1;

    private const int TimeoutMillis = 100_000;
    /// <summary>
    /// Returned for a run that hits the timeout. Against a target of 15400 it counts as too slow,
    /// so the engine search goes on with more power.
    /// </summary>
    private const int TimeWhenTimedOut = 30_000;
    private const int UsualFrameCount = 1600;
    private const int LowestEngineMult = 10;
    private const int HighestEngineMult = 190;
    private const int GoodEnoughMillis = 2;
    private const int LevelsOfAnUpgrade = 6;

    public int targetTime = 15400;

    private CarParams carParams = new();
    private RaceDistance distance;
    private int raceRating = 197;

    /// <summary>The car of the latest run.</summary>
    public Car? SimCar { get; private set; }

    /// <summary>Takes the car; a race rating above 0 brings its power nearer to a car of that rating.</summary>
    public void Setup(CarParams carParams, RaceDistance distance, int raceRating)
    {
        this.carParams = carParams;
        this.distance = distance;
        this.raceRating = raceRating;
    }

    public void Setup(SimCarReplay replay) =>
        Setup(CarParams.FromDescriptor(replay.carDescriptor!), replay.raceDistance, NoRaceRating);

    public void ForceRefreshStats() => carParams.Refresh();

    /// <summary>The finish time in milliseconds of one run with a share of the engine's stock power.</summary>
    public int SimulateCompletionTime(int engineMultPercent, CarAIOptions? options = null)
    {
        var race = CreateRace(engineMultPercent, options);
        while (!race.IsRacerFinished(0) && race.GetRaceTime() < TimeoutMillis)
        {
            race.Tick();
        }

        if (race.GetRaceTime() < TimeoutMillis)
        {
            return race.GetFinishTime(0);
        }

        Log.Warning("Sim exceeded timeout!");
        return TimeWhenTimedOut;
    }

    public int FindBestEngineMult() => FindBestEngineMult(targetTime);

    /// <summary>Searches by halves for the engine percent whose run comes nearest to a time.</summary>
    public int FindBestEngineMult(int targetTime)
    {
        var low = LowestEngineMult;
        var high = HighestEngineMult;
        var result = low;
        var time = 0;
        var iterations = 0;
        // Relies on more power giving a shorter time. The first try is 10 + 180 / 2 = 100 percent;
        // if that is too fast, 100 becomes the upper bound and 55 comes next, otherwise 145.
        while (high - low >= 2 && Math.Abs(targetTime - time) > GoodEnoughMillis)
        {
            result = low + (high - low) / 2;
            time = SimulateCompletionTime(result);
            if (time < targetTime)
            {
                high = result;
            }
            else
            {
                low = result;
            }

            iterations++;
        }

        // Midpoints stay below the upper bound, so a climb to 189 would leave 190 untried. This
        // extra run covers it, and it wins only if strictly nearer.
        if (Math.Abs(targetTime - time) > GoodEnoughMillis)
        {
            var timeOfHigh = SimulateCompletionTime(high);
            if (Math.Abs(targetTime - timeOfHigh) < Math.Abs(targetTime - time))
            {
                result = high;
                time = timeOfHigh;
            }

            iterations++;
        }

        Log.Info($"Sim'd: {result}% ({iterations} its)=> {time}(vs {targetTime} | delta: {targetTime - time})");
        return result;
    }

    /// <summary>Tries combinations of upgrade levels; gives the lowest in sum that come near enough to a time.</summary>
    public List<UpgradeValGroup> FindUpgrades(int targetTime, int tolerance, int iterationLimit = -1)
    {
        // There are 6 to the power of the number of upgrade kinds. A limit of -1 tries them all;
        // others are clamped, so 0 gives an empty list.
        var combinations = (int)Math.Pow(LevelsOfAnUpgrade, CarData.possibleUpgradeTypes.Length);
        var count = iterationLimit == -1 ? combinations : Math.Clamp(iterationLimit, 0, combinations);
        var best = new List<UpgradeValGroup>();
        for (var number = 0; number < count; number++)
        {
            var levels = GetCombination(number);
            // These levels stay set after the search, so a later run starts from the last
            // combination tried.
            carParams.SetUpgrades(levels);
            var time = SimulateCompletionTime(100);
            if (number % 10 == 0)
            {
                Log.Info($"{levels} => {time}");
            }

            // A difference equal to the tolerance is rejected too, so a tolerance of 0 accepts
            // nothing.
            if (Math.Abs(time - targetTime) >= tolerance)
            {
                continue;
            }

            // Entries kept share one total, so the first speaks for all. If that is 5, a
            // combination of 3 empties the list and starts it anew, another 3 joins it, and a 4 is
            // ignored.
            var lowestTotal = best.Count > 0 ? best[0].vals.GetTotal() : int.MaxValue;
            if (levels.GetTotal() < lowestTotal)
            {
                best.Clear();
            }

            if (levels.GetTotal() <= lowestTotal)
            {
                best.Add(new UpgradeValGroup(levels, time));
            }
        }

        return best;
    }

    /// <summary>
    /// Reads the number in base 6 with the first kind as lowest digit: 8 gives level 2 to the first
    /// kind, 1 to the second and 0 to the rest.
    /// </summary>
    private static UpgradeVals GetCombination(int number)
    {
        var levels = new UpgradeVals();
        foreach (var type in CarData.possibleUpgradeTypes)
        {
            levels[type] = number % LevelsOfAnUpgrade;
            number /= LevelsOfAnUpgrade;
        }

        return levels;
    }

    private SimRace CreateRace(int engineMultPercent, CarAIOptions? options)
    {
        var power = raceRating > 0 ? GameUtils.GetPowerMultiplierPercent(carParams.Rating, raceRating) : 100;
        var race = new SimRace(RaceRules.ShiftRule);
        race.SetTargetDistanceInCentimeters(
            distance == RaceDistance.Quarter ? GameUtils.QuarterMileInCentimeters : GameUtils.HalfMileInCentimeters);
        race.SetupCar(0, carParams.GetEngineParams(carParams.WithBoost(power), engineMultPercent));
        SimCar = race.cars[0];
        SimCar.logInputFrames = false;
        SimCar.EnsureCarFrameListCapacity(UsualFrameCount);
        SimCar.SetupForAI(options);
        SkipRevving(race);
        race.StartRace();
        return race;
    }

    // The driver forces the launch rpm anyway.
    private static void SkipRevving(SimRace race)
    {
        // Rounds up to whole frames, so 2.25 steps become frame 3.
        var steps = race.revvingTime / race.timeStep;
        race.ForceTimeAndFrame(race.revvingTime, steps == steps.IntValue ? steps.IntValue : steps.IntValue + 1);
    }
}
